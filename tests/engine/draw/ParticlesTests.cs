using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class ParticlesTests : WorldTest
{
    [Fact]
    public void A_fire_that_is_fed_gives_more_sparks_over_a_wider_hearth()
    {
        var fire = new Particles();
        fire.Read(new Settings(new Dictionary<string, string> { ["rate"] = "30", ["life"] = "0.5", ["area"] = "20,0" }, 0.01f, ""));
        var other = new Node("fire").Add(fire).Node.Clone().Get<Particles>()!;
        var eye = new Node("eye").Add<Camera>();
        Ticks(60);
        other.Enabled = false;
        Assert.InRange(Sparks(), 14, 16);
        Assert.InRange(fire.Bounds.Size.X, 0.1f, 0.4f);

        (fire.Rate, fire.Area) = (100, new(4, 0));
        Ticks(60);
        Assert.InRange(Sparks(), 48, 52);
        Assert.InRange(fire.Bounds.Size.X, 3, 4.2f);
        Assert.Equal(30, other.Rate);

        int Sparks() => World.Drawing.Show(eye).Vertices.Length / 4;
    }
}
