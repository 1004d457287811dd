using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The dragger of a worn item that a finger pulls off directly, unless its character is lying down.</summary>
public class ActiveWearDrargger(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    public override EDraggerType DraggerType => EDraggerType.ActiveDragger;

    TazuPlacerRoleRelated_RoleWear? Wearplacer => field ??= Sibling<TazuPlacerRoleRelated_RoleWear>();

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        CharacterWith(Wearplacer) is { } character ? !LiesDown(character) : CanBeDragged;

    /// <summary>The character that holds or wears an item; null for any other holder, shop dummies too.</summary>
    internal static TazuHolderRoleNew? CharacterWith(TazuPlacerDecoratorBase? item) =>
        item?.PlacerHolder is { HolderType: EHolderType.RoleHolder or EHolderType.HumanRole } holder ? holder as TazuHolderRoleNew : null;

    internal static bool LiesDown(TazuHolderRoleNew character) => character.RoleUnitView is { MainBody.IfLying: true };

    public override Vector3 GetDragEndValidatePos() =>
        Wearplacer?.WearData?.WearCfg is { ifUseDefUnitPosAsDragEndPos: 1 } ? View.Position : base.GetDragEndValidatePos();
}
