using System.Numerics;

namespace Engine.Navigation;

/// <summary>Ground for ways that isn't solid, such as the face of water.</summary>
public sealed class NavSurface(Vector3[] vertices, int[] triangles, string area) : Component
{
    private NavWorld? _world;

    public Vector3[] Vertices => vertices;

    public int[] Triangles => triangles;

    public string Area => area;

    protected override void OnEnable()
    {
        _world = NavWorld.Of(Runtime);
        _world.Surfaces.Add(this);
    }

    protected override void OnDisable() => _world?.Surfaces.Remove(this);
}
