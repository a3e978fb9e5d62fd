using Engine;
using Engine.Models;
using GoldenApples.Enemies;
using GoldenApples.Scenes;

namespace GoldenApples.Skins;

/// <summary>The neighbour where he only acts: in films, in races, behind the menu.</summary>
public static class NeighborFigure
{
    /// <summary>His body in what he wears in this scene, with nothing that moves it.</summary>
    public static SceneObject PlaceNeighbor(this Scene scene, SceneObject? parent = null, string? name = null)
    {
        var skin = scene.OfType<SceneServices>().First().Context.Resolve<SkinsController>().GetSelectedSkin();
        var body = scene.PlaceModel(skin.Model, parent, name).Root;
        SkinPieces.PutAway(body);
        return body;
    }
}
