/*
 * A press with shots left fires and spends one; a press on an empty magazine spends a battery and
 * starts a reload, which fills the magazine at its end. Keep is the one way to change the count
 * after OnCreate, as it also stores it under the subclass's key and shows it. A _reload that isn't
 * null marks a running reload. Blaster and Shocker supply bullet, sound and lamps, and GunCharges
 * deletes their stored shots in any mode but Ghost.
 */
using Engine;
using Engine.Audio;
using Engine.Rendering;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Sound;

namespace GoldenApples.Inventory;

/// <summary>A gun that takes a battery for a few shots. It keeps them from level to level.</summary>
public abstract class ChargedGun(ItemType itemType, int magazine, string savedShots, float reloadSeconds) : Gun(itemType, fireRate: 2)
{
    protected const float BulletSpeed = 40;

    private BatterySupply _batteries = null!;
    private Routine? _reload;

    public int ShotsLeft { get; private set; }

    /// <summary>It is empty, and the player has nothing to charge it with.</summary>
    public bool NeedsBattery => ShotsLeft < 1 && IsReady && !_batteries.HasAny;

    /// <summary>
    /// An empty gun counts as ready, since the press that finds it empty is what starts the reload.
    /// </summary>
    protected override bool IsReady => _reload is null;

    [Inject]
    public void InstallBatteries(BatterySupply batteries) => _batteries = batteries;

    public override void UpdateHud(InputSystem inputSystem) =>
        inputSystem.SpecialButtonState = ShotsLeft > 0 ? SpecialButtonStates.Fire : _batteries.HasAny ? SpecialButtonStates.ReloadGun : SpecialButtonStates.Inactive;

    public override void OnTookInHands()
    {
        base.OnTookInHands();
        _batteries.Follow(true);
        // Has to be undone in OnRemoveFromHands, or a gun that was put away would go on answering
        // presses.
        InputSystem.OnPressInVain += Complain;
    }

    public override void OnRemoveFromHands()
    {
        base.OnRemoveFromHands();
        _batteries.Follow(false);
        InputSystem.OnPressInVain -= Complain;
    }

    /// <param name="charge">In shots; a fraction while it is being charged.</param>
    protected abstract void ShowCharge(float charge);

    protected abstract void ShootBullet();

    protected abstract Clips ChargeSound { get; }

    protected sealed override bool Shoot()
    {
        if (ShotsLeft < 1)
        {
            Reload();
            return false;
        }

        ShootBullet();
        Keep(ShotsLeft - 1);
        return true;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // The stored number is clamped, so one from outside the range can't give more shots than
        // the magazine holds or fewer than none.
        ShotsLeft = Math.Clamp(Runtime.Preferences.GetInt(savedShots), 0, magazine);
        ShowCharge(ShotsLeft);
    }

    /// <summary>Put away too early, it finishes by itself: the battery is spent already.</summary>
    protected override void OnDisable()
    {
        if (_reload is not null)
        {
            _reload = null;
            Keep(magazine);
        }
    }

    private void Complain()
    {
        // Reload is called here for its message: NeedsBattery means that there is nothing to
        // spend.
        if (NeedsBattery && !Player.ControlDisabled)
        {
            Reload();
        }
    }

    private void Reload()
    {
        if (!_batteries.TrySpend(ItemId))
        {
            Tell("NO_BATTERIES");
            return;
        }

        AudioSystem.PlaySound(ChargeSound);
        _reload = Run(async stop =>
        {
            for (var passed = 0f; passed < reloadSeconds; passed += Runtime.Clock.FrameSeconds)
            {
                // Only the display grows, while ShotsLeft stays 0 until the end. With a magazine
                // of 4 and 1.5 seconds, it shows 2 shots after 0.75 seconds.
                ShowCharge(magazine * passed / reloadSeconds);
                await Runtime.Waits.NextFrame(stop);
            }

            _reload = null;
            Keep(magazine);
            // Comes after Keep, because UpdateHud chooses the button by ShotsLeft.
            Player.InteractSystem.UpdateHud();
        });
    }

    private void Keep(int shots)
    {
        ShotsLeft = shots;
        Runtime.Preferences.Set(savedShots, shots);
        ShowCharge(shots);
    }
}

/// <summary>A new game begins with empty guns. A ghost borrows them as they are.</summary>
public sealed class GunCharges(Preferences preferences) : IStoryProgress
{
    public void Forget(DifficultyMode mode)
    {
        if (mode == DifficultyMode.Ghost)
        {
            return;
        }

        // Only the stored count goes. A gun reads it in OnCreate, so one that exists already keeps
        // its own.
        preferences.Delete(Blaster.SavedShots);
        preferences.Delete(Shocker.SavedShots);
    }
}

/// <summary>Freezes. Four lamps and a cold heart show its shots.</summary>
public sealed class Blaster() : ChargedGun(ItemType.Blaster, Magazine, SavedShots, reloadSeconds: 1.5f)
{
    public const int Magazine = 4;
    internal const string SavedShots = "BlasterShots";

    private Look? _core;

    protected override Clips ChargeSound => Clips.BlasterCharge;

    protected override void OnCreate()
    {
        // Found before the base runs, as that calls ShowCharge, and the core would miss its first
        // tint.
        _core = Object.Find("Core")?.Look();
        base.OnCreate();
    }

    protected override void ShowCharge(float charge)
    {
        Lamps.Show(charge);
        // The share runs from 0 to 1: with 2 of 4 shots the core is halfway between the two
        // colours.
        _core?.Tint = Color.Mix(Color.Hex("#39505c"), Color.White, charge / Magazine);
    }

    protected override void ShootBullet()
    {
        AudioSystem.PlaySound(Clips.BlasterShot);
        Launch(GunShots.Cryo, BulletSpeed);
        Player.Hands.Kick(0.5f);
    }
}

/// <summary>One bolt, then its lamp is red.</summary>
public sealed class Shocker() : ChargedGun(ItemType.Shocker, Magazine, SavedShots, reloadSeconds: 1)
{
    public const int Magazine = 1;
    internal const string SavedShots = "ShockerShots";

    protected override Clips ChargeSound => Clips.ShockerShot;

    protected override void ShowCharge(float charge) => Lamps.Show(charge, Color.Hex("#ff3b2a"), Color.Hex("#5dff4a"));

    protected override void ShootBullet()
    {
        Runtime.Find<Speakers>()?.Play("ShockerBolt", Muzzle.Position);
        Launch(GunShots.Lightning, BulletSpeed);
        Player.Hands.Kick(1);
    }
}
