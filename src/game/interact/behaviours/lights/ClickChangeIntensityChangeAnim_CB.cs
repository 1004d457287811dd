using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A lamp that goes on and off in a movement of its own.</summary>
[Needs]
[Needs<Animator>("/")]
public sealed class ClickChangeIntensityChangeAnim_CB(ITazuUnit inner, int behaviourId) : ClickChangeLightIntensity_CB(inner, behaviourId)
{
    public const string ON_ANIM_NAME = "on", OFF_ANIM_NAME = "off";

    protected override void Show(bool isOn) => View.Get<Animator>()?.SetTrigger(isOn ? ON_ANIM_NAME : OFF_ANIM_NAME);
}
