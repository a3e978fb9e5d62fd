/*
 * Renders two posed models, the selected skin and the player, into a texture for others to
 * display. Show places both and starts their clips, and Hide gives them back to the pool. The list
 * holds just the models on loan, so each is returned once.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using GoldenApples.Config;
using GoldenApples.Skins;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>The neighbour and the player side by side, as the last mission has left them.</summary>
public sealed class ResultStage(Scene scene, SkinsPool pool, SkinsController skinsController)
{
    private const int Place = 5;

    internal static readonly Skin Boy = new("PLAYER", "Player", SkinRarity.DEFAULT);

    private readonly List<SkinModel> _models = [];
    private SkinStage? _stage;

    public RenderTexture Picture => Stage.Picture;

    /// <summary>
    /// Made when Picture or Show first needs it. Hide asks the field instead, so that hiding an
    /// unused stage doesn't create one.
    /// </summary>
    private SkinStage Stage => _stage ??= new SkinStage(scene, Place, 900, 900, Palette.Night, distance: 4.7f, aim: 1);

    /// <summary>Lets both act until <see cref="Hide"/>, also while the game is paused.</summary>
    public void Show(string neighbour, string player)
    {
        // Without this, a second Show would leave the first pair standing among the new one.
        Hide();
        Put(skinsController.GetSelectedSkin(), new Vector3(-0.55f, 0, -0.15f), 20, neighbour);
        Put(Boy, new Vector3(0.62f, 0, 0.2f), -24, player);
        Stage.IsOn = true;
    }

    public void Hide()
    {
        _models.ForEach(pool.Push);
        _models.Clear();
        _stage?.IsOn = false;
    }

    private void Put(Skin skin, Vector3 at, float turn, string clip)
    {
        var model = pool.Pop(skin, Stage.Root);
        (model.Holder.LocalPosition, model.Holder.LocalRotation) = (at, Turn.Yaw(turn));
        model.Body.Play(clip, 0);
        _models.Add(model);
    }
}
