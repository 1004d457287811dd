using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Bench;

/// <summary>A whole tap in a crowded room, with picking up and putting down, against the ray that finds what is under the finger.</summary>
static class Touching
{
    public const string Word = "touch";

    const int Units = 500, Pile = GameConfig.RAYCAST_MAX_NUMBER;
    const int Rounds = 100, Touches = 10;

    static readonly Vector2 finger = new(Screen.StandardWidth / 2f, Screen.StandardHeight / 2f);

    static TazuInteractManager Manager => TazuInteractManager.Instance;

    public static void Measure()
    {
        Measure("things", IsPlainThing);
        Measure("characters", unit => unit.GetTargetBehaviourDecorator<TazuPlacerRole>() != null);
    }

    /// <param name="isOfKind">Picks the unit to copy. A scene that has none takes that of the scene before it.</param>
    static void Measure(string kind, Func<ITazuUnit, bool> isOfKind)
    {
        int? toy = null;
        Scenes.ReportWorst($"a tap among {Units} {kind}", "the bare ray", scene =>
        {
            using var game = new BenchGame($"scene {scene.id}");
            toy = Manager.CurScene!.SceneUnitDict.Values.Where(isOfKind).FirstOrDefault(CanBeCarried)?.TazuUnitCfg.id ?? toy;
            return Measure(game, Crowd(toy!.Value));
        });
    }

    /// <summary>Not a food, which a tap would cut, nor anything else that does more than being carried.</summary>
    static bool IsPlainThing(ITazuUnit unit) =>
        unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>()?.GetType() == typeof(TazuDraggerNormal)
        && unit.GetTargetBehaviourDecorator<TazuHolderDecorator>() == null;

    static bool CanBeCarried(ITazuUnit unit) => unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>()?.DragCollider != null;

    /// <summary>Fills the scene with copies of one thing, out of the finger's way. Returns the shapes of those for the pile.</summary>
    static List<TouchShape> Crowd(int toy)
    {
        var scene = Manager.CurScene!;
        var shapes = new List<TouchShape>();
        while (shapes.Count < Pile || scene.SceneUnitDict.Count < Units)
        {
            var unit = TazuInteractUtils.Instance.GenerateNewUnit(toy, scene, null, ifSceneUnit: true)!;
            unit.UnitView.TrsTazu.Position = Manager.TazuCam.ScreenToWorld(finger) + new Vector3(20 + shapes.Count * 0.01f, 0, 0);
            shapes.Add(unit.GetTargetBehaviourDecorator<TazuDraggerDecorator>()!.DragCollider!);
        }
        return shapes[..Pile];
    }

    static Result Measure(BenchGame game, List<TouchShape> pile)
    {
        var (world, hits, found) = (game.World, new RayHit[Pile], 0);
        var times = Best.Of(Rounds, PileUp, Ray, Tap);
        if (found < Pile) throw new InvalidOperationException($"the finger has found only {found} things");
        return new Result(times[2] / times[1], $"{times[2] / Touches * 1000:0} microseconds on a pile of {found}");

        // The sounds of the last round end, and what has fallen comes back under the finger
        void PileUp()
        {
            game.Do("wait 0.5");
            var middle = Manager.TazuCam.ScreenToWorld(finger).AsVector2();
            foreach (var shape in pile) Manager.UnitOf(shape)!.UnitView.TrsTazu.Position += new Vector3(middle - shape.Bounds.Center, 0);
        }

        void Ray()
        {
            for (var i = 0; i < Touches; i++) found = world.TouchShapes.Ray(Manager.TazuCam, finger, hits);
        }

        void Tap()
        {
            for (var i = 0; i < Touches; i++)
            {
                world.Fingers.Press(0, finger);
                world.Fingers.ReleaseAll();
            }
        }
    }
}
