using System.Collections;
using System.Reflection;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A clock that says the time when it is tapped, word by word, in the language of the game.</summary>
public class ClockBoradcast_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    [Sound] const int ItIs = 10027, BeforeNoon = 10025, AfterNoon = 10026;
    [Sound] const int ChineseItIs = 10040, ChineseHours = 10038, ChineseMinutes = 10039;

    /// <summary>The word for each number. That for 0 is "oh", as in "nine oh five".</summary>
    [Sound]
    static readonly Dictionary<int, int> English =
        new(Enumerable.Range(0, 21).ToDictionary(number => number, number => 10001 + number)) { [30] = 10022, [40] = 10023, [50] = 10024 };

    [Sound]
    static readonly Dictionary<int, int> Chinese = Enumerable.Range(1, 10).ToDictionary(number => number, number => 10027 + number);

    Routine? announcement;

    static DateTime Now => World.Current.Clock.Calendar();

    /// <summary>The method that puts the time into the words of the game's language; English for a language that has none.</summary>
    static Func<List<int>> CurLanguageCallback => field ??= typeof(ClockBoradcast_CB).GetMethods()
        .FirstOrDefault(method => method.GetCustomAttribute<LanguageMethodAttribute>()?.Target == LanguageKey)
        ?.CreateDelegate<Func<List<int>>>() ?? GetCurTimeAudioList_en;

    static string LanguageKey => GameCore.Instance?.LanguageInfoCfg?.languageKey ?? "";

    public override void InitBehaviour() => OnTap(OnClickHandle);

    protected virtual void OnClickHandle(TazuGesture gesture) => TriggerBroadcast();

    protected virtual void TriggerBroadcast()
    {
        if (ClickValidCheck() && announcement is not { IsOver: false }) announcement = Run(Say(CurLanguageCallback()));
    }

    protected virtual bool ClickValidCheck() => true;

    /// <summary>Watches each sound instead of waiting to be told of its end, which a missing or stopped one never reports.</summary>
    static IEnumerator Say(List<int> words)
    {
        foreach (var word in words)
        {
            var sound = Extensions.PlaySound(word);
            while (sound is { IsPlaying: true }) yield return null;
        }
    }

    [LanguageMethod("en")]
    public static List<int> GetCurTimeAudioList_en()
    {
        var now = Now;
        var (hour, minute) = (now.Hour % 12, now.Minute);
        int[] minuteWords = minute switch
        {
            0 => [],
            < 10 => [English[0], English[minute]],
            _ when English.TryGetValue(minute, out var word) => [word],
            _ => [English[minute - minute % 10], English[minute % 10]],
        };
        return [ItIs, English[hour == 0 ? 12 : hour], .. minuteWords, now.Hour < 12 ? BeforeNoon : AfterNoon];
    }

    [LanguageMethod("cn")]
    public static List<int> GetCurTimeAudioList_cn()
    {
        var now = Now;
        List<int> words = [ChineseItIs, .. InChinese(now.Hour == 0 ? 12 : now.Hour), ChineseHours];
        return now.Minute == 0 ? words : [.. words, .. InChinese(now.Minute), ChineseMinutes];
    }

    /// <summary>35 is "three ten five", 15 is "ten five".</summary>
    static IEnumerable<int> InChinese(int number)
    {
        var (tens, ones) = Math.DivRem(number, 10);
        if (tens > 1) yield return Chinese[tens];
        if (tens > 0) yield return Chinese[10];
        if (ones > 0) yield return Chinese[ones];
    }

    /// <summary>Marks the method that lists the words of the time in the language with this key.</summary>
    [AttributeUsage(AttributeTargets.Method)]
    public sealed class LanguageMethodAttribute(string target) : Attribute
    {
        public string Target { get; } = target;
    }
}

/// <summary>A speaking clock that a child has put up. It is silent in edit mode.</summary>
public class ClockBoradCast_EditMode_CB(ITazuUnit inner, int behaviourId) : ClockBoradcast_CB(inner, behaviourId), ITazuEdit
{
    public override void InitBehaviour()
    {
        base.InitBehaviour();
        On(Events.EDIT_FURNITURE_ON_GENERATED, _ => Send(Events.SYNCRONIZE_TIME));
    }

    public override bool CanBeSelected(DKValue<TazuIndex, RayHit> hit, IReadOnlyList<DKValue<TazuIndex, RayHit>> hits) =>
        SelectsFurniture(hit, inPlay: hit.value.Shape != null, evenIfLocked: true);

    protected override bool ClickValidCheck() => !InEditState;
}

/// <summary>A standing clock: its holder knows which tap is on the clock's face, and asks it to speak.</summary>
public sealed class ClickBroadcast_Editclock10_CB(ITazuUnit inner, int behaviourId) : ClockBoradCast_EditMode_CB(inner, behaviourId)
{
    public override void InitBehaviour()
    {
        base.InitBehaviour();
        OnMine(Events.TRIGGER_CLOCK_BROADCAST, TriggerBroadcast);
    }

    protected override void OnClickHandle(TazuGesture gesture) { }
}
