using System.Diagnostics;
using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld.Tests;

/// <summary>The family's vote, with a server on this machine.</summary>
public class VoteTests : WholeGameTest
{
    static GUIModule Windows => GameCore.Modules.GuiModule;

    [Theory]
    [InlineData("answers", "one/left", 1)]
    [InlineData("answers", "one/right two/left", 2)]
    [InlineData("answers", "one/right two/right", 3)]
    [InlineData("fails", "one/left", 1)]
    [InlineData("is silent", "one/left", 1)]
    [InlineData("is not there", "one/left", 1)]
    public void Everybody_is_thanked_but_only_a_vote_that_arrives_counts(string whatTheServerDoes, string taps, int answer)
    {
        using var server = new LoopbackServer();
        Do("scene 40");
        if (whatTheServerDoes != "is not there") WebAddresses.Read($"votes = {server.Address}");
        if (whatTheServerDoes == "fails") server.Serve("/vote/sbt", "no", status: 500);
        if (whatTheServerDoes == "answers") server.Serve("/vote/sbt", "ok");
        if (whatTheServerDoes == "is silent") server.Serve("/vote/sbt", "ok", after: new TaskCompletionSource().Task);
        var isOver = false;
        Log.Sink = line => isOver |= line.Contains("HTTP status 500") || line.Contains("上传成功.服务器返回 ok");

        var vote = Windows.ShowPanel(UIPanelID.Vote)!.Node;
        Do("wait 1");
        foreach (var tap in taps.Split(' ')) Do($"tap UIVote/{tap}");
        Assert.Equal(["thanks"], new[] { "one", "two", "thanks" }.Where(page => vote.Find(page)!.Active));

        if (whatTheServerDoes is "answers" or "fails") Until(() => isOver);
        if (whatTheServerDoes == "is silent") Until(() => !server.Sent.IsEmpty);
        Assert.Equal(whatTheServerDoes == "is not there" ? [] : [$$"""{"id":11,"key":{{answer}}}"""], server.Sent);
        Assert.Equal(whatTheServerDoes == "answers" ? 1 : 0, World.Preferences.Int(UIVote.VotedKey));

        Do("wait 3.1");
        Assert.Null(Windows.GetExistedPanel(UIPanelID.Vote));
    }

    /// <summary>Until another thread has done its part.</summary>
    void Until(Func<bool> isSo)
    {
        var watch = Stopwatch.StartNew();
        while (!isSo())
        {
            Assert.True(watch.Elapsed < TestRun.Hang, "it never came");
            Thread.Sleep(5);
            World.Tick();
        }
    }
}
