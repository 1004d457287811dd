using QuorrinWorld.Engine;

namespace QuorrinWorld;

// Shorthands for a node's component of one kind; each is null when the node has none.
public static partial class Extensions
{
    public static T? maskableGraphic<T>(this Node node) where T : Graphic => node.Get<T>();
    public static Label? text(this Node node) => node.Get<Label>();
    public static Image? image(this Node node) => node.Get<Image>();
    public static EmptyGraphic? eGraphic(this Node node) => node.Get<EmptyGraphic>();

    /// <summary>An image shows pictures made at run time too, so there is no second class for those.</summary>
    public static Image? rawImage(this Node node) => node.Get<Image>();

    public static T? selectable<T>(this Node node) where T : Pressable => node.Get<T>();
    public static Button? button(this Node node) => node.Get<Button>();
    public static Toggle? toggle(this Node node) => node.Get<Toggle>();
    public static UIToggle? uitoggle(this Node node) => node.Get<UIToggle>();
    public static Slider? slider(this Node node) => node.Get<Slider>();
    public static Scrollbar? scrollbar(this Node node) => node.Get<Scrollbar>();
    public static InputField? inputField(this Node node) => node.Get<InputField>();

    public static Canvas? canvas(this Node node) => node.Get<Canvas>();
    public static CanvasGroup? canvasGroup(this Node node) => node.Get<CanvasGroup>();
    public static RectTransform? rtransform(this Node node) => node.Get<RectTransform>();
    public static ScrollView? scrollRect(this Node node) => node.Get<ScrollView>();
    public static BaseAdapter? baseadapter(this Node node) => node.Get<BaseAdapter>();

    public static Animator? animator(this Node node) => node.Get<Animator>();
    public static Armature? DB(this Node node) => node.Get<Armature>();
    public static TouchShape? c2d(this Node node) => node.Get<TouchShape>();
    public static Sprite? sp(this Node node) => node.Get<Sprite>();
}

/// <summary>Shorthands that start from a component instead of its node.</summary>
public static class ComponentExtensions
{
    /// <summary>The rectangle of the component's node; null when the node is not part of the interface.</summary>
    public static RectTransform? rectTransform(this Component component) => component.Node.Get<RectTransform>();
}
