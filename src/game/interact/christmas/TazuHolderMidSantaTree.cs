using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The Christmas tree wears one string of lights and one set of ornaments at a time: it puts on what is dropped on it, and the box of
/// that set flies home. Other things hang where they are dropped. At the next visit the tree is bare again.
/// </summary>
[Needs("light", "deco")]
public sealed class TazuHolderMidSantaTree(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    [Effect] const int LightsGoOn = 998;

    [Sound] const int LightSound = 3718, OrnamentSound = 3717;

    /// <summary>The unit rows of the strings of lights and of the ornaments, in the order of the nodes that show them.</summary>
    public static readonly int[] LightIds = [37152, 37153, 37154, 37155], TreeDecoIds = [37170, 37171, 37172, 37173];

    /// <summary>The string of lights that the tree wears; -1 for none.</summary>
    public int LightInd
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            Show(Find("light"), value);
            if (value >= 0) TazuEffectManager.Instance.PlayEffAtPos(LightsGoOn, TrsSortRoot.Position);
        }
    } = -1;

    /// <summary>The set of ornaments that the tree wears; -1 for none.</summary>
    public int DecoInd
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            Show(Find("deco"), value);
            if (value >= 0) Puff(Find("deco").Children[value].Position);
        }
    } = -1;

    static void Show(Node sets, int index)
    {
        for (var i = 0; i < sets.Children.Count; i++) sets.Children[i].Active = i == index;
    }

    protected override void SetPolygonTypeHolderPlacerPos(
        TazuPlacerDecoratorBase placer, Node holdRoot, Vector3 worldpos, bool ifImmediately) =>
        base.SetPolygonTypeHolderPlacerPos(placer, holdRoot, worldpos, ifImmediately: true);

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        var (light, deco) = (Array.IndexOf(LightIds, placer.UnitIndex.Uid), Array.IndexOf(TreeDecoIds, placer.UnitIndex.Uid));
        if (light < 0 && deco < 0) return;

        if (light >= 0 && light != LightInd) PlaySound(LightSound);
        if (deco >= 0 && deco != DecoInd) PlaySound(OrnamentSound);
        if (light >= 0) LightInd = light;
        else DecoInd = deco;
        Analytics.Xmas_SantaTreeDecorateTimes();
        Send(Events.START_MOVE_DRAGGER, placer.UnitIndex);
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, placer.UnitIndex);
    }
}
