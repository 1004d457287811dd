namespace QuorrinWorld.Interact;

/// <summary>The days on which the map tells something new. All of them lie in the game's first year.</summary>
public static class Campaigns
{
    const int Year = 2023;

    /// <summary>The vote about the next places.</summary>
    public static bool AsksForVotes(DateTime day) => day.Year == Year && day < new DateTime(Year, 9, 11);

    public static bool SaysThanks(DateTime day) => day.Year == Year && day < new DateTime(Year, 11, 25);

    /// <summary>The version notes, and the Christmas pass that opens by itself.</summary>
    public static bool ShowsWhatIsNew(DateTime day) => day.Year == Year || (day.Year == Year + 1 && day.DayOfYear <= 3);
}
