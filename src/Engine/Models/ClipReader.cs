/*
 * Turns one glTF animation into a Clip: its channels become tracks, one for each target node, and
 * its extras supply looping, speed, events and curves. Read is the way in; it hands each node's
 * channels to ReadTrack, which sorts them by kind and has Keys flatten each sampler into arrays of
 * times and values. Cubic and stepped keys are rewritten on the way, so that a player only has to
 * blend in straight lines. An extras value of the wrong shape throws, and ModelFiles then treats
 * the whole model as damaged.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using SharpGLTF.Schema2;
using GltfAnimation = SharpGLTF.Schema2.Animation;

namespace Engine.Models;

internal static class ClipReader
{
    // Curved keys become straight ones this close together.
    private const float SampleSeconds = 1f / 30;

    public static Clip Read(GltfAnimation animation)
    {
        var extras = animation.Extras as JsonObject;
        // Seconds is at least 0.001, even when a clip has one key at time 0. Without an extras
        // object, the clip doesn't loop, has speed 0 and has neither events nor curves. Events are
        // sorted here, and those with equal times keep the file's order.
        return new Clip
        {
            Name = animation.Name ?? $"Clip{animation.LogicalIndex}",
            Seconds = Math.Max(animation.Duration, 1e-3f),
            Tracks = [.. animation.Channels
                .Where(c => c.TargetNode is not null)
                .GroupBy(c => c.TargetNode)
                .Select(g => ReadTrack(g.Key.Name, g))],
            Loops = extras?["loop"] is { } loop && loop.ToString() is "1" or "true",
            Speed = extras?["speed"]?.GetValue<float>() ?? 0,
            Events = [.. (extras?["events"] as JsonArray ?? [])
                .Select(e => new ClipEvent(e!["time"]!.GetValue<float>(), e["name"]!.GetValue<string>()))
                .OrderBy(e => e.Seconds)],
            Curves = (extras?["curves"] as JsonObject ?? []).ToDictionary(c => c.Key, c => ReadCurve((JsonArray)c.Value!)),
        };
    }

    /// <summary>
    /// Each key is a pair of time and value: [[0, 1], [0.5, 3]] gives the times 0, 0.5 and the
    /// values 1, 3. The order stays as written.
    /// </summary>
    private static Engine.Models.Curve ReadCurve(JsonArray keys) => new(
        [.. keys.Select(k => k![0]!.GetValue<float>())],
        [.. keys.Select(k => k![1]!.GetValue<float>())]);

    private static Track ReadTrack(string name, IEnumerable<AnimationChannel> channels)
    {
        (float[] Times, Vector3[] Values) positions = ([], []), scales = ([], []);
        (float[] Times, Quaternion[] Values) rotations = ([], []);
        foreach (var channel in channels)
        {
            // Other kinds of channel, such as morph weights, match no case and are dropped.
            switch (channel.TargetNodePath)
            {
                case PropertyPath.translation:
                    positions = Keys(channel.GetTranslationSampler());
                    break;
                case PropertyPath.scale:
                    scales = Keys(channel.GetScaleSampler());
                    break;
                case PropertyPath.rotation:
                    rotations = Keys(channel.GetRotationSampler());
                    break;
            }
        }

        // Neighbours on the same side of the sphere can be blended without a further look.
        for (var i = 1; i < rotations.Values.Length; i++)
        {
            // A quaternion and its negative are the same rotation, but blending across a negative
            // dot product takes the long way round. Each key is compared with its already turned
            // neighbour: w values of 1, -0.9, -0.8 on one axis end as 1, 0.9, 0.8.
            if (Quaternion.Dot(rotations.Values[i - 1], rotations.Values[i]) < 0)
            {
                rotations.Values[i] = -rotations.Values[i];
            }
        }

        return new Track
        {
            Node = name,
            PositionTimes = positions.Times,
            Positions = positions.Values,
            RotationTimes = rotations.Times,
            Rotations = rotations.Values,
            ScaleTimes = scales.Times,
            Scales = scales.Values,
        };
    }

    private static (float[] Times, T[] Values) Keys<T>(IAnimationSampler<T> sampler)
    {
        var times = new List<float>();
        var values = new List<T>();
        if (sampler.InterpolationMode == AnimationInterpolationMode.CUBICSPLINE)
        {
            var curve = sampler.CreateCurveSampler();
            var keys = sampler.GetCubicKeys().Select(k => k.Key).ToArray();
            var (first, last) = (keys[0], keys[^1]);
            // Rounding up keeps steps no longer than SampleSeconds: keys from 0 to 0.05 s give
            // 1.5, so 2 steps, with samples at 0, 0.025 and 0.05.
            var count = (int)MathF.Ceiling((last - first) / SampleSeconds);
            for (var i = 0; i <= count; i++)
            {
                // With a single key the count is 0, and the division would give NaN.
                times.Add(count == 0 ? first : first + ((last - first) * i / count));
                values.Add(curve.GetPoint(times[^1]));
            }
        }
        else
        {
            foreach (var (time, value) in sampler.GetLinearKeys())
            {
                // A stepped key holds its value until the next one. Repeating the old value just
                // before the new key keeps that under straight blending: A at 0 and B at 1 become
                // A at 0, A at 0.9999, B at 1.
                if (sampler.InterpolationMode == AnimationInterpolationMode.STEP && values.Count > 0)
                {
                    times.Add(time - 1e-4f);
                    values.Add(values[^1]);
                }

                times.Add(time);
                values.Add(value);
            }
        }

        return ([.. times], [.. values]);
    }
}
