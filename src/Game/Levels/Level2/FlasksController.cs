using Engine;
using Engine.Animation;
using Engine.Models;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Enemies;
using GoldenApples.Skins;

namespace GoldenApples.Levels.Level2;

/// <summary>In every flask floats a small neighbour, each in another costume. Nobody has found out yet which one was first.</summary>
/// <param name="flasks">Where their feet are.</param>
public sealed class FlasksController(IReadOnlyList<SceneObject> flasks) : Component
{
    private const float Size = 0.29f;

    // As they stood when the lid was put on.
    private static readonly string[] Poses = ["Idle", "Happy", "Angry", "Greed", "Wonder"];

    private Wardrobe _wardrobe = null!;

    [Inject]
    public void InstallBindings(Wardrobe wardrobe) => _wardrobe = wardrobe;

    protected override void OnStart()
    {
        var skins = _wardrobe.Skins.DistinctBy(skin => skin.Model).ToArray();
        // Others at every start of the game.
        new Random(Runtime.Preferences.GetInt(Const.GAME_LAUNCH)).Shuffle(skins);
        var clips = Runtime.LoadModel(CharacterSkin.ClipsFile, "the flasks").Clips;
        for (var i = 0; i < flasks.Count; i++)
        {
            var guest = Scene.PlaceModel(skins[i].Model, flasks[i]).Root;
            guest.LocalScale = new(Size);
            guest.Add(new ClipPlayer(clips)).Show(Poses[i % Poses.Length], 0.7f);
        }
    }
}
