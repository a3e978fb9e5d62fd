/*
 * Shoots bullets out of the inventory: the item the player owns becomes the projectile. Shoot
 * takes one, aims with the bullet's own fall and hands it to StickyBullet.Launch; from then on its
 * Frame advances the Flight until a hit. There it stuns what can be stunned, then either drops off
 * or stays stuck.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Player;
using GoldenApples.Sound;

namespace GoldenApples.Inventory;

/// <summary>Shoots sticky bullets, which stay where they hit and can be taken again.</summary>
public sealed class StickyGun() : Gun(ItemType.Gun, fireRate: 0.5f)
{
    private const float Speed = 40;

    private ItemsHolder _itemsHolder = null!;

    [Inject]
    public void InstallItems(ItemsHolder itemsHolder) => _itemsHolder = itemsHolder;

    public override void OnTookInHands()
    {
        base.OnTookInHands();
        ShowLeft();
    }

    protected override bool Shoot()
    {
        if (Mediator.GetItemByTypeFromInventory(ItemType.StickyBullet) is not { } item)
        {
            Tell("OUT_OF_BULLETS");
            // False keeps Gun.Fire from starting the wait between shots, so an empty press costs
            // no time.
            return false;
        }

        var bullet = (StickyBullet)Mediator.FindReference(item);
        var (from, velocity) = Aim(Speed, StickyBullet.Fall);
        Mediator.LetFly(bullet, from, velocity);
        bullet.Launch(velocity, Player.Body);
        AudioSystem.PlaySound(Clips.StickyGunShot);
        Player.Hands.Kick(0.4f);
        ShowLeft();
        return true;
    }

    /// <summary>
    /// Three bullets light the first three lamps; more bullets than lamps change nothing.
    /// </summary>
    private void ShowLeft() => Lamps.Show(_itemsHolder.GetItemsInInventoryByType(ItemType.StickyBullet).CountItems());
}

/// <summary>A dart with a suction cup. It stuns, and sticks to what doesn't run away.</summary>
public sealed class StickyBullet() : BackpackItem(ItemType.StickyBullet), IFrame
{
    internal const float Fall = 3;

    private readonly Flight _flight = new(0.03f, Fall);
    private bool _flies;

    public void Launch(Vector3 velocity, Body shooter)
    {
        _flies = true;
        // Flight alone is to move the bullet now, so its colliders go off and its body, if it has
        // one, turns kinematic until the hit.
        SetColliders(false);
        WorldItem.Rigidbody?.IsKinematic = true;
        _flight.Begin(Object, velocity, shooter);
    }

    public void Frame(float seconds)
    {
        if (!_flies || !_flight.Advance(Object, seconds, out var hit))
        {
            return;
        }

        _flies = false;
        SetColliders(true);
        Runtime.Find<Speakers>()?.Play("StickyHit", hit.Point);
        var target = hit.Object.GetInParents<IStunnable>();
        target?.Stun(StunType.Hit);
        if (target is not null || hit.Body is not null)
        {
            // What moves, or breaks, shakes it off.
            hit.Body?.AddImpulse(Object.Forward, hit.Point);
            WorldItem.Rigidbody?.IsKinematic = false;
            WorldItem.Rigidbody?.Velocity = hit.Normal * 1.5f;
        }
        else
        {
            // The body stays kinematic here, which holds the bullet in place, its front turned
            // into the surface.
            Object.Rotation = Turn.LookAlong(-hit.Normal);
        }
    }

    /// <summary>
    /// Only Launch sets it flying, so a bullet disabled in the air doesn't fly on when enabled
    /// again.
    /// </summary>
    protected override void OnDisable() => _flies = false;

    private void SetColliders(bool on)
    {
        foreach (var collider in Object.GetAllBelow<Collider>())
        {
            collider.Enabled = on;
        }
    }
}
