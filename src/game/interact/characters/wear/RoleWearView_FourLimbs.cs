/*
 * Shows a worn arm or leg by lending its picture to a sprite that the wearer's body already has.
 * The first entry of the row's roleNodes is a key into a static table, whose DLimb finds the three
 * sprites of that limb on whichever body is passed in. Putting on and taking off both go through
 * setLimb, so the worn picture and the hiding of bare limb and sleeve change together.
 */
using System.Numerics;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Interact;

public partial class TazuPlacerRoleRelated_RoleWear
{
    /// <summary>A worn arm or leg: it is shown in place of the bare limb, and of the sleeve or shoe that would hide it.</summary>
    public class RoleWearView_FourLimbs(AbsRoleWear wearIns) : AbsWearRoleView(wearIns)
    {
        public const string LEFT_ARM_PROP = "la", RIGHT_ARM_PROP = "ra", LEFT_LEG_PROP = "ll", RIGHT_LEG_PROP = "rl";

        public static readonly IReadOnlyDictionary<string, DLimb> LimbSpDict = new Dictionary<string, DLimb>
        {
            [LEFT_ARM_PROP] = Arm(EBodyDirection.Left),
            [RIGHT_ARM_PROP] = Arm(EBodyDirection.Right),
            [LEFT_LEG_PROP] = Leg(EBodyDirection.Left),
            [RIGHT_LEG_PROP] = Leg(EBodyDirection.Right),
        };

        /// <summary>Which limb it is.</summary>
        public string RoleNodeKey => WearIns.BaseInfoCfg.roleNodes[0];

        public override EWearRoleViewType RoleViewType { get; set; } = EWearRoleViewType.Fourlimbs;

        /// <summary>
        /// Null when the key is none of the four; putting on, taking off and touching then do
        /// nothing.
        /// </summary>
        DLimb? Limb => LimbSpDict.GetValueOrDefault(RoleNodeKey);

        public override void GenerateRoleNodes(AbsRoleBody role, bool ifImmediately)
        {
            if (Limb == null) return;
            Store(role);
            // The picture comes from the first sprite of the garment's first layer, so its unit
            // view must be a WearView_Head with at least one sprite there.
            Limb.setLimb(role, ((WearView_Head)WearIns.UnitWearView!).WearNodes.GetAt(0).Value[0].Picture);
            // For an arm SoleOf gives null, and the assignment is skipped without loading the
            // picture.
            if (WearIns.BaseInfoCfg.soles is [var sole]) SoleOf(role)?.Limb = Extensions.LoadAsset<Picture>(WearIns.SpResPath + sole);
        }

        public override void RemoveRoleNodes(AbsRoleBody role)
        {
            Limb?.removeLimb(role);
            SoleOf(role)?.Limb = null;
        }

        /// <summary>Null for an arm.</summary>
        Sole? SoleOf(AbsRoleBody role) => (RoleNodeKey, role.Body!.Soles) switch
        {
            (LEFT_LEG_PROP, [var left, _]) => left,
            (RIGHT_LEG_PROP, [_, var right]) => right,
            _ => null,
        };

        /// <summary>The limb's sprite is numbered with the bare limbs.</summary>
        public override int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder) => baseorder;

        public override bool CanRemoveWearFromRoleByPos(IBody body, Vector3 worldpos, out ERoleSortLayer maxsortType)
        {
            maxsortType = Limb == null ? default : ERoleSortLayer.RoleFourPart;
            // Comparing with true turns a missing limb or sprite into false.
            return Limb?.retLimb((AbsRoleBody)body)?.Bounds.Contains(worldpos.AsVector2()) == true;
        }

        public override ERoleSortLayer GetRemoveFromRoleSortLayer() => ERoleSortLayer.RoleFourPart;

        static DLimb Arm(EBodyDirection side) =>
            new(role => role.Arms[side].LimbNode, role => role.Arms[side].BodyPartRenderer, role => role.Arms[side].ClothesRender);

        static DLimb Leg(EBodyDirection side) =>
            new(role => role.Legs[side].LimbNode, role => role.Legs[side].BodyPartRenderer, role => role.Legs[side].ClothesRender);

        /// <summary>Finds the sprites of one limb: that of what is worn there, the bare one, and that of its clothes.</summary>
        public sealed record DLimb(Func<AbsRoleBody, Sprite?> retLimb, Func<AbsRoleBody, Sprite?> bare, Func<AbsRoleBody, Sprite?> sleeve)
        {
            /// <summary>
            /// A null picture brings the bare limb and sleeve back. Only the sleeve's Enabled
            /// changes, not its Picture, so clothes put on or taken off meanwhile keep their own
            /// picture there.
            /// </summary>
            public void setLimb(AbsRoleBody role, Picture? picture)
            {
                retLimb(role)?.Picture = picture;
                bare(role)?.Enabled = picture == null;
                sleeve(role)?.Enabled = picture == null;
            }

            public void removeLimb(AbsRoleBody role) => setLimb(role, null);
        }
    }
}
