using System.Text.Json;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

public sealed partial class TazuActivityManager
{
    /// <summary>The schedule of a game without a server. It has the form of a server's answer.</summary>
    const string OwnScheduleAddress = "activities";

    const char ByteOrderMark = '\uFEFF';

    static readonly JsonDocumentOptions WithComments = new() { CommentHandling = JsonCommentHandling.Skip };

    /// <summary>
    /// When an activity takes place: seconds from the beginning of 1970, on the clock of the child's device wherever that is.
    /// </summary>
    public sealed class ActivityServerData
    {
        public static readonly DateTime TimeBegin = new(1970, 1, 1);

        public long start, lastStart, end;

        public DateTime startTime { get; private set; }

        /// <summary>The last moment at which the activity takes place.</summary>
        public DateTime lastStartTime { get; private set; }

        /// <summary>Part of the answer's form, and without effect.</summary>
        public DateTime endTime { get; private set; }

        /// <summary>Whether the activity comes back each year. Its seconds then tell the days of 1970.</summary>
        internal bool IsYearly { get; set; }

        public void InitTimeData() => (startTime, lastStartTime, endTime) = (TimeOf(start), TimeOf(lastStart), TimeOf(end));

        /// <summary>Moves a yearly activity to the last year in which it has begun.</summary>
        internal void Repeat(DateTime now)
        {
            if (!IsYearly) return;
            InitTimeData();
            var years = now.Year - TimeBegin.Year;
            if (startTime.AddYears(years) > now) years--;
            (startTime, lastStartTime, endTime) = (startTime.AddYears(years), lastStartTime.AddYears(years), endTime.AddYears(years));
        }

        /// <summary>A time that no calendar has becomes the first or the last that there is.</summary>
        static DateTime TimeOf(long seconds) =>
            TimeBegin.AddSeconds(Math.Clamp(seconds, WholeSecondsTo(DateTime.MinValue), WholeSecondsTo(DateTime.MaxValue)));

        static long WholeSecondsTo(DateTime time) => (time - TimeBegin).Ticks / TimeSpan.TicksPerSecond;
    }

    static Dictionary<string, ActivityServerData> OwnSchedule()
    {
        if (Extensions.LoadAsset<TextAsset>(OwnScheduleAddress) is not { } file) return [];
        var schedule = ReadSchedule(file.Text);
        foreach (var times in schedule.Values) times.IsYearly = times.startTime.Year == ActivityServerData.TimeBegin.Year;
        return schedule;
    }

    /// <summary>Leaves out whatever is no entry with three times.</summary>
    static Dictionary<string, ActivityServerData> ReadSchedule(string text)
    {
        var schedule = new Dictionary<string, ActivityServerData>();
        try
        {
            using var document = JsonDocument.Parse(text.TrimStart(ByteOrderMark), WithComments);
            foreach (var entry in document.RootElement.EnumerateObject())
                if (ReadTimes(entry.Value) is { } times) schedule[entry.Name] = times;
        }
        catch (Exception nonsense) when (nonsense is JsonException or InvalidOperationException)    // no JSON, or no object
        {
            Log.Error($"the schedule of activities can't be read: {nonsense.Message}");
        }
        return schedule;
    }

    static ActivityServerData? ReadTimes(JsonElement entry)
    {
        if (Seconds("start") is not { } start || Seconds("lastStart") is not { } lastStart || Seconds("end") is not { } end) return null;
        var times = new ActivityServerData { start = start, lastStart = lastStart, end = end };
        times.InitTimeData();
        return times;

        long? Seconds(string member) =>
            entry.ValueKind == JsonValueKind.Object && entry.TryGetProperty(member, out var value)
            && value.ValueKind == JsonValueKind.Number && value.TryGetInt64(out var seconds) ? seconds : null;
    }
}
