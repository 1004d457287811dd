using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A blind, a switch: a tap turns day into night and back, in every scene.</summary>
public sealed class DaytimeChangeTrigger_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    double lastChangeTime;

    public override void InitBehaviour()
    {
        Daytime.RegisterAsLamp(this);
        OnTap(OnClickHandle);
    }

    void OnClickHandle()
    {
        if (!Daytime.HasSettledSince(lastChangeTime)) return;
        lastChangeTime = World.Current.Clock.Real;
        Daytime.Flip(this);
    }
}
