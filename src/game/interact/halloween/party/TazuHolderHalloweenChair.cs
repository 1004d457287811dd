namespace QuorrinWorld.Interact;

/// <summary>A chair at the party's table: a guest sits down at once, and whoever sat there has to get up.</summary>
public sealed class TazuHolderHalloweenChair(ITazuUnit inner, int behaviourId) : TazuHolderReplacedOnce(inner, behaviourId)
{
    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        if (IfPlacerIsRole(placer)) Analytics.Express_PutPeopleChair();
    }

    protected override void SetRoleExtraPos(TazuIndex index) => Send(Events.TRY_SET_ROLE_AS_SEATED_STATE, index);
}
