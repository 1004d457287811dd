using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A basin: one tap lets the water run and rise under its mask, the next one lets it out.</summary>
/// <remarks><c>levels</c> lists the local y of the water when the basin is full, and when it is empty.</remarks>
[Needs(Drip, Mask, Water)]
[Reads("levels", nameof(tazuCustomBehaviourItem.relatedStrVals))]
public class ClinicWaterlineCtrl_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public const float ANIM_DURATION = 1.2f, WATER_UP_POS = 0, WATER_DOWN_POS = -0.5f;

    const string Drip = "drop", Mask = "watermask", Water = $"{Mask}/waterline";

    [Sound] const int Running = 1705;

    Node drip = null!, water = null!;
    Tween? waterTweener;

    /// <summary>Whether the basin is full, or filling.</summary>
    public bool waterState { get; protected set; }

    protected virtual float WaterUpPos => Row.relatedStrVals is [var full, ..] ? StaticFloatPrase.FloatPrase(full) : WATER_UP_POS;

    protected virtual float WaterDownPos => Row.relatedStrVals is [_, var empty, ..] ? StaticFloatPrase.FloatPrase(empty) : WATER_DOWN_POS;

    public override void InitBehaviour()
    {
        (drip, water) = (Find(Drip), Find(Water));
        drip.Active = water.Active = false;
        if (State<ClinicWaterlineCustomDirty>().waterState == true) Fill();
        OnTap(ClickHandle, on: Faucet);
    }

    /// <summary>The node that must be tapped; the whole basin when null.</summary>
    protected virtual Node? Faucet => null;

    protected virtual void ClickHandle()
    {
        if (waterTweener is { IsOver: false }) return;
        if (waterState) Drain();
        else Fill();
    }

    void Fill()
    {
        drip.Active = water.Active = true;
        waterTweener = water.MoveLocalY(WaterUpPos, ANIM_DURATION);
        StartAccumulateWaterHandle();
        LoopSound(Running);
    }

    void Drain()
    {
        EndLoopSound();
        drip.Active = false;
        waterTweener = water.MoveLocalY(WaterDownPos, ANIM_DURATION).OnComplete(() => water.Active = false);
        DecreaseWaterHandle();
    }

    protected virtual void StartAccumulateWaterHandle() => SaveState(isFull: true);

    protected virtual void DecreaseWaterHandle() => SaveState(isFull: false);

    void SaveState(bool isFull)
    {
        State<ClinicWaterlineCustomDirty>().waterState = waterState = isFull;
        Save();
    }
}

/// <summary>Whether a basin is full.</summary>
public class ClinicWaterlineCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public bool? waterState;
}

/// <summary>A basin that a child has put up. In edit mode only its drag collider can be touched.</summary>
public class WaterlineCtrl_EditMode_CB(ITazuUnit inner, int behaviourId) : ClinicWaterlineCtrl_CB(inner, behaviourId), ITazuEdit
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: hit.value.Shape != null && Sibling<TazuDraggerDecorator>() is { CanBeDragged: true });
}

public class WaterlineCtrlEditModeCustomDirty(int behaviourID) : ClinicWaterlineCustomDirty(behaviourID);
