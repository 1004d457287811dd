using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <remarks>Where a unit is while a finger has it, and how it looks.</remarks>
public abstract partial class TazuDraggerDecorator
{
    /// <summary>What a second finger carries lies over all parts of what the first one carries.</summary>
    const int OrdersForEachFinger = 1000;

    readonly EdgeScroll edge = new();
    Vector3 cameraPlace;

    /// <summary>It lies over everything else from now on, and goes along when the room glides.</summary>
    void Lift(TazuGesture gesture)
    {
        edge.Begin(gesture.ScreenPos.X);
        cameraPlace = cam.Node.LocalPosition;
        World.Current.LateTick.Add(StayInHand);
        Order();
    }

    /// <summary>It flies to the finger and grows a little.</summary>
    protected virtual void TouchStartTween(TazuGesture gesture)
    {
        var from = View.Position;
        TazuInteractManager.Instance.AddTweenAtUnit(UnitIndex, new Sequence(View)
            .Append(Tween.Value(View, 0, 1, GameConfig.DRAG_UNIT_SCALE_DURATION,
                part => View.Position = Vector3.Lerp(from, CalculateGesturePos(gesture, ifExecute: false), part)))
            .Join(View.ScaleTo(View.LocalScale * GameConfig.DRAG_UNIT_SCALE_RATIO, GameConfig.DRAG_UNIT_SCALE_DURATION)));
    }

    /// <summary>Back to its own size, for those who put it down themselves.</summary>
    protected virtual void TouchEndTween() =>
        TazuInteractManager.Instance.AddTweenAtUnit(UnitIndex, View.ScaleTo(Outermost.DefaultScale, GameConfig.DRAG_UNIT_SCALE_DURATION));

    /// <summary>Where it belongs for this place of the finger. It stays at the edge of the window when a mouse goes on.</summary>
    /// <param name="ifExecute">Whether the scene scrolls when that is near an edge of the screen.</param>
    protected virtual Vector3 CalculateGesturePos(TazuGesture gesture, bool ifExecute)
    {
        var screen = World.Current.Screen;
        var inWindow = Vector2.Clamp(gesture.ScreenPos, default, new(screen.Width, screen.Height));
        if (ifExecute) edge.Pull(inWindow.X);
        return cam.ScreenToWorld(inWindow) with { Z = View.Position.Z } + DragOffset;
    }

    /// <summary>The room may glide on under a finger that rests, and somebody may have ordered it anew.</summary>
    void StayInHand()
    {
        if (hand is not { } gesture) return;
        var glide = cam.Node.LocalPosition - cameraPlace;
        cameraPlace = cam.Node.LocalPosition;
        if (WasCarried && (glide != Vector3.Zero || edge.IsPulling)) DraggingHandle(gesture);
        else View.Position += glide;
        if (RenderOrder.OrderMin <= TopOfScene) Order();
    }

    static int TopOfScene => TazuInteractManager.Instance.CurScene?.RenderOrder.OrderMax ?? 0;

    void Order() => Outermost.ReOrder(OnTouchStartRenderOrder() + LatestGestureFingerIndex * OrdersForEachFinger, ifSaveOrder: true);

    /// <summary>The order above which it is drawn while it is carried.</summary>
    protected virtual int OnTouchStartRenderOrder() => TopOfScene;

    /// <summary>What was cut to a window or a pocket is whole in a hand.</summary>
    void ShowWithoutMasks()
    {
        foreach (var sprite in View.GetAllBelow<Sprite>(inactiveToo: true))
            if (sprite.Node.GetAbove<SpriteMask>() == null) sprite.MaskInteraction = MaskInteraction.None;
    }
}
