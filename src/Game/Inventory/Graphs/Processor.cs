using System.Runtime.CompilerServices;

namespace GoldenApples.Inventory;

/// <summary>
/// Does the work of nodes. One of a kind may serve many: before each run it is told whose turn it is, and what goes on later
/// keeps the <see cref="DataFunc"/> it began with.
/// </summary>
public interface IProcessorBase
{
    GetDataMediator DataFunc { get; set; }

    void Invoke();
}

/// <summary>Goes on through its one way out.</summary>
public interface IProcessor : IProcessorBase;

/// <summary>Chooses its way out.</summary>
public interface IBranchProcessor : IProcessorBase;

public interface IInputProcessor<T1> : IProcessorBase;

public interface IInputProcessor<T1, T2> : IProcessorBase;

public interface IInputProcessor<T1, T2, T3> : IProcessorBase;

public interface IInputProcessor<T1, T2, T3, T4> : IProcessorBase;

public interface IInputProcessor<T1, T2, T3, T4, T5> : IProcessorBase;

public interface IOutputProcessor<T1> : IProcessorBase;

public interface IOutputProcessor<T1, T2> : IProcessorBase;

/// <summary>Told at every spawn of a unit, before its first node runs.</summary>
public interface ISpawned
{
    void OnSpawn();
}

/// <summary>Told when a unit goes, while all its values are still there.</summary>
public interface IDeSpawned
{
    void OnDeSpawn();
}

/// <summary>What a kind's inputs are called, in their order.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class InputNamesAttribute(params string[] names) : Attribute
{
    public IReadOnlyList<string> Names => names;
}

/// <inheritdoc cref="InputNamesAttribute"/>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OutputNamesAttribute(params string[] names) : Attribute
{
    public IReadOnlyList<string> Names => names;
}

public abstract class Processor : IProcessorBase
{
    public GetDataMediator DataFunc { get; set; } = static () => null;

    public abstract void Invoke();

    /// <summary>An input that the processor can't do without.</summary>
    protected static T Given<T>(T? input, [CallerArgumentExpression(nameof(input))] string name = "")
        where T : class => input ?? throw new InvalidDataException($"there is no {name}");
}
