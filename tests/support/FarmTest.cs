using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A story that begins on the farm.</summary>
public abstract class FarmTest : MealTest
{
    protected const int Farm = 32;

    protected FarmTest() => Enter(Farm);

    protected static int CountOf(string name) => All(name).Count();

    /// <summary>Closes the window at once, and comes back the next day.</summary>
    /// <returns>The sounds that have played once on arrival.</returns>
    protected HashSet<int> ComeBackTomorrow()
    {
        Reopen();
        return SoundsOfArrival(() => Enter(Farm), seconds: 6);
    }

    /// <summary>Puts a finger on a fixed thing and pulls upwards.</summary>
    protected Finger Pull(string name)
    {
        GoTo(Thing(name).Place().X);
        var finger = new Finger(World).Touch(Thing(name));
        for (var i = 0; i < 10; i++) finger.Move(finger.Place + new Vector2(0, 20));
        return finger;
    }

    /// <summary>Makes a thing that a child would have brought along or worked for, and lets it fall.</summary>
    protected ITazuUnit Conjure(int row, Vector2 place)
    {
        var thing = TazuInteractUtils.Instance.GenerateSceneUnit(row, Manager.CurScene)!;
        thing.UnitView.TrsTazu.Position = new(place, 0);
        Events.UNIT_PLACE_INVALID_TRY_TO_DROP.Send(thing.UnitIndex);
        Do("wait 1");
        return thing;
    }
}
