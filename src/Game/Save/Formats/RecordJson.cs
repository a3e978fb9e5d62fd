using System.Numerics;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace GoldenApples.Save;

/// <summary>
/// The JSON of save and configuration records: their public fields by name in declared order, enumerations as numbers,
/// no spaces. Reading leaves fields without a member at their default and ignores members without a field.
/// </summary>
public static class RecordJson
{
    private static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Converters = { new ByteArrayConverter(), new Vector3Converter() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepFieldsOnly } },
    };

    public static string Write<T>(T record) => JsonSerializer.Serialize(record, Options);

    /// <exception cref="InvalidDataException">The text is no record: empty, null or not JSON.</exception>
    public static T Read<T>(string text) => Guarded(() => JsonSerializer.Deserialize<T>(text, Options));

    /// <summary>The same for a text from an earlier version: what is null there counts as missing, in lists too.</summary>
    /// <inheritdoc cref="Read{T}" path="/exception"/>
    public static T ReadOld<T>(string text) => Guarded(() =>
    {
        var all = Read<JsonNode>(text);
        DropNulls(all);
        return all.Deserialize<T>(Options);
    });

    /// <summary>A copy of a record with the values that the text names; nested records are merged likewise.</summary>
    /// <inheritdoc cref="Read{T}" path="/exception"/>
    public static T Overlay<T>(T record, string text) => Guarded(() =>
    {
        var merged = JsonSerializer.SerializeToNode(record, Options)!.AsObject();
        Merge(merged, Read<JsonObject>(text));
        return merged.Deserialize<T>(Options);
    });

    private static void Merge(JsonObject into, JsonObject from)
    {
        foreach (var (name, value) in from)
        {
            if (value is JsonObject inner && into[name] is JsonObject held)
            {
                Merge(held, inner);
            }
            else
            {
                into[name] = value?.DeepClone();
            }
        }
    }

    private static void DropNulls(JsonNode node)
    {
        if (node is JsonArray list)
        {
            list.RemoveAll(static item => item is null);
            foreach (var item in list)
            {
                DropNulls(item!);
            }
        }
        else if (node is JsonObject record)
        {
            foreach (var (name, value) in record.ToArray())
            {
                if (value is null)
                {
                    record.Remove(name);
                }
                else
                {
                    DropNulls(value);
                }
            }
        }
    }

    private static T Guarded<T>(Func<T?> read)
    {
        try
        {
            return read() ?? throw new InvalidDataException($"There is no {typeof(T).Name} in the text");
        }
        // A member that is there twice, or a value where an object belongs, shows only when it is asked for.
        catch (Exception error) when (error is JsonException or ArgumentException or InvalidOperationException)
        {
            throw new InvalidDataException($"The text is no {typeof(T).Name}: {error.Message}", error);
        }
    }

    private static void KeepFieldsOnly(JsonTypeInfo type)
    {
        for (var i = type.Properties.Count - 1; i >= 0; i--)
        {
            if (type.Properties[i].AttributeProvider is not FieldInfo)
            {
                type.Properties.RemoveAt(i);
            }
        }
    }

    private sealed class ByteArrayConverter : JsonConverter<byte[]>
    {
        public override byte[] Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            [.. (JsonSerializer.Deserialize<List<byte>>(ref reader, options) ?? [])];

        public override void Write(Utf8JsonWriter writer, byte[] value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, new List<byte>(value), options);
    }

    private sealed class Vector3Converter : JsonConverter<Vector3>
    {
        public override Vector3 Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
        {
            var parts = JsonSerializer.Deserialize<Parts>(ref reader, options);
            return new Vector3(parts.x, parts.y, parts.z);
        }

        public override void Write(Utf8JsonWriter writer, Vector3 value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, new Parts { x = value.X, y = value.Y, z = value.Z }, options);

        private struct Parts
        {
            public float x, y, z;
        }
    }
}
