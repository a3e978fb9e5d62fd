/*
 * Blends sampled clips and held poses into one weighted sum per joint and lays the result over a
 * rig. Fit sets the size and Begin starts a pose; Add calls then gather sums, and LayOver writes
 * them and clears them for the next layer. CopyTo must run before LayOver, while the sums still
 * exist. Position, rotation and scale carry separate weights, so a clip that only rotates a joint
 * leaves its position alone. Sampling supplies the values between keys.
 */
using System.Numerics;
using Engine.Models;

namespace Engine.Animation;

/// <summary>Adds up clips by weight and lays the sum over a rig.</summary>
internal sealed class PoseSum
{
    /// <summary>
    /// Weighted sums, which become usable values only once divided by their weight or, for
    /// rotations, normalized.
    /// </summary>
    private Vector3[] _positions = [];
    private Vector4[] _rotations = [];
    private Vector3[] _scales = [];

    // Weights of position, rotation and scale.
    private Vector3[] _weights = [];
    /// <summary>
    /// Weights laid over the rig since Begin. They outlast the clearing after each layer, so the
    /// Has methods can answer for all layers together.
    /// </summary>
    private Vector3[] _touched = [];

    public void Fit(int joints)
    {
        // A change of size drops any sums gathered so far; the same size keeps them.
        if (_weights.Length != joints)
        {
            _positions = new Vector3[joints];
            _rotations = new Vector4[joints];
            _scales = new Vector3[joints];
            _weights = new Vector3[joints];
            _touched = new Vector3[joints];
        }
    }

    /// <summary>Forgets everything, also what was laid over a rig before.</summary>
    public void Begin()
    {
        Clear();
        Array.Clear(_touched);
    }

    /// <summary>
    /// True only after LayOver: values that are merely added, or masked out, don't count.
    /// </summary>
    public bool HasPosition(int joint) => _touched[joint].X > 0;

    public bool HasRotation(int joint) => _touched[joint].Y > 0;

    public bool HasScale(int joint) => _touched[joint].Z > 0;

    /// <param name="pinned">A joint whose way over the ground is left out, or −1.</param>
    public void Add(BoundClip bound, float seconds, float weight, int pinned = -1)
    {
        var tracks = bound.Clip.Tracks;
        for (var i = 0; i < tracks.Count; i++)
        {
            var joint = bound.Joints[i];
            // A negative index marks a track that has no joint in this rig.
            if (joint < 0)
            {
                continue;
            }

            var track = tracks[i];
            var had = _weights[joint];
            if (track.Positions.Length > 0)
            {
                var position = Sampling.At(track.PositionTimes, track.Positions, seconds);
                // X and Z stay at the first key while Y still follows the clip, so a hip keeps
                // bobbing without wandering off.
                if (joint == pinned)
                {
                    (position.X, position.Z) = (track.Positions[0].X, track.Positions[0].Z);
                }

                _positions[joint] += position * weight;
                had.X += weight;
            }

            if (track.Rotations.Length > 0)
            {
                var rotation = Sampling.At(track.RotationTimes, track.Rotations, seconds).AsVector4();
                // Opposite signs mean the same turn; summed, they would cancel out.
                _rotations[joint] += Vector4.Dot(_rotations[joint], rotation) < 0 ? rotation * -weight : rotation * weight;
                had.Y += weight;
            }

            if (track.Scales.Length > 0)
            {
                _scales[joint] += Sampling.At(track.ScaleTimes, track.Scales, seconds) * weight;
                had.Z += weight;
            }

            _weights[joint] = had;
        }
    }

    public void Add(PoseCopy pose, float weight)
    {
        // The rig may have grown since.
        for (var i = 0; i < Math.Min(_weights.Length, pose.Touched.Length); i++)
        {
            // Scaling by the stored weights keeps untouched parts out: a joint that was only
            // rotated adds nothing to position or scale.
            var share = pose.Touched[i] * weight;
            var rotation = pose.Rotations[i].AsVector4();
            _positions[i] += pose.Positions[i] * share.X;
            _rotations[i] += Vector4.Dot(_rotations[i], rotation) < 0 ? rotation * -share.Y : rotation * share.Y;
            _scales[i] += pose.Scales[i] * share.Z;
            _weights[i] += share;
        }
    }

    /// <summary>
    /// Stores averages together with their weights, so that adding the copy later acts like adding
    /// the clips it came from.
    /// </summary>
    public void CopyTo(PoseCopy copy)
    {
        copy.Fit(_weights.Length);
        for (var i = 0; i < _weights.Length; i++)
        {
            var had = _weights[i];
            copy.Positions[i] = had.X > 0 ? _positions[i] / had.X : default;
            copy.Rotations[i] = had.Y > 0 ? Vector4.Normalize(_rotations[i]).AsQuaternion() : default;
            copy.Scales[i] = had.Z > 0 ? _scales[i] / had.Z : default;
            // Capped at 1, so a joint moved by two tracks at full weight counts once, not twice,
            // when the copy is faded.
            copy.Touched[i] = Vector3.Min(had, Vector3.One);
        }
    }

