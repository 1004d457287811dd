using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A glass or a cup that shows its drink: there is a picture for each shape of vessel and each liquid.</summary>
[Needs(LIQUID_SP_NAME)]
[Needs<Sprite>(LIQUID_SP_NAME)]
public class ImgViewLiquidContainer_CB(ITazuUnit inner, int behaviourId) : AbsLiquidContainer(inner, behaviourId)
{
    public const string LIQUID_SP_NAME = "liquid";

    LoadedPicture spLiquid = null!;

    protected override void InitView()
    {
        spLiquid = new LoadedPicture(Find(LIQUID_SP_NAME).Get<Sprite>()!);
        AtEnd(spLiquid.Clear);
    }

    public override void TryToFullfillContainer(ELiquidType liquid)
    {
        spLiquid.Show($"{LIQUID_IMG_LOAD_PATH}{containerType}/{liquid}.png");
        (liquidState, curLiquidType) = (ELiquidState.Full, liquid);
    }

    public override void TryToEmptyContainer()
    {
        spLiquid.Clear();
        liquidState = ELiquidState.Empty;
    }

    public override bool ContainerCanBeFullfilled(ELiquidType liquid) => liquidState == ELiquidState.Empty;
}

public class ImgViewLiquidContainerCustomDirty(int behaviourID) : LiquidContainerBaseCustomDirty(behaviourID);
