using QuorrinWorld.Desktop;

if (args is ["look", ..]) return LookCommand.Run(args[1..]);
if (args is ["play", ..]) return ScriptedGame.Run(args[1..]);
if (args.Length > 0)
{
    Console.WriteLine($"Without words the game opens its window. For those who make it:\n\n{LookCommand.Help}\n\n{ScriptedGame.Help}");
    return args is ["-h" or "--help" or "help"] ? 0 : 2;
}

return Game.Play() ? 0 : 1;
