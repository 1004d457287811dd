using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>Lets the clips of a robot's <c>animator</c> make its armature greet: <c>robotgreeting</c>.</summary>
public sealed class FloorRobotAnim : Script, IConfigurable
{
    const string Idle = "hd", Greeting = "dj";

    Armature? dbanim;

    public void Read(Settings settings) { }

    protected override void Start()
    {
        dbanim = Node.GetBelow<Armature>(inactiveToo: true);
        Node.Get<Animator>()?.Called += word =>
        {
            if (word == nameof(OnHelloRobotStart)) OnHelloRobotStart();
            if (word == nameof(OnHelloRobotShow)) OnHelloRobotShow();
            if (word == nameof(OnHelloRobotEnd)) OnHelloRobotEnd();
        };
    }

    public void OnHelloRobotStart() => dbanim?.Play(Idle);

    public void OnHelloRobotShow() => dbanim?.Play(Greeting, times: 3);

    public void OnHelloRobotEnd() => dbanim?.Play(Idle);
}
