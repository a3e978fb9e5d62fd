using Engine;
using Engine.Models;
using GoldenApples.Composition;

namespace GoldenApples.Skins;

/// <summary>Puts up the look that the player chose for the neighbour's house.</summary>
public sealed class HouseSkinLoader(HouseSkinSavesHolder saves, Scene scene) : IInitializable
{
    public void Initialize() => saves.CallOnInit(LoadEquipped);

    private void LoadEquipped(Save.IDataHolder holder)
    {
        saves.Unregister(LoadEquipped);
        var id = saves.EquippedSkin ?? HouseSkinSavesHolder.SkinDefault;
        // The house as it is needs nothing put up.
        if (id == HouseSkinSavesHolder.SkinDefault)
        {
            return;
        }

        var model = $"models/houses/{id}.glb";
        if (scene.Runtime.Assets.Exists(model))
        {
            scene.PlaceModel(model);
        }
        else
        {
            scene.Runtime.Log.Warning($"Cannot find HouseSkinPrefab to load: {id}, force to default: {HouseSkinSavesHolder.SkinDefault}");
        }
    }
}
