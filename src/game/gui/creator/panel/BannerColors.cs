using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    /// <summary>What the window asks of a banner's colours.</summary>
    public interface IBannerColor
    {
        /// <summary>Arranges the window's grid for the colours.</summary>
        void LoadColorLayout(UICreateRole window);

        /// <summary>New items for the colour strip.</summary>
        List<ColorItem> InitColorItems();
    }

    /// <summary>Base of the lists of a banner's colours.</summary>
    public abstract class AbsBannerColor(SubBtnsColor owner) : IBannerColor, IDisposable
    {
        /// <summary>Hair and skin colours with higher ids are only for random characters.</summary>
        const int LastHairColor = 320, LastSkinColor = 120;

        public SubBtnsColor ColorIns => owner;

        public ColorDetailLayout ColorLayout { get; } =
            LayoutAsset.Load<ColorDetailLayout>(COLOR_LAYOUT_LOAD_PATH_FORMAT, (int)owner.BannerEnumVal);

        public IEnumerable<tazuBannerColorItem> GetValidColorCfgs() => GetAvaliableBannerColorByBaseBannerType((int)owner.BannerEnumVal);

        public virtual void LoadColorLayout(UICreateRole window) => ColorLayout.ApplyTo(window);

        public virtual List<ColorItem> InitColorItems() => [.. CellsIn(GetNewToggleGroup())];

        protected IEnumerable<ColorItem> CellsIn(ToggleGroup group) =>
            GetValidColorCfgs().Where(IsOffered).Select(row => new ColorItem(owner.BannerBtnItem, row.id, group));

        static bool IsOffered(tazuBannerColorItem row) => (EBaseBannerType)row.baseBannerType switch
        {
            EBaseBannerType.Hair => row.id <= LastHairColor,
            EBaseBannerType.Figure => row.id <= LastSkinColor,
            _ => true,
        };

        public virtual void Dispose() => Extensions.Release(ColorLayout);
    }

    /// <summary>The colours of hair, eyebrows, eyes, mouths and beards.</summary>
    public sealed class NormalBannerColor(SubBtnsColor owner) : AbsBannerColor(owner);

    /// <summary>The skins, and after them the body tattoos.</summary>
    public sealed class FigureBannerColor(SubBtnsColor owner) : AbsBannerColor(owner)
    {
        /// <summary>What a colour row of the figure is.</summary>
        public enum EColorType
        {
            Invalid = 0,
            BodyColor = 1,
            BodyTotoo = 2,
        }

        /// <summary>The group of the skins, and that of the tattoos, which may all be off.</summary>
        public List<ToggleGroup> AllTGroups { get; } = [];

        public IEnumerable<tazuBannerColorItem> GetValidScarCfgs() => FigureRows(EColorType.BodyTotoo);

        public override List<ColorItem> InitColorItems()
        {
            if (AllTGroups.Count == 0) AllTGroups.AddRange(GetNewToggleGroup(), GetNewToggleGroup());
            var (skins, tattoos) = (AllTGroups[0], AllTGroups[1]);
            tattoos.AllowsAllOff = true;
            return [.. CellsIn(skins), .. GetValidScarCfgs().Select(row => new ScarColorItem(ColorIns.BannerBtnItem, row.id, tattoos))];
        }
    }
}
