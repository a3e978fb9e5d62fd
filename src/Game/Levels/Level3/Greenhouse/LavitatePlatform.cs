/*
 * Carries a floating platform round its stops in list order, from the last back to the first. Step
 * counts the rest down, moves the place toward the goal and starts a new rest on arrival.
 * SetAvailableToMove sets it free, and needs the sound that OnCreate adds.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;

namespace GoldenApples.Levels.Level3;

/// <summary>Floats. Once nothing holds it, it drifts between its stops and takes along whoever stands on it.</summary>
public sealed class LavitatePlatform(IReadOnlyList<SceneObject> movePoints) : Component, IStep
{
    private const float Speed = 1.8f;
    private const float Rest = 4;
    private const float Amplitude = 0.05f;

    private AudioSource _sound = null!;
    private Vector3 _place;
    private int _goal;
    private float _rest;
    private float _timer;
    private bool _isCanMove;

    public void SetAvailableToMove(bool canMove)
    {
        _isCanMove = canMove;
        if (canMove)
        {
            _sound.Play();
        }
    }

    public void Step(float seconds)
    {
        _timer += seconds;
        _rest -= seconds;
        if (_isCanMove && _rest <= 0)
        {
            var way = movePoints[_goal].Position - _place;
            var far = way.Length();
            // It sets off and arrives as one who carries a tray.
            var speed = MathF.Min(Speed, 0.3f + far);
            // The last stretch is taken whole, so it lands on the stop and doesn't divide by zero
            // if it is there already. With 0.5 to go the speed is 0.8, or 0.016 in a step of 0.02
            // seconds.
            _place += far <= speed * seconds ? way : way * (speed * seconds / far);
            if (far <= speed * seconds)
            {
                (_goal, _rest) = ((_goal + 1) % movePoints.Count, Rest);
            }
        }

        // The bobbing is added to the place and not stored in it, so it can't pile up.
        Object.Position = _place + new Vector3(0, Amplitude * MathF.Sin(_timer * 1.5f), 0);
    }

    protected override void OnCreate()
    {
        _place = Object.Position;
        _ = Object.Get<Body>() ?? Object.Add(new Body());
        Object.Require<Body>().IsKinematic = true;
        _sound = Object.Add(new AudioSource { Sound = "Platform" });
    }
}
