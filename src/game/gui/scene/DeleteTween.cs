using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The bin for furniture comes in from the left while a piece is carried.</summary>
sealed class DeleteTween(Node RtsDelete) : PanelTween
{
    const float ANIM_DURATION = 0.4f;

    static readonly (float In, float Out) AnimXRange = (39, -694);

    protected override Sequence Make(bool isForward, bool ifimmediately)
    {
        var x = isForward ? AnimXRange.In : AnimXRange.Out;
        return new Sequence(RtsDelete).Append(RtsDelete.MoveAnchoredX(x, ANIM_DURATION).SetEase(Ease.OutQuart));
    }
}
