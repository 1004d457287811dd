using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A pump that sprays for as long as a finger is on it. Its handle slides with the finger between "l" and "r".</summary>
[Needs("l", "r", "pump"), Needs<Particles>]
[Reads("sounds", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuAudioItem))]
public sealed class WaterPump_Firedepartment_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    Node l = null!, r = null!, pump = null!;
    Particles? pseff;

    public override void InitBehaviour()
    {
        (l, r, pump) = (Find("l"), Find("r"), Find("pump"));
        pseff = pump.GetBelow<Particles>(inactiveToo: true);
        if (State<WaterPumpFireDepartmentCustomDirty>().xPos is { } x) pump.LocalPosition = pump.LocalPosition with { X = x };
        FollowFinger(Spray, Slide, Slide, Slide, StopSpraying);
    }

    void Spray(TazuGesture gesture)
    {
        pseff?.Play();
        LoopSound(Row.relatedIntVals.ElementAtOrDefault(0), EAudioPlayType.Unique);
    }

    void Slide(TazuGesture gesture)
    {
        var x = Math.Clamp(View.PointToLocal(gesture.WorldPos).X, l.LocalPosition.X, r.LocalPosition.X);
        pump.LocalPosition = new Vector3(x, 0, 0);
        State<WaterPumpFireDepartmentCustomDirty>().xPos = x;
        Save();
    }

    void StopSpraying(TazuGesture gesture)
    {
        pseff?.Stop();
        EndLoopSound();
    }
}

/// <summary>The local x of the pump's handle.</summary>
public class WaterPumpFireDepartmentCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public float? xPos;
}
