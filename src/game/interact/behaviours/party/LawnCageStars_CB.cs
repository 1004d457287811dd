using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A cage of stars: a tap starts their animators one after the other, and the next tap stops them all.</summary>
[Needs<Animator>]
public sealed class LawnCageStars_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const float SecondsBetweenStars = 0.15f;

    List<Animator> animators = [];
    bool starState, isSwitching;

    public override void InitBehaviour()
    {
        animators = View.GetAllBelow<Animator>();
        PutOut();
        OnTap(OnClickHandle);
    }

    void OnClickHandle()
    {
        if (isSwitching) return;
        starState = !starState;
        if (starState) Run(LightUp());
        else PutOut();
    }

    IEnumerator LightUp()
    {
        isSwitching = true;
        foreach (var star in animators)
        {
            yield return Wait.Seconds(SecondsBetweenStars);
            star.Enabled = true;
        }
        isSwitching = false;
    }

    /// <summary>A clip begins with the dark star. Without the rewind a star would freeze while it shines.</summary>
    void PutOut()
    {
        foreach (var star in animators)
        {
            star.Rewind();
            star.Enabled = false;
        }
    }
}
