/*
 * Watches the moving parts of costumes by sampling the scene every tenth of a second. Bodies are
 * dressed from the Wardrobe's models and set to idle, then the meshes below them are picked by the
 * start of their names and checked for being shown or lit. One test gathers all that idle costumes
 * do, another makes sure that busy or frozen ones do nothing, and a third follows the chosen
 * costume into other scenes.
 */
using Engine;
using Engine.Rendering;
using GoldenApples.Enemies;
using GoldenApples.Scenes;
using GoldenApples.Skins;
using Playtest;

namespace GameTests.Skins;

public sealed class CostumeTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    public void Dispose() => _play.Dispose();

    [Fact]
    public void Costumes_that_can_do_something_do_it_while_he_has_nothing_to_do()
    {
        _play.Do("start");
        var (lanterns, fir, pirate, ronin) = (Dress("SKIN_LANTERNS"), Dress("SKIN_FIR_TREE"), Dress("SKIN_PIRATE"), Dress("SKIN_RONIN"));
        var (colours, shown, balls, brightest) = (new HashSet<string>(), new HashSet<string>(), 0, 0);
        // 100 steps of 0.1 make ten seconds. When a costume acts is left open; only what was seen
        // by the end is compared.
        for (var i = 0; i < 100; i++)
        {
            _play.Wait(0.1f);
            // Joins the names of all bulbs lit at this moment: none gives "", and two colours at
            // once would give a joined name that the final list doesn't have. So the colours must
            // take turns, with a dark pause.
            colours.Add(string.Join(' ', Pieces(fir, "Bulbs").Where(IsLit).Select(static bulbs => bulbs.Name)));
            shown.UnionWith(Pieces(pirate, "Pistol").Where(static piece => piece.ActiveInScene).Select(static piece => piece.Name));
            shown.UnionWith(Pieces(ronin, "Sword").Where(static piece => piece.ActiveInScene).Select(static piece => piece.Name));
            // At each step the weapon is in exactly one place, neither doubled nor gone while it
            // changes over.
            Assert.Single(Pieces(pirate, "Pistol"), static piece => piece.ActiveInScene);
            Assert.Single(Pieces(ronin, "Sword"), static piece => piece.ActiveInScene);
            brightest = Math.Max(brightest, Pieces(lanterns, "Lantern").Count(IsLit));
            balls = Math.Max(balls, _play.Scene.Find("LightBall") is null ? 0 : 1);
        }

        Assert.Equal(["", "BulbsBlue", "BulbsGreen", "BulbsRed"], colours.Order());
        Assert.Equal(["PistolInHand", "PistolOnBelt", "SwordInHand", "SwordOnBack"], shown.Order());
        // Four lanterns must have been lit at the same moment. The 1 only says that a light ball
        // was seen, not how many there were.
        Assert.Equal((4, 1), (brightest, balls));
    }

    /// <summary>
    /// The costume is chosen in one game and the row's level is started afterwards, so the choice
    /// has to outlive the change of scene. With an empty level the figures are looked for in the
    /// first scene.
    /// </summary>
    [Theory]
    [InlineData("", "", "Balcony")]
    [InlineData("", "YardBoss", "NeighborBoss")]
    [InlineData("game=missions", "Mission_2_3", "FieldchaserNeighbor", "NeighbourActor")]
    [InlineData("game=missions", "Mission_3_3", "WaterEnemyRacer")]
    public void He_wears_what_was_chosen_wherever_he_appears(string game, string level, params string[] figures)
    {
        _play.Do($"start {game}");
        _play.Do("costume SKIN_PIRATE");
        _play.Wait(0.1f);
        if (level != "")
        {
            _play.Do($"start {level} {game}");
        }

        foreach (var name in figures)
        {
            // A figure may turn up only some time after the level has begun, so each is waited
            // for.
            _play.Until(() => _play.Scene.Find(name) is not null, 10, () => $"there is no {name}");
            _play.Wait(0.1f);
            Assert.Equal(["PistolOnBelt"], Pieces(_play.Scene.Require(name), "Pistol").Where(static piece => piece.Active).Select(static piece => piece.Name));
        }
    }

    /// <summary>
    /// Stunned and Catch stand for being busy. The last row plays Idle, in which costumes do act,
    /// so there the freeze texture alone must hold them still.
    /// </summary>
    [Theory]
    [InlineData("Stunned", false)]
    [InlineData("Catch", false)]
    [InlineData("Idle", true)]
    public void They_do_nothing_while_he_is_busy_or_frozen(string clip, bool isFrozen)
    {
        _play.Do("start");
        SceneObject[] bodies = [Dress("SKIN_PIRATE"), Dress("SKIN_RONIN"), Dress("SKIN_LANTERNS")];
        foreach (var skin in bodies.Select(static body => body.Require<CharacterSkin>()))
        {
            skin.Play(clip, 0);
            if (isFrozen)
            {
                skin.SetFreezeTexture();
            }
        }

        for (var i = 0; i < 80; i++)
        {
            _play.Wait(0.1f);
            // An empty prefix matches every name, so this looks at all meshes of the three bodies;
            // the ending covers both pistol and sword.
            Assert.DoesNotContain(bodies.SelectMany(static body => Pieces(body, "")), static piece => piece.ActiveInScene && piece.Name.EndsWith("InHand", StringComparison.Ordinal));
            Assert.Null(_play.Scene.Find("LightBall"));
        }
    }

    private static IEnumerable<SceneObject> Pieces(SceneObject body, string name) =>
        body.GetAllBelow<MeshView>().Select(static view => view.Object).Where(piece => piece.Name.StartsWith(name, StringComparison.Ordinal));

    /// <summary>
    /// Goes by the strongest colour channel, so a pure red of 0.5 is lit, while 0.3 in each channel
    /// isn't. A piece without a shine is unlit.
    /// </summary>
    private static bool IsLit(SceneObject piece) => piece.Look().Shine is { } light && MathF.Max(light.R, MathF.Max(light.G, light.B)) > 0.3f;

    /// <summary>
    /// Single makes an id that is unknown or listed twice fail here, before anything is dressed.
    /// </summary>
    private SceneObject Dress(string skin)
    {
        var model = _play.Scene.OfType<SceneServices>().Single().Context.Resolve<Wardrobe>().Skins.Single(s => s.Id == skin).Model;
        var body = _play.Scene.Assemble(() => CharacterSkin.Dress(_play.Scene.Create(skin), model));
        body.SetAnimation(AnimState.Idle);
        return body.Object;
    }
}
