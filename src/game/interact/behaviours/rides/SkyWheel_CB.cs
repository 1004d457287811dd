using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The big wheel. Its cabins are the units that it holds: each hangs upright on the hook of the same index.</summary>
[Needs(Wheel, WheelBulbs, Hooks, Cabins)]
public sealed class SkyWheel_CB(ITazuUnit inner, int behaviourId) : FairgroundRide(inner, behaviourId)
{
    const string Wheel = "wheel", WheelBulbs = $"{Wheel}/{Bulbs}", Hooks = $"{Wheel}/allpoint", Cabins = "holdRoot/polygon/holdarea";
    const float DegreesPerTick = 0.4f;

    [Sound] const int Music = 2114;

    Node wheel = null!, allpoint = null!, holdarea = null!;
    bool isturning;

    protected override string BulbsPath => WheelBulbs;

    protected override void InitState()
    {
        base.InitState();
        (wheel, allpoint, holdarea) = (Find(Wheel), Find(Hooks), Find(Cabins));
        EachTick(Turn);
    }

    protected override void TryToPlay()
    {
        isturning = true;
        LightUp(Music);
    }

    protected override void TryToStop()
    {
        isturning = false;
        base.TryToStop();
    }

    void Turn()
    {
        if (!isturning || holdarea.Children.Count != allpoint.Children.Count) return;
        wheel.LocalAngle = (wheel.LocalAngle + DegreesPerTick) % 360;
        for (var i = 0; i < allpoint.Children.Count; i++) holdarea.Children[i].Position = allpoint.Children[i].Position;
    }
}
