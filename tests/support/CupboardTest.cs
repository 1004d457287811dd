namespace QuorrinWorld.Tests;

/// <summary>A room for the cupboards that a test draws. It has a cup on its floor, a jar to put in, and sounds for doors.</summary>
public abstract class CupboardTest : PlayTest
{
    protected const int Room = 1, Cup = 11, Jar = 12, Opening = 31, Closing = 32;
    protected const string Picture = """<circle r="30"/>""";

    /// <param name="cupboards">The rows of the units, indented as in a scene.</param>
    protected void EnterRoomWith(string cupboards)
    {
        Draw("room");
        Draw("common/floor_shadow", Picture);
        Draw("floor", Part("area", Shape(-2000, -100, 2000, 100)));
        foreach (var thing in (string[])["cup", "jar"]) Draw(thing, Picture + Shape(-30, -30, 30, 30));
        Write("creak.wav", Wav.File(44100, _ => 0.5f));
        Write("room.rows", $"""
            preset thing
              dragger Normal
              placer RoleRelatedPlacer holdAreaType=0,2
              rollback Placer

            scene 1 Room drawing=room range=-1920,1920
              unit 1 floor at=0,400 order=0
                holder DropperBase 1 area=area holdAreaType=2
                  unit {Cup} cup at=400,0
                    is thing
            {cupboards}

            audio {Opening} opening file=creak
            audio {Closing} closing file=creak
            """);
        Build();
        Open();
        Enter(Room);
    }

    protected void PutCup(float x, float y)
    {
        Finger().TakeHold(Unit(Cup)).Carry(new(x, y)).LetGo();
        Ticks(120);
    }

    protected static bool IsSeen(int unit) => Unit(unit).UnitView.TrsTazu.ActiveInTree;
}
