/*
 * Registers, by ItemType, how to make the object behind each tool, its ammunition and the battery,
 * and adds the supply of batteries and the templates of the shots.
 */
using GoldenApples.Composition;
using GoldenApples.Config;

namespace GoldenApples.Inventory;

/// <summary>Tools that do something in the player's hands, and the batteries some of them need.</summary>
public sealed class GunsInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Instance(new ItemBody(ItemType.Apple, () => new Apple()));
        bind.Instance(new ItemBody(ItemType.Battery, () => new Battery()));
        bind.Instance(new ItemBody(ItemType.StickyBullet, () => new StickyBullet()));
        bind.Instance(new ItemBody(ItemType.Blaster, () => new Blaster()));
        bind.Instance(new ItemBody(ItemType.Shocker, () => new Shocker()));
        bind.Instance(new ItemBody(ItemType.AppleGun, () => new AppleGun()));
        // The type named Gun is the sticky gun; StickyGun hands the same type to its base, and the
        // two must agree.
        bind.Instance(new ItemBody(ItemType.Gun, () => new StickyGun()));
        bind.Instance(new ItemBody(ItemType.GlueGun, () => new GlueGun()));
        bind.Instance(new ItemBody(ItemType.GravityGun, () => new GravityGun()));
        bind.Single<BatterySupply>();
        foreach (var shot in GunShots.Templates)
        {
            bind.Instance(shot);
        }
    }
}
