using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A lamp: a tap switches it on and off, and the room gets brighter or darker.</summary>
/// <remarks>Its row has the state at first (1 on) and, if it is to be heard, two sounds: on, off.</remarks>
[Needs(TARGET_NODE_NAME)]
[Reads("state", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(ESwitchState))]
[Reads("sounds", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuAudioItem))]
public class ClickChangeLightIntensity_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public const string TARGET_NODE_NAME = "target", TRIGGER_NODE_NAME = "trigger";

    const int Lit = 1, Dark = 0;

    bool isLit;

    /// <summary>The part of the drawing that shines.</summary>
    protected Node? ChangeStatObj { get; private set; }

    public virtual bool ShowState
    {
        get => isLit;
        set
        {
            Show(isLit = value);
            Send(Events.UPDATE_SCENE_LIGHT_INTENSITY, new(UnitIndex, value));
        }
    }

    public override void InitBehaviour()
    {
        ChangeStatObj = View.Find(TARGET_NODE_NAME);
        Show(isLit = (State<ClickChangeLightIntensityCustomDirty>().showState ?? Row.relatedIntVal) == Lit);
        InitLightState();
        OnTap(ClickHandle);
    }

    /// <summary>Tells the room's darkness that there is this lamp.</summary>
    protected virtual void InitLightState() => Send(Events.INIT_LIGHT_STATE, new(this, isLit));

    protected virtual void Show(bool isOn) => ChangeStatObj?.Active = isOn;

    protected virtual void ClickHandle(TazuGesture gesture)
    {
        ShowState = !ShowState;
        if (Row.relatedIntVals is [var on, var off, ..]) PlaySound(ShowState ? on : off);
        State<ClickChangeLightIntensityCustomDirty>().showState = ShowState ? Lit : Dark;
        Save();
    }
}

/// <summary>A light: 1 on, 0 off.</summary>
public class ClickChangeLightIntensityCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? showState;
}
