using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A fireplace: a touch lights a small fire or puts it out, and a log makes a big one. Each burns down by itself.</summary>
[Needs<Particles>("fire")]
public sealed class Stove_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    const float SecondsToBurn = 3;

    [Sound] const int Hiss = 3403, Crackle = 3404;

    /// <summary>Half the width of the flames, and how many rise in a second.</summary>
    static readonly (float Radius, float Rate) Small = (0.1f, 30), Big = (0.34f, 100);

    Particles fire = null!;
    Routine? burning;

    /// <summary>The fireplace of this scene.</summary>
    public static Stove_CB? instence => Living<Stove_CB>.All.LastOrDefault();

    public override void InitBehaviour()
    {
        AtEnd(Living<Stove_CB>.Add(this));
        fire = Find("fire").Get<Particles>()!;
        fire.Stop();
        OnTouch(_ => LightOrPutOut());
        On(Events.ADD_SOME_WOOD, RemoveFur);
    }

    void LightOrPutOut()
    {
        Analytics.Express_StoveClick();
        if (burning is not { IsOver: false }) Light(Small);
        else
        {
            burning.Stop();
            PlaySound(Hiss);
            DieDown();
        }
    }

    void RemoveFur(bool isWood)
    {
        if (isWood) Light(Big);
    }

    void Light((float Radius, float Rate) flames)
    {
        burning?.Stop();
        (fire.Area, fire.Rate) = (fire.Area with { X = 2 * flames.Radius }, flames.Rate);
        LoopSound(Crackle);
        burning = Run(Burn());
    }

    IEnumerator Burn()
    {
        fire.Play();
        yield return Wait.Seconds(SecondsToBurn);
        DieDown();
    }

    void DieDown()
    {
        fire.Stop();
        EndLoopSound();
    }
}

/// <summary>A log: held into the fireplace it goes up in flames, and the basket has another one.</summary>
public sealed class TazuDraggerFireWood(ITazuUnit inner, int behaviourId) : HoverTool(inner, behaviourId)
{
    protected override void ExtarDraggingHandle(TazuGesture gesture)
    {
        if (!IsOver(Stove_CB.instence)) return;
        Send(Events.ADD_SOME_WOOD, true);
        SendHome();
    }
}
