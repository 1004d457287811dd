using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>
/// Shows a list: one view for each item, in the list's order, each a copy of a child of this node that is switched off.
/// A content file names that child: "adapter view=cell".
/// </summary>
public sealed class BaseAdapter : Component, IWritten
{
    readonly List<Node> viewList = [];
    string template = "";
    object[] lastDataList = [];

    /// <summary>Fills a view with its item. Told the view, the item and its place in the list.</summary>
    public Action<Node, object, int>? callback { get; set; }

    /// <summary>Called at the end of the tick in which a list was shown, when everything has its place.</summary>
    public Action? CreateInstanceFinishHandle { get; set; }

    public IReadOnlyList<Node> Views => viewList;

    public void Read(Settings settings) => template = settings.Text("view");

    /// <summary>Shows a list. All views are there and filled when this returns.</summary>
    public void Init<T>(IReadOnlyList<T>? list, AdapterReloadType reloadType) where T : notnull
    {
        if (list == null || callback == null || Node.Find(template) is not { } adaptView || adaptView == Node) return;
        var before = lastDataList;
        lastDataList = [.. list];
        switch (reloadType)
        {
            case AdapterReloadType.Clear:
                ClearView();
                for (var i = 0; i < list.Count; i++) AddView(adaptView, i);
                break;
            case AdapterReloadType.Add:
                for (var i = 0; i < list.Count; i++)
                    if (!before.Contains(lastDataList[i])) AddView(adaptView, i);
                break;
            case AdapterReloadType.Remove:
                for (var i = Math.Min(before.Length, viewList.Count) - 1; i >= 0; i--)
                    if (!lastDataList.Contains(before[i])) RemoveView(i);
                break;
            case AdapterReloadType.Modify:
                for (var i = 0; i < Math.Min(list.Count, viewList.Count); i++)
                    if (!Equals(lastDataList[i], before[i])) callback(viewList[i], lastDataList[i], i);
                break;
        }
        for (var i = 0; i < viewList.Count; i++) viewList[i].Name = $"item_{i}";
        Node.Run(Finish());
    }

    public void ClearView()
    {
        while (viewList.Count > 0) RemoveView(viewList.Count - 1);
    }

    void AddView(Node adaptView, int at)
    {
        at = Math.Min(at, viewList.Count);
        var view = adaptView.Clone(Node);
        (view.LocalPosition, view.LocalScale) = (Vector3.Zero, Vector3.One);
        view.SiblingIndex = at;
        view.Active = true;
        viewList.Insert(at, view);
        callback!(view, lastDataList[at], at);
    }

    void RemoveView(int at)
    {
        viewList[at].Destroy();
        viewList.RemoveAt(at);
    }

    IEnumerator Finish()
    {
        yield return Wait.EndOfFrame;
        CreateInstanceFinishHandle?.Invoke();
    }
}
