using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class HoldingTests : PlayTest
{
    [Fact]
    public void Who_holds_whom_is_told_in_order()
    {
        Open();
        foreach (var (holder, held) in ((int, int)[])[(1, 2), (1, 3), (2, 4), (1, 2)]) TazuBehaviourDecoratorBase.AddPath(holder, held);
        Assert.Equal([1, 2, 4, 3], TazuInteractUtils.WithContents(1));
        Assert.Equal([9], TazuInteractUtils.WithContents(9));
        var above = new List<int>();
        TazuInteractUtils.Instance.GetGraphRootNodes(4, above);
        Assert.Equal([1, 2, 4], above);

        TazuBehaviourDecoratorBase.AddPath(4, 1);    // nothing can hold what holds it
        Assert.Equal([1, 2, 4, 3], TazuInteractUtils.WithContents(1));
        TazuBehaviourDecoratorBase.RemovePath(1, 2);
        Assert.Equal([1, 3], TazuInteractUtils.WithContents(1));
        Assert.Null(TazuInteractUtils.Instance.GetRootNode(TazuBehaviourDecoratorBase.RollbackGraph, 2));
    }
}
