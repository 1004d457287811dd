using QuorrinWorld.Engine;

namespace QuorrinWorld;

public static partial class Extensions
{
    public const string GAMERES_ROOT_PATH = GameConfig.ASSETBUNDLE_COMMON_ROOT;

    /// <summary>The module has no state per asset, so a new one serves before the main scene has started and after it has ended.</summary>
    static AssetbundleModule AssetModule => (GameCore.Instance?.MonoHandle as ITazuMono)?.AssetbundleModule ?? new();

    /// <summary>Puts the asset root in front of a path, unless the path contains the root or starts with a slash.</summary>
    public static string PathCheck(string path) =>
        path.Contains(GAMERES_ROOT_PATH, StringComparison.Ordinal) || path.StartsWith('/') ? path : GAMERES_ROOT_PATH + path;

    /// <inheritdoc cref="AssetbundleModule.LoadAsset"/>
    public static T? LoadAsset<T>(string path) where T : class => AssetModule.LoadAsset<T>(path);

    /// <inheritdoc cref="AssetbundleModule.LoadAssetAsync"/>
    public static AssetLoad<T> LoadAssetAync<T>(string path) where T : class => AssetModule.LoadAssetAsync<T>(path);

    /// <inheritdoc cref="AssetbundleModule.InstantiateGameobject"/>
    public static Node? InstantiateGameobject(string path) => AssetModule.InstantiateGameobject(path);

    /// <inheritdoc cref="AssetbundleModule.Release"/>
    public static void Release(object? asset) => AssetModule.Release(asset);

    /// <inheritdoc cref="AssetbundleModule.ReleaseInstance"/>
    public static void ReleaseInstance(Node? node) => AssetModule.ReleaseInstance(node);

    public static void DestroyObj(Node? node) => node?.Destroy();

    /// <summary>Fills a texture with the lower left part of a render texture.</summary>
    public static void RT2Tex2D(Snapshot texture, RenderTexture renderTexture) => renderTexture.ReadInto(texture);
}
