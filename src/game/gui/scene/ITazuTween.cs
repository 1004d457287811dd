using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class UITazuInteract
{
    /// <summary>Something of the window that has two places, and the way between them.</summary>
    public interface ITazuTween
    {
        enum ETweenState
        {
            /// <summary>On its way.</summary>
            Fading,
            Start,
            End,
        }

        ETweenState TweenState { get; }

        void PlayForward(bool ifimmediately);

        void PlayReverse(bool ifimmediately);
    }
}

/// <summary>What all of them share: a new play takes over from the one before, wherever that has got to.</summary>
abstract class PanelTween : UITazuInteract.ITazuTween, IDisposable
{
    Sequence? animSeq;

    public UITazuInteract.ITazuTween.ETweenState TweenState { get; private set; } = UITazuInteract.ITazuTween.ETweenState.Start;

    public virtual void PlayForward(bool ifimmediately) => PlayAnim(true, ifimmediately);

    public virtual void PlayReverse(bool ifimmediately) => PlayAnim(false, ifimmediately);

    public void PlayAnim(bool isForward, bool ifimmediately)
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

    /// <summary>The whole way. When it is to happen at once, it is run through to its end.</summary>
    protected abstract Sequence Make(bool isForward, bool ifimmediately);

    protected virtual void Finished(bool isForward) { }

    public void Dispose() => animSeq?.Kill();
}
