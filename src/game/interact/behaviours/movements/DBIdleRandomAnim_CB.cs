namespace QuorrinWorld.Interact;

/// <summary>A figure that idles, and answers a tap with one of its other clips. Each clip may have a sound of its own.</summary>
public sealed class DBIdleRandomAnim_CB(ITazuUnit inner, int behaviourId) : ClickChangeDBAnim_CB(inner, behaviourId)
{
    protected override void OnAnswerBegun(string clip)
    {
        Send(Events.TRIGGER_DBIDLE_RANDOMANIM_EVENT, UnitIndex);
        PlaySoundOf(clip);
    }

    protected override void OnAnswerEnded() => PlaySoundOf(Idle);

    void PlaySoundOf(string clip)
    {
        if (Row.relatedIntVals is [_, ..] sounds) PlaySound(sounds[Array.IndexOf(Row.relatedStrVals, clip)]);
    }
}
