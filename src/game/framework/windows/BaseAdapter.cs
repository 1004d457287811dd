using System.Collections;
using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>Binds a view to the item at a position of a list.</summary>
public delegate void ViewDataBindingCallback(Node view, object item, int position);

/// <summary>Binds a view, made from the template with this key, to the item at a position of a list.</summary>
public delegate void ViewDataBindingMultiCallback(string key, Node view, object item, int position);

public enum CreateType
{
    /// <summary>A few views in each tick.</summary>
    Constantly = 1,
    Immediately = 2,
}

public enum AdapterType
{
    Single = 0,

    /// <summary>Each item names its template by a key.</summary>
    Multiple = 1,
}

/// <summary>Shows a list: one view for each item, in the list's order. Views are copies of inactive children of this node.</summary>
/// <remarks>
/// In content: <c>adapter view=cell</c>, or <c>adapter keys=head,row views=title,cell</c> for keyed templates;
/// <c>rate=10</c> spreads the creation over ticks.
/// </remarks>
public sealed class BaseAdapter : Component, IConfigurable
{
    /// <summary>The items shown and their views; an item whose key has no template has no view.</summary>
    List<(object Item, Node? View)> entries = [];
    Routine? creating;

    /// <summary>Path of the template below this node.</summary>
    public string adaptView { get; set; } = "";

    public string[] adapterKeys { get; set; } = [];

    /// <summary>Path of the template for each of <see cref="adapterKeys"/>.</summary>
    public string[] adapterValues { get; set; } = [];

    public AdapterType aType => adapterKeys.Length > 0 ? AdapterType.Multiple : AdapterType.Single;

    public CreateType type { get; set; } = CreateType.Immediately;

    /// <summary>Views created in a tick when the type is <see cref="CreateType.Constantly"/>.</summary>
    public int rate { get; set => field = Math.Max(1, value); } = 10;

    public ViewDataBindingCallback? callback { get; set; }
    public ViewDataBindingMultiCallback? multiCallback { get; set; }

    /// <summary>Called at the end of the tick in which the last view of a reload was created, when all are laid out.</summary>
    public Action? CreateInstanceFinishHandle { get; set; }

    public IReadOnlyList<Node> viewList => [.. entries.Select(entry => entry.View).OfType<Node>()];

    public void Read(Settings settings)
    {
        adaptView = settings.Text("view");
        adapterKeys = settings.List("keys");
        adapterValues = settings.List("views");
        rate = settings.Int("rate", rate);
        if (settings.Has("rate")) type = CreateType.Constantly;
    }

    /// <summary>Shows a list with the single template. Ignored without a template or a callback.</summary>
    public void Init<T>(IReadOnlyList<T>? list, AdapterReloadType reloadType) where T : notnull
    {
        if (list == null || callback == null || Template(adaptView) is not { } template) return;
        Reload([.. list], reloadType, _ => template, callback);
    }

    /// <summary>Shows a list with keyed templates: <paramref name="keys"/> has the key for each position.</summary>
    public void Init<T>(IReadOnlyList<T>? list, IReadOnlyList<string>? keys, AdapterReloadType reloadType) where T : notnull
    {
        if (list == null || multiCallback is not { } bind || keys.isNullOrEmpty()) return;
        if (aType != AdapterType.Multiple || adapterKeys.Length != adapterValues.Length) return;
        string[] objKeys = [.. keys];
        Reload([.. list], reloadType, TemplateAt, (view, item, position) => bind(objKeys[position], view, item, position));

        Node? TemplateAt(int position) =>
            Array.IndexOf(adapterKeys, objKeys.ElementAtOrDefault(position)) is var at and >= 0 ? Template(adapterValues[at]) : null;
    }

    /// <summary>Destroys all views when the type is <see cref="AdapterReloadType.Clear"/>; other types leave them.</summary>
    public void ClearView(AdapterReloadType loadType = AdapterReloadType.Clear)
    {
        if (loadType != AdapterReloadType.Clear) return;
        creating.StopRoutine();
        RemoveViews(_ => true);
    }

    /// <summary>Drops an item from the list without destroying its view, which belongs to the caller from now on.</summary>
    public void Detach(object item) => entries.RemoveAll(entry => entry.Item.Equals(item));

    protected override Component CopyFor(Node node)
    {
        var copy = (BaseAdapter)base.CopyFor(node);
        (copy.entries, copy.creating) = ([], null);
        return copy;
    }

    Node? Template(string path) => path.Length > 0 ? Node.Find(path) : null;

    void Reload(object[] list, AdapterReloadType reloadType, Func<int, Node?> templateAt, ViewDataBindingCallback bind)
    {
        creating.StopRoutine();
        entries.RemoveAll(entry => entry.View is { IsDestroyed: true });    // a window may have destroyed a view itself
        ClearView(reloadType);
        if (reloadType == AdapterReloadType.Remove) RemoveViews(item => !list.Contains(item));
        if (reloadType == AdapterReloadType.Modify) Rebind(list, bind);
        creating = Node.Run(Create(list, reloadType, templateAt, bind));
    }

    IEnumerator Create(object[] list, AdapterReloadType reloadType, Func<int, Node?> templateAt, ViewDataBindingCallback bind)
    {
        var isClear = reloadType == AdapterReloadType.Clear;
        if (isClear || reloadType == AdapterReloadType.Add)
        {
            var old = entries.ConvertAll(entry => entry.Item);
            for (var i = 0; i < list.Length; i++)
            {
                if (!old.Contains(list[i]) && AddView(templateAt(i), list[i], i) is { } view) bind(view, list[i], i);
                var isBatchFull = isClear ? (i + 1) % rate == rate - 1 : rate == 1;
                if (type == CreateType.Constantly && isBatchFull) yield return null;
            }
        }
        foreach (var (i, view) in viewList.Index()) view.Name = $"item_{i}";
        yield return Wait.EndOfFrame;
        CreateInstanceFinishHandle?.Invoke();
    }

    Node? AddView(Node? template, object item, int position)
    {
        position = Math.Min(position, entries.Count);
        var view = template?.Clone(Node);
        entries.Insert(position, (item, view));
        if (view == null) return null;
        view.Name = $"item_{position}";
        view.LocalPosition = Vector3.Zero;
        view.LocalScale = Vector3.One;
        view.SiblingIndex = entries.Take(position).Count(entry => entry.View != null);
        view.Active = true;
        return view;
    }

    void Rebind(object[] list, ViewDataBindingCallback bind)
    {
        for (var i = 0; i < Math.Min(list.Length, entries.Count); i++)
        {
            if (Equals(list[i], entries[i].Item) || entries[i].View is not { } view) continue;
            entries[i] = (list[i], view);
            bind(view, list[i], i);
        }
    }

    void RemoveViews(Func<object, bool> isDropped)
    {
        foreach (var (item, view) in entries)
            if (isDropped(item)) view?.Destroy();
        entries.RemoveAll(entry => isDropped(entry.Item));
    }
}
