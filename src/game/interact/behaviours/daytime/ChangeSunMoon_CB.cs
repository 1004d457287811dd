using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The sun, which travels across the screen as the room is pulled. A tap turns it into the moon, and it is night.</summary>
/// <remarks>Only its own tap changes the two bodies, so a scene that has them has no other switch for the day.</remarks>
[Needs(SunPath, MoonPath, ValidPath)]
[Needs<Armature>(SunPath), Needs<Armature>(MoonPath)]
[Needs<TouchShape>(SunPath), Needs<TouchShape>(MoonPath), Needs<TouchShape>(ValidPath)]
[Reads("margin", nameof(tazuCustomBehaviourItem.relatedStrVals))]
public class ChangeSunMoon_CB(ITazuUnit inner, int behaviourId) : DaytimeChangeReceiver_CB(inner, behaviourId)
{
    public const string SUN_NAME = "sun", MOON_NAME = "moon";
    const string RootPath = "root", SunPath = $"{RootPath}/{SUN_NAME}", MoonPath = $"{RootPath}/{MOON_NAME}", ValidPath = "valid";

    /// <summary>Without margins the travel reaches from one edge of the screen to the other.</summary>
    public static readonly DKValue<float, float> DefRange = new(0, 0);

    Armature sun = null!, moon = null!;
    TouchShape col_sun = null!, col_moon = null!, col_valid = null!;
    DayNightPictures bodies = null!;
    double latestChangeTime;
    bool followsCamera;

    /// <summary>The margin factors, by which the travel keeps away from the edges of the screen.</summary>
    public DKValue<float, float> CurRange { get; private set; } = DefRange;

    /// <summary>The node that carries both bodies.</summary>
    protected Node root { get; private set; } = null!;

    protected Node Moon => moon.Node;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        if (Row.relatedStrVals is [var margins, ..])
        {
            var margin = StaticFloatPrase.FloatPrase(margins.Split(';')[0]);
            CurRange = new(margin, margin);
        }

        root = Find(RootPath);
        (sun, moon) = (Find(SunPath).Get<Armature>()!, Find(MoonPath).Get<Armature>()!);
        (col_sun, col_moon, col_valid) = (sun.Node.Get<TouchShape>()!, moon.Node.Get<TouchShape>()!, Find(ValidPath).Get<TouchShape>()!);
        bodies = new DayNightPictures(sun.Node, moon.Node);
        bodies.Show(Daytime.IsDay);
        EnableShownBody();
        Daytime.RegisterAsLamp(this);

        OnTap(ClickHandle);
        OnSceneReady(OnSceneLoadedHandle);
    }

    /// <summary>A body can be tapped only where the sky is seen, and not through a wall.</summary>
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        IsBody(hit.value.Shape) && hits.Any(other => other.value.Shape == col_valid);

    /// <summary>Whether a tap on this touch shape turns day into night. A sky with a third body adds it here.</summary>
    protected virtual bool IsBody(TouchShape? shape) => shape != null && (shape == col_sun || shape == col_moon);

    public override void ReOrder(int baseOrder, bool ifSaveOrder)
    {
        (sun.Order, moon.Order) = (baseOrder + 2, baseOrder + 3);
        if (ifSaveOrder) RenderOrder = new TazuRenderOrder(baseOrder, baseOrder + 3);
    }

    void ClickHandle()
    {
        if (bodies.IsFading || !Daytime.HasSettledSince(latestChangeTime)) return;
        latestChangeTime = World.Current.Clock.Real;
        Daytime.Flip(this);
        PlaySound(GameConfig.DAYTIME_CHANGE_AUDIO_ID);
        bodies.FadeTo(Daytime.IsDay);
        EnableShownBody();
    }

    void EnableShownBody() => (col_sun.Enabled, col_moon.Enabled) = (Daytime.IsDay, !Daytime.IsDay);

    /// <summary>The sky moves after the camera, or it would trail one tick behind while the room is pulled.</summary>
    void OnSceneLoadedHandle()
    {
        if (followsCamera) return;
        followsCamera = true;
        FollowCamera();
        EachLateTick(FollowCamera);
    }

    void FollowCamera()
    {
        var camera = TazuInteractManager.Instance.TazuCam;
        var range = TazuInteractManager.Instance.CameraAdaptRealRange;
        var screen = GameCore.Modules.GuiModule.CurAdaptedScreenSize;
        var oblong = Math.Abs(screen.Y - screen.X);
        var half = (screen.X - oblong * CurRange.key) / (screen.Y + oblong * CurRange.value) * camera.OrthographicSize;
        var start = camera.Node.Parent!.PointToWorld(new Vector2(range.X, 0)).X - half;
        var end = camera.Node.Parent.PointToWorld(new Vector2(range.Y, 0)).X + half;
        var travelled = range.X == range.Y ? 0 : Math.Clamp((camera.Node.LocalPosition.X - range.X) / (range.Y - range.X), 0, 1);
        RedirectRootPosition(root.Position with { X = float.Lerp(start, end, travelled) });
    }

    /// <summary>Puts both bodies at a world position.</summary>
    protected virtual void RedirectRootPosition(Vector3 position) => root.Position = position;
}
