using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

public static partial class Extensions
{
    /// <summary>Compares two hits by what lies in front.</summary>
    public static int RaycastPriorSort(DKValue<TazuIndex, RayHit> x, DKValue<TazuIndex, RayHit> y) =>
        HolderOrders.FrontFirst.Compare(HolderOrders.Of(x.key), HolderOrders.Of(y.key));
}
