using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Inventory;

namespace GoldenApples.Enemies;

/// <summary>Traps that the player carries and that do something where he leaves them.</summary>
public sealed class TrapsInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Instance(new ItemBody(ItemType.IceTrap, () => new IceTrap()));
        bind.Instance(new ItemBody(ItemType.ElectroTrap, () => new ElectroTrap()));
        bind.Instance(new ItemBody(ItemType.SoundTrap, () => new SoundTrap()));
    }
}
