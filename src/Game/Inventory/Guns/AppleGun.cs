/*
 * Shooting takes two presses. With no apple in the funnel, Shoot calls Load, which hangs one under
 * _place and starts a short animation; a later press launches it. While _loading runs, IsReady is
 * false. PutBack parks an unshot apple again when the gun leaves the hands or is disabled.
 */
using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Sound;

namespace GoldenApples.Inventory;

/// <summary>
/// Shoots the player's apples. The first press lets one jump into the funnel, the next one shoots it; until then it stays
/// among his things.
/// </summary>
public sealed class AppleGun() : Gun(ItemType.AppleGun, fireRate: 0.5f)
{
    private const float Speed = 42;
    private const float SizeInFunnel = 0.75f;
    private const float RollSeconds = 0.85f;
    private const float CatchSeconds = 0.6f;

    private ItemsHolder _itemsHolder = null!;
    private SceneObject _place = null!;
    private BackpackItem? _apple;
    private Routine? _loading;

    /// <summary>
    /// Only a running animation blocks: before the first load _loading is null, which counts as
    /// ready.
    /// </summary>
    protected override bool IsReady => _loading is not { IsDone: false };

    [Inject]
    public void InstallItems(ItemsHolder itemsHolder) => _itemsHolder = itemsHolder;

    public override void OnTookInHands()
    {
        base.OnTookInHands();
        ShowLeft();
    }

    public override void OnRemoveFromHands()
    {
        base.OnRemoveFromHands();
        PutBack();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _place = Object.Find("apple") ?? Muzzle;
    }

    protected override void OnDisable() => PutBack();

    protected override bool Shoot()
    {
        // Meanwhile the player may have put it elsewhere.
        if (_apple is not { IsDestroyed: false } apple || apple.Object.Parent != _place)
        {
            Load();
            return false;
        }

        // Forgotten before it flies, so that PutBack leaves it alone and the next press loads
        // another.
        _apple = null;
        var (from, velocity) = Aim(Speed, -PhysicsWorld.Of(Runtime).Gravity.Y);
        apple.Object.LocalScale = Vector3.One;
        Mediator.LetFly(apple, from, velocity);
        AudioSystem.PlaySound(Clips.AppleGunShot);
        Player.Hands.Kick(0.8f);
        ShowLeft();
        return true;
    }

    private void Load()
    {
        if (_itemsHolder.TakeableItem(ItemType.Apple) is not { } item)
        {
            AudioSystem.PlaySound(Clips.AppleGunEmpty);
            Tell("OUT_OF_APPLES");
            return;
        }

        var apple = _apple = Mediator.FindReference(item);
        apple.Object.SetParent(_place, keepWorldPose: false);
        apple.Object.SetLayerBelow(Object.Layer);
        (apple.Object.LocalScale, apple.Object.LocalRotation) = (new Vector3(SizeInFunnel), Turn.Euler(90, 0, 0));
        // With its colliders off and its body kinematic, the apple is placed by Move alone and
        // bumps into nothing on its way.
        foreach (var collider in apple.Object.GetAllBelow<Collider>())
        {
            collider.Enabled = false;
        }

        apple.WorldItem.Rigidbody?.IsKinematic = true;
        apple.Object.Active = true;
        var high = Runtime.Random.Next(2) == 1;
        AudioSystem.PlaySound(high ? Clips.AppleGunHighCatch : Clips.AppleGunRoll);
        // Both paths end at zero, which is _place itself. A catch starts at (0.12, -0.15), is at
        // (0.06, 0.15) halfway and then sinks in; a roll starts 0.05 out and 0.07 up.
        _loading = Run(high ? cancel => Catch(apple.Object, cancel) : cancel => Roll(apple.Object, cancel));
    }

    /// <summary>It is thrown up and comes down in the funnel.</summary>
    private Task Catch(SceneObject apple, CancellationToken cancel) => Move(apple, CatchSeconds, cancel, part =>
        new Vector3(0.12f * (1 - part), (0.9f * part * (1 - part)) - (0.15f * (1 - part)), 0));

    /// <summary>It runs down around the funnel's wall.</summary>
    private Task Roll(SceneObject apple, CancellationToken cancel) => Move(apple, RollSeconds, cancel, part =>
    {
        // The angle grows with the square of the time, so the apple gets faster as its circle
        // narrows: 3.5 radians at half time, 14 at the end, a little over two turns.
        var (sin, cos) = MathF.SinCos(part * part * 14);
        return new Vector3(cos, 0, sin) * (0.05f * (1 - part)) + new Vector3(0, 0.07f * (1 - part), 0);
    });

    private async Task Move(SceneObject apple, float duration, CancellationToken cancel, Func<float, Vector3> place)
    {
        for (var passed = 0f; passed < duration; passed += Runtime.Clock.FrameSeconds)
        {
            apple.LocalPosition = place(passed / duration);
            await Runtime.Waits.NextFrame(cancel);
        }

        // The loop ends before place is asked for part 1, so the last step to the exact end is
        // made here.
        apple.LocalPosition = Vector3.Zero;
    }

    private void PutBack()
    {
        // An apple that was destroyed or hangs elsewhere by now is no longer the gun's to park; it
        // is only forgotten.
        if (_apple is { IsDestroyed: false } apple && apple.Object.Parent == _place)
        {
            // Undoes the funnel size, which the apple would otherwise keep when it is next seen.
            apple.Object.LocalScale = Vector3.One;
            KnownThings.Park(apple);
        }

        _apple = null;
    }

    private void ShowLeft() => Lamps.Show(_itemsHolder.GetItemsInInventoryByType(ItemType.Apple).CountItems());
}
