using System.Text.Json;
using System.Text.Json.Serialization;
using Engine.Rendering;

namespace GoldenApples.Inventory;

/// <summary>How graph files spell values: vectors by x, y, z, colours by r, g, b, a up to 255, enumerations by number.</summary>
internal static class GraphJson
{
    private static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        PropertyNameCaseInsensitive = true,
        Converters = { new ColorConverter() },
    };

    public static GraphData ReadGraph(string text) =>
        JsonSerializer.Deserialize<GraphData>(text, Options) ?? throw new JsonException("There is no graph in it");

    /// <returns>The value, or null if the text names none.</returns>
    public static object? ReadConstant(string text, Type type)
    {
        using var json = JsonDocument.Parse(text);
        return json.RootElement.TryGetProperty("d", out var value) ? value.Deserialize(type, Options) : null;
    }

    private sealed class ColorConverter : JsonConverter<Color>
    {
        public override Color Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
        {
            var parts = JsonSerializer.Deserialize<Parts>(ref reader, options) ?? throw new JsonException("A colour has r, g, b and a");
            return new Color(parts.R / 255f, parts.G / 255f, parts.B / 255f, parts.A / 255f);
        }

        public override void Write(Utf8JsonWriter writer, Color value, JsonSerializerOptions options) =>
            throw new NotSupportedException("Graphs are only read");

        private sealed record Parts(byte R, byte G, byte B, byte A);
    }
}
