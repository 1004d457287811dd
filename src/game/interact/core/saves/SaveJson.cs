using System.Buffers;
using System.Collections;
using System.Numerics;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace QuorrinWorld.Interact;

/// <summary>
/// The JSON form of saved values. A value that is declared as an interface carries its class as "$type", which can only
/// name a class of this game that implements the interface. Reading refuses an unknown class, a number that isn't
/// finite, a key that occurs twice, and a null in a member that isn't nullable or in place of an element.
/// </summary>
public static class SaveJson
{
    const string Namespace = "com.orbelin.apps.TazuInteract.";

    static readonly JsonEncodedText X = JsonEncodedText.Encode("x"), Y = JsonEncodedText.Encode("y"), Z = JsonEncodedText.Encode("z");

    internal static JsonSerializerOptions Options { get; } = new()
    {
        IncludeFields = true,
        AllowDuplicateProperties = false,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new FloatConverter(), new Vector2Converter(), new Vector3Converter(), new ClockTimeConverter() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { NameClasses, RefuseNullMembers, RefuseNullElements } },
    };

    /// <summary>Warms up the serialiser, whose first record takes a tenth of a second.</summary>
    public static void WakeUp()
    {
        ITazuDirty record = new AreaDropperHolderDirty(behaviourID: 1) { PosDirty = { [1] = new(1, 1, default) } };
        Read<ITazuDirty>(Write(record), nameof(WakeUp));
    }

    public static string Write<T>(T value) => Encoding.UTF8.GetString(WriteUtf8(value));

    public static ReadOnlySequence<byte> WriteUtf8<T>(T value)
    {
        // Into pieces of our own: the serialiser rents buffers as large as the whole save, and the pool keeps them
        var bytes = new Pieces();
        using (var writer = new Utf8JsonWriter(bytes, new JsonWriterOptions { Encoder = Options.Encoder, SkipValidation = true }))
            JsonSerializer.Serialize(writer, value, Options);
        return bytes.All();
    }

    /// <summary>Null for the text "null".</summary>
    /// <param name="file">Where the text comes from, for the exception's message.</param>
    /// <exception cref="InvalidDataException">The text is no such value.</exception>
    public static T? Read<T>(string text, string file) => Read<T>(new ReadOnlySequence<byte>(Encoding.UTF8.GetBytes(text)), file);

    /// <inheritdoc cref="Read{T}(string, string)"/>
    public static T? Read<T>(ReadOnlySequence<byte> text, string file)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(text.IsSingleSegment ? text.FirstSpan : text.ToArray(), Options);
        }
        catch (Exception fault) when (fault is JsonException or NotSupportedException or ArgumentException)
        {
            throw new InvalidDataException($"{file}: {fault.Message.ReplaceLineEndings(" ")}", fault);
        }
    }

    /// <summary>Whether a text has an object of a class that belongs to this game, but not to this version.</summary>
    internal static bool NamesUnknownClass(ReadOnlySpan<byte> text)
    {
        var mark = Encoding.UTF8.GetBytes($"\"$type\":\"{Namespace}");
        while (text.IndexOf(mark) is var at and >= 0)
        {
            text = text[(at + mark.Length)..];
            var end = text.IndexOf((byte)',');
            if (end > 0 && NamedClasses.Named(Encoding.UTF8.GetString(text[..end])) == null) return true;
        }
        return false;
    }

    static void NameClasses(JsonTypeInfo declared)
    {
        if (!declared.Type.IsInterface || declared.Type.Assembly != typeof(SaveJson).Assembly) return;
        var module = declared.Type.Assembly.GetName().Name;
        foreach (var type in NamedClasses.Implementing(declared.Type))
        {
            declared.PolymorphismOptions ??= new JsonPolymorphismOptions { TypeDiscriminatorPropertyName = "$type" };
            declared.PolymorphismOptions.DerivedTypes.Add(new JsonDerivedType(type, $"{Namespace}{type.Name}, {module}"));
        }
    }

    /// <summary>
    /// The serialiser's option for nullable annotations skips objects with a "$type" and a constructor argument, which
    /// all records are. It doesn't see the annotations of generic classes either; none of ours has an optional member.
    /// </summary>
    static void RefuseNullMembers(JsonTypeInfo saved)
    {
        var needed = saved.Properties
            .Where(member => member.Get != null && !member.PropertyType.IsValueType)
            .Where(member => !member.IsGetNullable || member.DeclaringType.IsGenericType)
            .ToArray();
        if (needed.Length == 0) return;
        saved.OnSerializing = saved.OnDeserialized = read =>
        {
            foreach (var member in needed)
                if (member.Get!(read) == null) throw new JsonException($"{member.Name} is null");
        };
    }

    /// <summary>Optional values, as in a list of <c>Vector3?</c>, may be null; references may not.</summary>
    static void RefuseNullElements(JsonTypeInfo collection)
    {
        if (collection.ElementType is not { IsValueType: false }) return;
        collection.OnSerializing = collection.OnDeserialized = read =>
        {
            foreach (var element in read is IDictionary map ? map.Values : (IEnumerable)read)
                if (element == null) throw new JsonException($"a {collection.ElementType.Name} is null");
        };
    }

    /// <summary>Collects a text that is megabytes long. One array that grows would be copied, and thrown away, a dozen times.</summary>
    sealed class Pieces : IBufferWriter<byte>
    {
        const int Size = 1 << 16;

        readonly Piece first;
        Piece last;
        byte[] open = [];
        int length;

        public Pieces() => first = last = new Piece(default, before: null);

        public void Advance(int count) => length += count;

        public Span<byte> GetSpan(int sizeHint = 0) => GetMemory(sizeHint).Span;

        public Memory<byte> GetMemory(int sizeHint = 0)
        {
            if (open.Length - length < Math.Max(1, sizeHint))
            {
                Close();
                (open, length) = (GC.AllocateUninitializedArray<byte>(Math.Max(Size, sizeHint)), 0);
            }
            return open.AsMemory(length);
        }

        public ReadOnlySequence<byte> All()
        {
            Close();
            return new(first, 0, last, last.Memory.Length);
        }

        void Close() => last = new Piece(open.AsMemory(0, length), last);
    }

    sealed class Piece : ReadOnlySequenceSegment<byte>
    {
        public Piece(ReadOnlyMemory<byte> text, Piece? before)
        {
            Memory = text;
            if (before == null) return;
            RunningIndex = before.RunningIndex + before.Memory.Length;
            before.Next = this;
        }
    }

    sealed class FloatConverter : JsonConverter<float>
    {
        public override float Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => ReadFinite(ref reader);

        public override void Write(Utf8JsonWriter writer, float value, JsonSerializerOptions options) =>
            writer.WriteNumberValue(Finite(value));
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
            WriteMember(writer, X, value.X);
            WriteMember(writer, Y, value.Y);
            writer.WriteEndObject();
        }
    }

    sealed class Vector3Converter : JsonConverter<Vector3>
    {
        public override Vector3 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => ReadMembers(ref reader);

        public override void Write(Utf8JsonWriter writer, Vector3 value, JsonSerializerOptions options)
        {
            writer.WriteStartObject();
            WriteMember(writer, X, value.X);
            WriteMember(writer, Y, value.Y);
            WriteMember(writer, Z, value.Z);
            writer.WriteEndObject();
        }
    }

    /// <summary>Writes local times without an offset, so that a change of the time zone doesn't change the day.</summary>
    sealed class ClockTimeConverter : JsonConverter<DateTime>
    {
        public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var time = reader.GetDateTime();
            if (time.Kind == DateTimeKind.Unspecified) return time;    // written without an offset
            return DateTime.SpecifyKind(reader.GetDateTimeOffset().DateTime, DateTimeKind.Local);
        }

        public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) => writer.WriteStringValue(value);
    }

    static Vector3 ReadMembers(ref Utf8JsonReader reader)
    {
        if (reader.TokenType != JsonTokenType.StartObject) throw new JsonException("a place should be an object");
        var numbers = Vector3.Zero;
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var axis = reader.ValueTextEquals("x") ? 0 : reader.ValueTextEquals("y") ? 1 : reader.ValueTextEquals("z") ? 2 : -1;
            reader.Read();
            if (axis >= 0) numbers[axis] = ReadFinite(ref reader);
            else reader.Skip();
        }
        return numbers;
    }

    static float ReadFinite(ref Utf8JsonReader reader) =>
        reader.TokenType == JsonTokenType.Number && reader.TryGetSingle(out var number) && float.IsFinite(number)
            ? number
            : throw new JsonException("a number is not finite");

    static void WriteMember(Utf8JsonWriter writer, JsonEncodedText name, float value) => writer.WriteNumber(name, Finite(value));

    /// <summary>One bad coordinate must not cost the whole save, so it is written as 0.</summary>
    static float Finite(float value) => float.IsFinite(value) ? value : 0;
}
