using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A tab of the furniture panel as content: a small tree with the tab's view in its node <c>view</c>. Its other nodes are the
/// kinds of furniture, in the order of their buttons; see <see cref="SubClassifyLayout"/>.
/// </summary>
public sealed class MainClassifyLayout : Component, IConfigurable
{
    public string layoutName => Node.Name;

    public ScrollMovement mainSVMoveType { get; private set; }

    public Node mainViewTmpl => Node.Find("view")!;

    public List<SubClassify> SubClassifyDict =>
        [.. Node.Children.Select(node => node.Get<SubClassifyLayout>()).OfType<SubClassifyLayout>().Select(kind => new SubClassify(kind))];

    public void Read(Settings settings) => mainSVMoveType = settings.Choice("ends", ScrollMovement.Clamped);

    /// <summary>A kind of furniture.</summary>
    public sealed class SubClassify(SubClassifyLayout layout)
    {
        public SubClassifyLayout Layout => layout;

        /// <summary>The furniture rows from a thousand times this number on belong to the kind.</summary>
        public int classifyId => layout.classifyId;

        public string classifyname => layout.classifyName;

        /// <summary>The picture on the kind's button.</summary>
        public Picture? classifyIcon => layout.Node.GetBelow<Image>(inactiveToo: true)?.Picture;
    }
}
