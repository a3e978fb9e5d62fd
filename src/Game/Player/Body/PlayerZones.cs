using Engine;
using Engine.Physics;
using GoldenApples.Common;

namespace GoldenApples.Player;

/// <summary>Knows in which zones of the level the player stands.</summary>
public sealed class PlayerZones : Component, ITriggerEnter, ITriggerExit
{
    private readonly List<Collider> _inside = [];

    public event Action<SceneObject>? Entered;

    /// <summary>The height of the water's surface where the player is, or endlessly far below.</summary>
    public float WaterSurface
    {
        get
        {
            var highest = float.NegativeInfinity;
            foreach (var zone in _inside)
            {
                if (zone.IsOn && zone.Object.Tag == Const.POOL_AREA)
                {
                    highest = MathF.Max(highest, zone.WorldCenter.Y + (zone.Object.WorldScale.Y / 2));
                }
            }

            return highest;
        }
    }

    /// <summary>The height of the sill of the window that the player is at, or endlessly far above.</summary>
    public float WindowSill
    {
        get
        {
            var lowest = float.PositiveInfinity;
            foreach (var zone in _inside)
            {
                if (zone.IsOn && zone.Object.Tag == Const.HOUSE_WINDOW_AREA)
                {
                    lowest = MathF.Min(lowest, zone.WorldCenter.Y - (zone.Object.WorldScale.Y / 2));
                }
            }

            return lowest;
        }
    }

    /// <summary>True while he is in at least one zone of this tag, however they overlap.</summary>
    public bool IsIn(string tag)
    {
        foreach (var zone in _inside)
        {
            if (zone.IsOn && zone.Object.Tag == tag)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>True as soon as a shoulder is in it.</summary>
    public bool IsIn(Collider zone) => zone.IsOn && _inside.Contains(zone);

    public void TriggerEnter(Collider own, Collider other)
    {
        if (other.IsTrigger && !_inside.Contains(other))
        {
            _inside.Add(other);
            Entered?.Invoke(other.Object);
        }
    }

    public void TriggerExit(Collider own, Collider other) => _inside.Remove(other);

    /// <summary>Wherever he is switched on again, the zones there tell him anew.</summary>
    protected override void OnDisable() => _inside.Clear();
}
