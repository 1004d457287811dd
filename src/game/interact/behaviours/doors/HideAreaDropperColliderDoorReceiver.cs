using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A shelf inside furniture with a door: no finger reaches it or what lies on it until the door is open.</summary>
public sealed class HideAreaDropperColliderDoorReceiver(ITazuUnit inner, int behaviourId) : AbsDoorStateReceiver_CB(inner, behaviourId)
{
    bool isShut;

    public override void InitBehaviour()
    {
        FollowDoorBeside();
        On(Events.START_MOVE_PLACER_FROM_HOLDER, LetGo);
    }

    protected override void TriggerState(ESwitchState state)
    {
        if (Sibling<TazuHolderAreaDropper>() == null) return;
        isShut = state != ESwitchState.On;
        SetReachable(View, !isShut);
    }

    /// <summary>A reset takes things out through the shut door.</summary>
    void LetGo(TazuIndex thing, TazuIndex holder)
    {
        if (isShut && holder == UnitIndex) SetReachable(TazuInteractManager.Instance.AllUnitDict[thing].UnitView.TrsTazu, true);
    }

    static void SetReachable(Node root, bool isReachable)
    {
        foreach (var shape in root.GetAllBelow<TouchShape>(inactiveToo: true))
            if (shape.Node.Active) shape.Enabled = isReachable;
    }
}
