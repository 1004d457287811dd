using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>An animal out of an egg: it appears, idles, and answers a touch that doesn't drag it.</summary>
[Needs<Armature>]
[Reads("sound", nameof(tazuDraggerBehaviourItem.relatedIntVals), typeof(tazuAudioItem))]
public sealed class TazuDraggerHatchAnimals_ForestIsland(ITazuUnit inner, int behaviourId) : TazuDraggerDecorator(inner, behaviourId)
{
    public const string SHOW_ANIM_NAME = "chu", HD_ANIM_NAME = "hd", CLICK_ANIM_NAME = "dj";

    Armature dbanim = null!;

    public override void InitBehaviour()
    {
        dbanim = Find<Armature>();
        dbanim.Completed += clip =>
        {
            if (clip is SHOW_ANIM_NAME or CLICK_ANIM_NAME) dbanim.Play(HD_ANIM_NAME);
        };
        dbanim.Play(SHOW_ANIM_NAME, times: 1);
    }

    protected override void TouchEndHandle(TazuGesture gesture)
    {
        if (IsTap(gesture) && dbanim.LastClip == HD_ANIM_NAME)
        {
            if (Row.relatedIntVals is [var voice, ..]) PlaySound(voice);
            dbanim.Play(CLICK_ANIM_NAME, times: 1);
        }
        base.TouchEndHandle(gesture);
    }
}

/// <summary>Such an animal is put down like anything that a character can hold.</summary>
public sealed class TazuPlacerHatchAnimals_ForestIsland(ITazuUnit inner, int behaviourId) : TazuPlacerRoleRelated(inner, behaviourId);
