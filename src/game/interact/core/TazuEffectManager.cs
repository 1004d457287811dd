using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Plays short effects in front of the scene, and destroys each when its time is up.</summary>
public sealed class TazuEffectManager : Singleton<TazuEffectManager>
{
    /// <summary>How far an effect's draw order lies above the scene's highest.</summary>
    public const int EFF_ORDER_OFFSET = 20;

    /// <summary>The running effects, oldest first.</summary>
    readonly List<EffData> EffectList = [];

    /// <summary>An inactive template for each effect id that has been played in this scene.</summary>
    readonly Dictionary<int, Node> EffDict = [];

    public TazuEffectManager() => World.Current.EachTick.Add(ClearFinished);

    /// <summary>The layer of effects whose caller names none.</summary>
    public Layer DefSortingLayer { get; } = GameConfig.TazuLayer;

    /// <summary>Plays an effect of the effect table at a world position.</summary>
    /// <param name="baseOrder">Added to the draw order of each of the effect's renderers. By default they lie above the scene.</param>
    /// <returns>The running effect, for ending it early; null when there is no effect of that id.</returns>
    public EffData? PlayEffAtPos(int id, Vector3 worldpos, Vector3? worldscale = null, Layer? sortinglayer = null, int? baseOrder = null)
    {
        if (DataManager.Instance.GetTazuEffectItemByID(id) is not { } row) return null;
        if (TemplateOf(row)?.Clone(null) is not { } node) return null;
        var order = baseOrder ?? (TazuInteractManager.Instance.CurScene?.RenderOrder.OrderMax ?? 0) + EFF_ORDER_OFFSET;
        foreach (var part in node.Subtree())
        {
            part.Layer = sortinglayer ?? DefSortingLayer;
            if (part.Get<Renderer>() is { } renderer) renderer.Order += order;
        }
        node.Position = worldpos;
        node.LocalScale = worldscale ?? Vector3.One;
        node.Active = true;

        var effect = new EffData(node, World.Current.Clock.Real, StaticFloatPrase.FloatPrase(row.effDuration));
        EffectList.Add(effect);
        return effect;
    }

    Node? TemplateOf(tazuEffectItem row)
    {
        if (EffDict.GetValueOrDefault(row.id) is { IsDestroyed: false } known) return known;
        if (Extensions.InstantiateGameobject(row.effPath) is not { } template) return null;
        template.Active = false;
        return EffDict[row.id] = template;
    }

    /// <summary>Plays the cloud in which foods become a dish.</summary>
    public void PlayFoodCombineEffAtPos(Vector3 worldpos, Color? color = null)
    {
        if (PlayEffAtPos(GameConfig.EFF_COMMON_SMOKE, worldpos) is not { } cloud || color == null) return;
        foreach (var particles in cloud.effIns.GetAllBelow<Particles>(inactiveToo: true)) particles.Color = color.Value;
    }

    /// <summary>Ends an effect now. Does nothing for null, or for one that has ended.</summary>
    public void ClearEffect(EffData? eff)
    {
        if (eff != null && EffectList.Remove(eff)) eff.effIns.Destroy();
    }

    /// <summary>Ends all effects and releases their templates, so that a scene that is left keeps nothing loaded.</summary>
    public void ClearAllEffects()
    {
        while (EffectList.Count > 0) ClearEffect(EffectList[0]);
        foreach (var template in EffDict.Values) Extensions.ReleaseInstance(template);
        EffDict.Clear();
    }

    public override void Dispose()
    {
        World.Current.EachTick.Remove(ClearFinished);
        ClearAllEffects();
    }

    void ClearFinished()
    {
        for (var i = EffectList.Count - 1; i >= 0; i--)
            if (EffectList[i].duration <= World.Current.Clock.Real - EffectList[i].startTimer) ClearEffect(EffectList[i]);
    }
}
