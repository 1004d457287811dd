using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Shallow water: what is put into it splashes, and is drawn in the colour of water up to a line above its foot. A vessel is full then.
/// </summary>
public class TazuHolderSwimmingPool(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    public const string WATER_WAVE_PROP = MaterialSettings.WaterLine, WATER_ENABLE_PROP = MaterialSettings.IsInWater;

    /// <summary>The height of the water line above a bather's drop node.</summary>
    public const float WATER_WAVE_OFFSET = 0.3f;

    [Effect] const int Drops = 999;
    [Sound] const int Splashing = 6531;

    readonly Ripples ripples = new();
    CoveredContents bathers = null!;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        AtEnd((bathers = new CoveredContents(UnitIndex, Dry)).Dispose);
        (TriggerInfo.TriggerCollider?.Node ?? View).Add(ripples);
    }

    protected override int ReOrderHoldedUnits(int baseOrder)
    {
        ripples.Order = baseOrder + 1;
        ripples.Update(HeldUnits);
        return base.ReOrderHoldedUnits(baseOrder + 1);
    }

    protected override void SetPolygonTypeHolderPlacerPos(
        TazuPlacerDecoratorBase placer, Node holdRoot, Vector3 worldpos, bool ifImmediately) =>
        placer.UnitView.TrsTazu.LocalPosition = new Vector3(holdRoot.PointToLocal(worldpos.AsVector2()), 0);

    /// <summary>A unit that is set down without a fall gets its water line here, when it has the size that it will keep.</summary>
    protected override void SetPlacerFinalHandle(TazuPlacerDecoratorBase placer)
    {
        base.SetPlacerFinalHandle(placer);
        Splash(placer);
        Immerse(placer);
    }

    protected override void FirstDropOverHandle(TazuPlacerDecoratorBase placer) => Splash(placer);

    protected override void DropOverHandle(TazuPlacerDecoratorBase placer) => Immerse(placer);

    static Vector3 WaterLineOf(ITazuUnit bather) => bather.TrsDropRoot.Position + new Vector3(0, WATER_WAVE_OFFSET, 0);

    /// <summary>Something has been set down, or has fallen to the ground of the pool.</summary>
    protected virtual void Splash(ITazuUnit bather)
    {
        Spray(bather);
        if (!IsSceneReady) return;
        PlaySound(Splashing);
        if (bather.AllColliders is [var shape, ..]) Send(Events.TRY_TO_FULLFILL_WATER_CONTAINER, new([bather.TazuUnitCfg.id], shape));
    }

    protected static void Spray(ITazuUnit bather) => TazuEffectManager.Instance.PlayEffAtPos(Drops, WaterLineOf(bather));

    /// <summary>Draws the water over a bather and everything in it. Call it again when the water has changed.</summary>
    protected void Immerse(ITazuUnit bather) =>
        bathers.Cover(bather.UnitIndex.InsId, renderer => Wet(renderer, WaterLineOf(bather).Y));

    /// <summary>Draws one renderer of a bather in the colour of water up to a height in the world.</summary>
    protected virtual void Wet(Renderer renderer, float waterLine)
    {
        renderer.Overrides.Set(WATER_WAVE_PROP, waterLine);
        renderer.Overrides.Set(WATER_ENABLE_PROP, 1);
    }

    static void Dry(Renderer renderer)
    {
        renderer.Overrides.Remove(WATER_WAVE_PROP);
        renderer.Overrides.Remove(WATER_ENABLE_PROP);
        renderer.Overrides.Remove(MaterialSettings.WaterColor);
    }

    /// <summary>Rings that swell and shrink round each bather's legs. Without them a bather seems to stand on the water.</summary>
    sealed class Ripples() : FootMarks("common/ripple")
    {
        const float Wider = 1.5f, Swell = 0.08f, Height = 0.26f, Pace = 2;

        protected override Box PlaceOf(Vector2 foot, float width)
        {
            width *= Wider + Swell * (float)Math.Sin(World.Clock.Real * Pace + foot.X);
            return Box.Around(foot + new Vector2(0, WATER_WAVE_OFFSET), new Vector2(width, width * Height));
        }
    }
}

public class SwimmingPoolHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
