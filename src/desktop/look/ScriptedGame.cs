using System.Globalization;
using System.Numerics;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using SkiaSharp;

namespace QuorrinWorld.Desktop;

/// <summary>
/// The real game without a window, played by written commands: for trying things out and seeing what a child would
/// see. Time only passes in commands, as fast as the processor can.
/// </summary>
sealed class ScriptedGame : IDisposable
{
    public const string Help = $"""
        play [folder for saves]

        Without a folder it plays in a new world, which is thrown away at the end.
        Reads commands from its input, one a line. Points are x y in the pixels of the shots, 0 0 at the upper left, or
        the name or the end of the path of a node: tap cup, tap btn_start/start
          wait 2                   seconds of play
          tap 960 540
          drag cup 300 400 0.5     from a point to a point, in that many seconds
          down 960 540 / move 900 500 / up 900 500       with a number in front (down 2 900 500): another finger
          scene 40                 goes there from wherever it is, through the title when that is up
          creator                  goes into the character creator; a tap on the middle of the screen opens a slot
          list 5                   in an opened slot: shows that list of parts, 1 to 20
          furnish                  puts as much furniture into the room as the panel gives out
          screen 1920 1440         as the first command: a screen of another shape
          find lid                 where nodes of that name are
          show alert               a sample notice: {SampleNotices.Kinds}
          shot now.png             the picture; with a number behind it: so many times larger
          record heard.wav         writes down what is heard, at true speed, until the next record or quit
          help                     this text
          quit                     closes the window, which saves
        """;

    const float TapTime = 0.1f, DragTime = 0.5f;
    const float Patience = 60;    // seconds of play

    readonly World world;
    Offscreen? painter;    // made for the first picture
    WavWriter? soundFile;
    bool isHeard;
    readonly float[] sound = new float[(int)(Mixer.SampleRate * Clock.TickLength) * 2];

    /// <summary>Begins the game with the saves of a folder.</summary>
    public ScriptedGame(string userFolder, Repeatable? repeatable = null)
    {
        world = new World(userFolder);
        (repeatable ?? Repeatable.FromEnvironment()).ApplyTo(world);
        world.Assets.Open(BuiltContent.Folder);
        GameStart.Begin(world);
    }

    public World World => world;

    public static int Run(string[] words)
    {
        if (words is ["help" or "--help" or "-h"])
        {
            Console.WriteLine(Help);
            return 0;
        }
        if (!BuiltContent.Refresh()) return 1;
        Log.Sink = Console.WriteLine;
        var temporary = words is [] ? Directory.CreateTempSubdirectory("play-") : null;
        try
        {
            FollowInput(temporary?.FullName ?? words[0]);
        }
        finally
        {
            temporary?.Delete(recursive: true);
        }
        return 0;
    }

    static void FollowInput(string userFolder)
    {
        using var scripted = new ScriptedGame(userFolder);
        while (Console.ReadLine() is { } line && line.Trim() != "quit")
        {
            try
            {
                scripted.Do(line);
            }
            catch (Exception fault) when (fault is FormatException or IOException or TimeoutException)
            {
                Console.WriteLine($"{line}: {fault.Message}");
            }
        }
        scripted.world.Close();
    }

    /// <summary>Follows one command of <see cref="Help"/>.</summary>
    /// <exception cref="FormatException">It can't be understood, or names something that isn't there.</exception>
    /// <exception cref="TimeoutException">What it waits for never comes.</exception>
    public void Do(string command) => Do(command.Split(' ', StringSplitOptions.RemoveEmptyEntries));

