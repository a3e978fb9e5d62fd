/*
 * Small graph nodes for flags, numbers, texts, logging and the pointer. Those that calculate store
 * their result and go on. The two If nodes have a single way out and simply don't call NextInvoke
 * when their condition fails, which ends that path without an error; CompareTagProcessor instead
 * picks one of two ways.
 */
using System.Numerics;
using Engine;

namespace GoldenApples.Inventory;

[InputNames("InputBool"), OutputNames("InvertedOutputBool")]
public sealed class InvertBoolProcessor : Processor, IProcessor, IInputProcessor<bool>, IOutputProcessor<bool>
{
    public override void Invoke()
    {
        this.SetData(!this.GetData());
        this.NextInvoke();
    }
}

/// <summary>Its second output is always 0.</summary>
[InputNames("a", "b"), OutputNames("=", "")]
public sealed class AddIntProcessor : Processor, IProcessor, IInputProcessor<int, int>, IOutputProcessor<int, float>
{
    public override void Invoke()
    {
        var (a, b) = this.GetData();
        // Overflow wraps round instead of throwing: 2147483647 + 1 gives -2147483648. The 0f fills
        // the second output, which the node's type demands.
        this.SetData(unchecked(a + b), 0f);
        this.NextInvoke();
    }
}

[InputNames("a", "b"), OutputNames("=")]
public sealed class AddStringProcessor : Processor, IProcessor, IInputProcessor<string, string>, IOutputProcessor<string>
{
    public override void Invoke()
    {
        var (a, b) = this.GetData();
        // Null counts as empty text when joined, so null and "a" give "a", and two nulls give an
        // empty text rather than null.
        this.SetData(a + b);
        this.NextInvoke();
    }
}

[InputNames("InputString", "OldValue", "NewValue"), OutputNames("OutputString")]
public sealed class StringReplaceProcessor : Processor, IProcessor, IInputProcessor<string, string, string>, IOutputProcessor<string>
{
    public override void Invoke()
    {
        var (text, oldValue, newValue) = this.GetData();
        // Compares ordinally, so case matters and the culture doesn't. A null newValue removes
        // each match: "a-b" without "-" becomes "ab".
        this.SetData(Given(text).Replace(Given(oldValue), newValue, StringComparison.Ordinal));
        this.NextInvoke();
    }
}

/// <summary>Goes on if the flag is set; inverted, if it is not.</summary>
[InputNames("BoolValue", "! (Invert)")]
public sealed class IfProcessor : Processor, IProcessor, IInputProcessor<bool, bool>
{
    public override void Invoke()
    {
        var (value, invert) = this.GetData();
        // True with invert false goes on, and so does false with invert true; equal values stop
        // here.
        if (value != invert)
        {
            this.NextInvoke();
        }
    }
}

/// <summary>Goes on if the number lies within the bounds, both included.</summary>
[InputNames("InputInt", "Min", "Max")]
public sealed class IfRangeProcessor : Processor, IProcessor, IInputProcessor<int, int, int>
{
    public override void Invoke()
    {
        var (number, min, max) = this.GetData();
        // With 1 and 3 as bounds, 1, 2 and 3 go on. If min is greater than max, no number does.
        if (min <= number && number <= max)
        {
            this.NextInvoke();
        }
    }
}

/// <summary>Goes on through 0 if the part's object has the tag, else through 1.</summary>
[InputNames("Component", "Tag"), OutputNames("IsCompared")]
public sealed class CompareTagProcessor : Processor, IBranchProcessor, IInputProcessor<Component, string>
{
    public override void Invoke()
    {
        var (component, tag) = this.GetData();
        // Tags are compared exactly, including case. The node needs two lists of followers, one
        // for each result.
        this.NextInvoke(Given(component).Object.Tag == tag ? 0 : 1);
    }
}

[InputNames("LogString")]
public sealed class LogProcessor(Log log) : Processor, IProcessor, IInputProcessor<string>
{
    public override void Invoke()
    {
        // Written at error level whatever the text says; null is logged as an empty text.
        log.Error(this.GetData() ?? "");
        this.NextInvoke();
    }
}

/// <summary>Where the pointer is, in pixels.</summary>
[OutputNames("MousePosition")]
public sealed class MousePositionProcessor(InputState input) : Processor, IProcessor, IOutputProcessor<Vector3>
{
    public override void Invoke()
    {
        // Z is 0 because a pointer has no depth; ScreenToWorldPointProcessor replaces just that 0
        // with its own distance.
        this.SetData(new Vector3(input.Pointer, 0));
        this.NextInvoke();
    }
}
