using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A postbox: a card flies up in an arc, tips over into the slot, and is on its way.</summary>
public sealed class TazuHolderPostcardBox(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    /// <summary>From the slot to the middle of the flight.</summary>
    public static readonly Vector3 MOVE_OFFSET = new(0, 2, 0);

    public static readonly Vector3 TARGET_ROTATION = new(0, 0, -90);

    const float FlightSeconds = 1, TurnSeconds = 0.3f;

    [Sound] const int PostedSound = 3709;

    protected override void SetPointTypeHolderPlacerPos(TazuPlacerDecoratorBase placer, Node holdRoot, bool ifImmediately)
    {
        var slot = GetDropOffset(placer);
        if (ifImmediately) placer.UnitView.TrsTazu.LocalAngle = TARGET_ROTATION.Z;
        Settle(placer, slot, ifImmediately, card => new Sequence(card)
            .Append(card.MoveLocalAlong([slot + MOVE_OFFSET, slot], FlightSeconds))
            .Join(card.TurnLocalTo(TARGET_ROTATION.Z, TurnSeconds)), atRest: () => Post(placer.UnitIndex));
    }

    /// <summary>Empty, because the default rotation would undo the tilt.</summary>
    protected override void SetPlacerFinalHandle(TazuPlacerDecoratorBase placer) { }

    void Post(TazuIndex card)
    {
        if (!IsSceneReady) return;
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, card);
        PlaySound(PostedSound);
        View.Get<Armature>()?.Play("gulp", times: 1);
    }

    /// <summary>A card that was saved in mid-flight counts as posted.</summary>
    protected override void OnSceneLoadedExtraHandle()
    {
        foreach (var card in ContainedUnits.Keys.ToArray()) Send(Events.TRY_ROLLBACK_TARGET_UNIT, card);
    }
}

public class PostcardBoxHolderDirty(int behaviourID) : NormalHolderDirty(behaviourID);
