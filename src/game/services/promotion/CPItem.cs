using System.Collections;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>One game's icon, in the start page's row or in the detail panel's list. A tap leads to the game's store page.</summary>
public sealed class CPItem : IconPanel
{
    /// <summary>A list item loads its icon when it has been scrolled to within so many pixels of the panel's middle.</summary>
    const float LoadingReach = 1500;
    const int CountedListItems = 7;

    bool handled, isStartPageItem, started;

    public string link { get; private set; } = "";

    public string iconUrl { get; private set; } = "";

    Image icon => Part<Image>("icon");

    public void SetInfo(string link, string iconUrl, bool isStart)
    {
        (this.link, this.iconUrl, isStartPageItem) = (link, iconUrl, isStart);
        Node.Active = true;
        if (isStart) Handle();
        else Node.Run(HandleWhenNear());
    }

    /// <summary>Asks for the icon, once.</summary>
    public void Handle()
    {
        if (handled) return;
        handled = true;
        WhenIconIsReady(iconUrl, picture => icon.Picture = picture);
    }

    protected override void Start()
    {
        OnClick(Part<Button>(""), OpenGame);
        started = true;
    }

    IEnumerator HandleWhenNear()
    {
        yield return Wait.Until(() => started && Node.LocalPosition.X + Node.Parent!.LocalPosition.X <= LoadingReach);
        Handle();
    }

    void OpenGame()
    {
        var position = Node.SiblingIndex + 1;
        if (isStartPageItem) CPNSData.LogEvent($"外推荐{position}位置的点击次数");
        else if (position <= CountedListItems) CPNSData.LogEvent($"内推荐{position}位置的点击次数");
        TazuUtils.OpenInStore(link);
    }
}
