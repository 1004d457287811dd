using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UICreateRole
{
    const string DETAIL_LAYOUT_PATH = "ui/uicreaterole/layout/banner/{0}.asset";
    const string GROUP_LAYOUT_PATH = "ui/uicreaterole/layout/bannergroup/{0}.asset";
    const string COLOR_LAYOUT_LOAD_PATH_FORMAT = "ui/uicreaterole/layout/color/{0}.asset";

    // Emptied with the window, or their pictures would stay in memory in every room.
    static readonly Dictionary<int, BannerGroupLayout> GroupLayouts = [];
    static readonly Dictionary<int, DetailLayout> bannerLayouts = [];

    public static BannerGroupLayout GetGroupLayoutByIndex(int ind) => Cached(GroupLayouts, GROUP_LAYOUT_PATH, ind);

    public static DetailLayout GetLayoutById(int id) => Cached(bannerLayouts, DETAIL_LAYOUT_PATH, id);

    static T Cached<T>(Dictionary<int, T> cache, string path, int number) where T : LayoutAsset, new() =>
        cache.TryGetValue(number, out var known) ? known : cache[number] = LayoutAsset.Load<T>(path, number);

    /// <summary>Base of the small trees that dress the panel: settings on the root, and a child for each picture.</summary>
    public abstract class LayoutAsset : Component, IConfigurable
    {
        public abstract void Read(Settings settings);

        /// <summary>A missing tree gives a layout without pictures.</summary>
        internal static T Load<T>(string path, int number) where T : LayoutAsset, new()
        {
            var root = Extensions.InstantiateGameobject(string.Format(null, path, number));
            var layout = root?.Get<T>() ?? new T();
            layout.TakePictures(child => root?.Find(child)?.GetBelow<Sprite>(inactiveToo: true)?.Picture);
            Extensions.ReleaseInstance(root);
            return layout;
        }

        protected virtual void TakePictures(Func<string, Picture?> pictureOf) { }
    }

    /// <summary>Base of the layouts that arrange the cells of the panel's grid.</summary>
    public abstract class CellLayout : LayoutAsset
    {
        /// <summary>The name of the cells' template in the grid.</summary>
        public string adapterItem { get; private set; } = "cell";

        public Edges rectoffset { get; private set; }
        public Vector2 cellsize { get; private set; } = new(100);
        public Vector2 spacing { get; private set; }
        public GridAxis axis { get; private set; }
        public GridConstraint constraint { get; private set; }
        public int constraintCount { get; private set; }

        /// <summary>Whether the grid grows in width, and in height, to hold its cells.</summary>
        public bool horizontal { get; private set; }
        public bool vertical { get; private set; }

        public override void Read(Settings settings)
        {
            var grid = new GridLayout();
            grid.Read(settings);
            (rectoffset, cellsize, spacing) = (grid.Padding, grid.CellSize, grid.Spacing);
            (axis, constraint, constraintCount) = (grid.StartAxis, grid.Constraint, grid.ConstraintCount);
            (horizontal, vertical) = (constraint == GridConstraint.Rows, constraint != GridConstraint.Rows);
            adapterItem = settings.Text("item", adapterItem);
        }

        internal void ApplyTo(UICreateRole window)
        {
            var grid = window.glg_details;
            window.ba_details.adaptView = adapterItem;
            (grid.Padding, grid.CellSize, grid.Spacing) = (rectoffset, cellsize, spacing);
            (grid.StartAxis, grid.Constraint, grid.ConstraintCount) = (axis, constraint, constraintCount);
            (window.csf_details.FitsWidth, window.csf_details.FitsHeight) = (horizontal, vertical);
        }
    }

    /// <summary>How one list of parts looks, and the button that opens it.</summary>
    public sealed class DetailLayout : CellLayout
    {
        public string layoutname => Node?.Name ?? "";

        public Picture? spBannerMain { get; private set; }

        /// <summary>The panel shows neither of these.</summary>
        public Picture? spTgOff { get; private set; }
        public Picture? spTgOn { get; private set; }

        /// <summary>The background of the cell that takes the part off.</summary>
        public Picture? resetBtnSp { get; private set; }

        public Vector2 BgSize { get; private set; }
        public Vector2 selMaskSize { get; private set; }
        public DetailItem.EnumDetailImageSizeType detailSizeType { get; private set; }

        /// <summary>The box into which a part's picture is fitted.</summary>
        public Vector2 detailMaxSize { get; private set; }

        public override void Read(Settings settings)
        {
            base.Read(settings);
            BgSize = settings.Pair("bg", cellsize);
            selMaskSize = settings.Pair("mark", cellsize);
            detailSizeType = settings.Choice("sizing", DetailItem.EnumDetailImageSizeType.Default);
            detailMaxSize = settings.Pair("box", cellsize);
        }

        protected override void TakePictures(Func<string, Picture?> pictureOf)
        {
            (spBannerMain, resetBtnSp) = (pictureOf(nameof(spBannerMain)), pictureOf(nameof(resetBtnSp)));
            (spTgOff, spTgOn) = (pictureOf(nameof(spTgOff)), pictureOf(nameof(spTgOn)));
        }
    }

    /// <summary>How a banner's colours would lie in the grid. The colour strip has a layout of its own.</summary>
    public sealed class ColorDetailLayout : CellLayout
    {
        public string colorname => Node?.Name ?? "";
    }

    /// <summary>How a group of banners looks.</summary>
    public sealed class BannerGroupLayout : LayoutAsset
    {
        /// <summary>The panel uses none of these three: the pictures bring their own colours.</summary>
        public Color normalColor { get; } = Color.White;
        public Color pressColor { get; } = Color.White;
        public Color bgColor { get; } = Color.White;

        /// <summary>The cover of the chosen button.</summary>
        public Picture? selBtnSp { get; private set; }

        public Picture? groupBgSp { get; private set; }
        public Picture? groupMainIcon { get; private set; }

        /// <summary>The room between the group's icon and its first button.</summary>
        public int mainIconPaddingLeftOffset { get; private set; }

        /// <summary>Where the group's own button stands.</summary>
        public Vector2 tabPosition { get; private set; }

        public override void Read(Settings settings) =>
            (mainIconPaddingLeftOffset, tabPosition) = (settings.Int("offset"), settings.Pair("tab") * new Vector2(1, -1));

        protected override void TakePictures(Func<string, Picture?> pictureOf)
        {
            selBtnSp = pictureOf(nameof(selBtnSp));
            groupBgSp = pictureOf(nameof(groupBgSp));
            groupMainIcon = pictureOf(nameof(groupMainIcon));
        }
    }
}
