using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A newt that spits water into the bath. Each tap makes the water another colour, four in turn.</summary>
[Needs<Armature>]
public sealed class Color_Water_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const int Colors = 4;

    [Sound] const int Running = 3402;

    int index;

    public override void InitBehaviour()
    {
        LoopSound(Running);
        OnTap(OnClickHandle);
    }

    void OnClickHandle()
    {
        index = (index + 1) % Colors;
        Analytics.Express_TapClick();
        Send(Events.CHANGE_WATER_POOL_COLOR, index);
        Find<Armature>().Play(index == 0 ? "hd" : $"hd_{index}");
    }
}
