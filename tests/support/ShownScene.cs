using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>Short words for what the room checks ask about the shown scene and its units.</summary>
static class ShownScene
{
    static TazuInteractManager Game => TazuInteractManager.Instance;

    /// <summary>From which x to which the camera can come to rest.</summary>
    public static (float Left, float Right) CameraRange
    {
        get
        {
            const float Pull = TazuInteractManager.DRAG_OUTOFBORDER_RANGE;
            var (left, right) = (Game.CameraAdaptRealRange.X + Pull, Game.CameraAdaptRealRange.Y - Pull);
            return left <= right ? (left, right) : ((left + right) / 2, (left + right) / 2);
        }
    }

    /// <summary>Puts the camera as near to an x as a child can bring it.</summary>
    public static void LookAt(float x)
    {
        Events.REDIRECT_TAZUCAM_POS.Send(Math.Clamp(x, CameraRange.Left, CameraRange.Right));
        World.Current.Framing.Run();    // the buttons follow
    }

    /// <summary>Where to look for a point, the best first: where the camera sinks, the nearest x may show another height.</summary>
    public static IEnumerable<float> ViewsOf(Vector2 place) => new[] { 0f, -4, 4, -8, 8 }.Select(aside => place.X + aside);

    public static Vector2 OnScreen(Vector2 place) => Game.TazuCam.WorldToScreen(new Vector3(place, 0));

    public static bool Has<T>(this ITazuUnit unit) where T : class => unit.GetTargetBehaviourDecorator<T>() != null;

    public static Vector2 Place(this ITazuUnit unit) => unit.UnitView.TrsTazu.Position.AsVector2();

    public static TazuHolderDecorator? Holder(this ITazuUnit unit) =>
        unit.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()?.PlacerHolder;

    public static bool IsInHand(this ITazuUnit unit) => unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>()?.IsInHand == true;

    public static bool IsBeingEaten(this ITazuUnit unit) => TazuHolderRoleNew.AllRoles.Any(role =>
        role.RoleUnitView?.MainBody?.Head is TazuRoleView.RoleHead { IsEating: true } head && head.EatenFood == unit.UnitIndex);

    /// <summary>It was cut, cooked or wrapped, and waits in the slice, the dish or the present.</summary>
    public static bool IsPackedAway(this ITazuUnit unit) =>
        unit.UnitView.TrsTazu.Parent?.Name is TazuRollbackGenFoodSlice.HIDE_NODE or TazuRollbackGenGift.HIDE_NODE;

    /// <summary>A character or a mannequin has it on, and takes the touches for it.</summary>
    public static bool IsWorn(this ITazuUnit unit) => unit.Has<TazuPlacerRoleRelated_RoleWear>() && unit.Holder() is TazuHolderRoleNew
        && unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.DragCollider is { IsLive: false };

    /// <summary>A finger can carry it, and it looks for a holder when it is let go.</summary>
    public static bool IsLoose(this ITazuUnit unit) => unit.IsCarried() && unit.Has<TazuPlacerDecoratorBase>();

    /// <summary>Whether a finger carries it in play. Furniture is moved in edit mode only.</summary>
    public static bool IsCarried(this ITazuUnit unit) =>
        unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>() is not (null or IEditDragger);
}
