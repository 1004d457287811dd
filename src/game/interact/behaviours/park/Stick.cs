using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A stick on which candyfloss of a chance colour grows over the drum. At a mouth it is eaten bare again.</summary>
/// <remarks>The children of "allsp" are the yellow, the blue and the red floss.</remarks>
[Needs(Flosses)]
[Reads("sugar", nameof(tazuDraggerBehaviourItem.relatedIntVals), typeof(ESugarState))]
public sealed class Stick(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    const string Flosses = "allsp";
    const int Colours = 3, StepsOfGrowth = 20;

    [Sound] const int Spinning = 2108;

    Node[] allSp = [];

    /// <summary>The colour that is growing; it stays when the stick leaves the drum half full.</summary>
    ESugarState growing;

    int grown;
    bool isOverDrum;

    public ESugarState sugarState { get; private set; }

    public bool canadd => sugarState == ESugarState.Empty;

    public override void InitBehaviour()
    {
        allSp = [.. Find(Flosses).Children];
        sugarState = State<StickDirty>().sugarState ?? (ESugarState)Row.relatedIntVals.ElementAtOrDefault(0);
        ChangeState();
    }

    /// <summary>The row's list is a state here, and no sound.</summary>
    protected override void TouchStartExtraHandle(TazuGesture gesture) { }

    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        SetOverDrum(canadd && Under(MakeSugar_CB.AllMakeSugar_CB, _ => true) != null);
        if (isOverDrum) Grow();
        else if (!canadd && MouthUnder() is { } head) Feed(head);
    }

    protected override void ExtraEndDragHandle(TazuGesture gesture) => SetOverDrum(false);

    void SetOverDrum(bool isOver)
    {
        if (isOver != isOverDrum) LoopSound(isOver ? Spinning : 0, EAudioPlayType.Unique);
        isOverDrum = isOver;
    }

    void Grow()
    {
        if (growing == ESugarState.Empty) growing = (ESugarState)World.Current.Random.Next(1, Colours + 1);
        else if (grown < StepsOfGrowth) allSp[(int)growing - 1].LocalScale = new Vector3(++grown / (float)StepsOfGrowth);
        else SetDirty(growing);
    }

    /// <summary>Somebody has eaten the candyfloss.</summary>
    public void EatBare() => SetDirty(ESugarState.Empty);

    void Feed(TazuRoleView.AbsRoleHead head)
    {
        EatBare();
        SmallPuff(View.Position);
        head.StartEatHandle(default);
    }

    /// <summary>Shows and saves a state.</summary>
    void SetDirty(ESugarState state)
    {
        (growing, grown) = (ESugarState.Empty, 0);
        State<StickDirty>().sugarState = sugarState = state;
        Save();
        ChangeState();
    }

    void ChangeState()
    {
        for (var i = 0; i < allSp.Length; i++) allSp[i].LocalScale = i + 1 == (int)sugarState ? Vector3.One : Vector3.Zero;
    }
}

public enum ESugarState
{
    Empty = 0,
    Yellow = 1,
    Blue = 2,
    Red = 3,
}

/// <summary>The candyfloss on a stick.</summary>
public class StickDirty(int behaviourID) : AbsDraggerDirty(behaviourID)
{
    public ESugarState? sugarState;
}
