using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Water that a child turns on and off: particles for the eye, and the drawing's listener for the ear.</summary>
sealed class RunningWater(TazuUnitAudioListener? listener, params Particles[] jets)
{
    /// <summary>Null until the first state is set, which therefore always counts as a change.</summary>
    bool? isOn;

    public bool IsOn
    {
        get => isOn ?? false;
        set
        {
            if (value == isOn) return;
            isOn = value;
            foreach (var jet in jets)
                if (value) jet.Play();
                else jet.Stop();
            Events.SHOWER_WATER_STATE_CHANGED.Send(new(listener, value));
        }
    }
}
