namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    /// <summary>Eyes and eyebrows: a part is a look of some slots of the head, drawn once in each colour.</summary>
    public class FaceBannerSelect(EBaseBannerType baseType) : AbsBannerSelect(baseType)
    {
        /// <summary>The look that each slot had before this banner first changed it, on the heads of all characters.</summary>
        protected Dictionary<FaceSlot, int> RelatedSlots { get; } = [];

        public override void SetBannerDetail(RoleEdit edit, int detailid)
        {
            detailCfgId = OrNone(detailid);
            if (detailid == 0) return;
            colorCfgId ??= GetFirstBannerColorCfgId();
            Show(edit);
        }

        public override void SetBannerColor(RoleEdit edit, int colorid)
        {
            colorCfgId = OrNone(colorid);
            if (colorid != 0 && detailCfgId != null) Show(edit);
        }

        void Show(RoleEdit edit)
        {
            RoleSlotData(edit.HumanIns);
            Report(edit, detailCfgId, colorCfgId);
        }

        /// <summary>Shows the cached choice on a character's head. A look that a slot doesn't have hides that slot.</summary>
        public virtual void RoleSlotData(TazuHolderRoleHuman? human)
        {
            foreach (var (slot, look) in LooksOn(human)) Fill(slot, string.Format(null, look, ColorNumber));
        }

        protected void Fill(FaceSlot slot, string look)
        {
            RelatedSlots.TryAdd(slot, slot.Index);
            slot.Show(look);
        }

        public override void ClearBannerDetail(RoleEdit edit)
        {
            var own = edit.RoleRoot.Subtree().ToHashSet();
            var wasShown = ClearSlots(slot => own.Contains(slot.Node));
            if (wasShown || detailCfgId != null) ReportNothing(edit);
            detailCfgId = null;
        }

        /// <summary>Gives slots their first look back. False when there was none to give back.</summary>
        bool ClearSlots(Func<FaceSlot, bool> isMeant)
        {
            var slots = RelatedSlots.Keys.Where(isMeant).ToList();
            foreach (var slot in slots)
                if (RelatedSlots.Remove(slot, out var first)) slot.Index = first;
            return slots.Count > 0;
        }

        public override void LoadTypeDataToRole(TazuHolderRoleHuman human) => RoleSlotData(human);

        /// <summary>Takes the parts off again. <see cref="AbsBannerSelect.RemoveEvent"/> leaves the faces as they are.</summary>
        public override void Dispose()
        {
            base.Dispose();
            ClearSlots(slot => !slot.Node.IsDestroyed);
        }
    }

    /// <summary>The mouth, which eating and worn things change, and which comes back afterwards.</summary>
    public sealed class MouseBannerSelect(EBaseBannerType baseType) : FaceBannerSelect(baseType)
    {
        public override void TriggerMouseInfluencedHandle(TazuHolderRoleHuman human) => RoleSlotData(human);
    }

    /// <summary>Marks on the face. They have no colours to choose from.</summary>
    public class FaceScarBannerSelect(EBaseBannerType baseType) : FaceBannerSelect(baseType)
    {
        public override void SetBannerDetail(RoleEdit edit, int detailid)
        {
            detailCfgId = OrNone(detailid);
            if (detailid == 0) return;
            RoleSlotData(edit.HumanIns);
            Report(edit, detailid);
        }

        public override void RoleSlotData(TazuHolderRoleHuman? human)
        {
            foreach (var (slot, look) in LooksOn(human)) Fill(slot, look);
        }
    }

    /// <summary>The lines of an old face.</summary>
    public sealed class FaceWrinkleBannerSelect(EBaseBannerType baseType) : FaceScarBannerSelect(baseType);

    /// <summary>The nose, which has no colours and can't be taken off.</summary>
    public sealed class NoseBannerSelect(EBaseBannerType baseType) : AbsBannerSelect(baseType)
    {
        public override void SetBannerDetail(RoleEdit edit, int detailid)
        {
            detailCfgId = OrNone(detailid);
            if (detailid == 0) return;
            LoadNoseData(edit.HumanIns);
            Report(edit, detailid);
        }

        public override void LoadTypeDataToRole(TazuHolderRoleHuman human) => LoadNoseData(human);

        void LoadNoseData(TazuHolderRoleHuman? human)
        {
            foreach (var (slot, look) in LooksOn(human)) slot.Show(look);
        }
    }
}
