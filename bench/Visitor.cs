using System.Diagnostics;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Bench;

/// <summary>Plays the real game with pictures and sound, frame by frame, and in the same way in every run.</summary>
sealed class Visitor : IDisposable
{
    const int SoundsAtOnce = 8, FramesOfAList = 30;

    static readonly Vector2 middle = new(Screen.StandardWidth / 2f, Screen.StandardHeight / 2f);

    readonly BenchGame game = new();
    readonly GlWindow window = Painting.OpenWindow();
    readonly LastingPicture picture;
    readonly float[] sound = new float[(int)(Mixer.SampleRate * Clock.TickLength) * 2];

    /// <summary>Starts the game and goes through the title to the town.</summary>
    public Visitor()
    {
        picture = new LastingPicture(window.Gl);
        foreach (var command in (string[])["wait 1", "wait 7", "tap btn_start/start", "wait 1", "wait 5"])
        {
            game.Do(command);
            Frame();
        }
    }

    World World => game.World;

    static TazuInteractManager Manager => TazuInteractManager.Instance;

    static bool IsLoading => GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.Loading) != null;

    /// <summary>Whether a scene is there to be played in.</summary>
    public bool IsIn(int scene) => Manager.CurScene?.TazuSceneCfg.id == scene && !IsLoading;

    /// <summary>Ticks and paints once, and returns how many milliseconds that took.</summary>
    /// <param name="afresh">Repaints the whole picture, also where nothing has changed.</param>
    public double Frame(bool afresh = false)
    {
        var watch = Stopwatch.StartNew();
        World.Tick();
        Paint(afresh);
        var time = watch.Elapsed.TotalMilliseconds;
        World.Mixer.Fill(sound);    // in the game that is another thread's work
        return time;
    }

    void Paint(bool afresh = false)
    {
        picture.Show(World, new PixelArea(0, 0, Screen.StandardWidth, Screen.StandardHeight), afresh);
        window.Gl.Finish();
    }

    /// <summary>Goes back to the town and from there through the loading window into a scene, up to its first free picture.</summary>
    public void Enter(tazuSceneItem scene)
    {
        var windows = GameCore.Modules.GuiModule;
        if (Manager.CurScene != null)
        {
            Manager.LeaveScene();
            Events.RESUME_TAZUSCENE.Send();    // a tap may have opened the creator, which hides the room
            windows.ShowPanel(UIPanelID.Map);
            Frame();
        }
        UILoading.EnterScene(scene.id, from: UIPanelID.Map);
        while (IsLoading)
        {
            // Painting every tick of the loading window would take longer than the visit: those in which something happens will do
            var before = (Manager.CurScene, World.Assets.Sweeps);
            World.Tick();
            if (before != (Manager.CurScene, World.Assets.Sweeps) || World.Clock.Tick % 10 == 0) Paint();
        }
    }

    /// <summary>Enters a scene and does all of <see cref="Acts"/> there, painting only every tenth frame.</summary>
    public void Visit(tazuSceneItem scene)
    {
        Enter(scene);
        foreach (var _ in Acts())
        {
            World.Tick();
            World.Mixer.Fill(sound);
            if (World.Clock.Tick % 10 == 0) Paint();
        }
        Frame();
    }

    /// <summary>Goes into the character creator and opens a slot.</summary>
    public void EnterCreator()
    {
        foreach (var command in (string[])["creator", "wait 1", $"tap {middle.X} {middle.Y}", "wait 3"])
        {
            game.Do(command);
            Paint();
        }
    }

    /// <summary>Shows one list of parts after another in the creator, and names each. The caller shows one frame after each.</summary>
    public IEnumerable<string> ListsOfParts()
    {
        foreach (var list in UICreateRole.BannerBtnItem.BannerItem.AllBanners.ToList())
        {
            if (!list.baseItem.curGroup.GroupState) list.baseItem.curGroup.BtnClickHandle();
            list.TriggerCurBtn();
            for (var frame = 0; frame < FramesOfAList; frame++) yield return $"list {list.bannerDetailId}";
        }
    }

    /// <summary>Does one thing after another in the scene, and names each. The caller shows one frame after each.</summary>
    public IEnumerable<string> Acts()
    {
        var scene = Manager.CurScene!;
        // A tap may lead out of the scene; what follows then is loading, not play
        return FirstUses(scene).Concat(Sounds(scene)).Concat(Carrying(scene)).Concat(Taps(scene)).Concat(Strip())
            .TakeWhile(_ => IsIn(scene.TazuSceneCfg.id));
    }

    IEnumerable<string> FirstUses(AbsTazuScene scene)
    {
        var place = Manager.TazuCam.ScreenToWorld(middle);
        Node New() => new("first use", scene.TazuScene) { Position = place };

        New().Add(new WorldText { Text = "Hello", Order = Renderer.HighestOrder });
        yield return "the first letters";
        New().Add(new Line { InWorldSpace = false, Order = Renderer.HighestOrder }).Points.AddRange([Vector2.Zero, Vector2.One]);
        yield return "the first line";
        var dot = World.Drawing.Brushes.Dot(100);
        New().Add(new SpriteMask { Picture = dot, BackOrder = Renderer.HighestOrder, FrontOrder = Renderer.HighestOrder });
        New().Add(new Sprite { Picture = dot, MaskInteraction = MaskInteraction.VisibleInside, Order = Renderer.HighestOrder });
        yield return "the first mask";
        foreach (var effect in DataManager.Instance.p_tazuEffect!.Dict.Keys)
        {
            TazuEffectManager.Instance.PlayEffAtPos(effect, place);
            yield return $"the particles of effect {effect}";
        }
    }

    /// <summary>Each scene plays its share of the sound table, so that a tour of all scenes has played every sound.</summary>
    IEnumerable<string> Sounds(AbsTazuScene scene)
    {
        var scenes = DataManager.Instance.p_tazuScene!.Dict;
        var turn = scenes.IndexOf(scene.TazuSceneCfg.id);
        var audio = GameCore.Modules.AudioModule;
        foreach (var ids in DataManager.Instance.p_tazuAudio!.Dict.Keys.Where((_, i) => i % scenes.Count == turn).Chunk(SoundsAtOnce))
        {
            var playing = Array.ConvertAll(ids, id => audio.PlaySound(id));
            yield return $"sounds from {ids[0]} on";
            foreach (var each in playing) audio.StopSound(each);
        }
    }

    IEnumerable<string> Carrying(AbsTazuScene scene)
    {
        var shapes = scene.SceneUnitDict.Values.Select(unit => unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>()?.DragCollider);
        if (shapes.FirstOrDefault(shape => shape is { IsLive: true }) is not { } carried) yield break;
        var point = LookAt(carried);
        World.Fingers.Press(0, point);
        yield return "picking up";
        for (var step = 0; step < 5; step++)
        {
            World.Fingers.Move(0, point += new Vector2(20, 20));
            yield return "carrying";
        }
        World.Fingers.Release(0, point);
        yield return "dropping";
    }

    IEnumerable<string> Taps(AbsTazuScene scene)
    {
        foreach (var unit in scene.SceneUnitDict.Values.ToList())
        {
            if (unit.ifDisposed || unit.UnitView.TrsTazu.GetBelow<TouchShape>() is not { IsLive: true } shape) continue;
            if (unit.GetTargetBehaviourDecorator<ClickEnterCreateRole_CB>() != null) continue;    // leads out of the room
            var point = LookAt(shape);
            World.Fingers.Press(0, point);
            World.Fingers.Release(0, point);
            yield return $"a tap on {unit.TazuUnitCfg.unitName}";
        }
    }

    /// <summary>Brings a shape into view, and returns its middle on the screen.</summary>
    static Vector2 LookAt(TouchShape shape)
    {
        var (center, range) = (shape.Bounds.Center, Manager.CameraAdaptRealRange);
        if (!Manager.TazuCam.View.Contains(center)) Events.REDIRECT_TAZUCAM_POS.Send(Math.Clamp(center.X, range.X, range.Y));
        return Manager.TazuCam.WorldToScreen(new Vector3(center, 0));
    }

    IEnumerable<string> Strip()
    {
        game.Do("down btn_switch");
        yield return "pressing the strip's button";
        game.Do("up btn_switch");
        for (var frame = 0; frame < 20; frame++) yield return "the strip coming up";
    }

    public void Dispose()
    {
        game.Dispose();
        window.Dispose();
    }
}
