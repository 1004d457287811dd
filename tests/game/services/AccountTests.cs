using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld.Tests;

public class AccountTests : GrownUpsTest
{
    [Fact]
    public void The_parental_check_calls_back_once_and_only_when_it_is_passed()
    {
        var passes = 0;
        ShowTitle();
        TazuUser.ShowParentVerify(() => passes++);
        Ticks(30);
        Tap(Gate!.Find("main/btn_back"));
        TazuUser.ShowParentVerify(null);
        PassGate();
        Assert.Equal(0, passes);

        TazuUser.ShowParentVerify(() => passes++);
        PassGate();
        Assert.Equal(1, passes);
    }

    [Fact]
    public void A_page_opens_behind_the_gate_and_a_missing_one_is_the_parents_corner()
    {
        ShowTitle("terms-page = https://town.example/terms");
        TazuUser.ShowProtocol();
        PassGate();
        Assert.Equal(["https://town.example/terms"], Browsed);

        TazuUser.ShowPrivacy();
        Assert.NotNull(World.Find<ForParents>());
        Assert.DoesNotContain(Logged, Log.IsProblem);
    }

    [Fact]
    public void Events_go_to_the_log_with_their_values()
    {
        TazuUser.LogEvent("a");
        TazuUser.LogEvent("a", "b", 0.1f);
        TazuUser.LogEvent("a", "b", true);
        Assert.Equal(["count: a", "count: a b 0.1", "count: a b True"], Logged);
    }
}
