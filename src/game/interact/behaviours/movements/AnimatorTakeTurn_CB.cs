using System.Collections;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A thing whose animator rests in one state and goes through another one at a tap.</summary>
[Reads("states", nameof(tazuCustomBehaviourItem.relatedStrVals))]
[Needs<Animator>("/")]
public sealed class AnimatorTakeTurn_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    Routine? turn;

    public override void InitBehaviour()
    {
        if (View.Get<Animator>() is not { } animator || Row.relatedStrVals is not [var idle, var answer, ..]) return;
        animator.SetTrigger(idle);
        OnTap(() =>
        {
            if (turn is not { IsOver: false }) turn = Run(Answer());
        });

        IEnumerator Answer()
        {
            yield return animator.GoTo(answer);
            animator.SetTrigger(idle);
        }
    }
}
