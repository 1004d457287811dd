using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Chasing lights: one child of "alllight" is lit, and every second it is the next one.</summary>
[Needs("alllight")]
public sealed class SLight_CB(ITazuUnit inner, int behaviourId) : DoNothing_CB(inner, behaviourId)
{
    const float SecondsLit = 1;

    Node[] alllight = [];
    int index;

    public override void InitBehaviour()
    {
        alllight = [.. Find("alllight").Children];
        if (alllight.Length == 0) return;
        LightChange();
        new Sequence(View).AppendInterval(SecondsLit).AppendCallback(LightChange).Endless();
    }

    void LightChange()
    {
        index = (index + 1) % alllight.Length;
        for (var i = 0; i < alllight.Length; i++) alllight[i].Active = i == index;
    }
}
