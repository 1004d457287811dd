using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld.Tests;

/// <summary>A test on the title of the real game, with a publisher's addresses and a browser that only notes its pages.</summary>
public abstract class GrownUpsTest : WorldTest
{
    const int Patience = 60 * 60;    // ticks

    readonly Action<Uri> realBrowser = Links.Browser;

    protected GrownUpsTest()
    {
        Links.Browser = page => Browsed.Add(page.AbsoluteUri);
        Log.Sink = Logged.Add;
    }

    protected List<string> Browsed { get; } = [];

    protected List<string> Logged { get; } = [];

    protected static GUIModule Windows => GameCore.Modules.GuiModule;

    protected static Node Title => Windows.GetExistedPanel(UIPanelID.Start)!.Node;

    /// <summary>The parental gate, while it is open.</summary>
    protected Node? Gate => World.Find<ParentVerify>()?.Node;

    /// <param name="addresses">The text of the publisher's file.</param>
    protected void Launch(string addresses = "", string language = "en")
    {
        World.Language = language;
        World.Web.TimeLimit = TestRun.Hang;
        World.Assets.Open(BuiltContent.Folder);
        GameStart.Begin(World);
        WebAddresses.Read(addresses);
    }

    /// <summary>Launches the game and waits until the title's buttons answer.</summary>
    protected void ShowTitle(string addresses = "", string language = "en")
    {
        Launch(addresses, language);
        Until(() => GameCore.Instance?.MonoHandle != null);
        var start = Title.Find("c/btn_start/start")!;
        Until(() => start.Get<CanvasGroup>() is { TakesTouches: true });
    }

    protected void Until(Func<bool> isSo)
    {
        for (var tick = 0; !isSo(); tick++)
        {
            Assert.True(tick < Patience, "it never came");
            World.Tick();
        }
    }

    /// <summary>Taps the middle of a node, and waits until whatever that opens stands still.</summary>
    protected void Tap(Node? node)
    {
        Assert.NotNull(node);
        Tap(OnScreen(node));
        Ticks(35);
    }

    protected void Tap(Vector2 screenPosition) => new Finger(World).Press(screenPosition).LetGo();

    protected Vector2 OnScreen(Node node) => World.Drawing.Cameras.Last(camera => camera.Sees.Contains(Layer.UI))
        .WorldToScreen(new Vector3(node.PointToWorld(node.Get<RectTransform>()!.Rect.Center), 0));

    /// <summary>Reads the gate's sum as a grown-up does, and finds a button with the right or a wrong answer.</summary>
    protected Node GateAnswer(bool isRight)
    {
        Assert.NotNull(Gate);
        var addends = Gate.Find("main/question")!.Get<Label>()!.Text.Split(['+', '=', ' '], StringSplitOptions.RemoveEmptyEntries);
        var sum = $"{addends.Sum(int.Parse)}";
        return Gate.Find("main/options")!.Children.First(option => option.GetBelow<Label>()!.Text == sum == isRight);
    }

    /// <summary>Takes the time that a grown-up needs for the sums.</summary>
    protected void PassGate()
    {
        for (var sum = 0; sum < ParentVerify.SumsInARow; sum++)
        {
            Ticks(150);
            Tap(GateAnswer(isRight: true));
        }
    }

    public override void Dispose()
    {
        Links.Browser = realBrowser;
        base.Dispose();
        GC.SuppressFinalize(this);
    }
}
