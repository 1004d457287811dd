/*
 * Slides a group's ribbon of banner buttons open and shut, with one number, openness, setting its
 * spacing, padding, fade and icon scale. Init must come first, as it finds the row that LoadData
 * measures and fills. A tap closes the other groups through HIDE_OTHER_BANNER_GROUP and flips
 * GroupState, whose setter starts a tween that calls Spread. Choosing a button moves no ribbon
 * here; it only makes each group decide again whether its buttons beckon.
 */
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    /// <summary>A tab of the page. A tap fans out the buttons of its banners on their ribbon, and closes the other groups.</summary>
    public sealed class BannerGroupItem(int index, EBaseBannerType[] types) : PanelCell
    {
        public const float ANIM_DURATION = 0.25f;

        const float ClosedPaddingLeft = 10;

        /// <summary>The scale of the group's own button: closed, open.</summary>
        static readonly Vector2 TabScaleRange = new(0.9f, 1.2f);

        /// <summary>The groups that are open at first.</summary>
        public static readonly IReadOnlyList<int> InitShowGroups = [0];

        RowLayout hlg_list = null!;
        Vector2 paddingLeftRange, spacingRange, paddingRightRange;    // closed, open
        /// <summary>
        /// The latest slide, whatever started it, and the latest one started by a tap on this
        /// group.
        /// </summary>
        Tween? animSeq, ownSlide;
        bool groupState;
        float openness;

        public int groupInd => index;

        public EBaseBannerType[] enumTypes => types;

        public BannerGroupLayout groupLayout => GetGroupLayoutByIndex(index);

        public List<BannerBtnItem> CurBtns { get; } = [];

        /// <summary>Whether the group is open, or opening. A request during a slide turns the slide around.</summary>
        public bool GroupState
        {
            get => groupState;
            set
            {
                if (value == groupState) return;
                groupState = value;
                Events.FORCE_CHANGE_CLOTHESGROUP_SHOWSTATE.Send(new(this, value));
                animSeq?.Kill();
                // Starts from the openness last drawn, so a turn has no jump: a ribbon closed at
                // 0.4 runs from 0.4 to 0, still over the full duration.
                animSeq = Tween.Value(Obj, openness, value ? 1 : 0, ANIM_DURATION, Spread).SetEase(Ease.Linear);
                Beckon();
            }
        }

        public override void Init()
        {
            hlg_list = Obj.Find("list")!.Get<RowLayout>()!;
            Obj.Find("btn")!.Get<Button>()!.Clicked += BtnClickHandle;
            Listeners.On(Events.HIDE_OTHER_BANNER_GROUP, CloseUnless);
            Listeners.On(Events.SHOW_TARGET_BANNER_DETAILS, _ => Beckon());
        }

        public override void LoadData()
        {
            LoadLayout();
            LoadBanners();
            // Set through the field, since the setter would start a slide and send the change
            // event. Spread needs both this state and the ranges from LoadLayout.
            groupState = InitShowGroups.Contains(index);
            Spread(groupState ? 1 : 0);
            Events.INIT_CLOTHESGROUP_SHOWSTATE.Send(new(this, groupState));
        }

        void LoadLayout()
        {
            ShowInOwnSize(hlg_list.Node.Get<Image>()!, groupLayout.groupBgSp);
            ShowInOwnSize(Obj.Find("btn/img")!.Get<Image>()!, groupLayout.groupMainIcon);
            Obj.Find("btn")!.Get<RectTransform>()!.AnchoredPosition = groupLayout.tabPosition;
            var iconWidth = (int)(groupLayout.groupMainIcon?.Size.X ?? 0);
            paddingLeftRange = new Vector2(ClosedPaddingLeft, iconWidth + groupLayout.mainIconPaddingLeftOffset);
            // Minus a cell's width stacks the buttons on one another. With a width of 100 and a
            // row spacing of 20, half open gives -40. The open value is read from the row itself,
            // so it must be taken before Spread overwrites it.
            spacingRange = new Vector2(-CellSize.X, hlg_list.Spacing);
            paddingRightRange = new Vector2(0, hlg_list.Padding.Right);
        }

        void LoadBanners()
        {
            CurBtns.ContainerClear();
            CurBtns.AddRange(types.Select(type => new BannerBtnItem(this, type)));
            var ba_banners = hlg_list.Node.Get<BaseAdapter>()!;
            ba_banners.callback = Bind;
            ba_banners.Init(CurBtns, AdapterReloadType.Clear);
        }

        public void BtnClickHandle()
        {
            // Only a slide from this group's own tap blocks the next tap; one caused by another
            // group's tap can be turned around.
            var isDoubleTap = ownSlide is { IsOver: false };
            if (isDoubleTap) return;
            Events.HIDE_OTHER_BANNER_GROUP.Send(index);
            GroupState = !GroupState;
            ownSlide = animSeq;
        }

        void CloseUnless(int tapped)
        {
            if (tapped != index) GroupState = false;
        }

        /// <summary>Opening a ribbon doesn't change the page, but its buttons do: they hop until one of them is chosen.</summary>
        void Beckon()
        {
            // Also true while no button is chosen, because null differs from this group.
            var isNext = groupState && BannerBtnItem.BannerItem.CurBanner?.baseItem.curGroup != this;
            foreach (var button in CurBtns.SelectMany(banner => banner.subbtnBehaviour.AllBanners))
                button.Obj.Get<Animator>()!.Play(isNext ? "beckon" : "rest");
        }

        /// <param name="open">From 0 for a stack to 1 for a row.</param>
        void Spread(float open)
        {
            openness = open;
            hlg_list.Spacing = At(spacingRange);
            hlg_list.Padding = hlg_list.Padding with { Left = (int)At(paddingLeftRange), Right = (int)At(paddingRightRange) };
            // Touches follow the target state and not the openness, so a closing ribbon refuses
            // them while it is still visible.
            var fade = hlg_list.Node.Get<CanvasGroup>()!;
            (fade.Alpha, fade.TakesTouches) = (open, groupState);
            Obj.Find("btn/img")!.LocalScale = new Vector3(At(TabScaleRange));

            float At(Vector2 range) => float.Lerp(range.X, range.Y, open);
        }

        public override void Dispose()
        {
            base.Dispose();
            // The tween calls Spread on this cell's nodes, so it must not outlive the cell.
            animSeq?.Kill(complete: true);
            CurBtns.ContainerClear();
        }
    }
}
