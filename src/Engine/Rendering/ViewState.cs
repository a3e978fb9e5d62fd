/*
 * Keeps a moving thing's matrix, bounding sphere, look and bones between frames, and works each
 * out again only when the version it came from has changed. WorldPainter calls Refresh before it
 * tests whether a mesh is in view, and RefreshBones only for skinned meshes that pass.
 * WorldShader.Place then sends the results to the card.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Models;

namespace Engine.Rendering;

/// <summary>What the renderer remembers about a moving thing from frame to frame.</summary>
internal sealed class ViewState
{
    /// <summary>
    /// Starts at -1 to differ from any version counted from 0 up, so the first call fills
    /// everything.
    /// </summary>
    private int _poseVersion = -1;
    private int _looksVersion = -1;
    private int _bonesVersion = -1;
    private SceneObject? _parent;
    private Matrix4x4[] _palette = [];

    public Vector4[] Place { get; } = new Vector4[3];

    /// <summary>Three dot products for each joint.</summary>
    public Vector4[] Bones { get; private set; } = [];

    public Vector3 Center { get; private set; }

    public float Radius { get; private set; }

    public Look? Look { get; private set; }

    public MovingLight Light { get; } = new();

    /// <summary>The nearest look at or above an object.</summary>
    public static Look? FindLook(SceneObject from)
    {
        for (var o = from; o is not null; o = o.Parent)
        {
            if (o.Get<Look>() is { IsOn: true } look)
            {
                return look;
            }
        }

        return null;
    }

    public void Refresh(MeshView view, int looksVersion)
    {
        var target = view.Object;
        if (_poseVersion != target.PoseVersion)
        {
            _poseVersion = target.PoseVersion;
            var world = target.World;
            Rows(world, Place);
            var geometry = view.Geometry;
            Center = Vector3.Transform(geometry.Center, world);
            // Mirrored things have negative scales, hence Abs. Radius 0.5 at scale (1, -3, 2)
            // becomes 1.5, or 2.1 with a skin.
            var scale = Vector3.Abs(target.WorldScale);
            // A skinned mesh leaves its resting box, with arms and in leaps.
            Radius = geometry.Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)) * (view.Skin is null ? 1 : 1.4f);
        }

        // A new parent can bring another look without any look having changed.
        if (_looksVersion != looksVersion || _parent != target.Parent)
        {
            (_looksVersion, _parent) = (looksVersion, target.Parent);
            Look = FindLook(target);
        }
    }

    public void RefreshBones(Skin skin, Skeleton skeleton)
    {
        if (_bonesVersion == skeleton.Version)
        {
            return;
        }

        _bonesVersion = skeleton.Version;
        if (_palette.Length != skin.Joints.Length)
        {
            _palette = new Matrix4x4[skin.Joints.Length];
            Bones = new Vector4[skin.Joints.Length * 3];
        }

        skeleton.FillPalette(skin, _palette);
        for (var i = 0; i < _palette.Length; i++)
        {
            Rows(_palette[i], Bones.AsSpan(i * 3, 3));
        }
    }

    /// <summary>
    /// Each row dotted with (x, y, z, 1) gives one coordinate. Moved by 5 along x, the first row is
    /// (1, 0, 0, 5), and x = 2 becomes 7.
    /// </summary>
    private static void Rows(in Matrix4x4 m, Span<Vector4> to)
    {
        to[0] = new Vector4(m.M11, m.M21, m.M31, m.M41);
        to[1] = new Vector4(m.M12, m.M22, m.M32, m.M42);
        to[2] = new Vector4(m.M13, m.M23, m.M33, m.M43);
    }
}
