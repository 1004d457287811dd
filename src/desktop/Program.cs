using QuorrinWorld.Desktop;
using QuorrinWorld.Engine;

try
{
    switch (args)
    {
        case []:
            if (!BuiltContent.Refresh()) return 1;
            Game.Play();
            return 0;
        case ["look", .. var words]:
            return LookCommand.Run(words);
        case ["play", .. var words]:
            return ScriptedGame.Run(words);
        case ["answer"]:
            if (!BuiltContent.Refresh(quietly: true)) return 1;
            Game.Play(Questions.Listen);
            return 0;
        default:
            Console.WriteLine("Without arguments the game opens its window. Tools for those who make it:");
            Console.WriteLine($"\n{LookCommand.Help}\n\n{ScriptedGame.Help}\n\n{Questions.Help}");
            return args is ["-h" or "--help" or "help"] ? 0 : 2;
    }
}
catch (CannotStartException reason)
{
    Console.Error.WriteLine(reason.Message);

    // Started by a double click, the game has no terminal. A script has none either, and nobody to close the box.
    if (args is [] && Console.IsErrorRedirected)
    {
        using var end = new Timer(_ => Environment.Exit(1), null, TimeSpan.FromSeconds(15), Timeout.InfiniteTimeSpan);
        GlWindow.ShowMessage(reason.Message);
    }
    return 1;
}
