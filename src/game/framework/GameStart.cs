using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

/// <summary>The door between the window and the game.</summary>
public static class GameStart
{
    /// <summary>Begins the game in a new world: its next ticks show the logo, then the title.</summary>
    public static void Begin(World world)
    {
        AddWords();
        Scenes.LoadLaunch();
    }

    /// <summary>What the game adds to the components that content files can ask for.</summary>
    public static void AddWords()
    {
        Words.Add<BaseAdapter>("adapter");
        Words.Add<EnterFalse>("enterfalse");
        Words.Add<SelfDestroy>("selfdestroy");
        Words.Add<AutoDestroy>("autodestroy");
        Words.Add<IconRotating>("turning");
        Words.Add<Pokable>("pokable");
        Words.Add<TextureFlow>("flowing");
        Words.Add<PlayEditToggerAudio>("sounding");
        foreach (var (word, make) in TazuUnitAudioListener.All) Words.Add(word, make);
    }
}
