/*
 * Holds a local pose for each bone and derives from it, only when asked, matrices and rotations in
 * the space of the skeleton's object. Invalidate marks the pose as due; the next read or write of
 * a bone runs the posers through EnsurePosed, and Refresh recomputes the matrices if they are
 * stale. Setters pose first and write afterwards, so that a pending pose can't wipe out what they
 * wrote. MoveSockets brings attached objects after the bones.
 */
using System.Numerics;
using Engine.Models;

namespace Engine.Animation;

/// <summary>
/// The bones of a character. Animation poses them after the frame callbacks; whoever wants the last word writes in
/// its late frame. Bones are numbers, got once from <see cref="Find"/>.
/// </summary>
public sealed class Skeleton : Component
{
    /// <summary>
    /// Bone number by node index, −1 for nodes that are no bones.
    /// </summary>
    private readonly int[] _boneOfNode;
    private readonly Dictionary<string, int> _byName = [];
    private readonly List<(int Bone, SceneObject Object)> _sockets = [];
    private readonly Matrix4x4[] _matrices;
    private readonly Quaternion[] _turns;
    private readonly List<IPoser> _posers = [];
    private bool _stale = true;
    /// <summary>
    /// The posers have yet to run; true only while there is at least one.
    /// </summary>
    private bool _unposed;
    /// <summary>
    /// Set by Touch and cleared once the posers have run, so that later writes stand out as made by
    /// hand.
    /// </summary>
    private bool _written;
    private int _socketVersion = -1;

    internal Skeleton(Model model)
    {
        var isBone = new bool[model.Nodes.Count];
        foreach (var joint in model.Nodes.SelectMany(n => n.Skin?.Joints ?? []))
        {
            // Ancestors of joints become bones too, since a joint's place depends on them. A
            // marked node has its ancestors marked already, so the climb can stop there.
            for (var i = joint; i >= 0 && !isBone[i]; i = model.Nodes[i].Parent)
            {
                isBone[i] = true;
            }
        }

        Bones = [.. model.Nodes.Where(n => isBone[n.Index])];
        _boneOfNode = [.. isBone.Select(_ => -1)];
        for (var i = 0; i < Bones.Count; i++)
        {
            _boneOfNode[Bones[i].Index] = i;
            // Of several bones with one name, the first keeps it.
            _byName.TryAdd(Bones[i].Name, i);
        }

        Parents = [.. Bones.Select(b => b.Parent < 0 ? -1 : _boneOfNode[b.Parent])];
        Positions = [.. Bones.Select(b => b.Position)];
        Rotations = [.. Bones.Select(b => b.Rotation)];
        Scales = [.. Bones.Select(b => b.Scale)];
        _matrices = new Matrix4x4[Bones.Count];
        _turns = new Quaternion[Bones.Count];
    }

    /// <summary>Names and rest poses, parents before their children.</summary>
    public IReadOnlyList<ModelNode> Bones { get; }

    /// <summary>Grows whenever a bone moves within the skeleton.</summary>
    public int Version { get; private set; }

    internal int[] Parents { get; }

    internal Vector3[] Positions { get; }

    internal Quaternion[] Rotations { get; }

    internal Vector3[] Scales { get; }

    /// <summary>The bone's number, or −1.</summary>
    public int Find(string name) => _byName.GetValueOrDefault(name, -1);

    public int Require(string name) =>
        _byName.TryGetValue(name, out var bone)
            ? bone
            : throw new InvalidOperationException($"The skeleton of '{Object.Path}' has no bone '{name}'");

    public Quaternion GetLocalRotation(int bone)
    {
        EnsurePosed();
        return Rotations[bone];
    }

    public void SetLocalRotation(int bone, Quaternion rotation)
    {
        EnsurePosed();
        Rotations[bone] = rotation;
        Touch();
    }

    public Vector3 GetPosition(int bone) => Vector3.Transform(GetMatrix(bone).Translation, Object.World);

    public Quaternion GetRotation(int bone)
    {
        Refresh();
        return Object.Rotation * _turns[bone];
    }

    /// <summary>Turns a bone in the world; its children turn with it.</summary>
    public void SetRotation(int bone, Quaternion rotation)
    {
        EnsurePosed();
        var parent = Parents[bone];
        var above = parent < 0 ? Object.Rotation : GetRotation(parent);
        // World rotation is above * local, solved here for local. If above is 90° about Y and 120°
        // about Y is wanted, 30° is stored.
        Rotations[bone] = Quaternion.Normalize(Quaternion.Inverse(above) * rotation);
        Touch();
    }

    public void SetPosition(int bone, Vector3 position)
    {
        EnsurePosed();
        var parent = Parents[bone];
        var local = Object.ToLocalPoint(position);
        // From object space to the parent's: with an unturned, unscaled parent at (0, 1, 0), the
        // local point (0, 3, 0) is stored as (0, 2, 0). A parent matrix without an inverse, as
        // with a scale of 0, leaves the point in object space.
        Positions[bone] = parent >= 0 && Matrix4x4.Invert(GetMatrix(parent), out var inverse)
            ? Vector3.Transform(local, inverse)
            : local;
        Touch();
    }

