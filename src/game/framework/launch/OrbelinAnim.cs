using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>The makers' logo. A tap skips it, and a logo that can't be played is over at once.</summary>
public sealed class OrbelinAnim : Component
{
    const string Clip = "logo", Sound = "audio/tunes/logo";

    static OrbelinAnim? instance;

    readonly SoundSource sound = World.Mixer.CreateSource();

    /// <summary>The logo has been played or skipped.</summary>
    public event Action? onAnimFin;

    public static OrbelinAnim Instance => instance ??= World.Find<OrbelinAnim>(inactiveToo: true)!;

    public void PlayAnim()
    {
        Node.Active = true;
        if (Node.Find("bg")?.Get<Button>() is { } skip) skip.Clicked += Finish;
        if (Node.GetBelow<Armature>() is not { } logo || !logo.Play(Clip, times: 1))
        {
            Finish();
            return;
        }
        logo.Completed += _ => Finish();
        sound.Clip = World.Assets.Load<SoundClip>(Sound);
        sound.Play();
    }

    protected override void OnDestroyed()
    {
        World.Mixer.Release(sound);
        instance = null;
    }

    void Finish()
    {
        if (!Node.Active) return;
        Node.Active = false;
        onAnimFin?.Invoke();
    }
}
