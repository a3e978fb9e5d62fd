using Engine;
using Engine.Physics;
using GoldenApples.Inventory;

namespace GoldenApples.World;

/// <summary>Hangs before a door and says "no". Only a dart brings it down.</summary>
public sealed class ClosedSign : Component, IStunnable
{
    private Body _sign = null!;

    public event Action? OnSignDropped;

    public void Stun(StunType type)
    {
        if (type == StunType.Hit && _sign.IsKinematic)
        {
            _sign.IsKinematic = false;
            OnSignDropped?.Invoke();
        }
    }

    protected override void OnCreate()
    {
        _sign = Object.Require<Body>();
        _sign.IsKinematic = true;
    }
}
