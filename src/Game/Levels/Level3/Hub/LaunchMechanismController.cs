using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Composition;
using GoldenApples.Sound;
using GoldenApples.World;

namespace GoldenApples.Levels.Level3;

/// <summary>A button that opens a chest with three corners, in which the alien tablet stands.</summary>
/// <param name="cap">The chest's lid.</param>
/// <param name="tablet">Within reach only while the lid is open.</param>
/// <param name="sparks">Where it flashes once the tablet is out.</param>
public sealed class LaunchMechanismController(SceneObject cap, DummyTablet tablet, SceneObject sparks) : HouseThing
{
    private const float Open = 105;
    private const float Rise = 0.42f;

    private static readonly ParticleStyle ElectricEffect = new()
    {
        Shape = ParticleShape.Star, Rate = 60, Burst = 30, Duration = 1.6f, Life = new Vector2(0.2f, 0.5f), Speed = new Vector2(1, 3.4f), Spread = 80,
        Size = new Vector2(0.12f, 0.02f), Pull = new Vector3(0, -5, 0), Start = Color.Hex("#d9ffff"), End = Color.Hex("#38c8ff").WithAlpha(0), Shines = true,
    };

    private Tweener _tweens = null!;
    private Quaternion _closed;
    private Vector3 _stand;

    public event Action? OnLaunchMechanismOpened;

    public bool IsTriangleChestOpened { get; private set; }

    [Inject]
    public void InstallBindings(Tweener tweens) => _tweens = tweens;

    /// <summary>With a flash, the chest with the player's things gives way.</summary>
    public void UnlockChest(ChestInventoryController chest)
    {
        chest.IsLocked = false;
        sparks.Add(new Particles(ElectricEffect));
        Sound(Clips.SparkAndStop);
    }

    protected override void OnCreate() => (_closed, _stand) = (cap.LocalRotation, tablet.Object.Position);

    protected override void Use()
    {
        IsTriangleChestOpened = !IsTriangleChestOpened;
        tablet.Object.Require<BoxCollider>().Enabled = IsTriangleChestOpened;
        _tweens.KillAllOf(tablet.Object);
        _ = _tweens.Move(tablet.Object, _stand + new Vector3(0, IsTriangleChestOpened ? Rise : 0, 0), 1.2f).Ease(Ease.InOutSine);
        Sound(IsTriangleChestOpened ? Clips.HubBoxOpen : Clips.HubBoxClose);
        _tweens.KillAllOf(cap);
        _ = _tweens.RotateLocal(cap, _closed * Turn.Euler(IsTriangleChestOpened ? Open : 0, 0, 0), 1).Ease(Ease.InOutSine);
        if (IsTriangleChestOpened)
        {
            OnLaunchMechanismOpened?.Invoke();
        }
    }
}

/// <summary>The alien tablet as it stands there. Who takes it has it for good.</summary>
public sealed class DummyTablet : Controls.Usable
{
    protected override void Use() => Object.Active = false;
}
