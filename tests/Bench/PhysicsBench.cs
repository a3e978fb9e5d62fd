/*
 * Measures navigation and physics in one yard that gets fuller from row to row. Rows times the
 * navigation ground and many paths first, then lets Run measure the frames of the empty yard, of
 * falling bodies and of bodies at rest. All rows share one runtime and are produced only as they
 * are asked for, so their order matters: what Fill adds stays for the rows after it.
 */
using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Navigation;
using Engine.Physics;

namespace Bench;

/// <summary>How fast a full yard runs without a window, in processor time, so that other programs don't count.</summary>
internal static class PhysicsBench
{
    private const int Bodies = 500;
    private const int Agents = 20;
    private const int Steps = 500;
    private const int Paths = 2000;

    public static IEnumerable<(string What, string Measured, string Aim)> Rows()
    {
        using var runtime = new Runtime(new RuntimeOptions { Seed = 1 });
        var physics = runtime.Use(new PhysicsWorld(runtime));
        var ways = runtime.Use(new NavWorld(runtime, physics));
        var scene = runtime.Scenes.Kept;
        var yard = scene.PlaceLevel("models/levels/Yard.glb");
        var marks = Enumerable.Range(1, 6).Select(i => yard.Require($"Walk{i}").Position).ToArray();

        // This is the first question to a fresh NavWorld, so work that it puts off until then is
        // counted here and not in the paths below.
        var time = Time(() => ways.FindNearest(marks[0], 1, NavAreas.All, out _));
        yield return ("the yard's ground measured for ways", $"{time * 1000:0} ms", "500 ms");
        var path = new NavPath();
        time = Time(() =>
        {
            for (var i = 0; i < Paths; i++)
            {
                // Start and goal are always three marks apart, such as 0 to 3 or 5 to 2. One path
                // object serves for all calls.
                ways.FindPath(marks[i % 6], marks[(i + 3) % 6], NavAreas.All, path);
            }
        });
        yield return ("a path across the yard", $"{time / Paths * 1e6:0} µs", "");

        yield return Run(runtime, "the yard as it is", "");
        Fill(scene, marks);
        yield return Run(runtime, $"with {Bodies} bodies falling, {Agents} agents", "");
        // A minute, until the last ones have rolled to their places.
        Frames(runtime, 3000);
        yield return Run(runtime, $"with {Bodies} bodies lying, {Agents} agents", "50 × real time, 0 bytes");
    }

    private static (string What, string Measured, string Aim) Run(Runtime runtime, string what, string aim)
    {
        // The first frames are the compiler's.
        Frames(runtime, 100);
        var before = GC.GetAllocatedBytesForCurrentThread();
        var time = Time(() => Frames(runtime, Steps));
        // Counts this thread only, and whole bytes: fewer than 500 in all 500 frames show as 0.
        var bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / Steps;
        // Simulated time over processor time: 10 s of steps done in 0.2 s give 50.
        return (what, $"{Steps * Clock.StepSeconds / time:0} × real time, {bytes} bytes a frame", aim);
    }

    private static double Time(Action work)
    {
        // Takes the processor time of the whole process, so work on several threads adds up.
        var start = Environment.CpuUsage.TotalTime;
        work();
        return (Environment.CpuUsage.TotalTime - start).TotalSeconds;
    }

    private static void Frames(Runtime runtime, int count)
    {
        for (var i = 0; i < count; i++)
        {
            runtime.Frame(Clock.StepSeconds);
        }
    }

    private static void Fill(Scene scene, Vector3[] marks)
    {
        for (var i = 0; i < Bodies; i++)
        {
            var o = scene.Create("thing");
            // Spreads the bodies over 25 columns and 20 rows and lifts them by 1.5 m after every
            // 200, by whole-number division. Body 437 gets x = 12 - 12 = 0, z = 17 - 10 = 7 and y
            // = 2 + 2 × 1.5 = 5.
            o.Position = new Vector3((i % 25) - 12, 2 + (i / 200 * 1.5f), (i / 25 % 20) - 10);
            o.Add<Collider>(i % 2 == 0 ? new BoxCollider { Size = new Vector3(0.4f) } : new SphereCollider { Radius = 0.2f });
            o.Add(new Body { Mass = 2 });
        }

        for (var i = 0; i < Agents; i++)
        {
            var o = scene.Create("agent");
            // There are more agents than marks, so several start at the same one.
            o.Position = marks[i % 6];
            o.Add(new Body { IsKinematic = true });
            o.Add(new CapsuleCollider { Center = new Vector3(0, 0.9f, 0), Radius = 0.3f, Height = 1.8f });
            o.Add(new NavAgent { Speed = 2 });
            o.Add(new Chaser(marks, i));
        }
    }

    /// <summary>Asks for a fresh path in every step, as for a goal that moves.</summary>
    private sealed class Chaser(Vector3[] marks, int first) : Component, IStep
    {
        /// <summary>
        /// Only counts upwards; it is wrapped to the number of marks where it is used.
        /// </summary>
        private int _goal = first;

        public void Step(float seconds)
        {
            var agent = Object.Get<NavAgent>()!;
            if (agent.RemainingDistance < 0.5f)
            {
                _goal++;
            }

            // The goal shifts by 1 cm between even and odd steps, so it is never the same as in
            // the step before.
            agent.GoTo(marks[_goal % marks.Length] + new Vector3(0.01f * (Runtime.Clock.StepCount % 2), 0, 0));
        }
    }
}
