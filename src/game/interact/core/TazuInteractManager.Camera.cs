using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class TazuInteractManager
{
    public const float CAM_MOVE_SMOOTH_TIME = 0.15f;

    /// <summary>Units that the camera goes for each pixel of a finger, in the other direction.</summary>
    public const float CAM_MOVE_RATIO = 0.12f;

    /// <summary>Width of the bands at the edges of the screen in which a dragged unit scrolls the scene.</summary>
    public const int VIEWPORT_BORDER_THRESHOULD = 300;
    public const float CAM_INBORDER_MOVE_VELOCITY = 0.03f;
    public const float CAM_INBORDER_ACCELERATE = 0.25f;

    /// <summary>How far the camera glides back inside when a finger lets go of the scene at its edge.</summary>
    public const float DRAG_OUTOFBORDER_RANGE = 1.2f;

    const int DefaultPath = -1;

    /// <summary>In this scene the camera always begins here.</summary>
    const int SceneWithEntrance = 30;
    const float EntranceX = 7.333836f;

    float cameraMoveVelocity = 0.1f;
    float? sceneMoveOffset, dragMoveRatio;

    /// <summary>Tick in which a finger last pushed the scene on; null when none has hold of it.</summary>
    long? pushedAt;

    /// <summary>Where the camera stood in each scene when it was left.</summary>
    public OrderedDictionary<int, float> CamDirtyDict { get; set; } = [];

    /// <summary>From which x to which the scene may be seen, as its row says.</summary>
    public Vector2 CameraMoveRange { get; private set; }

    /// <summary>The same for a screen of this shape.</summary>
    public Vector2 CameraAdaptRealRange { get; private set; }

    /// <summary>The x to which the camera glides.</summary>
    public float TargetCamPosX { get; set; }

    /// <summary>Where the camera stood in the last tick.</summary>
    public Vector3 tmpCamPos { get; private set; }

    /// <summary>How much lower than usual it looks, so that a panel doesn't hide the floor.</summary>
    public float MoveOffset { get; private set; }

    /// <summary>The inner ends of the two bands at the edges of the screen.</summary>
    public Vector2 CamBorderCheckRange { get; } = new(VIEWPORT_BORDER_THRESHOULD, World.Current.Screen.Width - VIEWPORT_BORDER_THRESHOULD);

    public float SceneMoveOffset => sceneMoveOffset ??= 121 * GameCore.Modules.GuiModule.CanvasRectTransform.Node.Scale.X;

    /// <summary>Logical pixels to a unit of the world.</summary>
    public float DragMoveRatio => dragMoveRatio ??= World.Current.Screen.Height / TazuCam.OrthographicSize * 0.5f;

    /// <summary>The way of the camera through a scene: its height at each x.</summary>
    public Dictionary<int, Func<float, float>> CamePathDict { get; } = new() { [DefaultPath] = CamMove_12, [11] = CamMove_11 };

    public Func<float, float> GetCameraMovePath(int sceneId) => CamePathDict.GetValueOrDefault(sceneId) ?? CamePathDict[DefaultPath];

    static float CamMove_12(float x) => 0;

    /// <summary>A ramp down to the floor below.</summary>
    static float CamMove_11(float x) => x <= 19.7f ? 0 : x >= 24.2f ? -10.8f : -2.4f * x + 47.280003f;

    /// <summary>Sets off the camera after a finger's movement, in pixels.</summary>
    /// <param name="offset">How far from the ends of the scene it stays.</param>
    public void MoveCamera(Vector2 delta, float offset)
    {
        var (left, right) = (CameraAdaptRealRange.X + offset, CameraAdaptRealRange.Y - offset);
        if (left > right) left = right = (CameraAdaptRealRange.X + CameraAdaptRealRange.Y) / 2;
        TargetCamPosX = Math.Clamp(tmpCamPos.X - delta.X * CAM_MOVE_RATIO, left, right);
    }

    /// <summary>A finger that pushes the scene: it goes with the finger, and stops with it.</summary>
    void PushScene(FingerGesture finger)
    {
        pushedAt = World.Current.Clock.Tick;
        MoveCamera(finger.Delta, 0);
    }

    void LetGoOfScene(FingerGesture finger)
    {
        pushedAt = null;
        MoveCamera(finger.Delta, DRAG_OUTOFBORDER_RANGE);
    }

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
        if (pushedAt < World.Current.Clock.Tick) TargetCamPosX = tmpCamPos.X;    // fingers that rest are not told of
        var x = Smooth.Damp(tmpCamPos.X, TargetCamPosX, ref cameraMoveVelocity, CAM_MOVE_SMOOTH_TIME, World.Current.Clock.Delta);
        Place(x);
    }

    void JumpTo(float worldX)
    {
        TargetCamPosX = TazuCam.Node.Parent?.PointToLocal(new Vector2(worldX, 0)).X ?? worldX;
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
        pushedAt = null;
    }
}
