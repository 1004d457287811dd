using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class EventTests : WorldTest
{
    readonly List<string> told = [];
    readonly GameEventDispatcher events;

    public EventTests() => events = new Node("events").Add<GameEventDispatcher>();

    [Fact]
    public void Those_who_want_the_record_come_first_each_in_their_order()
    {
        events.addEventListener(EGameEvent.START_EAT, () => told.Add("C"));
        events.addEventListener(EGameEvent.START_EAT, record => told.Add($"A{record.data}"));
        events.addEventListener(EGameEvent.START_EAT, record => told.Add($"B{record.data}"));

        events.dispatch(EGameEvent.START_EAT, 7);
        events.dispatch(EGameEvent.START_DRINK);

        Assert.Equal(["A7", "B7", "C"], told);
    }

    [Fact]
    public void An_addressed_listener_hears_only_its_own_payloads_and_keeps_its_place()
    {
        var (key, mine) = (Events.ON_SCENE_LOAD_FINISH, new Listeners("mine"));
        var others = new Listeners("others");
        others.On(key, scene => told.Add($"A{scene}"));
        mine.OnAddressed(key, 40, scene => scene, scene => told.Add($"B{scene}"));
        others.On(key, scene => told.Add($"C{scene}"));

        key.Send(41);
        key.Send(40);
        mine.End();
        key.Send(40);

        Assert.Equal(["A41", "C41", "A40", "B40", "C40", "A40", "C40"], told);
    }

    [Fact]
    public void A_listener_counts_as_often_as_it_was_added()
    {
        void Listen() => told.Add("heard");
        events.addEventListener(5, Listen);
        events.addEventListener(5, Listen);
        events.removeEventListener(5, Listen);
        events.dispatch(5);
        Assert.Single(told);

        events.removeEventListener(5, Listen);
        events.removeEventListener(5, Listen);
        events.dispatch(5);
        Assert.Single(told);
    }

    [Fact]
    public void Changes_during_a_dispatch_count_from_the_next_one_and_inner_events_finish_first()
    {
        void First()
        {
            told.Add("first");
            events.removeEventListener(5, First);
            events.removeEventListener(5, Second);
            events.addEventListener(5, () => told.Add("new"));
            events.dispatch(6);
        }
        void Second() => told.Add("second");
        events.addEventListener(5, First);
        events.addEventListener(5, Second);
        events.addEventListener(6, () => told.Add("inner"));

        events.dispatch(5);
        Assert.Equal(["first", "inner", "second"], told);
        events.dispatch(5);
        Assert.Equal("new", told[^1]);
    }

    [Fact]
    public void One_bad_listener_does_not_silence_the_others()
    {
        Log.RethrowFaults = false;
        Log.Sink = told.Add;
        events.addEventListener(5, () => throw new InvalidOperationException("oh"));
        events.addEventListener(5, () => told.Add("heard"));
        events.dispatch(5);
        Assert.Equal("heard", told[^1]);
        Assert.Contains("event 5", told[0]);
    }
}
