/*
 * Draws two strands from the muzzle to a held thing and lets the core glow meanwhile. OnCreate
 * makes the strands switched off, Hold switches them with the thing it is given, and LateFrame
 * lays out their points anew. Hold touches the strands, so it must not be called before OnCreate.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;

namespace GoldenApples.Inventory;

/// <summary>Two strands of light that wind from the gravity gun to what it holds.</summary>
internal sealed class GravityBeam(SceneObject muzzle, SceneObject? core) : Component, ILateFrame
{
    private const int Bends = 16;
    private const float Width = 0.09f;
    private const float Winding = 8;
    private const float Haste = 9;

    private static readonly Color Light = Color.Hex("#b184ff");

    private readonly Vector3[] _points = new Vector3[Bends];
    private readonly Beam[] _strands = new Beam[2];
    private SceneObject? _held;
    private Vector3 _middle;

    /// <param name="middle">Where to take hold of it, in its own space.</param>
    public void Hold(SceneObject? thing, Vector3 middle)
    {
        (_held, _middle) = (thing, middle);
        foreach (var strand in _strands)
        {
            strand.Enabled = thing is not null;
        }
    }

    public void LateFrame(float seconds)
    {
        var time = (float)Runtime.Clock.Game;
        // Stands before the early return, so that the core also goes dark once nothing is held.
        // While something is, the share swings between 0.2 and 1.
        core?.Look().Shine = Color.Mix(Color.Black, Light, _held is null ? 0 : 0.6f + (0.4f * MathF.Sin(time * 14)));
        if (_held is not { IsDestroyed: false } held)
        {
            return;
        }

        var way = held.ToWorldPoint(_middle) - muzzle.Position;
        var turn = Turn.LookAlong(way);
        for (var strand = 0; strand < _strands.Length; strand++)
        {
            for (var i = 0; i < Bends; i++)
            {
                // Sixteen points have fifteen gaps between them, so the last part is exactly 1 and
                // the strand reaches the thing.
                var part = i / (Bends - 1f);
                // PI sets the second strand half a turn from the first; the time makes both wind
                // on.
                var (sin, cos) = MathF.SinCos((part * Winding) - (time * Haste) + (strand * MathF.PI));
                // The sine is 0 at both ends and 1 in the middle, so the strands meet at muzzle
                // and thing and are widest halfway.
                var aside = new Vector3(cos, sin, 0) * (Width * MathF.Sin(part * MathF.PI));
                _points[i] = muzzle.Position + (way * part) + Vector3.Transform(aside, turn);
            }

            _strands[strand].SetPoints(_points);
        }
    }

    protected override void OnCreate()
    {
        for (var i = 0; i < _strands.Length; i++)
        {
            _strands[i] = Object.CreateChild("Strand").Add(new Beam
            {
                Width = 0.06f, StartColor = Color.White, EndColor = Light, Shines = false, Enabled = false,
            });
        }
    }
}
