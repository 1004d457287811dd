using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>
/// The parental gate: a sum that a small child can't do. A wrong answer is shaken, and a new sum follows; the third one shuts the
/// gate for a minute, or a child who just keeps tapping would get through.
/// </summary>
public sealed class ParentVerify : Panel
{
    const string Address = "cp/parentVerify";

    const int LeastSum = 40, GreatestSum = 79, LeastFirstAddend = 10, LeastSecondAddend = 11, GreatestOption = 94;
    const float ShakeDelay = 0.5f, ShakeSeconds = 1, ShakeStrength = 20, ShakeSwings = 8;

    /// <summary>Nobody has done a sum so quickly: a right answer within these seconds was luck, and counts as wrong.</summary>
    const float ReadingSeconds = 2;

    const int MostWrongAnswers = 3;
    const float ShutSeconds = 60;

    int answerIndex;
    Action<bool>? onChecked;
    bool canCheck;
    Tween? shake;
    double shownAt, askedAt;

    Button btnBack => Part<Button>("main/btn_back");

    Label qTxt => Part<Label>("main/question");

    Label answerTxt => Part<Label>("main/answer/text");

    Node options => Part("main/options");

    /// <summary>
    /// Shows the gate over everything else and answers exactly once: true when a grown-up has passed it. A gate that is
    /// still open answers false first. One that is shut for its minute answers false at once.
    /// </summary>
    public static void Ask(Action<bool> answered)
    {
        World.Find<ParentVerify>()?.Close(isPassed: false);
        if (Tries.Instance.IsShut)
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
        shownAt = World.Clock.Real;
        shake?.Rewind();
        shake?.Kill();
        CreateQ();
    }

    protected override void Start()
    {
        foreach (var (index, option) in options.Children.Index()) OnClick(option.Get<Button>()!, () => Check(index));
        OnClick(btnBack, () => Close(isPassed: false));

        // A child who has come here by accident gets out by tapping almost anywhere.
        UUIEventMultListener.Get(Part("shade"), ifPlayCommonAudio: false).OnClick = _ =>
        {
            if (World.Clock.Real - shownAt > DoubleClickSeconds) Close(isPassed: false);
        };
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
        if (!canCheck) return;
        canCheck = false;
        answerTxt.Text = OptionText(index).Text;
        var isLuck = World.Clock.Real - askedAt < ReadingSeconds;
        if (index == answerIndex && !isLuck)
        {
            Tries.Instance.Forget();
            Close(isPassed: true);
            return;
        }
        Tries.Instance.CountWrong();
        if (Tries.Instance.IsShut)
        {
            SayThatItIsShut();
            Close(isPassed: false);
            return;
        }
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
        var isSaid = World.Find<Toast>() != null;    // a child taps again and again
        if (isSaid) return;
        TazuUtils.ShowToast(CPNSData.IsZh ? "答错三次，请一分钟后再试。" : "Three wrong answers. Please try again in a minute.", isLong: true);
    }

    Label OptionText(int index) => options.Children[index].GetBelow<Label>(inactiveToo: true)!;

    /// <summary>The wrong answers, also those given before the gate was last closed.</summary>
    sealed class Tries : Singleton<Tries>
    {
        int wrong;
        double shutUntil;

        public bool IsShut => World.Current.Clock.Real < shutUntil;

        public void Forget() => wrong = 0;

        public void CountWrong()
        {
            if (++wrong < MostWrongAnswers) return;
            wrong = 0;
            shutUntil = World.Current.Clock.Real + ShutSeconds;
        }
    }
}
