namespace QuorrinWorld.Interact;

/// <summary>A book that is shut while it stands in a bookcase, and falls open when it is taken out.</summary>
[Needs(Shut, Opened)]
public sealed class BookOpen_CB(ITazuUnit inner, int behaviourId) : AbsBookOpen_CB(inner, behaviourId)
{
    const string Shut = "img", Opened = "opened";

    protected override void TryToClose() => Show(isOpen: false);

    protected override void TryToOpen() => Show(isOpen: true);

    void Show(bool isOpen) => (Find(Shut).Active, Find(Opened).Active) = (!isOpen, isOpen);
}

public class BookDirty(int behaviourID) : BookBaseDirty(behaviourID);
