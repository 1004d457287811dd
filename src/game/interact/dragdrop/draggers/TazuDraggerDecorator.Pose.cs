using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

// Position, scale and draw order of a unit while it is held.
public abstract partial class TazuDraggerDecorator
{
    /// <summary>
    /// Each finger has its own range of draw orders, so that the sprites of two held units never interleave. The finger on the furniture
    /// panel, which has the number -1, has the first.
    /// </summary>
    const int OrdersForEachFinger = 1000;

    readonly EdgeScroll edgeScroll = new();

    Tween? pickUpTween;

    /// <summary>Where the unit and the camera stood when the finger last moved the unit.</summary>
    (Vector3 Unit, Vector3 Camera)? lastMove;

    /// <summary>The finger's screen position at the pick-up.</summary>
    public Vector2 DragStartPos { get; set; }

    /// <summary>The finger's way on the screen from the pick-up to the last drag step.</summary>
    public Vector2 DeltaScreenPos { get; set; }

    /// <summary>The finger's world position at the pick-up, at the unit's depth.</summary>
    public Vector3 DragStartTazuPos { get; set; }

    /// <summary>The unit's draw orders before the pick-up.</summary>
    protected TazuRenderOrder DragStartRenderOrder { get; private set; }

    /// <summary>The camera's local position at the pick-up.</summary>
    protected Vector3 dragStartCamPos { get; private set; }

    /// <summary>
    /// From the finger to the unit's origin. The mouse holds the unit by its lower part. A fingertip would hide a small one there, so it
    /// carries the unit above itself.
    /// </summary>
    public virtual Vector3 DragOffset
    {
        get
        {
            if (DragCollider?.Bounds is not { } box) return GameConfig.COMMON_ITEM_DRAG_OFFSET;
            var isTouch = LatestGestureFingerIndex > Fingers.Mouse;
            var belowCenter = GameConfig.COMMON_ITEM_DRAG_OFFSET.Y;
            if (!isTouch) belowCenter = Math.Min(belowCenter, box.Size.Y / 2);
            var grip = box.Center - new Vector2(0, belowCenter);
            return new Vector3(View.Position.AsVector2() - grip, 0);
        }
    }

    static int TopOfScene => TazuInteractManager.Instance.CurScene?.RenderOrder.OrderMax ?? 0;

    /// <summary>The draw order above which the unit is drawn while it is held.</summary>
    protected virtual int OnTouchStartRenderOrder() => TopOfScene;

    /// <summary>Flies the unit to the finger and enlarges it a little.</summary>
    protected virtual void TouchStartTween(TazuGesture gesture)
    {
        const float Seconds = GameConfig.DRAG_UNIT_SCALE_DURATION;
        var from = View.Position;
        var flight = Tween.Value(View, 0, 1, Seconds, part =>
            MoveWithFinger(Vector3.Lerp(from, CalculateGesturePos(gesture, ifExecute: false), part)));
        var growth = View.ScaleTo(View.LocalScale * GameConfig.DRAG_UNIT_SCALE_RATIO, Seconds);
        pickUpTween = TazuInteractManager.Instance.AddTweenAtUnit(UnitIndex, new Sequence(View).Append(flight).Join(growth));
    }

    /// <summary>Scales the unit back to its default size. For derived draggers that release it without a drop.</summary>
    protected virtual void TouchEndTween() =>
        TazuInteractManager.Instance.AddTweenAtUnit(UnitIndex, View.ScaleTo(TotalIns.DefaultScale, GameConfig.DRAG_UNIT_SCALE_DURATION));

    /// <summary>The unit's world position for the finger's position. A pointer outside the window counts as on its edge.</summary>
    /// <param name="ifExecute">Whether this is a drag step, which also scrolls the scene near the edges of the screen.</param>
    protected virtual Vector3 CalculateGesturePos(TazuGesture gesture, bool ifExecute)
    {
        var screen = World.Current.Screen;
        var finger = Vector2.Clamp(gesture.ScreenPos, Vector2.Zero, new(screen.Width, screen.Height));
        var fingerWay = finger - DragStartPos;
        var cameraWay = cam.Node.LocalPosition - dragStartCamPos;
        if (ifExecute)
        {
            edgeScroll.Step(finger.X);
            DeltaScreenPos = fingerWay;
        }
        return DragStartTazuPos + cameraWay + new Vector3(fingerWay / TazuInteractManager.Instance.DragMoveRatio, 0) + DragOffset;
    }

    void Lift(TazuGesture gesture)
    {
        dragStartCamPos = cam.Node.LocalPosition;
        DragStartPos = gesture.ScreenPos;
        DragStartTazuPos = cam.ScreenToWorld(gesture.ScreenPos) with { Z = View.Position.Z };
        DragStartRenderOrder = RenderOrder;
        edgeScroll.Begin(gesture.ScreenPos.X);
        DrawAboveScene();
        World.Current.LateTick.Add(KeepUpWithScene);
    }

    /// <summary>Moves the held unit. It then also keeps up with the camera, until something else moves it.</summary>
    protected void MoveWithFinger(Vector3 position)
    {
        View.Position = position;
        lastMove = (View.Position, cam.Node.LocalPosition);
    }

    /// <summary>Runs after the camera has moved, or the unit would trail one tick behind the finger while the scene scrolls.</summary>
    void KeepUpWithScene()
    {
        if (!IsInHand) return;
        if (lastMove is var (unit, camera) && unit == View.Position) MoveWithFinger(unit + cam.Node.LocalPosition - camera);
        if (RenderOrder.OrderMin <= TopOfScene) DrawAboveScene();    // the scene has been sorted again
    }

    void StopFollowing()
    {
        var manager = TazuInteractManager.Instance;
        if (manager.UnitTweeners.GetValueOrDefault(UnitIndex) == pickUpTween) manager.ClearUnitTween(UnitIndex, ifFinish: false);
        World.Current.LateTick.Remove(KeepUpWithScene);
        (pickUpTween, lastMove) = (null, null);
    }

    void DrawAboveScene() =>
        TotalIns.ReOrder(OnTouchStartRenderOrder() + (LatestGestureFingerIndex + 1) * OrdersForEachFinger, ifSaveOrder: true);

    /// <summary>A unit that was clipped by its holder's mask is shown whole in the hand. Its own masks still apply.</summary>
    void ShowWithoutMasks()
    {
        foreach (var sprite in View.GetAllBelow<Sprite>(inactiveToo: true))
            if (sprite.Node.GetAbove<SpriteMask>() == null) sprite.MaskInteraction = MaskInteraction.None;
    }
}
