using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The meadow of the deer: one that is put down there begins to stroll.</summary>
public sealed class TazuHolderSantaDeerGarden(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    protected override bool CheckPlacerExecuteDropAreaHandle(TazuPlacerDecoratorBase placer, Vector3 worldpos)
    {
        var falls = base.CheckPlacerExecuteDropAreaHandle(placer, worldpos);
        if (!falls) LetStroll(placer);
        return falls;
    }

    /// <summary>Takes a deer that is on its way here by itself, and saves it where it is going.</summary>
    public void TakeBack(TazuPlacerSantaNavDeer deer, Vector3 goal)
    {
        Take(deer, HoldId.Polygon);
        SetPlacerDirtyHandle(deer, goal);
    }

    protected override void DropOverHandle(TazuPlacerDecoratorBase placer) => LetStroll(placer);

    static void LetStroll(TazuPlacerDecoratorBase placer)
    {
        if (placer is TazuPlacerSantaNavDeer) Send(Events.RESTART_SANTADEER_NAVIGATION, placer.UnitIndex);
    }
}

/// <summary>A deer can be put down on its meadow and on the ground of the village, and nowhere else.</summary>
public sealed class TazuPlacerSantaNavDeer(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId)
{
    /// <summary>The unit rows of the ground, the meadow, and the ground in front.</summary>
    public static readonly IReadOnlyList<int> AllValidHolders = [37027, 37032, 37150];

    protected override bool StaysAfterTap => false;

    protected override bool CanGoTo(TazuHolderDecorator holder, DKValue<TazuIndex, RayHit> hit) =>
        AllValidHolders.Contains(holder.TazuUnitCfg.id) && base.CanGoTo(holder, hit);
}
