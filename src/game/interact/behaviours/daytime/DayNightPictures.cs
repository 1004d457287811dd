using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The pictures below two nodes, one for the day and one for the night, and the cross-fade between them.</summary>
sealed class DayNightPictures(Node day, Node night)
{
    readonly List<Sprite> spDays = day.GetAllBelow<Sprite>(inactiveToo: true), spNights = night.GetAllBelow<Sprite>(inactiveToo: true);
    Tween? tweener;

    public bool IsFading => tweener is { IsOver: false };

    public void Show(bool isDay)
    {
        tweener?.Kill();
        Blend(isDay ? 1 : 0);
    }

    /// <summary>Always starts from the other time of day, also in the middle of a fade.</summary>
    public Tween FadeTo(bool isDay)
    {
        Show(!isDay);
        return tweener = Tween.Value(day, isDay ? 0 : 1, isDay ? 1 : 0, Daytime.FadeSeconds, Blend);
    }

    void Blend(float daylight)
    {
        foreach (var sprite in spDays) sprite.Alpha = daylight;
        foreach (var sprite in spNights) sprite.Alpha = 1 - daylight;
    }
}
