namespace QuorrinWorld.Interact;

/// <summary>A microwave oven: it takes food, and nothing else, and makes it steam.</summary>
public sealed class TazuHolderFloorBasedMicrowave_EditMode(ITazuUnit inner, int behaviourId)
    : TazuHolderNAreaDropperWithDoor_EditMode(inner, behaviourId)
{
    [Effect] const int Steam = 102;

    protected override bool Wants(TazuPlacerDecoratorBase placer) => placer is TazuPlacerRoleRelated { ifEatable: true };

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        if (IsSceneReady) TazuEffectManager.Instance.PlayEffAtPos(Steam, placer.RestingPlace);
    }
}
