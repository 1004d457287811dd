using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>
/// Shows a list: one view for each item, in the list's order, each a copy of a child of this node that is switched off.
/// A content file names that child: "adapter view=cell".
/// </summary>
public sealed class BaseAdapter : Component, IConfigurable
{
    readonly List<Node> viewList = [];
    readonly List<object> shown = [];    // the item of each view
    string template = "";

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
        ForgetDestroyed();
        switch (reloadType)
        {
            case AdapterReloadType.Clear:
                ClearView();
                for (var i = 0; i < list.Count; i++) AddView(adaptView, list[i], i);
                break;
            case AdapterReloadType.Add:
                for (var i = 0; i < list.Count; i++)
                    if (!shown.Contains(list[i])) AddView(adaptView, list[i], i);
                break;
            case AdapterReloadType.Remove:
                for (var i = viewList.Count - 1; i >= 0; i--)
                    if (shown[i] is not T item || !list.Contains(item)) RemoveView(i);
                break;
            case AdapterReloadType.Modify:
                for (var i = 0; i < Math.Min(list.Count, viewList.Count); i++)
                    if (!Equals(list[i], shown[i])) callback(viewList[i], shown[i] = list[i], i);
                break;
        }
        for (var i = 0; i < viewList.Count; i++) viewList[i].Name = $"item_{i}";
        Node.Run(Finish());
    }

    public void ClearView()
    {
        while (viewList.Count > 0) RemoveView(viewList.Count - 1);
    }

    /// <summary>A view may have been carried off and come to its end elsewhere.</summary>
    void ForgetDestroyed()
    {
        for (var i = viewList.Count - 1; i >= 0; i--)
            if (viewList[i].IsDestroyed) RemoveView(i);
    }

    void AddView(Node adaptView, object item, int at)
    {
        at = Math.Min(at, viewList.Count);
        var view = adaptView.Clone(Node);
        (view.LocalPosition, view.LocalScale) = (Vector3.Zero, Vector3.One);
        view.SiblingIndex = at;
        view.Active = true;
        viewList.Insert(at, view);
        shown.Insert(at, item);
        callback!(view, item, at);
    }

    void RemoveView(int at)
    {
        viewList[at].Destroy();
        viewList.RemoveAt(at);
        shown.RemoveAt(at);
    }

    IEnumerator Finish()
    {
        yield return Wait.EndOfFrame;
        CreateInstanceFinishHandle?.Invoke();
    }
}
