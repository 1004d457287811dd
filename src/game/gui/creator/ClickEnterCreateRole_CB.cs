namespace QuorrinWorld.Interact;

/// <summary>The machine in the creator room: a tap opens the character creator.</summary>
public sealed class ClickEnterCreateRole_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public override void InitBehaviour() => OnTap(() => UICreateRole.ForceEnter(UICreateRole.EEnterType.TazuScene));
}
