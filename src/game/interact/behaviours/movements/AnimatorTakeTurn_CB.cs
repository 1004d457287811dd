using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A thing whose animator rests in one state and goes through another one at a tap.</summary>
[Reads("states", nameof(tazuCustomBehaviourItem.relatedStrVals))]
public sealed class AnimatorTakeTurn_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    Animator? animator;
    bool isAnswering;

    public override void InitBehaviour()
    {
        animator = View.Get<Animator>();
        if (animator == null || Row.relatedStrVals is not [var idle, var answer, ..]) return;
        animator.SetTrigger(idle);
        OnTap(() =>
        {
            if (isAnswering) return;
            animator.SetTrigger(answer);
            isAnswering = true;
        });
        EachTick(() =>
        {
            if (!isAnswering || animator.State != answer || animator.NormalizedTime < 1) return;
            animator.SetTrigger(idle);
            isAnswering = false;
        });
    }
}
