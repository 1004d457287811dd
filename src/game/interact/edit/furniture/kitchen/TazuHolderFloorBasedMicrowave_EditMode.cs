namespace QuorrinWorld.Interact;

/// <summary>
/// A microwave oven. It takes any food and nothing else, also while it is shut. Food steams in it: when it is put in, and when the door
/// shuts.
/// </summary>
public sealed class TazuHolderFloorBasedMicrowave_EditMode(ITazuUnit inner, int behaviourId)
    : TazuHolderNAreaDropperWithDoor_EditMode(inner, behaviourId)
{
    [Effect] const int Steam = 102;
    [Sound] const int Baking = 2018;

    public override bool CanPlacerPutOnThisHolder(TazuPlacerDecoratorBase placer, out int validHoldId)
    {
        validHoldId = UsedHoldRootDict.Keys.FirstOrDefault();
        return placer is TazuPlacerRoleRelated { ifEatable: true };
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        if (!IsSceneReady) return;
        TazuEffectManager.Instance.PlayEffAtPos(Steam, placer.RestingPlace);
        Guard();
    }

    protected override void OnClickHandle(TazuGesture gesture)
    {
        base.OnClickHandle(gesture);
        Guard();
        if (HeldUnits.FirstOrDefault(IsBehindShutDoor) is not { } food) return;
        PlaySound(Baking);
        TazuEffectManager.Instance.PlayEffAtPos(Steam, food.UnitView.TrsTazu.Position);
    }

    /// <summary>What has gone in behind the shut door would take the taps that are to open it.</summary>
    void Guard()
    {
        foreach (var food in HeldUnits) Send(Events.UPDATE_DRAGGER_VALID_STATE, new(food.UnitIndex, !IsBehindShutDoor(food)));
    }
}
