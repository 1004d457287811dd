using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A radio: a tap switches the drawing's first child on, and it hums until the next tap. Nothing is saved.</summary>
[Reads("sound", nameof(tazuCustomBehaviourItem.relatedIntVal), typeof(tazuAudioItem))]
public sealed class ClickChangeActive_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    Node child0 = null!;

    public override void InitBehaviour()
    {
        child0 = View.Children[0];
        OnTap(Toggle);
    }

    void Toggle()
    {
        child0.Active = !child0.Active;
        if (child0.Active) LoopSound(Row.relatedIntVal);
        else EndLoopSound();
    }
}
