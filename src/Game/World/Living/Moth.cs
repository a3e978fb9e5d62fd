/*
 * Moves a moth along a smooth, wandering path around its parent's origin and beats its wings. The
 * template in Views places the model before it adds the Moth, since OnCreate looks for the wings
 * by name. Frame then derives the whole pose from the running time.
 */
using System.Numerics;
using Engine;
using Engine.Models;
using GoldenApples.Ui;

namespace GoldenApples.World;

/// <summary>Flutters about whatever it belongs to, a lamp for choice.</summary>
public sealed class Moth : ViewPoolable, IFrame
{
    public const string Template = nameof(Moth);

    private const float FlapsASecond = 9;

    private SceneObject? _left;
    private SceneObject? _right;
    private float _time;

    public static ViewTemplate Views { get; } = new(Template, moth =>
    {
        moth.Scene.PlaceModel("models/props/Moth.glb", moth);
        return moth.Add(new Moth());
    });

    public void Frame(float seconds)
    {
        _time += seconds;
        // Two waves of different speed on each axis keep the path from looking like a plain loop.
        // It strays at most 0.34 + 0.09 = 0.43 sideways, and in height between -0.33 and 0.09.
        var place = new Vector3(
            (MathF.Sin(_time * 1.9f) * 0.34f) + (MathF.Sin(_time * 5.3f) * 0.09f),
            (MathF.Sin(_time * 2.7f) * 0.16f) + (MathF.Sin(_time * 7.1f) * 0.05f) - 0.12f,
            (MathF.Cos(_time * 2.3f) * 0.34f) + (MathF.Cos(_time * 6.1f) * 0.08f));
        // Turn first, move second: the heading is the step from the old position to the new one,
        // and would be zero after the move.
        Object.LocalRotation = Turn.LookAlong(place - Object.LocalPosition);
        Object.LocalPosition = place;
        // Nine full beats a second, up to 55 degrees either way, mirrored between the wings.
        var flap = MathF.Sin(_time * FlapsASecond * MathF.Tau) * 55;
        _left?.LocalRotation = Turn.Euler(0, 0, flap);
        _right?.LocalRotation = Turn.Euler(0, 0, -flap);
    }

    protected override void OnCreate()
    {
        (_left, _right) = (Object.Find("WingLeft"), Object.Find("WingRight"));
        // No two alike.
        _time = Runtime.Random.NextSingle() * 100;
    }
}
