using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Tweens;

namespace GoldenApples.Player;

/// <summary>How things are put down, without a throw, onto what the player looks at.</summary>
public sealed partial class PlayerInteractSystem
{
    // What must stay free around a thing, so that it neither sticks nor jumps.
    private const float Gap = 0.01f;

    private const float Flat = 0.8f;

    // Tried one after the other, in metres towards the player.
    private static readonly float[] Asides = [0, 0.1f, 0.2f, -0.15f, -0.3f, -0.45f];

    private readonly List<Collider> _inTheWay = [];

    private bool PutDown(SceneObject thing)
    {
        if (thing.Get<WorldItem>() is not { } item || !FindPlace(item, out var position, out var turn))
        {
            return false;
        }

        GiveUp();
        thing.SetParent(null);
        Tweens.Move(thing, position, _tuning.PutSeconds).Ease(Ease.OutSine);
        Tweens.Rotate(thing, turn, _tuning.PutSeconds);
        thing.Run(async cancel =>
        {
            await thing.Runtime.Waits.Seconds(_tuning.PutSeconds, cancel);
            Tweens.KillAllOf(thing);
            thing.Place(position, turn);
            SetFree(thing);
            thing.Get<NoiseGenerator>()?.Settle();
            thing.Get<Body>()?.Velocity = Vector3.Zero;
            thing.Get<Body>()?.AngularVelocity = Vector3.Zero;
        });
        return true;
    }

    /// <summary>Finds room for a thing on the surface ahead, upright and facing as the player does.</summary>
    private bool FindPlace(WorldItem item, out Vector3 position, out Quaternion turn)
    {
        var (eyes, player, thing) = (_playerController.Eyes, _playerController.Object, item.Object);
        var physics = PhysicsWorld.Of(eyes.Runtime);
        (position, turn) = (default, player.Rotation * Turn.Euler(item.itemRot));
        if (!Look(eyes.Forward, out var ground) || (ground.Normal.Y < Flat && !FindTop(ref ground)))
        {
            return false;
        }

        var (half, size) = (item.HalfSizeInHands, item.Shape.HalfSize * 2 * thing.WorldScale);
        var above = ground.Point + new Vector3(0, half.Y + 0.001f, 0);
        var found = false;
        foreach (var aside in Asides)
        {
            var middle = above - (player.Forward * aside);
            physics.FindInBox(middle + new Vector3(0, Gap, 0), size, turn, Layers.All, Triggers.Ignore, _inTheWay);
            var firm = _inTheWay.Count == 0 && StandsFirm(middle, half);
            if (firm || (_inTheWay.Count == 0 && !found))
            {
                position = middle - Vector3.Transform(item.Shape.Middle * thing.WorldScale, turn);
                found = true;
            }

            if (firm)
            {
                break;
            }
        }

        return found;
    }

    private bool Look(Vector3 way, out Hit hit) => PhysicsWorld.Of(_playerController.Runtime).Ray(
        _playerController.Eyes.Position, way, _tuning.PutReach, Layers.All, Triggers.Ignore, out hit, _playerController.Body);

    /// <summary>Who looks at the front of a table means the table.</summary>
    private bool FindTop(ref Hit front)
    {
        const float highest = 0.25f;
        var above = front.Point - (front.Normal * 0.1f) + new Vector3(0, highest, 0);
        return PhysicsWorld.Of(_playerController.Runtime).Ray(above, -Vector3.UnitY, highest, Layers.All, Triggers.Ignore, out var top)
            && Look(top.Point - _playerController.Eyes.Position, out front)
            && front.Normal.Y >= Flat;
    }

    /// <summary>Whether there is ground under all corners of a thing that would stand here.</summary>
    private bool StandsFirm(Vector3 middle, Vector3 half)
    {
        var (player, physics) = (_playerController.Object, PhysicsWorld.Of(_playerController.Runtime));
        for (var corner = 0; corner < 4; corner++)
        {
            var aside = (player.Right * (half.X * ((corner & 1) - 0.5f) * 1.4f)) + (player.Forward * (half.Z * ((corner >> 1) - 0.5f) * 1.4f));
            if (!physics.Ray(middle + aside, -Vector3.UnitY, half.Y + Gap, Layers.All, Triggers.Ignore, out _))
            {
                return false;
            }
        }

        return true;
    }
}
