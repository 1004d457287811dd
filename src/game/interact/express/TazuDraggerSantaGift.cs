using System.Collections;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A Christmas gift is carried like any thing, and opens when its ribbon is pulled until it tears.</summary>
[Needs<PolygonShape>("bandcol"), Needs<Line>("casebase/band"), Needs<Armature>]
[Reads("look", nameof(tazuDraggerBehaviourItem.relatedStrVals))]
public sealed class TazuDraggerSantaGift(ITazuUnit inner, int behaviourId) : TazuDraggerNormal(inner, behaviourId)
{
    const string IDLE_ANIM_NAME = "huan", DRAG_ANIM_NAME = "dj";

    /// <summary>The part of the armature that shows the box, in the look that the row names.</summary>
    const string TARGET_SLOT_NAME = "liwuhe";

    const float BAND_TEAROUT_THRESHOLD = 2, SnapBackSeconds = 0.5f;

    /// <summary>The size of the box with a slack ribbon, and with one that is about to tear.</summary>
    static readonly Vector2 ScaleRange = new(1, 1.3f);

    PolygonShape colBand = null!;
    Node casebase = null!;
    Line bandline = null!;
    Armature dbanim = null!;

    /// <summary>The finger that holds the ribbon.</summary>
    TazuGesture? Curgesture;

    /// <summary>While the ribbon is pulled or snaps back, and for good once it is torn.</summary>
    bool isBusy;

    public override void InitBehaviour()
    {
        base.InitBehaviour();
        (colBand, casebase) = (Find("bandcol").Get<PolygonShape>()!, Find("casebase"));
        (bandline, dbanim) = (Find("casebase/band").Get<Line>()!, Find<Armature>());
        var box = dbanim.Slot(TARGET_SLOT_NAME);
        box?.Index = box.IndexOf(Row.relatedStrVals.FirstOrDefault());
        dbanim.Play(IDLE_ANIM_NAME);
        FollowFinger(down: TouchStartBandHandle, up: _ => Curgesture = null, on: colBand.Node);
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        CanBeDragged && (hit.value.Shape == DragCollider || hit.value.Shape == colBand);

    void TouchStartBandHandle(TazuGesture gesture)
    {
        if (isBusy) return;
        (isBusy, Curgesture) = (true, gesture);
        Run(Pull());
    }

    IEnumerator Pull()
    {
        var shake = casebase.Shake(4, new Vector2(0.03f), swingsPerSecond: 18).Endless();
        dbanim.Play(DRAG_ANIM_NAME, times: 1);
        var isTorn = false;
        while (!isTorn && Curgesture != null)
        {
            Stretch(bandline.Node.PointToLocal(Curgesture.WorldPos));
            isTorn = Length > BAND_TEAROUT_THRESHOLD;
            if (!isTorn) yield return null;
        }

        var end = bandline.Points[1];
        yield return Tween.Value(View, 0, 1, SnapBackSeconds, part =>
        {
            var place = Vector2.Lerp(end, bandline.Points[0], part);
            if (isTorn) bandline.Points[1] = place;
            else Stretch(place);
        }).SetEase(Ease.OutQuad);
        shake.Rewind();
        shake.Kill();
        if (UnitInScene == null)
        {
            isTorn = false;    // a character has carried it to the strip, where nothing can be unpacked
            Stretch(bandline.Points[0]);
        }
        isBusy = isTorn;
        if (!isTorn) yield break;

        Puff(View.Position);
        Send(Events.TAKE_THE_ITEM_FROM_THE_GIFT_CASE, UnitIndex);
        Analytics.Xmas_OpenGiftTimes();
    }

    float Length => Vector2.Distance(bandline.Points[0], bandline.Points[1]);

    /// <summary>Moves the ribbon's free end. The box swells the more, the longer the ribbon.</summary>
    void Stretch(Vector2 end)
    {
        bandline.Points[1] = end;
        var part = MathF.Min(Length / BAND_TEAROUT_THRESHOLD, 1);
        casebase.LocalScale = new Vector3(float.Lerp(ScaleRange.X, ScaleRange.Y, part));
    }
}
