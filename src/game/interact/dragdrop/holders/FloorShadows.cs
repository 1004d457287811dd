using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// Draws a shadow under each unit that stands on a floor. Drawings of movable things have no shadow of their own, and would
/// seem to hang in the air.
/// </summary>
sealed class FloorShadows : Renderer
{
    const string PicturePath = "common/floor_shadow", OwnShadow = "shadow";
    const float PartOfWidth = 0.8f, Narrowest = 0.4f, ToTheRight = 0.06f, Height = 0.16f;

    readonly record struct Shadow(TazuIndex Unit, Node View, Node Foot, float Width);

    readonly List<Shadow> shadows = [];
    readonly Picture? picture = Extensions.LoadAsset<Picture>(PicturePath);

    public override Box Bounds => default;

    /// <summary>Replaces the list of units that cast a shadow.</summary>
    public void Update(IEnumerable<ITazuUnit> standing)
    {
        shadows.Clear();
        foreach (var unit in standing)
        {
            var view = unit.UnitView.TrsTazu;
            if (view.Find(OwnShadow) != null) continue;
            if (unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>()?.DragCollider is not { } shape) continue;
            shadows.Add(new Shadow(unit.UnitIndex, view, unit.TrsDropRoot, Math.Max(Narrowest, shape.Bounds.Size.X * PartOfWidth)));
        }
    }

    protected override void Paint(DrawList list)
    {
        if (picture == null) return;
        foreach (var (unit, view, foot, width) in shadows)
        {
            var isInAir = view.IsDestroyed || view.Parent != Node || TazuInteractManager.Instance.UnitTweeners.ContainsKey(unit);
            if (isInAir) continue;
            var place = Box.Around(foot.Position.AsVector2() + new Vector2(ToTheRight, 0), new Vector2(width, width * Height));
            list.Add(picture, place, Matrix3x2.Identity, Color.White);
        }
    }
}
