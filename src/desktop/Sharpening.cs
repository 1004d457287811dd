using System.Diagnostics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Desktop;

/// <summary>
/// Has the builder paint the pages of double density in the background, for a tall display. The game plays with the
/// plain pages meanwhile, and switches when the builder is done.
/// </summary>
sealed class Sharpening : IDisposable
{
    readonly World world;
    readonly Process builder;

    Sharpening(World world, Process builder)
    {
        (this.world, this.builder) = (world, builder);
        world.EachTick.Add(SwitchWhenDone);
    }

    /// <summary>Null in a published game, which comes with both kinds of pages.</summary>
    public static Sharpening? Start(World world)
    {
        if (BuiltContent.BuilderStart("--sharp") is not { } start) return null;

        // One page at a time: the other cores, and the memory, belong to the game.
        start.Environment["DOTNET_PROCESSOR_COUNT"] = "1";
        start.RedirectStandardOutput = true;
        var builder = Process.Start(start)!;
        builder.BeginOutputReadLine();    // its progress is of no interest to a player
        return new Sharpening(world, builder);
    }

    void SwitchWhenDone()
    {
        if (!builder.HasExited) return;
        world.EachTick.Remove(SwitchWhenDone);
        world.Assets.TakeSharpPages();
    }

    /// <summary>The pages that are finished stay, and the next start paints the rest.</summary>
    public void Dispose()
    {
        builder.Kill();
        builder.Dispose();
    }
}
