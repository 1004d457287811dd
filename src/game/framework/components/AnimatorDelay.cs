using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Lets the animator of its node begin up to two seconds late, so that equal things don't move in step.</summary>
public sealed class AnimatorDelay : Component, IConfigurable
{
    static readonly DKValue<float, float> DelayRange = new(0, 2);

    public void Read(Settings settings) { }

    protected override void OnAdded() => Node.Run(BeginLater(Node.Get<Animator>()!));

    static IEnumerator BeginLater(Animator animator)
    {
        animator.Enabled = false;
        yield return Wait.Seconds(Extensions.Range(DelayRange));
        animator.Enabled = true;
    }
}
