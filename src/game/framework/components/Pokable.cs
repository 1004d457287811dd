using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Answers a finger with a pop and a little wobble: for whoever looks alive and has nothing else to do.</summary>
public sealed class Pokable : Component, IPointerListener, IConfigurable
{
    const float Seconds = 0.5f, Softness = 0.13f;

    float height;
    Tween? wobble;

    public void Read(Settings settings) { }

    public bool OnPointer(PointerPhase phase, PointerEvent pointer)
    {
        if (phase == PointerPhase.Down) Poke(isHeard: true);
        return phase is PointerPhase.Down or PointerPhase.Up or PointerPhase.Click;
    }

    public void Poke(bool isHeard)
    {
        if (isHeard) Extensions.PlaySound(World.Random.GetItems(GameConfig.ClickAudioIds, 1)[0]);
        if (wobble is not { IsOver: false }) height = Node.LocalScale.Y;
        wobble?.Kill();
        wobble = Tween.Value(Node, 0, 1, Seconds, part => Node.LocalScale = Node.LocalScale with { Y = height * HeightAt(part) }).SetEase(Ease.Linear);
    }

    /// <summary>Down, up, and down again a little.</summary>
    static float HeightAt(float part) => 1 - Softness * MathF.Sin(3 * MathF.PI * part) * (1 - part);
}
