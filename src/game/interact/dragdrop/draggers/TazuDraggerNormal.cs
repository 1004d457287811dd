using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The ordinary way to be carried, with a sound when it is picked up.</summary>
[Reads("sounds", nameof(tazuDraggerBehaviourItem.relatedIntVals), typeof(tazuAudioItem))]
public class TazuDraggerNormal(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    public override EDraggerType DraggerType => EDraggerType.Normal;

    protected override void TouchStartHandle(TazuGesture gesture)
    {
        base.TouchStartHandle(gesture);
        Send(Events.TRIGGER_TOUCH_START_AUDIO_EVENT, Listener);
    }

    /// <summary>It has been picked up: one of its sounds is heard.</summary>
    protected override void TouchStartExtraHandle(TazuGesture gesture)
    {
        if (DraggerBehaviourCfg.relatedIntVals is [_, ..] sounds) Extensions.PlaySound(World.Current.Random.GetItems(sounds, 1)[0]);
    }

    protected override void TouchEndHandle(TazuGesture gesture)
    {
        base.TouchEndHandle(gesture);
        TouchEndExtraHandle(gesture);
        Send(Events.TRIGGER_TOUCH_END_AUDIO_EVENT, Listener);
    }

    /// <summary>It has been let go.</summary>
    protected virtual void TouchEndExtraHandle(TazuGesture gesture) { }
}
