using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A face that blinks every few seconds. The first child of its drawing is the open eyes, the second the shut ones.</summary>
public sealed class Eyes_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const float ShortPause = 5, LongPause = 6, SecondsShut = 0.2f;

    public override void InitBehaviour() => Run(Blink(View.Children[0], View.Children[1]));

    internal static IEnumerator Blink(Node open, Node shut)
    {
        for (var isOpen = true; ; isOpen = !isOpen)
        {
            var seconds = !isOpen ? SecondsShut : World.Current.Random.Next(2) == 1 ? LongPause : ShortPause;
            for (var pause = new Countdown(seconds); !pause.IsOver;) yield return null;
            (open.Active, shut.Active) = (!isOpen, isOpen);
        }
    }
}
