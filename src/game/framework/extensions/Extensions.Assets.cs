using QuorrinWorld.Engine;

namespace QuorrinWorld;

public static partial class Extensions
{
    static Assets Store => World.Current.Assets;

    /// <summary>
    /// The address under which the store knows a path. Rows and code may write it with the root in front and with the
    /// ending of a file; it names the same thing.
    /// </summary>
    public static string PathCheck(string path)
    {
        if (path.StartsWith(GameConfig.ASSETBUNDLE_COMMON_ROOT, StringComparison.Ordinal)) path = path[GameConfig.ASSETBUNDLE_COMMON_ROOT.Length..];
        var dot = path.LastIndexOf('.');
        return dot > path.LastIndexOf('/') ? path[..dot] : path;
    }

    /// <summary>A picture, sound, text or material; null when there is none. Give it back with <see cref="Release"/>.</summary>
    public static T? LoadAsset<T>(string path) where T : class => Store.Load<T>(PathCheck(path));

    /// <summary>Everything of a kind in a folder.</summary>
    public static List<T> LoadAll<T>(string path) where T : class => Store.LoadAll<T>(PathCheck(path));

    /// <summary>A new node from a template; null when there is none. Give it back with <see cref="ReleaseInstance"/>.</summary>
    public static Node? InstantiateGameobject(string path) => Store.Instantiate(PathCheck(path));

    public static bool IfAssetExist(string path, Type type) => Store.Exists(PathCheck(path), type);

    /// <summary>Gives back what <see cref="LoadAsset"/> has given.</summary>
    public static void Release(object? asset)
    {
        if (asset != null) Store.Release(asset);
    }

    /// <summary>Gives back what <see cref="InstantiateGameobject"/> has given, and takes it out of the world.</summary>
    public static void ReleaseInstance(Node? node)
    {
        if (node is { IsDestroyed: false }) Store.ReleaseInstance(node);
    }

    public static void DestroyObj(Node? node) => node?.Destroy();
}
