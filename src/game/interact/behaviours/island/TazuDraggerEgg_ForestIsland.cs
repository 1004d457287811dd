using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>An egg that wobbles now and then, and hatches at a touch. It is lifted, but never follows the finger.</summary>
[Needs<Animator>]
public sealed class TazuDraggerEgg_ForestIsland(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    public const string IDLE_ANIM_NAME = "idle", SHAKE_ANIM_NAME = "shake";

    [Sound] const int Crack = 1105;

    /// <summary>The least and the most seconds between two wobbles.</summary>
    public static readonly Vector2 TimeRange = new(3, 6);

    Routine? wobbling;

    public override void InitBehaviour() => OnSceneReady(() => wobbling ??= Run(Wobble(Find<Animator>())));

    /// <summary>Watches the clock itself, because every <see cref="Wait"/> allocates.</summary>
    static IEnumerator Wobble(Animator animator)
    {
        var world = World.Current;
        while (true)
        {
            animator.SetTrigger(IDLE_ANIM_NAME);
            var until = world.Clock.Real + Chance.Between(TimeRange.X, TimeRange.Y);
            while (world.Clock.Real < until) yield return null;
            animator.SetTrigger(SHAKE_ANIM_NAME);
            while (animator is not { State: SHAKE_ANIM_NAME, NormalizedTime: >= 1 }) yield return null;
        }
    }

    /// <summary>An egg that hatches is reset, which ends the hold. Any other is dropped when the finger is lifted.</summary>
    protected override void TouchStartHandle(TazuGesture gesture)
    {
        base.TouchStartHandle(gesture);
        PlaySound(Crack);
        Send(Events.START_MOVE_DRAGGER, UnitIndex);
        Send(Events.FORESTISLAND_EGG_HATCH, UnitIndex);
    }

    protected override void BeginDragHandle(TazuGesture gesture) { }

    protected override void DraggingHandle(TazuGesture gesture) { }
}
