using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A tree that never runs out: a tap shakes it, and then a new fruit lies at its foot.</summary>
[Needs<Armature>]
public sealed class Click_Drop_fruit_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const int Fruit = 32056;
    const string Idle = "hd", Shaking = "dj";

    Armature ani = null!;

    public override void InitBehaviour()
    {
        ani = Find<Armature>();
        ani.Completed += OnEndEventPlayer;
        OnTap(() =>
        {
            if (ani.LastClip != Shaking) ani.Play(Shaking, times: 1);
        });
    }

    void OnEndEventPlayer(string clip)
    {
        ani.Play(Idle);
        if (clip == Shaking) LetFall(Produce(Fruit, View.Position));
    }
}
