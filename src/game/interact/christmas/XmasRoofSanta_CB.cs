using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Santa is stuck in the chimney. Tap him, and he throws a present down from there.</summary>
[Needs<Armature>]
public sealed class XmasRoofSanta_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const string HD_ANIM_NAME = "hd", DJ_ANIM_NAME = "dj";

    /// <summary>The hand from which a present flies.</summary>
    const string TAR_BONE_NAME = "09";

    [Sound] const int Heave = 3723;

    /// <summary>The unit rows of his presents.</summary>
    public static readonly IReadOnlyList<int> GiftIds =
        [37189, 37190, 37192, 37194, 37196, 37198, 37200, 37202, 37204, 37206, 37208, 37210];

    Routine? toss;

    public override void InitBehaviour()
    {
        Find<Armature>().Play(HD_ANIM_NAME);
        OnTap(() =>
        {
            if (toss is not { IsOver: false }) toss = Run(Throw(Find<Armature>(), FindBone(TAR_BONE_NAME)));
        });
    }

    IEnumerator Throw(Armature santa, Node tarBone)
    {
        santa.Play(DJ_ANIM_NAME, times: 1);
        if (Produce(Chance.OneOf(GiftIds), tarBone.Position with { Z = 0 }) is { } gift)
        {
            LetFall(gift);
            Stars(tarBone.Position);
        }
        PlaySound(Heave);
        yield return Wait.Until(() => santa.IsCompleted);
        santa.Play(HD_ANIM_NAME);
    }
}
