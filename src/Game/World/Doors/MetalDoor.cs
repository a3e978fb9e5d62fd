/*
 * Adds a stage of wheels and bolts to a swinging door: before the swing when the player opens it,
 * after the swing when it shuts. _drawn holds how far that stage has come, and Move decides
 * whether a frame goes to Work or to the leaf. Work sets the parts from _drawn alone, so it serves
 * both directions.
 */
using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Tweens;
using GoldenApples.Player;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>A steel door that is shut like a safe: wheels turn and pull its bolts in before it swings.</summary>
public sealed class MetalDoor : DoorRegular
{
    private const string Model = "models/props/DoorWorks.glb";
    private const float WorkSeconds = 0.9f;
    private const float BoltWay = 0.13f;

    private static readonly (string Name, float Degrees)[] Wheels = [("MainWheel", 200), ("UpperWheel", -300), ("DownWheel", -300)];

    private static readonly (string Name, Vector3 Inwards)[] Bolts =
    [
        ("MainStick", -Vector3.UnitY), ("DownStick_1", Vector3.UnitY), ("DownStick_2", Vector3.UnitY),
        ("LeftStick_1", Vector3.UnitX), ("LeftStick_2", Vector3.UnitX), ("RightStick", -Vector3.UnitX),
    ];

    private SceneObject _works = null!;

    // 0 is bolted.
    private float _drawn;

    protected override Clips OpenClip => Clips.BasementDoorEntrance;

    protected override void OnCreate()
    {
        base.OnCreate();
        _works = Scene.PlaceModel(Model, Object, "Works").Root;
    }

    protected override bool Move(float seconds)
    {
        // Who isn't in sight of it doesn't wait for the show.
        if (IsOpened && _drawn < 1 && InteractingEntity is PlayerControllerNew)
        {
            Work(seconds);
            return false;
        }

        if (!base.Move(seconds))
        {
            return false;
        }

        // Open, a full WorkSeconds takes _drawn to 1 at once, for a door that somebody other than
        // the player opened. Shutting, the bolts go back over 0.9 seconds, and Move goes on until
        // the clamp makes _drawn exactly 0.
        Work(IsOpened ? WorkSeconds : -seconds);
        return IsOpened || _drawn == 0;
    }

    private void Work(float seconds)
    {
        _drawn = Math.Clamp(_drawn + (seconds / WorkSeconds), 0, 1);
        var share = Easing.Of(Ease.InOutSine, _drawn);
        foreach (var (name, degrees) in Wheels)
        {
            _works.Require(name).LocalRotation = Turn.Euler(0, 0, degrees * share);
        }

        foreach (var (name, inwards) in Bolts)
        {
            _works.Require(name).LocalPosition = inwards * (BoltWay * share);
        }
    }
}
