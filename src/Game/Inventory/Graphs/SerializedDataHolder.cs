using System.Text.Json;

namespace GoldenApples.Inventory;

/// <summary>One checked graph: its nodes in the order of the file, and the values written in it, read when first needed.</summary>
public sealed class SerializedDataHolder
{
    private readonly Dictionary<int, (int Port, object? Value)[]> _parsedInputData = [];
    private readonly OrderedDictionary<int, NodeData> _nodes = [];

    /// <exception cref="GraphException">The graph can't run as it is written.</exception>
    public SerializedDataHolder(string name, GraphData graphData, ProcessorFactoryBase processors)
    {
        Name = name;
        foreach (var node in graphData.nodes)
        {
            if (!_nodes.TryAdd(node.id, node))
            {
                throw new GraphException(name, node, "another node has this id");
            }
        }

        foreach (var node in graphData.nodes)
        {
            if (FindProblem(node, processors) is { } problem)
            {
                throw new GraphException(name, node, problem);
            }
        }

        var targets = graphData.nodes.SelectMany(n => n.l).SelectMany(links => links.id).ToHashSet();
        Roots = [.. _nodes.Keys.Where(id => !targets.Contains(id))];
    }

    public string Name { get; }

    public IReadOnlyDictionary<int, NodeData> GraphData => _nodes;

    /// <summary>The nodes that no other node leads to: they run first.</summary>
    public IReadOnlyList<int> Roots { get; }

    /// <summary>Writes the node's constants into its inputs, over whatever is there.</summary>
    /// <param name="types">The type of each input.</param>
    public void Parse(int node, object?[] inputData, ReadOnlySpan<Type> types)
    {
        if (!_parsedInputData.TryGetValue(node, out var constants))
        {
            _parsedInputData[node] = constants = Read(_nodes[node], types);
        }

        foreach (var (port, value) in constants)
        {
            inputData[port] = value;
        }
    }

    private (int Port, object? Value)[] Read(NodeData node, ReadOnlySpan<Type> types)
    {
        var constants = new List<(int, object?)>();
        foreach (var constant in node.s)
        {
            // With a single input there is no doubt which one is meant.
            var port = types.Length == 1 ? 0 : constant.p;
            if (port < 0 || port >= types.Length)
            {
                continue;
            }

            try
            {
                constants.Add((port, GraphJson.ReadConstant(constant.d, types[port])));
            }
            catch (Exception error) when (error is JsonException or NotSupportedException)
            {
                throw new InvalidDataException($"input {port} can't be {constant.d}: {error.Message}", error);
            }
        }

        return [.. constants];
    }

    private string? FindProblem(NodeData node, ProcessorFactoryBase processors)
    {
        if (processors.InputsOf(node.t) is not { } inputs)
        {
            return "there is no such kind of processor";
        }

        if (node.c < inputs.Count)
        {
            return $"it has {node.c} inputs and needs {inputs.Count}: {string.Join(", ", inputs)}";
        }

        var unknown = node.l.SelectMany(links => links.id).Concat(node.o_d.SelectMany(links => links.id)).Where(id => !_nodes.ContainsKey(id)).ToArray();
        return unknown.Length > 0 ? $"it leads to node {unknown[0]}, which doesn't exist"
            : node.o_d.Any(links => links.id.Length != links.p.Length) ? "a value needs one input for each node it goes to"
            : null;
    }
}
