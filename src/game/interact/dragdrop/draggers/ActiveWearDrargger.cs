using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Something to wear that can be taken off directly, unless its character lies down.</summary>
public class ActiveWearDrargger(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    TazuPlacerDecoratorBase? Wearplacer => field ??= Sibling<TazuPlacerDecoratorBase>();

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        CharacterWith(Wearplacer) is { } character ? !LiesDown(character) : CanBeDragged;

    /// <summary>A character that holds or wears a thing; figures in shops don't count.</summary>
    internal static TazuHolderRoleNew? CharacterWith(TazuPlacerDecoratorBase? item) =>
        item?.PlacerHolder is TazuHolderRoleNew { HolderType: EHolderType.RoleHolder or EHolderType.HumanRole } character ? character : null;

    internal static bool LiesDown(TazuHolderRoleNew character) => character.RoleUnitView is { MainBody.IfLying: true };

    public override Vector3 GetDragEndValidatePos() =>
        DataManager.Instance.GetTazuWearItemByID(Wearplacer?.PlacerBehaviourCfg.relatedIntVal ?? 0) is { ifUseDefUnitPosAsDragEndPos: 1 }
            ? View.Position
            : base.GetDragEndValidatePos();
}
