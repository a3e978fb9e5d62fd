/*
 * Searches the neighbour's ground for places where a crouched player can stand out of his reach,
 * then plays a hunt at the worst of them. Print casts rays for floors on a grid, spreads from his
 * patrol points over all that steps, leaps and drops connect, and compares each place with the
 * navigation ground. What is out of reach is gathered into groups, and Hunt tries one place of
 * each. PrintCircles asks another question with Circle: whether running round an obstacle keeps
 * the player free for good. Both hunts pay with apples to go on after a catch, so apples must be
 * earned before them.
 */
using System.Numerics;
using Engine;
using Engine.Navigation;
using Engine.Physics;
using GoldenApples.Enemies;
using GoldenApples.Player;
using Playtest;

namespace Bench;

/// <summary>
/// Climbs about on his ground as a player could, on foot and in short leaps, and lists where one can stand that he can't reach.
/// </summary>
internal static class PerchBench
{
    /// <summary>
    /// Distance between neighbouring columns, in metres. Key divides by it, so places must be built
    /// from the same grid to find their column again.
    /// </summary>
    private const float Grid = 0.25f;
    /// <summary>
    /// Radius and Ducked are the size of the crouched capsule that has to fit wherever the search
    /// goes.
    /// </summary>
    private const float Radius = 0.26f;
    private const float Ducked = 1;
    /// <summary>
    /// Clearance under the capsule while it is swept sideways, above the higher of both places.
    /// </summary>
    private const float Step = 0.35f;

    // A jump, and the edge that it pulls one over.
    private const float Leap = 1.35f;
    /// <summary>
    /// Reach of a leap along each axis: 1.5 / 0.25 is 6 columns each way. The area is a square, so
    /// a diagonal leap may be longer.
    /// </summary>
    private const float Width = 1.5f;

    /// <summary>
    /// The corner from which columns are counted. Up to High there are 156 by 156 of them.
    /// </summary>
    private static readonly Vector3 Low = new(-19.5f, 0, -50);
    private static readonly Vector3 High = new(19.5f, 16, -11);

    /// <summary>
    /// Seconds that a hunt may last; a circle gets twice as many.
    /// </summary>
    private const float Longest = 25;

    // Whoever is farther away than this is no worry for now.
    private const float Respite = 2.9f;

    /// <summary>Whoever is faster runs around something, away from him, and rests when he is on the other side.</summary>
    private static string Circle(Play play, params ReadOnlySpan<Vector3> corners)
    {
        var (him, player) = (Neighbor.Current!, PlayerControllerNew.Instance!);
        // Clears his state first, so that the catch tested for in the loop belongs to this run.
        him.SetState(new NoneState(him), EnemyState.None);
        player.Object.Position = corners[0];
        him.SetPosition(corners[^1]);
        // Equal values mean that the player rests at a corner. He starts at corner 0, so the first
        // pass chooses a way at once.
        var (last, next) = (0, 0);
        him.Forget();
        for (var time = 0f; time < 2 * Longest; time += play.FrameSeconds)
        {
            if (him.CurrentState is CatchPlayerState)
            {
                play.Hands.Rest();
                play.Do("expect text Gotcha");
                play.Do("click RebornApples");
                // He must have come round from his stun before the next hunt begins.
                play.Wait(him.StunnedTime + 3);
                return $"caught after {time:0.0} s";
            }

            // Height is left out, as the corners are only roughly at the height of the ground.
            // While the player rests he stays within this distance, so the choice is made anew in
            // every frame.
            if (((corners[next] - player.Object.Position) with { Y = 0 }).Length() < 0.4f)
            {
                last = next;
                var (on, back) = ((last + 1) % corners.Length, (last + corners.Length - 1) % corners.Length);
                // Beyond the respite the player stays. Otherwise he takes the neighbouring corner
                // that is farther from his pursuer: from corner 0 of four that is 1 or 3.
                next = Vector3.Distance(him.Object.Position, player.Object.Position) > Respite ? last
                    : Vector3.Distance(him.Object.Position, corners[on]) > Vector3.Distance(him.Object.Position, corners[back]) ? on : back;
            }

            player.Object.TurnTowards(corners[next], 500 * play.FrameSeconds);
            play.Hands.Walk(him.IsChasing && next != last);
            him.SetTarget(player);
            // He is told of a visible player in every frame, whatever his own eyes find, so that
            // losing sight can't end the chase.
            him.Mind.See(new Sighting(player.Object.Position, 0, IsVisible: true), 1);
            play.Frame();
        }

        play.Hands.Rest();
        return $"RUNS FOR EVER, {Vector3.Distance(him.Object.Position, player.Object.Position):0.0} m away, he at {him.Object.Position:0.0}";
    }

