namespace GoldenApples.Inventory;

/// <summary>A behaviour as written in its file: processors and what they pass on to each other.</summary>
public sealed class GraphData
{
    public NodeData[] nodes = [];
}

public sealed class NodeData
{
    /// <summary>Links name nodes by it.</summary>
    public int id;

    /// <summary>The kind of processor, by its class name.</summary>
    public string t = "";

    /// <summary>How many inputs it has.</summary>
    public int c;

    /// <summary>For each way out, who runs next.</summary>
    public OutputNodeLinks[] l = [];

    /// <summary>For each output, who receives its value.</summary>
    public TargetPort[] o_d = [];

    /// <summary>Inputs whose values are written in the file.</summary>
    public SerializedData[] s = [];

    public sealed class OutputNodeLinks
    {
        public int[] id = [];
    }

    /// <summary>Nodes and, side by side, the input of each.</summary>
    public sealed class TargetPort
    {
        public int[] id = [];
        public int[] p = [];
    }

    public sealed class SerializedData
    {
        public int p;

        /// <summary>JSON of an object whose member "d" is the value.</summary>
        public string d = "";
    }
}
