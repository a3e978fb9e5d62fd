using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Tweens;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.Inventory;
using GoldenApples.Ui;

namespace GoldenApples.World;

/// <summary>A chest of the player's own. Whatever he puts in is there again wherever he finds another one.</summary>
public sealed class Chest(SceneObject chestTopHolder) : Usable, IChest
{
    private const float OpenAngle = -90;
    private const float Height = 0.45f;

    private IWindowHandler _windowHandler = null!;
    private Tweener _tweens = null!;
    private Quaternion _closed;

    public event Action? OnChestOpened;

    public event Action? OnChestClosed;

    /// <summary>The first use shows how a chest is used.</summary>
    public bool IsTutorial { get; set; }

    [Inject]
    public void InstallBindings(IWindowHandler windowHandler, Tweener tweens) => (_windowHandler, _tweens) = (windowHandler, tweens);

    /// <summary>Makes a chest of the one below a lid, which turns on its origin.</summary>
    public static Chest Below(SceneObject lid)
    {
        var chest = lid.Scene.Create("Chest", lid.Parent);
        chest.Place(lid.Position, lid.Rotation);
        // A little wider than what is to be seen, so that hands find it wherever the player looks at it.
        var top = lid.Require<BoxCollider>();
        chest.Add(new BoxCollider
        {
            Center = top.Center - new Vector3(0, Height / 2, 0), Size = (top.Size + new Vector3(0, Height, 0)) * 1.03f,
        });
        return chest.Add(new Chest(lid));
    }

    public void AnimateOpen()
    {
        Turn(OpenAngle, 1.5f, Ease.OutBounce);
        OnChestOpened?.Invoke();
    }

    public void AnimateClose()
    {
        Turn(0, 1, Ease.OutBounce);
        OnChestClosed?.Invoke();
    }

    protected override void Use()
    {
        _windowHandler.OpenWindow(WindowType.ChestView, new ChestContractor.OpenData(this, IsTutorial && !IsInteracted));
    }

    protected override void OnCreate() => _closed = chestTopHolder.LocalRotation;

    // The game waits while the window is open.
    private void Turn(float angle, float seconds, Ease ease)
    {
        _tweens.KillAllOf(chestTopHolder);
        _tweens.RotateLocal(chestTopHolder, _closed * Engine.Turn.Euler(angle, 0, 0), seconds).Ease(ease).RealTime();
    }
}
