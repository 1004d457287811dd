using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Furniture with a top on which things stay where they are put, such as a table.</summary>
public class TazuHolderNormal_EditMode(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId), ITazuEdit
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: false);

    /// <summary>A piece that comes out of the panel with things on it tells these that they are in the room now.</summary>
    public override void OnGeneratedHandle()
    {
        base.OnGeneratedHandle();
        Send(Events.EDIT_FRUNITURE_GENERATED_TRIGGER_SUBNODE, new(UnitIndex.InsId, TazuInteractUtils.WithContents(UnitIndex.InsId)));
    }
}
