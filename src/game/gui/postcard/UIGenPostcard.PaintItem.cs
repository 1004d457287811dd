using QuorrinWorld.Engine;

namespace QuorrinWorld;

public sealed partial class UIGenPostcard
{
    /// <summary>The two pictures of a print: the potato in the list, and what it leaves on the card.</summary>
    public sealed record DPaint(string icon, string printIcon);

    /// <summary>One print of the list.</summary>
    public sealed class PaintItem(DPaint paint) : IDisposable
    {
        public const string ICON_LOAD_PATH = "images/ui/uigenpostcard/{0}";

        const float Rise = 8, RiseSeconds = 0.1f;

        Picture? painticon;

        /// <summary>The chosen print.</summary>
        public static PaintItem? CurPaint { get; set; }

        /// <summary>Called with the print that is chosen.</summary>
        public static Action<PaintItem>? TriggerItemHandle { get; set; }

        public DPaint paintdata => paint;
        public Node? Obj { get; private set; }
        public UIToggle toggle { get; private set; } = null!;
        public Image img_paint { get; private set; } = null!;

        /// <summary>What is printed on the card; loaded when the print is first used.</summary>
        public Picture? PaintIcon => painticon ??= Load(paintdata.printIcon);

        static Picture? Load(string file) => Extensions.LoadAsset<Picture>(string.Format(ICON_LOAD_PATH, file));

        public void Init(Node view)
        {
            Obj = view;
            img_paint = view.Find("target")!.Get<Image>()!;
            img_paint.Picture = Load(paintdata.icon);
            img_paint.SetNativeSize();
            toggle = view.GetBelow<UIToggle>(inactiveToo: true)!;
            toggle.onValueTrue += ToggleActivateHandle;
            toggle.onValueFalse += () => img_paint.Node.MoveAnchoredY(0, RiseSeconds);
        }

        void ToggleActivateHandle()
        {
            img_paint.Node.MoveAnchoredY(Rise, RiseSeconds);
            CurPaint = this;
            TriggerItemHandle?.Invoke(this);
        }

        public void Dispose() { }
    }
}
