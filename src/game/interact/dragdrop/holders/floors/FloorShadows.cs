using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Draws a picture at the foot of each unit that is seen standing in its node, unless it has a shadow of its own.</summary>
abstract class FootMarks(string picturePath) : Renderer
{
    const string OwnShadow = "shadow";
    const float PartOfWidth = 0.8f, Narrowest = 0.4f;

    readonly record struct Mark(TazuIndex Unit, Node View, Node Foot, float Width);

    readonly List<Mark> marks = [];
    readonly Picture? picture = Extensions.LoadAsset<Picture>(picturePath);

    public override Box Bounds => default;

    /// <summary>Replaces the list of units that leave a mark.</summary>
    public void Update(IEnumerable<ITazuUnit> standing)
    {
        marks.Clear();
        foreach (var unit in standing)
        {
            var view = unit.UnitView.TrsTazu;
            if (view.Find(OwnShadow) != null) continue;
            if (unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>()?.DragCollider is not { } shape) continue;
            marks.Add(new Mark(unit.UnitIndex, view, unit.TrsDropRoot, Math.Max(Narrowest, shape.Bounds.Size.X * PartOfWidth)));
        }
    }

    protected abstract Box PlaceOf(Vector2 foot, float width);

    protected override void Paint(DrawList list)
    {
        if (picture == null) return;
        foreach (var (unit, view, foot, width) in marks)
        {
            var isInAir = view.IsDestroyed || view.Parent != Node || TazuInteractManager.Instance.UnitTweeners.ContainsKey(unit);
            if (!isInAir && view.Active) list.Add(picture, PlaceOf(foot.Position.AsVector2(), width), Matrix3x2.Identity, Color.White);
        }
    }
}

/// <summary>The shadows on a floor. Drawings of movable things have none of their own, and would seem to hang in the air.</summary>
sealed class FloorShadows() : FootMarks("common/floor_shadow")
{
    const float ToTheRight = 0.06f, Height = 0.16f;

    protected override Box PlaceOf(Vector2 foot, float width) =>
        Box.Around(foot + new Vector2(ToTheRight, 0), new Vector2(width, width * Height));
}
