using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UITazuInteract
{
    /// <summary>Moves a part of the window between two end states.</summary>
    public interface ITazuTween
    {
        enum ETweenState
        {
            /// <summary>A play is running.</summary>
            Fading,
            Start,
            End,
        }

        ETweenState TweenState { get; }

        void PlayForward(bool ifimmediately);

        void PlayReverse(bool ifimmediately);
    }
}

/// <summary>Base of the panel tweens. A new play kills the running one and starts from where that one stopped.</summary>
abstract class PanelTween : UITazuInteract.ITazuTween, IDisposable
{
    Sequence? animSeq;

    public UITazuInteract.ITazuTween.ETweenState TweenState { get; private set; } = UITazuInteract.ITazuTween.ETweenState.Start;

    public virtual void PlayForward(bool ifimmediately) => PlayAnim(true, ifimmediately);

    public virtual void PlayReverse(bool ifimmediately) => PlayAnim(false, ifimmediately);

    public virtual void PlayAnim(bool isForward, bool ifimmediately)
    {
        animSeq?.Kill();
        TweenState = UITazuInteract.ITazuTween.ETweenState.Fading;
        animSeq = Make(isForward, ifimmediately).OnComplete(() =>
        {
            TweenState = isForward ? UITazuInteract.ITazuTween.ETweenState.End : UITazuInteract.ITazuTween.ETweenState.Start;
            Finished(isForward);
        });
        if (ifimmediately) animSeq.Kill(complete: true);
    }

    /// <summary>Builds the sequence of one play. For an immediate play the sequence is completed at once.</summary>
    protected abstract Sequence Make(bool isForward, bool ifimmediately);

    protected virtual void Finished(bool isForward) { }

    public virtual void Dispose() => animSeq?.Kill();
}
