namespace QuorrinWorld.Interact;

/// <summary>A fruit: held over a juicer that takes its juice, it is pressed and goes back to its default place.</summary>
public sealed class TazuDraggerMixerIngredient(ITazuUnit inner, int behaviourId) : TazuDraggerTazuFood(inner, behaviourId)
{
    /// <summary>The fruit's juice; <see cref="ELiquidType.Invlaid"/> when it makes none.</summary>
    public ELiquidType LiquidType => MixerBase_CB.FoodLiquidDict.GetValueOrDefault(foodplacer?.FoodCfg?.id ?? 0);

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (LiquidType == ELiquidType.Invlaid) return;
        var finger = TazuInteractUtils.ScreenPosToScenePos(gesture.ScreenPos);
        if (HoverProbe.UnitAt(finger, MixerBase_CB.AllMixers, TakesJuice) is not { } mixer) return;
        SmallPuff(finger with { Z = 0 });
        Send(Events.MIXER_INGREDIENT_TRIGGER_MIXER, new(mixer.UnitIndex, LiquidType));
        SendHome();
    }

    bool TakesJuice(MixerBase_CB mixer) => mixer.UnitIndex != UnitIndex && mixer.Container?.ContainerCanBeFullfilled(LiquidType) == true;
}
