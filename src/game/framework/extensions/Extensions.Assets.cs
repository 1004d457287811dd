using QuorrinWorld.Engine;

namespace QuorrinWorld;

public static partial class Extensions
{
    /// <summary>
    /// The address under which the store knows a path. Rows and code may write it with the root in front and with the
    /// ending of a file; it names the same thing.
    /// </summary>
    public static string PathCheck(string path)
    {
        var root = path.IndexOf(GameConfig.ASSETBUNDLE_COMMON_ROOT, StringComparison.Ordinal);
        if (root >= 0) path = path[(root + GameConfig.ASSETBUNDLE_COMMON_ROOT.Length)..];
        var dot = path.LastIndexOf('.');
        return dot > path.LastIndexOf('/') ? path[..dot] : path;
    }

    /// <inheritdoc cref="AssetbundleModule.LoadAsset"/>
    public static T? LoadAsset<T>(string path) where T : class => GameCore.Modules.AssetbundleModule.LoadAsset<T>(path);

    /// <inheritdoc cref="AssetbundleModule.InstantiateGameobject"/>
    public static Node? InstantiateGameobject(string path) => GameCore.Modules.AssetbundleModule.InstantiateGameobject(path);

    /// <summary>Gives back what <see cref="LoadAsset"/> has given.</summary>
    public static void Release(object? asset)
    {
        if (asset != null) GameCore.Modules.AssetbundleModule.Release(asset);
    }

    /// <summary>Gives back what <see cref="InstantiateGameobject"/> has given, and takes it out of the world.</summary>
    public static void ReleaseInstance(Node? node)
    {
        if (node is { IsDestroyed: false }) GameCore.Modules.AssetbundleModule.ReleaseInstance(node);
    }

    public static void DestroyObj(Node? node) => node?.Destroy();
}
