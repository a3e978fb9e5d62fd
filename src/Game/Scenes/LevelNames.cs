using Engine;

namespace GoldenApples.Scenes;

public static class LevelNames
{
    /// <summary>The level that a scene shows. Its variants are named after it: "Level1_Vernak" is Level1 too.</summary>
    public static string LevelName(this Scene scene) => scene.Name.Split('_')[0];
}
