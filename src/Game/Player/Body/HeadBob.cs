using System.Numerics;
using Engine;
using Engine.Tweens;

namespace GoldenApples.Player;

/// <summary>Moves the eyes with the body: up and down at each step, down at a landing, lower when seated.</summary>
public sealed class HeadBob(PlayerTuning tuning, PlayarMovement movement, SceneObject spineTarget, SceneObject eyes)
{
    private float _height = tuning.StandingEyes;
    private float _strength;
    private float _dip;
    private float _dipSpeed;
    private float _feet;
    private float _behind;

    /// <summary>How far below their place in a standing player the eyes are because he sits.</summary>
    public float Lowered => tuning.StandingEyes - _height;

    /// <summary>How far the eyes are from where the feet leapt, on stairs.</summary>
    public float StairLag => _behind;

    /// <summary>What steps and landings move the eyes by.</summary>
    public float Bob => eyes.LocalPosition.Y;

    /// <summary>From side to side with the steps, at most 1 to the left or −1 to the right.</summary>
    public float Swing { get; private set; }

    public void Frame(float seconds)
    {
        var wanted = movement.IsSitted ? tuning.SeatedEyes : tuning.StandingEyes;
        var step = (tuning.StandingEyes - tuning.SeatedEyes) / tuning.SitSeconds * seconds;
        _height += Math.Clamp(wanted - _height, -step, step);
        spineTarget.LocalPosition = new Vector3(0, _height + SmoothStairs(seconds), 0);

        var walks = movement.IsGrounded ? movement.Pace : 0;
        _strength = Glide.Towards(_strength, walks, 10, seconds);
        var (before, now) = movement.Stride;
        var stride = float.Lerp(before, now, eyes.Runtime.Clock.StepFraction);
        // Lowest when the foot comes down, which is where a step is full.
        var bob = -MathF.Cos(stride * MathF.Tau) * tuning.Bob * _strength;

        Swing = MathF.Sin(stride * MathF.PI) * _strength;

        _dipSpeed += ((-220 * _dip) - (22 * _dipSpeed)) * MathF.Min(seconds, 0.02f);
        _dip += _dipSpeed * MathF.Min(seconds, 0.02f);
        eyes.LocalPosition = new Vector3(0, bob + _dip, 0);
    }

    /// <summary>Feet leap from stair to stair, eyes don't.</summary>
    private float SmoothStairs(float seconds)
    {
        var feet = spineTarget.Parent!.Position.Y;
        var risen = feet - _feet;
        _feet = feet;
        if (movement.IsGrounded && MathF.Abs(risen) < 0.4f)
        {
            _behind -= risen;
        }

        _behind = Math.Clamp(_behind * MathF.Exp(-tuning.StairSmoothing * seconds), -0.35f, 0.35f);
        return _behind;
    }

    public void Land(float speed) => _dipSpeed -= speed * tuning.LandingDip;
}
