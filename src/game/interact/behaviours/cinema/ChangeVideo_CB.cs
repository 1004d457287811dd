using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A screen of trailers: each tap starts the next child of "allvideo", and the tap after the last one ends the show.</summary>
[Needs("allvideo")]
public class ChangeVideo_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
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

    /// <summary>Whether the last film is shown, after which a tap ends the show.</summary>
    protected bool IsLastShown => index == films.Length;

    protected virtual void OnClickHandle()
    {
        if (IsLastShown)
        {
            HideFilm();
            index = 0;
            return;
        }
        if (index > 0) Run(WaitToShow(now: index - 1));
        var film = films[index++];
        film.Active = true;
        film.Get<Animator>()?.Rewind();
    }

    /// <summary>Hides the present film at once. The next tap still starts the one after it.</summary>
    protected void HideFilm()
    {
        if (index > 0) films[index - 1].Active = false;
    }

    /// <summary>Hides a film after the overlap, unless quick taps have come round to it again.</summary>
    IEnumerator WaitToShow(int now)
    {
        yield return Wait.Seconds(Overlap);
        if (now != index - 1) films[now].Active = false;
    }
}
