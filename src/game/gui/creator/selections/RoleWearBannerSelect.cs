using System.Globalization;
using QuorrinWorld.Data;
using static QuorrinWorld.Interact.TazuRolesManager.RoleGenData;

namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    /// <summary>Clothes, and the base of all banners whose parts are units that a character wears.</summary>
    public class RoleWearBannerSelect(EBaseBannerType baseType) : AbsBannerSelect(baseType)
    {
        /// <summary>The unit that this banner last put on each character.</summary>
        protected Dictionary<TazuHolderRoleHuman, ITazuUnit> EditWearDict { get; } = [];

        public override void SetBannerDetail(RoleEdit edit, int detailid)
        {
            detailCfgId = OrNone(detailid);
            if (detailid == 0) return;
            TakeOffWear(edit);
            PutOn(edit, GetRelatedTazuUnitIdFromCurrent());
            Report(edit, detailid);
        }

        /// <summary>The colour comes first, or hair and beards would be made twice.</summary>
        public override void LoadRoleData(RoleEdit edit, RoleSenderData sender)
        {
            colorCfgId = OrNone(sender.val2);
            SetBannerDetail(edit, sender.val1);
        }

        public override void ClearViewOnly(RoleEdit edit) => TakeOffWearOnly(edit);

        protected void PutOn(RoleEdit edit, int unitId)
        {
            if (unitId != 0 && edit.Wear(unitId) is { } worn) EditWearDict[edit.HumanIns!] = worn;
        }

        protected void TakeOffWear(RoleEdit edit)
        {
            if (TakeOffWearOnly(edit)) ReportNothing(edit);
        }

        /// <summary>False when this banner has put nothing on the character.</summary>
        protected bool TakeOffWearOnly(RoleEdit edit)
        {
            if (edit.HumanIns is not { } human || !EditWearDict.Remove(human, out var worn)) return false;
            Events.START_MOVE_DRAGGER.Send(worn.UnitIndex);
            Events.TRY_ROLLBACK_TARGET_UNIT.Send(worn.UnitIndex);
            return true;
        }

        public override int GetRelatedTazuUnitIdFromCurrent() => Detail?.relatedIntVal ?? 0;

        public override bool IfCurTypeDetailsRelatedUnitId(int unitid, out int detailId) =>
            IsFound(OwnRows.FirstOrDefault(row => row.relatedIntVal == unitid), out detailId);

        public override bool GetCreateDataFromWearUnit(ITazuUnit wearUnit, out RoleSenderData? data)
        {
            data = new RoleSenderData();
            return IfCurTypeDetailsRelatedUnitId(wearUnit.TazuUnitCfg.id, out data.val1);
        }

        // Hair and beards: a part's row lists one unit for each colour

        /// <summary>Chooses a coloured part; 0 takes it off. False when there is nothing to put on.</summary>
        protected bool ChooseColoured(RoleEdit edit, int detailid)
        {
            detailCfgId = OrNone(detailid);
            if (detailid == 0) TakeOffWear(edit);
            else colorCfgId ??= GetFirstBannerColorCfgId();
            return detailid != 0;
        }

        /// <summary>Chooses the colour of a coloured part. False when there is nothing to put on.</summary>
        protected bool ChooseColour(int colorid)
        {
            colorCfgId = OrNone(colorid);
            return colorCfgId != null && detailCfgId != null;
        }

        /// <summary>The unit of the cached part in the cached colour; 0 when the row lists none.</summary>
        protected int ColouredUnit =>
            Detail?.relatedStrVals.ElementAtOrDefault(ColorNumber - 1) is { } unit ? int.Parse(unit, CultureInfo.InvariantCulture) : 0;

        /// <summary>The part and the colour that a unit row stands for; zeros when none of the rows lists it.</summary>
        protected static RoleSenderData ColouredChoice(IEnumerable<tazuBannerDetailItem> rows, int unitid)
        {
            var unit = unitid.ToString(CultureInfo.InvariantCulture);
            return rows.FirstOrDefault(row => row.relatedStrVals.Contains(unit)) is { } found
                ? new RoleSenderData([found.id, found.bannerDetailType * 100 + Array.IndexOf(found.relatedStrVals, unit) + 1])
                : new RoleSenderData();
        }
    }

    /// <summary>A worn part that a character can do without: a limb, glasses.</summary>
    public class OptionRoleWearBannerSelect(EBaseBannerType baseType) : RoleWearBannerSelect(baseType)
    {
        public override void ClearBannerDetail(RoleEdit edit)
        {
            TakeOffWear(edit);
            detailCfgId = null;
        }
    }

    /// <summary>A hat, which takes the place of a head ornament.</summary>
    public sealed class HatBannerSelect(EBaseBannerType baseType) : OptionRoleWearBannerSelect(baseType)
    {
        public override EBaseBannerType[] SyncTypes => [EBaseBannerType.HeadDeco];
    }

    /// <summary>A head ornament, which takes the place of a hat.</summary>
    public sealed class HeadDecoBannerSelect(EBaseBannerType baseType) : OptionRoleWearBannerSelect(baseType)
    {
        public override EBaseBannerType[] SyncTypes => [EBaseBannerType.Hat];
    }

    /// <summary>A beard, in one of its colours.</summary>
    public sealed class BeardBannerSelect(EBaseBannerType baseType) : OptionRoleWearBannerSelect(baseType)
    {
        public override void SetBannerDetail(RoleEdit edit, int detailid)
        {
            if (ChooseColoured(edit, detailid)) LoadBeardRoleWear(edit);
        }

        public override void SetBannerColor(RoleEdit edit, int colorid)
        {
            if (ChooseColour(colorid)) LoadBeardRoleWear(edit);
        }

        void LoadBeardRoleWear(RoleEdit edit)
        {
            PutOn(edit, ColouredUnit);
            Report(edit, detailCfgId, colorCfgId);
        }

        public override int GetRelatedTazuUnitIdFromCurrent() => ColouredUnit;

        public override bool IfCurTypeDetailsRelatedUnitId(int unitid, out int detailId) =>
            (detailId = ColouredChoice(OwnRows, unitid).val1) != 0;

        public override bool GetCreateDataFromWearUnit(ITazuUnit wearUnit, out RoleSenderData? data) =>
            (data = ColouredChoice(OwnRows, wearUnit.TazuUnitCfg.id)).val1 != 0;
    }
}
