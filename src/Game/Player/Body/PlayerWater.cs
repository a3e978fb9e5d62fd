using Engine;
using Engine.Physics;
using GoldenApples.App;

namespace GoldenApples.Player;

/// <summary>Knows how high the water stands where the player is.</summary>
public sealed class PlayerWater : Component, ITriggerEnter, ITriggerExit
{
    private readonly List<Collider> _pools = [];

    /// <summary>The height of the water's surface, or endlessly far below.</summary>
    public float Surface
    {
        get
        {
            var highest = float.NegativeInfinity;
            foreach (var pool in _pools)
            {
                if (pool.IsOn)
                {
                    highest = MathF.Max(highest, pool.WorldCenter.Y + (pool.Object.WorldScale.Y / 2));
                }
            }

            return highest;
        }
    }

    public void TriggerEnter(Collider own, Collider other)
    {
        if (other.Object.Tag == Const.POOL_AREA && !_pools.Contains(other))
        {
            _pools.Add(other);
        }
    }

    public void TriggerExit(Collider own, Collider other) => _pools.Remove(other);
}
