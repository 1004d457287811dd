using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>The parental gate: a sum that a small child can't do. A wrong answer is shaken, and a new sum follows.</summary>
public sealed class ParentVerify : Panel
{
    const string Address = "cp/parentVerify";

    const int LeastSum = 40, GreatestSum = 79, LeastFirstAddend = 10, LeastSecondAddend = 11, GreatestOption = 94;
    const float ShakeDelay = 0.5f, ShakeSeconds = 1, ShakeStrength = 20, ShakeSwings = 8;

    /// <summary>For so many seconds a tap beside the board is taken for the second half of the double click that opened the gate.</summary>
    const float DoubleClickSeconds = 0.4f;

    int answerIndex;
    Action<bool>? onChecked;
    bool canCheck;
    Tween? shake;
    double shownAt;

    Button btnBack => Part<Button>("main/btn_back");

    Label qTxt => Part<Label>("main/question");

    Label answerTxt => Part<Label>("main/answer/text");

    Node options => Part("main/options");

    /// <summary>
    /// Shows the gate over everything else and answers exactly once: true when a grown-up has passed it. A gate that is
    /// still open answers false first.
    /// </summary>
    public static void Ask(Action<bool> answered)
    {
        World.Find<ParentVerify>()?.Close(isPassed: false);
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
        canCheck = true;
    }

    void Check(int index)
    {
        if (!canCheck) return;
        canCheck = false;
        answerTxt.Text = OptionText(index).Text;
        if (index == answerIndex)
        {
            Close(isPassed: true);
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

    Label OptionText(int index) => options.Children[index].GetBelow<Label>(inactiveToo: true)!;
}
