using Engine;
using Engine.Rendering;

namespace GoldenApples.Player;

/// <summary>Lets the world sway before the player's eyes, such as after a shock.</summary>
public sealed class DrunkEffect : Component, IFrame
{
    private const float timeToDrunkIn = 5;
    private const float timeToDrunkOut = 3;
    private const float maxDrunkMultiplayer = 1;

    private float _drunkMultiplayer;
    private float _speed;

    public bool IsDrunk => _drunkMultiplayer > 0 || _speed > 0;

    /// <summary>It comes slowly, and stays until <see cref="StartDrunkOut"/>.</summary>
    public void StartDrunkIn() => _speed = maxDrunkMultiplayer / timeToDrunkIn;

    public void StartDrunkOut() => _speed = -maxDrunkMultiplayer / timeToDrunkOut;

    /// <summary>Sways this much at once, from 0 to 1.</summary>
    public void SetDrunkMultiplayer(float value)
    {
        _drunkMultiplayer = Math.Clamp(value, 0, maxDrunkMultiplayer);
        Runtime.Single<Stage>().Wobble = _drunkMultiplayer;
    }

    public void Frame(float seconds)
    {
        if (IsDrunk)
        {
            SetDrunkMultiplayer(_drunkMultiplayer + (_speed * seconds));
        }
    }

    protected override void OnDisable()
    {
        _speed = 0;
        SetDrunkMultiplayer(0);
    }
}
