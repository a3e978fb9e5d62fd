using System.Text.Json;
using Engine;

namespace GoldenApples.Inventory;

/// <summary>All graphs of the game by the names of their files. A damaged one is reported and left out.</summary>
public sealed class DodConfigHolder
{
    private const string ConfigsDataPath = "DodConfigs/";
    private const string Ending = ".json";

    private readonly Dictionary<string, SerializedDataHolder> _serializedInputHolder = [];

    /// <exception cref="InvalidOperationException">There is no graph at all.</exception>
    public DodConfigHolder(Assets assets, Log log, ProcessorFactoryBase processors)
    {
        var paths = assets.List(ConfigsDataPath, Ending);
        if (paths.Count == 0)
        {
            throw new InvalidOperationException("No configuration files found.");
        }

        foreach (var path in paths)
        {
            var name = Path.GetFileNameWithoutExtension(path);
            try
            {
                if (assets.ReadText(path, nameof(DodConfigHolder)) is { } text)
                {
                    _serializedInputHolder.Add(name, new SerializedDataHolder(name, Read(name, text), processors));
                }
            }
            catch (GraphException error)
            {
                log.Error(error.Message);
            }
        }
    }

    /// <exception cref="KeyNotFoundException">There is no such graph, or it is damaged.</exception>
    public SerializedDataHolder GetSerializedHolder(string unitName) =>
        _serializedInputHolder.GetValueOrDefault(unitName) ?? throw new KeyNotFoundException($"Not contains unit config: {unitName}");

    internal static string PathOf(string unitName) => ConfigsDataPath + unitName + Ending;

    private static GraphData Read(string name, string text)
    {
        try
        {
            return GraphJson.ReadGraph(text);
        }
        catch (JsonException error)
        {
            throw new GraphException(name, error.Message);
        }
    }
}
