using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>Reads the documents of the promotion servers. The readers are generated, because reflection would stall the logo.</summary>
[JsonSourceGenerationOptions(GenerationMode = JsonSourceGenerationMode.Metadata)]
[JsonSerializable(typeof(Config.ConfigData))]
[JsonSerializable(typeof(LoadingCPData))]
[JsonSerializable(typeof(PromoJsonData))]
[JsonSerializable(typeof(SimplePromoJsonData))]
sealed partial class PromotionJson : JsonSerializerContext
{
    // Every entry of a list costs a tile or a download, and the base address is copied for each icon
    public const int LongestList = 100, LongestText = 2000;

    const char ByteOrderMark = '\uFEFF';

    /// <summary>Null for an empty text, and, after a line in the log, for one that is no such document.</summary>
    public static T? Read<T>(string? text, JsonTypeInfo<T> kind) where T : class
    {
        if (string.IsNullOrEmpty(text)) return null;
        try
        {
            using var document = JsonDocument.Parse(text.TrimStart(ByteOrderMark));
            if (!IsWithinLimits(document.RootElement)) throw new JsonException("a list or a text in it is too long");
            return document.Deserialize(kind);
        }
        catch (JsonException fault)
        {
            Log.Error($"the promotion server's answer can't be read: {fault.Message}");
            return null;
        }
    }

    static bool IsWithinLimits(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Object => value.EnumerateObject().All(member => IsWithinLimits(member.Value)),
        JsonValueKind.Array => value.GetArrayLength() <= LongestList && value.EnumerateArray().All(IsWithinLimits),
        _ => value.GetRawText().Length <= LongestText,
    };
}
