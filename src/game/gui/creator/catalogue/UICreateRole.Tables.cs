using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    /// <summary>The folder of the parts' and the tattoos' pictures.</summary>
    public const string BANNER_RES_PATH = DetailPictures.Folder;

    /// <summary>The banners behind each of the four group buttons, in the order of their buttons.</summary>
    public static readonly IReadOnlyList<EBaseBannerType[]> AllGroups =
    [
        [EBaseBannerType.Figure, EBaseBannerType.Limb],
        [
            EBaseBannerType.Hair, EBaseBannerType.Eyebrow, EBaseBannerType.Eye, EBaseBannerType.Nose,
            EBaseBannerType.Mouse, EBaseBannerType.Beard, EBaseBannerType.Tatoo, EBaseBannerType.Wrinkle,
        ],
        [EBaseBannerType.Clothes],
        [EBaseBannerType.Hat, EBaseBannerType.HeadDeco, EBaseBannerType.Decorate],
    ];

    /// <summary>The banners that don't offer all of their colour rows as colours.</summary>
    static readonly Dictionary<int, Func<int, IEnumerable<tazuBannerColorItem>>> BaseBannerColorAvaliableDict = new()
    {
        [(int)EBaseBannerType.Figure] = GetFigureAvaliableBannerColorFunc,
    };

    static IEnumerable<tazuBannerDetailItem> DetailRows => DataManager.Instance.p_tazuBannerDetail?.Dict.Values.AsEnumerable() ?? [];

    static IEnumerable<tazuBannerColorItem> ColorRows => DataManager.Instance.p_tazuBannerColor?.Dict.Values.AsEnumerable() ?? [];

    /// <summary>The row of a part; null for none, which is also written as 0.</summary>
    static tazuBannerDetailItem? DetailRow(int? id) => DataManager.Instance.p_tazuBannerDetail?.Dict.GetValueOrDefault(id ?? 0);

    public static int DefBannerColorSortCond(tazuBannerColorItem row) => -row.sortOrder;

    public static bool DefBannerDetailVisiableCond(tazuBannerDetailItem row) => !CurVersionDefine.InvisibleBannerDetailIds.Contains(row.id);

    /// <summary>A banner's colours, in the order in which they are offered.</summary>
    public static IEnumerable<tazuBannerColorItem> GetAvaliableBannerColorByBaseBannerType(int basebannertype) =>
        BaseBannerColorAvaliableDict.GetValueOrDefault(basebannertype, DefGetBaseBannerAvaliableBannerColorFunc)(basebannertype);

    public static IEnumerable<tazuBannerColorItem> DefGetBaseBannerAvaliableBannerColorFunc(int basebannertype) =>
        ColorRows.Where(row => row.baseBannerType == basebannertype).OrderBy(DefBannerColorSortCond);

    /// <summary>The skins, without the body tattoos.</summary>
    public static IEnumerable<tazuBannerColorItem> GetFigureAvaliableBannerColorFunc(int basebannertype) =>
        FigureRows(FigureBannerColor.EColorType.BodyColor);

    static IEnumerable<tazuBannerColorItem> FigureRows(FigureBannerColor.EColorType kind) =>
        DefGetBaseBannerAvaliableBannerColorFunc((int)EBaseBannerType.Figure).Where(row => row.realatedIntVal == (int)kind);
}
