/*
 * Fills the step book with steps that aim and throw from the train, and with a check of the town's
 * rage. Splash, fight and fill up each give Throw a function that names the target for every
 * frame, or null to stop. Throw turns towards it, goes to the barrel when the weapon is empty, and
 * presses use once the aim is close; Away works out the angle still missing. Ride throws at random
 * instead and watches the movement of the carriage.
 */
using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.Shooter;

namespace Playtest;

/// <summary>Steps of whoever throws water balloons from a train.</summary>
internal static class ShooterSteps
{
    // Beyond, one rather waits for the train to come by.
    private const float Reach = 16;

    /// <summary>
    /// Angles are worked out in degrees, but Hands.Turn is fed pixels; this converts them.
    /// </summary>
    private const float PixelsPerDegree = 6;

    public static void Add(StepBook steps)
    {
        steps.Add("splash WHO SECONDS", "Throws at somebody until a balloon hits him, and fills up when all are gone.", (play, line) =>
        {
            var who = Find(play, line.Words[1]);
            var isHit = false;
            who.MissileHit += () => isHit = true;
            // Throw also returns quietly when time is up, so isHit tells afterwards whether he was
            // hit or the seconds ran out.
            Throw(play, () => isHit ? null : who, Line.ToNumber(line.Words[2]));
            if (!isHit)
            {
                throw new PlayException($"{line.Words[1]} is dry");
            }
        });
        steps.Add("splash everybody SECONDS", "Throws at whoever is nearest, for so long or until the mission has nothing more to do.", (play, line) =>
        {
            var people = play.Scene.OfType<Bystander>().ToArray();
            // The people are gathered once, but the nearest is chosen anew in each frame, as the
            // train moves. It stops at the quest "nothing", or at once if there is nobody. Running
            // out of time is no failure here.
            Throw(play, () => QuestSteps.CurrentQuest(play) == "nothing" ? null : people.MinBy(one => Vector3.Distance(one.Object.Position, Player(play).Object.Position)), Line.ToNumber(line.Words[2]));
        });
        steps.Add("fight SECONDS", "Throws at the boss, where it hurts him most, until he or the player has had enough.", (play, line) =>
        {
            var (boss, player) = (play.Scene.OfType<NeighborBoss>().First(), Player(play));
            Throw(
                play,
                () => boss.IsAlive && player.IsAlive
                    ? boss.Object.Position + new Vector3(0, boss.State switch { BossState.Attack1 => 1.8f, BossState.Attack2 => 0.35f, _ => 1.1f }, 0)
                    : null,
                Line.ToNumber(line.Words[1]));
        });
        steps.Add("ride SECONDS seed=1", "Looks about and throws at random; fails where the carriage jumps, stands still or leaves its rails.", Ride);
        // Vector3.Zero is never aimed at: while the weapon needs or gets balloons, Throw takes the
        // barrel instead, and any value but null keeps it going. With a full weapon the step does
        // nothing.
        steps.Add("fill up", "Gets more balloons out of a tub.", (play, _) => Throw(play, () => Player(play).Weapon is { NeedReload: true } or { IsReloading: true } ? Vector3.Zero : null, 10));
        steps.Add("give in SECONDS", "Rides and throws nothing until the boss has won.", (play, line) =>
            play.Until(() => !Player(play).IsAlive, Line.ToNumber(line.Words[2]), () => $"the player still has {Player(play).CurrentHealth}"));
        steps.Expect("rage PERCENT", "The town is at least so angry.", (play, line) =>
        {
            var rage = play.Scene.OfType<GoldenApples.Scenes.SceneServices>().First().Context.Resolve<RageController>();
            return rage.CurrentRage / rage.MaxRage * 100 is var now && now >= Line.ToNumber(line.Words[2]) ? null : $"it is at {now:0} %";
        });
    }

