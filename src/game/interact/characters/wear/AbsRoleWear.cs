using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Interact;

public partial class TazuPlacerRoleRelated_RoleWear
{
    public interface IRoleWear
    {
        ERoleWearType WearType { get; }

        /// <summary>Whether the garment is put on when it is released over this part of a body.</summary>
        bool CheckRoleWearingCondition(EBodyColliderType coltype);
    }

    /// <summary>A garment apart from its placer: its rows, its type, its look in the scene and its look on a body.</summary>
    public abstract class AbsRoleWear : IRoleWear, IDisposable
    {
        public const string HEAD_PATH = "tazuscenedata/clothes/headwear/";

        /// <summary>The pose of a new sprite node.</summary>
        public static readonly Vector3 DefNodePos = Vector3.Zero, DefNodeRotation = Vector3.Zero, DefNodeScale = Vector3.One;

        protected AbsRoleWear(ITazuUnit unit)
        {
            WearUnit = unit;
            RoleWearPlacer = unit as TazuPlacerRoleRelated_RoleWear;
            InitConfigData();
            WearType = (ERoleWearType)(1 << WearCfg.wearType);
            if (WearObjAttribute.ViewsOf(WearCfg.id, WearType) is not var (lying, worn)) return;

            // In this order: the worn look of a hat shares the sprites that the other one makes.
            UnitWearView = NamedClasses.New(lying, this) as AbsWearView;
            RoleWearView = NamedClasses.New(worn, this) as AbsWearRoleView;
        }

        public ITazuUnit WearUnit { get; }

        public TazuPlacerRoleRelated_RoleWear? RoleWearPlacer { get; }

        /// <summary>The garment's own row.</summary>
        public tazuWearItem WearCfg { get; private set; } = null!;

        /// <summary>The row of its shape, which garments that differ only in colour share.</summary>
        public tazuWearItem BaseInfoCfg { get; private set; } = null!;

        public virtual ERoleWearType WearType { get; }

        /// <summary>How the garment is drawn while it lies about or is carried.</summary>
        public AbsWearView? UnitWearView { get; }

        /// <summary>How the garment is drawn on a character.</summary>
        public AbsWearRoleView? RoleWearView { get; }

        /// <summary>The folder of its pictures.</summary>
        public virtual string SpResPath { get; set; } = HEAD_PATH;

        protected virtual void InitConfigData()
        {
            WearCfg = DataManager.Instance.GetTazuWearItemByID(RoleWearPlacer!.PlacerBehaviourCfg.relatedIntVal)!;
            BaseInfoCfg = DataManager.Instance.GetTazuWearItemByID(WearCfg.baseInfoId)!;
        }

        public abstract bool CheckRoleWearingCondition(EBodyColliderType coltype);

        /// <summary>The node of a body under which the garment hangs; null when the body lacks that part.</summary>
        public abstract Node? GetRoleWearNodeRoot(AbsRoleBody role);

        public virtual void Dispose()
        {
            UnitWearView?.Dispose();
            RoleWearView?.Dispose();
        }
    }

    /// <summary>A hat, and the base of all other garments.</summary>
    public class TazuWearHead(ITazuUnit unit) : AbsRoleWear(unit)
    {
        static readonly Func<AbsRoleBody, Node?>[] RootList = [role => role.Head?.HeadwearRoot, role => role.Head?.EyeRoot];

        public override bool CheckRoleWearingCondition(EBodyColliderType coltype) => coltype == EBodyColliderType.WholeBody;

        public override Node? GetRoleWearNodeRoot(AbsRoleBody role) => RootList[WearCfg.roleWearRelatedRoleRootNode](role);
    }

    /// <summary>Glasses.</summary>
    public class TazuWearEye(ITazuUnit unit) : TazuWearHead(unit)
    {
        public override Node? GetRoleWearNodeRoot(AbsRoleBody role) => role.Head?.EyeRoot;
    }

    /// <summary>A mask or a false moustache.</summary>
    public class TazuWearMouse(ITazuUnit unit) : TazuWearHead(unit)
    {
        static readonly Func<AbsRoleBody, Node?>[] RootList = [role => role.Head?.MouseRoot, role => role.Head?.EyeRoot];

        public override Node? GetRoleWearNodeRoot(AbsRoleBody role) => RootList[WearCfg.roleWearRelatedRoleRootNode](role);
    }

    /// <summary>A scarf or a necklace. It hangs at the trunk, so it stays when the head turns.</summary>
    public class TazuWearNeck(ITazuUnit unit) : TazuWearHead(unit)
    {
        public override Node? GetRoleWearNodeRoot(AbsRoleBody role) => role.Body?.BodyRoot;
    }

    /// <summary>A dress or a suit.</summary>
    public class TazuWearClothes(ITazuUnit unit) : TazuWearHead(unit)
    {
        public const string CLOTHES_PATH = "tazuscenedata/clothes/clothes/";

        public override string SpResPath { get; set; } = CLOTHES_PATH;
    }

    public class TazuWearWig(ITazuUnit unit) : TazuWearHead(unit);

    /// <summary>Earrings, or a hearing aid.</summary>
    public class TazuWearEarring(ITazuUnit unit) : TazuWearHead(unit);

    public class TazuWearHair(ITazuUnit unit) : TazuWearHead(unit);

    /// <summary>A beard that has grown: it is part of the face, and moves with it.</summary>
    public class TazuWearBeard(ITazuUnit unit) : TazuWearHead(unit)
    {
        public override Node? GetRoleWearNodeRoot(AbsRoleBody role) => role.Body?.BodyRoot;
    }

    /// <summary>An arm or a leg that takes the place of the bare one.</summary>
    public class TazuWearFourLimbs(ITazuUnit unit) : TazuWearHead(unit)
    {
        public const string LIMB_PATH = "tazuscenedata/clothes/limb/";

        public override string SpResPath { get; set; } = LIMB_PATH;
    }
}
