using System.Reflection;

namespace GoldenApples.Inventory;

/// <summary>Knows kinds of processors by their class names. Those that remember nothing serve all nodes of their kind.</summary>
public abstract class ProcessorFactoryBase
{
    private readonly Dictionary<string, (Type Type, Func<IProcessorBase> Create)> _kinds = [];
    private readonly Dictionary<string, IProcessorBase> _singleProcessors = [];

    /// <exception cref="KeyNotFoundException">There is no such kind.</exception>
    public IProcessorBase Create(string processorType) =>
        _singleProcessors.TryGetValue(processorType, out var processor) ? processor : _kinds[processorType].Create();

    /// <summary>What the inputs of a kind are called, or null if there is no such kind.</summary>
    public IReadOnlyList<string>? InputsOf(string processorType) => _kinds.TryGetValue(processorType, out var kind)
        ? kind.Type.GetCustomAttribute<InputNamesAttribute>()?.Names ?? []
        : null;

    /// <summary>One for all nodes, made when first needed.</summary>
    protected void Bind<TProcessor>(Func<TProcessor> create)
        where TProcessor : IProcessorBase
    {
        var name = typeof(TProcessor).Name;
        _kinds.Add(name, (typeof(TProcessor), () => _singleProcessors[name] = create()));
    }

    protected void Bind<TProcessor>()
        where TProcessor : IProcessorBase, new() => Bind(static () => new TProcessor());

    /// <summary>One for each node of each unit.</summary>
    protected void BindEach<TProcessor>(Func<TProcessor> create)
        where TProcessor : IProcessorBase => _kinds.Add(typeof(TProcessor).Name, (typeof(TProcessor), () => create()));
}
