using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Base of the books that a bookcase shuts and opens. It keeps and saves the state; a derived class shows it.</summary>
[Reads("state", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(Ebook))]
public abstract class AbsBookOpen_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public Ebook state { get; protected set; }

    public override void InitBehaviour()
    {
        InitState();
        OnMine(Events.TRY_TO_OPENCLOSE_BOOK, TriggerDoorStateHandle);
    }

    protected virtual void InitState()
    {
        state = (Ebook)(State<BookBaseDirty>().State ?? Row.relatedIntVal);
        Become(state);
    }

    protected virtual void TriggerDoorStateHandle(Ebook wanted)
    {
        Become(wanted);
        State<BookBaseDirty>().State = (int)state;
        Save();
    }

    void Become(Ebook wanted)
    {
        if (wanted == Ebook.CLOSE) TryToClose();
        if (wanted == Ebook.OPEN) TryToOpen();
    }

    protected virtual void TryToClose() { }

    protected virtual void TryToOpen() { }
}

public enum Ebook
{
    CLOSE = 0,
    OPEN = 1,
}

/// <summary>Whether a book is open, as an <see cref="Ebook"/>.</summary>
public class BookBaseDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? State;
}
