using System.Globalization;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>
/// A test in a room with a place of each kind and things to carry there. It calls them by their names, and says where
/// they are in units from the middle of the room.
/// </summary>
public abstract class RoomTest : PlayTest
{
    protected const int Room = 1;

    string rows = """
        preset thing
          dragger Normal
          placer RoleRelatedPlacer holdAreaType=0,2
          rollback Placer

        scene 1 Room drawing=room range=-1920,1920
          unit 1 floor at=0,400 order=0
            holder DropperBase 1 area=area holdAreaType=2
          unit 2 table at=300,100 order=10
            holder Normal 1 area=area holdAreaType=2
              unit 11 cup at=0,0
                is thing
              unit 12 plate at=100,0
                is thing
              unit 14 book at=-100,20
                custom ClickChangeGameobjectState 1
                is thing
          unit 3 shelf at=-300,-200 order=10
            holder AreaDropperHolder 1 area=droparea holdAreaType=2
              unit 13 ball at=0,50
                is thing
          unit 4 chair at=-500,200 order=10
            holder ReplaceHolder 1 area=area
            custom ClickPlayAudioOnece sound=squeak
          unit 5 bin at=700,300 order=10
            holder Dustbin 1 area=droparea holdAreaType=2
          unit 6 tray at=-100,400 order=20
            holder AreaDropperDraggable 1 area=droparea holdAreaType=2
              unit 15 egg at=50,-41
                is thing
            is thing
          unit 7 sack at=-300,300 order=10
            dragger GenerateArea_Dragger relatedIntVals=21

        unit 21 bean
          is thing
        audio 31 squeak

        """;

    /// <param name="more">Rows of units that only this test has; each has the same drawing as the other things.</param>
    protected RoomTest(string more = "", params string[] names)
    {
        var board = DropArea(150, top: -100, bottom: 50);
        const string Touch = """<polygon class="collider" points="-40,-40 40,-40 40,40 -40,40"/>""";
        Draw("room");
        DrawThing("common/floor_shadow", "");
        DrawThing("floor", Area(2000, 100));
        DrawThing("table", Area(200, 50));
        DrawThing("shelf", board);
        DrawThing("chair", Area(50, 50) + Touch);
        DrawThing("book", $"""<g inkscape:label="shut">{Touch}</g><g inkscape:label="open">{Touch}</g>""");
        DrawThing("bin", board + """<g inkscape:label="top" transform="translate(0 -100)"/>""");
        Write("bin.tree", "/ animator");
        DrawThing("tray", Touch + DropArea(100, top: -90, bottom: -41));
        foreach (var thing in (string[])["sack", "cup", "plate", "ball", "bean", "egg", .. names])
            DrawThing(thing, Touch + """<g inkscape:label="hideRoot" display="none"/><g inkscape:label="hideroot" display="none"/>""");
        Write("squeak.wav", Wav.File(4410, _ => 0.5f));
        rows += more;
        Furnish();
        Open();
        Enter(Room);
    }

    void Furnish()
    {
        Write("room.rows", rows);
        Build();
    }

    /// <summary>Restarts the game as after an update: the rows are built again with these replacements.</summary>
    protected void Update(params (string Was, string Is)[] words)
    {
        World.Close();
        Restart();
        foreach (var (was, now) in words) rows = rows.Replace(was, now);
        Furnish();
        Open();
        Enter(Room);
    }

    static string Area(int halfWidth, int halfHeight) => Rectangle("area", halfWidth, -halfHeight, halfHeight);

    /// <summary>An area over which things fall onto its lower edge.</summary>
    static string DropArea(int halfWidth, int top, int bottom) => Rectangle("droparea", halfWidth, top, bottom) + $"""
        <g inkscape:label="min" transform="translate({-halfWidth} {bottom})"/>
        <g inkscape:label="max" transform="translate({halfWidth} {bottom})"/>
        """;

    static string Rectangle(string name, int halfWidth, int top, int bottom) => $"""
        <g inkscape:label="{name}">
          <polygon class="collider" points="{-halfWidth},{top} {halfWidth},{top} {halfWidth},{bottom} {-halfWidth},{bottom}"/>
        </g>
        """;

    void DrawThing(string name, string inside) => Draw(name, """<circle r="40"/>""" + inside);

    /// <summary>Takes a thing with a finger, lets it go over a place, and waits until it has found its own.</summary>
    protected void Put(ITazuUnit thing, float x, float y)
    {
        Finger().TakeHold(thing).Carry(new(x, y)).LetGo();
        Ticks(120);
    }

    protected void Put(string thing, float x, float y) => Put(Thing(thing), x, y);

    protected static ITazuUnit Thing(string name) => Game.CurScene!.SceneUnitDict.Values.First(unit => unit.TazuUnitCfg.unitName == name);

    /// <summary>A node of a thing's drawing; its root when there is no path.</summary>
    protected static Node NodeIn(string name, string path = "") => Thing(name).UnitView.TrsTazu.Find(path)!;

    /// <summary>Such as "table 3,-1": who holds a thing, and where it is.</summary>
    protected static string Where(string name)
    {
        var holder = Thing(name).GetTargetBehaviourDecorator<TazuPlacerDecoratorBase>()!.PlacerHolder;
        var place = PlaceOf(Thing(name));
        return string.Create(CultureInfo.InvariantCulture, $"{holder?.TazuUnitCfg.unitName ?? "nobody"} {Round(place.X)},{Round(place.Y)}");

        static float Round(float length) => MathF.Round(length, 1) + 0f;    // no minus zero
    }
}
