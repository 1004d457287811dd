using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A lamp, a sign, a television: a tap shows the next of the looks below its node "state".</summary>
[Needs("state")]
[Reads("first", nameof(tazuCustomBehaviourItem.relatedIntVal))]
public class ClickChangeState_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    Node trsState = null!;
    int? curIndex;

    protected Node[] AllState { get; private set; } = [];

    /// <summary>The look that is shown; -1 before the first.</summary>
    public int CurIndex
    {
        get => curIndex ?? -1;
        set
        {
            if (value != curIndex) ChangeIndex(value);
        }
    }

    public override void InitBehaviour()
    {
        trsState = Find("state");
        AllState = [.. trsState.Children];
        CurIndex = Row.relatedIntVal;
        if (State<ClickChangeStateCustomDirty>().curActive is { } saved) CurIndex = saved;    // hides the first, which the drawing may show
        OnTap(ClickHandle);
    }

    protected virtual void ClickHandle(TazuGesture gesture)
    {
        if (AllState.Length == 0) return;
        CurIndex = (CurIndex + 1) % AllState.Length;
        State<ClickChangeStateCustomDirty>().curActive = CurIndex;
        Save();
    }

    /// <summary>Hides the last look and shows the new one. The other looks stay as the drawing has them.</summary>
    protected virtual void ChangeIndex(int index)
    {
        if (AllState.ElementAtOrDefault(CurIndex) is { } last) last.Active = false;
        curIndex = index;
        if (AllState.ElementAtOrDefault(index) is { } next) next.Active = true;
        Send(Events.EDIT_CLICK_CHANGE_INDEX, new(trsState.Id, index));
    }
}

/// <summary>The index of the shown look.</summary>
public class ClickChangeStateCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? curActive;
}

/// <summary>A picture that a child has hung up: only its node "trigger" answers, and in edit mode only its drag collider.</summary>
[Needs("state", "trigger")]
[Needs<TouchShape>("trigger")]
public sealed class ClickChangeState_EditMode_CB(ITazuUnit inner, int behaviourId) : ClickChangeState_CB(inner, behaviourId), ITazuEdit
{
    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit,
            inPlay: hit.value.Shape?.Node == Find("trigger") && Sibling<TazuDraggerDecorator>() is { CanBeDragged: true });
}

public class ClickChangeStateEditModeCustomDirty(int behaviourID) : ClickChangeStateCustomDirty(behaviourID);
