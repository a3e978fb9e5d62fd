using System.Numerics;
using Engine;
using GoldenApples.Enemies;

namespace GoldenApples.Levels.Missions;

/// <summary>Something that the neighbour can't miss.</summary>
internal static class Commotion
{
    // He looks for his glasses first: time enough to get away.
    private const float HeadStart = 2.5f;

    /// <summary>Lets him come running to see what is going on there.</summary>
    public static void Raise(Scene scene, Vector3 place) => scene.Run(async stop =>
    {
        await scene.Runtime.Waits.Seconds(HeadStart, stop);
        Neighbor.Current?.WalkToDestination(place);
    });
}
