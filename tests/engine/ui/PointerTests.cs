/*
 * Checks which nodes a finger meets and which events they hear between press and release. Press,
 * Move and Release play the fingers, at places counted from the middle of the sheet. Listener
 * components write each event they take into the list told, buttons and toggles add lines through
 * their own events, and the tests compare these lines and their order. A listener that does not
 * take a phase returns false, which leaves the event to the nodes above it.
 */
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class PointerTests : InterfaceTest
{
    /// <summary>
    /// xUnit makes a new instance for each test, so the list starts empty.
    /// </summary>
    readonly List<string> told = [];

    [Fact]
    public void Fingers_find_what_is_in_front_and_not_switched_off()
    {
        var panel = Element("panel", Sheet, 0, 0, 400, 400);
        panel.Node.Add<RectMask>();
        Element("icon", panel, 0, 0, 100, 100).Node.Get<EmptyGraphic>()!.TakesTouches = false;
        Element("knob", panel, 180, 0, 100, 100);
        var notice = Element("notice", Sheet, 0, 0, 50, 50);
        notice.Node.Add(new Canvas { OverridesSorting = true, Order = -1 });
        var veil = Element("veil", Sheet, 0, 0, 400, 400);
        veil.Node.Add(new CanvasGroup { TakesTouches = false });
        Element("sheet", veil, 0, 0, 400, 400);

        // Children come before their parents and later siblings before earlier ones, but an order
        // of -1 puts the notice behind the panel. The icon, the veil and the sheet under the veil
        // are passed over.
        Assert.Equal("panel notice", At(0, 0));
        Assert.Equal("knob panel", At(190, 0));
        Assert.Equal("", At(210, 0));    // the knob sticks out, but its panel is cut off
        // The sorting layer outweighs the order: the notice comes to the front although its order
        // is still -1.
        notice.Node.Get<Canvas>()!.SortingLayer = SortingLayer.TazuRoleUI;
        veil.Node.Get<CanvasGroup>()!.TakesTouches = true;
        Assert.Equal("notice sheet veil panel", At(0, 0));
        panel.Node.Active = false;
        Assert.Equal("notice sheet veil", At(0, 0));

        string At(float x, float y) => string.Join(' ', World.Pointers.Under(OnScreen(x, y)).Select(node => node.Name));
    }

    [Fact]
    public void A_touch_on_the_interface_does_not_reach_the_scene()
    {
        World.Fingers.TouchStart += _ => told.Add("scene");
        Element("button", Sheet, 0, 0, 100, 100);
        Press(0, 0);
        Release(0, 0);
        Assert.Empty(told);
        Press(60, 0);
        Assert.Equal(["scene"], told);
    }

    [Fact]
    public void Who_takes_press_and_drag_hears_up_click_and_end_in_this_order()
    {
        Listen(Element("map", Sheet, 0, 0, 800, 800));
        Press(0, 0);
        Move(10, 5);      // a finger rolls a little
        // Some 32 units from the press the drag begins. Its first delta is the whole way from
        // there, 30,10, with the small roll included.
        Move(30, 10);
        Move(50, 10);
        Release(50, 10);
        // The release adds no step, so up, click and end repeat the last delta. A click comes even
        // after a drag here, where one node took both the press and the drag.
        Assert.Equal(
            ["map Down 0,0", "map BeginDrag 30,10", "map Drag 30,10", "map Drag 20,0", "map Up 20,0", "map Click 20,0", "map EndDrag 20,0"],
            told);
    }

    [Fact]
    public void A_button_in_a_list_is_pressed_or_the_list_is_dragged()
    {
        var list = Element("list", Sheet, 0, 0, 800, 200);
        Listen(list, PointerPhase.BeginDrag, PointerPhase.EndDrag);
        var button = Element("button", list, 0, 0, 100, 100);
        var icon = Element("icon", button, 0, 0, 40, 40);
        button.Node.Add<Button>().Clicked += () => told.Add("pressed");

        Press(0, 0);
        // The finger lifts 45 units away, still on the button. That is far enough for a drag,
        // which the list takes, so the button is not pressed; the jump alone is enough, without a
        // move before it.
        Release(45, 0);
        Assert.Equal(["list BeginDrag 45,0", "list EndDrag 45,0"], told);
        told.Clear();

        Press(0, 0);
        Release(12, 0);
        Assert.Equal(["pressed"], told);

        Listen(icon, PointerPhase.BeginDrag);
        Press(0, 0);
        Release(90, 0);
        // The icon takes the drag now, in place of the list. The first line is left out because it
        // is still the "pressed" from before.
        Assert.DoesNotContain("pressed", told[1..]);
    }

    [Fact]
    public void A_drag_keeps_its_events_wherever_its_object_goes()
    {
        var strip = Element("strip", Sheet, 0, -400, 1000, 200);
        var cell = Element("cell", strip, 0, 0, 100, 100);
        Listen(cell);
        Press(0, -400);
        Move(0, -370);
        cell.Node.SetParent(Sheet.Node);
        Move(0, -100);
        cell.AnchoredPosition = new(700, 300);
        cell.Node.Get<EmptyGraphic>()!.TakesTouches = false;
        Move(0, 0);
        cell.Node.Active = false;
        Release(0, 50);
        // The three lines left out are Down, BeginDrag and the Drag of the first 30 units. The
        // release jumps another 50, which gives one more Drag before Up, and no Click comes.
        Assert.Equal("cell Drag 0,270|cell Drag 0,100|cell Drag 0,50|cell Up 0,50|cell EndDrag 0,50", string.Join('|', told[3..]));

        Press(0, -400);
        cell.Node.Destroy();
        Release(0, -400);
    }

    [Fact]
    public void Two_fingers_drag_two_things()
    {
        Listen(Element("left", Sheet, -300, 0, 200, 200));
        Listen(Element("right", Sheet, 300, 0, 200, 200));
        Press(-300, 0, finger: 0);
        Press(300, 0, finger: 1);
        Move(-300, 50, finger: 0);
        Move(300, -50, finger: 1);
        Release(-300, 50, finger: 0);
        Move(300, -80, finger: 1);
        // While finger 1 moves, finger 0 rests for a tick, so its delta is back at 0,0 when it
        // lifts.
        Assert.Equal(
            ["left Down 0,0", "left BeginDrag 0,50", "left Drag 0,50", "left Up 0,0", "left Click 0,0", "left EndDrag 0,0"],
            told.Where(line => line.StartsWith("left")));
        // Finger 1 is still down, so nothing follows its drags.
        Assert.Equal(
            ["right Down 0,0", "right BeginDrag 0,-50", "right Drag 0,-50", "right Drag 0,-30"],
            told.Where(line => line.StartsWith("right")));
    }

    [Fact]
    public void One_toggle_of_a_group_is_on()
    {
        var tabs = Rect("tabs", Sheet, 0, 0, 600, 100);
        var group = tabs.Node.Add<ToggleGroup>();
        // They stand at -200, 0 and 200. Nobody gives them a group: hanging under the tabs puts
        // them into the one there.
        Toggle[] toggles = [.. Enumerable.Range(0, 3).Select(i => Element($"{i}", tabs, i * 200 - 200, 0, 100, 100).Node.Add<Toggle>())];
        foreach (var toggle in toggles) toggle.Changed += isOn => told.Add($"{toggle.Node.Name} {isOn}");

        Tap(0, 0);
        Tap(200, 0);
        // A tap on the toggle that is on changes and tells nothing as long as the group does not
        // allow all to be off.
        Tap(200, 0);
        Assert.Equal(["1 True", "1 False", "2 True"], told);
        group.AllowsAllOff = true;
        Tap(200, 0);
        Assert.False(group.AnyOn);

        toggles[0].IsOn = true;
        // It hangs under no group and is on before it joins; joining turns off toggle 0, which was
        // on until then.
        var latecomer = new Node("latecomer").Add(new Toggle { IsOn = true });
        latecomer.Group = group;
        Assert.Equal([false, false, false, true], [.. toggles.Select(toggle => toggle.IsOn), latecomer.IsOn]);
    }

    void Tap(float x, float y)
    {
        Press(x, y);
        Release(x, y);
    }

    /// <summary>
    /// Without any phases named, the element takes all of them.
    /// </summary>
    void Listen(RectTransform element, params PointerPhase[] phases) =>
        element.Node.Add(new Listener(told, phases.Length > 0 ? phases : Enum.GetValues<PointerPhase>()));

    sealed class Listener(List<string> told, PointerPhase[] phases) : Component, IPointerListener
    {
        public bool OnPointer(PointerPhase phase, PointerEvent pointer)
        {
            if (!phases.Contains(phase)) return false;
            told.Add($"{Node.Name} {phase} {pointer.Delta.X},{pointer.Delta.Y}");
            return true;
        }
    }
}
