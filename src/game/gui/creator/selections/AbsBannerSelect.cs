using QuorrinWorld.Data;
using static QuorrinWorld.Interact.TazuRolesManager.RoleGenData;

namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    /// <summary>What the panel's cells and the slots ask of a banner.</summary>
    public interface IBannerSelect
    {
        /// <summary>Applies a stored choice.</summary>
        void LoadRoleData(RoleEdit edit, RoleSenderData sender);

        void SetBannerDetail(RoleEdit edit, int detailCfgId);

        void SetBannerColor(RoleEdit edit, int colorCfgId);

        /// <summary>Takes the banner's part off the character and out of its choices, if it can do without one.</summary>
        void ClearBannerDetail(RoleEdit edit);

        /// <summary>Takes the banner's part off the character, and leaves its choices as they are.</summary>
        void ClearViewOnly(RoleEdit edit);

        /// <summary>Shows the chosen mouth again after something else has changed it.</summary>
        void TriggerMouseInfluencedHandle(TazuHolderRoleHuman human);
    }

    /// <summary>
    /// Applies one banner's choice, a part and a colour, to a character, and translates between choices and worn units. In the creator
    /// one object serves all slots, so its cached choice is that of the character that went through it last.
    /// </summary>
    public abstract class AbsBannerSelect(EBaseBannerType baseType) : IBannerSelect, IDisposable
    {
        Listeners? listeners;

        public int? detailCfgId { get; set; }

        public int? colorCfgId { get; set; }

        public EBaseBannerType BaseType => baseType;

        /// <summary>The banners whose part makes way for a part of this one.</summary>
        public virtual EBaseBannerType[] SyncTypes => [];

        /// <summary>The row of the cached part.</summary>
        protected tazuBannerDetailItem? Detail => DetailRow(detailCfgId);

        /// <summary>The rows of all parts of this banner.</summary>
        protected IEnumerable<tazuBannerDetailItem> OwnRows
        {
            get
            {
                var (first, last) = baseType.GetSpecificAttrFromEnum<HumanBannerAttribute>()!.RoleBannerIdRange;
                return DetailRows.Where(row => row.bannerDetailType >= first && row.bannerDetailType <= last);
            }
        }

        /// <summary>A new selection for a banner. It listens to nothing before <see cref="AddEvent"/>, so it can be thrown away.</summary>
        public static AbsBannerSelect For(EBaseBannerType type) =>
            Make<AbsBannerSelect>(type.GetSpecificAttrFromEnum<BannerSelectAttribute>()!.banselType, type);

        public virtual void AddEvent()
        {
            listeners ??= new Listeners(this);
            listeners.On(Events.CLEAR_BANNER_SELECT_BEHAVIOUR_CACHE, ClearCacheHandle);
        }

        public virtual void RemoveEvent() => listeners?.End();

        public virtual void Dispose() => RemoveEvent();

        // The cached choice

        public virtual void SetBehaviourValue(RoleSenderData data) => (detailCfgId, colorCfgId) = (OrNone(data.val1), OrNone(data.val2));

        public virtual void ClearCacheHandle() => detailCfgId = colorCfgId = null;

        /// <summary>The colour that a part has before one is chosen; 0 for a banner without colours.</summary>
        public virtual int GetFirstBannerColorCfgId() => GetAvaliableBannerColorByBaseBannerType((int)baseType).FirstOrDefault()?.id ?? 0;

        protected static int? OrNone(int id) => id == 0 ? null : id;

        /// <summary>The cached colour's count within its banner, from 1: colour 512 of part 5003 is the twelfth.</summary>
        protected int ColorNumber => (detailCfgId / 1000 * 100) is int hundreds and not 0 ? (colorCfgId ?? 0) % hundreds : colorCfgId ?? 0;

        // In the creator

        public virtual void LoadRoleData(RoleEdit edit, RoleSenderData sender)
        {
            SetBannerDetail(edit, sender.val1);
            SetBannerColor(edit, sender.val2);
        }

        public virtual void SetBannerDetail(RoleEdit edit, int detailid) { }

        public virtual void SetBannerColor(RoleEdit edit, int colorid) { }

        public virtual void ClearBannerDetail(RoleEdit edit) { }

        public virtual void ClearViewOnly(RoleEdit edit) { }

        /// <summary>Tells the edited character what has been chosen.</summary>
        protected void Report(RoleEdit edit, int? detail, int? color = null, int? extra = null)
        {
            var choice = new RoleSenderData([detail ?? 0, color ?? 0, extra ?? 0]);
            Events.UPDATE_ROLEEDIT_DATA.Send(new(edit, (int)baseType, choice, SyncTypes));
        }

        /// <summary>Tells the edited character that it has no part of this banner any more.</summary>
        protected void ReportNothing(RoleEdit edit) => Events.UPDATE_ROLEEDIT_DATA.Send(new(edit, (int)baseType, new RoleSenderData(), []));

        // Outside the creator

        /// <summary>Applies the cached choice of a body banner to a character.</summary>
        public virtual void LoadTypeDataToRole(TazuHolderRoleHuman human) { }

        public virtual void TriggerMouseInfluencedHandle(TazuHolderRoleHuman human) { }

        /// <summary>The row of the unit that the cached choice stands for; 0 for none.</summary>
        public virtual int GetRelatedTazuUnitIdFromCurrent() => 0;

        /// <summary>Whether one of the banner's parts stands for a unit row, and which.</summary>
        public virtual bool IfCurTypeDetailsRelatedUnitId(int unitid, out int detailId) => IsFound(null, out detailId);

        /// <summary>The choice that a worn unit stands for.</summary>
        public virtual bool GetCreateDataFromWearUnit(ITazuUnit wearUnit, out RoleSenderData? data)
        {
            data = null;
            return false;
        }

        protected static bool IsFound(tazuBannerDetailItem? row, out int detailId) => (detailId = row?.id ?? 0) != 0;

        /// <summary>The slots of a head that the cached part fills, and their looks. A row lists them as "slot|look".</summary>
        protected IEnumerable<(FaceSlot Slot, string Look)> LooksOn(TazuHolderRoleHuman? human)
        {
            foreach (var entry in Detail?.relatedStrVals ?? [])
                if (entry.Split('|') is [var name, var look, ..] && human?.Head.Slot(name) is { } slot) yield return (slot, look);
        }
    }
}
