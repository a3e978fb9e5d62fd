using System.Runtime.CompilerServices;

namespace GoldenApples.Inventory;

/// <summary>How processors read their node's inputs, give its outputs and go on.</summary>
public static class ProcessorExtension
{
    public static T1? GetData<T1>(this IInputProcessor<T1> processor) => Get<T1>(processor.Read([typeof(T1)]), 0);

    public static (T1?, T2?) GetData<T1, T2>(this IInputProcessor<T1, T2> processor)
    {
        var inputs = processor.Read([typeof(T1), typeof(T2)]);
        return (Get<T1>(inputs, 0), Get<T2>(inputs, 1));
    }

    public static (T1?, T2?, T3?) GetData<T1, T2, T3>(this IInputProcessor<T1, T2, T3> processor)
    {
        var inputs = processor.Read([typeof(T1), typeof(T2), typeof(T3)]);
        return (Get<T1>(inputs, 0), Get<T2>(inputs, 1), Get<T3>(inputs, 2));
    }

    public static (T1?, T2?, T3?, T4?) GetData<T1, T2, T3, T4>(this IInputProcessor<T1, T2, T3, T4> processor)
    {
        var inputs = processor.Read([typeof(T1), typeof(T2), typeof(T3), typeof(T4)]);
        return (Get<T1>(inputs, 0), Get<T2>(inputs, 1), Get<T3>(inputs, 2), Get<T4>(inputs, 3));
    }

    public static (T1?, T2?, T3?, T4?, T5?) GetData<T1, T2, T3, T4, T5>(this IInputProcessor<T1, T2, T3, T4, T5> processor)
    {
        var inputs = processor.Read([typeof(T1), typeof(T2), typeof(T3), typeof(T4), typeof(T5)]);
        return (Get<T1>(inputs, 0), Get<T2>(inputs, 1), Get<T3>(inputs, 2), Get<T4>(inputs, 3), Get<T5>(inputs, 4));
    }

    public static void SetData<T1>(this IOutputProcessor<T1> processor, T1? outputData1) =>
        processor.DataFunc()?.Write(outputData1);

    public static void SetData<T1, T2>(this IOutputProcessor<T1, T2> processor, T1? outputData1, T2? outputData2) =>
        processor.DataFunc.SetData(outputData1, outputData2);

    public static void SetData(this GetDataMediator getDataMediator, params ReadOnlySpan<object?> outputData) =>
        getDataMediator()?.Write(outputData);

    public static void NextInvoke(this IProcessor processor) => processor.DataFunc.NextInvoke();

    public static void NextInvoke(this IBranchProcessor processor, int outputPortIndex) => processor.DataFunc.NextInvoke(outputPortIndex);

    public static void NextInvoke(this GetDataMediator getDataMediator, int outputPortIndex = 0) =>
        getDataMediator()?.NextInvoke(outputPortIndex);

    /// <summary>The record of the node whose turn it is.</summary>
    public static DataMediator Node(this IProcessorBase processor) =>
        processor.DataFunc() ?? throw new InvalidOperationException($"No node runs this {processor.GetType().Name}");

    private static object?[] Read(this IProcessorBase processor, ReadOnlySpan<Type> types) => processor.Node().Read(types);

    // A cast, not a test: an enumeration and its number are the same here, an int and a float are not.
    // Whoever keeps whatever it is gets a copy, as its source writes over it.
    private static T? Get<T>(object?[] inputs, int port) =>
        inputs[port] is { } value ? (T)(typeof(T) == typeof(object) ? RuntimeHelpers.GetObjectValue(value) : value) : default;
}
