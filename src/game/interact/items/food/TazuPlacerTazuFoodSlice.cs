using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A slice of food: it can't be cut again, and goes onto a pile as it is.</summary>
public class TazuPlacerTazuFoodSlice(ITazuUnit inner, int behaviourId) : TazuPlacerTazuFood(inner, behaviourId)
{
    public override bool CanBeSliced() => false;

    public override bool CurrentCanBeSliced() => true;

    public override TazuPlacerTazuFood GetCurFoodSlice(ITazuUnit target) => this;
}

/// <summary>A burger: other food is stacked into it, and it is never stacked or combined itself. It has its own drawing.</summary>
[Needs]
public sealed class TazuPlacerTazuBurger(ITazuUnit inner, int behaviourId) : TazuPlacerTazuFoodSlice(inner, behaviourId)
{
    protected override void InitFoodView() { }

    protected override void RecalculatePlacerNodes() { }

    public override bool CurrentCanBeSliced() => false;

    protected override bool CheckInputCollider(List<DKValue<TazuIndex, RayHit>> hits, out Node? holdRoot) =>
        DefRoleRelatedCheckInputCollider(hits, out holdRoot);
}
