using System.Numerics;

namespace Engine.Navigation;

/// <summary>
/// A way off the ground: a jump, a climb, a dive. It begins at its object and leads to another; ways use it while it is
/// switched on. Who comes to it stops there until the crossing is done, see <see cref="NavAgent.CompleteLink"/>.
/// </summary>
public sealed class NavLink : Component
{
    private NavWorld? _world;

    public required SceneObject To { get; init; }

    /// <summary>The kind of ground it counts as.</summary>
    public string Area { get; init; } = "";

    public bool BothWays { get; init; } = true;

    public Vector3 StartPoint => Object.Position;

    public Vector3 EndPoint => To.Position;

    internal int AreaIndex { get; private set; }

    protected override void OnEnable()
    {
        _world = NavWorld.Of(Runtime);
        AreaIndex = _world.Areas[Area];
        _world.Links.Add(this);
        _world.RefreshLinks();
    }

    protected override void OnDisable()
    {
        _world?.Links.Remove(this);
        _world?.RefreshLinks();
    }
}
