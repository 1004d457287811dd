using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class ExtensionsTests : WorldTest
{
    [Theory]
    [InlineData("", 0, 0, 0)]
    [InlineData("0.5;-2", 0.5f, -2, 0)]
    [InlineData("1;;3", 1, 0, 3)]
    [InlineData(" -1e2 ;1,5;2;9", -100, 15, 2)]
    public void Vectors_are_read_from_tables(string text, float x, float y, float z) =>
        Assert.Equal(new Vector3(x, y, z), Extensions.String2Vec3(text));

    [Theory]
    [InlineData("1.2.10", 1210)]
    [InlineData("1.3.0", 130)]
    [InlineData("soon", 0)]
    [InlineData(null, 0)]
    public void Versions_have_a_number(string? version, int number) => Assert.Equal(number, Extensions.VersionToInt(version));

    [Theory]
    [InlineData("ui/cup.png", "Assets/GameResources/ui/cup.png")]
    [InlineData("Assets/GameResources/ui/cup", "Assets/GameResources/ui/cup")]
    [InlineData("/ui/cup", "/ui/cup")]
    public void A_path_gets_the_asset_root_once(string path, string rooted) => Assert.Equal(rooted, Extensions.PathCheck(path));

    [Theory]
    [InlineData(new[] { 1, 2 }, new[] { 1 }, true)]
    [InlineData(new[] { 1 }, new[] { 1, 2 }, false)]
    [InlineData(new[] { 0, 5 }, new[] { 1 }, false)]
    [InlineData(new[] { 3 }, new[] { 3 }, false)]
    public void Lists_are_compared_number_by_number(int[] a, int[] b, bool isLarger) =>
        Assert.Equal(isLarger, Extensions.ListLargerThan(a, b));

    [Fact]
    public void Orders_follow_the_tree_and_armatures_sort_their_own_parts()
    {
        var cup = new Node("cup");
        var bird = new Node("bird", cup);
        var wing = new Node("wing", bird).Add<Sprite>();
        var (first, second, third) = (cup.Add<Sprite>(), bird.Add<Sprite>(), bird.Add<Armature>());
        Assert.Equal(14, Extensions.ReorderGenericNode(cup, 10));
        Assert.Equal((12, 13, 14, 0), (first.Order, second.Order, third.Order, wing.Order));
    }

    [Fact]
    public void Names_made_from_texts_never_change()
    {
        Assert.Equal("d645920e395fedad7bbbed0eca3fe2e0", Extensions.MD5Encrypt("40", 32));
        Assert.Equal("395fedad7bbbed0e", Extensions.MD5Encrypt("40", 16));
    }

    [Fact]
    public void Vectors_are_written_as_tables_read_them()
    {
        Assert.Equal("0.50;-2.00", Extensions.Vector2ConfigVal(new Vector2(0.5f, -2), 2));
        Assert.Equal("0.333;1;-2.5", Extensions.Vector2ConfigValWithDefFormat(new Vector3(1 / 3f, 1, -2.5f)));
    }

    [Fact]
    public void The_rest_of_a_stream_is_hashed_and_a_closed_one_says_why_not()
    {
        var stream = new MemoryStream("x40"u8.ToArray()) { Position = 1 };
        Assert.Equal(Extensions.MD5Encrypt("40", 32), Extensions.GetMD5HashFromFile(stream));
        stream.Dispose();
        var fault = Assert.Throws<IOException>(() => Extensions.GetMD5HashFromFile(stream));
        Assert.StartsWith("GetMD5HashFromFile() fail,error:", fault.Message);
    }

    [Theory]
    [InlineData(false, false, "cup1! cup2! cup3! ")]
    [InlineData(true, false, "cups! cup1! cup2! cup3! ")]
    [InlineData(false, true, "cup1! ")]
    public void Nodes_are_found_depth_first_also_below_those_that_fail_the_test(bool ifParent, bool ifOnlyFirst, string expected)
    {
        var root = new Node("cups");
        _ = new Node("cup2", new Node("cup1", new Node("tray", root)));
        _ = new Node("cup3", root);
        var found = "";
        Extensions.FindChildToDo(
            root,
            (node, start) => node.Name.StartsWith(start), "cup",
            (node, end) => found += node.Name + end, "! ",
            ifParent, ifOnlyFirst);
        Assert.Equal(expected, found);
    }

    [Fact]
    public void Null_and_empty_are_told_apart_where_the_name_says_so()
    {
        int[]? none = null;
        int[] empty = [], one = [0];
        Assert.Equal([true, true, false], new[] { none, empty, one }.Select(items => items.isEmpty()));
        Assert.Equal([true, true, false], new System.Collections.IEnumerable?[] { none, empty, one }.Select(items => items.isEmpty()));
        Assert.Equal([true, false], new[] { none, empty }.Select(items => items.isNullOrDefault()));
        Assert.True(default(QuorrinWorld.Interact.TazuIndex).IsNullOfdefault());
        Assert.Single(UIPanelID.Vote.GetSpecificAttrsFromEnum<UIPanelPriorAttribute>()!);
        Assert.Null(UIPanelID.Map.GetSpecificAttrsFromEnum<CommonEnumAttribute>());
    }

    [Fact]
    public void A_polygon_is_closed_and_has_a_tolerance()
    {
        var triangle = Extensions.GenPolygon2([new(0, 0), new(4, 0), new(0, 4)])!;
        Assert.Equal((new Vector2(0, 4), Vector2.Zero), triangle.Edges[^1]);
        Assert.True(triangle.Contains(new(1, 1)));
        Assert.False(triangle.Contains(new(1, -1)));
        Assert.True(triangle.Contains(new(1, -1), tolerance: 1.1f));
        Assert.Null(Extensions.GenPolygon2([]));
    }

    [Fact]
    public void The_last_single_component_wins_and_survives_a_change_of_scene()
    {
        var first = Keeper.Instance;
        Assert.Same(first, Keeper.Instance);
        var second = new Node("keeper").Add<Keeper>();
        World.ClearScene();
        Assert.Same(second, Keeper.Instance);
        Assert.False(second.IsDestroyed);
    }

    sealed class Keeper : SingletonMono<Keeper>;
}
