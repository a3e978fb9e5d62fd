/*
 * Gives animation one view of what it moves: parallel arrays of positions, rotations and scales,
 * indexed by joint. Rig.For picks the kind of rig, and Bind turns a clip's track names into joint
 * numbers. A SkeletonRig lends out the skeleton's own arrays, so a pose written there is already
 * in the bones. An ObjectRig keeps its arrays apart from the objects, so Write has to carry the
 * pose over.
 */
using System.Numerics;
using Engine.Models;

namespace Engine.Animation;

/// <summary>The joints that clips move: a skeleton's bones, or scene objects by name.</summary>
internal abstract class Rig
{
    public Vector3[] Positions { get; protected set; } = [];

    public Quaternion[] Rotations { get; protected set; } = [];

    public Vector3[] Scales { get; protected set; } = [];

    public int Count => Positions.Length;

    /// <summary>The joint of this name, or −1. A rig may grow by it.</summary>
    public abstract int Find(string name);

    /// <summary>True if the joint is one of the named ones or below one of them.</summary>
    public abstract bool IsWithin(int joint, string[] names);

    /// <summary>Puts every joint where it rests.</summary>
    public abstract void Rest();

    /// <summary>
    /// Find runs for each track in order, so Joints[i] belongs to Tracks[i]; on an ObjectRig this
    /// is also what makes the rig grow.
    /// </summary>
    public BoundClip Bind(Clip clip) => new(clip, [.. clip.Tracks.Select(t => Find(t.Node))]);

    public static Rig For(SceneObject target) =>
        target.Get<Skeleton>() is { } skeleton ? new SkeletonRig(skeleton) : new ObjectRig(target);
}

internal sealed class BoundClip(Clip clip, int[] joints)
{
    public Clip Clip => clip;

    /// <summary>A joint, or −1, for each track.</summary>
    public int[] Joints => joints;
}

internal sealed class SkeletonRig : Rig
{
    private readonly Skeleton _skeleton;

    public SkeletonRig(Skeleton skeleton)
    {
        _skeleton = skeleton;
        // The same arrays, not copies; the skeleton never replaces them, so they stay shared.
        Positions = skeleton.Positions;
        Rotations = skeleton.Rotations;
        Scales = skeleton.Scales;
    }

    public override int Find(string name) => _skeleton.Find(name);

    public override bool IsWithin(int joint, string[] names)
    {
        // Starts at the joint itself and climbs until the parent is −1; a joint of −1 gives false
        // at once.
        for (var i = joint; i >= 0; i = _skeleton.Parents[i])
        {
            if (names.Contains(_skeleton.Bones[i].Name))
            {
                return true;
            }
        }

        return false;
    }

    public override void Rest() => _skeleton.Rest();
}

internal sealed class ObjectRig(SceneObject root) : Rig
{
    private readonly List<SceneObject> _objects = [];
    /// <summary>
    /// Each object's local transform when Find first met it, at the same index as in _objects.
    /// </summary>
    private readonly List<(Vector3 Position, Quaternion Rotation, Vector3 Scale)> _rest = [];

    public override int Find(string name)
    {
        var target = root.Name == name ? root : root.Find(name);
        if (target is null)
        {
            return -1;
        }

        var joint = _objects.IndexOf(target);
        if (joint < 0)
        {
            joint = _objects.Count;
            _objects.Add(target);
            _rest.Add((target.LocalPosition, target.LocalRotation, target.LocalScale));
            // New arrays are built from the rest values: a pose laid before is lost, and
            // references to the old arrays go stale.
            Positions = [.. _rest.Select(r => r.Position)];
            Rotations = [.. _rest.Select(r => r.Rotation)];
            Scales = [.. _rest.Select(r => r.Scale)];
        }

        return joint;
    }

    public override bool IsWithin(int joint, string[] names)
    {
        // The climb goes on above root, so the names of its ancestors count too.
        for (var o = _objects[joint]; o is not null; o = o.Parent)
        {
            if (names.Contains(o.Name))
            {
                return true;
            }
        }

        return false;
    }

    public override void Rest()
    {
        for (var i = 0; i < _rest.Count; i++)
        {
            (Positions[i], Rotations[i], Scales[i]) = _rest[i];
        }
    }

    /// <summary>Moves the objects, each only in the ways in which a clip moved it.</summary>
    public void Write(PoseSum pose)
    {
        for (var i = 0; i < _objects.Count; i++)
        {
            // A destroyed object keeps its place in the list, since bound clips hold joints by
            // index.
            if (_objects[i].IsDestroyed)
            {
                continue;
            }

            if (pose.HasPosition(i))
            {
                _objects[i].LocalPosition = Positions[i];
            }

            if (pose.HasRotation(i))
            {
                _objects[i].LocalRotation = Rotations[i];
            }

            if (pose.HasScale(i))
            {
                _objects[i].LocalScale = Scales[i];
            }
        }
    }
}
