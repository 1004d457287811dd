using QuorrinWorld.Data;
using QuorrinWorld.Interact;

namespace QuorrinWorld;

public static partial class Extensions
{
    /// <summary>A text in the game's language; empty when there is no such row.</summary>
    public static string GetLocalizedTextVal(int textId) =>
        DataManager.Instance.GetLocalizationTextItemByID(textId) is not { } row ? "" : GameCore.IsChinese() ? row.cn : row.en;

    /// <summary>The activity that the server knows under a name.</summary>
    public static tazuActivityItem? GetActivityConfigByActServerId(string actServerId) =>
        DataManager.Instance.p_tazuActivity?.Dict.Values.FirstOrDefault(row => row.actServerId == actServerId);

    /// <summary>How often a gift may be received; invalid when the gift has no row.</summary>
    public static ECommonGiftReceiveType GetGiftReceiveTypeById(int giftId) =>
        (ECommonGiftReceiveType)(DataManager.Instance.GetCommonGiftItemByID(giftId)?.receiveType ?? 0);
}
