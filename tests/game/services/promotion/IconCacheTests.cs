using System.Security.Cryptography;
using System.Text;
using QuorrinWorld.Engine;
using QuorrinWorld.Services;
using SkiaSharp;

namespace QuorrinWorld.Tests;

public class IconCacheTests : PromotionTest
{
    string Index => Path.Combine(Folder, "promos/data.dat");

    string[] IconFiles => Directory.GetFiles(Path.Combine(Folder, "promos/icons"));

    /// <summary>The publisher's file names the server by an entry that nobody asks.</summary>
    void Launch() => Launch($"promotion-info = {Server.Address}");

    [Fact]
    public void After_a_restart_an_icon_comes_from_disk()
    {
        var url = $"{IconFolder}1.png?".PadRight(200, 'x');
        var name = Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(url)));
        Launch();
        Fetch(url);
        Assert.Equal([0x28, .. Encoding.ASCII.GetBytes(name), 0xC8, 0x01, .. Encoding.ASCII.GetBytes(url)], File.ReadAllBytes(Index));
        Assert.Equal(Icon(1), File.ReadAllBytes(Path.Combine(Folder, "promos/icons", name)));

        Restart();
        Launch();
        var item = CPManager.Instance.AppendIcon(url);
        Ticks(1);
        Assert.NotNull(item.sprite);
        Assert.Single(Server.Requests);
    }

    [Fact]
    public void Three_download_at_a_time_and_two_who_ask_for_one_icon_share_its_download()
    {
        var releases = Enumerable.Range(0, 5).Select(_ => new TaskCompletionSource()).ToArray();
        var heard = new List<string>();
        Launch();
        foreach (var (number, release) in releases.Index())
        {
            Server.Serve($"/icons/{number}.png", Icon(1), after: release.Task);
            LocalFileManager.Instance.Get($"{IconFolder}{number}.png").GetIcon(_ => heard.Add($"{number}"));
        }
        LocalFileManager.Instance.Get(IconFolder + "1.png").GetIcon(_ => heard.Add("1 again"));
        Await(() => IconRequests.Count() >= 3);
        Assert.Equal(["0.png", "1.png", "2.png"], IconRequests.Order());

        releases[1].SetResult();
        Await(() => IconRequests.Count() >= 4);
        Assert.Equal(["1", "1 again"], heard);
        Assert.Equal(["3.png"], IconRequests.Skip(3));
    }

    [Fact]
    public void The_manager_starts_three_icons_and_more_as_they_become_ready()
    {
        Launch();
        var items = Enumerable.Range(1, 10).Select(number => CPManager.Instance.AppendIcon($"{IconFolder}{number}.png")).ToList();
        Ticks(1);
        Assert.Equal(3, items.TakeWhile(item => item.cachedFile != null).Count());
        Await(() => items.TrueForAll(item => item.sprite != null));
    }

    [Fact]
    public void No_failure_keeps_its_place_or_leaves_a_file()
    {
        Server.Serve("/rubbish", "<html>");
        Server.Serve("/half-a-picture", Icon(1)[..2000]);
        Server.Serve("/cut-off", Icon(1), promised: 100_000);
        Server.Serve("/too-long", [.. Icon(1), .. new byte[LocalFileManager.CachedFile.LargestFile]]);
        Server.Serve("/too-wide", new Snapshot(LocalFileManager.CachedFile.LongestSide + 1, 1).ToPng());
        string[] paths = ["/missing", "/rubbish", "/half-a-picture", "/cut-off", "/too-long", "/too-wide"];
        string[] urls =
        [
            .. paths.Select(path => Server.Address + path),
            "http://example.invalid/1.png", IconFolder.Replace("//", "//user@") + "1.png", "file:///etc/passwd", "1.png",
        ];
        Launch();
        var failing = urls.Select(CPManager.Instance.AppendIcon).ToList();

        Assert.NotNull(Fetch(IconFolder + "2.png").sprite);
        Await(() => failing.TrueForAll(item => item.IsReady));
        Assert.All(failing, item => Assert.Null(item.sprite));
        Assert.Equal(4, Logged.Count(line => line.Contains("only https")));
        Assert.Equal(urls.Length, Logged.Count(line => line.Contains("could not download file")));
        Assert.Single(IconFiles);
    }

    [Fact]
    public void A_server_can_not_make_the_game_call_another_service_on_this_machine()
    {
        using var other = new LoopbackServer();
        other.Serve("/delete-all", Icon(1));
        Server.Redirect("/icons/detour", other.Address + "/delete-all");
        Launch();
        Assert.Null(Fetch(other.Address + "/delete-all").sprite);
        Assert.Null(Fetch(IconFolder + "detour").sprite);
        Assert.Empty(other.Requests);
    }

    [Fact]
    public void Small_files_of_large_pictures_fill_neither_the_memory_nor_the_disk()
    {
        const int Side = LocalFileManager.CachedFile.LongestSide, Fitting = LocalFileManager.Capacity / (Side * Side * 4);
        Server.Serve("/blank", new Snapshot(Side, Side).ToPng());
        Launch();
        var flood = Enumerable.Range(0, 2 * Fitting).Select(number => Fetch($"{Server.Address}/blank?{number}")).ToList();
        Assert.Equal((Fitting + 1, Fitting + 1), (flood.Count(item => item.sprite != null), Server.Requests.Count));
        Assert.Equal(Fitting, IconFiles.Length);

        Restart();
        Launch();
        Assert.Null(LocalFileManager.Instance.Get(flood[0].id).iconSpr);
        Assert.NotNull(LocalFileManager.Instance.Get(flood[Fitting].id).iconSpr);
        Assert.NotNull(Fetch(IconFolder + "1.png").sprite);
    }

    /// <summary>All of these unpack to as much as their author likes.</summary>
    [Fact]
    public void Nothing_but_a_png_s_pixels_reaches_the_decoder()
    {
        const int HeaderEnd = 33;
        var icon = new Snapshot(2, 2).ToPng();
        byte[] extras = [0, 0, 0, 3, .. "zTXtabc----"u8, 0, 0, 0, 0, .. "iTXt----"u8, 0, 0, 0, 1, .. "iCCPa----"u8];
        Assert.Equal(Snapshot.PixelsOnly(icon), Snapshot.PixelsOnly([.. icon[..HeaderEnd], .. extras, .. icon[HeaderEnd..]]));
        Assert.NotNull(Snapshot.FromPng([.. icon[..HeaderEnd], .. extras, .. icon[HeaderEnd..]]));
        Assert.Null(Snapshot.FromPng([.. icon[..HeaderEnd], 0xFF, 0xFF, 0xFF, 0xFF, .. "zTXt"u8, .. icon[HeaderEnd..]]));

        using var photo = SKImage.FromPixelCopy(new SKImageInfo(2, 2), new byte[16]);
        Assert.Null(Snapshot.FromPng(photo.Encode(SKEncodedImageFormat.Jpeg, 90).ToArray()));
    }

    [Theory]
    [InlineData("cut off")]
    [InlineData("endless length")]
    [InlineData("icon missing")]
    [InlineData("icon damaged")]
    [InlineData("name is a path")]
    public void A_bad_entry_of_the_index_costs_one_download_and_no_more(string damage)
    {
        Launch();
        Fetch(IconFolder + "1.png");
        var second = Fetch(IconFolder + "2.png").cachedFile!;
        var (whole, secondFile) = (File.ReadAllBytes(Index), second.localFile);
        var half = whole.Length / 2;
        Restart();
        switch (damage)
        {
            case "cut off": File.WriteAllBytes(Index, whole[..^5]); break;
            case "endless length": File.WriteAllBytes(Index, [.. whole[..half], .. Enumerable.Repeat<byte>(0xFF, 500)]); break;
            case "icon missing": File.Delete(secondFile); break;
            case "icon damaged": File.WriteAllText(secondFile, "rubbish"); break;
            default:
                var outside = "../" + new string('a', 37);
                File.Move(secondFile, Path.Combine(Folder, "promos/icons", outside));
                File.WriteAllBytes(Index, [.. whole[..(half + 1)], .. Encoding.ASCII.GetBytes(outside), .. whole[(half + 41)..]]);
                break;
        }

        Launch();
        Assert.NotNull(Fetch(IconFolder + "1.png").sprite);
        Assert.NotNull(Fetch(IconFolder + "2.png").sprite);
        Assert.Equal(["1.png", "2.png", "2.png"], IconRequests);
        Assert.Equal(whole, File.ReadAllBytes(Index));
    }
}
