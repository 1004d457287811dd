using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace QuorrinWorld.Interact;

/// <summary>
/// How what is saved is written. Where several classes may stand, a "$type" names the one that does; it can only be a
/// class of this game that was made to stand there.
/// </summary>
public static class SaveJson
{
    const string Namespace = "com.orbelin.apps.TazuInteract.";

    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new Vector2Converter(), new Vector3Converter() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { NameClasses } },
    };

    /// <summary>Writes and reads a record that nobody needs: the first one takes a tenth of a second longer than all others.</summary>
    public static void WakeUp()
    {
        ITazuDirty record = new AreaDropperHolderDirty(behaviourID: 1) { PosDirty = { [1] = new(1, 1, default) } };
        TryRead<ITazuDirty>(Write(record), out _);
    }

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, options);

    /// <summary>False when the text is damaged, or names a class that isn't there.</summary>
    public static bool TryRead<T>(string? text, [NotNullWhen(true)] out T? value)
    {
        value = default;
        if (text == null) return false;
        try
        {
            value = JsonSerializer.Deserialize<T>(text, options);
            return value != null;
        }
        catch (Exception fault) when (fault is JsonException or NotSupportedException or ArgumentException or InvalidOperationException)
        {
            return false;
        }
    }

    static void NameClasses(JsonTypeInfo place)
    {
        if (!place.Type.IsInterface || place.Type.Assembly != typeof(SaveJson).Assembly) return;
        place.PolymorphismOptions = new JsonPolymorphismOptions { TypeDiscriminatorPropertyName = "$type" };
        var module = place.Type.Assembly.GetName().Name;
        foreach (var type in NamedClasses.Implementing(place.Type))
            place.PolymorphismOptions.DerivedTypes.Add(new JsonDerivedType(type, $"{Namespace}{type.Name}, {module}"));
    }

    sealed class Vector2Converter : JsonConverter<Vector2>
    {
        public override Vector2 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var numbers = ReadMembers(ref reader);
            return new Vector2(numbers.X, numbers.Y);
        }

        public override void Write(Utf8JsonWriter writer, Vector2 value, JsonSerializerOptions options)
        {
            writer.WriteStartObject();
            WriteMember(writer, "x", value.X);
            WriteMember(writer, "y", value.Y);
            writer.WriteEndObject();
        }
    }

    sealed class Vector3Converter : JsonConverter<Vector3>
    {
        public override Vector3 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => ReadMembers(ref reader);

        public override void Write(Utf8JsonWriter writer, Vector3 value, JsonSerializerOptions options)
        {
            writer.WriteStartObject();
            WriteMember(writer, "x", value.X);
            WriteMember(writer, "y", value.Y);
            WriteMember(writer, "z", value.Z);
            writer.WriteEndObject();
        }
    }

    static Vector3 ReadMembers(ref Utf8JsonReader reader)
    {
        if (reader.TokenType != JsonTokenType.StartObject) throw new JsonException("a place should be an object");
        var numbers = Vector3.Zero;
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var axis = reader.ValueTextEquals("x") ? 0 : reader.ValueTextEquals("y") ? 1 : reader.ValueTextEquals("z") ? 2 : -1;
            reader.Read();
            if (axis >= 0) numbers[axis] = reader.GetSingle();
            else reader.Skip();
        }
        return numbers;
    }

    /// <summary>A place that is no number would make the whole save unreadable.</summary>
    static void WriteMember(Utf8JsonWriter writer, string name, float value) => writer.WriteNumber(name, float.IsFinite(value) ? value : 0);
}
