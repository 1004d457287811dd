using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Bench;

/// <summary>What an hour of scribbling costs, against an empty board: a frame while a child draws on, a visit, and the file.</summary>
static class Scribbling
{
    public const string Word = "board";

    const int School = 15, LinesOfAnHour = 3600, PointsOfALine = 60, Rounds = 40, Strokes = 20;

    static TazuInteractManager Manager => TazuInteractManager.Instance;

    static DrawingBoard_CB Board => Manager.CurScene!.SceneUnitDict.Values
        .Select(unit => unit.GetTargetBehaviourDecorator<DrawingBoard_CB>()).OfType<DrawingBoard_CB>().First();

    public static void Measure()
    {
        using var game = new BenchGame($"scene {School}", "wait 1");
        using var window = Painting.OpenWindow();
        var picture = new LastingPicture(window.Gl);
        var dice = new Random(1);
        foreach (var count in (int[])[0, LinesOfAnHour])
        {
            for (var i = 0; i < count; i++)
            {
                var line = Board.AddLine(1 + i % (Board.LineTmpls.Count - 1))!;
                line.AddNodes(Scribble(dice).ConvertAll(point => new Vector3(point, 0)).ToArray());
            }
            var visit = Best.Of(3, () =>
            {
                Manager.LeaveScene();
                Manager.ChangeToScene(School);
                Frame();
            })[0];
            var resting = Best.Of(Rounds, Frame)[0];
            var strokes = Enumerable.Range(0, Strokes).Select(_ => Stroke().ToList()).ToList();
            var (usual, longest) = (strokes.Min(frames => frames.Average()), strokes.Max(frames => frames[0]));
            var file = game.World.Saves.Files.Single(each => each.Key.StartsWith("scene/drawingboard/")).Value;
            Console.WriteLine($"{count} lines, {file.Length / 1000} kB: a frame {resting:0.0} ms, while drawing {usual:0.0} ms, "
                + $"the slowest start of a stroke {longest:0.0} ms; leaving and entering {visit:0} ms");
        }

        IEnumerable<double> Stroke()
        {
            var line = Board.AddLine(1)!;
            Manager.CurScene!.ReorderFromBegin();
            foreach (var point in Scribble(dice))
            {
                line.AddNode(point);
                yield return Best.Of(1, Frame)[0];
            }
        }

        void Frame()
        {
            game.World.Tick();
            picture.Show(game.World, new PixelArea(0, 0, Screen.StandardWidth, Screen.StandardHeight), afresh: false);
            window.Gl.Finish();
        }
    }

    /// <summary>A second of a wandering finger.</summary>
    static List<Vector2> Scribble(Random dice)
    {
        const float Step = 0.06f, Wobble = 0.6f;
        var area = Board.UnitView.TrsTazu.GetBelow<SpriteMask>()!.Bounds;
        var (point, heading) = (area.Min + area.Size * new Vector2(dice.NextSingle(), dice.NextSingle()), dice.NextSingle() * MathF.Tau);
        return [.. Enumerable.Range(0, PointsOfALine).Select(_ =>
        {
            heading += (dice.NextSingle() - 0.5f) * Wobble;
            return point = Vector2.Clamp(point + Step * new Vector2(MathF.Cos(heading), MathF.Sin(heading)), area.Min, area.Max);
        })];
    }
}
