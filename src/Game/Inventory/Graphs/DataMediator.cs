using System.Numerics;
using System.Runtime.CompilerServices;

namespace GoldenApples.Inventory;

/// <summary>Reaches a node for as long as the spawn lasts in which this was made; null from then on.</summary>
public delegate DataMediator? GetDataMediator();

/// <summary>What one node of one unit holds: its inputs, its outputs and the way on.</summary>
public sealed class DataMediator(SerializedDataHolder graph, NodeData node, Action<int> nextInvoke)
{
    public int Index => node.id;

    /// <summary>Continues through one of the node's ways out.</summary>
    public Action<int> NextInvoke => nextInvoke;

    public object?[] InputData { get; } = new object?[node.c];

    /// <summary>Null until the node has given a value.</summary>
    public object?[]? OutputData { get; private set; }

    /// <summary>Shared by all nodes of the unit and by whoever created it.</summary>
    public Dictionary<string, object?> ExternalData { get; internal set; } = null!;

    internal bool IsParsed { get; set; }

    /// <summary>How others reach the node in this spawn.</summary>
    internal GetDataMediator? Access { get; set; }

    /// <exception cref="KeyNotFoundException">There is nothing under the key.</exception>
    public T? GetExternal<T>(string key) =>
        ExternalData.TryGetValue(key, out var value)
            ? (T?)value
            : throw new KeyNotFoundException($"There is no external data with the key \"{key}\"");

    public void SetExternal<T>(string key, T value) => ExternalData[key] = value;

    public bool ContainsExternal(string key) => ExternalData.ContainsKey(key);

    /// <summary>Makes the inputs readable. At the first reading of a spawn, what the file says wins over what was passed on.</summary>
    internal object?[] Read(ReadOnlySpan<Type> types)
    {
        if (!IsParsed)
        {
            graph.Parse(node.id, InputData, types);
            IsParsed = true;
        }

        return InputData;
    }

    internal void Write(ReadOnlySpan<object?> values)
    {
        // Graphs that run in every frame would leave much behind otherwise.
        if (OutputData?.Length != values.Length)
        {
            OutputData = new object?[values.Length];
        }

        values.CopyTo(OutputData);
    }

    /// <summary>The same for one value. Places and turns change in every frame, so they take the room of those before them.</summary>
    internal void Write<T>(T? value)
    {
        if (OutputData is not [{ } held] || !(Refill<T, Vector3>(held, ref value) || Refill<T, Quaternion>(held, ref value)))
        {
            Write([value]);
        }
    }

    internal void Clear()
    {
        Array.Clear(InputData);
        OutputData = null;
        IsParsed = false;
        Access = null;
        ExternalData = null!;
    }

    private static bool Refill<T, TValue>(object held, ref T? value)
        where TValue : struct
    {
        if (typeof(T) != typeof(TValue) || held is not TValue)
        {
            return false;
        }

        Unsafe.Unbox<TValue>(held) = Unsafe.As<T?, TValue>(ref value);
        return true;
    }
}
