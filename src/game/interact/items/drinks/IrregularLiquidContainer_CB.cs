using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A jug into which nobody can look: only the drops that it pours show its drink.</summary>
[Needs<Particles>(Spout.DROP_NODE)]
public sealed class IrregularLiquidContainer_CB(ITazuUnit inner, int behaviourId) : ImgViewLiquidContainer_CB(inner, behaviourId)
{
    Particles psEff => field ??= Spout.DropsOf(View);

    public override void TryToFullfillContainer(ELiquidType liquid)
    {
        (liquidState, curLiquidType) = (ELiquidState.Full, liquid);
        psEff.Color = GetLiquidColor(liquid);
        psEff.Stop();
    }

    public override void TryToEmptyContainer()
    {
        liquidState = ELiquidState.Empty;
        psEff.Stop();
    }
}
