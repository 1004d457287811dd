using System.Numerics;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;
using SkiaSharp;

using var world = new World(Path.GetTempPath());
using var window = new Window(world);
var camera = new Node("eye").Add(new Camera { Background = new Color(.8f, .9f, .8f) });
using var bitmap = new SKBitmap(new SKImageInfo(300, 300, SKColorType.Rgba8888, SKAlphaType.Premul));
using (var canvas = new SKCanvas(bitmap)) canvas.DrawCircle(150, 150, 150, new SKPaint { Color = new SKColor(0xFFF4937F), IsAntialias = true });
var picture = world.Drawing.LivePictures.Add("dot", bitmap.GetPixelSpan(), 300, 300, grain: .28f);
new Node("a") { LocalPosition = new Vector3(-1, 0, 0) }.Add(new Sprite { Picture = picture });
world.Closing.Add(() => Console.WriteLine("closing"));
window.Run();
