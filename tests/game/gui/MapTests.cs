using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>A town of six strips with one house in it, as large as the real one.</summary>
public class MapTests : PlayTest
{
    const string House = """
        <g inkscape:label="c2d"><polygon class="collider" points="-300,0 -300,-600 300,-600 300,0"/></g>
        <g inkscape:label="layer" transform="translate(0 -250)"/>
        """;

    const string Buttons = """
        UIMap rect fill touch
          tr
            btn_role
            btn_back
            btn_vote rect
            btn_thanks
            btn_update
            btn_springpass2023 rect
            btn_christmas

        """;

    readonly Node map;

    public MapTests()
    {
        Draw("strip", """<rect x="-1132" y="-540" width="2264" height="1080"/>""");
        Draw("house", House);
        Draw("room");
        Draw("bench", """<rect x="-100" y="-100" width="200" height="100"/>""");
        Write("ui/uimap/UIMap.tree", Buttons + "  map\n    bg\n" + string.Concat(
            Enumerable.Range(0, 6).Select(i => $"      spring_{i} world at={-5660 + 2264 * i},0 draw=strip\n")) + """
                  winter_hills world draw=strip
                dynamic
                  building
                    40_apartment world at=-500,250 draw=house
                  custom
                    tree world at=500,250 draw=bench
                    bench world at=500,290 draw=bench
                  navvehicle
                    road scale=2
                      road off line path=0,0,300,-100,600,0
            """);
        Write("ui/uiloading/UILoading.tree", "UILoading rect fill touch\n  recommend\n  c\n    mask\n      process rect image");
        for (var car = 1; car <= 5; car++)
        {
            Write($"ui/uimap/vehicle/{car}.tree", $"{car}\n  root\n    area draw=bench\n  sort");
            Draw($"images/ui/uimap/tex_new/car/Qiche_{car}_ru", """<rect width="10" height="10"/>""");
            Draw($"images/ui/uimap/tex_new/car/Qiche_{car}_rd", """<rect width="20" height="10"/>""");
        }
        Write("rooms.rows", "scene 40 Lower drawing=room\nscene 41 Upper drawing=room");
        Build();
        Open();
        UIMap.tarX = 0;
        map = GameCore.Modules.GuiModule.ShowPanel(UIPanelID.Map)!.Node.Find("map")!;
        Ticks(120);
    }

    Node TheHouse => map.Find("dynamic/building/40_apartment")!;

    Box View => GameCore.Modules.GuiModule.UICamera.View;

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void The_town_has_no_end_and_no_hole(int direction)
    {
        var visits = 0;
        var wasSeen = true;
        for (var pull = 0; pull < 60; pull++)
        {
            World.Fingers.Press(0, new Vector2(960 - 800 * direction, 900));
            for (var step = 0; step < 12; step++)
            {
                World.Fingers.Move(0, new Vector2(960 + (step * 130 - 800) * direction, 900));
                Look();
            }
            World.Fingers.Release(0, new Vector2(960 + 700 * direction, 900));
            for (var tick = 0; tick < 20; tick++) Look();
        }
        Assert.InRange(visits, 5, 20);

        void Look()
        {
            World.Tick();
            var seen = map.Find("bg")!.Children.Where(strip => strip.Active)
                .Select(strip => strip.Get<Sprite>()!.Bounds).OrderBy(strip => strip.Min.X);
            var covered = View.Min.X;
            foreach (var strip in seen)
                if (strip.Min.X <= covered + 0.02f) covered = Math.Max(covered, strip.Max.X);
            Assert.True(covered >= View.Max.X, $"there is a hole at {covered - View.Center.X}");

            var house = TheHouse.Find("c2d")!.Get<TouchShape>()!.Bounds;
            var isSeen = house.Max.X > View.Min.X && house.Min.X < View.Max.X;
            if (isSeen && !wasSeen) visits++;
            wasSeen = isSeen;
        }
    }

    [Theory]
    [InlineData(-2, 40)]
    [InlineData(2, 41)]
    public void Each_half_of_the_apartment_house_leads_to_its_own_floor(float aboveTheLine, int scene)
    {
        Finger().Press(OnMap(new(0, aboveTheLine))).LetGo();
        Ticks(600);

        Assert.Equal(scene, Game.CurScene?.TazuSceneCfg.id);
        Assert.Null(GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.Map));
        Assert.Null(GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.Loading));
    }

    [Fact]
    public void A_house_is_found_by_its_name_and_entered_without_a_tap()
    {
        var town = ((UIMap)GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.Map)!).mapController!;
        Assert.Null(town.FindBuilding("tree"));

        town.FindBuilding("40_apartment")!.TriggerItemHandle(40, default);
        Ticks(600);
        Assert.NotNull(Game.CurScene);
        Assert.Null(GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.Map));
    }

    [Fact]
    public void The_strips_of_the_season_are_drawn_one_after_the_other_and_closing_leaves_no_piece()
    {
        Assert.Equal([1, 2, 3, 4, 5, 6], map.Find("bg")!.GetAllBelow<Sprite>().Select(strip => strip.Order));

        GameCore.Modules.GuiModule.ClosePanel(UIPanelID.Map, EUIpanelCloseType.Default);
        Assert.Empty(UIMap.MapItem.AllMapUnits);
        Assert.Empty(UIMap.DynamicItem.AllDynamics);
        Assert.Single(map.Find("dynamic/navvehicle/road")!.Children);    // the road without its car
    }

    [Fact]
    public void A_car_faces_where_it_drives_and_shows_its_back_uphill()
    {
        var car = map.Find("dynamic/navvehicle/road")!.Children[^1];
        var seen = new HashSet<bool>();
        for (var tick = 0; tick < 60 * 30; tick++)
        {
            var before = car.LocalPosition;
            World.Tick();
            var step = car.LocalPosition - before;
            if (step.Length() is 0 or > 10 || Math.Abs(step.Y) < 0.01f) continue;    // waiting, or back to the start
            Assert.Equal(step.X < 0, car.LocalScale.X < 0);
            Assert.Contains(step.Y > 0 ? "_ru" : "_rd", car.Find("root/area")!.Get<Sprite>()!.Picture!.Address);
            seen.Add(step.Y > 0);
        }
        Assert.Equal(2, seen.Count);
    }

    [Fact]
    public void A_pull_that_ends_on_a_house_does_not_enter_it()
    {
        var place = OnMap(new Vector2(0, -1));
        Finger().Press(place + new Vector2(100, 0)).Move(place).LetGo();
        Ticks(60);

        Assert.Null(GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.Loading));
    }

    [Fact]
    public void The_town_jumps_to_a_present_without_gliding_on()
    {
        UIMap.tarX = 60;
        Ticks(6);
        Events.MAP_CAMERA_MOVE.Send(10014);
        var place = map.Position;
        Ticks(10);
        Assert.Equal(place, map.Position);
    }

    /// <summary>A point of the screen, from the middle of the line between the floors.</summary>
    Vector2 OnMap(Vector2 way)
    {
        var line = TheHouse.Find("layer")!.Position;
        return GameCore.Modules.GuiModule.UICamera.WorldToScreen(line + new Vector3(way, 0));
    }
}
