using System.Numerics;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests.Framework;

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
}
