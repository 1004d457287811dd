using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A lamp whose animator shows it going on and off.</summary>
[Needs]
[Needs<Animator>("/")]
public sealed class ClickChangeIntensityChangeAnim_CB(ITazuUnit inner, int behaviourId)
    : ClickChangeLightIntensity_CB(inner, behaviourId)
{
    public const string ON_ANIM_NAME = "on", OFF_ANIM_NAME = "off";

    protected override void InitNodes() => col_trigger = View.GetBelow<TouchShape>(inactiveToo: true);

    protected override void Show(bool isLit) => View.Get<Animator>()?.SetTrigger(isLit ? ON_ANIM_NAME : OFF_ANIM_NAME);
}
