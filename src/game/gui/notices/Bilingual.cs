using QuorrinWorld.Engine;

namespace QuorrinWorld;

static class Bilingual
{
    /// <summary>Of the children that say the same in two languages, shows those in the game's language.</summary>
    public static void ShowLanguage(this Node parent, string chinese, string other)
    {
        var isChinese = GameCore.IsChinese();
        foreach (var child in parent.Children)
        {
            if (child.Name == chinese) child.Active = isChinese;
            if (child.Name == other) child.Active = !isChinese;
        }
    }
}