    /// <summary>From the bone's space to that of the skeleton's object.</summary>
    public Matrix4x4 GetMatrix(int bone)
    {
        Refresh();
        return _matrices[bone];
    }

    /// <summary>The matrices that move a skinned mesh from its rest to its pose, one for each of the skin's joints.</summary>
    public void FillPalette(Skin skin, Span<Matrix4x4> palette)
    {
        Refresh();
        for (var i = 0; i < skin.Joints.Length; i++)
        {
            // The left matrix acts first: into the joint's space, then to its posed place. The
            // palette needs room for all of the skin's joints.
            palette[i] = skin.InverseBind[i] * _matrices[_boneOfNode[skin.Joints[i]]];
        }
    }

    /// <summary>An object that follows a bone, for what hangs on it: a hat, a thing in the hand.</summary>
    public SceneObject Socket(string name)
    {
        var bone = Require(name);
        foreach (var socket in _sockets)
        {
            if (socket.Bone == bone && !socket.Object.IsDestroyed)
            {
                return socket.Object;
            }
        }

        var made = Object.CreateChild(name);
        _sockets.Add((bone, made));
        // Placed at once, since MoveSockets does nothing until Version changes.
        Follow(bone, made);
        return made;
    }

    internal int BoneOf(ModelNode node) => _boneOfNode[node.Index];

    internal void Add(IPoser poser)
    {
        // Lowest order first, equals in the order they came: with 0, 10, 10 present, a new 10 goes
        // last and a 5 goes to index 1.
        var place = _posers.FindIndex(p => p.Order > poser.Order);
        _posers.Insert(place < 0 ? _posers.Count : place, poser);
        Invalidate();
    }

    internal void Remove(IPoser poser)
    {
        _posers.Remove(poser);
        Invalidate();
    }

    /// <summary>Has the pose made anew when someone next looks at it: unseen characters cost no work.</summary>
    internal void Invalidate()
    {
        _unposed = _posers.Count > 0;
        Touch();
    }

    internal void Rest()
    {
        for (var i = 0; i < Bones.Count; i++)
        {
            (Positions[i], Rotations[i], Scales[i]) = (Bones[i].Position, Bones[i].Rotation, Bones[i].Scale);
        }
    }

    /// <summary>What was written by hand holds for one frame.</summary>
    internal void BeginFrame()
    {
        if (_written)
        {
            _written = false;
            Invalidate();
            // Invalidate has set the flag again through Touch, so it must be cleared after the
            // call.
            _written = false;
        }
    }

    internal void MoveSockets()
    {
        if (_socketVersion == Version)
        {
            return;
        }

        _socketVersion = Version;
        for (var i = _sockets.Count - 1; i >= 0; i--)
        {
            var (bone, target) = _sockets[i];
            if (target.IsDestroyed)
            {
                _sockets.RemoveAt(i);
            }
            else if (target.Children.Count > 0 || target.Parts.Count > 0)
            {
                // Follow may run the posers, work that is spared when no socket has anything on
                // it.
                Follow(bone, target);
            }
        }
    }

    private void Touch()
    {
        _stale = true;
        _written = true;
        Version++;
    }

    private void EnsurePosed()
    {
        if (!_unposed)
        {
            return;
        }

        // Cleared before the posers run, or one that reads a bone would start them all over again.
        _unposed = false;
        // A first poser of order 0 or below starts from what the arrays hold; otherwise the rest
        // pose is laid down first.
        if (_posers[0].Order > 0)
        {
            Rest();
        }

        foreach (var poser in _posers)
        {
            poser.Pose();
            // A poser may have read a matrix, and so cleared the flag, before its last write.
            _stale = true;
        }

        // What the posers wrote doesn't count as written by hand, so BeginFrame need not undo it.
        _written = false;
    }

    protected override void OnEnable() => Animations.Of(this).Add(this);

    protected override void OnDisable() => Animations.Of(this).Remove(this);

    private void Follow(int bone, SceneObject target)
    {
        target.LocalPosition = GetMatrix(bone).Translation;
        target.LocalRotation = _turns[bone];
    }

    private void Refresh()
    {
        EnsurePosed();
        if (!_stale)
        {
            return;
        }

        _stale = false;
        // Parents stand before their children, so a parent's matrix is finished when it is needed.
        for (var i = 0; i < Parents.Length; i++)
        {
            var local = Matrix4x4.CreateFromQuaternion(Rotations[i]);
            if (Scales[i] != Vector3.One)
            {
                local = Matrix4x4.CreateScale(Scales[i]) * local;
            }

            // Put in after scale and rotation, so that a bone's own scale doesn't shift it.
            local.Translation = Positions[i];
            var parent = Parents[i];
            _matrices[i] = parent < 0 ? local : local * _matrices[parent];
            _turns[i] = parent < 0 ? Rotations[i] : _turns[parent] * Rotations[i];
        }
    }
}
