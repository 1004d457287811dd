using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>The time of day, which all scenes share. The player's profile keeps it.</summary>
static class Daytime
{
    /// <summary>The values of the profile and of the event. Anything but day counts as night.</summary>
    public const int Day = 1, Night = 0;

    public const float FadeSeconds = GameConfig.COMMON_DAYTIME_CHANGE_ANIM_DURATION;

    public static bool IsDay => PlayerManager.Instance.playerData.dayTime == Day;

    /// <summary>Whether a switch that was last worked at this real time may be worked again.</summary>
    public static bool HasSettledSince(double lastChange) => World.Current.Clock.Real - lastChange > FadeSeconds;

    /// <summary>Registers a switch with the scene's darkness, for which the day is one more lamp.</summary>
    public static void RegisterAsLamp(ITazuUnit daySwitch) => Events.INIT_LIGHT_STATE.Send(new(daySwitch, IsDay));

    /// <summary>Turns day into night or night into day. The profile hears of it first, and writes itself.</summary>
    public static void Flip(ITazuUnit daySwitch)
    {
        Events.UPDATE_DAYTIME_STATE.Send(IsDay ? Night : Day);
        Events.UPDATE_SCENE_LIGHT_INTENSITY.Send(new(daySwitch.UnitIndex, IsDay));
    }
}
