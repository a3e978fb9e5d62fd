/*
 * Works off a queue of node ids, which are indexes into GraphData. OnSpawn readies the data bus
 * and then the processors before it queues the graph's roots. A processor that goes on comes back
 * through MoveNext, which calls ExecuteData for its node and queues the nodes behind the chosen
 * way out. One loop empties the queue, however the calls nest.
 */
namespace GoldenApples.Inventory;

/// <summary>Runs the nodes of a unit, one at a time, in the order in which others led to them.</summary>
public sealed class ProcessorInvoker
{
    private readonly SerializedDataHolder _graph;
    private readonly DataBus _dataBus;
    private readonly Queue<int> _waiting = [];
    private bool _isInvoke;

    public ProcessorInvoker(SerializedDataHolder graph, ProcessorFactoryBase processorFactory)
    {
        _graph = graph;
        _dataBus = new DataBus(graph);
        Processors = new ProcessorsHolder(processorFactory, _dataBus, MoveNext);
    }

    private ProcessorsHolder Processors { get; }

    public void OnSpawn(Dictionary<string, object?> externalData)
    {
        _dataBus.OnSpawn(externalData);
        Processors.OnSpawn();
        InvokeEnqueue(_graph.Roots);
    }

    public void DeSpawn()
    {
        // Processors go first: one that goes on while its unit leaves, as DespawnCondition does,
        // still needs the data bus in MoveNext.
        Processors.DeSpawn();
        _waiting.Clear();
        _dataBus.Clear();
    }

    private void MoveNext(int outputPortIndex, int index)
    {
        var node = _graph.GraphData[index];
        _dataBus.ExecuteData(node);
        if (outputPortIndex >= node.l.Length)
        {
            throw new GraphException(_graph.Name, node, $"its way out {outputPortIndex} leads nowhere; write an empty list to end there");
        }

        InvokeEnqueue(node.l[outputPortIndex].id);
    }

    private void InvokeEnqueue(IReadOnlyList<int> nodes)
    {
        for (var i = 0; i < nodes.Count; i++)
        {
            _waiting.Enqueue(nodes[i]);
        }

        // Whoever runs already comes to them.
        if (!_isInvoke)
        {
            InvokeMoveNext();
        }
    }

    /// <summary>
    /// With roots 3 and 5, where 3 leads to 7, the order is 3, 5, 7, because 7 is only queued while
    /// 3 runs.
    /// </summary>
    private void InvokeMoveNext()
    {
        _isInvoke = true;
        try
        {
            while (_waiting.TryDequeue(out var index))
            {
                Invoke(_graph.GraphData[index]);
            }
        }
        finally
        {
            // After an error the unit can go on, at its next event or in its next spawn.
            _isInvoke = false;
            // Already empty after a normal run; after an exception this drops the nodes that still
            // waited.
            _waiting.Clear();
        }
    }

    private void Invoke(NodeData node)
    {
        try
        {
            var processor = Processors.GetProcessor(node);
            _dataBus.InsertData(node.id);
            processor.DataFunc = _dataBus.Access(node.id);
            processor.Invoke();
        }
        catch (Exception error) when (error is not GraphException)
        {
            // A GraphException already names its node, so the filter lets it pass unwrapped.
            throw new GraphException(_graph.Name, node, error.Message, error);
        }
    }
}
