using QuorrinWorld;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using SkiaSharp;

if (args is ["look", ..]) return LookingGlass.Run(args[1..]);
if (args is ["play", ..]) return Rehearsal.Run(args[1..]);
if (args.Length > 0)
{
    Console.WriteLine($"Without words the game opens its window. For those who make it:\n\n{LookingGlass.Help}\n\n{Rehearsal.Help}");
    return args is ["-h" or "--help" or "help"] ? 0 : 2;
}

// Skia takes a tenth of a second to wake up, and the first letters would wait for it
_ = Task.Run(() => new SKCanvas(new SKBitmap(1, 1)).Dispose());

var isSharp = Window.IsDisplayFine;
if (isSharp && !BuiltContent.Refresh(sharp: true)) return 1;
using var world = new World(UserFiles.DefaultFolder);
using var window = new Window(world);
using var soundCard = new SoundCard(world.Mixer);
world.Assets.Open(BuiltContent.Folder, sharp: isSharp);
GameStart.Begin(world);
window.Run();
return 0;
