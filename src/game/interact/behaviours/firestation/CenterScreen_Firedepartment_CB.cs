using QuorrinWorld.Engine;

namespace QuorrinWorld.Interact;

/// <summary>A wall of screens: a tap on one swaps its picture with that of the main screen, which is the last.</summary>
/// <remarks>Of the children of "eff", the one with the index of the main screen's picture is shown.</remarks>
[Needs("screens", "eff")]
public sealed class CenterScreen_Firedepartment_CB(ITazuUnit inner, int behaviourId) : TazuCustomDecoratorBase(inner, behaviourId)
{
    public List<ScreenItem> AllScreens { get; } = [];

    public List<Node> AllEffs { get; } = [];

    public override void InitBehaviour()
    {
        AllEffs.AddRange(Find("eff").Children);
        var saved = State<CenterScreenFiredepartmentCustomDirty>().indexes;
        foreach (var node in Find("screens").Children)
        {
            var (screen, at) = (new ScreenItem(node), AllScreens.Count);
            var isSaved = at < saved.Count && saved[at] >= 0 && saved[at] < ScreenItem.AllSps.Length;
            screen.TriggerChangeScreen(isSaved ? saved[at] : at);
            AllScreens.Add(screen);
            AtEnd(screen.Dispose);
            OnTap(() => SwapWithMain(screen), on: node);
        }
        ShowEffect();
    }

    void SwapWithMain(ScreenItem screen)
    {
        var (main, picture) = (AllScreens[^1], screen.Index);
        screen.TriggerChangeScreen(main.Index);
        main.TriggerChangeScreen(picture);
        ShowEffect();
        State<CenterScreenFiredepartmentCustomDirty>().indexes = AllScreens.ConvertAll(each => each.Index);
        Save();
    }

    void ShowEffect()
    {
        for (var i = 0; i < AllEffs.Count; i++) AllEffs[i].Active = i == AllScreens[^1].Index;
    }

    /// <summary>One screen: a node with a sprite and a touch shape.</summary>
    public sealed class ScreenItem(Node root) : IDisposable
    {
        public const string ICON_LOAD_PATH = "images/tazuscene/firedepartment/static/";

        public static readonly string[] AllSps = ["zhi_wu5_1.png", "zhi_wu5_2.png", "zhi_wu5_3.png", "zhi_wu5_4.png", "zhi_wu5_5.png"];

        readonly LoadedPicture picture = new(root.GetOrAdd<Sprite>());

        public Node Root => root;

        /// <summary>The shown picture; -1 before the first.</summary>
        public int Index { get; private set; } = -1;

        public void TriggerChangeScreen(int newInd)
        {
            if (newInd == Index) return;
            Index = newInd;
            picture.Show(ICON_LOAD_PATH + AllSps[newInd]);
        }

        public void Dispose() => picture.Clear();
    }
}

/// <summary>The picture on each screen.</summary>
public class CenterScreenFiredepartmentCustomDirty(int behaviourID) : AbsCustomDirty(behaviourID)
{
    public List<int> indexes = [];
}
