using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>The makers' logo. A tap skips it, and a logo that can't be played is over at once.</summary>
public sealed class OrbelinAnim : Component
{
    const string Clip = "logo";

    static OrbelinAnim? instance;

    /// <summary>The logo has been played or skipped.</summary>
    public event Action? onAnimFin;

    public static OrbelinAnim Instance => instance ??= World.Find<OrbelinAnim>(inactiveToo: true)!;

    public void PlayAnim()
    {
        Node.Active = true;
        if (Node.Find("bg")?.Get<Button>() is { } skip) skip.Clicked += Finish;
        if (Node.GetBelow<Armature>() is { } logo && logo.Play(Clip, times: 1)) logo.Completed += _ => Finish();
        else Finish();
    }

    protected override void OnDestroyed() => instance = null;

    void Finish()
    {
        if (!Node.Active) return;
        Node.Active = false;
        onAnimFin?.Invoke();
    }
}
