using System.Numerics;
using Engine;
using Engine.Physics;

namespace GoldenApples.World;

/// <summary>The parts of locks that come off.</summary>
internal static class LockParts
{
    // As the level's boards and padlocks are built.
    private static readonly Vector3 PlankHalf = new(0.75f, 0.1f, 0.03f);
    private static readonly Vector3 IronHalf = new(0.09f, 0.09f, 0.045f);

    /// <summary>Lets something of iron drop.</summary>
    /// <param name="push">Its first speed, in metres a second.</param>
    public static void Drop(this SceneObject part, Vector3 push) => Drop(part, IronHalf, "KnockMetal", push, new Vector3(90, 160, 40));

    /// <summary>One nail gives, the board dangles, then it comes down.</summary>
    public static async Task PullOff(this SceneObject plank, Vector3 away, CancellationToken cancel)
    {
        plank.Runtime.Find<Engine.Audio.Speakers>()?.Play("Lock", plank.Position, 0.5f);
        var (place, turn, end) = (plank.Position, plank.Rotation, plank.ToWorldPoint(new Vector3(-PlankHalf.X + 0.09f, 0, 0)));
        const float seconds = 0.35f;
        for (var gone = 0f; gone < seconds; gone += plank.Runtime.Clock.FrameSeconds)
        {
            // It swings down about the nail that still holds.
            var swing = Quaternion.CreateFromAxisAngle(
                Vector3.Transform(Vector3.UnitZ, turn), -28 * Turn.ToRadians * (gone / seconds) * (gone / seconds));
            plank.Place(end + Vector3.Transform(place - end, swing), swing * turn);
            await plank.Runtime.Waits.NextFrame(cancel);
        }

        Drop(plank, PlankHalf, "KnockWood", away * 0.9f, Vector3.Transform(new Vector3(70, 0, -60), turn));
    }

    /// <summary>Hangs a part where it was before it dropped or vanished.</summary>
    public static void PutBack(this SceneObject part, SceneObject? parent, Vector3 position, Quaternion rotation)
    {
        part.Get<Debris>()?.Destroy();
        part.SetParent(parent);
        (part.LocalPosition, part.LocalRotation, part.Active) = (position, rotation, true);
        part.Get<Collider>()?.Enabled = true;
    }

    private static void Drop(SceneObject part, Vector3 halfSize, string knock, Vector3 push, Vector3 spin) =>
        part.Add(new Debris(halfSize, knock) { Velocity = push, Spin = spin });
}
