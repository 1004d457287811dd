using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The darkness that lies over a room: each lamp that goes off adds its part to it.</summary>
/// <remarks>
/// The row has an entry for each kind of lamp: the lamp's unit, a colon and its weight. Lamps register while the scene is
/// being built, so they must come after the darkness in the scene.
/// </remarks>
[ListensTo("lamps", nameof(tazuCustomBehaviourItem.relatedStrVals))]
public class LightCtrlReceiver_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    /// <summary>The overlay's alpha with all lamps on, and with all lamps off.</summary>
    const float MaxLightIntensity = 0, MinLightIntensity = Sprite.FullShade;

    /// <summary>The weight of each kind of lamp, by unit row.</summary>
    readonly Dictionary<int, int> TriggerRatioDict = [];

    /// <summary>Whether each registered lamp is lit, by instance number.</summary>
    readonly OrderedDictionary<int, bool> LightDict = [];

    Sprite spLight = null!;
    Tween? fadeTweener;
    int totalRatio;

    /// <summary>The overlay's alpha.</summary>
    public float LightIntensity
    {
        get => spLight.Alpha;
        set => spLight.Alpha = Math.Clamp(value, 0, 1);
    }

    /// <summary>The overlay's colour in its drawing. Only the alpha ever changes.</summary>
    public Color OriginColor { get; private set; }

    /// <summary>The alpha that one unit of weight is worth.</summary>
    float intensityDelta => MinLightIntensity / totalRatio;

    /// <summary>The alpha for the lamps as they are now. A room without lamps is dark.</summary>
    float DarknessOfLamps =>
        totalRatio == 0 ? MinLightIntensity : Math.Clamp(intensityDelta * WeightOf(isLit: false), MaxLightIntensity, MinLightIntensity);

    public override void InitBehaviour()
    {
        spLight = View.GetOrAdd<Sprite>();
        OriginColor = spLight.Color;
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

    void InitSceneLightIntensityHandle(ITazuUnit lamp, bool isOn)
    {
        if (TriggerRatioDict.ContainsKey(lamp.TazuUnitCfg.id)) LightDict.TryAdd(lamp.UnitIndex.InsId, isOn);
    }

    /// <summary>Registers a lamp that brings its own weight, as furniture does.</summary>
    protected virtual void InitDynamicLightHandle(ITazuUnit lamp, int ratio, bool isOn)
    {
        if (!LightDict.TryAdd(lamp.UnitIndex.InsId, isOn)) return;
        TriggerRatioDict.TryAdd(lamp.TazuUnitCfg.id, ratio);
        totalRatio += ratio;
        FadeToLamps();
    }

    /// <summary>All lamps of the scene have registered: shows their darkness at once.</summary>
    protected virtual void OnSceneLoadedHandle()
    {
        RefreshTotalRatio();
        fadeTweener?.Kill();
        LightIntensity = DarknessOfLamps;
    }

    /// <summary>Every registered lamp counts, also two of a kind.</summary>
    protected virtual void RefreshTotalRatio() => totalRatio = WeightOf(isLit: true) + WeightOf(isLit: false);

    int WeightOf(bool isLit) => LightDict.Where(lamp => lamp.Value == isLit).Sum(lamp =>
        TazuIndex.TryFindIndByInsId(lamp.Key, out var index) ? TriggerRatioDict.GetValueOrDefault(index.Uid) : 0);

    void UpdateSceneLightIntensityHandle(TazuIndex lamp, bool isOn)
    {
        if (!TriggerRatioDict.ContainsKey(lamp.Uid)) return;
        if (UnitInScene?.SceneUnitDict.ContainsKey(lamp) == true) LightDict[lamp.InsId] = isOn;
        else if (LightDict.Remove(lamp.InsId)) RefreshTotalRatio();    // it has been thrown away
        else return;
        FadeToLamps();
    }

    /// <summary>The target comes from the lamps, not from the alpha shown now, or switching during a fade would drift.</summary>
    void FadeToLamps()
    {
        fadeTweener?.Kill();
        fadeTweener = spLight.FadeTo(DarknessOfLamps, GameConfig.LIGHT_FADE_DURATION).SetEase(Ease.Linear);
    }
}

/// <summary>The darkness of a room that can be furnished, in play and in edit mode.</summary>
public sealed class LightCtrlReceiver_EditMode_CB(ITazuUnit inner, int behaviourId) : LightCtrlReceiver_CB(inner, behaviourId), ITazuEdit;
