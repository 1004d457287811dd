using System.Numerics;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuRoleView;

namespace QuorrinWorld.Interact;

public partial class TazuPlacerRoleRelated_RoleWear
{
    /// <summary>A beard that lies about, in its row's colour.</summary>
    public class WearView_Beard(AbsRoleWear wearIns) : WearView_Head(wearIns)
    {
        protected override void GenNewSpExtraHandle(int index, Sprite node) => Dyes.Apply(node, ColorIdOf(WearIns));
    }

    /// <summary>A worn beard is two slots of the face, one over the mouth and one under it. Its row names their displays.</summary>
    public class RoleWearView_Beard(AbsRoleWear wearIns) : AbsWearRoleView(wearIns)
    {
        public static readonly string[] BeardRelatedSlots = [HUMAN_BEARD_FORE_SLOT, HUMAN_BEARD_BACK_SLOT];

        /// <summary>The wearer's slots that show this beard.</summary>
        public List<FaceSlot> RelatedSlots { get; } = [];

        public override EWearRoleViewType RoleViewType { get; set; } = EWearRoleViewType.Face;

        public override void GenerateRoleNodes(AbsRoleBody role, bool ifImmediately)
        {
            Store(role);
            foreach (var (name, display) in BeardRelatedSlots.Zip(WearIns.WearCfg.roleNodes.Skip(1)))
            {
                if ((role.Head as HumanHead)?.Slot(name) is not { } slot) continue;
                slot.Show(display);
                RelatedSlots.Add(slot);
            }
        }

        public override void RemoveRoleNodes(AbsRoleBody role)
        {
            foreach (var slot in RelatedSlots) slot.Index = -1;
            RelatedSlots.Clear();
        }

        /// <summary>The face has one order for all its parts.</summary>
        public override int TrySortSpecificLayer(ERoleSortLayer layer, int baseorder) => baseorder;

        public override bool CanRemoveWearFromRoleByPos(IBody body, Vector3 worldpos, out ERoleSortLayer maxsortType)
        {
            var isTouched = RelatedSlots.Exists(slot => slot.Bounds.Contains(worldpos.AsVector2()));
            maxsortType = isTouched ? ERoleSortLayer.MainHead : default;
            return isTouched;
        }

        public override ERoleSortLayer GetRemoveFromRoleSortLayer() => ERoleSortLayer.MainHead;

        public override void Dispose()
        {
            base.Dispose();
            RelatedSlots.Clear();
        }
    }
}
