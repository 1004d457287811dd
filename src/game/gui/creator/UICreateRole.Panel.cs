using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuPlacerRoleRelated_RoleWear;
using static QuorrinWorld.Interact.TazuRolesManager.RoleGenData;

namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    /// <summary>The gap between the banners and the grid of parts.</summary>
    public const float LBANNER_RBANNER_SPACING = 20;

    /// <summary>The grid is so much narrower than the panel.</summary>
    const float GridMargins = 50;

    [Sound] const int RandomSound = 2305;

    RectTransform rts_panel = null!, rts_lbanner = null!, rts_rbanner = null!, rts_colorbanner = null!;
    BaseAdapter ba_bannergroups = null!, ba_details = null!, ba_colors = null!;

    public List<BannerGroupItem> AllBannerGroups { get; } = [];

    /// <summary>The cells of the grid.</summary>
    public List<DetailItem> Details { get; } = [];

    /// <summary>The cells of the colour strip.</summary>
    public List<ColorItem> Colors { get; } = [];

    /// <summary>The button whose parts the grid shows.</summary>
    public BannerBtnItem.BannerItem? LatestBanner { get; private set; }

    /// <summary>The banner whose colours the strip holds.</summary>
    public SubBtnsColor? LatestColorIns { get; private set; }

    GridLayout glg_details => ba_details.Node.Get<GridLayout>()!;

    SizeFitter csf_details => ba_details.Node.Get<SizeFitter>()!;

    /// <summary>The character that the panel's cells change.</summary>
    static RoleEdit? Edited => RoleItem.CurCenter?.roleEdit;

    /// <summary>A new exclusive group for the cells of a list. It ends with the window.</summary>
    public static ToggleGroup GetNewToggleGroup() =>
        new Node("toggles", GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.CreateRole)!.Node).Add<ToggleGroup>();

    void InitPanel()
    {
        var panel = Node.Find("panels/panel")!;
        rts_panel = panel.Get<RectTransform>()!;
        rts_lbanner = panel.Find("lbanner")!.Get<RectTransform>()!;
        rts_rbanner = panel.Find("rbanner")!.Get<RectTransform>()!;
        rts_colorbanner = panel.Find("colorbanner")!.Get<RectTransform>()!;
        ba_bannergroups = Adapter("lbanner");
        ba_details = Adapter("rbanner");
        ba_colors = Adapter("colorbanner/colorsv");
        ba_details.CreateInstanceFinishHandle = DetailsAreBuilt;
        ba_colors.CreateInstanceFinishHandle = MarkColors;
        DetailItem.TgBase = Node.Find("tgbase")!.Get<Toggle>();

        BaseAdapter Adapter(string view)
        {
            var adapter = panel.Find(view + "/Viewport/Content")!.Get<BaseAdapter>()!;
            adapter.callback = PanelCell.Bind;
            return adapter;
        }
    }

    void LoadBanners()
    {
        AllBannerGroups.ContainerClear();
        AllBannerGroups.AddRange(AllGroups.Select((types, index) => new BannerGroupItem(index, types)));
        ba_bannergroups.Init(AllBannerGroups, AdapterReloadType.Clear);
    }

    void ClearPanel()
    {
        Details.ContainerClear();
        Colors.ContainerClear();
        AllBannerGroups.ContainerClear();
        BannerDetail_Clothes.CommonGroup = BannerDetail_Hat.CommonGroup = null;
        (BannerBtnItem.BannerItem.CurBanner, DetailItem.TgBase) = (null, null);
    }

    // The grid

    /// <summary>A slot opens on the figure's list: its ribbon is open, its button marked, the colours are the character's own.</summary>
    void ShowFirstBanner()
    {
        var first = BannerBtnItem.BannerItem.AllBanners[0];
        LatestColorIns = null;
        LoadDetails(first);
        first.TriggerCurBtn();
        if (!first.baseItem.curGroup.GroupState) first.baseItem.curGroup.BtnClickHandle();
    }

    void ShowBannerDetails(BannerBtnItem.BannerItem banner)
    {
        if (banner != LatestBanner) LoadDetails(banner);
    }

    /// <summary>Fills the grid with the parts behind a button.</summary>
    public void LoadDetails(BannerBtnItem.BannerItem banneritem)
    {
        if (Edited is not { } edit) return;
        ClearFormerViews();
        banneritem.detailBehaviour.LoadLayoutData(this);
        Details.AddRange(banneritem.detailBehaviour.InitDetails(edit) ?? []);
        LatestBanner = banneritem;
        edit.HumanIns?.Lifted = WhatHidesTheList;
        Refill(ba_details, Details);
    }

    /// <summary>Empties the grid.</summary>
    public void ClearFormerViews()
    {
        DetailItem.IfExecuteDetailHandle = false;
        Details.ContainerClear();
        ba_details.ClearView();
    }

    static void Refill<T>(BaseAdapter list, List<T> cells) where T : PanelCell
    {
        list.Init(cells, AdapterReloadType.Clear);
        list.Node.GetAbove<ScrollView>()?.NormalizedPosition = Vector2.UnitY;
    }

    /// <summary>The cells show the parts in the character's own colours.</summary>
    void ShowChange()
    {
        foreach (var cell in Details) cell.LoadData();
    }

    /// <summary>The figure does without these garments while the list is shown, or a tap would change nothing that is seen.</summary>
    ERoleWearType WhatHidesTheList => LatestBanner?.baseItem.enumVal switch
    {
        EBaseBannerType.Hair => ERoleWearType.Head | ERoleWearType.Wig,
        EBaseBannerType.Eyebrow or EBaseBannerType.Eye => ERoleWearType.Eye,
        EBaseBannerType.Decorate when Edited?.HumanIns?.HairCoverOf(ERoleWearType.Head) >= EHairCover.Fringe => ERoleWearType.Head,
        _ => default,
    };

    void DetailsAreBuilt()
    {
        var button = LatestBanner!.baseItem;
        if (MarkDetail() is { } choice) button.banselBehaviour.SetBehaviourValue(choice);
        Events.SHOW_SLOT_COLOR_DETAILS.Send(button.subbtnBehaviour);
    }

    /// <summary>Marks the cell of the character's part, without applying it. Returns the choice if the grid has a cell for it.</summary>
    RoleSenderData? MarkDetail()
    {
        DetailItem.IfExecuteDetailHandle = false;
        var choice = Edited?.ChoiceOf(LatestBanner!.baseItem.enumVal);
        var chosen = choice == null ? null : Details.Find(cell => cell.CheckIfCurrentDetail(choice.val1));
        if (Details is [var first, ..] && DetailItem.TgBase is { } none) (none.Group, none.IsOn) = (first.tgroup, true);
        chosen?.tg_detail.IsOn = true;
        DetailItem.IfExecuteDetailHandle = true;
        return chosen == null ? null : choice;
    }

    // The colour strip

    void ShowBannerColors(AbsSubBtnsBehaviour? banner)
    {
        if (banner is SubBtnsColor coloured && coloured != LatestColorIns) LoadCurColorInfo(coloured);
        ChangeColorInfoState(banner is SubBtnsColor);
    }

    public void LoadCurColorInfo(SubBtnsColor colorins)
    {
        ColorItem.IfExecuteColorHandle = false;
        Colors.ContainerClear();
        Colors.AddRange(colorins.BannerColor.InitColorItems());
        LatestColorIns = colorins;
        Refill(ba_colors, Colors);
    }

    /// <summary>Marks the cells of the character's colour and tattoo, without applying them.</summary>
    void MarkColors()
    {
        ColorItem.IfExecuteColorHandle = false;
        if (LatestColorIns != null && Edited?.ChoiceOf(LatestColorIns.BannerEnumVal) is { } choice)
        {
            // A group keeps its last cell on, and a random colour may be one that has no cell.
            foreach (var group in Colors.Select(cell => cell.tgroup).Distinct()) group.SetAllOff();
            foreach (var cell in Colors) cell.tg_color.IsOn = cell.bannerColorId == choice.val2 || cell.bannerColorId == choice.val3;
        }
        ColorItem.IfExecuteColorHandle = true;
    }

    /// <summary>Shows or hides the colour strip, and gives the grid the room that is left.</summary>
    public void ChangeColorInfoState(bool state)
    {
        rts_colorbanner.Node.Active = state;
        var screen = GameCore.Modules.GuiModule.CurAdaptedScreenSize.Y;
        var above = rts_lbanner.SizeDelta.Y + LBANNER_RBANNER_SPACING;
        var below = state ? Math.Abs(rts_colorbanner.SizeDelta.Y) : 0;
        var height = screen - Math.Abs(rts_panel.SizeDelta.Y) - above - below;
        rts_rbanner.SizeDelta = new Vector2(-GridMargins, height);
        rts_rbanner.AnchoredPosition = rts_rbanner.AnchoredPosition with { Y = (screen - height) / 2 - above };
    }

    // The die

    void BtnRandomHandle(Node button)
    {
        Extensions.PlaySound(RandomSound);
        Events.GET_RANDOM_ROLE_DATA.Send();
        ShowChange();
        SyncPanelWithRoleData();
    }

    /// <summary>Marks the cells of the character's present choices.</summary>
    public void SyncPanelWithRoleData()
    {
        MarkColors();
        if (LatestBanner != null) MarkDetail();
    }
}
