/*
 * Times the average frame with twenty walking characters, first with nothing here reading their
 * poses and then with one matrix read from each skeleton per frame. Rows is an iterator, so the
 * work runs as the caller asks for each row, and the runtime is disposed when the enumeration
 * ends.
 */
using System.Diagnostics;
using Engine;
using Engine.Animation;
using Engine.Models;

namespace Bench;

/// <summary>What walking people cost, seen and unseen.</summary>
internal static class AnimationBench
{
    private const int People = 20;
    private const int Frames = 300;

    public static IEnumerable<(string What, string Measured, string Aim)> Rows()
    {
        using var runtime = new Runtime();
        var scene = runtime.Scenes.Kept;
        var clips = runtime.LoadModel("models/characters/Clips.glb", "the bench").Clips;
        var graph = new AnimationGraph();
        graph.Layers[0].BlendBySpeed("Move", "Speed", "Idle", "Walk", "Run");
        var skeletons = new List<Skeleton>();
        for (var i = 0; i < People; i++)
        {
            var person = scene.PlaceModel("models/characters/Neighbour.glb").Root;
            person.Add(new Animator(graph, clips)).SetFloat("Speed", 2);
            skeletons.Add(person.Require<Skeleton>());
        }

        yield return ($"{People} people walking unseen", $"{Time(() => { }):0} µs a frame", "");
        yield return ($"{People} people walking in view", $"{Time(Look):0} µs a frame", "");

        void Look()
        {
            foreach (var skeleton in skeletons)
            {
                // The result is thrown away; asking for it is the only difference between the two
                // measurements.
                skeleton.GetMatrix(0);
            }
        }

        double Time(Action look)
        {
            // An equal run beforehand goes untimed, so that first-use costs such as JIT
            // compilation weigh less on the result.
            Run(Frames);
            var start = Stopwatch.GetTimestamp();
            Run(Frames);
            return Stopwatch.GetElapsedTime(start).TotalMicroseconds / Frames;

            void Run(int count)
            {
                for (var i = 0; i < count; i++)
                {
                    runtime.Frame(1 / 60f);
                    look();
                }
            }
        }
    }
}
