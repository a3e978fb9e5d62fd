namespace GoldenApples.Inventory;

/// <summary>Something is wrong with a graph; the message names its file and the node.</summary>
public sealed class GraphException : Exception
{
    public GraphException(string graph, string problem)
        : base($"{DodConfigHolder.PathOf(graph)}: {problem}")
    {
    }

    public GraphException(string graph, NodeData node, string problem, Exception? inner = null)
        : base($"{DodConfigHolder.PathOf(graph)}, node {node.id} ({node.t}): {problem}", inner)
    {
    }
}
