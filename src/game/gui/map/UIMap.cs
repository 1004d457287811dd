using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The town that lies between the scenes. It goes on for ever to both sides, people and cars are on their way in it,
/// and a tap on a house leads inside.
/// </summary>
public sealed partial class UIMap : UIBase
{
    /// <summary>Units for each pixel of a drag: the town stays under the finger.</summary>
    const float MAP_SCROLL_VELOCITY = 0.01f;

    /// <summary>On release the town moves on by this many times the finger's last step.</summary>
    const float DRAG_END_FACTOR = 5;
    const float SMOOTH_DURATION = 0.15f;
    const float MusicVolume = 0.7f;

    /// <summary>The town's x at which the gift building is in view.</summary>
    const float PassHouseX = -8.39015f;

    /// <summary>The world x that the town scrolls to. Static, so that the next map window opens where this one was left.</summary>
    internal static float tarX = 2;

    readonly Listeners listeners;

    Node trsMap = null!;
    bool ifDragging;
    float smoothVelocity;

    public UIMap() => listeners = new Listeners(this);

    public override UIPanelID WindowID => UIPanelID.Map;

    /// <summary>Null once the window is closed.</summary>
    public MapCtrl? mapController { get; private set; }

    protected override void InitUI()
    {
        GameCore.Modules.GuiModule.UICamera.Node.LocalPosition = Vector3.Zero;
        trsMap = Node.Find("map")!;
        mapController = new MapCtrl(trsMap);
        InitSeaSon();

        var touch = UUIEventMultListener.Get(Node, ifPlayCommonAudio: false);
        touch.OnBeginDragWithData = OnBeginDragMapHandle;
        touch.OnDragWithData = OnDraggingMapHandle;
        touch.OnDragEndWithData = OnEndDragMapHandle;
        touch.OnClickRetData = OnClickMapHandle;
        listeners.On(Events.MAP_CAMERA_MOVE, MoveToPos);
        InitButtons();
    }

    protected override void LoadWinData(object[] args)
    {
        World.LateTick.Add(LateUpdateHandle);
        GameCore.Modules.AudioModule.PlayBgm(GameConfig.MAP_BGM_ID, MusicVolume);
        InitAvaliableActivities();
        if (GameCore.Instance!.shownews) Node.Run(ShowNews());
    }

    public override void OnClose()
    {
        base.OnClose();
        DisposeTown();
    }

    protected override void OnDestroyed()
    {
        DisposeTown();
        World.EachTick.Remove(UpdateBtnState);
        listeners.End();
    }

    void DisposeTown()
    {
        World.LateTick.Remove(LateUpdateHandle);
        ClearActivities();
        mapController?.Dispose();
        mapController = null;
    }

    void OnBeginDragMapHandle(Node node, PointerEvent pointer) => ifDragging = true;

    static void OnDraggingMapHandle(Node node, PointerEvent pointer) => tarX += pointer.Delta.X * MAP_SCROLL_VELOCITY;

    void OnEndDragMapHandle(Node node, PointerEvent pointer)
    {
        tarX += pointer.Delta.X * MAP_SCROLL_VELOCITY * DRAG_END_FACTOR;
        ifDragging = false;
    }

    void OnClickMapHandle(Node node, PointerEvent pointer)
    {
        if (!ifDragging) mapController?.ClickAtPosition(GameCore.Modules.GuiModule.UICamera, pointer);
    }

    void LateUpdateHandle()
    {
        var place = trsMap.Position;
        var x = ifDragging ? tarX : Smooth.Damp(place.X, tarX, ref smoothVelocity, SMOOTH_DURATION, World.Clock.Delta);
        trsMap.Position = place with { X = x };
        mapController?.OnUpdateHandle();
    }

    /// <summary>Jumps to the building that was received as a gift, and unlocks it.</summary>
    void MoveToPos(int giftId)
    {
        (tarX, smoothVelocity) = (PassHouseX, 0);
        trsMap.Position = trsMap.Position with { X = tarX };
        Events.PASS_UNLOCK_BUILD.Send(giftId);
    }

    /// <summary>Shows only the particle decorations of the current season.</summary>
    void InitSeaSon()
    {
        foreach (var air in Node.Find("partic")?.Children ?? []) air.Active = IsOfSeason(air);
    }

    /// <summary>The season stands in front of a name: "spring_hills".</summary>
    static bool IsOfSeason(Node node) => node.Name.Split('_')[0] == GameCore.Instance!.Season;
}
