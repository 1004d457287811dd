using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A shade: a tap shows or hides its node "target". Until it has been saved, it is as it was drawn.</summary>
[Needs("target")]
[Reads("shown", nameof(tazuCustomBehaviourItem.relatedIntVal))]
public class ClickChangeTarget_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    protected Node Target { get; private set; } = null!;

    public bool ShowState
    {
        get => Target.Active;
        set => Target.Active = value;
    }

    public override void InitBehaviour()
    {
        Target = Find("target");
        GenerateDirty();
        OnTap(Toggle);
    }

    protected internal override void RestoreState() =>
        ShowState = State<ClickChangeTargetCustomDirty>().showstate ?? Row.relatedIntVal == 1;

    void Toggle()
    {
        State<ClickChangeTargetCustomDirty>().showstate = ShowState = !ShowState;
        Save();
    }
}

/// <summary>Whether the behaviour's target node is shown.</summary>
public class ClickChangeTargetCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public bool? showstate;
}
