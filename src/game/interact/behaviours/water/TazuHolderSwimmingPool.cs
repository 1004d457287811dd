using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Shallow water: what is put into it splashes, and is drawn in the colour of water up to a line above its foot.</summary>
public class TazuHolderSwimmingPool(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    public const string WATER_WAVE_PROP = MaterialSettings.WaterLine, WATER_ENABLE_PROP = MaterialSettings.IsInWater;

    /// <summary>The height of the water line above a bather's drop node.</summary>
    public const float WATER_WAVE_OFFSET = 0.3f;

    [Effect] const int Drops = 999;
    [Sound] const int Splashing = 6531;

    /// <summary>Everything that was in the pool at the last placement, however deeply nested.</summary>
    readonly HashSet<int> curSubNodes = [];

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        RollbackGraph.EdgeRemoved += OnGraphPathRemoved;
        AtEnd(() => RollbackGraph.EdgeRemoved -= OnGraphPathRemoved);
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

    void Splash(ITazuUnit bather)
    {
        TazuEffectManager.Instance.PlayEffAtPos(Drops, WaterLineOf(bather));
        if (ifDirtyValid) PlaySound(Splashing);    // not while the scene is restored
    }

    void Immerse(ITazuUnit bather)
    {
        curSubNodes.Clear();
        curSubNodes.UnionWith(TazuInteractUtils.WithContents(UnitIndex.InsId).Skip(1));
        foreach (var renderer in RenderersOf(bather.UnitIndex.InsId))
        {
            renderer.Overrides.Set(WATER_WAVE_PROP, WaterLineOf(bather).Y);
            renderer.Overrides.Set(WATER_ENABLE_PROP, 1);
        }
    }

    /// <summary>Called for every unit in the world that leaves a holder; dries the unit if it was in the pool.</summary>
    protected virtual void OnGraphPathRemoved(int holder, int unit)
    {
        if (!curSubNodes.Contains(unit)) return;
        curSubNodes.ExceptWith(TazuInteractUtils.WithContents(unit));
        foreach (var renderer in RenderersOf(unit))
        {
            renderer.Overrides.Remove(WATER_WAVE_PROP);
            renderer.Overrides.Remove(WATER_ENABLE_PROP);
        }
    }

    /// <summary>With those of its contents, because what a character wears are units of their own.</summary>
    static IEnumerable<Renderer> RenderersOf(int unit) =>
        TazuInteractUtils.WithContents(unit).SelectMany(insId => TazuInteractManager.Instance.UnitOf(insId)?.AllRenderers ?? []);
}

public class SwimmingPoolHolderDirty(int behaviourID) : AreaDropperHolderDirty(behaviourID);
