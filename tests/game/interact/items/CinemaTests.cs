using System.Numerics;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class CinemaTests : KitchenTest
{
    public CinemaTests()
    {
        Draw("board", Part("curtain", Picture) + Part("switch", Part("1", Touch, "-100 0") + Part("2", Touch) + Part("3", Touch, "100 0")));
        Write("board.clips", "idle 1 loop\nat 0\n/ turn 0\n\ntrigger 1 once then=idle\nat 0 1\n/ turn 0 1");
        Write("board.tree", string.Concat(((string[])["curtain", "switch/1", "switch/2", "switch/3"])
            .Select(node => $"{node} animator clips=board\n")));
        Draw("stage", Part("area", Touch));
        Draw("machine", Part("cone", Touch) + Part("cream", Part("mint", Touch, "200 0") + Part("rose", Touch, "340 0")));
        Draw("cone", Part("cone", Picture) + Part("cream", Picture, "0 -60") + Touch);
        Draw("images/tazuscene/cinema/dynamic/mint", Picture);
        Draw("images/tazuscene/cinema/dynamic/rose", Picture);
        Draw("screen", Touch + Part("allvideo", Part("a", Picture, isOff: true) + Part("b", Picture, isOff: true)));
        Furnish("""
            effect 105 stars effPath=puff seconds=0.1
            audio 1302 curtain file=click
            audio 1305 cream file=click
            unit 11 hat drawing=thing
              dragger Normal
              is loose
            unit 13005 cone
              dragger Cone_Cinema
              placer RoleRelated_Cone_Cinema holdAreaType=2

            in Kitchen
              unit 13048 sea drawing=stage at=-300,-200 order=20
                holder CinemaCP_RoleHolder 1 area=area holdAreaType=2
                custom CinemaCPEve_Holder
              unit 13051 moon drawing=thing at=-600,-300 order=20
                custom CinemaCPEve_ShowHide
              unit 21 board at=0,-200 order=20
                custom CP_Switch 1 first=1
              unit 22 machine at=300,-200 order=20
                custom IcecreamMachine_Cinema
              unit 23 screen at=700,-200 order=20
                custom ChangeVideo_CB
            """, "hat");
    }

    static (bool Sea, bool Moon) Sets => (Thing("sea").UnitView.TrsTazu.Active, Thing("moon").UnitView.TrsTazu.Active);

    void Press(int button) => Tap(PartOf("board", $"switch/{button}").Position.AsVector2());

    [Fact]
    public void TheSetChangesOnceBehindTheCurtainAndDropsWhatStoodOnIt()
    {
        DropOn("hat", "sea");
        Assert.Equal(("sea", (true, false)), (HolderOf("hat"), Sets));

        Press(2);
        Press(3);    // too late: the curtain is on its way
        Ticks(45);
        Assert.Equal((true, false), Sets);
        Ticks(120);
        ComeBack();
        Assert.Equal(("floor", (false, true)), (HolderOf("hat"), Sets));

        Press(1);
        Ticks(120);
        Assert.Equal((true, false), Sets);
    }

    [Fact]
    public void OneDragPullsAConeOutAndFillsIt()
    {
        Tap(Thing("machine"));
        Assert.DoesNotContain(Game.CurScene!.SceneUnitDict.Keys, unit => unit.Uid == IcecreamMacineCinema_CB.CONE_UNIT_ID);

        var finger = Finger().Touch(Thing("machine")).Move(OnScreen(new(3, 4)));
        Ticks(20);
        Assert.False(The<TazuPlacerCone_Cinema>("cone").IfCreaming);
        finger.Move(OnScreen(new(5, 2.7f)));
        Ticks(20);
        finger.LetGo();
        Ticks(90);
        Assert.Equal((true, "floor"), (The<TazuPlacerCone_Cinema>("cone").IfCreaming, HolderOf("cone")));
        Assert.Equal(1.2f, The<TazuDraggerDecorator>("cone").DragCollider!.Bounds.Size.Y, 0.1f);
    }

    [Theory]
    [InlineData(1, "a")]
    [InlineData(2, "b")]
    [InlineData(3, "")]
    [InlineData(4, "a")]
    public void QuickTapsOnTheScreenLeaveOneFilmRunning(int taps, string shown)
    {
        for (var i = 0; i < taps; i++) Tap(Thing("screen"));
        Ticks(30);
        Assert.Equal(shown, string.Concat(PartOf("screen", "allvideo").Children.Where(film => film.Active).Select(film => film.Name)));
    }
}
