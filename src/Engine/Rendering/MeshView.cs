using System.Numerics;
using Engine.Animation;
using Engine.Models;

namespace Engine.Rendering;

/// <summary>Shows triangles where its object stands. Without a window it is plain data.</summary>
public sealed class MeshView : Component
{
    private readonly Func<Geometry> _build;
    private Geometry? _geometry;

    public MeshView(params IReadOnlyList<MeshPart> parts)
        : this(() => Build(parts))
    {
    }

    internal MeshView(Func<Geometry> build) => _build = build;

    /// <summary>Takes the place of the model's own picture where it has one.</summary>
    public Texture? Picture { get; set; }

    /// <summary>Off for what shall throw no shadow.</summary>
    public bool ThrowsShadow { get; set; } = true;

    /// <summary>A camera in whose picture only the shadow is to be seen, for what a player wears himself.</summary>
    public Camera? HiddenFrom { get; set; }

    /// <summary>What the mesh is called in its model.</summary>
    public string Name { get; init; } = "";

    /// <summary>Metres from which on nobody misses it, for things that are seen through windows at best.</summary>
    public float Reach { get; set; } = float.MaxValue;

    /// <summary>Packed for the card when first drawn.</summary>
    internal Geometry Geometry => _geometry ??= _build();

    internal Skin? Skin { get; init; }

    internal Skeleton? Skeleton { get; init; }

    internal ViewState State { get; } = new();

    /// <summary>Adds the corners of all triangles, three each, in the object's space at rest.</summary>
    public void CopyTriangles(List<Vector3> into)
    {
        foreach (var section in Geometry.Sections)
        {
            Copy(section, into);
        }
    }

    /// <summary>Adds only those that one can't look through, and twice those that are seen from both sides.</summary>
    public void CopyOpaque(List<Vector3> into)
    {
        foreach (var section in Geometry.Sections.Where(static section => section.Surface is not (Surface.Glass or Surface.Water)))
        {
            Copy(section, into);
            if (section.DoubleSided)
            {
                var first = into.Count;
                Copy(section, into);
                into.Reverse(first, into.Count - first);
            }
        }
    }

    protected override void OnEnable() => Runtime.Single<Stage>().Add(this);

    protected override void OnDisable() => Runtime.Single<Stage>().Remove(this);

    private void Copy(in Geometry.Section section, List<Vector3> into)
    {
        foreach (var index in Geometry.Indices.AsSpan(section.First, section.Count))
        {
            into.Add(Geometry.Vertices[index].Position);
        }
    }

    private static Geometry Build(IReadOnlyList<MeshPart> parts)
    {
        var builder = new GeometryBuilder();
        foreach (var part in parts)
        {
            builder.Add(part, Matrix4x4.Identity);
        }

        return builder.Build(static _ => null);
    }
}
