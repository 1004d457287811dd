using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The balloon seller: wherever a balloon is dropped on him, it ends in his hand and moves with it.</summary>
[Needs<Armature>]
public sealed class TazuHolderBalloonInHand(ITazuUnit inner, int behaviourId) : TazuHolderAreaDropper(inner, behaviourId)
{
    const string Hand = "qiqiu";

    readonly List<TazuPlacerDecoratorBase> allplacer = [];

    Node bone => field ??= FindBone(Hand);

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        On(Events.TRY_TO_DRAG_BALLOON, TryToRemove);
        EachLateTick(RefreshPos);
    }

    protected override Node? Place(TazuPlacerDecoratorBase placer, int holdTypeId, Vector3 worldpos, bool ifImmediately)
    {
        allplacer.Add(placer);
        placer.UnitView.TrsTazu.Position = bone.Position;
        Send(Events.TRY_TO_CHANGE_BALLOON, new(placer.UnitIndex, Eballoon.HOLD));
        return base.Place(placer, holdTypeId, worldpos, ifImmediately);
    }

    void TryToRemove(TazuIndex balloon, bool _) => allplacer.RemoveAll(held => held.UnitIndex == balloon);

    /// <summary>Only balloons announce their pick-up, so anything else is let go when it is no longer among the contents.</summary>
    void RefreshPos()
    {
        foreach (var held in allplacer)
            if (held.PlacerHolder == this) held.UnitView.TrsTazu.Position = bone.Position;
    }
}
