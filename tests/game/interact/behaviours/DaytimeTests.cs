/*
 * Switches a room between day and night by tapping a sun or a blind, and checks what follows: the
 * stored day time, the view, the darkness and the place of the sun. Hang completes the base room
 * with the chosen switch and has to run first in a test. Expect then compares the three visible
 * results at once, while LookAt moves the camera for the tests in which the sun's position
 * matters.
 */
using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>The test room with a view, a darkness, and the sun or a blind. The sky is seen only left of x = 5.</summary>
public class DaytimeTests() : RoomTest(Rows, "dark", "sky", "view")
{
    /// <summary>
    /// The lines "# switch" and "# receiver" are placeholders that Hang replaces with behaviours,
    /// so their text must stay the same in both places.
    /// </summary>
    const string Rows = """
        audio 11008 dusk file=squeak
        in Room
          unit 40 dark at=2500,0
            custom Light_Ctrl_Receiver lamps=41:1
          unit 41 sky
            # switch
          unit 42 view
            # receiver

        """;

    const string Sun = "custom Change_Dragonbones_Sunmoon", Blind = "custom DayTime_Change_Trigger";
    const string Body = """<circle r="50"/><polygon class="collider" points="-50,-50 50,-50 50,50 -50,50"/>""";

    void Hang(string daySwitch)
    {
        // The "valid" polygon ends at 500, which is x = 5 in the world; the sun can't be tapped
        // beyond it.
        Draw("sky", $"""
            <g inkscape:label="root" transform="translate(0 -400)"><g inkscape:label="sun">{Body}</g><g inkscape:label="moon">{Body}</g></g>
            <g inkscape:label="valid"><polygon class="collider" points="-3000,-500 500,-500 500,-300 -3000,-300"/></g>
            """);
        Write("sky.tree", "root/sun armature\nroot/moon armature");
        Draw("view", """<g inkscape:label="day"><circle r="50"/></g><g inkscape:label="night"><circle r="50"/></g>""");
        Update(("# switch", daySwitch), ("# receiver", "custom DayTime_Change_Sprite_Receiver"));
        Ticks(60);
    }

    static bool IsDay => PlayerManager.Instance.playerData.dayTime == 1;

    static float Darkness => Thing("dark").GetTargetBehaviourDecorator<LightCtrlReceiver_CB>()!.LightIntensity;

    static Vector2 SunPlace => NodeIn("sky", "root").Position.AsVector2();

    /// <summary>
    /// An inactive or missing part counts as alpha 0, so callers can compare both pictures without
    /// asking which one is switched on.
    /// </summary>
    static float Seen(string unit, string path) => NodeIn(unit, path) is { Active: true } part ? part.GetBelow<Sprite>()!.Alpha : 0;

    static void Expect(bool isDay)
    {
        Assert.Equal(isDay, IsDay);
        Assert.Equal(isDay ? (1, 0) : (0, 1), (Seen("view", "day"), Seen("view", "night")));
        Assert.Equal(isDay ? 0 : Sprite.FullShade, Darkness, 0.001f);
    }

    [Theory]
    [InlineData(Sun)]
    [InlineData(Blind)]
    public void A_tap_brings_the_night_which_lasts_until_the_next_one(string daySwitch)
    {
        Hang(daySwitch);
        Expect(isDay: true);

        Tap(SunPlace);
        Ticks(20);
        // After 20 ticks the two pictures are still fading into each other, which is why a range
        // is checked.
        Assert.InRange(Seen("view", "night"), 0.1f, 0.9f);
        Tap(SunPlace);    // too soon
        Ticks(120);
        Expect(isDay: false);

        // The night has to survive a restart, and the first tap afterwards must bring the day
        // rather than repeat the night.
        Reopen();
        Enter(Room);
        Ticks(60);
        Expect(isDay: false);
        Tap(SunPlace);
        Ticks(120);
        Expect(isDay: true);
    }

    [Fact]
    public void The_sun_becomes_the_moon_but_not_through_a_wall()
    {
        Hang(Sun);
        Tap(SunPlace);
        Assert.Contains(11008, Sounds);
        Ticks(60);
        Assert.Equal((0, 1), (Seen("sky", "root/sun"), Seen("sky", "root/moon")));

        // With the camera at 6 the sun stands at 6 + 6 / 19.2 * 9.6 = 9, right of the limit of 5.
        // The tap is refused and the night stays.
        LookAt(6);
        Tap(SunPlace);
        Assert.False(IsDay);
    }

    /// <summary>The camera travels from -19.2 to 19.2, and sees 9.6 to each side.</summary>
    [Theory]
    [InlineData("", -19.2f, -28.8f)]
    [InlineData("", 9.6f, 14.4f)]
    [InlineData("margin=0.2", 19.2f, 26.78f)]
    public void The_sun_crosses_the_screen_while_the_camera_crosses_the_room(string margin, float camera, float sun)
    {
        // Without a margin the sun's offset from the camera is half the camera's x: at 9.6 it is
        // 4.8, giving 14.4. A margin of 0.2 keeps it short of the screen edge at 28.8.
        Hang($"{Sun} {margin}");
        LookAt(camera);
        Assert.Equal(sun, SunPlace.X, 0.02f);
        Assert.Equal(4, SunPlace.Y, 0.01f);
        Assert.Equal(0, Allocations.LeastOf(() => Ticks(10)));
    }

    void LookAt(float x)
    {
        // The camera needs time to reach its target, so positions are read after 180 ticks.
        Game.TargetCamPosX = x;
        Ticks(180);
    }
}
