using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    /// <summary>A cell of the colour strip: a white drawing, tinted in the colour that a tap gives to the character's part.</summary>
    public class ColorItem(BannerBtnItem button, int id, ToggleGroup group) : PanelCell
    {
        /// <summary>False while the window marks cells itself: a cell that goes on or off then applies nothing.</summary>
        public static bool IfExecuteColorHandle { get; set; }

        public BannerBtnItem bannerBtn => button;

        public int bannerColorId => id;

        public ToggleGroup tgroup => group;

        public tazuBannerColorItem? ColorCfg => DataManager.Instance.GetTazuBannerColorItemByID(id);

        public UIToggle tg_color { get; private set; } = null!;

        protected Image img_bg => tg_color.Node.Find("bg")!.Get<Image>()!;

        public override void Init()
        {
            tg_color = Obj.Find("toggle")!.Get<UIToggle>()!;
            tg_color.Group = group;
            tg_color.onValueTrue += OnToggerSelectedHandle;
            tg_color.onValueFalse += OnToggerUnSelectHandle;
        }

        public override void LoadData()
        {
            if (Color.TryParse(ColorCfg?.itemInfo, out var color)) img_bg.Color = color;
        }

        protected virtual void OnToggerSelectedHandle()
        {
            PlaySound(DetailItem.ChoiceSound);
            Apply(edit => button.banselBehaviour.SetBannerColor(edit, id));
        }

        protected virtual void OnToggerUnSelectHandle() { }

        /// <summary>Changes the character, if it was the child who switched the cell.</summary>
        protected static void Apply(Action<RoleEdit> change)
        {
            if (!IfExecuteColorHandle || Edited is not { } edit) return;
            change(edit);
            Events.SAVE_CREATE_ROLE_DATA.Send();
        }

        public override void Dispose()
        {
            base.Dispose();
            tg_color.Group = null;
        }
    }

    /// <summary>The cell of a body tattoo. A second tap takes the tattoo off.</summary>
    public sealed class ScarColorItem(BannerBtnItem button, int id, ToggleGroup group) : ColorItem(button, id, group)
    {
        public override void LoadData() => img_bg.Picture = Extensions.LoadAsset<Picture>(BANNER_RES_PATH + ColorCfg?.itemInfo);

        protected override void OnToggerSelectedHandle()
        {
            PlaySound(DetailItem.ChoiceSound);
            SetScar(bannerColorId);
        }

        protected override void OnToggerUnSelectHandle() => SetScar(0);

        void SetScar(int scarid)
        {
            if (bannerBtn.banselBehaviour is FigureBannerSelect figure) Apply(edit => figure.SetFigureScar(edit, scarid));
        }
    }
}
