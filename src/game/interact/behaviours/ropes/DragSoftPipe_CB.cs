using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A shower hose: its head, the node "cover", sprays while a finger pulls it about, and then glides back to "end".</summary>
/// <remarks>
/// The rope is hidden at rest; a node "hose" may stand in for it. The row may have two sounds: the spray, and the way back.
/// </remarks>
[Needs("rope", "cover", "end")]
[Needs<RopeBridge>("rope")]
[Needs<TouchShape>("cover")]
[Needs<Particles>]
[Reads("sounds", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuAudioItem))]
public sealed class DragSoftPipe_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const float MAX_ROPE_DEISTANCE = 5.5f, FADE_DURATION = 0.3f;

    Node rope = null!, cover = null!, trsEnd = null!;
    Node? restingHose;
    Particles psEff = null!;
    Tween? animtweener;

    public override void InitBehaviour()
    {
        (rope, cover, trsEnd) = (Find("rope"), Find("cover"), Find("end"));
        restingHose = View.Find("hose");
        psEff = View.GetBelow<Particles>(inactiveToo: true)!;
        ShowRope(false);
        FollowFinger(TakeHold, RedirectPadAtScreenPos, RedirectPadAtScreenPos, RedirectPadAtScreenPos, LetGo, on: cover);
    }

    void TakeHold(TazuGesture gesture)
    {
        animtweener?.Kill();
        ShowRope(true);
        psEff.Play();
        LoopSound(Row.relatedIntVals.ElementAtOrDefault(0));
    }

    void RedirectPadAtScreenPos(TazuGesture gesture)
    {
        BringToFront();
        if (Vector2.Distance(gesture.WorldPos, trsEnd.Position.AsVector2()) > MAX_ROPE_DEISTANCE) return;
        cover.LocalPosition = new Vector3(View.PointToLocal(gesture.WorldPos), 0);
    }

    /// <summary>
    /// The hose hangs behind everybody, but its head sprays them from the front. Another finger may renumber the scene meanwhile, so this
    /// is done at each step.
    /// </summary>
    void BringToFront() => ReOrder(UnitInScene?.RenderOrder.OrderMax ?? 0, ifSaveOrder: false);

    void LetGo(TazuGesture gesture)
    {
        animtweener = cover.MoveLocal(trsEnd.LocalPosition, FADE_DURATION).SetEase(Ease.OutQuad).OnComplete(HangUp);
        psEff.Stop();
        EndLoopSound();
        if (Row.relatedIntVals is [_, var wayBack, ..]) PlaySound(wayBack);
    }

    void HangUp()
    {
        ShowRope(false);
        ReOrder(RenderOrder.OrderMin - 1, ifSaveOrder: false);
    }

    void ShowRope(bool isShown)
    {
        rope.Active = isShown;
        restingHose?.Active = !isShown;
    }
}
