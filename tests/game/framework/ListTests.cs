/*
 * Checks how a list adapter turns items into views: which it binds anew on a reload, which
 * template it copies for a key, and how it spreads a long list over several ticks. The constructor
 * builds a list node with two inactive templates, and the adapter's callbacks write each binding
 * to a shared record that the tests compare. The last test is about copies of toggles.
 */
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class ListTests : InterfaceTest
{
    readonly Node list;
    readonly List<string> bound = [];

    public ListTests()
    {
        GameStart.AddWords();
        list = new Node("list");
        // The child's name travels with each copy, so a binding can report which template its view
        // came from.
        _ = new Node("from cell", new Node("cell", list) { Active = false });
        _ = new Node("from title", new Node("title", list) { Active = false });
    }

    BaseAdapter Adapter(params (string Word, string Value)[] words)
    {
        var settings = new Settings(words.ToDictionary(each => each.Word, each => each.Value), 1, "here");
        var adapter = list.Add((BaseAdapter)ComponentRegistry.Make("adapter", settings));
        adapter.callback = (_, item, position) => bound.Add($"{item}@{position}");
        adapter.multiCallback = (key, view, item, position) => bound.Add($"{key} {item}@{position} {view.Children[0].Name}");
        return adapter;
    }

    /// <summary>
    /// Leaves out the templates, which are inactive children of the same list.
    /// </summary>
    string[] Shown => [.. list.Children.Where(view => view.Active).Select(view => view.Name)];

    /// <summary>
    /// Starting from "abc", adding up to "axbc" binds just x at 1: b and c move to 2 and 3 without
    /// being bound again. Removing down to "c" binds nothing, whereas Clear binds even an item that
    /// was there before.
    /// </summary>
    [Theory]
    [InlineData(AdapterReloadType.Clear, "b", "b@0", 1)]
    [InlineData(AdapterReloadType.Add, "axbc", "x@1", 4)]
    [InlineData(AdapterReloadType.Add, "abc", "", 3)]
    [InlineData(AdapterReloadType.Remove, "c", "", 1)]
    [InlineData(AdapterReloadType.Modify, "axc", "x@1", 3)]
    public void A_reload_binds_only_what_has_changed(AdapterReloadType reload, string items, string expected, int count)
    {
        var adapter = Adapter(("view", "cell"));
        adapter.Init("abc".ToArray(), AdapterReloadType.Clear);
        var last = adapter.viewList[^1];
        bound.Clear();
        adapter.Init(items.ToArray(), reload);

        Assert.Equal(expected, string.Join(' ', bound));
        Assert.Equal(Enumerable.Range(0, count).Select(i => $"item_{i}"), Shown);
        // The view of c outlives each reload except Clear, though its name follows its new
        // position.
        Assert.Equal(reload != AdapterReloadType.Clear, adapter.viewList[^1] == last);
    }

    [Fact]
    public void Each_key_has_its_template_and_an_unknown_key_no_view()
    {
        // Keys and views are paired by their order: head uses title, row uses cell, and gap has no
        // partner.
        var adapter = Adapter(("keys", "head,row"), ("views", "title,cell"));
        adapter.Init(["a", "b", "c"], ["head", "gap", "row"], AdapterReloadType.Clear);
        adapter.Init(["a", "b", "d"], ["head", "gap", "row"], AdapterReloadType.Modify);
        // The position is that of the item in the data, so row has 2, while the views are numbered
        // without the gap.
        Assert.Equal(["head a@0 from title", "row c@2 from cell", "row d@2 from cell"], bound);
        Assert.Equal(["item_0", "item_1"], Shown);
    }

    [Fact]
    public void A_long_list_comes_in_batches_and_says_once_when_it_is_whole()
    {
        var adapter = Adapter(("view", "cell"), ("rate", "10"));
        var finished = new List<int>();
        adapter.CreateInstanceFinishHandle = () => finished.Add(Shown.Length);
        adapter.Init([.. Enumerable.Range(100, 50)], AdapterReloadType.Clear);    // replaced before it is whole
        adapter.Init([.. Enumerable.Range(0, 25)], AdapterReloadType.Clear);

        // The count is read before each tick: 9 right after Init, ten more per tick, then the
        // remaining 6. The second 25 shows that nothing is added once the list is whole.
        foreach (var count in new[] { 9, 19, 25, 25 })
        {
            Assert.Equal(count, Shown.Length);
            World.Tick();
        }
        // One entry, so the replaced list of 50 never reported its end.
        Assert.Equal([25], finished);
    }

    [Fact]
    public void The_copy_of_a_toggle_has_its_own_listeners_and_tells_the_value_before_the_click()
    {
        var told = "";
        var original = Element("toggle", Sheet, 500, 0, 100, 100).Node.Add<UIToggle>();
        original.onValueTrue += () => told += "original ";
        // The copy lies on top of the original at the same place, so the presses below reach the
        // copy.
        var copy = original.Node.Clone(Sheet.Node).Get<UIToggle>()!;
        copy.onValueTrue += () => told += "on ";
        copy.onValueFalse += () => told += "off ";
        copy.AfterExecuteClick += (_, _) => told += "click ";
        for (var i = 0; i < 2; i++)
        {
            Press(500, 0);
            Release(500, 0);
        }
        Assert.Equal("on click off click ", told);
    }
}
