using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class TazuInteractManager
{
    public const float CAM_MOVE_SMOOTH_TIME = 0.15f;

    /// <summary>World units by which the camera's target lies off for each pixel of a finger's movement, against the finger.</summary>
    public const float CAM_MOVE_RATIO = 0.12f;

    /// <summary>Width of the bands at the edges of the screen in which a dragged unit scrolls the scene.</summary>
    public const int VIEWPORT_BORDER_THRESHOULD = 300;
    public const float CAM_INBORDER_MOVE_VELOCITY = 0.03f;
    public const float CAM_INBORDER_ACCELERATE = 0.25f;

    /// <summary>World units by which the camera glides back inside when the scene is released at one of its ends.</summary>
    public const float DRAG_OUTOFBORDER_RANGE = 1.2f;

    const int DefaultPath = -1;

    /// <summary>In this scene the camera always glides to the entrance, wherever it was left.</summary>
    const int SceneWithEntrance = 30;
    const float EntranceX = 7.333836f;

    float? sceneMoveOffset, dragMoveRatio;

    /// <summary>Pixels by which a finger has pulled the scene in this tick; null when no finger holds the scene.</summary>
    float? pulledBy;

    /// <summary>The camera's speed in world units per second, as the smoothing keeps it.</summary>
    public float CameraMoveVelocity { get; private set; } = 0.1f;

    /// <summary>Where the camera stood in each scene when it was left.</summary>
    public OrderedDictionary<int, float> CamDirtyDict { get; set; } = [];

    /// <summary>The camera's least and greatest x, as the scene's row gives them.</summary>
    public Vector2 CameraMoveRange { get; private set; }

    /// <summary><see cref="CameraMoveRange"/>, corrected for the screen's aspect ratio.</summary>
    public Vector2 CameraAdaptRealRange { get; private set; }

    /// <summary>The x to which the camera glides.</summary>
    public float TargetCamPosX { get; set; }

    /// <summary>The camera's local position, as read at the last update.</summary>
    public Vector3 tmpCamPos { get; private set; }

    /// <summary>How far the camera is lowered, so that an open panel doesn't hide the floor.</summary>
    public float MoveOffset { get; private set; }

    /// <summary>The inner ends of the two bands at the edges of the screen.</summary>
    public Vector2 CamBorderCheckRange { get; } =
        new(VIEWPORT_BORDER_THRESHOULD, World.Current.Screen.Width - VIEWPORT_BORDER_THRESHOULD);

    public float SceneMoveOffset => sceneMoveOffset ??= 121 * GameCore.Modules.GuiModule.CanvasRectTransform.Node.Scale.X;

    /// <summary>The way from an x to the middle of the screen: 1 to the right, -1 to the left. Whatever makes room goes there.</summary>
    public int WayToMiddle(float x) => x < TazuCam.Node.Position.X ? 1 : -1;

    /// <summary>Logical pixels per world unit.</summary>
    public float DragMoveRatio => dragMoveRatio ??= World.Current.Screen.Height / TazuCam.OrthographicSize * 0.5f;

    /// <summary>The camera's height as a function of its x, by scene id.</summary>
    public Dictionary<int, Func<float, float>> CamePathDict { get; } =
        new() { [DefaultPath] = CamMove_12, [11] = CamMove_11, [30] = CamMove_30 };

    public Func<float, float> GetCameraMovePath(int sceneId) => CamePathDict.GetValueOrDefault(sceneId) ?? CamePathDict[DefaultPath];

    static float CamMove_12(float x) => 0;

    /// <summary>A ramp down to the floor below.</summary>
    static float CamMove_11(float x) => x <= 19.7f ? 0 : x >= 24.2f ? -10.8f : -2.4f * x + 47.280003f;

    /// <summary>A room whose machines have their places four units further down.</summary>
    static float CamMove_30(float x) => -4;

    /// <summary>Sets the camera's target from a finger's movement in this tick.</summary>
    /// <param name="delta">The movement in pixels.</param>
    /// <param name="offset">
    /// World units that the target keeps from the ends of the scene. Pass 0 in every tick in which a finger holds the
    /// scene: the scene then stays under that finger, and the camera glides again from the first tick without such a call.
    /// </param>
    public void MoveCamera(Vector2 delta, float offset)
    {
        var isReleasedAfterPull = offset != 0 && pulledBy != null;
        var from = isReleasedAfterPull ? PulledX() : tmpCamPos.X;
        TargetCamPosX = Inside(from - delta.X * CAM_MOVE_RATIO, offset);
        if (offset == 0 && Math.Abs(delta.X) >= Math.Abs(pulledBy ?? 0)) pulledBy = delta.X;    // of two fingers the faster one
    }

    /// <summary>The camera's x at which the scene is still under the finger that pulls it.</summary>
    float PulledX() => Inside(TazuCam.Node.LocalPosition.X - (pulledBy ?? 0) / DragMoveRatio);

    /// <summary>The x nearest to this one at which the camera still sees nothing but the scene.</summary>
    float Inside(float x, float offset = 0)
    {
        var (left, right) = (CameraAdaptRealRange.X + offset, CameraAdaptRealRange.Y - offset);
        return left > right ? (left + right) / 2 : Math.Clamp(x, left, right);
    }

    /// <summary>
    /// Where the buttons of the window cover a room at its ends. Everywhere else a child pulls the room along, and sees what was covered.
    /// </summary>
    internal IEnumerable<Box> CoveredAtEnds => (RolePanel?.Buttons ?? []).Select(button =>
    {
        var end = Inside(button.Center.X < 0 ? CameraAdaptRealRange.X : CameraAdaptRealRange.Y, DRAG_OUTOFBORDER_RANGE);
        return Box.Around(ShownFrom(end).Center + button.Center, button.Size);
    });

    Box ShownFrom(float x) => Box.Around(new Vector2(x, CurScene?.CamMoveFunction(x) ?? 0), TazuCam.View.Size);

    void ListenForCamera()
    {
        listeners.On(Events.TAZUSCENE_UPDATE_CAM_MOVEOFFSET, part => MoveOffset = part * SceneMoveOffset);
        listeners.On(Events.FORCE_RESET_ALL_PANEL, () => MoveOffset = 0);
        listeners.On(Events.REDIRECT_TAZUCAM_POS, JumpTo);
        World.Current.LateTick.Add(CameraUpdate);
        listeners.AtEnd(() => World.Current.LateTick.Remove(CameraUpdate));
    }

    void CameraUpdate()
    {
        if (CurScene == null) return;
        tmpCamPos = TazuCam.Node.LocalPosition;
        if (pulledBy != null) FollowPull();
        else Glide();
    }

    /// <summary>Smoothing would lose part of the way whenever the system reports moves less often than once a tick.</summary>
    void FollowPull()
    {
        Place(PulledX());
        pulledBy = null;
        tmpCamPos = TazuCam.Node.LocalPosition;
        CameraMoveVelocity = (TargetCamPosX - tmpCamPos.X) / CAM_MOVE_SMOOTH_TIME;    // a flick goes on without a jerk
    }

    void Glide()
    {
        var velocity = CameraMoveVelocity;
        Place(Smooth.Damp(tmpCamPos.X, TargetCamPosX, ref velocity, CAM_MOVE_SMOOTH_TIME, World.Current.Clock.Delta));
        CameraMoveVelocity = velocity;
    }

    void JumpTo(float worldX)
    {
        TargetCamPosX = Inside(TazuCam.Node.Parent?.PointToLocal(new Vector2(worldX, 0)).X ?? worldX);
        Place(TargetCamPosX);
        tmpCamPos = TazuCam.Node.LocalPosition;
    }

    void Place(float x)
    {
        if (CurScene == null) return;
        TazuCam.Node.LocalPosition = new Vector3(x, CurScene.CamMoveFunction(x) - MoveOffset, tmpCamPos.Z);
        GameCore.Modules.GuiModule.UICamera.Node.Position = TazuCam.Node.Position;
    }

    void PlaceAtEntrance(AbsTazuScene scene)
    {
        var place = scene.InitSceneCamera(TazuCam, out var range, out var realRange);
        (CameraMoveRange, CameraAdaptRealRange) = (range, realRange);
        TargetCamPosX = scene.TazuSceneCfg.id == SceneWithEntrance ? EntranceX : place.X;
        pulledBy = null;
    }
}
