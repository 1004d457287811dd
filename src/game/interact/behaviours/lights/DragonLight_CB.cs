using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The dragon that is a lamp.</summary>
[Needs]
[Needs<Armature>]
public sealed class DragonLight_CB(ITazuUnit inner, int behaviourId) : ClickChangeLightIntensity_CB(inner, behaviourId)
{
    public const string ON_ANIM_NAME = "dj", OFF_ANIM_NAME = "hd";

    protected override void InitNodes() => col_trigger = View.GetBelow<TouchShape>(inactiveToo: true);

    protected override void Show(bool isLit) => View.GetBelow<Armature>()?.Play(isLit ? ON_ANIM_NAME : OFF_ANIM_NAME);
}
