/*
 * Follows skin boxes from the odds of their contents to the record that says how many still wait.
 * Each test begins with a started game and reads the services and the saved data of the scene that
 * is running. The player's part is played through clicks, with waits for the windows between them.
 */
using GoldenApples.Config;
using GoldenApples.Scenes;
using GoldenApples.Skins;
using Playtest;

namespace GameTests.Skins;

public sealed class SkinBoxTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    public SkinBoxTests() => _play.Do("start");

    public void Dispose() => _play.Dispose();

    [Fact]
    public void Boxes_keep_to_their_weights_and_a_run_of_common_skins_ends()
    {
        var boxes = Get<SkinboxOpenController>();
        var (drops, run, longest) = (new Dictionary<SkinRarity, int>(), 0, 0);
        for (var i = 0; i < 2000; i++)
        {
            var rarity = boxes.OpenSkinbox().Rarity;
            drops[rarity] = drops.GetValueOrDefault(rarity) + 1;
            // The run counts UNCOMMON skins in a row: two of them, an EPIC and another UNCOMMON
            // give 1, 2, 0, 1, and longest stays 2.
            run = rarity == SkinRarity.UNCOMMON ? run + 1 : 0;
            longest = Math.Max(longest, run);
        }

        // Exactly 4, so a run of four must occur in 2000 boxes and a fifth must not follow it.
        Assert.Equal(4, longest);
        // Of 2000 boxes, this allows 47.5 to 62.5 percent, and the EPIC range 8.5 to 16.5 percent.
        Assert.InRange(drops[SkinRarity.UNCOMMON], 950, 1250);
        Assert.InRange(drops[SkinRarity.EPIC], 170, 330);
    }

    [Fact]
    public void A_skin_is_owned_as_soon_as_its_box_opens_and_the_other_boxes_wait()
    {
        Get<SkinsController>().SetOpeningSkinBoxes(2);
        Get<SkinsController>().SetOpeningSkinBoxes(1);
        // The two calls add up to three boxes; one opens at once and two are left.
        Assert.Equal(2, Holder.Data.skinboxesNeedToOpen);
        Assert.Equal(2, Get<SkinsController>().GetUnlockedSkins().Count);
        _play.Wait(0.2f);
        // The game ends before the box has shown what it held; the player is asked about the others.
        _play.Do("start");
        _play.Wait(0.2f);
        // After the restart the opened skin is still owned, and its box isn't handed out again.
        Assert.Equal((2, 2), (Get<SkinsController>().GetUnlockedSkins().Count, Holder.Data.skinboxesNeedToOpen));
        _play.Do("click Keep");

        // Kept is kept, also where another one is bought, until the player opens them himself.
        _play.Do("start");
        _play.Do("earn 150");
        _play.Do("click Shop");
        _play.Do("click TabSkinboxes");
        _play.Wait(1);
        _play.Do("click \"Buy skinbox_1\"");
        _play.Wait(6);
        // The bought box was opened by itself, so the two kept ones are untouched.
        Assert.Equal(2, Holder.Data.skinboxesNeedToOpen);
        _play.Do("click \"Into the wardrobe\"");
        _play.Wait(0.5f);
        _play.Do("click Close");
        _play.Do("click Costumes");
        _play.Wait(0.5f);
        _play.Do("click Boxes");
        _play.Wait(0.5f);
        _play.Do("click Open");
        _play.Wait(0.5f);
        // Opening by hand takes one of the two.
        Assert.Equal(1, Holder.Data.skinboxesNeedToOpen);
    }

    [Fact]
    public void Skins_of_another_version_stay_in_the_record()
    {
        Holder.Data.skinContainers.Add(new() { id = "SKIN_OF_TOMORROW", state = SkinState.UNLOCKED });
        // Whatever this call rewrites, it must leave the default skin selected and keep the entry
        // whose id the wardrobe doesn't know.
        Get<SkinsController>().EquipSkin(Get<Wardrobe>().Skins[1]);
        Assert.Equal(Get<Wardrobe>().DefaultSkin, Get<SkinsController>().GetSelectedSkin());
        Assert.Contains(Holder.Data.skinContainers, c => c is { id: "SKIN_OF_TOMORROW", state: SkinState.UNLOCKED });
    }

    /// <summary>
    /// Resolved at each use, because "start" brings a new scene with its own services; one kept
    /// from before would belong to the old scene.
    /// </summary>
    private SkinsDataHolder Holder => Get<SkinsDataHolder>();

    private T Get<T>()
        where T : notnull => _play.Scene.OfType<SceneServices>().Single().Context.Resolve<T>();
}
