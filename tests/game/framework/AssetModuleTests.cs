using System.Collections;
using QuorrinWorld.Data;
using QuorrinWorld.Engine;
using QuorrinWorld.Interact;

namespace QuorrinWorld.Tests;

public class AssetModuleTests : PlayTest
{
    public AssetModuleTests()
    {
        Toys.Sound(1);
        Toys.Sound(2);
        Toys.Draw("toys/a.b/cup", default);
        Toys.Text("texts/1");
        Toys.Text("texts/2");
        Toys.Add(new commonGiftItem { id = 7, receiveType = 2 });
        Open();
    }

    static AssetbundleModule Module => GameCore.Modules.AssetbundleModule;

    [Theory]
    [InlineData("toys/a.b/cup", true)]
    [InlineData("toys/a.b/cup.tree", true)]
    [InlineData("Assets/GameResources/toys/a.b/cup.png", true)]
    [InlineData("toys/a.b/mug", false)]
    public void A_path_names_the_same_asset_with_or_without_root_and_extension(string path, bool exists)
    {
        Assert.Equal(exists, Module.IfAssetExist(path, typeof(Node)));
        Assert.Equal(exists ? "cup" : null, Module.InstantiateGameobject(path)?.Name);
        Assert.Equal(exists ? "cup" : null, Module.LoadAsset<Template>(path)?.Instantiate().Name);
    }

    [Fact]
    public void A_table_is_loaded_by_its_name()
    {
        Assert.Equal([7], Assert.IsType<DataTable<commonGiftItem>>(DataManager.Load("commonGift")).Dict.Keys);
        Assert.Null(DataManager.Load("commonCold"));
    }

    [Fact]
    public void An_asset_is_freed_when_each_load_has_had_its_release()
    {
        var text = Module.LoadAsset<TextAsset>("texts/1")!;
        Assert.Equal(2, Module.LoadAll<TextAsset>("texts").Count);
        Module.Release(text);
        World.Assets.Sweep();
        Assert.Same(text, Module.LoadAsset<TextAsset>("texts/1"));

        Module.Release(text);
        Module.Release(text);
        World.Assets.Sweep();
        Assert.NotSame(text, Module.LoadAsset<TextAsset>("texts/1"));
    }

    [Theory]
    [InlineData("sounds/1", true)]
    [InlineData("sounds/3", false)]
    public void A_routine_waits_for_an_asynchronous_load(string path, bool exists)
    {
        bool? isLoaded = null;
        Load().StartRoutine();
        Assert.Null(isLoaded);
        Ticks(2);
        Assert.Equal(exists, isLoaded);

        IEnumerator Load()
        {
            var load = Extensions.LoadAssetAync<SoundClip>(path);
            yield return load;
            isLoaded = load.Result != null;
        }
    }

    [Theory]
    [InlineData(7, ECommonGiftReceiveType.Once)]
    [InlineData(8, ECommonGiftReceiveType.Invalid)]
    public void The_tables_say_how_often_a_gift_is_received(int gift, ECommonGiftReceiveType type) =>
        Assert.Equal(type, Extensions.GetGiftReceiveTypeById(gift));
}
