namespace QuorrinWorld.Interact;

/// <summary>A dollop of cream: once it lies on a cocoa, a finger gets the whole cup. Back in its bowl it can be taken again.</summary>
public sealed class TazuDraggerSantaCream(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnMine(Events.ADD_SANTA_CREAM, () => DragCollider?.Node.Active = false);
        OnMine(Events.UNIT_ROLLBACK_FINISH, () => DragCollider?.Node.Active = true);
    }
}

/// <summary>Marks a thing as cream for the cups that take it.</summary>
public sealed class TazuPlacerSantaCream(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId);
