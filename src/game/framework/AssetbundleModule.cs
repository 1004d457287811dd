using QuorrinWorld.Data;
using QuorrinWorld.Engine;

namespace QuorrinWorld;

/// <summary>
/// The road from the game to its content. Its start also brings the data into the house: tables, the player's profile,
/// and then the start window.
/// </summary>
public sealed class AssetbundleModule : IAssetbundleModule
{
    public bool ifStarted { get; private set; }

    static Assets Store => World.Current.Assets;

    public void Start()
    {
        DataManager.Instance.LoadAll();
        ifStarted = true;
        PlayerManager.Instance.LoadPlayerData();
        PlayerManager.Instance.playerData.enterGameTimes++;
        PlayerManager.Instance.Save2Local();
        GameCore.Modules.GuiModule.ShowPanel(UIPanelID.Start);
    }

    /// <summary>A picture, sound, text or material; null when there is none. Give it back with <see cref="Release"/>.</summary>
    public T? LoadAsset<T>(string path) where T : class => Store.Load<T>(Extensions.PathCheck(path));

    public List<T> LoadAll<T>(string path) where T : class => Store.LoadAll<T>(Extensions.PathCheck(path));

    /// <summary>A new node from a template; null when there is none. Give it back with <see cref="ReleaseInstance"/>.</summary>
    public Node? InstantiateGameobject(string path) => Store.Instantiate(Extensions.PathCheck(path));

    public void Release(object asset) => Store.Release(asset);

    public void ReleaseInstance(Node node) => Store.ReleaseInstance(node);

    public bool IfAssetExist(string path, Type type) => Store.Exists(Extensions.PathCheck(path), type);
}
