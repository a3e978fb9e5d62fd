/*
 * Launches a blob at each shot and counts none; Shoot sets _sinceShot to zero, and Frame turns the
 * time since then into the place of the stick.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using GoldenApples.Config;

namespace GoldenApples.Inventory;

/// <summary>Never runs out, but its stick has to come forward again after every blob.</summary>
public sealed class GlueGun() : Gun(ItemType.GlueGun, FireRate), IFrame
{
    private const float FireRate = 2;
    private const float Speed = 16;
    private const float Feed = 0.07f;

    private SceneObject? _stick;
    private Vector3 _atRest;
    private float _sinceShot = FireRate;

    public void Frame(float seconds)
    {
        _sinceShot = MathF.Min(FireRate, _sinceShot + seconds);
        // Right after a shot the stick is 0.07 along Z from its rest, after one second 0.035, and
        // after two it is back.
        _stick?.LocalPosition = _atRest + (Vector3.UnitZ * (Feed * (1 - (_sinceShot / FireRate))));
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _stick = Object.Find("Stick");
        _atRest = _stick?.LocalPosition ?? default;
    }

    protected override bool Shoot()
    {
        Runtime.Find<Speakers>()?.Play("GlueShot", Muzzle.Position);
        Launch(GunShots.Blob, Speed);
        Player.Hands.Kick(0.3f);
        _sinceShot = 0;
        return true;
    }
}
