using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class CatalogueTests : WorldTest
{
    /// <summary>A game that went on would find no tables, and save a world without most of its things.</summary>
    [Theory]
    [InlineData(0.0)]
    [InlineData(0.5)]
    [InlineData(0.99)]
    public void A_catalogue_that_was_copied_in_part_stops_the_game(double part)
    {
        Draw("cup", "<circle r='40'/>");
        Build();
        var file = Path.Combine(Built, Catalogue.FileName);
        var whole = File.ReadAllBytes(file);
        File.WriteAllBytes(file, whole[..(int)(whole.Length * part)]);
        Log.Sink = _ => { };
        Assert.Throws<CannotStartException>(() => World.Assets.Open(Built));
    }
}
