using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuRolesManager.RoleGenData;

namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    /// <summary>Base of the ways in which a banner builds and moves its buttons. Also draws its part of a random character.</summary>
    /// <param name="range">The first and the last <see cref="EBannerDetailType"/> of the banner.</param>
    public abstract class AbsSubBtnsBehaviour(EBaseBannerType type, BannerBtnItem button, DKValue<int, int> range) : IDisposable
    {
        /// <summary>A random character's hair and face come from the first so many rows of their lists.</summary>
        static readonly Dictionary<EBannerDetailType, int> RandomLimits = new()
        {
            [EBannerDetailType.Hair] = 20,
            [EBannerDetailType.Eyebrow] = 16,
            [EBannerDetailType.Eye] = 26,
            [EBannerDetailType.Nose] = 26,
            [EBannerDetailType.Mouse] = 27,
        };

        public EBaseBannerType BannerEnumVal => type;

        public BannerBtnItem BannerBtnItem => button;

        public DKValue<int, int> IdRange => range;

        /// <summary>The banner's buttons, that of the last list first.</summary>
        public List<BannerBtnItem.BannerItem> AllBanners { get; } = [];

        /// <summary>Whether the strip of buttons is open.</summary>
        public virtual bool btnMainState { get; set; }

        protected static Random Dice => World.Current.Random;

        /// <summary>Whether a part exists and is made for a figure.</summary>
        public static bool CheckDetailValid(int detailid, int figureid) => DetailRow(detailid) is { } row && Fits(row, figureid);

        /// <summary>The parts of one list that are on offer for a figure.</summary>
        public static IEnumerable<tazuBannerDetailItem> GetAllDetails(int detailId, int figureid) =>
            DetailRows.Where(row => row.bannerDetailType == detailId && Fits(row, figureid) && DefBannerDetailVisiableCond(row));

        /// <summary>The parts of one list from which a random character is drawn.</summary>
        public static IEnumerable<tazuBannerDetailItem> GetValidDetails(int detailId, int figureid) => GetAllDetails(detailId, figureid);

        static bool Fits(tazuBannerDetailItem row, int figureid) => row.figureValidation == 0 || row.figureValidation == figureid;

        internal int AnyDetailType() => Dice.Next(range.key, range.value + 1);

        /// <summary>A part from any of the banner's lists; 0 when the list that was drawn is empty.</summary>
        public virtual RoleSenderData GenRandomRoleData(int figureId)
        {
            var list = AnyDetailType();
            var rows = GetValidDetails(list, figureId).ToList();
            if (rows.Count == 0) return new RoleSenderData();
            var position = Dice.Next(rows.Count);
            var (id, firstId) = (rows[position].id, list * 1000 + 1);
            if (RandomLimits.TryGetValue((EBannerDetailType)list, out var limit) && (position >= limit || id != firstId + position))
                id = firstId + Dice.Next(limit - 1);
            return new RoleSenderData { val1 = id };
        }

        public virtual void AddEvent() { }

        public virtual void RemoveEvent() { }

        public virtual void Dispose() => RemoveEvent();
    }
}
