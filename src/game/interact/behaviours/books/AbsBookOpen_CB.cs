using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Base of the books that a bookcase shuts and opens.</summary>
[Reads("state", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(Ebook))]
public abstract class AbsBookOpen_CB(ITazuUnit inner, int behaviourId)
    : SavedSwitch<Ebook>(inner, behaviourId, Events.TRY_TO_OPENCLOSE_BOOK)
{
    protected override ref int? Saved => ref State<BookBaseDirty>().State;

    protected override Action? WayTo(Ebook wanted) => wanted switch
    {
        Ebook.CLOSE => TryToClose,
        Ebook.OPEN => TryToOpen,
        _ => null,
    };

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
