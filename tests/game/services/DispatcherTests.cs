using QuorrinWorld.Services;

namespace QuorrinWorld.Tests;

public class DispatcherTests : WorldTest
{
    readonly List<int> heard = [];

    [Fact]
    public void An_alert_closed_twice_in_a_tick_answers_once_with_the_second_index_also_in_another_scene()
    {
        var listener = new AlertCloseListener { OnClosedCallback = heard.Add };
        listener.OnClosed(0);
        listener.OnClosed(1);
        World.ClearScene();
        Assert.Empty(heard);

        Ticks(3);
        Assert.Equal([1], heard);
    }

    [Fact]
    public void A_handler_handed_over_while_the_previous_one_runs_is_called_in_the_next_tick()
    {
        var dispatcher = MainThreadDispatcher.Create("test");
        dispatcher.InvokeAction(() => dispatcher.InvokeCallback(heard.Add, 7));
        Ticks(1);
        Assert.Empty(heard);
        Ticks(1);
        Assert.Equal([7], heard);
    }
}
