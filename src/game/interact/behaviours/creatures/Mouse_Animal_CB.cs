using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A mole: at a tap it starts, ducks into its hill, and comes up again a few seconds later.</summary>
[Needs<Armature>]
public sealed class Mouse_Animal_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public const string normal = "hd", action = "dj";

    const float Depth = 1, SecondsOfMove = 0.5f;

    static readonly float[] SecondsDown = [3, 4, 5];

    Routine? hiding;

    public override void InitBehaviour() => OnTap(() =>
    {
        if (hiding is not { IsOver: false }) hiding = Run(Hide(Find<Armature>()));
    });

    IEnumerator Hide(Armature mouse)
    {
        var top = View.LocalPosition.Y;
        mouse.Play(action, times: 1);
        yield return Wait.Until(() => mouse.IsCompleted);
        mouse.Play(normal);
        View.MoveLocalY(top - Depth, SecondsOfMove);
        yield return Wait.Seconds(Chance.OneOf(SecondsDown));
        yield return View.MoveLocalY(top, SecondsOfMove);
    }
}
