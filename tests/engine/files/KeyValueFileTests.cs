using System.Text;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class KeyValueFileTests : WorldTest
{
    const string Name = "scene/unit.dat";

    [Theory]
    [InlineData("name", "")]
    [InlineData("a:b=c#d", "x:y=z#")]
    [InlineData("#1", "two\nlines\r\n")]
    [InlineData("c:\\new", "\\n is not a line\\")]
    [InlineData("小熊", "你好 🐻")]
    public void Any_key_and_text_come_back_as_they_were(string key, string text)
    {
        var file = KeyValueFile.Read(World.Files, Name);
        file.Set(key, text);
        file.Set(key + "2", int.MinValue);
        var read = Saved(file.ToBytes());

        Assert.Equal([key, key + "2"], read.Keys);
        Assert.Equal((text, null), (read.Text(key), read.Int(key)));
        Assert.Equal((null, int.MinValue), (read.Text(key + "2"), read.Int(key + "2")));
    }

    [Fact]
    public void A_damaged_entry_is_left_out_but_kept_through_the_next_save()
    {
        var read = Saved("cup:blue\nspoons=many\n\0\0\0\nplates=3\n"u8.ToArray());
        Assert.Equal(["cup", "plates"], read.Keys);

        read.SetAside("cup");
        read.Set("plates", 4);
        var again = Saved(read.ToBytes());
        Assert.Equal(["plates"], again.Keys);
        Assert.Equal("plates=4\n#spoons=many\n#\0\0\0\n#cup:blue\n", Encoding.UTF8.GetString(again.ToBytes()));
    }

    KeyValueFile Saved(byte[] bytes)
    {
        Assert.True(World.Files.Save(new Dictionary<string, byte[]?> { [Name] = bytes }));
        return KeyValueFile.Read(World.Files, Name);
    }
}
