using System.Collections;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>
/// The swap machine. A thing rides along the left belt to the middle and goes home. For each one that the machine wants, a present
/// is earned, and its box rides along the right belt to where <see cref="Click_Create_Box"/> hands it out.
/// </summary>
[Needs("gift", "endpos", "left1", "left2", "right1", "right2", "normal", "uphappy", "happy"), Needs<TouchShape>("/")]
[Reads("wants", nameof(tazuHolderBehaviourItem.relatedStrVals), typeof(tazuUnitItem))]
public sealed class TazuHolderGift(ITazuUnit inner, int behaviourId) : TazuHolderNormal(inner, behaviourId)
{
    /// <summary>The way of the belts in one step, of which a tick has two.</summary>
    public const float SPEED = 0.02f;

    const float WayInTick = 2 * SPEED, SecondsOfFace = 1, LeftOverlap = 0.47f, RightOverlap = 0.26f;

    /// <summary>A mask cuts the three parts that follow it in the drawing.</summary>
    const int OrdersUnderMask = 3;

    [Sound] const int Running = 3203;

    /// <summary>What is on the belt, in the order of arrival, with the touch shapes that are switched off for the ride.</summary>
    readonly OrderedDictionary<TazuPlacerDecoratorBase, TouchShape[]> target = [];

    int[] canputindex = [];
    Belt left = null!, right = null!;
    Node gift = null!, endpos = null!;
    Routine? face;
    bool giftmove;

    /// <summary>The presents that are earned and not yet taken. They wait until the game is closed, and aren't saved.</summary>
    public static int clickcount { get; set; }

    bool HasGiftArrived => gift.LocalPosition.X >= endpos.LocalPosition.X;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        canputindex = Array.ConvertAll(Row.relatedStrVals, UnitRows.Parse);
        (gift, endpos) = (Find("gift"), Find("endpos"));
        left = new Belt(Find("left1"), Find("left2"), LeftOverlap);
        right = new Belt(Find("right1"), Find("right2"), RightOverlap);
        if (clickcount > 0) (gift.LocalPosition, giftmove) = (endpos.LocalPosition, true);    // earned in an earlier visit
        EachTick(SpMove);
        AtEnd(() => target.Keys.ToList().ForEach(Release));    // a character on a thing outlives the scene, and must stay touchable
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        View.Get<TouchShape>()!.Enabled;

    public override int ReorderSpriteMaskRoot(SpriteMask mask, int baseOrder)
    {
        (mask.BackOrder, mask.FrontOrder) = (baseOrder + 1, baseOrder + 1 + OrdersUnderMask);
        return mask.BackOrder;
    }

    protected override void OnPlaced(TazuPlacerDecoratorBase placer)
    {
        base.OnPlaced(placer);
        var view = placer.UnitView.TrsTazu;
        target.TryAdd(placer, [.. view.GetAllBelow<TouchShape>(inactiveToo: true).Where(shape => shape.Enabled)]);
        SetTouchable(view, false);
        LoopSound(Running, EAudioPlayType.Unique);
    }

    /// <summary>A thing has gone from the middle, or was reset or deleted on its way there.</summary>
    protected override void OnRemoved(TazuPlacerDecoratorBase placer)
    {
        base.OnRemoved(placer);
        EndLoopSound();
        if (target.ContainsKey(placer)) Release(placer);
    }

    void SpMove()
    {
        for (var i = 0; i < target.Count; i++)
        {
            var view = target.GetAt(i).Key.UnitView.TrsTazu;
            if (view.LocalPosition.X < 0) Push(view);
            else Receive(target.GetAt(i--).Key);
        }
        if (target.Count > 0) left.Move();
        if (giftmove) MoveGift();
    }

    void Receive(TazuPlacerDecoratorBase thing)
    {
        var isWanted = canputindex.Contains(thing.TazuUnitCfg.id);
        face?.Stop();
        face = Run(ChangeFace(isWanted));
        if (isWanted)
        {
            clickcount++;
            giftmove = true;
            if (HasGiftArrived) Sparkle(endpos.Position);
        }
        Release(thing);
        Analytics.Express_GifePeopleNumbers();
        Send(Events.TRY_ROLLBACK_TARGET_UNIT, thing.UnitIndex);
        if (thing.PlacerHolder == this) thing.FallOff();    // it can't be reset, and would stay inside the machine
    }

    void Release(TazuPlacerDecoratorBase thing)
    {
        foreach (var shape in target[thing]) shape.Enabled = true;
        target.Remove(thing);
    }

    void MoveGift()
    {
        if (!HasGiftArrived)
        {
            Push(gift);
            if (target.Count > 0) right.Move();
        }
        else if (target.Count == 0)
        {
            giftmove = false;
            View.Get<TouchShape>()!.Enabled = true;
            EndLoopSound();
        }
    }

    IEnumerator ChangeFace(bool happy)
    {
        (Find("happy").Active, Find("normal").Active, Find("uphappy").Active) = (happy, false, !happy);
        yield return Wait.Seconds(SecondsOfFace);
        (Find("happy").Active, Find("normal").Active, Find("uphappy").Active) = (false, true, false);
    }

    static void Push(Node node) => node.LocalPosition += new Vector3(WayInTick, 0, 0);

    /// <summary>Two pictures that run to the right; one that has gone a whole length past the second starts again.</summary>
    sealed class Belt(Node first, Node second, float overlap)
    {
        readonly Node[] pieces = [first, second];
        readonly Vector3 middle = second.LocalPosition;
        readonly float length = (second.Get<Sprite>()?.Picture?.Place.Size.X ?? 0) - overlap;

        public void Move()
        {
            foreach (var piece in pieces)
            {
                Push(piece);
                if (piece.LocalPosition.X >= middle.X + length) piece.LocalPosition = middle with { X = middle.X - length };
            }
        }
    }
}
