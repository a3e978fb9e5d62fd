using System.Numerics;
using Engine;

namespace GoldenApples.World;

/// <summary>A lift or the like, at one end of a way that can't be walked.</summary>
public interface ICarrier
{
    /// <summary>Comes for somebody who waits at either end, and takes him to the other one.</summary>
    Task Carry(SceneObject passenger, Vector3 to, CancellationToken stop);
}
