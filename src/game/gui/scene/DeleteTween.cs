using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The bin for furniture comes in from the left while a piece is carried.</summary>
sealed class DeleteTween(Node RtsDelete) : PanelTween
{
    const float ANIM_DURATION = 0.4f;

    public static readonly (float In, float Out) AnimXRange = (39, -694);

    /// <summary>Where the bin's middle is in the world when the bin has come in.</summary>
    public Vector2 PlaceOfBin
    {
        get
        {
            var wayIn = new Vector2(AnimXRange.In - RtsDelete.Get<RectTransform>()!.AnchoredPosition.X, 0);
            return RtsDelete.PointToWorld(RtsDelete.Find("img")!.LocalPosition.AsVector2() + wayIn);
        }
    }

    protected override Sequence Make(bool isForward, bool ifimmediately)
    {
        var x = isForward ? AnimXRange.In : AnimXRange.Out;
        return new Sequence(RtsDelete).Append(RtsDelete.MoveAnchoredX(x, ANIM_DURATION).SetEase(Ease.OutQuart));
    }
}
