using QuorrinWorld.Engine;
using SkiaSharp;

namespace QuorrinWorld.Desktop;

/// <summary>The game in its window, from the logo until somebody closes it.</summary>
static class Game
{
    /// <exception cref="CannotStartException">The machine lacks something that the game needs.</exception>
    /// <param name="isAboutToTick">Called with the new world.</param>
    public static void Play(Action<World>? isAboutToTick = null)
    {
        var content = BuiltContent.Folder;    // first, because damaged libraries would crash

        // Skia takes a tenth of a second to initialise, and the first letters would wait for it. If it is damaged, that shows now
        var skia = Task.Run(() => new SKCanvas(new SKBitmap(1, 1)).Dispose());

        var isSharp = Window.IsDisplayFine;
        using var world = new World(UserFiles.DefaultFolder);
        Log.Sink = new PlayerLog(UserFiles.DefaultFolder, Console.Error).Write;    // not before the world has accepted the folder
        Repeatable.FromEnvironment().ApplyTo(world);
        Window.SuitToDisplay(world);
        // The game starts while OpenGL initialises
        var beginning = Task.Run(() =>
        {
            world.Assets.Open(content, sharp: isSharp);
            GameStart.Begin(world);
        });
        using var window = new Window(world);
        using var soundCard = new SoundCard(world.Mixer);
        beginning.GetAwaiter().GetResult();
        skia.GetAwaiter().GetResult();
        isAboutToTick?.Invoke(world);
        using var sharpening = isSharp ? Sharpening.Start(world) : null;
        window.Run(soundCard);
    }
}
