/*
 * Throws pooled missiles and keeps two countdowns, one between throws and one for the refill. A
 * caller checks CanShoot before Shoot, and IsReloading before Reload, as both throw an exception
 * otherwise. Frame runs the countdowns down, and the setters of the properties tell listeners and
 * fill the clip. The pool has to be injected and Initialize called before the first throw.
 */
using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Ui;

namespace GoldenApples.Shooter;

/// <summary>Throws missiles, needs a moment after each, and a longer one to fill up again when all are gone.</summary>
public sealed class Weapon : Component, IFrame
{
    private ViewPool _viewPool = null!;
    private WeaponConfig _config;

    public Signal CooldownChanged { get; set; } = new();

    public Signal MissilesCountChanged { get; set; } = new();

    public Signal ReloadTimeleftChanged { get; set; } = new();

    public Signal Reloading { get; set; } = new();

    public Signal Reloaded { get; set; } = new();

    /// <summary>Below 1 it never runs empty.</summary>
    public int ClipSize => _config.clipSize;

    /// <summary>
    /// Without a clip the count isn't looked at, and it may fall below 0.
    /// </summary>
    public bool CanShoot => Cooldown <= 0 && (ClipSize < 1 || MissilesCount != 0) && !IsReloading;

    public bool NeedReload => ClipSize >= 1 && MissilesCount == 0;

    public bool IsReloading => ReloadTimeleft > 0;

    public float CooldownNormalized => _config.cooldown > 0 ? Math.Clamp(Cooldown / _config.cooldown, 0, 1) : 0;

    public float ReloadTimeleftNormalized => _config.reloadDuration > 0 ? Math.Clamp(ReloadTimeleft / _config.reloadDuration, 0, 1) : 0;

    /// <summary>Seconds until the next throw.</summary>
    public float Cooldown
    {
        get;
        private set
        {
            if (field != value)
            {
                field = MathF.Max(0, value);
                CooldownChanged.Invoke();
            }
        }
    }

    public int MissilesCount
    {
        get;
        private set
        {
            if (field != value)
            {
                field = value;
                MissilesCountChanged.Invoke();
            }
        }
    }

    /// <summary>Seconds until it is full again.</summary>
    public float ReloadTimeleft
    {
        get;
        private set
        {
            field = MathF.Max(0, value);
            ReloadTimeleftChanged.Invoke();
            // Reaching zero is what fills the clip, whoever sets it. With a reloadDuration of 0,
            // Reload therefore fills it at once. The count is set first, so listeners of Reloaded
            // find a full clip.
            if (field <= 0)
            {
                MissilesCount = ClipSize;
                Reloaded.Invoke();
            }
        }
    }

    [Inject]
    public void InstallBindings(ViewPool viewPool) => _viewPool = viewPool;

    public void Initialize(WeaponConfig config)
    {
        _config = config;
        // This fills the clip and raises Reloaded, so the config has to be there before it and the
        // initial count has to come after it, or each start would be with a full clip.
        ReloadTimeleft = 0;
        MissilesCount = config.initialMissilesCount;
    }

    /// <summary>Throws something to where it is wanted.</summary>
    public void Shoot(Vector3 from, Vector3 to, Body? own)
    {
        if (!CanShoot)
        {
            throw new InvalidOperationException("Weapon cannot shoot");
        }

        var missile = _viewPool.Pop<Missile>(Missile.Kinds[Runtime.Random.Next(Missile.Kinds.Length)], from, Quaternion.Identity);
        missile.Throw(Object, Missile.Aim(from, to, _config.missileSpeed), _config.damage, own);
        MissilesCount--;
        Cooldown = _config.cooldown;
    }

    /// <summary>Lets something burst that nobody threw.</summary>
    public void Splash(Vector3 at) => Missile.Splash(_viewPool, at, Vector3.UnitY);

    public void Reload()
    {
        if (IsReloading)
        {
            throw new InvalidOperationException("Weapon cannot reload during reloading");
        }

        // Listeners are told before the countdown is set, so IsReloading is still false for them.
        Reloading.Invoke();
        ReloadTimeleft = _config.reloadDuration;
    }

    public void Frame(float seconds)
    {
        if (Cooldown > 0)
        {
            Cooldown -= seconds;
        }

        // The setter fills the clip and raises Reloaded at each assignment that ends at zero;
        // without this check that would happen every frame.
        if (IsReloading)
        {
            ReloadTimeleft -= seconds;
        }
    }
}
