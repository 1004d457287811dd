using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Services;
using Xunit.Abstractions;

namespace QuorrinWorld.Tests;

public class GateTests(ITestOutputHelper output) : GrownUpsTest
{
    static bool IsWiped => PlayerManager.Instance.playerData.dayTime != 0;

    string Question => Gate!.Find("main/question")!.Get<Label>()!.Text;

    [Fact]
    public void A_grown_up_passes_the_gate_and_erases_the_world()
    {
        ShowTitleOfPlayedWorld();
        foreach (var (answer, isWiped) in new[] { ("btn_cancel", false), ("btn_confirm", true) })
        {
            Tap(Title.Find("tl/reset"));
            Assert.Null(Windows.GetExistedPanel(UIPanelID.Reset));
            PassGate();
            Tap(Windows.GetExistedPanel(UIPanelID.Reset)!.Node.Find("main/btns/" + answer));
            Assert.Equal((UIPanelID.Start, isWiped), (Windows.CurShowPanelID, IsWiped));
        }
        Assert.Empty(World.Saves.Files);
        Assert.Null(World.Find<Toast>());
    }

    [Fact]
    public void The_grown_up_is_told_when_the_disk_refuses_the_wipe()
    {
        ShowTitleOfPlayedWorld();
        World.Files.Disk = FailingDisk.Full;
        Tap(Title.Find("tl/reset"));
        PassGate();
        Tap(Windows.GetExistedPanel(UIPanelID.Reset)!.Node.Find("main/btns/btn_confirm"));
        Assert.False(IsWiped);
        Assert.StartsWith("Nothing was erased", World.Find<Toast>()?.Node.GetBelow<Label>()!.Text);
    }

    [Theory]
    [InlineData("en", "^Erase your child's world[^\n]*$", "Erase everything")]
    [InlineData("zh", "^要清除孩子的世界吗.*\nErase your child's world", "全部清除")]
    public void The_question_speaks_the_language_of_the_gate_and_that_of_the_game(string language, string question, string erase)
    {
        ShowTitle(language: language);
        Tap(Title.Find("tl/reset"));
        PassGate();
        var window = Windows.GetExistedPanel(UIPanelID.Reset)!.Node;
        Assert.Matches(question, window.Find("main/tip")!.Get<Label>()!.Text);
        Assert.Equal(erase, window.Find("main/btns/btn_confirm/text")!.Get<Label>()!.Text);
    }

    [Fact]
    public void A_second_tap_on_the_right_answer_never_lands_on_erase()
    {
        ShowTitle();
        Tap(Title.Find("tl/reset"));
        var answers = Gate!.Find("main/options")!.Children.Select(Area).ToList();
        PassGate();
        var erase = Area(Windows.GetExistedPanel(UIPanelID.Reset)!.Node.Find("main/btns/btn_confirm")!);
        Assert.All(answers, answer => Assert.True(answer.Min.Y > erase.Max.Y || answer.Max.Y < erase.Min.Y));

        static Box Area(Node node) => node.Get<RectTransform>()!.Rect.Under(node.ToWorld);
    }

    /// <summary>Each try taps anywhere, three times a second, until the start button is hit.</summary>
    [Fact]
    public void A_child_who_taps_at_random_erases_nothing()
    {
        var tries = int.Parse(Environment.GetEnvironmentVariable("QUORRIN_TAPPERS") ?? "30");
        var random = TestRun.NewRandom();
        var (taps, gates, questions, wipes) = (0, 0, 0, 0);
        for (var each = 0; each < tries; each++, Restart())
        {
            ShowTitleOfPlayedWorld();
            World.Random = random;
            var (sawGate, sawQuestion) = (false, false);
            for (; Windows.GetExistedPanel(UIPanelID.Loading) == null && !IsWiped; taps++)
            {
                Tap(new Vector2(random.Next(World.Screen.Width), random.Next(World.Screen.Height)));
                Ticks(18);
                Assert.True(World.Clock.Real < 3600, "an hour of tapping never started the game");
                sawGate |= Gate != null;
                sawQuestion |= Windows.CurShowPanelID == UIPanelID.Reset;
            }
            (gates, questions, wipes) = (gates + (sawGate ? 1 : 0), questions + (sawQuestion ? 1 : 0), wipes + (IsWiped ? 1 : 0));
        }
        output.WriteLine($"{tries} tries, {taps} taps: {gates} met the gate, {questions} passed it, {wipes} erased the world");
        Assert.True(gates > 0, "the tapper never found the reset button");
        Assert.True(wipes * 100 <= tries, $"{wipes} of {tries} worlds were erased");
    }

