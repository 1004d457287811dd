namespace QuorrinWorld.Engine;

/// <summary>Draws everything below its node as one block: orders inside count only inside.</summary>
public class SortingGroup : Renderer
{
    internal Block Inside { get; private set; } = new();

    // A group that is also something else, such as an armature, lies within a plain group on the same node.
    internal override int Shell => GetType() == typeof(SortingGroup) ? 2 : 1;

    public override Box Bounds
    {
        get
        {
            Box? all = null;
            foreach (var renderer in Inside.Renderers)
                if (renderer.Bounds is var box && box.Size != default) all = all?.Union(box) ?? box;
            return all ?? new Box(Node.ToWorld.Translation, Node.ToWorld.Translation);
        }
    }

    protected internal sealed override void Paint(DrawList list) => Inside.Paint(list);

    protected internal override Component CopyFor(Node node)
    {
        var copy = (SortingGroup)base.CopyFor(node);
        copy.Inside = new Block();
        return copy;
    }
}
