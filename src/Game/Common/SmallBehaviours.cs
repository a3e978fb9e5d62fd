using System.Numerics;
using Engine;

namespace GoldenApples.Common;

/// <summary>Turns about its own upright, through pauses too.</summary>
public sealed class AutoRotate(float degreesPerSecond) : Component, IFrame
{
    public void Frame(float seconds) => Object.LocalRotation *= Turn.Yaw(degreesPerSecond * Runtime.Clock.RealFrameSeconds);
}

/// <summary>Turns about all its axes while the game runs.</summary>
public sealed class ObjectRotator(Vector3 degreesPerSecond) : Component, IFrame
{
    public void Frame(float seconds) => Object.LocalRotation *= Turn.Euler(degreesPerSecond * seconds);
}

/// <summary>Ends its object after some seconds of game time.</summary>
public sealed class DestroyInTime(float timeToDestoy) : Component
{
    protected override void OnStart() => Run(async cancel =>
    {
        await Runtime.Waits.Seconds(timeToDestoy, cancel);
        Object.Destroy();
    });
}
