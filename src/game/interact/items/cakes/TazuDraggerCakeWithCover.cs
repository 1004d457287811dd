using System.Numerics;
using QuorrinWorld.Data;

namespace QuorrinWorld.Interact;

/// <summary>Whether a cake under glass can be eaten. Saves hold these numbers.</summary>
public enum ECakeCanEat
{
    Cant = 0,
    Can = 1,
}

/// <summary>A cake from a stand with a cover. While the covers are off, it is eaten when it is held to a character's mouth.</summary>
[Needs(AbsTazuUnit.SORT_NODE_NAME)]
[Reads("state", nameof(tazuDraggerBehaviourItem.relatedIntVals), typeof(ECakeCanEat))]
public sealed class TazuDraggerCakeWithCover(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    [Sound] static readonly int[] Bites = [GameConfig.EAT_AUDIO_ID, GameConfig.EAT_AUDIO_ID2];

    public ECakeCanEat state { get; private set; }

    public override void InitBehaviour()
    {
        On(Events.PUT_DOWN_CAKE_COVER, SetCant);
        On(Events.PUT_UP_CAKE_COVER, SetCan);
        Set(State<CakeWithCoverDirty>().state ?? (ECakeCanEat)Row.relatedIntVals.FirstOrDefault());
    }

    void SetCant() => Set(ECakeCanEat.Cant);

    void SetCan() => Set(ECakeCanEat.Can);

    void Set(ECakeCanEat now)
    {
        State<CakeWithCoverDirty>().state = state = now;
        Save();
    }

    /// <summary>Empty, because this row's list holds the state and no pick-up sounds.</summary>
    protected override void TouchStartExtraHandle(TazuGesture gesture) { }

    protected override Vector3 ProbePoint => TrsSortRoot.Position;

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (state != ECakeCanEat.Can || MouthUnder() is not { } head) return;
        PlaySound(Chance.OneOf(Bites));
        SmallPuff(View.Position);
        head.StartEatHandle(default);
        SendHome();
    }
}

/// <summary>Whether a cake is out of its cover and can be eaten.</summary>
public class CakeWithCoverDirty(int behaviourID) : AbsDraggerDirty(behaviourID)
{
    public ECakeCanEat? state;
}