    /// <summary>Each child opens the gate again and again for ten minutes, and taps an answer in every so many seconds.</summary>
    [Theory]
    [InlineData(0.5)]
    [InlineData(2.5)]
    [InlineData(5)]
    public void A_child_who_taps_answers_for_ten_minutes_hardly_ever_gets_through(double rhythm)
    {
        const double TenMinutes = 600;
        ShowTitle();
        var children = int.Parse(Environment.GetEnvironmentVariable("QUORRIN_TAPPERS") ?? "30");
        var (random, calendar, skipped, passed) = (TestRun.NewRandom((int)(rhythm * 10)), World.Clock.Calendar, 0.0, 0);
        World.Random = random;
        World.Clock.Calendar = () => calendar().AddSeconds(skipped);
        for (var child = 0; child < children; child++)
        {
            var (isThrough, end) = (false, World.Clock.Real + skipped + TenMinutes);
            while (!isThrough && World.Clock.Real + skipped < end)
            {
                if (Gate == null) ParentVerify.Ask(isPassed => isThrough = isPassed);
                if (Gate == null)
                {
                    skipped += rhythm;
                    continue;
                }
                Ticks((int)(rhythm * 60) - 2);
                Tap(OnScreen(random.GetItems([.. Gate.Find("main/options")!.Children], 1)[0]));
            }
            if (isThrough) passed++;
            skipped += TenMinutes;
            ParentVerify.Ask(_ => { });
            PassGate();    // a grown-up, with whom the next child's count begins at 0
        }
        output.WriteLine($"a tap in {rhythm} s: {passed} of {children} children got through");
        Assert.InRange(passed, 0, Math.Max(1, children / 100));
    }

    [Fact]
    public void Every_wrong_answer_from_the_third_on_shuts_the_gate_for_twice_as_long_also_after_a_restart()
    {
        ShowTitle();
        var (calendar, skipped) = (World.Clock.Calendar, 0);
        DateTime Now() => calendar().AddSeconds(skipped);
        World.Clock.Calendar = Now;
        ParentVerify.Ask(_ => { });
        AnswerWrongly();
        AnswerWrongly();
        Assert.NotNull(Gate);
        foreach (var (minutes, said) in new[] { (1, "a minute"), (2, "2 minutes"), (4, "4 minutes"), (8, "8 minutes"), (8, "8 minutes") })
        {
            AnswerWrongly();
            Assert.Null(Gate);
            Assert.EndsWith($" {said}.", World.Find<Toast>()?.Node.GetBelow<Label>()!.Text);

            skipped += minutes * 60 - 15;
            ParentVerify.Ask(_ => { });
            Assert.Null(Gate);
            skipped += 15;
            Until(() => World.Find<Toast>() == null);
            ParentVerify.Ask(_ => { });
        }

        AnswerWrongly();
        Restart();
        World.Clock.Calendar = Now;
        ShowTitle();
        ParentVerify.Ask(_ => { });
        Assert.Null(Gate);

        skipped += 25 * 60 * 60;
        ParentVerify.Ask(_ => { });
        AnswerWrongly();
        Assert.NotNull(Gate);

        void AnswerWrongly()
        {
            Ticks(150);
            Tap(GateAnswer(isRight: false));
        }
    }

    [Fact]
    public void A_right_answer_that_comes_too_quickly_is_not_called_wrong_and_gets_another_sum()
    {
        ShowTitle();
        var answers = new List<bool>();
        ParentVerify.Ask(answers.Add);
        for (var quick = 0; quick < 3; quick++)
        {
            Ticks(30);
            Tap(GateAnswer(isRight: true));
        }
        Assert.Equal("Please take your time.", World.Find<Toast>()?.Node.GetBelow<Label>()!.Text);
        Assert.Empty(answers);

        PassGate();
        Assert.Equal([true], answers);
    }

    [Fact]
    public void A_wrong_answer_locks_the_buttons_until_a_new_sum_comes()
    {
        ShowTitle();
        var answers = new List<bool>();
        ParentVerify.Ask(answers.Add);
        Ticks(30);
        var (first, right) = (Question, GateAnswer(isRight: true));

        Tap(GateAnswer(isRight: false));
        Tap(right);
        Assert.Equal((first, 0), (Question, answers.Count));

        Ticks(30);
        Assert.NotEqual(first, Question);
        PassGate();
        Assert.Equal([true], answers);
    }

    [Fact]
    public void Every_asker_gets_one_answer()
    {
        ShowTitle();
        var answers = new List<string>();
        ParentVerify.Ask(isPassed => answers.Add($"replaced {isPassed}"));
        ParentVerify.Ask(isPassed => answers.Add($"back {isPassed}"));
        Ticks(30);
        Tap(Gate!.Find("main/btn_back"));
        Assert.Equal(["replaced False", "back False"], answers);
        Assert.Null(Gate);
    }

    [Fact]
    public void A_tap_beside_the_gates_board_changes_nothing()
    {
        ShowTitle();
        Tap(Title.Find("tl/reset"));
        var question = Question;
        Tap(Title.Find("tl/reset"));
        Assert.Equal(question, Question);
    }

    [Fact]
    public void Sums_keep_their_ranges_and_have_one_right_answer_in_any_place()
    {
        ShowTitle();
        ParentVerify.Ask(_ => { });
        var (sums, places) = (new SortedSet<int>(), new HashSet<int>());
        var options = Gate!.Find("main/options")!.Children;
        for (var i = 0; i < 1000; i++)
        {
            Gate.Get<ParentVerify>()!.Show(null);
            var words = Question.Split(' ');
            var (first, second) = (int.Parse(words[0]), int.Parse(words[2]));
            Assert.True(first >= 10 && second >= 11, Question);
            Assert.Distinct(options.Select(option => option.GetBelow<Label>()!.Text));
            sums.Add(first + second);
            places.Add(GateAnswer(isRight: true).SiblingIndex);
        }
        Assert.Equal((40, 79, options.Count), (sums.Min, sums.Max, places.Count));
    }

    void ShowTitleOfPlayedWorld()
    {
        ShowTitle();
        PlayerManager.Instance.playerData.dayTime = 0;
        PlayerManager.Instance.Save2Local();
    }
}
