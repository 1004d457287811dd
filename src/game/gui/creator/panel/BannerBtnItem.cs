using System.Numerics;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuRolesManager.RoleGenData;

namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    /// <summary>A banner in its group: a button for each of its lists of parts, and the selection that applies them.</summary>
    public sealed class BannerBtnItem(BannerGroupItem group, EBaseBannerType type) : PanelCell
    {
        public BannerGroupItem curGroup => group;

        public EBaseBannerType enumVal => type;

        public HumanBannerAttribute enumAttribute { get; } = type.GetSpecificAttrFromEnum<HumanBannerAttribute>()!;

        public BannerGroupLayout groupLayout => group.groupLayout;

        public AbsSubBtnsBehaviour subbtnBehaviour { get; private set; } = null!;

        public AbsBannerSelect banselBehaviour { get; } = AbsBannerSelect.For(type);

        /// <summary>The strip behind the buttons.</summary>
        internal RectTransform rts_mainbg { get; private set; } = null!;

        internal BaseAdapter ba_subbtns { get; private set; } = null!;

        public override void Init()
        {
            rts_mainbg = Obj.Find("color")!.Get<RectTransform>()!;
            ba_subbtns = Obj.Find("color/subbtns")!.Get<BaseAdapter>()!;
            ba_subbtns.callback = Bind;
            Listeners.On(Events.INFORM_BANNERBTN_LOAD_ROLEDATA, InformLoadRoleDataHandle);
        }

        public override void LoadData()
        {
            var kind = enumAttribute.SubType.GetSpecificAttrFromEnum<SubBtnsAttribute>()!.type;
            subbtnBehaviour = Make<AbsSubBtnsBehaviour>(kind, type, this, enumAttribute.RoleBannerIdRange);
            banselBehaviour.AddEvent();
        }

        void InformLoadRoleDataHandle(RoleEdit edit, int banner, RoleSenderData choice)
        {
            if (banner == (int)type) banselBehaviour.LoadRoleData(edit, choice);
        }

        public override void Dispose()
        {
            base.Dispose();
            subbtnBehaviour.Dispose();
            banselBehaviour.RemoveEvent();
        }

        /// <summary>The button of one list of parts. Of all these buttons one is chosen, and the grid shows its list.</summary>
        public sealed class BannerItem : PanelCell
        {
            [Sound] internal const int TapSound = 2302;

            /// <summary>The new list marks its cells during these ticks.</summary>
            const int SilentTicks = 2;

            /// <summary>The scale of the button while it is not chosen, and while it is.</summary>
            static readonly Vector2 ScaleRange = Vector2.One;

            readonly Predicate<BannerItem> clickCheck;
            UIToggle tg_img = null!;

            /// <param name="clickCheck">Decides whether a tap is accepted.</param>
            public BannerItem(BannerBtnItem button, int detailType, Predicate<BannerItem> clickCheck)
            {
                (baseItem, bannerDetailId, this.clickCheck) = (button, detailType, clickCheck);
                AllBanners.Add(this);
                Listeners.AtEnd(() => AllBanners.Remove(this));
                Listeners.On(Events.FOCUS_FIRST_BANNER, FocusFirstHandle);
            }

            /// <summary>All of these buttons, in the order in which they were made.</summary>
            public static List<BannerItem> AllBanners { get; } = [];

            /// <summary>The chosen button.</summary>
            public static BannerItem? CurBanner { get; internal set; }

            public BannerBtnItem baseItem { get; }

            /// <summary>The <see cref="EBannerDetailType"/> of the list.</summary>
            public int bannerDetailId { get; }

            public DetailLayout layoutdata => GetLayoutById(bannerDetailId);

            public AbsBannerDetailBehaviour detailBehaviour { get; private set; } = null!;

            /// <summary>Whether this is the chosen button. Each setting to true asks the window for the list.</summary>
            public bool BtnState
            {
                get;
                set
                {
                    field = value;
                    tg_img.Node.LocalScale = new Vector3(value ? ScaleRange.Y : ScaleRange.X);
                    if (!value) return;
                    tg_img.IsOn = true;
                    Events.SHOW_TARGET_BANNER_DETAILS.Send(this);
                }
            }

            public override void Init()
            {
                tg_img = Obj.GetBelow<UIToggle>()!;
                ShowInOwnSize(tg_img.Node.Find("cover")!.Get<Image>()!, baseItem.groupLayout.selBtnSp);
                ChangeMaskHandle(false);
                tg_img.Changed += ChangeMaskHandle;
                tg_img.onValueTrue += ClickBtnHandle;
            }

            public override void LoadData()
            {
                var list = ((EBannerDetailType)bannerDetailId).GetSpecificAttrFromEnum<BannerDetailAttribute>()!.type;
                detailBehaviour = Make<AbsBannerDetailBehaviour>(list, bannerDetailId, this, layoutdata);
                ShowInOwnSize(tg_img.Node.Get<Image>()!, layoutdata.spBannerMain);
                Obj.Get<RectTransform>()!.AnchoredPosition = default;
            }

            public void ChangeMaskHandle(bool isOn) => tg_img.Node.Find("cover")!.Active = isOn;

            public void ClickBtnHandle()
            {
                var isNoTap = BtnState;    // the toggle only follows a choice that the window has made
                if (isNoTap) return;
                PlaySound(TapSound);
                MuteFor(SilentTicks);
                if (clickCheck(this)) TriggerCurBtn();
            }

            public void TriggerCurBtn()
            {
                CurBanner?.BtnState = false;
                Events.CHECK_BANNER_BTN_STATE.Send(new(CurBanner, this));
                CurBanner = this;
                BtnState = true;
            }

            public void FocusFirstHandle()
            {
                if (this == AllBanners[0]) TriggerCurBtn();
            }
        }
    }
}
