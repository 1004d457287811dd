using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>
/// The game's access to the asset store, and the first module to start: it loads the tables and the profile and shows the title.
/// </summary>
/// <remarks>A path names the same asset with or without the asset root in front, and with or without a file extension.</remarks>
public sealed class AssetbundleModule : IAssetbundleModule
{
    /// <summary>True once the data tables are loaded.</summary>
    public bool ifAssetBundleLoaded { get; private set; }

    public bool ifStarted { get; private set; }

    static Assets Store => World.Current.Assets;

    public void Start()
    {
        DataManager.Instance.LoadAll();
        ifAssetBundleLoaded = ifStarted = true;
        PlayerManager.Instance.LoadPlayerData();
        PlayerManager.Instance.playerData.enterGameTimes++;
        PlayerManager.Instance.Save2Local();
        GameCore.Modules.GuiModule.ShowPanel(UIPanelID.Start);
    }

    /// <summary>Loads a picture, template, sound, text or material; null when there is none. Pair with <see cref="Release"/>.</summary>
    public T? LoadAsset<T>(string path) where T : class => Store.Load<T>(AddressOf(path));

    /// <summary>Returns at once and loads the asset in the next tick. A routine can yield the handle.</summary>
    public AssetLoad<T> LoadAssetAsync<T>(string path) where T : class => new(() => LoadAsset<T>(path));

    /// <summary>Loads every asset of a type in a folder and below it.</summary>
    public List<T> LoadAll<T>(string path) where T : class => Store.LoadAll<T>(AddressOf(path));

    /// <summary>Builds a parentless node from a template; null when there is none. Pair with <see cref="ReleaseInstance"/>.</summary>
    public Node? InstantiateGameobject(string path) => Store.Instantiate(AddressOf(path));

    public bool IfAssetExist(string key, Type type) => Store.Exists(AddressOf(key), type);

    /// <summary>Releases one reference to a loaded asset.</summary>
    public void Release(object? asset)
    {
        if (asset != null) Store.Release(asset);
    }

    /// <summary>Destroys a node that was built from a template.</summary>
    public void ReleaseInstance(Node? node)
    {
        if (node is { IsDestroyed: false }) Store.ReleaseInstance(node);
    }

    /// <summary>The store's address for a path: relative to the asset root, without an extension.</summary>
    static string AddressOf(string path)
    {
        var address = Extensions.PathCheck(path);
        var root = address.IndexOf(GameConfig.ASSETBUNDLE_COMMON_ROOT, StringComparison.Ordinal);
        if (root >= 0) address = address[(root + GameConfig.ASSETBUNDLE_COMMON_ROOT.Length)..];
        var dot = address.LastIndexOf('.');
        return dot > address.LastIndexOf('/') ? address[..dot] : address;
    }
}

/// <summary>The handle of an asynchronous load.</summary>
public sealed class AssetLoad<T> : IWait where T : class
{
    readonly Routine loading;

    internal AssetLoad(Func<T?> load) => loading = World.Current.Routines.Start(Load(load));

    public bool IsOver => loading.IsOver;

    /// <summary>The asset; null while the load runs, and when it has failed.</summary>
    public T? Result { get; private set; }

    System.Collections.IEnumerator Load(Func<T?> load)
    {
        yield return null;
        Result = load();
    }
}
