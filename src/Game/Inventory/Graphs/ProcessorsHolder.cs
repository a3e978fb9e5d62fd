/*
 * Makes a node's processor the first time it is asked for and returns the same one from then on.
 * Making it also opens the node's data mediator, whose callback passes a port and the node's id to
 * moveNext. OnSpawn and DeSpawn walk the lists that Make fills.
 */
namespace GoldenApples.Inventory;

/// <summary>The processors of a unit, made when their nodes first run and kept for all its spawns.</summary>
public sealed class ProcessorsHolder(ProcessorFactoryBase processorFactory, DataBus dataBus, Action<int, int> moveNext)
{
    private readonly Dictionary<int, IProcessorBase> _processors = [];
    private readonly List<(int Node, IProcessorBase Processor)> _deSpawned = [];
    private readonly List<ISpawned> _spawned = [];

    public IProcessorBase GetProcessor(NodeData node) => _processors.TryGetValue(node.id, out var processor) ? processor : Make(node);

    public void OnSpawn()
    {
        foreach (var processor in _spawned)
        {
            processor.OnSpawn();
        }
    }

    public void DeSpawn()
    {
        foreach (var (node, processor) in _deSpawned)
        {
            processor.DataFunc = dataBus.Access(node);
            ((IDeSpawned)processor).OnDeSpawn();
        }
    }

    private IProcessorBase Make(NodeData node)
    {
        var processor = _processors[node.id] = processorFactory.Create(node.t);
        dataBus.CreateDataMediator(node, port => moveNext(port, node.id));
        switch (processor)
        {
            case IDeSpawned:
                _deSpawned.Add((node.id, processor));
                break;
            case ISpawned spawned:
                _spawned.Add(spawned);
                // A processor made while the unit already runs has missed the round in OnSpawn, so
                // it is told here; later spawns reach it through the list.
                spawned.OnSpawn();
                break;
        }

        return processor;
    }
}
