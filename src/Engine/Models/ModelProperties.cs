/*
 * Turns the extras on a node into texts once, at loading, and reads them back by name. Flag and
 * Number both go through Text, so a missing property reaches them as an empty text.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Engine.Models;

/// <summary>What authors write on nodes and clips.</summary>
public static class ModelProperties
{
    private static readonly IReadOnlyDictionary<string, string> None = new Dictionary<string, string>();

    public static string Text(this ModelNode node, string name, string otherwise = "") =>
        node.Properties.GetValueOrDefault(name, otherwise);

    /// <summary>
    /// Anything but an empty text or "0" counts as set, even the text "false"; a JSON false was
    /// stored as "0".
    /// </summary>
    public static bool Flag(this ModelNode node, string name) => node.Text(name) is not ("" or "0");

    /// <summary>
    /// The invariant culture reads "1.5" alike on every machine; a text that is no number gives the
    /// fallback.
    /// </summary>
    public static float Number(this ModelNode node, string name, float otherwise = 0) =>
        float.TryParse(node.Text(name), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    /// <summary>All properties as texts; a truth value becomes "1" or "0".</summary>
    internal static IReadOnlyDictionary<string, string> Read(JsonNode? extras) =>
        extras is not JsonObject { Count: > 0 } all
            ? None
            : all.ToDictionary(p => p.Key, p => p.Value?.GetValueKind() switch
            {
                null => "",
                JsonValueKind.True => "1",
                JsonValueKind.False => "0",
                _ => p.Value.ToString(),
            });
}
