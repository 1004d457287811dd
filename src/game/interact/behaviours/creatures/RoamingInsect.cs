using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Base of the insects that rest, and now and then go to a chance point between the corners "left" and "right".</summary>
public abstract class RoamingInsect(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const string Resting = "hd";
    const float SecondsBetweenWishes = 1;

    static readonly Vector3 lflip = new(-1, 1, 1);

    /// <summary>Starts to roam.</summary>
    /// <param name="body">The node with the insect's armature.</param>
    /// <param name="seconds">The least and the most that one move takes.</param>
    protected void Roam(string body, string moving, Vector2 seconds, bool isDrawnFacingRight) =>
        Run(Roaming(Find(body).Get<Armature>()!, moving, seconds, isDrawnFacingRight));

    IEnumerator Roaming(Armature ani, string moving, Vector2 seconds, bool isDrawnFacingRight)
    {
        var (leftdown, rightup) = (Find("left"), Find("right"));
        while (true)
        {
            for (var pause = new Countdown(SecondsBetweenWishes); !pause.IsOver;) yield return null;
            if (Chance.OneIn(2)) continue;

            var (from, to) = (ani.Node.Position, Chance.Between(leftdown.Position, rightup.Position));
            ani.Play(moving);
            ani.Node.LocalScale = to.X > from.X == isDrawnFacingRight ? Vector3.One : lflip;
            for (var move = new Countdown(Chance.Between(seconds.X, seconds.Y)); !move.IsOver;)
            {
                yield return null;
                ani.Node.Position = Vector3.Lerp(from, to, move.Part);
            }
            ani.Play(Resting);
        }
    }
}

/// <summary>A bee that darts from flower to flower.</summary>
[Needs("left", "right", "bee"), Needs<Armature>("bee")]
public sealed class Bee_Fly_CB(ITazuUnit inner, int behaviourId) : RoamingInsect(inner, behaviourId)
{
    public override void InitBehaviour() => Roam("bee", moving: "dj", seconds: new(0.5f, 1), isDrawnFacingRight: false);
}

/// <summary>A ladybird that crawls about.</summary>
[Needs("left", "right", "bug"), Needs<Armature>("bug")]
public sealed class Ladybird_CB(ITazuUnit inner, int behaviourId) : RoamingInsect(inner, behaviourId)
{
    public override void InitBehaviour() => Roam("bug", moving: "zou", seconds: new(6, 10), isDrawnFacingRight: true);
}
