/*
 * Picks what the program does from its arguments and returns the exit code. No words, or the word
 * answer alone, bring the built content up to date before the game opens, while look and play pass
 * on their remaining words.
 */
using System.Runtime.CompilerServices;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Desktop;

/// <summary>What the program does for the words behind its name.</summary>
static class Commands
{
    /// <returns>The exit code.</returns>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static int Run(string[] args)
    {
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
                    // Unknown words get the same text as a request for help, but exit code 2.
                    return args is ["-h" or "--help" or "help"] ? 0 : 2;
            }
        }
        catch (CannotStartException reason)
        {
            // Only a start without words counts as playing, which lets the sentence appear in a
            // box too.
            return Refusal.Tell(reason.Message, isPlaying: args is []);
        }
    }
}
