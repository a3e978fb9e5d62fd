using System.Numerics;
using GoldenApples.Composition;

namespace GoldenApples.Enemies;

/// <summary>
/// Something alarming at a place. True calls for help: a chase began, an alarm went off. False tells that a chase ended.
/// </summary>
public sealed class AlertEvent : EventHub<AlertEvent, Vector3, bool>;

/// <summary>A part that can be after the player.</summary>
public interface IChaser
{
    bool IsChasing { get; }
}
