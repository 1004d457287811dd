using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A thing whose parts are its looks, one of them shown: a tap shows the next.</summary>
[Reads("first", nameof(tazuCustomBehaviourItem.relatedIntVal))]
public sealed class ClickChangeGoState_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    Node[] allGos = [];
    int curInd;

    public override void InitBehaviour()
    {
        allGos = [.. View.Children];
        Show(State<ClickChangeGoStateCustomDirty>().showInd ?? Row.relatedIntVal);
        OnTap(ShowNext);
    }

    void ShowNext()
    {
        if (allGos.Length == 0) return;
        Show((curInd + 1) % allGos.Length);
        State<ClickChangeGoStateCustomDirty>().showInd = curInd;
        Save();
    }

    void Show(int index)
    {
        curInd = index;
        for (var i = 0; i < allGos.Length; i++) allGos[i].Active = i == index;
    }
}

/// <summary>The index of the shown node.</summary>
public class ClickChangeGoStateCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public int? showInd;
}
