using System.Diagnostics.CodeAnalysis;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A popcorn machine: it hands out cases as the ice cream machine hands out cones, and has one outlet, "corn".</summary>
[Needs(StackNode, OutletNode)]
[Needs<TouchShape>(StackNode)]
[Needs<TouchShape>(OutletNode)]
public sealed class PopcornMachineCinema_CB(ITazuUnit inner, int behaviourId) : IcecreamMacineCinema_CB(inner, behaviourId)
{
    [Unit] public const int CORNCASE_UNIT_ID = 13007;

    const string OutletNode = "corn";

    /// <summary>The names of the popcorn's pictures.</summary>
    public static readonly IReadOnlyList<string> AllCorns = ["corn1", "corn2", "corn3"];

    /// <summary>The first index that is drawn, and the first that isn't.</summary>
    public static readonly DKValue<int, int> RandomRange = new(0, 2);

    public static List<PopcornMachineCinema_CB> AllPopcornMachines => Living<PopcornMachineCinema_CB>.All;

    protected override void InitView() => AtEnd(Living<PopcornMachineCinema_CB>.Add(this));

    protected override int GetGenUnitId() => CORNCASE_UNIT_ID;

    public bool IfCoverOnCornHole(TouchShape tarCollider, [NotNullWhen(true)] out string? cornName)
    {
        var isOutlet = tarCollider.Node == Find(OutletNode);
        cornName = isOutlet ? AllCorns[World.Current.Random.Next(RandomRange.key, RandomRange.value)] : null;
        return isOutlet;
    }
}
