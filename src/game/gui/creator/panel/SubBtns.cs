using System.Numerics;
using QuorrinWorld.Engine;
using static QuorrinWorld.Interact.TazuRolesManager.RoleGenData;

namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    /// <summary>The size of a button of the panel's top row.</summary>
    public static readonly Vector2 CellSize = new(114, 114);

    public const float CELL_SPACING = 22.33f;

    /// <summary>A banner whose strip slides open when one of its buttons is chosen, and shut when another banner's is.</summary>
    public class SubBtnsClothes : AbsSubBtnsBehaviour
    {
        public const float BTN_MAIN_DURATION = 0.4f;

        Tween? animSeq;

        public SubBtnsClothes(EBaseBannerType type, BannerBtnItem button, DKValue<int, int> range) : base(type, button, range)
        {
            Listeners = new Listeners(this);
            AddEvent();
            ConstructorInit();
        }

        protected Listeners Listeners { get; }

        /// <summary>The width of the strip with all buttons side by side.</summary>
        protected float FullWidth => CellSize.X * AllBanners.Count + CELL_SPACING * Math.Max(AllBanners.Count - 1, 0);

        public override void AddEvent() => Listeners.On(Events.CHECK_BANNER_BTN_STATE, CheckBannerBtnShowStateHandle);

        public override void RemoveEvent() => Listeners.End();

        protected virtual void ConstructorInit() => LoadBanners();

        public virtual void LoadBanners()
        {
            AllBanners.ContainerClear();
            for (var list = IdRange.value; list >= IdRange.key; list--) AllBanners.Add(new(BannerBtnItem, list, BtnClickCheck));
            BannerBtnItem.ba_subbtns.Init(AllBanners, AdapterReloadType.Clear);
        }

        /// <summary>A tap is accepted whenever the buttons are there, also in mid-slide.</summary>
        public virtual bool BtnClickCheck(BannerBtnItem.BannerItem banner) => AllBanners.Count > 0;

        protected virtual void CheckBannerBtnShowStateHandle(BannerBtnItem.BannerItem? before, BannerBtnItem.BannerItem now)
        {
            var (left, entered) = (before?.baseItem, now.baseItem);
            if (left == entered || left != BannerBtnItem && entered != BannerBtnItem) return;
            btnMainState = !btnMainState;
            Slide(btnMainState ? -1 : 0, FullWidth);
        }

        /// <param name="direction">The buttons fan out to the right for 1, to the left for -1, and form a stack for 0.</param>
        protected void Slide(int direction, float width)
        {
            var strip = BannerBtnItem.rts_mainbg;
            var moves = new Sequence(strip.Node);
            moves.Append(strip.Node.SizeTo(strip.SizeDelta with { X = width }, BTN_MAIN_DURATION).SetEase(Ease.OutQuad));
            foreach (var (i, banner) in AllBanners.Index())
            {
                var distance = (CellSize.X + CELL_SPACING) * (AllBanners.Count - 1 - i);
                moves.Join(banner.Obj.MoveAnchoredX(direction * distance, BTN_MAIN_DURATION).SetEase(Ease.OutQuad));
            }
            animSeq?.Kill();
            animSeq = moves;
        }

        public override void Dispose()
        {
            base.Dispose();
            animSeq?.Kill();
            AllBanners.ContainerClear();
        }
    }

    /// <summary>The seven kinds of clothes. They are a group of their own, so they fan out when that group opens.</summary>
    public sealed class SubBtnsClothesGroup(EBaseBannerType type, BannerBtnItem button, DKValue<int, int> range)
        : SubBtnsClothes(type, button, range)
    {
        /// <summary>The size of the closed strip.</summary>
        public static readonly Vector2 ColorBgSize = new(142, 253.2f);

        public override bool btnMainState => true;

        public override void AddEvent()
        {
            Listeners.On(Events.INIT_CLOTHESGROUP_SHOWSTATE, GroupIsBuilt);
            Listeners.On(Events.FORCE_CHANGE_CLOTHESGROUP_SHOWSTATE, GroupSlides);
        }

        protected override void ConstructorInit() { }

        public override bool BtnClickCheck(BannerBtnItem.BannerItem banner) => true;

        void GroupIsBuilt(BannerGroupItem group, bool _)
        {
            if (group == BannerBtnItem.curGroup) LoadBanners();
        }

        void GroupSlides(BannerGroupItem group, bool isOpen)
        {
            if (group == BannerBtnItem.curGroup) ChangeShowState(isOpen);
        }

        public void ChangeShowState(bool isOpen) => Slide(isOpen ? 1 : 0, isOpen ? FullWidth : ColorBgSize.X);
    }

    /// <summary>A banner whose parts come in colours.</summary>
    public class SubBtnsColor : SubBtnsClothes
    {
        /// <summary>A random hair colour beyond this position is drawn again, from the positions before it.</summary>
        const int LastCommonColor = 20;

        public SubBtnsColor(EBaseBannerType type, BannerBtnItem button, DKValue<int, int> range) : base(type, button, range) =>
            BannerColor = Make<AbsBannerColor>(type.GetSpecificAttrFromEnum<BannerColorAttribute>()!.ColorType, this);

        public AbsBannerColor BannerColor { get; }

        /// <summary>Asks the window for this banner's colours.</summary>
        public virtual void OnClickColorHandle()
        {
            Extensions.PlaySound(BannerBtnItem.BannerItem.TapSound);
            if (btnMainState) Events.SHOW_SLOT_COLOR_DETAILS.Send(this);
        }

        public override RoleSenderData GenRandomRoleData(int figureId)
        {
            var choice = base.GenRandomRoleData(figureId);
            var colors = BannerColor.GetValidColorCfgs().ToList();
            if (colors.Count > 0) choice.val2 = colors[AnyColorPosition(colors.Count)].id;
            return choice;
        }

        protected virtual int AnyColorPosition(int count)
        {
            var position = Dice.Next(count);
            return BannerEnumVal == EBaseBannerType.Hair && position > LastCommonColor ? Dice.Next(LastCommonColor) : position;
        }

        public override void Dispose()
        {
            base.Dispose();
            BannerColor.Dispose();
        }
    }

    /// <summary>The figure's banner. A random character may have any skin, also one that the strip doesn't offer.</summary>
    public sealed class SubBtnsFigure(EBaseBannerType type, BannerBtnItem button, DKValue<int, int> range)
        : SubBtnsColor(type, button, range)
    {
        protected override int AnyColorPosition(int count) => Dice.Next(count);
    }
}
