using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A pumpkin lantern: a short tap lights it, and another one puts it out.</summary>
/// <remarks>It begins the other way round than it is drawn.</remarks>
[Needs("light")]
public sealed class TazuDraggerPumpkinLight(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    Node light => field ??= Find("light");

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        Switch();
    }

    protected override void TouchEndExtraHandle(TazuGesture gesture)
    {
        base.TouchEndExtraHandle(gesture);
        if (CheckClick(gesture)) Switch();
    }

    void Switch() => light.Active = !light.Active;
}
