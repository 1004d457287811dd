/*
 * Draws on blackboards with brushes and a sponge, and checks the picture, the animation of the
 * brushes, the saved file and the cost of drawing. The constructor builds two scenes, one for each
 * kind of board, and enters the classroom. Tests either go through the fingers, with Tap on a
 * brush and then Stroke, or add lines straight to Board when they need many or exact ones. Results
 * are read as points through Picture, as draw commands through RunsOnTheBoard, as pixels through
 * OpacityAt, or as text through SavedText. Leave writes the drawing to its file, and Enter reads
 * it back.
 */
using System.Numerics;
using System.Text;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class DrawingBoardTests : PlayTest
{
    const int Classroom = 1, Foyer = 2, Blackboard = 1001, Chalks = 1002, Wall = 1003, Pens = 1004, Scratch = 7;
    /// <summary>
    /// The drawing is filed under the blackboard's unit id, so this name has to change together
    /// with Blackboard.
    /// </summary>
    const string File = "scene/drawingboard/1001.dat";

    static readonly Vector2 White = new(-2, -3), Sponge = new(0, -3), Broken = new(2, -3);

    /// <summary>
    /// The classroom has a DrawingBoardSp with a sound and the foyer a plain DrawingBoard, so that
    /// theories can run the same steps on both.
    /// </summary>
    const string Rows = """
        audio 7 scratch
        scene 1 Classroom drawing=room range=-1920,1920
          unit 1001 blackboard drawing=board
            custom DrawingBoardSp 40 sounds=scratch
          unit 1002 chalks drawing=tray at=0,300 order=1
            custom DrawingBoard_Brush 40 board=blackboard
        scene 2 Foyer drawing=room range=-1920,1920
          unit 1003 wall drawing=board
            custom DrawingBoard 40
          unit 1004 pens drawing=tray at=0,300 order=1
            custom DrawingBoard_Brush 41 board=wall
        """;

    public DrawingBoardTests()
    {
        const string Slate = """<rect x="-300" y="-200" width="600" height="400"/>""";
        Draw("room");
        Draw("board", $"""
            <g inkscape:label="base">{Slate}<polygon class="collider" points="-300,-200 300,-200 300,200 -300,200"/></g>
            <g inkscape:label="base1"><circle r="9"/></g><g inkscape:label="cover">{Slate}</g>
            <g inkscape:label="board"/><g inkscape:label="linetmpl" display="none"/>
            """);
        // A template's place in this list is its line index: 0 is the sponge, 0.6 wide, and 1 is
        // the white line, 0.1 wide. Reordering them would swap chalk and sponge in the tests.
        Write("board.tree", "cover mask\nlinetmpl\n  sponge line world inside wide=60 erases\n  white line world inside wide=10\n");
        Draw("tray", $"""<g inkscape:label="brushes">{Brush(1, -200)}{Brush(0, 0)}{Brush(9, 200)}</g>""");
        Write("tray.tree", "brushes/1 animator clips=tray\nbrushes/0 animator clips=tray\nbrushes/9 animator clips=tray\n");
        Write("tray.clips", string.Concat(Clip("unselect", ""), Clip("select", "then=selected"), Clip("selected", "")));
        // The samples are silent; tests look just at whether the sound is playing.
        Write("scratch.wav", Wav.File(Mixer.SampleRate, _ => 0));
        Write("room.rows", Rows);
        Build();
        Open();
        Enter(Classroom);
    }

    static string Brush(int line, int x) => $"""
        <g inkscape:label="{line}" transform="translate({x} 0)">
          <polygon class="collider" points="-40,-40 40,-40 40,40 -40,40"/><g inkscape:label="stick"/>
        </g>
        """;

    static string Clip(string name, string next) => $"{name} .2 once {next}\nat 0 .2\nstick y 0 1\n\n";

    static DrawingBoard_CB Board => Game.CurScene!.SceneUnitDict.Values.First().GetTargetBehaviourDecorator<DrawingBoard_CB>()!;

    /// <summary>
    /// States in the order of AllBrushes, which is white, sponge, broken, the same order that
    /// curBrush counts in.
    /// </summary>
    static string[] BrushStates => [.. Board.Brushes!.AllBrushes.Select(brush => brush.Root.Get<Animator>()!.State)];

    /// <summary>
    /// Flattens the lines into pairs of line index and point, in drawing order, so two pictures can
    /// be compared with one assertion.
    /// </summary>
    static List<(int, Vector2)> Picture => [.. Board.AllLines.SelectMany(item => item.line.Points.Select(at => (item.lineIndex, at)))];

    /// <summary>
    /// Picks the commands that are masked or have a Coat, which leaves out the room, the slate and
    /// the tray. A Coat marks a sponge stroke.
    /// </summary>
    IEnumerable<DrawCommand> RunsOnTheBoard =>
        World.Drawing.Show(Game.TazuCam).Commands.ToArray().Where(run => run.MaskCount > 0 || run.Coat != null);

    int QuadsOnTheBoard => RunsOnTheBoard.Sum(run => run.QuadCount);

    string SavedText => Encoding.UTF8.GetString(World.Saves.Files[File]);

    void Stroke(float y = 0) => Drag(new Vector2(-1, y), new Vector2(1, y));

    [Theory]
    [InlineData(Classroom)]
    [InlineData(Foyer)]
    public void A_drawing_and_the_lifted_brush_are_there_after_a_visit_and_after_a_restart(int scene)
    {
        Enter(scene);
        Tap(White);
        Stroke();
        Tap(Sponge);
        // The sponge reaches 0.3 from its middle, so at 0.32 it covers the white line's upper edge
        // but not its middle. Both lines must therefore be kept.
        Stroke(y: 0.32f);
        var drawn = Picture;
        Assert.Equal([1, 0], drawn.Select(point => point.Item1).Distinct());

        Leave();
        Enter(scene);
        Assert.Equal(drawn, Picture);

        Reopen();
        Enter(scene);
        // Gives the lifted brush time to finish its select clip and arrive in "selected".
        Ticks(40);
        Assert.Equal(drawn, Picture);
        Assert.Equal(["unselect", "selected", "unselect"], BrushStates);
        Assert.Equal(["drawn", "erased"], RunsOnTheBoard.Select(run => run.Coat == null ? "drawn" : "erased"));
    }

    [Fact]
    public void Without_a_brush_a_finger_on_the_board_pulls_the_room()
    {
        Tap(White);
        // The second tap puts the brush back, so the stroke that follows moves the camera instead
        // of drawing.
        Tap(White);
        Stroke();
        Ticks(40);
        Assert.Empty(Board.AllLines);
        Assert.NotEqual(0, Game.TazuCam.Node.Position.X);
        Assert.DoesNotContain("selected", BrushStates);
    }

    [Fact]
    public void A_stroke_runs_along_the_edge_and_sounds_until_it_ends()
    {
        Tap(White);
        // The last move leaves the board, whose right edge is x = 3, so (5, 1) is recorded as (3,
        // 1).
        var finger = Finger().Press(OnScreen(new(0, 0))).Move(OnScreen(new(1, 0))).Move(OnScreen(new(5, 1)));
        Ticks(90);
        Assert.Contains(Scratch, Sounds);
        Assert.Equal([new(1, 0), new(3, 1)], Picture.Select(point => Vector2.Round(point.Item2)));    // nothing where it came down

        // A second finger taps the brush while the first is still drawing; the scratching must
        // nevertheless have stopped once both are gone.
        Finger(1).Press(OnScreen(White)).LetGo();
        finger.LetGo();
        Assert.DoesNotContain(Scratch, Sounds);
    }

    [Fact]
    public void A_brush_without_a_template_draws_nothing_and_leaves_the_last_line_alone()
    {
        Tap(White);
        Stroke();
        var drawn = Picture;
        Tap(Broken);
        // With no template no line begins, and the points must not be appended to the white line
        // drawn before.
        Stroke(y: 1);
        Assert.Equal(drawn, Picture);
    }

    [Fact]
    public void However_fast_the_brushes_are_tapped_the_one_that_is_up_is_the_one_that_draws()
    {
        var random = TestRun.NewRandom();
        for (var round = 0; round < 40; round++)
        {
            // One to four taps, 0 to 15 ticks apart, so that many of them can land while a brush
            // is still moving.
            for (var taps = random.Next(1, 5); taps > 0; taps--)
            {
                Tap(random.Next(2) == 0 ? White : Sponge);
                Ticks(random.Next(16));
            }
            Ticks(70);
            // After 70 ticks the brushes are at rest. If curBrush names none of the three places,
            // the expected states are all "unselect".
            Assert.Equal(Enumerable.Range(0, 3).Select(place => place == Board.Brushes!.curBrush ? "selected" : "unselect"), BrushStates);
        }
    }

    [Theory]
    [InlineData(Classroom, Chalks)]
    [InlineData(Foyer, Pens)]
    public void With_600_lines_a_frame_has_few_quads_and_the_last_line_still_shows(int scene, int tray)
    {
        Enter(scene);
        // These lines skip the finger to save time; the 600th is drawn by hand below, since it has
        // to appear as a live line.
        for (var i = 0; i < 599; i++) Board.AddLine(1)!.AddNodes([Vector3.Zero, Vector3.One]);
        var before = QuadsOnTheBoard;
        // At most 60 quads for 599 lines shows that finished lines don't cost a quad apiece.
        Assert.InRange(before, 1, 60);

        Tap(White);
        Stroke();
        Ticks(90);
        Assert.True(QuadsOnTheBoard > before);
        // A new line must lie below the tray however many lines came before it, or it would cover
        // the brushes.
        Assert.True(Board.Curline!.line.Order < Unit(tray).RenderOrder.OrderMin);
        Assert.Equal(0, Allocations.LeastOf(() =>
        {
            World.Tick();
            World.Drawing.Show(Game.TazuCam);
        }));
    }

    [Fact]
    public void Lines_that_have_dried_lie_where_they_were_drawn_and_what_was_wiped_stays_clean()
    {
        // The white line runs through (-1, 1) and (1, 1), and the sponge then wipes the second
        // place. (-1, -1) was never drawn on, so the result is 255, 0, 0.
        Board.AddLine(1)!.AddNodes([new(-2, 1, 0), new(2, 1, 0)]);
        Board.AddLine(0)!.AddNodes([new(1, 1, 0)]);
        Assert.Equal([255, 0, 0], OpacityAt(new(-1, 1), new(1, 1), new(-1, -1)));
    }

    /// <summary>What is seen of the finished lines, once they have all dried.</summary>
    int[] OpacityAt(params Vector2[] places)
    {
        // Adds twenty empty lines, which push the earlier ones out of the group that is still
        // drawn live.
        for (var i = 0; i < 20; i++) Board.AddLine(1);
        Game.CurScene!.ReorderFromBegin();
        var list = World.Drawing.Show(Game.TazuCam);
        // Expects one run with everything in it. Vertices 0 and 2 of its quad are opposite
        // corners, which is enough to turn a place on the board into a texel.
        var quad = list.Vertices.Slice(Assert.Single(RunsOnTheBoard).FirstQuad * 4, 4).ToArray();
        var (low, high, page) = (quad[0], quad[2], list.Pages[quad[0].Page]);
        return Array.ConvertAll(places, place =>
        {
            var texel = Vector2.Lerp(low.Texel, high.Texel, (place - low.Position) / (high.Position - low.Position));
            // A pixel has four bytes, and the one at offset 3 is its opacity.
            return (int)page.Pixels().Span[((int)texel.Y * page.Width + (int)texel.X) * 4 + 3];
        });
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.2f, 255)]
    public void A_tap_leaves_nothing_and_a_short_stroke_a_dot_at_its_end_that_stays(float way, int opacity)
    {
        Tap(White);
        // With way = 0 the finger doesn't move and no dot appears. With 0.2 the dot is at x = 1.2,
        // and being 0.1 wide it doesn't reach the starting point at 1.
        Finger().Press(OnScreen(new(1, 1))).Move(OnScreen(new(1 + way, 1))).LetGo();
        Reopen();
        Enter(Classroom);
        Assert.Equal([0, opacity], OpacityAt(new(1, 1), new(1.2f, 1)));
    }

    [Fact]
    public void An_hour_of_scribbling_stays_small_and_looks_the_same_the_next_day()
    {
        // 3600 strokes of 60 points are 216,000 points, so 2,000,000 characters leave about nine
        // for each. Written out in full the points wouldn't fit; the drawing has to be thinned.
        const int Strokes = 3600, PointsOfAStroke = 60, MostBytes = 2_000_000;
        var random = TestRun.NewRandom();
        // One stroke in ten is a sponge's.
        for (var stroke = 0; stroke < Strokes; stroke++) Board.AddLine(stroke % 10 == 0 ? 0 : 1)!.AddNodes(Scribble(PointsOfAStroke));
        Vector2[] places = [.. Enumerable.Range(0, 2000).Select(_ => PlaceOnTheBoard())];
        var seen = OpacityAt(places);
        Leave();
        Assert.InRange(SavedText.Length, 1, MostBytes);

        Enter(Classroom);
        // Thinning may shift edges slightly, so 1 in 200 places, here 10, may differ strongly.
        Assert.InRange(OpacityAt(places).Zip(seen).Count(pair => Math.Abs(pair.First - pair.Second) > 128), 0, places.Length / 200);

        Vector2 PlaceOnTheBoard() => new(random.NextSingle() * 5.9f - 2.95f, random.NextSingle() * 3.9f - 1.95f);

        Vector3[] Scribble(int points)
        {
            var (place, heading) = (PlaceOnTheBoard(), random.NextSingle() * MathF.Tau);
            return [.. Enumerable.Range(0, points).Select(_ =>
            {
                heading += (random.NextSingle() - 0.5f) * 0.6f;
                place += 0.06f * new Vector2(MathF.Cos(heading), MathF.Sin(heading));
                // Just the returned point is clamped, not the walk itself, so a stroke can follow
                // the edge for a while before it comes back.
                return new Vector3(Vector2.Clamp(place, new(-3, -2), new(3, 2)), 0);
            })];
        }
    }

    [Fact]
    public void What_the_sponge_has_wiped_is_forgotten_and_so_is_the_sponge()
    {
        Tap(White);
        Stroke();
        Stroke(y: 1);
        Tap(Sponge);
        // This sponge stroke covers the line at y = 0 completely and stays clear of the one at y =
        // 1. With nothing left beneath it, the sponge stroke goes too.
        Stroke();
        Leave();
        Enter(Classroom);
        Assert.All(Picture, point => Assert.Equal((1, 1), (point.Item1, MathF.Round(point.Item2.Y, 1))));
        Assert.Single(Board.AllLines);
    }

    [Fact]
    public void All_lines_of_an_old_drawing_that_can_be_seen_are_kept()
    {
        const int Columns = 40, Rows = 25;
        Leave();
        // The dots are 0.14 apart and about 0.1 wide, so none hides another and a thousand lines
        // must remain.
        var dots = Enumerable.Range(0, Columns * Rows).Select(i => (X: i % Columns * 0.14f - 2.8f, Y: i / Columns * 0.14f - 1.7f));
        var lines = dots.Select(dot => FormattableString.Invariant(
            $$"""{"lineIndex":1,"linenodes":[{"x":{{dot.X}},"y":{{dot.Y}},"z":0},{"x":{{dot.X + 0.01f}},"y":{{dot.Y}},"z":0}]}"""));
        // Saved after Leave, so that the room's own save doesn't overwrite this text.
        World.Saves.Save([KeyValuePair.Create(File, Encoding.UTF8.GetBytes($"linedata:[{string.Join(',', lines)}]\n"))]);
        Reopen();
        Enter(Classroom);
        Assert.Equal(Columns * Rows, Board.AllLines.Count);
    }

    [Fact]
    public void The_file_lists_each_line_with_its_points_and_the_records_only_name_the_board()
    {
        Leave();
        Assert.Equal("linedata:[]\n", SavedText);

        Enter(Classroom);
        Board.AddLine(1)!.AddNodes([new(1.5f, -0.25f, 0)]);
        // The sponge dot is 0.3 from the white one, so it touches that dot without covering it,
        // and both lines are written.
        Board.AddLine(0)!.AddNodes([new(1.2f, -0.25f, 0)]);
        var z = Board.Curline!.Root.Position.Z;
        Leave();
        Assert.Equal($$"""linedata:[{"lineIndex":1,"linenodes":[{"x":1.5,"y":-0.25,"z":{{z}}}]},"""
            + $$"""{"lineIndex":0,"linenodes":[{"x":1.2,"y":-0.25,"z":{{z}}}]}]""", SavedText.TrimEnd());
        Assert.DoesNotContain("linenodes", Encoding.UTF8.GetString(World.Saves.Files[SaveFiles.SceneRecordsPath]));
    }

    [Fact]
    public void A_save_while_the_scene_is_being_built_keeps_the_drawing()
    {
        Tap(White);
        Stroke();
        Leave();
        var saved = SavedText;

        var index = TazuIndex.IndexDict[Blackboard][0];
        Enter(Classroom);
        Game.DeleteUnit(index);
        // The new board has the old index but no lines yet. Saving now must keep the stored
        // drawing rather than write an empty one.
        TazuInteractUtils.Instance.GenerateNewUnit(Blackboard, Game.CurScene, index, ifSceneUnit: true);    // built, not yet restored
        Assert.True(TazuInteractUtils.Instance.SaveAll());
        Assert.Equal(saved, SavedText);
    }

    [Theory]
    [InlineData("scribble")]
    [InlineData("other:[]")]
    [InlineData("linedata:[{\"lineIndex\":1,\"linenodes\":null}]")]
    [InlineData("linedata:[{\"lineIndex\":1,\"linenodes\":[{\"x\":1e999}]}]")]
    public void An_unreadable_drawing_is_set_aside_and_the_rest_of_the_world_stays(string text)
    {
        Tap(White);
        Stroke();
        Leave();
        // The bad text is saved twice in a row, yet a single copy is expected in the "unreadable"
        // folder.
        for (var set = 0; set < 2; set++) World.Saves.Save([KeyValuePair.Create(File, Encoding.UTF8.GetBytes(text))]);

        Log.Sink = _ => { };
        Reopen();
        Enter(Classroom);
        Assert.Empty(Board.AllLines);
        // The chosen brush is kept apart from the drawing, so it survives the loss of the file.
        Assert.NotNull(Board.Brushes!.ActiveBrush);

        Leave();
        var copies = Directory.GetFiles(Path.Combine(Folder, SaveSets.FolderName, "unreadable"), "*", SearchOption.AllDirectories);
        Assert.Equal(text, System.IO.File.ReadAllText(Assert.Single(copies)));
    }

    [Fact]
    public void The_builder_refuses_a_tray_whose_board_does_not_stand_before_it()
    {
        // The wall belongs to the foyer, so the classroom's tray now names a board outside its own
        // scene. The foyer's tray is still right, hence one fault.
        Write("room.rows", Rows.Replace("board=blackboard", "board=wall"));
        Assert.Contains($"must stand after unit {Wall}", Assert.Single(Faults()));
    }
}
