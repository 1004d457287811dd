using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A face that blinks every few seconds. The first child of its drawing is the open eyes, the second the shut ones.</summary>
public sealed class Eyes_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const float ShortPause = 5, LongPause = 6, SecondsShut = 0.2f;

    public override void InitBehaviour() => Run(Blink(View.Children[0], View.Children[1]));

    /// <summary>Watches the clock itself, because every <see cref="Wait"/> allocates, and nobody touches a face that blinks.</summary>
    internal static IEnumerator Blink(Node open, Node shut)
    {
        var world = World.Current;
        for (var isOpen = true; ; isOpen = !isOpen)
        {
            var pause = !isOpen ? SecondsShut : world.Random.Next(2) == 1 ? LongPause : ShortPause;
            for (var until = world.Clock.Game + pause; world.Clock.Game < until;) yield return null;
            (open.Active, shut.Active) = (!isOpen, isOpen);
        }
    }
}
