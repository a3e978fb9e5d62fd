using System.Numerics;
using GoldenApples.Composition;

namespace GoldenApples.Enemies;

/// <summary>As <see cref="AlertEvent"/>, for the policeman.</summary>
public sealed class PolicemanAlertEvent : EventHub<PolicemanAlertEvent, Vector3, bool>;
