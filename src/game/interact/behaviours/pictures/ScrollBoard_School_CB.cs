using System.Collections;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A wall chart: a tap on its frame rolls it down or up, and a tap on its poster shows the next one.</summary>
[Needs("base", "tex", "col", "texCol"), Needs<TouchShape>("col"), Needs<TouchShape>("texCol")]
[Reads("open", nameof(tazuCustomBehaviourItem.relatedIntVals))]
public sealed class ScrollBoard_School_CB(ITazuUnit inner, int behaviourId) : ClickChangeImgNew_CB(inner, behaviourId)
{
    const float ANIM_DURATION = 0.4f;
    [Sound] const int RollDown = 1509, RollUp = 1510;

    // Each goes from X, rolled up, to Y, rolled down.
    static readonly Vector2 TexSizeRange = new(0.104f, 1), ColTexSizeRange = new(0.11f, 1);
    static readonly Vector2 baseSizeRange = new(1.84f, 5.98f), ColBaseSizeRange = new(0.23f, 1);

    Sprite spBase = null!;
    TouchShape colBoard = null!, colTarget = null!;
    bool openState;
    Routine? rolling;

    protected override void InitNode()
    {
        spBase = Find("base").GetOrAdd<Sprite>();
        spBase.Hangs = true;
        spTarget = Find("tex").GetOrAdd<Sprite>();
        colBoard = Find("col").Get<TouchShape>()!;
        colTarget = Find("texCol").Get<TouchShape>()!;
    }

    protected override void InitState()
    {
        base.InitState();
        openState = State<ScrollBoardSchoolCustomDirty>().openState ?? Row.relatedIntVals is [1, ..];
        LoadAnimState(openState ? 1 : 0);
    }

    /// <summary>The poster lies on the frame, so it wins where both are under the finger.</summary>
    public override float GetSelectPriority(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        base.GetSelectPriority(hit, hits) + (hit.value.Shape == colTarget ? 0.5f : 0);

    protected override void OnClickHandle(TazuGesture gesture)
    {
        if (gesture.IsOn(UnitIndex, colTarget.Node))
        {
            State<ScrollBoardSchoolCustomDirty>().openState = openState;
            ClickHandle();
        }
        else if (gesture.IsOn(UnitIndex, colBoard.Node) && rolling is not { IsOver: false }) rolling = Run(Roll());
    }

    IEnumerator Roll()
    {
        openState = !openState;
        PlaySound(openState ? RollDown : RollUp);
        var record = State<ScrollBoardSchoolCustomDirty>();
        (record.imgInd, record.openState) = (imgInd, openState);
        Save();

        var goal = openState ? 1 : 0;
        yield return Tween.Value(View, 1 - goal, goal, ANIM_DURATION, LoadAnimState).SetEase(Ease.InQuad);
    }

    void LoadAnimState(float ratio)
    {
        spTarget.FillAmount = Within(TexSizeRange);
        spBase.DrawnHeight = Within(baseSizeRange);
        colTarget.Node.LocalScale = colTarget.Node.LocalScale with { Y = Within(ColTexSizeRange) };
        colBoard.Node.LocalScale = colBoard.Node.LocalScale with { Y = Within(ColBaseSizeRange) };

        float Within(Vector2 range) => float.Lerp(range.X, range.Y, Math.Clamp(ratio, 0, 1));
    }
}

/// <summary>Which poster hangs on a scroll board, and whether the board is unrolled.</summary>
public class ScrollBoardSchoolCustomDirty(int behaviourID) : ClickChangeImgCustomDirty(behaviourID)
{
    public bool? openState;
}
