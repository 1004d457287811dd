using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

/// <summary>The shelf of the test room, at -3,2, as a wrapping table, and a gift with a ribbon.</summary>
public class WrappingTests : RoomTest
{
    const string Shelf = """
        <g inkscape:label="droparea"><polygon class="collider" points="-150,-100 150,-100 150,50 -150,50"/></g>
        <g inkscape:label="min" transform="translate(-150 50)"/><g inkscape:label="max" transform="translate(150 50)"/>
        """;

    public WrappingTests() : base("""
        preset box
          dragger GenGiftDragger
          placer GenGiftPlacer holdAreaType=0,2
          rollback GenGift 1
        unit 41 red_box
          is box
        unit 42 blue_box
          is box
        giftTemplate 201 red   tazuunitId=red_box  paperImgPath=red
        giftTemplate 202 blue  tazuunitId=blue_box paperImgPath=blue
        giftTemplate 203 torn  paperImgPath=blue
        in Room
          unit 43 parcel at=300,300 order=20
            dragger Normal # with a ribbon
            placer RoleRelatedPlacer holdAreaType=0,2
            rollback GenGift 2 relatedIntVal=21
        """, "red_box", "blue_box", "parcel")
    {
        foreach (var paper in (string[])["red", "blue"]) Draw($"images/tazuscene/common/{paper}", """<circle r="40"/>""");
        Draw("shelf", Shelf + """<g inkscape:label="paper"><g inkscape:label="1"/><g inkscape:label="2"/></g>""");
    }

    static TazuHolderPackGift Table => Thing("shelf").GetTargetBehaviourDecorator<TazuHolderPackGift>()!;

    static string[] PapersSeen =>
        [.. NodeIn("shelf", "paper").Children.Select(paper => paper.Get<Sprite>()!.Picture?.Address.Split('/')[^1] ?? "-")];

    static bool IsThere(string name) => Game.CurScene!.SceneUnitDict.Values.Any(unit => unit.TazuUnitCfg.unitName == name);

    [Fact]
    public void The_top_paper_is_used_and_new_ones_are_stacked_while_there_is_room()
    {
        Update(("AreaDropperHolder 1", "GiftPack 1 papers=red,blue"));
        Put("cup", -3, 2);
        Assert.StartsWith("shelf", Where("blue_box"));
        Assert.Equal(["red", "-"], PapersSeen);

        foreach (var paper in (int[])[202, 201]) Send(Events.SEND_GIFT_PAPER, paper);
        Assert.Equal([201, 202], Table.LeftPapers);

        Update(("papers=red,blue", "papers=red"));
        Assert.Equal([201, 202], Table.LeftPapers);
        Assert.Equal(["red", "blue"], PapersSeen);
    }

    [Fact]
    public void What_was_put_on_an_empty_table_isnt_wrapped_the_next_day()
    {
        Update(("AreaDropperHolder 1", "GiftPack 1"));
        Put("cup", -3, 2);
        Assert.StartsWith("shelf", Where("cup"));
        Send(Events.SEND_GIFT_PAPER, 201);
        Reopen();
        Enter(Room);
        Assert.StartsWith("shelf", Where("cup"));
        Assert.Equal([201], Table.LeftPapers);
    }

    [Fact]
    public void Without_a_box_the_thing_and_the_paper_stay()
    {
        Update(("AreaDropperHolder 1", "GiftPack 1 papers=torn"));
        Put("cup", -3, 2);
        Assert.StartsWith("shelf", Where("cup"));
        Assert.Equal([203], Table.LeftPapers);
    }

    [Fact]
    public void Santa_always_has_paper()
    {
        Draw("shelf", Shelf);
        Update(("AreaDropperHolder 1", "SantaPackGift 1 papers=red"));
        foreach (var (thing, x) in (ReadOnlySpan<(string, float)>)[("cup", -4), ("plate", -3), ("book", -2)])
        {
            Put(thing, x, 2);
            Assert.EndsWith("red_box", Thing(thing).UnitView.TrsTazu.Parent!.Parent!.Name);
        }
        Put("red_box", -3, 2);
        Assert.StartsWith("shelf", Where("red_box"));
    }

    [Theory]
    [InlineData(2.5f, false)]
    [InlineData(2.7f, true)]
    public void A_ribbon_tears_when_it_is_pulled_far_enough(float way, bool tears)
    {
        const string Touch = """<polygon class="collider" points="-40,-40 40,-40 40,40 -40,40"/>""";
        Draw("parcel", $"""
            {Touch}<g inkscape:label="hideroot" display="none"/>
            <g inkscape:label="casebase">
              <g inkscape:label="liwuhe"><g inkscape:label="red"/><g inkscape:label="green" display="none"/></g>
              <g inkscape:label="band"/>
            </g>
            <g inkscape:label="bandcol" transform="translate(0 -100)">{Touch}</g>
            """);
        Write("parcel.tree", """
            /              armature
            casebase/band  line path=0,-100,0,-100
            """);
        Update(("Normal # with a ribbon", "SantaGift look=green"));
        Assert.True(NodeIn("parcel", "casebase/liwuhe/green").Active);
        var ribbon = NodeIn("parcel", "bandcol").Position.AsVector2();

        // The ribbon swells with the box, so it takes more than two units of way
        var finger = Finger().Press(OnScreen(ribbon));
        for (var part = 0.02f; part <= 1; part += 0.02f) finger.Move(OnScreen(ribbon + new Vector2(way * part, 0)));
        Assert.Equal(1.3f, NodeIn("parcel", "casebase").LocalScale.X, 0.02f);
        finger.LetGo();
        Ticks(90);
        Assert.Equal((!tears, tears), (IsThere("parcel"), Where("bean") != "nobody 3,-3"));
        if (!tears) Assert.Equal(1, NodeIn("parcel", "casebase").LocalScale.X, 0.01f);
    }
}
