namespace GoldenApples.Inventory;

/// <summary>The records of a unit's nodes, and which values go where in this spawn.</summary>
public sealed class DataBus(SerializedDataHolder serializedDataHolder)
{
    private readonly Dictionary<int, DataMediator> _dataMediators = [];
    private readonly Dictionary<(int Node, int Port), SourcePortLink> _insertMap = [];
    private Dictionary<string, object?> _externalData = null!;
    private int _spawn;

    public void OnSpawn(Dictionary<string, object?> externalData)
    {
        _externalData = externalData;
        foreach (var node in _dataMediators.Values)
        {
            node.ExternalData = externalData;
        }
    }

    public void CreateDataMediator(NodeData node, Action<int> nextInvoke) =>
        _dataMediators.TryAdd(node.id, new DataMediator(serializedDataHolder, node, nextInvoke) { ExternalData = _externalData });

    /// <summary>A node's record, for whoever acts in this spawn; what waits longer finds nobody.</summary>
    public GetDataMediator Access(int index)
    {
        var node = _dataMediators[index];
        return node.Access ??= Reach(node, _spawn);
    }

    /// <summary>Brings the newest values to a node's inputs.</summary>
    public void InsertData(int index)
    {
        var inputs = _dataMediators[index].InputData;
        for (var port = 0; port < inputs.Length; port++)
        {
            if (_insertMap.TryGetValue((index, port), out var source))
            {
                inputs[port] = _dataMediators[source.SourceProcIndex].OutputData?[source.SourcePortIndex];
            }
        }
    }

    /// <summary>Notes who receives a node's values from now on; of two sources the later one counts.</summary>
    public void ExecuteData(NodeData node)
    {
        for (var output = 0; output < node.o_d.Length; output++)
        {
            var targets = node.o_d[output];
            for (var i = 0; i < targets.id.Length; i++)
            {
                _insertMap[(targets.id[i], targets.p[i])] = new SourcePortLink(node.id, output);
            }
        }
    }

    public void Clear()
    {
        _spawn++;
        _insertMap.Clear();
        foreach (var node in _dataMediators.Values)
        {
            node.Clear();
        }
    }

    private GetDataMediator Reach(DataMediator node, int spawn) => () => spawn == _spawn ? node : null;

    private readonly record struct SourcePortLink(int SourceProcIndex, int SourcePortIndex);
}
