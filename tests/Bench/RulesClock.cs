using System.Diagnostics;
using System.Runtime;
using System.Runtime.InteropServices;
using Engine;

namespace Bench;

/// <summary>
/// Times what everybody in a level decides and does: steps, ways and behaviour, from one step to the next. Physics,
/// animation and drawing don't count, nor do steps in which something was compiled or the memory of all the games played
/// at once was cleaned up. On Linux neither does the time in which the processor was busy with others.
/// </summary>
internal sealed partial class RulesClock : Module
{
    private const int ThreadTime = 3;

    private double _began;
    private double _sum;

    /// <param name="steps">Gets the milliseconds of each step from now on.</param>
    public static void StartIn(Scene scene, List<double> steps)
    {
        var clock = scene.Runtime.Use(new RulesClock());
        // Whoever comes last has his turn after all others.
        scene.Create("Last").Add(new Last(clock, steps));
    }

    public override void BeforeStep(float seconds) => _began = Now();

    public override void BeforeFrame() => _began = Now();

    private double Lap() => Now() - _began;

    private static double Now()
    {
        if (!OperatingSystem.IsLinux())
        {
            return Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;
        }

        _ = GetTime(ThreadTime, out var time);
        return (time.Seconds * 1000.0) + (time.Nanoseconds / 1e6);
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out Time time);

    private readonly struct Time
    {
        public readonly nint Seconds;
        public readonly nint Nanoseconds;
    }

    private sealed class Last(RulesClock clock, List<double> steps) : Component, IStep, IFrame
    {
        private long _disturbances;

        public void Step(float seconds) => clock._sum += clock.Lap();

        public void Frame(float seconds)
        {
            var disturbances = GC.CollectionCount(0) + JitInfo.GetCompiledMethodCount(currentThread: true);
            if (disturbances == _disturbances)
            {
                steps.Add(clock._sum + clock.Lap());
            }

            _disturbances = disturbances;
            clock._sum = 0;
        }
    }
}
