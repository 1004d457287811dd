using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A cauldron to bathe in: the newt changes the colour of its water, and petals that are strewn into it float there.</summary>
[Needs("droparea", "min", "max")]
[Needs<Sprite>("color_0"), Needs<Sprite>("color_1"), Needs<Sprite>("flower")]
public sealed class TazuHolderSwimmingPoolChangeColor(ITazuUnit inner, int behaviourId) : TazuHolderSwimmingPool(inner, behaviourId)
{
    public const string WATER_MASK_COLOR_PROP = MaterialSettings.WaterColor;

    /// <summary>The water before the bathers is so thin that they are seen through it.</summary>
    const float AlphaInFront = 34 / 255f;

    const float SecondsToStrew = 2;

    [Sound] const int Plop = 3405;

    /// <summary>Light blue, violet, gold, teal.</summary>
    static readonly Color[] colors =
        [new(0, 1, 1, 1), new(173 / 255f, 0, 1, 1), new(1, 192 / 255f, 0, 1), new(0, 171 / 255f, 171 / 255f, 1)];

    Color target = colors[0];
    Tween? flowertween;

    /// <summary>The cauldron of this scene.</summary>
    public static TazuHolderSwimmingPoolChangeColor? instence => Living<TazuHolderSwimmingPoolChangeColor>.All.LastOrDefault();

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        AtEnd(Living<TazuHolderSwimmingPoolChangeColor>.Add(this));
        Find("flower").Get<Sprite>()!.Alpha = 0;
        ChangeColor(0);
        On(Events.CHANGE_WATER_POOL_COLOR, ChangeColor);
        On(Events.SHOW_FLOWER, ChangeFlower);
    }

    void ChangeColor(int index)
    {
        target = colors[index];
        Find("color_0").Get<Sprite>()!.Color = target;
        Find("color_1").Get<Sprite>()!.Alpha = AlphaInFront;
        foreach (var bather in HeldUnits) Immerse(bather);
    }

    void ChangeFlower() => flowertween ??= Find("flower").Get<Sprite>()!.FadeTo(1, SecondsToStrew);

    /// <summary>Somebody has been set down in the water, beside the place where things fall.</summary>
    protected override void Splash(ITazuUnit bather)
    {
        Spray(bather);
        if (IsSceneReady) Send(Events.TRIGGER_SWIMMINGPOOL_CHANGECOLOR_SET_AUDIO_EVENT, Listener);
    }

    protected override void FirstDropOverHandle(TazuPlacerDecoratorBase placer) { }

    protected override void DropOverHandle(TazuPlacerDecoratorBase placer)
    {
        if (IsSceneReady) PlaySound(Plop);
        base.DropOverHandle(placer);
    }

    /// <summary>A face keeps its own colours, also under water.</summary>
    protected override void Wet(Renderer renderer, float waterLine)
    {
        if (renderer.Node.Parent?.Parent?.Parent?.Name == TazuRoleView.NODE_HEAD_NAME) return;
        base.Wet(renderer, waterLine);
        renderer.Overrides.Set(WATER_MASK_COLOR_PROP, target);
    }
}

/// <summary>A handful of petals: they trickle while it is carried, and float on the cauldron under it.</summary>
[Needs(Ray), Needs<Particles>("flower1"), Needs<Particles>("flower2")]
public sealed class TazuDraggerFlowers(ITazuUnit inner, int behaviourId) : HoverTool(inner, behaviourId)
{
    Particles flower1 => field ??= Find("flower1").Get<Particles>()!;
    Particles flower2 => field ??= Find("flower2").Get<Particles>()!;

    protected override void ExtraBeginDragHandle(TazuGesture gesture)
    {
        flower1.Play();
        flower2.Play();
    }

    protected override void ExtraEndDragHandle(TazuGesture gesture)
    {
        flower1.Stop();
        flower2.Stop();
    }

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (IsOver(TazuHolderSwimmingPoolChangeColor.instence)) Send(Events.SHOW_FLOWER, true);
    }
}