    /// <summary>Lays the sum over what the rig has, and begins a new sum. Joints that no clip moved stay as they are.</summary>
    public void LayOver(Rig rig, float weight, bool[]? mask)
    {
        for (var i = 0; i < _weights.Length; i++)
        {
            if (mask is not null && !mask[i])
            {
                continue;
            }

            var had = _weights[i];
            if (had.X > 0)
            {
                // Dividing gives the average of the clips, and the summed weight decides how far
                // it replaces the rig's value. Weights of 0.25 and 0.5 leave a quarter of what was
                // there; sums above 1 count as 1.
                rig.Positions[i] = Vector3.Lerp(rig.Positions[i], _positions[i] / had.X, Math.Min(had.X, 1) * weight);
            }

            if (had.Y > 0)
            {
                var rotation = Vector4.Normalize(_rotations[i]).AsQuaternion();
                var share = Math.Min(had.Y, 1) * weight;
                // At practically full share the old rotation is replaced without being read.
                rig.Rotations[i] = share > 0.999f ? rotation : Quaternion.Lerp(rig.Rotations[i], rotation, share);
            }

            if (had.Z > 0)
            {
                rig.Scales[i] = Vector3.Lerp(rig.Scales[i], _scales[i] / had.Z, Math.Min(had.Z, 1) * weight);
            }

            _touched[i] += had;
        }

        Clear();
    }

    private void Clear()
    {
        Array.Clear(_positions);
        Array.Clear(_rotations);
        Array.Clear(_scales);
        Array.Clear(_weights);
    }
}

/// <summary>A pose held still, to fade away from.</summary>
internal sealed class PoseCopy
{
    public Vector3[] Positions { get; private set; } = [];

    public Quaternion[] Rotations { get; private set; } = [];

    public Vector3[] Scales { get; private set; } = [];

    public Vector3[] Touched { get; private set; } = [];

    /// <summary>
    /// Old contents remain if the size matches; CopyTo overwrites every entry anyway.
    /// </summary>
    public void Fit(int joints)
    {
        if (Positions.Length != joints)
        {
            Positions = new Vector3[joints];
            Rotations = new Quaternion[joints];
            Scales = new Vector3[joints];
            Touched = new Vector3[joints];
        }
    }
}

/// <summary>Values between keys.</summary>
internal static class Sampling
{
    public static Vector3 At(float[] times, Vector3[] values, float seconds)
    {
        var (key, share) = Find(times, seconds);
        // A share of 0 must not touch the next key, since the key may be the last one.
        return share == 0 ? values[key] : Vector3.Lerp(values[key], values[key + 1], share);
    }

    public static Quaternion At(float[] times, Quaternion[] values, float seconds)
    {
        var (key, share) = Find(times, seconds);
        // Blends the four components and restores unit length. No sign is flipped here, so
        // neighbouring keys need matching signs to take the short way.
        return share == 0
            ? values[key]
            : Vector4.Normalize(Vector4.Lerp(values[key].AsVector4(), values[key + 1].AsVector4(), share)).AsQuaternion();
    }

    public static float At(Curve curve, float seconds)
    {
        // Only curves may be empty; for tracks, PoseSum checks the length before it samples.
        if (curve.Times.Length == 0)
        {
            return 0;
        }

        var (key, share) = Find(curve.Times, seconds);
        return share == 0 ? curve.Values[key] : float.Lerp(curve.Values[key], curve.Values[key + 1], share);
    }

    /// <summary>The key before a moment, and how far it is to the next one.</summary>
    private static (int Key, float Share) Find(float[] times, float seconds)
    {
        var last = times.Length - 1;
        // These two checks also settle a single key, and leave only moments strictly between first
        // and last, which keeps the division and both loops below in range.
        if (seconds <= times[0])
        {
            return (0, 0);
        }

        if (seconds >= times[last])
        {
            return (last, 0);
        }

        // Baked keys lie evenly, so the first guess is right nearly always.
        var key = Math.Min((int)((seconds - times[0]) / (times[last] - times[0]) * last), last - 1);
        // With keys at 0, 1, 2 and 4, the moment 2.5 gives 2.5 / 4 * 3 = 1.875, so the guess is
        // key 1. The second loop moves on to key 2, and the share becomes 0.5 / 2 = 0.25.
        while (times[key] > seconds)
        {
            key--;
        }

        // Stepping on equality too passes over keys with the same time: the last of them wins, and
        // the divisor below is never zero.
        while (times[key + 1] <= seconds)
        {
            key++;
        }

        return (key, (seconds - times[key]) / (times[key + 1] - times[key]));
    }
}
