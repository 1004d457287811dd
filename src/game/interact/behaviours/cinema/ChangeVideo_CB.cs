using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A screen of trailers: each tap starts the next child of "allvideo", and the tap after the last one ends the show.</summary>
[Needs("allvideo")]
public sealed class ChangeVideo_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    /// <summary>How long a film stays behind the next one, so that the screen never flickers.</summary>
    const float Overlap = 0.3f;

    Node[] films = [];

    /// <summary>The film that the next tap starts.</summary>
    int index;

    public override void InitBehaviour()
    {
        films = [.. Find("allvideo").Children];
        OnTap(OnClickHandle);
    }

    void OnClickHandle()
    {
        if (index == films.Length)
        {
            films[^1].Active = false;
            index = 0;
            return;
        }
        if (index > 0) Run(WaitToShow(now: index - 1));
        var film = films[index++];
        film.Active = true;
        film.Get<Animator>()?.Rewind();
    }

    /// <summary>Hides a film after the overlap, unless quick taps have come round to it again.</summary>
    IEnumerator WaitToShow(int now)
    {
        yield return Wait.Seconds(Overlap);
        if (now != index - 1) films[now].Active = false;
    }
}
