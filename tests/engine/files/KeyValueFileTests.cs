using QuorrinWorld.Engine;

namespace QuorrinWorld.Tests;

public class KeyValueFileTests
{
    [Theory]
    [InlineData("", "")]
    [InlineData("a:b=c#d", "x:y=z#")]
    [InlineData("#1", "two\nlines\r\n")]
    [InlineData("c:\\new", "\\n is not a line\\")]
    [InlineData("小熊", "你好 🐻")]
    public void Any_key_and_text_come_back_as_they_were(string key, string text)
    {
        var file = new KeyValueFile();
        file.Set(key, text);
        file.Set(key + "2", int.MinValue);
        var read = new KeyValueFile(file.ToBytes());

        Assert.Equal([key, key + "2"], read.Keys);
        Assert.Equal((text, null), (read.Text(key), read.Int(key)));
        Assert.Equal((null, int.MinValue), (read.Text(key + "2"), read.Int(key + "2")));
    }

    [Fact]
    public void A_line_that_is_no_entry_is_noticed_and_left_out()
    {
        var read = new KeyValueFile("cup:blue\nspoons=many\n\0\0\0\nplates=3\n"u8.ToArray());
        Assert.Equal(["cup", "plates"], read.Keys);
        Assert.True(read.IsDamaged);
    }
}
