using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

/// <summary>
/// Two postcards from new places. The front one goes behind the other by itself every few seconds, or when the child pushes it aside. The
/// card from the Christmas village has a button that leads there.
/// </summary>
public sealed class UIUpdateWindow : UIBase
{
    /// <summary>This preference is 1 once the cards have been seen.</summary>
    internal const string SeenKey = "windowfirst";

    const int Village = 37;
    const string VillageHouse = "37_christmasday";
    const float wait = 3;
    const float SlideSeconds = 0.5f;

    /// <summary>The squared distance from its place at which a card counts as moved, in world units.</summary>
    const float Away = 1e-10f;

    ScrollView scrollRect1 = null!, scrollRect2 = null!;
    Node part1 = null!, part2 = null!, left = null!, right = null!;
    Vector3 pos1, pos2;
    Image point1 = null!, point2 = null!;
    Picture? big, small;

    public override UIPanelID WindowID => UIPanelID.UpdateWindow;

    /// <summary>Whether both cards lie in their places.</summary>
    bool Canchange =>
        Vector3.DistanceSquared(part1.Position, pos1) < Away && Vector3.DistanceSquared(part2.Position, pos2) < Away;

    bool IsFirstInFront => scrollRect1.Node.SiblingIndex > scrollRect2.Node.SiblingIndex;

    protected override void InitUI()
    {
        World.Preferences.Set(SeenKey, 1);
        scrollRect1 = Node.Find("Scroll1")!.Get<ScrollView>()!;
        scrollRect2 = Node.Find("Scroll2")!.Get<ScrollView>()!;
        part1 = scrollRect1.Content!.Node.Children[0];
        part2 = scrollRect2.Content!.Node.Children[0];
        (pos1, pos2) = (part1.Position, part2.Position);
        left = Node.Find("left")!;
        right = Node.Find("right")!;
        point1 = Node.Find("one")!.Get<Image>()!;
        point2 = Node.Find("two")!.Get<Image>()!;
        (big, small) = (point1.Picture, point2.Picture);

        var playnow = part2.Find("play")!;
        part1.ShowLanguage("C", "E");
        part2.ShowLanguage("C", "E");
        scrollRect1.Changed += Changed1;
        scrollRect2.Changed += Changed2;
        UUIEventMultListener.Get(playnow).OnClick = PlayNow;
        UUIEventMultListener.Get(Node.Find("close")!).OnClick = _ => Close();
        Node.Run(Lunbo());
    }

    /// <summary>Changes the cards for as long as the window is open, but not while the child holds one.</summary>
    IEnumerator Lunbo()
    {
        while (true)
        {
            yield return Wait.Seconds(wait);
            if (Canchange) Node.Run(SlideFrontBehind());
        }
    }

    IEnumerator SlideFrontBehind()
    {
        var (page, home) = IsFirstInFront ? (part1, pos1) : (part2, pos2);
        LetPull(false);
        yield return page.MoveX(right.Position.X, SlideSeconds);
        SendFrontBehind();
        yield return page.MoveX(home.X, SlideSeconds);
        LetPull(true);
    }

    void Changed1(Vector2 position) => SendBehindIfPushedAside(part1, isInFront: IsFirstInFront);

    void Changed2(Vector2 position) => SendBehindIfPushedAside(part2, isInFront: !IsFirstInFront);

    /// <summary>The card slips out of the child's finger, and springs back to its place behind the other.</summary>
    void SendBehindIfPushedAside(Node page, bool isInFront)
    {
        var isWithin = page.Position.X >= left.Position.X && page.Position.X <= right.Position.X;
        if (isWithin || !isInFront) return;
        LetPull(false);
        SendFrontBehind();
        LetPull(true);
    }

    void LetPull(bool isAllowed) => (scrollRect1.Enabled, scrollRect2.Enabled) = (isAllowed, isAllowed);

    void SendFrontBehind()
    {
        var (front, behind) = IsFirstInFront ? (scrollRect1, scrollRect2) : (scrollRect2, scrollRect1);
        front.Node.SiblingIndex = behind.Node.SiblingIndex;
        (point1.Picture, point2.Picture) = IsFirstInFront ? (big, small) : (small, big);
        point1.SetNativeSize();
        point2.SetNativeSize();
    }

    /// <summary>Enters the village as a tap on its house does. If the town lacks that house, only this window closes.</summary>
    void PlayNow(Node button)
    {
        GameCore.Modules.AnalyticsModule.PassSmallAdToChristmas();
        var map = GameCore.Modules.GuiModule.GetExistedPanel(UIPanelID.Map) as UIMap;
        var house = map?.mapController?.FindBuilding(VillageHouse);
        Close();
        house?.TriggerItemHandle(Village, default);
    }

    void Close() => GameCore.Modules.GuiModule.ClosePanel(WindowID);
}
