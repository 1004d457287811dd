using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// A showcase on the wall, with a pane in front of one half, which keeps fingers off what is there. In play a finger slides the pane to
/// the other half.
/// </summary>
[Needs<TouchShape>(Pane)]
public sealed class TazuDraggerWallBased_EditMode_Glass(ITazuUnit inner, int behaviourId) : TazuDraggerNormal_EditMode(inner, behaviourId)
{
    const string Pane = "cover";
    const float Widest = 2.88f;

    [Sound] const int Slides = 1720;

    Node trsCover => field ??= Find(Pane);

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        GenerateDirty();
        var grip = 0f;
        FollowFinger(
            down: gesture =>
            {
                if (InEditState) return;
                grip = trsCover.LocalPosition.X - XOf(gesture);
                PlaySound(Slides);
            },
            drag: gesture =>
            {
                if (!InEditState) RedirectPos(XOf(gesture) + grip);
            },
            up: _ =>
            {
                if (InEditState) return;
                State<MedicaseCoverDraggerDirty>().localpos = trsCover.LocalPosition;
                Save();
            },
            on: trsCover);
        On(Events.DRAGGER_MOVE_END, _ => Run(GuardWhatComes()));
        OnSceneReady(Guard);
    }

    /// <summary>What a finger lets go gets its place in the same tick.</summary>
    IEnumerator GuardWhatComes()
    {
        yield return null;
        Guard();
    }

    void Guard()
    {
        foreach (var index in Sibling<TazuHolderDecorator>()?.ContainedUnits.Keys.ToArray() ?? [])
        {
            var thing = TazuInteractManager.Instance.AllUnitDict[index].GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!;
            var isBehind = trsCover.Get<TouchShape>()!.Contains(thing.RestingPlace.AsVector2());
            Send(Events.UPDATE_DRAGGER_VALID_STATE, new(index, !isBehind));
        }
    }

    protected internal override void RestoreState() => RedirectPos(State<MedicaseCoverDraggerDirty>().localpos?.X ?? 0);

    float XOf(TazuGesture gesture) => View.PointToLocal(gesture.WorldPos).X;

    void RedirectPos(float x)
    {
        trsCover.LocalPosition = new(Math.Clamp(x, 0, Widest), 0, 0);
        Guard();
    }

    protected override bool NotEditModeCanBeSelected(DKValue<TazuIndex, RayHit> hit) => hit.value.Shape?.Node == trsCover;
}
