using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The swap machine's box: each touch takes out one earned present, and after the last the box goes back.</summary>
[Needs("gift", "endpos"), Needs<TouchShape>("/")]
[Reads("presents", nameof(tazuCustomBehaviourItem.relatedIntVals), typeof(tazuUnitItem))]
public sealed class Click_Create_Box(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    [Sound] const int Unpacking = 3219;

    /// <summary>Where the box waits.</summary>
    static readonly Vector3 middlepos = new(0, 1.7f, 0);

    TouchShape mycollider => field ??= View.Get<TouchShape>()!;

    public override void InitBehaviour()
    {
        mycollider.Enabled = false;
        OnTouch(Click);
    }

    void Click(TazuGesture gesture)
    {
        var endpos = Find("endpos").Position;
        PlaySound(Unpacking);
        Sparkle(endpos);
        LetFall(Produce(Chance.OneOf(Row.relatedIntVals), endpos));

        TazuHolderGift.clickcount = Math.Max(0, TazuHolderGift.clickcount - 1);
        mycollider.Enabled = TazuHolderGift.clickcount > 0;
        if (!mycollider.Enabled) Find("gift").LocalPosition = middlepos;
    }
}
