using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;
using GoldenApples.Composition;
using GoldenApples.Sound;

namespace GoldenApples.Player;

/// <summary>Makes a thing heard when it hits something: by the player, and by whoever listens for him.</summary>
internal sealed class NoiseGenerator(Matter matter) : Component, IContactEnter
{
    private const float Softest = 1;
    private const float Loud = 3.5f;
    private const float Loudest = 7;
    private const float Pause = 0.08f;

    private double _quietUntil;
    private Noises _noises = null!;

    [Inject]
    public void Construct(Noises noises) => _noises = noises;

    public void ContactEnter(in Contact contact)
    {
        // Who walks against a thing doesn't bang it.
        Hit(matter.Knock, contact.Other.Body is CharacterBody ? contact.OwnVelocity.Length() : contact.Speed, contact.Point);
    }

    /// <summary>Sounds if the blow is worth it.</summary>
    public void Hit(string sound, float speed, Vector3 point)
    {
        if (speed < Softest || Runtime.Clock.Game < _quietUntil)
        {
            return;
        }

        _quietUntil = Runtime.Clock.Game + Pause;
        Runtime.Find<Speakers>()?.Play(sound, point, Math.Clamp(speed / Loudest, 0.15f, 1));
        _noises.Make(point, speed < Loud ? 1 : speed < Loudest ? 2 : 3);
    }

    /// <summary>Touches the ground so gently that only the player hears it.</summary>
    public void Settle() => Runtime.Find<Speakers>()?.Play(matter.Knock, Object.Position, 0.12f);

    // What falls into place while the level opens is no accident.
    protected override void OnCreate() => _quietUntil = Runtime.Clock.Game + 1;
}
