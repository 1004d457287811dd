namespace QuorrinWorld.Interact;

/// <summary>A griddle: whatever is put on it hisses, and it steams until the last thing is taken off.</summary>
public sealed class TazuHolderTieBan(ITazuUnit inner, int behaviourId) : HotPlate(inner, behaviourId)
{
    [Sound] const int Hisses = 3830;

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        if (IsSceneReady) PlaySound(Hisses);
    }
}