    /// <summary>He is told where the player sits. What then?</summary>
    private static string Hunt(Play play, Vector3 perch)
    {
        var (him, player) = (Neighbor.Current!, PlayerControllerNew.Instance!);
        him.SetActiveAi(true);
        him.SetState(new NoneState(him), EnemyState.None);
        player.Object.Position = perch + new Vector3(0, 0.1f, 0);
        // Gives the body time to drop onto the perch or slide off it. The place reported is where
        // the player ended up, which may not be the perch.
        play.Wait(0.5f);
        var stands = player.Object.Position;
        // Starts him at the nearest patrol point more than 3 m from the perch, so that he has to
        // walk. Nearer ones count as 99: of points at 2, 5 and 9 m he gets the one at 5. At least
        // one point outside the city must exist.
        him.SetPosition(him.GetPatrolPoints().Where(point => !point.Name.StartsWith("City")).MinBy(point => Vector3.Distance(point.Position, perch) is var far && far > 3 ? far : 99)!.Position);
        him.Forget();
        him.SetTarget(player);
        // Longer than any distance on this ground, so the first frame replaces it. It stays a
        // vector to show whether he fell short sideways or in height.
        var nearest = new Vector3(99);
        for (var time = 0f; time < Longest; time += play.FrameSeconds)
        {
            if (him.CurrentState is CatchPlayerState)
            {
                play.Do("expect text Gotcha");
                play.Do("click RebornApples");
                play.Wait(him.StunnedTime + 3);
                return $"caught after {time:0.0} s, stood at {stands:0.0}";
            }

            him.SetTarget(player);
            him.Mind.See(new Sighting(player.Object.Position, 0, IsVisible: true), 1);
            if (Vector3.Distance(him.Object.Position, player.Object.Position) < nearest.Length())
            {
                nearest = player.Object.Position - him.Object.Position;
            }

            play.Frame();
        }

        return $"SAFE, stood at {stands:0.0}, he came as near as {nearest:0.00} and is at {him.Object.Position:0.0} in {him.CurrentState}";
    }

    public static void PrintCircles()
    {
        using var play = new Play(new PlayOptions());
        play.Do("start Level1Night");
        play.Do("unlock");
        play.Do("earn 100000");
        Policeman.Current?.SetActiveAi(false);
        play.Wait(1);
        Console.WriteLine($"pool: {Circle(play, new(8.2f, 0.1f, -36.2f), new(17.4f, 0.1f, -36.2f), new(17.4f, 0.1f, -43.8f), new(8.2f, 0.1f, -43.8f))}");
        Console.WriteLine($"chimney: {Circle(play, new(-4.1f, 7, -22.1f), new(-1.5f, 7, -22.1f), new(-1.5f, 7, -24.7f), new(-4.1f, 7, -24.7f))}");
    }

