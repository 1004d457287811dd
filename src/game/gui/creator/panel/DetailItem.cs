using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    /// <summary>A cell of the grid: the picture of a part, which a tap gives to the character.</summary>
    public class DetailItem(int id, BannerBtnItem.BannerItem button, ToggleGroup group) : PanelCell
    {
        [Sound] internal const int ChoiceSound = 2308;

        static readonly Dictionary<EnumDetailImageSizeType, AbsDetailImageSize> DetailSizeDict = new()
        {
            [EnumDetailImageSizeType.Default] = new DefaultDetailImageSizeImpl(),
            [EnumDetailImageSizeType.AdaptInVector] = new AdaptInVectorDetailImageSizeImpl(),
        };

        /// <summary>False while the window marks cells itself: a cell that goes on then applies nothing.</summary>
        public static bool IfExecuteDetailHandle { get; set; }

        /// <summary>An unseen toggle. Switched on in a group, it leaves none of the group's cells on.</summary>
        public static Toggle? TgBase { get; internal set; }

        public int detailid => id;

        public tazuBannerDetailItem? detailCfg { get; private set; }

        public BannerBtnItem.BannerItem banner => button;

        public ToggleGroup tgroup => group;

        public UIToggle tg_detail { get; private set; } = null!;

        /// <summary>A part that is not won yet keeps its item in the list, but is not seen.</summary>
        public bool IsHidden { get; init; }

        protected Image img_bg => tg_detail.Node.Get<Image>()!;

        protected Image img_detail => tg_detail.Node.Find("item")!.Get<Image>()!;

        public override void Init()
        {
            tg_detail = Obj.Find("toggle")!.Get<UIToggle>()!;
            tg_detail.Group = group;
            tg_detail.Changed += OnToggleHandle;
            tg_detail.onValueTrue += OnSelectToggleHandle;
            tg_detail.Node.Find("target")!.Get<RectTransform>()!.Size = button.layoutdata.selMaskSize;
            SizeBackground();
            Obj.Active = !IsHidden;
        }

        public override void LoadData()
        {
            detailCfg = DataManager.Instance.GetTazuBannerDetailItemByID(id);
            img_detail.Picture = detailCfg == null ? null : DetailPictures.Of(detailCfg, Edited?.GenData);
            DetailSizeDict.GetValueOrDefault(button.layoutdata.detailSizeType)?.ResizeImage(img_detail, button.layoutdata);
        }

        public virtual bool CheckIfCurrentDetail(int cfgid) => cfgid == id;

        protected virtual void OnToggleHandle(bool state) => SizeBackground();

        void SizeBackground() => tg_detail.Node.Get<RectTransform>()!.Size = button.layoutdata.BgSize;

        void OnSelectToggleHandle()
        {
            PlaySound(ChoiceSound);
            if (IfExecuteDetailHandle && Edited is { } edit) Apply(edit);
        }

        /// <summary>The child has chosen this cell.</summary>
        protected virtual void Apply(RoleEdit edit)
        {
            button.baseItem.banselBehaviour.SetBannerDetail(edit, id);
            Events.SAVE_CREATE_ROLE_DATA.Send();
        }

        public override void Dispose()
        {
            base.Dispose();
            tg_detail.Group = null;
            Extensions.Release(img_detail.Picture);
            img_detail.Picture = null;
        }

        /// <summary>The largest size of a picture's own shape that fits into a box.</summary>
        public static Vector2 ResizeImageByVector(Picture sprite, Vector2 box) =>
            sprite.Size * Math.Min(box.X / sprite.Size.X, box.Y / sprite.Size.Y);

        public enum EnumDetailImageSizeType
        {
            Invalid = 0,
            Default = 1,
            AdaptInVector = 2,
        }

        /// <summary>Base of the ways to size a part's picture in its cell.</summary>
        public abstract class AbsDetailImageSize
        {
            public abstract EnumDetailImageSizeType sizeType { get; }

            public abstract void ResizeImage(Image img, DetailLayout layout);
        }

        /// <summary>The picture is as large as it was drawn.</summary>
        public sealed class DefaultDetailImageSizeImpl : AbsDetailImageSize
        {
            public override EnumDetailImageSizeType sizeType => EnumDetailImageSizeType.Default;

            public override void ResizeImage(Image img, DetailLayout layout) => img.SetNativeSize();
        }

        /// <summary>The picture fills the layout's box.</summary>
        public sealed class AdaptInVectorDetailImageSizeImpl : AbsDetailImageSize
        {
            public override EnumDetailImageSizeType sizeType => EnumDetailImageSizeType.AdaptInVector;

            public override void ResizeImage(Image img, DetailLayout layout)
            {
                if (img.Picture is { } picture) img.Node.Get<RectTransform>()!.Size = ResizeImageByVector(picture, layout.detailMaxSize);
            }
        }
    }

    /// <summary>The cell that takes a list's part off.</summary>
    public sealed class DetailResetBtn(BannerBtnItem.BannerItem button, ToggleGroup group) : DetailItem(0, button, group)
    {
        public override void Init()
        {
            base.Init();
            img_detail.Node.Active = false;
        }

        public override void LoadData() => ShowInOwnSize(img_bg, banner.layoutdata.resetBtnSp);

        public override bool CheckIfCurrentDetail(int cfgid) => false;

        protected override void OnToggleHandle(bool state) { }

        protected override void Apply(RoleEdit edit) => banner.detailBehaviour.ExecuteResetHandle(edit);
    }

    /// <summary>The cell of a figure. What the character wears may not be made for that one.</summary>
    public sealed class FigureDetailItem(int id, BannerBtnItem.BannerItem button, ToggleGroup group) : DetailItem(id, button, group)
    {
        protected override void Apply(RoleEdit edit)
        {
            banner.baseItem.banselBehaviour.SetBannerDetail(edit, detailid);
            Events.REMOVE_ROLEEDIT_INVALID_WEAR.Send(edit);
            Events.SAVE_CREATE_ROLE_DATA.Send();
        }
    }
}
