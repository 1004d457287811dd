namespace QuorrinWorld.Interact;

/// <summary>A bed whose quilt closes over the sleeper.</summary>
[Needs(CLOSE_NAME, OPEN_NAME)]
public sealed class TazuHolderBed_Quilt(ITazuUnit inner, int behaviourId) : TazuHolderBed(inner, behaviourId)
{
    public const string CLOSE_NAME = "Close", OPEN_NAME = "Open";

    protected override void SetRoleExtraPos(TazuIndex index)
    {
        base.SetRoleExtraPos(index);
        ShowQuilt(isClosed: true);
    }

    protected override void SetRoleExitExtraPos(TazuIndex index)
    {
        base.SetRoleExitExtraPos(index);
        ShowQuilt(isClosed: false);
    }

    void ShowQuilt(bool isClosed) => (Find(CLOSE_NAME).Active, Find(OPEN_NAME).Active) = (isClosed, !isClosed);
}

public class RoleBedQuiltHolderDirty(int behaviourID) : RoleBedHolderDirty(behaviourID);
