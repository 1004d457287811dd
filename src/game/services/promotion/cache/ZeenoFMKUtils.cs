namespace QuorrinWorld.Services;

/// <summary>Starts the icon cache when the launch scene is loaded.</summary>
public static class ZeenoFMKUtils
{
    public static void Init() => LocalFileManager.Instance.DoInit();
}
