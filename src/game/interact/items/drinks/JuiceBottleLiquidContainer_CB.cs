using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A bottle: it shows its juice, and the drops that it pours have the juice's colour.</summary>
[Needs<Particles>(Spout.DROP_NODE)]
public sealed class JuiceBottleLiquidContainer_CB(ITazuUnit inner, int behaviourId) : ImgViewLiquidContainer_CB(inner, behaviourId)
{
    Particles psEff => field ??= Spout.DropsOf(View);

    public override void TryToFullfillContainer(ELiquidType liquid)
    {
        base.TryToFullfillContainer(liquid);
        ChangeLiquidEffColor(liquid);
    }

    public override void TryToEmptyContainer()
    {
        base.TryToEmptyContainer();
        psEff.Stop();
    }

    public void ChangeLiquidEffColor(ELiquidType liquid)
    {
        psEff.Color = GetLiquidColor(liquid);
        psEff.Stop();
    }
}
