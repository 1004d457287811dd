/*
 * Checks a clock's hands and its spoken time against a calendar that the tests set themselves. The
 * constructor puts two clocks into one room and gives sounds to some of the words. Tests that
 * enter the room first call OpenIn, because the language has to be in the data before the game
 * opens. The wording is tested directly on the static word lists, and the speech by tapping the
 * clock and watching which sounds play.
 */
using System.Globalization;
using QuorrinWorld.Data;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class ClockTests : PlayTest
{
    const int Room = 1, Clock = 101, Other = 102, Shows = 7_039_001, Says = 7_038_001;
    const int ItIs = 10027, Nine = 10010, Five = 10006, BeforeNoon = 10025, ChineseItIs = 10040;

    public ClockTests()
    {
        Toys.Unit(Clock, "clock", new(0, 0), [Shows, Says], "long", "short");
        Toys.Unit(Other, "other", new(3, 0), [Shows], "long", "short");
        foreach (var word in (int[])[ItIs, Nine, Five, BeforeNoon, ChineseItIs]) Toys.Sound(word);    // "oh" is missing
        Toys.Scene(Room, Clock, Other);
    }

    void OpenIn(string language)
    {
        Toys.Add(new localizationItem { id = 1002, languageKey = language });
        Open();
    }

    /// <summary>
    /// Replaces the calendar with one that stands still: ticks don't move it, so the expected
    /// angles and words stay exact.
    /// </summary>
    void SetTime(string time)
    {
        var now = DateTime.Parse(time, CultureInfo.InvariantCulture);
        World.Clock.Calendar = () => now;
    }

    /// <summary>
    /// Compares angles modulo a full turn, so -270 and 90 count as equal. At 13:45 the long hand is
    /// at -45 * 6 = -270 and the short one at -1.75 * 30 = -52.5.
    /// </summary>
    static void AssertHands(float minute, float hour)
    {
        var view = Unit(Clock).UnitView.TrsTazu;
        Assert.Equal(0, Math.IEEERemainder(view.Find("long")!.LocalAngle - minute, 360), 3);
        Assert.Equal(0, Math.IEEERemainder(view.Find("short")!.LocalAngle - hour, 360), 3);
    }

    [Fact]
    public void The_hands_are_right_on_entering_and_go_on_when_another_clock_is_gone()
    {
        OpenIn("en");
        SetTime("13:45");
        Enter(Room);
        AssertHands(-270, -52.5f);

        // The remaining clock must go on following the calendar after its neighbour has been
        // deleted.
        Game.DeleteUnit(Unit(Other));
        SetTime("0:30");
        Ticks(60);
        AssertHands(-180, -15);
        Assert.Equal(0, Allocations.LeastOf(() => Ticks(60)));

        Leave();
        Enter(Room);
        SetTime("12:00");
        Ticks(60);
        AssertHands(0, 0);
    }

    /// <summary>
    /// English numbers up to twenty are 1 + n, so 14:35 gives 3 for two, 22 for thirty and 6 for
    /// five. Chinese digits are 27 + n with 37 for ten, so 35 becomes 30, 37, 32.
    /// </summary>
    [Theory]
    [InlineData("en", "9:00", 27, 10, 25)]
    [InlineData("en", "9:05", 27, 10, 1, 6, 25)]
    [InlineData("en", "21:17", 27, 10, 18, 26)]
    [InlineData("en", "14:35", 27, 3, 22, 6, 26)]
    [InlineData("en", "0:21", 27, 13, 21, 2, 25)]
    [InlineData("en", "12:50", 27, 13, 24, 26)]
    [InlineData("cn", "10:30", 40, 37, 38, 30, 37, 39)]
    [InlineData("cn", "20:00", 40, 29, 37, 38)]
    [InlineData("cn", "14:35", 40, 37, 31, 38, 30, 37, 32, 39)]
    [InlineData("cn", "0:01", 40, 37, 29, 38, 28, 39)]
    public void The_time_is_put_into_words(string language, string time, params int[] words)
    {
        SetTime(time);
        var said = language == "cn" ? ClockBoradcast_CB.GetCurTimeAudioList_cn() : ClockBoradcast_CB.GetCurTimeAudioList_en();
        Assert.Equal(words, said.Select(word => word - 10000));
    }

    /// <summary>
    /// A language without words of its own, here "fr", falls back to English. Comparing just the
    /// first word makes the time of day irrelevant.
    /// </summary>
    [Theory]
    [InlineData("cn", ChineseItIs)]
    [InlineData("fr", ItIs)]
    public void It_speaks_the_language_of_the_game_or_else_English(string language, int firstWord)
    {
        OpenIn(language);
        Enter(Room);
        Tap(Unit(Clock));
        Assert.Equal([firstWord], Sounds);
    }

    [Fact]
    public void It_says_one_word_at_a_time_skips_a_missing_one_and_ignores_taps_meanwhile()
    {
        OpenIn("en");
        SetTime("9:05");
        Enter(Room);
        Tap(Unit(Clock));
        var heard = new List<int>();
        for (var tick = 0; Sounds.Any(); tick++)
        {
            // Assert.Single fails if two words overlap. A word is noted when it differs from the
            // last one, so a speech restarted by the tap at 90 would show up as a second ItIs.
            if (heard.LastOrDefault() != Assert.Single(Sounds)) heard.Add(Sounds.Single());
            if (tick == 90) Tap(Unit(Clock));
            else World.Tick();
        }
        Assert.Equal([ItIs, Nine, Five, BeforeNoon], heard);

        Tap(Unit(Clock));
        Assert.Equal([ItIs], Sounds);
    }
}
