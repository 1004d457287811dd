using QuorrinWorld;
using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;

if (args is ["look", ..]) return LookingGlass.Run(args[1..]);

using var world = new World(UserFiles.DefaultFolder);
using var window = new Window(world);
using var soundCard = new SoundCard(world.Mixer);
world.Assets.Open(BuiltContent.Folder);
GameStart.Begin(world);
window.Run();
return 0;
