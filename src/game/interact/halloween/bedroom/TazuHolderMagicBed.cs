using System.Collections;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A cot that turns into a pumpkin coach when the bat has eaten, and back again, whoever sleeps in it.</summary>
/// <remarks>
/// What the drawing calls "first_..." is seen in look 1, "second_..." in look 2. A sleeper's feet lie on the look's point, and the
/// point's turn is the sleeper's.
/// </remarks>
[Needs("first_point", "second_point", "effect")]
[Reads("look", nameof(tazuHolderBehaviourItem.relatedIntVal))]
public sealed class TazuHolderMagicBed(ITazuUnit inner, int behaviourId) : TazuHolderBed(inner, behaviourId)
{
    const int First = 1, Second = 2;
    const float SecondsOfMagic = 1.3f;

    [Sound] const int Changing = 3401;

    int bedState;
    Node targetpos = null!;

    protected override float Angle => targetpos.LocalAngle;

    protected override Vector2 FeetOn(Node holdRoot) => holdRoot.PointToLocal(targetpos.Position.AsVector2());

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        Show(State<TazuHolderMagicBedDirty>().bedState is not 0 and var saved ? saved : Row.relatedIntVal);
        On(Events.CHANGE_BED, () => Run(WaitChange()));
    }

    void Show(int look)
    {
        bedState = look;
        foreach (var part in View.Children)
        {
            if (part.Name.StartsWith("first_", StringComparison.Ordinal)) part.Active = look == First;
            if (part.Name.StartsWith("second_", StringComparison.Ordinal)) part.Active = look != First;
        }
        targetpos = Find(look == First ? "first_point" : "second_point");
    }

    /// <summary>The bat needs a moment for her magic.</summary>
    IEnumerator WaitChange()
    {
        yield return Wait.Seconds(SecondsOfMagic);
        foreach (var stars in Find("effect").GetAllBelow<Particles>()) stars.Play();
        PlaySound(Changing);
        Show(bedState == First ? Second : First);
        MoveSleeper();
        State<TazuHolderMagicBedDirty>().bedState = bedState;
        Save();
        Send(Events.SHOWHINDDEN_BED, bedState);
    }

    /// <summary>Without an animation, in which the sleeper would lie beside the pillow for a moment.</summary>
    void MoveSleeper()
    {
        foreach (var sleeper in HeldUnits)
        {
            SetPointTypeHolderPlacerPos(
                sleeper.GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!, UsedHoldRootDict[HoldId.Point], ifImmediately: true);
            TazuInteractManager.Instance.ClearUnitTween(sleeper.UnitIndex, ifFinish: true);
        }
    }
}

/// <summary>The bed's look, 1 or 2; 0 when it was never changed.</summary>
public class TazuHolderMagicBedDirty(int behaviourID) : RoleBedHolderDirty(behaviourID)
{
    public int bedState;
}
