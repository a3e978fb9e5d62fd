using System.Numerics;

namespace Engine.Navigation;

/// <summary>A box that closes the ways through it while it is switched on, wherever its object is.</summary>
public sealed class NavObstacle : Component
{
    private NavWorld? _world;

    /// <summary>The box's middle in the object's own space.</summary>
    public Vector3 Center { get; init; }

    public Vector3 Size { get; init; } = Vector3.One;

    /// <summary>The spots it closes now.</summary>
    internal List<int> Spots { get; } = [];

    internal int PoseVersion { get; set; }

    protected override void OnEnable()
    {
        _world = NavWorld.Of(Runtime);
        _world.Obstacles.Add(this);
        _world.Place(this);
    }

    protected override void OnDisable()
    {
        if (_world is not null)
        {
            _world.Obstacles.Remove(this);
            _world.Lift(this);
        }
    }
}
