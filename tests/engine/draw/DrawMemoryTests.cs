/*
 * Fills a world with particles, a long line, a mask and 500 sorted sprites, then measures the
 * memory allocated by ticking and drawing it. Garbage in every picture would make the collector
 * interrupt the game.
 */
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class DrawMemoryTests : WorldTest
{
    [Fact]
    public void Drawing_and_flying_particles_allocate_nothing_once_warm()
    {
        var camera = new Node("eye").Add<Camera>();
        var dot = World.Drawing.Brushes.Dot(20);
        var cloud = new Particles { Picture = dot };
        var recipe = new Dictionary<string, string>
        {
            ["rate"] = "200",
            ["speed"] = "50,100",
            ["spread"] = "180",
            ["color"] = "#FFFFFF,#FFFFFF00",
            ["size"] = "1,2,0",
        };
        cloud.Read(new Settings(recipe, 0.01f, ""));
        new Node("cloud").Add(cloud);
        var line = new Node("line").Add<Line>();
        for (var i = 0; i < 700; i++) line.Points.Add(new Vector2(MathF.Cos(i * 0.1f), MathF.Sin(i * 0.13f)) * 4);
        for (var i = 0; i < 500; i++)
        {
            var bear = new Node("bear") { LocalPosition = new Vector3(i * 0.01f, 0, 0) };
            bear.Add(new SortingGroup { Order = i });
            // Every second bear asks for a different mask interaction, so the draw list can't be
            // one plain run of sprites.
            new Node("body", bear).Add(new Sprite { Picture = dot, MaskInteraction = (MaskInteraction)(i % 2) });
        }
        new Node("mask").Add(new SpriteMask { Picture = dot, FrontOrder = 100 });

        Assert.Equal(0, Allocations.LeastOf(() =>
        {
            for (var i = 0; i < 60; i++)
            {
                World.Tick();
                World.Drawing.Show(camera);
            }
        }));
        // If the cloud had ended, the measurement would have missed the particles and proved
        // little.
        Assert.True(cloud.IsPlaying);
    }
}
