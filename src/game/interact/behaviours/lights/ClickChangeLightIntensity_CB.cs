using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A lamp: a tap switches it on and off, and the room gets brighter or darker.</summary>
/// <remarks>The row has the initial state (1 lit) and optionally two sounds: on, off.</remarks>
[Needs(TARGET_NODE_NAME)]
[Reads("state", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(ESwitchState))]
[Reads("sounds", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuAudioItem))]
public class ClickChangeLightIntensity_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public const string TARGET_NODE_NAME = "target", TRIGGER_NODE_NAME = "trigger";

    const int Lit = 1, Dark = 0;

    bool showstate;

    /// <summary>The node that is active while the lamp is lit.</summary>
    protected Node? ChangeStatObj { get; private set; }

    /// <summary>The touch shape of the lamp's switch; null when the drawing has none.</summary>
    protected TouchShape? col_trigger { get; set; }

    /// <summary>Whether the lamp is lit.</summary>
    public virtual bool ShowState
    {
        get => showstate;
        set => ChangeStat(value);
    }

    public override void InitBehaviour()
    {
        InitNodes();
        InitLightState();
        OnTap(ClickHandle);
    }

    protected virtual void InitNodes()
    {
        ChangeStatObj = View.Find(TARGET_NODE_NAME);
        col_trigger = View.Find(TRIGGER_NODE_NAME)?.Get<TouchShape>();
    }

    /// <summary>Shows the saved state, or else the row's, and registers the lamp with the room's darkness.</summary>
    protected virtual void InitLightState()
    {
        showstate = (State<ClickChangeLightIntensityCustomDirty>().showState ?? Row.relatedIntVal) == Lit;
        Show(showstate);
        Register();
    }

    protected virtual void Register() => Send(Events.INIT_LIGHT_STATE, new(this, showstate));

    /// <summary>Shows a new state and announces it to the room's darkness.</summary>
    protected virtual void ChangeStat(bool isLit)
    {
        showstate = isLit;
        Show(isLit);
        Send(Events.UPDATE_SCENE_LIGHT_INTENSITY, new(UnitIndex, isLit));
    }

    protected virtual void Show(bool isLit) => ChangeStatObj?.Active = isLit;

    /// <summary>Whether a tap on the unit switches the lamp.</summary>
    protected virtual bool InputCheckValidate(TazuGesture gesture) => true;

    protected virtual void ClickHandle(TazuGesture gesture)
    {
        if (!InputCheckValidate(gesture)) return;
        ShowState = !ShowState;
        if (Row.relatedIntVals is [var on, var off, ..]) PlaySound(ShowState ? on : off);
        State<ClickChangeLightIntensityCustomDirty>().showState = ShowState ? Lit : Dark;
        Save();
    }
}

/// <summary>A lamp's saved state: 1 lit, 0 dark.</summary>
public class ClickChangeLightIntensityCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? showState;
}
