namespace QuorrinWorld.Engine;

/// <summary>Draws a subtree over its siblings for a while, whatever draw orders they get meanwhile.</summary>
sealed class InFront(Node node)
{
    readonly List<(Renderer Renderer, Rank Own, Rank Lifted)> lifted = [];

    /// <summary>Call this in every tick in which the node is to be in front.</summary>
    public void Keep()
    {
        if (lifted.Exists(each => each.Renderer.Rank != each.Lifted)) End();
        if (lifted.Count == 0) Lift();
    }

    void Lift()
    {
        var own = node.GetAllBelow<Renderer>();
        var neighbours = (node.Parent ?? node).GetAllBelow<Renderer>();
        foreach (var renderer in own.OrderBy(renderer => renderer.Rank))
        {
            var top = neighbours.Where(other => other.Home == renderer.Home).Max(other => other.Order);
            var before = renderer.Rank;
            renderer.Rank = before with { Order = top, Age = Renderer.NextAge() };
            lifted.Add((renderer, before, renderer.Rank));
        }
    }

    public void End()
    {
        foreach (var (renderer, own, rank) in lifted)
            renderer.Rank = renderer.Rank == rank ? own : renderer.Rank with { Age = own.Age };
        lifted.Clear();
    }
}
