/*
 * Times two things: sending events to many subscribers, and opening a scene whose services are all
 * created at once. Rows runs both and sets each result beside its aim. The events go through a
 * small hub and listeners declared here. The scenes are child contexts of one app context, filled
 * by reflection with generated service types, so that a scene can be opened whose classes have not
 * been used before.
 */
using System.Diagnostics;
using System.Reflection;
using Engine;
using GoldenApples.Composition;

namespace Bench;

/// <summary>What events and the services of a scene cost.</summary>
internal static class ShellBench
{
    private const int Publications = 10_000;
    private const int Subscribers = 10;
    private const int Bindings = 200;

    public static IEnumerable<(string What, string Measured, string Aim)> Rows()
    {
        var (seconds, bytes) = Publish();
        yield return ($"{Publications:N0} events to {Subscribers} subscribers", $"{seconds * 1000:0.00} ms, {bytes} bytes", "5 ms, 0 bytes");
        var (first, later) = OpenScene();
        yield return ($"services of a scene, {Bindings} bindings", $"{later * 1000:0.0} ms, for the first time {first * 1000:0.0} ms", "20 ms");
    }

    /// <summary>
    /// Time and memory are each the least of 30 rounds, taken separately, so they may come from
    /// different rounds. That drops rounds slowed by compiling or by other work on the machine.
    /// </summary>
    private static (double Seconds, long Bytes) Publish()
    {
        var hub = new Knock();
        var ears = Enumerable.Range(0, Subscribers).Select(_ => new Ear()).ToArray();
        foreach (var ear in ears)
        {
            hub.Listen(ear);
        }

        var best = (Seconds: double.MaxValue, Bytes: long.MaxValue);
        for (var round = 0; round < 30; round++)
        {
            // Lets the compiler finish its better code.
            Thread.Sleep(10);
            var before = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < Publications; i++)
            {
                hub.Publish(i, true);
            }

            var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
            best = (Math.Min(best.Seconds, seconds), Math.Min(best.Bytes, GC.GetAllocatedBytesForCurrentThread() - before));
        }

        // Keeps the subscribers reachable until the last round is over, however the hub refers to
        // them.
        GC.KeepAlive(ears);
        return best;
    }

    /// <summary>A scene that is new and one that was there before; the program itself is warm.</summary>
    private static (double First, double Later) OpenScene()
    {
        using var runtime = new Runtime();
        using var app = new Context(new App());
        // Warms up the shared code with services 0 to 199, so that the next call pays only for
        // what is new in scene 1.
        Open(0);
        // The order matters: the first Open(1) meets its service classes unused. The nine after it
        // are sorted, and the fifth is their median.
        return (Open(1), Enumerable.Range(0, 9).Select(_ => Open(1)).Order().ElementAt(4));

        double Open(int scene)
        {
            var start = Stopwatch.GetTimestamp();
            // Disposed only after the time has been taken, so closing a scene isn't counted.
            using var context = app.Child(new Scene(scene));
            context.Initialize(runtime);
            return Stopwatch.GetElapsedTime(start).TotalSeconds;
        }
    }

    private sealed class Knock : EventHub<Knock, int, bool>;

    private sealed class Ear : Knock.ISubscribed
    {
        private int _sum;

        /// <summary>
        /// The sum stays within an int: 0 to 9,999 add up to 49,995,000, and 30 rounds to
        /// 1,499,850,000.
        /// </summary>
        public void OnEvent(int value1, bool value2) => _sum += value1;
    }

    private sealed class App : IInstaller
    {
        /// <summary>
        /// The scenes bind no Log themselves, so their services have to get it from this parent.
        /// </summary>
        public void InstallBindings(Bindings bind) => bind.Single<Log>().With(TextWriter.Null);
    }

    /// <summary>Every binding is a class of its own, as in a real scene, and all are made when it opens.</summary>
    private sealed class Scene(int number) : IInstaller
    {
        /// <summary>
        /// 21 types make 441 pairs, enough for two scenes of 200 but not for a third. All are value
        /// types, for which the runtime compiles generic code separately instead of sharing it.
        /// </summary>
        private static readonly Type[] Kinds =
        [
            typeof(int), typeof(uint), typeof(long), typeof(ulong), typeof(short), typeof(ushort), typeof(byte), typeof(sbyte),
            typeof(float), typeof(double), typeof(char), typeof(bool), typeof(decimal), typeof(Guid), typeof(DateTime),
            typeof(TimeSpan), typeof(DateOnly), typeof(TimeOnly), typeof(Half), typeof(Index), typeof(Range),
        ];

        /// <summary>
        /// The full name is needed because plain Bindings would mean the constant of ShellBench
        /// here. The lookup by name alone expects a single public Eager.
        /// </summary>
        private static readonly MethodInfo Eager = typeof(Bindings).GetMethod(nameof(GoldenApples.Composition.Bindings.Eager))!;

        public void InstallBindings(Bindings bind)
        {
            foreach (var service in Kinds.SelectMany(a => Kinds.Select(b => typeof(Service<,>).MakeGenericType(a, b)))
                .Skip(number * ShellBench.Bindings).Take(ShellBench.Bindings))
            {
                Eager.MakeGenericMethod(service).Invoke(bind, null);
            }
        }
    }

    private sealed class Service<TA, TB>(Log log) : IInitializable
    {
        public void Initialize() => _ = log;
    }
}