    private static void Ride(Play play, Line line)
    {
        var (player, random) = (Player(play), new Random((int)line.NumberOption("seed", 1)));
        var (last, turn) = (player.Object.Position, Vector2.Zero);
        for (var left = Line.ToNumber(line.Words[1]); left > 0; left -= play.FrameSeconds)
        {
            // About once in twenty frames a new turn is drawn, up to 60 pixels across and 20 up or
            // down; between them the old one goes on.
            turn = random.Next(20) == 0 ? new Vector2(random.Next(-60, 61), random.Next(-20, 21)) : turn;
            play.Hands.Turn(turn);
            play.Frame();
            var (way, at) = (Vector3.Distance(last, player.Object.Position), player.Object.Position);
            // One test for jumps and for standing still: the way must match pace times time within
            // 0.03 m. At pace 3 and 0.02 seconds that is 0.06 m, so 0.03 to 0.09 passes.
            if (MathF.Abs(way - (player.Pace * play.FrameSeconds)) > 0.03f)
            {
                throw new PlayException($"it went {way:0.00} m at once at {at}");
            }

            // Two things must hold: the carriage is within 0.1 of the nearest point of its path,
            // and the eyes within 0.01 of the seat.
            if (Vector3.Distance(at, player.Path.At(player.Path.Closest(at))) > 0.1f || Vector3.Distance(player.Rider.Eyes.Position, player.Rider.Seat.Position) > 0.01f)
            {
                throw new PlayException($"it left its rails at {at}");
            }

            last = at;
            if (random.Next(40) == 0)
            {
                play.Hands.Use();
                // Use may let frames pass; without a new reading that way would look like a jump
                // in the next round.
                last = player.Object.Position;
            }
        }
    }

    private static PlayerBoss Player(Play play) => play.Scene.OfType<PlayerBoss>().First();

    private static Bystander Find(Play play, string name) =>
        play.Scene.OfType<Bystander>().FirstOrDefault(one => one.Object.Name == name) ?? throw new PlayException($"there is no '{name}' here");

    /// <summary>
    /// Aims 0.2 above the middle of the collider. When choose gives nobody, the null goes on to the
    /// other overload and ends the throwing.
    /// </summary>
    private static void Throw(Play play, Func<Bystander?> choose, float seconds) => Throw(
        play, () => choose() is { } who ? who.Object.Get<Collider>()!.WorldCenter + new Vector3(0, 0.2f, 0) : null, seconds);

    private static void Throw(Play play, Func<Vector3?> choose, float seconds)
    {
        var player = Player(play);
        var drift = Vector2.Zero;
        // The target is asked for again in each round, so it may move, change or vanish. Neither
        // null nor the end of the time throws; the callers judge the outcome.
        for (var left = seconds; left > 0 && choose() is { } target; left -= play.FrameSeconds)
        {
            var weapon = player.Weapon;
            var aim = weapon is { NeedReload: true } or { IsReloading: true }
                ? player.Object.GetAllBelow<BarrelOfMissiles>().First().Object.Position + new Vector3(0, 0.35f, 0)
                : target;
            var eyes = player.Rider.Eyes;
            var away = Away(eyes, aim);
            // What was left over last time comes again: the train goes on.
            drift = away.Length() < 12 ? Vector2.Clamp(drift + (away * 0.3f), new Vector2(-6), new Vector2(6)) : Vector2.Zero;
            play.Hands.Turn(Vector2.Clamp(away + drift, new Vector2(-14), new Vector2(14)) * PixelsPerDegree);
            play.Frame();

            // The barrel rides along, so reach doesn't matter while the weapon needs balloons.
            var isInReach = weapon.NeedReload || Vector3.Distance(eyes.Position, aim) < Reach;
            // The same key throws and fills up. It is pressed when the error before this turn was
            // below 2 degrees, and not again while filling is under way.
            if (away.Length() < 2 && isInReach && (weapon.CanShoot || (weapon.NeedReload && !weapon.IsReloading)))
            {
                play.Hands.Use();
            }
        }
    }

    /// <summary>Degrees to the right and down.</summary>
    private static Vector2 Away(SceneObject eyes, Vector3 aim)
    {
        var to = Vector3.Normalize(aim - eyes.Position);
        // The gaze is flattened to the ground, so that looking up or down doesn't distort the
        // angle to the side. Atan2 also covers targets behind him, up to 180 degrees.
        var (right, ahead) = (Vector3.Dot(to, eyes.Right with { Y = 0 }), Vector3.Dot(to, Vector3.Normalize(eyes.Forward with { Y = 0 })));
        // Down is positive: with a level gaze and a target whose direction has Y -0.5, it is 0 -
        // (-30), so 30 degrees down.
        return new Vector2(MathF.Atan2(right, ahead), MathF.Asin(eyes.Forward.Y) - MathF.Asin(to.Y)) / Turn.ToRadians;
    }
}
