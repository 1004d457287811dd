using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>Base of the panels that show downloaded icons. They stop waiting for an icon when they are destroyed.</summary>
public abstract class IconPanel : Panel
{
    Action? unsubscribe;

    /// <summary>Asks for an icon and calls back with its picture, at once if it is there, and never if it can't be had.</summary>
    protected void WhenIconIsReady(string url, Action<Picture> show)
    {
        var item = CPManager.Instance.AppendIcon(url);
        if (item.IsReady)
        {
            OnLoaded();
            return;
        }
        item.OnLoaded += OnLoaded;
        unsubscribe += () => item.OnLoaded -= OnLoaded;

        void OnLoaded()
        {
            item.OnLoaded -= OnLoaded;
            if (item.sprite != null) show(item.sprite);
        }
    }

    /// <summary>Copies the template into the container for each game. A game that can't be shown keeps its position, hidden.</summary>
    protected static void AddItems(List<Config.GameItem> games, CPItem template, Node container, bool isStart)
    {
        foreach (var game in games)
        {
            var item = template.Node.Clone(container).Get<CPItem>()!;
            if (game.CanBeShown) item.SetInfo(game.link!, game.icon!, isStart);
        }
    }

    protected override void OnDestroyed() => unsubscribe?.Invoke();
}
