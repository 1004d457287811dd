using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

public static partial class Extensions
{
    /// <summary>Orders hits frontmost first, by the draw orders of their holder chains.</summary>
    public static int RaycastPriorSort(DKValue<TazuIndex, RayHit> x, DKValue<TazuIndex, RayHit> y) =>
        HolderOrders.FrontFirst.Compare(HolderOrders.Of(x.key), HolderOrders.Of(y.key));
}
