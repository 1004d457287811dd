/*
 * Puts hair on a character through one handler for each kind of hair, and finds the part row for a
 * unit that is already worn. The constructor makes the handlers, and the cached row's
 * relatedIntVal picks the one that acts. Choosing a part or a colour first updates the ids cached
 * in the base class, then lets the handler put on the unit they lead to, and last reports the
 * choice. The handler reads those ids back from the banner, so they must be set before it is
 * called.
 */
using static QuorrinWorld.Interact.TazuPlacerRoleRelated_RoleWear.WearView_Hair;
using static QuorrinWorld.Interact.TazuRolesManager.RoleGenData;

namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    /// <summary>Hair, in one of its colours. How it is put on is up to its kind, which the part's row names.</summary>
    public sealed class HairBannerSelect : RoleWearBannerSelect
    {
        /// <summary>
        /// Keyed by the number of the EnumHairType member, the same number that a part's row holds
        /// in relatedIntVal.
        /// </summary>
        readonly OrderedDictionary<int, IHairType> HairTypeInsDict = [];

        /// <summary>
        /// A member without a HairTypeAttribute gets no handler; choosing hair of such a kind is
        /// still cached and reported, but puts nothing on.
        /// </summary>
        public HairBannerSelect(EBaseBannerType baseType) : base(baseType)
        {
            foreach (var kind in Enum.GetValues<EnumHairType>())
                if (kind.GetSpecificAttrFromEnum<HairTypeAttribute>() is { } named)
                    HairTypeInsDict[(int)kind] = Make<IHairType>(named.bannerSelectType, this);
        }

        /// <summary>The kind of the cached hair; null for none, and for a kind that nobody knows.</summary>
        IHairType? curHairTypeIns => HairTypeInsDict.GetValueOrDefault(Detail?.relatedIntVal ?? 0);

        public override void SetBannerDetail(RoleEdit edit, int detailid)
        {
            // Id 0 ends here, after ChooseColoured has taken the hair off and reported that
            // itself.
            if (!ChooseColoured(edit, detailid)) return;
            curHairTypeIns?.LoadHairDetailInfo(edit);
            Report(edit, detailCfgId, colorCfgId);
        }

        public override void SetBannerColor(RoleEdit edit, int colorid)
        {
            // The colour stays cached even when no part is chosen yet, so a part chosen later
            // comes in it.
            if (!ChooseColour(colorid)) return;
            curHairTypeIns?.LoadHairColorInfo(edit);
            Report(edit, detailCfgId, colorCfgId);
        }

        public override int GetRelatedTazuUnitIdFromCurrent() => curHairTypeIns?.GetRelatedTazuUnitIdFromCurrent() ?? 0;

        public override bool IfCurTypeDetailsRelatedUnitId(int unitid, out int detailId)
        {
            detailId = 0;
            foreach (var kind in HairTypeInsDict.Values)
                if (kind.IfCurTypeDetailsRelatedUnitId(unitid, out detailId)) return true;
            return false;
        }

        public override bool GetCreateDataFromWearUnit(ITazuUnit wearUnit, out RoleSenderData? data)
        {
            data = null;
            // The first handler that knows the unit wins. After false, data may be null or hold
            // zeros, so callers must go by the result.
            foreach (var kind in HairTypeInsDict.Values)
                if (kind.GetCreateDataFromWearUnit(wearUnit, out data)) return true;
            return false;
        }

        public override void Dispose()
        {
            HairTypeInsDict.ContainerClear();
            base.Dispose();
        }

        /// <summary>What differs between the kinds of hair.</summary>
        public interface IHairType : IDisposable
        {
            EnumHairType HairType { get; }

            void LoadHairColorInfo(RoleEdit edit);

            void LoadHairDetailInfo(RoleEdit edit);

            int GetRelatedTazuUnitIdFromCurrent();

            bool GetCreateDataFromWearUnit(ITazuUnit wearUnit, out RoleSenderData data);

            bool IfCurTypeDetailsRelatedUnitId(int unitid, out int detailId);
        }

        /// <summary>Base of the kinds of hair: another colour is another unit.</summary>
        public abstract class AbsHairTypeImpl(HairBannerSelect select) : IHairType
        {
            public HairBannerSelect HairSelIns => select;

            public abstract EnumHairType HairType { get; }

            /// <summary>
            /// Calls the virtual method, so a kind that overrides LoadHairDetailInfo changes
            /// recolouring too.
            /// </summary>
            public virtual void LoadHairColorInfo(RoleEdit edit) => LoadHairDetailInfo(edit);

            public virtual void LoadHairDetailInfo(RoleEdit edit) => select.PutOn(edit, GetRelatedTazuUnitIdFromCurrent());

            public virtual int GetRelatedTazuUnitIdFromCurrent() => select.ColouredUnit;

            public abstract bool GetCreateDataFromWearUnit(ITazuUnit wearUnit, out RoleSenderData data);

            public abstract bool IfCurTypeDetailsRelatedUnitId(int unitid, out int detailId);

            public virtual void Dispose() { }
        }

        /// <summary>Hair that comes in all colours.</summary>
        public sealed class HairTypeImpl_WithColor(HairBannerSelect select) : AbsHairTypeImpl(select)
        {
            public override EnumHairType HairType => EnumHairType.WithColor;

            public override bool GetCreateDataFromWearUnit(ITazuUnit wearUnit, out RoleSenderData data) =>
                (data = ChoiceOf(wearUnit.TazuUnitCfg.id)).val1 != 0;

            public override bool IfCurTypeDetailsRelatedUnitId(int unitid, out int detailId) => (detailId = ChoiceOf(unitid).val1) != 0;

            /// <summary>
            /// Searches only the rows of this kind, so a unit listed by another kind's row gives
            /// zeros. For example, unit 502 in a row with id 7, bannerDetailType 3 and
            /// relatedStrVals "501", "502" gives val1 = 7 and val2 = 3 * 100 + 1 + 1 = 302.
            /// </summary>
            RoleSenderData ChoiceOf(int unitid) =>
                ColouredChoice(HairSelIns.OwnRows.Where(row => row.relatedIntVal == (int)HairType), unitid);
        }
    }
}
