using System.Globalization;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>
/// The parental gate: three sums in a row that a small child can't do. A wrong answer is shaken, and the sums begin anew; from the third
/// one on, each shuts the gate for twice as long as the one before, or a child who just keeps tapping would get through.
/// </summary>
public sealed class ParentVerify : Panel
{
    const string Address = "cp/parentVerify";

    const int LeastSum = 40, GreatestSum = 79, LeastFirstAddend = 10, LeastSecondAddend = 11, GreatestOption = 94;
    const float ShakeDelay = 0.5f, ShakeSeconds = 1, ShakeStrength = 20, ShakeSwings = 8;

    internal const int SumsInARow = 3;

    /// <summary>Nobody has done a sum so quickly: a right answer within these seconds was luck, and another sum takes its place.</summary>
    const float ReadingSeconds = 2;

    /// <summary>For so many seconds a click is the second half of a double click, whose first one answered the previous sum.</summary>
    const float DoubleClickSeconds = 0.4f;

    int answerIndex, sumsLeft;
    Action<bool>? onChecked;
    bool canCheck;
    Tween? shake;
    double askedAt;

    Button btnBack => Part<Button>("main/btn_back");

    Label qTxt => Part<Label>("main/question");

    Label answerTxt => Part<Label>("main/answer/text");

    Node options => Part("main/options");

    /// <summary>
    /// Shows the gate over everything else and answers exactly once: true when a grown-up has passed it. A gate that is
    /// still open answers false first. One that is shut answers false at once.
    /// </summary>
    public static void Ask(Action<bool> answered)
    {
        World.Find<ParentVerify>()?.Close(isPassed: false);
        if (WrongAnswers.MinutesShut > 0)
        {
            SayThatItIsShut();
            answered(false);
            return;
        }
        var canvas = Overlay.AddCanvas(nameof(ParentVerify), Overlay.GateOrder);
        if (Overlay.Place<ParentVerify>(Address, canvas) is { } gate) gate.Show(Finish);
        else Finish(isPassed: false);

        void Finish(bool isPassed)
        {
            canvas.Destroy();
            answered(isPassed);
        }
    }

    public void Show(Action<bool>? checkedCallback)
    {
        onChecked = checkedCallback;
        Node.Active = true;
        shake?.Rewind();
        shake?.Kill();
        sumsLeft = SumsInARow;
        CreateQ();
    }

    protected override void Start()
    {
        foreach (var (index, option) in options.Children.Index()) OnClick(option.Get<Button>()!, () => Check(index));
        OnClick(btnBack, () => Close(isPassed: false));
    }

    void CreateQ()
    {
        answerTxt.Text = "";
        var random = World.Random;
        var sum = random.Next(LeastSum, GreatestSum + 1);
        var first = random.Next(LeastFirstAddend, sum - LeastSecondAddend + 1);
        qTxt.Text = $"{first} + {sum - first} = ";

        List<int> numbers = [sum];
        while (numbers.Count < options.Children.Count)
        {
            var number = random.Next(GreatestOption + 1);
            if (!numbers.Contains(number)) numbers.Add(number);
        }
        numbers = [.. numbers.OrderBy(_ => random.Next(byte.MaxValue + 1))];
        foreach (var (index, number) in numbers.Index()) OptionText(index).Text = $"{number}";
        answerIndex = numbers.IndexOf(sum);
        askedAt = World.Clock.Real;
        canCheck = true;
    }

    void Check(int index)
    {
        var isDoubleClick = World.Clock.Real - askedAt < DoubleClickSeconds;
        if (!canCheck || isDoubleClick) return;
        canCheck = false;
        answerTxt.Text = OptionText(index).Text;
        if (index == answerIndex) GoOn();
        else Refuse();
    }

    void GoOn()
    {
        var isLuck = World.Clock.Real - askedAt < ReadingSeconds;
        if (isLuck) Say("请慢慢来。", "Please take your time.");
        else sumsLeft--;
        if (sumsLeft > 0)
        {
            CreateQ();
            return;
        }
        WrongAnswers.Forget();
        Close(isPassed: true);
    }

    void Refuse()
    {
        WrongAnswers.Count();
        if (WrongAnswers.MinutesShut > 0)
        {
            SayThatItIsShut();
            Close(isPassed: false);
            return;
        }
        sumsLeft = SumsInARow;
        shake = answerTxt.Node.Parent!.ShakeAnchored(ShakeSeconds, new Vector2(ShakeStrength, 0), ShakeSwings)
            .Delay(ShakeDelay)
            .OnComplete(CreateQ);
    }

    void Close(bool isPassed)
    {
        var answered = onChecked;
        onChecked = null;
        Node.Active = false;
        answered?.Invoke(isPassed);
    }

    static void SayThatItIsShut()
    {
        var minutes = WrongAnswers.MinutesShut;
        Say($"答错太多次，请 {minutes} 分钟后再试。",
            $"Too many wrong answers. Please try again in {(minutes == 1 ? "a minute" : $"{minutes} minutes")}.");
    }

    static void Say(string chinese, string english)
    {
        var isSaying = World.Find<Toast>() != null;    // a child taps again and again
        if (!isSaying) TazuUtils.ShowToast(CPNSData.IsZh ? chinese : english, isLong: true);
    }

    Label OptionText(int index) => options.Children[index].GetBelow<Label>(inactiveToo: true)!;

    /// <summary>The wrong answers since a grown-up last passed. They are kept, or a child could close the game and begin anew.</summary>
    static class WrongAnswers
    {
        const string CountKey = "gate_wrong_answers", LastKey = "gate_last_wrong_answer";
        const int MostBeforePause = 3, LongestPause = 8;    // in minutes

        static Preferences Kept => World.Current.Preferences;

        static DateTime Now => World.Current.Clock.Calendar();

        /// <summary>A clock that was set back must not shut the gate for years.</summary>
        static TimeSpan SinceLast =>
            DateTime.TryParse(Kept.Text(LastKey), CultureInfo.InvariantCulture, out var last) ? (Now - last).Duration() : TimeSpan.MaxValue;

        /// <summary>Those of a day ago are forgotten: a grown-up who errs once needn't wait for what a child did last month.</summary>
        static int Recent => SinceLast.TotalDays < 1 ? Kept.Int(CountKey) : 0;

        /// <summary>For how many more minutes the gate is shut: 0 when it is not.</summary>
        public static int MinutesShut
        {
            get
            {
                var pauses = Recent - MostBeforePause;
                if (pauses < 0) return 0;
                return (int)Math.Ceiling(Math.Max(0, Math.Min(Math.Pow(2, pauses), LongestPause) - SinceLast.TotalMinutes));
            }
        }

        public static void Count()
        {
            Kept.Set(CountKey, Recent + 1);
            Kept.Set(LastKey, Now.ToString("s", CultureInfo.InvariantCulture));
        }

        public static void Forget() => Kept.Set(CountKey, 0);
    }
}
