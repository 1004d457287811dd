namespace QuorrinWorld.Engine;

enum Wish
{
    Play,
    Pause,
    Stop,
}

/// <summary>
/// One playback of a sound. The main thread sets the wanted state; the sound card's thread ramps the volume towards it, so that
/// nothing clicks.
/// </summary>
sealed class Voice(SoundSource source, Recording? recording, float seconds)
{
    // change of loudness from one frame to the next: the stroke of a drum must stay a stroke, all else takes 6 ms
    const float Attack = 1 / 32f, Fade = 1 / 256f;

    /// <summary>Equal sounds that begin within so many seconds are heard as one. Ten fingers of two flat hands start ten.</summary>
    const float AtOnce = 0.05f;

    readonly int rate = recording?.Rate ?? Mixer.SampleRate;
    readonly double length = recording?.Length ?? seconds * Mixer.SampleRate;

    double position;    // in frames of the recording
    float loudness, slope = Attack, farewell = Fade;
    volatile Samples? samples;
    volatile Wish wish;
    volatile bool isOver;
    bool isDouble;

    public SoundSource Source => source;

    public Wish Wish
    {
        get => wish;
        set => wish = value;
    }

    public bool IsOver => isOver;

    Recording? Heard => recording;

    float Volume => source.Mute ? 0 : source.Volume;

    /// <summary>Asks the voice to fade out within so many seconds.</summary>
    public void End(float fadeSeconds)
    {
        farewell = Math.Min(Fade, 1 / (fadeSeconds * Mixer.SampleRate));
        wish = Wish.Stop;
    }

    /// <summary>Starts decoding the recording. Called on the main thread.</summary>
    public void GetReady() => samples ??= recording?.Listen() ?? Samples.None;

    /// <summary>Advances the voice without mixing, when there is no sound card.</summary>
    public void Skip(float seconds)
    {
        if (wish == Wish.Play) Advance(seconds * rate * source.Pitch);
        else isOver |= wish == Wish.Stop;
    }

    /// <summary>
    /// Keeps the voice silent while one that began earlier plays the same recording at once with it, or loops it as well. The same waves
    /// twice are no second sound, only a louder one.
    /// </summary>
    public void GiveWay(ReadOnlySpan<Voice> earlier)
    {
        isDouble = false;
        foreach (var other in earlier) isDouble |= !other.isDouble && other.StandsFor(this);
    }

    bool StandsFor(Voice later)
    {
        if (recording == null || recording != later.Heard) return false;
        if (wish != Wish.Play || isOver || Volume < later.Volume) return false;
        return source.Loop ? later.Source.Loop : Math.Abs(position - later.position) < AtOnce * rate;
    }

    /// <summary>Adds the voice's samples to the mix.</summary>
    public void Mix(Span<float> stereo)
    {
        if (samples is not { } sound || isOver) return;
        var step = (double)source.Pitch * rate / Mixer.SampleRate;
        var volume = isDouble ? 0 : Volume;
        var beginOfEnd = source.Loop ? double.PositiveInfinity : length - step / Fade;
        var wished = wish;
        for (var i = 0; i < stereo.Length && !isOver; i += 2)
        {
            var wanted = wished == Wish.Play && position < beginOfEnd ? volume : 0;
            var fall = wished == Wish.Stop && position < beginOfEnd ? farewell : Fade;
            loudness = loudness < wanted ? Math.Min(loudness + slope, wanted) : Math.Max(loudness - fall, wanted);
            if (loudness == wanted) slope = Fade;
            if (loudness == 0 && wished != Wish.Play)
            {
                isOver = wished == Wish.Stop;
                return;
            }
            if (!sound.TryRead(position, source.Loop, out var left, out var right)) return;
            stereo[i] += left * loudness;
            stereo[i + 1] += right * loudness;
            Advance(step);
        }
    }

    void Advance(double frames)
    {
        position += frames;
        if (position < length) return;
        if (source.Loop) position %= length;
        else isOver = true;
    }
}
