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
    const char ByteOrderMark = '\uFEFF';

    /// <summary>Null for an empty text, and, after a line in the log, for one that is no such document.</summary>
    public static T? Read<T>(string? text, JsonTypeInfo<T> kind) where T : class
    {
        if (string.IsNullOrEmpty(text)) return null;
        try
        {
            return JsonSerializer.Deserialize(text.TrimStart(ByteOrderMark), kind);
        }
        catch (JsonException fault)
        {
            Log.Error($"the promotion server's answer can't be read: {fault.Message}");
            return null;
        }
    }
}
