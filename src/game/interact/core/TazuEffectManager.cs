using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Plays short effects in front of the scene and takes them away when they are over.</summary>
public sealed class TazuEffectManager : Singleton<TazuEffectManager>
{
    /// <summary>How far effects lie above everything in the scene.</summary>
    public const int EFF_ORDER_OFFSET = 20;

    readonly List<EffData> EffectList = [];

    public TazuEffectManager() => World.Current.EachTick.Add(ClearFinished);

    /// <param name="sortinglayer">The scene's own layer unless it is given.</param>
    /// <param name="baseOrder">What the orders of the effect's parts are counted from.</param>
    /// <returns>The running effect, for taking it away early; null when there is none of that number.</returns>
    public EffData? PlayEffAtPos(int id, Vector3 worldpos, Vector3? worldscale = null, Layer? sortinglayer = null, int? baseOrder = null)
    {
        if (DataManager.Instance.GetTazuEffectItemByID(id) is not { } row) return null;
        if (Extensions.InstantiateGameobject(row.effPath) is not { } node) return null;
        var order = baseOrder ?? (TazuInteractManager.Instance.CurScene?.RenderOrder.OrderMax ?? 0) + EFF_ORDER_OFFSET;
        foreach (var part in node.Subtree())
        {
            part.Layer = sortinglayer ?? GameConfig.TazuLayer;
            if (part.Get<Renderer>() is { } renderer) renderer.Order += order;
        }
        node.Position = worldpos;
        node.LocalScale = worldscale ?? Vector3.One;
        node.Active = true;

        var effect = new EffData(node, World.Current.Clock.Real, StaticFloatPrase.FloatPrase(row.effDuration));
        EffectList.Add(effect);
        return effect;
    }

    /// <summary>The cloud in which foods become a dish.</summary>
    public void PlayFoodCombineEffAtPos(Vector3 worldpos, Color? color = null)
    {
        if (PlayEffAtPos(GameConfig.EFF_COMMON_SMOKE, worldpos) is not { } cloud || color == null) return;
        foreach (var particles in cloud.effIns.GetAllBelow<Particles>(inactiveToo: true)) particles.Color = color.Value;
    }

    public void ClearEffect(EffData? eff)
    {
        if (eff != null && EffectList.Remove(eff)) Extensions.ReleaseInstance(eff.effIns);
    }

    public void ClearAllEffects()
    {
        while (EffectList.Count > 0) ClearEffect(EffectList[0]);
    }

    void ClearFinished()
    {
        for (var i = EffectList.Count - 1; i >= 0; i--)
            if (EffectList[i].duration <= World.Current.Clock.Real - EffectList[i].startTimer) ClearEffect(EffectList[i]);
    }
}
