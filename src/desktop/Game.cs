using QuorrinWorld.Engine;
using QuorrinWorld.Interact;
using SkiaSharp;

namespace QuorrinWorld.Desktop;

/// <summary>The game in its window, from the logo until somebody closes it.</summary>
static class Game
{
    /// <summary>False when the content has faults.</summary>
    /// <param name="isAboutToTick">Called with the new world.</param>
    public static bool Play(Action<World>? isAboutToTick = null)
    {
        // Skia takes a tenth of a second to wake up, and the first letters would wait for it
        _ = Task.Run(() => new SKCanvas(new SKBitmap(1, 1)).Dispose());

        var isSharp = Window.IsDisplayFine;
        if (isSharp && !BuiltContent.Refresh(sharp: true)) return false;
        using var world = new World(UserFiles.DefaultFolder);
        Repeatable.FromEnvironment().ApplyTo(world);
        Window.SuitToDisplay(world);
        // The graphics card takes its time too
        var beginning = Task.Run(() =>
        {
            world.Assets.Open(BuiltContent.Folder, sharp: isSharp);
            GameStart.Begin(world);
        });
        using var window = new Window(world);
        using var soundCard = new SoundCard(world.Mixer);
        beginning.GetAwaiter().GetResult();
        // A child that leaves its first room would wait for this
        _ = Task.Run(SaveJson.WakeUp);
        isAboutToTick?.Invoke(world);
        window.Run();
        return true;
    }
}
