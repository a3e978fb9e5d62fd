namespace GoldenApples.Inventory;

/// <summary>A rule for when somebody wants to move onto an occupied cell. Rules are joined with | and &amp;, read from left to right.</summary>
public abstract class Trigger
{
    public static TriggerSplitter[] operator |(Trigger first, Trigger then) => [new(SplitterType.None, first), new(SplitterType.Or, then)];

    public static TriggerSplitter[] operator &(Trigger first, Trigger then) => [new(SplitterType.None, first), new(SplitterType.And, then)];

    public static TriggerSplitter[] operator |(TriggerSplitter[] first, Trigger then) => [.. first, new(SplitterType.Or, then)];

    public static TriggerSplitter[] operator &(TriggerSplitter[] first, Trigger then) => [.. first, new(SplitterType.And, then)];

    /// <returns>True if the invader may have the owner's cell, which must be free by then or the invader gone.</returns>
    public abstract bool Call(Resident invader, Resident owner);
}

public enum SplitterType
{
    None = 0,
    And = 1,
    Or = 2,
}

/// <summary>A rule, and how it is joined to those before it.</summary>
public readonly record struct TriggerSplitter(SplitterType Type, Trigger Trigger);
