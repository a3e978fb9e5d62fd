using Engine;
using GoldenApples.Composition;
using GoldenApples.Enemies;

namespace GoldenApples.Skins;

/// <summary>Lets the neighbour of a level wear what the player chose, also when he chooses anew.</summary>
public sealed class NeighborDresser(SkinsController skinsController, LevelSpawnController people) : IInitializable, IDisposable
{
    private Skin? _worn;

    public void Initialize()
    {
        people.OnSpawnCompleted += Dress;
        Skin.OnSkinSelected += DressAs;
        Dress();
    }

    public void Dispose()
    {
        people.OnSpawnCompleted -= Dress;
        Skin.OnSkinSelected -= DressAs;
    }

    private void DressAs(Skin skin) => Dress();

    private void Dress()
    {
        var skin = skinsController.GetSelectedSkin();
        if (Neighbor.Current is not { } neighbor || skin == _worn || (_worn is null && skin.Rarity == Config.SkinRarity.DEFAULT))
        {
            return;
        }

        _worn = skin;
        var old = (Component)neighbor.CharacterSkin;
        neighbor.CharacterSkin = neighbor.Scene.Assemble(() => CharacterSkin.Dress(neighbor.Object, skin.Model));
        old.Object.Destroy();
    }
}
