using System.Collections;
using System.Text;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using QuorrinWorld.Services;

namespace QuorrinWorld;

/// <summary>
/// Asks the family one question: the first page has an answer and a way on, the second two more answers. Then it says thank you and
/// closes.
/// </summary>
public sealed class UIVote : UIBase
{
    /// <summary>This preference is 1 once the question has been seen.</summary>
    internal const string SeenKey = "votefirst";

    /// <summary>This preference is 1 once a vote has arrived.</summary>
    internal const string VotedKey = "vote";

    const string PassDayKey = "passday";
    const float ThankYouSeconds = 3;

    static readonly Dictionary<string, string> Headers = new() { ["Content-Type"] = "application/json" };

    Node one = null!, two = null!, thanks = null!;

    public override UIPanelID WindowID => UIPanelID.Vote;

    protected override void InitUI()
    {
        World.Preferences.Set(SeenKey, 1);
        one = Node.Find("one")!;
        two = Node.Find("two")!;
        thanks = Node.Find("thanks")!;
        foreach (var page in (Node[])[one, two, thanks]) page.ShowLanguage("cn", "en");
        UUIEventMultListener.Get(one.Find("left")!).OnClick = Left1;
        UUIEventMultListener.Get(one.Find("right")!).OnClick = Right1;
        UUIEventMultListener.Get(two.Find("left")!).OnClick = Left2;
        UUIEventMultListener.Get(two.Find("right")!).OnClick = Right2;
        UUIEventMultListener.Get(Node.Find("close")!).OnClick = _ => Close();
        Show(one);
    }

    void Left1(Node button) => UpLoad(1);

    void Right1(Node button) => Show(two);

    void Left2(Node button) => UpLoad(2);

    void Right2(Node button) => UpLoad(3);

    void Show(Node page) => (one.Active, two.Active, thanks.Active) = (page == one, page == two, page == thanks);

    /// <summary>Sends an answer, unless the publisher counts no votes. The child is thanked in any case, and at once.</summary>
    void UpLoad(int index)
    {
        Show(thanks);
        Node.Run(WaitClose());
        if (WebAddresses.Votes.Length == 0) return;

        var body = Encoding.UTF8.GetBytes($$"""{"id":11,"key":{{index}}}""");
        var preferences = World.Preferences;
        World.Web.Post(WebAddresses.On(WebAddresses.Votes, "/vote/sbt"), body, Headers, answer => Count(answer, preferences));
    }

    /// <summary>The window may have closed long before a slow server answers.</summary>
    static void Count(WebAnswer answer, Preferences preferences)
    {
        if (answer.Error is { } fault)
        {
            Log.Error(fault);
            return;
        }
        Log.Info("上传成功.服务器返回 " + answer.Text);
        preferences.Set(VotedKey, 1);
    }

    IEnumerator WaitClose()
    {
        yield return Wait.Seconds(ThankYouSeconds);
        Close();
    }

    /// <summary>The spring pass opens next, once a day while it takes place.</summary>
    void Close()
    {
        var (windows, preferences, now) = (GameCore.Modules.GuiModule, World.Preferences, World.Clock.Calendar());
        windows.ClosePanel(WindowID);

        var springPass = TazuActivityManager.Instance.ActitvitiesDict.GetValueOrDefault(UISpringPass.RELATED_ACTIVITY_ID);
        if (springPass is not { ValidState: EActivityValidState.Valid }) return;
        var today = $"{now.Month}{now.Day}";
        if (preferences.Text(PassDayKey) == today) return;
        preferences.Set(PassDayKey, today);
        windows.ShowPanel(UIPanelID.SpringPass);
    }
}
