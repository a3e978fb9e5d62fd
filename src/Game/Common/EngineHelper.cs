using System.Diagnostics.CodeAnalysis;
using Engine;

namespace GoldenApples.Common;

public static class EngineHelper
{
    /// <summary>True for nothing, and for an object of a scene that was destroyed while someone still holds it.</summary>
    public static bool IsNull([NotNullWhen(false)] this object? obj) => obj switch
    {
        null => true,
        Component part => part.IsDestroyed,
        SceneObject o => o.IsDestroyed,
        _ => false,
    };
}
