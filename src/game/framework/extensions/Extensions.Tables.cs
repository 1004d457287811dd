using QuorrinWorld.Data;

namespace QuorrinWorld;

public static partial class Extensions
{
    /// <summary>A written line in the language of the game; empty when there is none.</summary>
    public static string GetLocalizedTextVal(int textId) =>
        DataManager.Instance.GetLocalizationTextItemByID(textId) is not { } row ? "" : GameCore.IsChinese() ? row.cn : row.en;

    /// <summary>The activity that the server knows under a name.</summary>
    public static tazuActivityItem? GetActivityConfigByActServerId(string actServerId) =>
        DataManager.Instance.p_tazuActivity?.Dict.Values.FirstOrDefault(row => row.actServerId == actServerId);
}
