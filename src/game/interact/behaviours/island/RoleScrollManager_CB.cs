namespace QuorrinWorld.Interact;

/// <summary>Starts all resting scrolls when somebody is put on one of them.</summary>
/// <remarks>Its unit stands after the scrolls, or a rider who is restored would start them at every visit.</remarks>
public sealed class RoleScrollManager_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public override void InitBehaviour() => On(Events.FORESTISLAND_TRIGGER_ROLE_SCROLL, () =>
    {
        foreach (var scroll in TazuHolderRoleScroll.AllScrolls) scroll.ClickHandle();
    });
}
