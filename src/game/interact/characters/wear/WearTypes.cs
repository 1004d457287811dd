using System.Reflection;
using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

public partial class TazuPlacerRoleRelated_RoleWear
{
    /// <summary>The thousands of a wear row's id are the bit of its wear type.</summary>
    public const int RowsOfAWearType = 1000;

    public static ERoleWearType WearTypeOfRow(int wearCfgId) => (ERoleWearType)(1 << (wearCfgId / RowsOfAWearType));

    /// <summary>The wear row that a unit row's placer names; null for a unit that can't be worn.</summary>
    public static tazuWearItem? WearRowOfUnit(int unitCfgId)
    {
        var tables = DataManager.Instance;
        var behaviours = tables.p_tazuUnit?.Dict.GetValueOrDefault(unitCfgId)?.behaviourID ?? [];
        var placer = behaviours.FirstOrDefault(id =>
            NamedClasses.OfBehaviour(id)?.IsAssignableTo(typeof(TazuPlacerRoleRelated_RoleWear)) == true);
        return placer == 0 ? null : tables.GetTazuWearItemByID(tables.GetTazuPlacerBehaviourItemByID(placer)!.relatedIntVal);
    }

    /// <summary>Where on a body something is worn. A character wears one thing of each kind.</summary>
    [Flags]
    public enum ERoleWearType
    {
        Invalid = 0,
        [WearObj(typeof(TazuWearHead), typeof(WearView_Head), typeof(RoleWearView_Head))] Head = 2,
        [WearObj(typeof(TazuWearEye), typeof(WearView_Eye), typeof(RoleWearView_Eye))] Eye = 4,
        [WearObj(typeof(TazuWearMouse), typeof(WearView_Mouse), typeof(RoleWearView_Mouse))] Mouse = 8,
        [WearObj(typeof(TazuWearNeck), typeof(WearView_Neck), typeof(RoleWearView_Neck))] Neck = 16,
        [WearObj(typeof(TazuWearFourLimbs), typeof(WearView_FourLimbs), typeof(RoleWearView_FourLimbs))] LeftArm = 32,
        [WearObj(typeof(TazuWearFourLimbs), typeof(WearView_FourLimbs), typeof(RoleWearView_FourLimbs))] RightArm = 64,
        [WearObj(typeof(TazuWearFourLimbs), typeof(WearView_FourLimbs), typeof(RoleWearView_FourLimbs))] LeftLeg = 128,
        [WearObj(typeof(TazuWearFourLimbs), typeof(WearView_FourLimbs), typeof(RoleWearView_FourLimbs))] RightLeg = 256,
        [WearObj(typeof(TazuWearWig), typeof(WearView_Wig), typeof(RoleWearView_Wig))] Wig = 512,
        [WearObj(typeof(TazuWearClothes), typeof(WearView_PileClothes), typeof(RoleWearView_Clothes))] Clothes = 1024,
        [WearObj(typeof(TazuWearEarring), typeof(WearView_Earring), typeof(RoleWearView_Earring))] Earring = 2048,
        [WearObj(typeof(TazuWearHair), typeof(WearView_Hair), typeof(RoleWearView_Hair))] Hair = 4096,
        [WearObj(typeof(TazuWearBeard), typeof(WearView_Beard), typeof(RoleWearView_Beard))] Beard = 8192,
    }

    /// <summary>Names the classes of a wear type: its model, its look in the scene, and its look on a body.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    public sealed class WearObjAttribute(Type wearInsType, Type wearViewType, Type wearRoleViewType) : Attribute
    {
        /// <summary>The clothes that are more than a picture on each part of the body, by their wear rows.</summary>
        public static readonly IReadOnlyList<SpecificWearSetting> SpecificSettings =
        [
            .. Clothes<RoleWearView_SepLayerClothes>(10095),
            .. Clothes<RoleWearView_ClothesWithBack>(10130, 10144),
            .. Clothes<RoleWearView_ClothesWithBackAndWing>(10155, 10156),
            .. Clothes<RoleWearView_ClothesWithBack>(10157, 10158, 10161, 10992, 10973, 10163, 10168, 10164, 10217, 10226),
        ];

        public readonly Type wearInsType = wearInsType, wearViewType = wearViewType, wearRoleViewType = wearRoleViewType;

        /// <summary>Null for a wear type that has no classes.</summary>
        public static WearObjAttribute? Of(ERoleWearType type) =>
            typeof(ERoleWearType).GetField($"{type}")?.GetCustomAttribute<WearObjAttribute>();

        /// <summary>The classes of a row's two looks: its own, else those of its wear type.</summary>
        public static (Type Lying, Type Worn)? ViewsOf(int wearCfgId, ERoleWearType type)
        {
            var own = SpecificSettings.FirstOrDefault(setting => setting.wearCfgId == wearCfgId);
            if (own != null) return (own.wearViewType, own.wearRoleViewType);
            return Of(type) is { } common ? (common.wearViewType, common.wearRoleViewType) : null;
        }

        static IEnumerable<SpecificWearSetting> Clothes<TWorn>(params int[] rows) =>
            rows.Select(row => new SpecificWearSetting(row, typeof(TazuWearClothes), typeof(WearView_PileClothes), typeof(TWorn)));
    }

    /// <summary>The classes of one wear row, in place of those of its wear type.</summary>
    public sealed record SpecificWearSetting(int wearCfgId, Type wearInsType, Type wearViewType, Type wearRoleViewType);
}