    public static void Print()
    {
        using var play = new Play(new PlayOptions());
        play.Do("start Level1Night mode=Insane");
        play.Do("unlock");
        var him = Neighbor.Current!;
        him.SetActiveAi(false);
        Policeman.Current?.SetActiveAi(false);
        // The world settles before it is measured. No frame runs during the search itself, so
        // floors and obstacles stay where they are.
        play.Wait(1);
        var physics = PhysicsWorld.Of(play.Runtime);
        var ways = NavWorld.Of(play.Runtime);
        var me = PlayerControllerNew.Instance!.Body;
        var columns = new Dictionary<(int X, int Z), List<float>>();
        for (var x = Low.X; x < High.X; x += Grid)
        {
            for (var z = Low.Z; z < High.Z; z += Grid)
            {
                columns[Key(x, z)] = Floors(x, z);
            }
        }

        // From wherever he can go himself.
        var (open, seen) = (new Queue<Vector3>(), new HashSet<Vector3>());
        foreach (var point in him.GetPatrolPoints().Where(point => !point.Name.StartsWith("City")))
        {
            // Takes floors near the point and at its height only, so that the search doesn't begin
            // on a roof above it.
            foreach (var place in Around(point.Position, 0.6f).Where(place => MathF.Abs(place.Y - point.Position.Y) < 0.3f))
            {
                Visit(place);
            }
        }

        // Spreads breadth first. Visit puts a place into the queue only when it is new, so the
        // search ends when no new one can be got to.
        while (open.TryDequeue(out var from))
        {
            foreach (var to in Around(from, Width))
            {
                var far = ((to - from) with { Y = 0 }).Length();
                // Up to 0.375 m away, which takes in the diagonal neighbour at 0.35 m, one may
                // climb 1.35 m, and farther away only 1.05 m. Drops must stay under 8 m. The
                // capsule casts come last because they cost the most.
                if (!seen.Contains(to) && to.Y - from.Y < (far < Grid * 1.5f ? Leap : Leap - 0.3f) && to.Y - from.Y > -8 && IsFree(from, to))
                {
                    Visit(to);
                }
            }
        }

        // These two are hunted in any case, before the places that the search finds.
        List<Vector3> worst = [new(13.1f, 2.9f, -33.5f), new(-17.2f, 0.9f, -46)];
        var safe = seen.Where(place => !IsReached(place)).ToList();
        Console.WriteLine($"{seen.Count} places, {safe.Count} out of his reach");
        while (safe.Count > 0)
        {
            List<Vector3> group = [safe[0]];
            // The group grows while the loop walks through it, so it takes in whatever hangs
            // together in links under 0.6 m, however far it stretches.
            for (var i = 0; i < group.Count; i++)
            {
                group.AddRange(safe.Where(place => Vector3.Distance(place, group[i]) < 0.6f && !group.Contains(place)).ToList());
            }

            // The first place is in its own group, so each round shortens the list and the outer
            // loop ends.
            safe.RemoveAll(group.Contains);
            var best = group.MaxBy(place => Lack(place).Total);
            var (aside, up, _) = Lack(best);
            worst.Add(best);
            Console.WriteLine($"{group.Count,5}  at {best:0.0}, he comes no nearer than {aside:0.00} m aside and {up:0.00} m below: {Under(best)}");
        }

        play.Do("earn 100000");
        foreach (var perch in worst)
        {
            Console.WriteLine($"{perch:0.0}: {Hunt(play, perch)}");
        }

        void Visit(Vector3 place)
        {
            if (seen.Add(place))
            {
                open.Enqueue(place);
            }
        }

        string Under(Vector3 place) => physics.Ray(place + new Vector3(0, 0.2f, 0), -Vector3.UnitY, 1, Layers.All, Triggers.Ignore, out var hit, me) ? hit.Object.Name : "?";

        bool IsFree(Vector3 start, Vector3 end)
        {
            // The way goes up, across and down again. From height 0 to 1 the capsule's centre
            // crosses at 1 + 0.35 + 0.5 = 1.85, which leaves its lower end 0.35 m above the higher
            // floor.
            var height = MathF.Max(start.Y, end.Y) + Step + (Ducked / 2);
            // Lifts the capsule's centre by half its height and a little more, so that it doesn't
            // touch the floor that it stands on.
            var lift = new Vector3(0, 0.1f + (Ducked / 2), 0);
            var (a, b) = (start with { Y = height }, end with { Y = height });
            return IsClear(start + lift, a) && IsClear(a, b) && IsClear(b, end + lift);
        }

        bool IsClear(Vector3 start, Vector3 end)
        {
            var way = end - start;
            // A way of almost no length gives the cast no direction, so it counts as clear.
            return way.Length() < 0.01f || !physics.CapsuleCast(start, Radius, Ducked, way, way.Length(), Layers.All, Triggers.Ignore, out _, me);
        }

        List<float> Floors(float x, float z)
        {
            List<float> found = [];
            // Goes down through all storeys: each ray starts 5 cm below the last hit, so a roof
            // doesn't hide the floor under it. The list runs from top to bottom and is empty where
            // nobody can stand.
            for (var top = High.Y; top > -0.5f && physics.Ray(new Vector3(x, top, z), -Vector3.UnitY, top + 1, Layers.All, Triggers.Ignore, out var hit, me); top = hit.Point.Y - 0.05f)
            {
                // A floor may slope up to about 45 degrees, must not belong to a body that can be
                // pushed about, and needs room for the crouched capsule.
                if (hit.Normal.Y > 0.7f && hit.Body is not { IsKinematic: false }
                    && !physics.IsAnyInCapsule(hit.Point + new Vector3(0, 0.1f + (Ducked / 2), 0), Radius, Ducked, Layers.All, Triggers.Ignore, me))
                {
                    found.Add(hit.Point.Y);
                }
            }

            return found;
        }

        IEnumerable<Vector3> Around(Vector3 place, float width)
        {
            var (x, z) = Key(place.X, place.Z);
            // Rounds down to whole columns, so a width of 0.6 m reaches 2 of them, or 0.5 m.
            var reach = (int)(width / Grid);
            for (var i = -reach; i <= reach; i++)
            {
                for (var j = -reach; j <= reach; j++)
                {
                    if (columns.TryGetValue((x + i, z + j), out var floors))
                    {
                        foreach (var y in floors)
                        {
                            yield return new Vector3(Low.X + ((x + i) * Grid), y, Low.Z + ((z + j) * Grid));
                        }
                    }
                }
            }
        }

        bool IsReached(Vector3 place) => Lack(place) is { Aside: <= 1.2f, Below: < 2.1f };

        // How near he comes, by the worse of both measures.
        (float Aside, float Below, float Total) Lack(Vector3 place)
        {
            // Stays at 99 if no navigation ground is found nearby, which counts as out of reach.
            var best = (Aside: 99f, Below: 99f, Total: 99f);
            for (var turn = 0; turn < 12; turn++)
            {
                var (sin, cos) = MathF.SinCos(turn * MathF.Tau / 12);
                foreach (var far in (float[])[0, 0.5f, 1, 1.3f, 1.8f, 2.4f])
                {
                    for (var below = 0f; below < 5; below += 0.6f)
                    {
                        // Probes in twelve directions, at several distances and down to 4.8 m
                        // below the place, since he may reach up from a lower floor.
                        var guess = place + new Vector3(sin * far, -below, cos * far);
                        if (ways.FindNearest(guess, 0.35f, NavAreas.All, out var ground))
                        {
                            var way = place - ground.Position;
                            // A place above him counts by its height, one beneath him by its depth
                            // plus 0.9 m. Thus 2 m above gives 2 and is within reach, while 1.5 m
                            // beneath gives 2.4 and is not.
                            var (aside, up) = ((way with { Y = 0 }).Length(), MathF.Max(way.Y, -way.Y + 0.9f));
                            // Adds up what exceeds each limit: 1.7 m aside and 2.6 m below give
                            // 0.5 + 0.5 = 1. These limits belong together with those in IsReached.
                            var total = MathF.Max(aside - 1.2f, 0) + MathF.Max(up - 2.1f, 0);
                            if (total < best.Total)
                            {
                                best = (aside, up, total);
                                if (total == 0)
                                {
                                    return best;
                                }
                            }
                        }
                    }
                }
            }

            return best;
        }

        // Rounds to the nearest column, so that small errors in a coordinate don't lead to its
        // neighbour.
        static (int X, int Z) Key(float x, float z) => ((int)MathF.Round((x - Low.X) / Grid), (int)MathF.Round((z - Low.Z) / Grid));
    }
}