    void Do(string[] words)
    {
        switch (words)
        {
            case [] or [['#', ..], ..]:
                break;
            case ["wait", var seconds]:
                Play(Number(seconds));
                break;
            case ["tap", .. var where]:
                Drag(Points(where, 1), TapTime);
                break;
            case ["drag", .. var way]:
                var hasTime = way.Count(IsNumber) % 2 == 1;    // points have two numbers or a name
                Drag(Points(hasTime ? way[..^1] : way, 2), hasTime ? Number(way[^1]) : DragTime);
                break;
            case ["down" or "move" or "up", .. var where]:
                Touch(words[0], where);
                break;
            case ["scene", var id]:
                Enter((int)Number(id));
                break;
            case ["creator"]:
                Enter(GameConfig.CREATE_ROLE_SCENE_ID);
                UICreateRole.ForceEnter(UICreateRole.EEnterType.UIBtn);
                PlayUntil(() => GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.Loading) == null, "the creator");
                break;
            case ["list", var number]:
                ShowList((int)Number(number));
                break;
            case ["furnish"]:
                Furnisher.Fill(Play);
                break;
            case ["screen", var width, var height]:
                world.Screen.Settle((int)Number(width), (int)Number(height));
                break;
            case ["find", var name]:
                foreach (var node in Nodes(name))
                    Console.WriteLine($"{node}: {Where(node).X:0} {Where(node).Y:0}{(node.ActiveInTree ? "" : ", off")}");
                break;
            case ["show", var kind] when SampleNotices.Show(kind):
                break;
            case ["shot", var file, .. var larger]:
                using (var picture = (painter ??= new Offscreen()).Render(world, larger is [var times] ? Number(times) : 1))
                using (var stream = File.Create(file)) picture.Encode(stream, SKEncodedImageFormat.Png, 100);
                break;
            case ["record", .. var file]:
                soundFile?.Dispose();
                soundFile = file is [var path] ? new WavWriter(path) : null;
                isHeard |= soundFile != null;
                break;
            case ["help"]:
                Console.WriteLine(Help);
                break;
            default:
                throw new FormatException("no such command; \"help\" lists them");
        }
    }

    void Play(float seconds)
    {
        for (var left = Math.Round(seconds / Clock.TickLength); left > 0; left--) Tick();
    }

    /// <summary>Until the first sound file, sounds end by the clock and not when a decoding thread is done: so a game repeats.</summary>
    void Tick()
    {
        world.Tick();
        if (isHeard) world.Mixer.Fill(sound);
        if (soundFile == null) return;
        soundFile.Add(sound);
        Thread.Sleep(TimeSpan.FromSeconds(Clock.TickLength));    // others prepare the sounds meanwhile, and need their time
    }

    void PlayUntil(Func<bool> isSo, string what)
    {
        var end = world.Clock.Real + Patience;
        while (!isSo())
        {
            if (world.Clock.Real > end) throw new TimeoutException($"{what} never came");
            Tick();
        }
    }

    // Fingers

    void Drag(Vector2[] way, float seconds)
    {
        var steps = Math.Max(1, MathF.Round(seconds / Clock.TickLength));
        world.Fingers.Press(0, way[0]);
        Tick();
        for (var step = 1; step <= steps; step++)
        {
            world.Fingers.Move(0, Vector2.Lerp(way[0], way[^1], step / steps));
            Tick();
        }
        world.Fingers.Release(0, way[^1]);
        Tick();
    }

    void Touch(string act, string[] where)
    {
        var hasFinger = where.Length is 2 or 3 && IsNumber(where[0]) && (where.Length == 3 || !IsNumber(where[1]));
        var finger = hasFinger ? (int)Number(where[0]) : 0;
        var point = Points(hasFinger ? where[1..] : where, 1)[0];
        if (act == "down") world.Fingers.Press(finger, point);
        else if (act == "move") world.Fingers.Move(finger, point);
        else world.Fingers.Release(finger, point);
        Tick();
    }

    Vector2[] Points(string[] words, int count)
    {
        var points = new List<Vector2>();
        for (var i = 0; i < words.Length; i++)
        {
            var point = i + 1 < words.Length && IsNumber(words[i]) && IsNumber(words[i + 1])
                ? new Vector2(Number(words[i]), Number(words[++i]))
                : Nodes(words[i]).Where(node => node.ActiveInTree).Select(Where).FirstOrDefault(new Vector2(float.NaN));
            if (float.IsNaN(point.X)) throw new FormatException($"there is no {words[i]} to be seen");
            points.Add(point with { Y = world.Screen.Height - point.Y });
        }
        return points.Count == count ? [.. points] : throw new FormatException($"this needs {count} point(s)");
    }

    static bool IsNumber(string word) => float.TryParse(word, CultureInfo.InvariantCulture, out _);

    static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    // Nodes

    IEnumerable<Node> Nodes(string name) => new Finder(world).Nodes(name);

    /// <summary>The middle of a node, in the pixels of a shot.</summary>
    Vector2 Where(Node node)
    {
        var point = new Finder(world).Middle(node);
        return point with { Y = world.Screen.Height - point.Y };
    }

    // Places

    void Enter(int scene)
    {
        PlayUntil(() => GameCore.Instance?.MonoHandle != null, "the main scene");
        var windows = GameCore.Modules.GuiModule;
        var game = TazuInteractManager.Instance;
        if (windows.GetExistedPanel(UIPanelID.Start) is { } title && windows.CurStackBotID == UIPanelID.Start)
        {
            var button = title.Node.Find("c/btn_start/start")!;
            PlayUntil(() => button.ActiveInTree && button.Get<CanvasGroup>() is { TakesTouches: true }, "the start button");
            Drag(Points(["btn_start/start"], 1), TapTime);
            PlayUntil(() => windows.CurStackBotID != UIPanelID.Start, "the map");
        }
        if (!game.ifInitialized)
        {
            game.Init();
            game.InitLocalData();
        }
        if (windows.GetExistedPanel(UIPanelID.TazuInteract) == null) windows.ShowPanel(UIPanelID.TazuInteract);
        if (scene != TazuInteractManager.Map && DataManager.Instance.GetTazuSceneItemByID(scene) == null)
            throw new FormatException("there is no such scene");
        game.LeaveScene();
        game.ChangeToScene(scene);
        foreach (var above in (ReadOnlySpan<UIPanelID>)[UIPanelID.Map, UIPanelID.SelectScene]) windows.ClosePanel(above);
        PlayUntil(() => windows.GetExistedPanel(UIPanelID.Loading) == null, "the end of loading");
    }

    void ShowList(int number)
    {
        var button = UICreateRole.BannerBtnItem.BannerItem.AllBanners.Find(each => each.bannerDetailId == number)
            ?? throw new FormatException("there is no such list to be seen");
        if (!button.baseItem.curGroup.GroupState) button.baseItem.curGroup.BtnClickHandle();
        button.TriggerCurBtn();
        Play(UICreateRole.SubBtnsClothes.BTN_MAIN_DURATION);
    }

    public void Dispose()
    {
        soundFile?.Dispose();
        painter?.Dispose();
        world.Dispose();
    }
}
