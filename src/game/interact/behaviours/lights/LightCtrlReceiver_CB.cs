using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The darkness that lies over a room: each lamp that goes off adds its part to it.</summary>
/// <remarks>
/// Its row has an entry for each kind of lamp: the lamp's unit, a colon and its weight. Lamps report while the scene is
/// being built, so they stand after it there.
/// </remarks>
[ListensTo("lamps", nameof(tazuCustomBehaviourItem.relatedStrVals))]
public class LightCtrlReceiver_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    /// <summary>How dark it is with all lamps on, and with all lamps off.</summary>
    const float MaxLightIntensity = 0, MinLightIntensity = Sprite.FullShade;

    readonly Dictionary<int, int> TriggerRatioDict = [];
    readonly OrderedDictionary<int, bool> LightDict = [];

    Sprite spLight = null!;
    Tween? fadeTweener;
    int totalRatio;

    float LightIntensity
    {
        get => spLight.Alpha;
        set => spLight.Alpha = Math.Clamp(value, 0, 1);
    }

    /// <summary>The darkness of one unit of weight. Without any lamp there is nothing to share out.</summary>
    float intensityDelta => totalRatio == 0 ? 0 : MinLightIntensity / totalRatio;

    public override void InitBehaviour()
    {
        spLight = View.GetOrAdd<Sprite>();
        spLight.Picture = spLight.Picture?.Smooth();
        (spLight.Material, spLight.SortingLayer) = (Material.Shade, SortingLayer.Shade);
        foreach (var entry in Row.relatedStrVals)
            if (entry.Split(':') is [var unit, var weight]) AddKind(int.Parse(unit), int.Parse(weight));
        LightIntensity = MinLightIntensity;

        On(Events.INIT_LIGHT_STATE, InitSceneLightIntensityHandle);
        On(Events.INIT_DYNAMIC_LIGHT_STATE, InitDynamicLightHandle);
        On(Events.UPDATE_SCENE_LIGHT_INTENSITY, UpdateSceneLightIntensityHandle);
        OnSceneReady(OnSceneLoadedHandle);
    }

    void AddKind(int unit, int weight)
    {
        if (TriggerRatioDict.TryAdd(unit, weight)) totalRatio += weight;
    }

    void InitSceneLightIntensityHandle(DKValue<ITazuUnit, bool> lamp)
    {
        if (TriggerRatioDict.ContainsKey(lamp.key.TazuUnitCfg.id)) LightDict.TryAdd(lamp.key.UnitIndex.InsId, lamp.value);
    }

    /// <summary>A lamp that a child has just put up.</summary>
    void InitDynamicLightHandle(DKValue<ITazuUnit, int, bool> lamp)
    {
        if (!LightDict.TryAdd(lamp.key.UnitIndex.InsId, lamp.value2)) return;
        TriggerRatioDict.TryAdd(lamp.key.TazuUnitCfg.id, lamp.value1);
        totalRatio += lamp.value1;
        FadeTo(intensityDelta * WeightOf(isLit: false));
    }

    /// <summary>All lamps of the room have reported: each counts, also two of a kind.</summary>
    protected virtual void OnSceneLoadedHandle()
    {
        totalRatio = WeightOf(isLit: true) + WeightOf(isLit: false);
        if (totalRatio > 0) LightIntensity = intensityDelta * WeightOf(isLit: false);
    }

    int WeightOf(bool isLit) => LightDict.Where(lamp => lamp.Value == isLit).Sum(lamp =>
        TazuIndex.TryFindIndByInsId(lamp.Key, out var index) ? TriggerRatioDict.GetValueOrDefault(index.Uid) : 0);

    void UpdateSceneLightIntensityHandle(DKValue<TazuIndex, bool> lamp)
    {
        if (UnitInScene?.SceneUnitDict.ContainsKey(lamp.key) != true || !TriggerRatioDict.TryGetValue(lamp.key.Uid, out var weight)) return;
        LightDict[lamp.key.InsId] = lamp.value;
        FadeTo(LightIntensity + (lamp.value ? -1 : 1) * intensityDelta * weight);
    }

    void FadeTo(float darkness)
    {
        fadeTweener?.Kill();
        fadeTweener = spLight.FadeTo(Math.Clamp(darkness, MaxLightIntensity, MinLightIntensity), GameConfig.LIGHT_FADE_DURATION).SetEase(Ease.Linear);
    }
}
