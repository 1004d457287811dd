using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The bin for furniture comes in from the left while a piece is carried.</summary>
sealed class DeleteTween(Node rtsDelete) : PanelTween
{
    const float ANIM_DURATION = 0.4f;

    // There, away
    static readonly (float, float) AnimXRange = (39, -694);

    protected override Sequence Make(bool isForward, bool ifimmediately) =>
        new Sequence(rtsDelete).Append(rtsDelete.MoveAnchoredX(isForward ? AnimXRange.Item1 : AnimXRange.Item2, ANIM_DURATION).SetEase(Ease.OutQuart));
}
