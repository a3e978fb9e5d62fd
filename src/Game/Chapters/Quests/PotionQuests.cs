/*
 * Waits for something to happen with a potion: one quest for any brewing, the other for a cow to
 * drink, after which it judges what that was. Both subscribe in Play, let a local handler store
 * what it hears for Until to check, and leave the unsubscribing to AtEnd.
 */
using Engine;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.World;

namespace GoldenApples.Chapters;

public class MakePotionComponents : QuestComponents
{
    public required string PotionMaker { get; init; }
}

/// <summary>Brew whatever potion at a <see cref="PotionMaker"/>.</summary>
public sealed class MakePotionQuest(SO_QuestConfig config, MakePotionComponents components, QuestInfrastructure infrastructure)
    : Quest(config, infrastructure, components)
{
    private PotionMaker Maker => Part<PotionMaker>(components.PotionMaker);

    protected override async Task Play()
    {
        var isMade = false;
        Maker.OnPotionMade += Hear;
        AtEnd(() => Maker.OnPotionMade -= Hear);
        await Until(() => isMade);

        // Ignores both arguments, so any potion from this maker will do.
        void Hear(ItemType type, PotionIngredient receiver) => isMade = true;
    }

    protected override SceneObject? GetHintTarget(int hintNumber) => IsArrow(hintNumber) ? Maker.Object : null;
}

public class FeedCowWithPotionComponents : QuestComponents
{
    public required string Cow { get; init; }

    /// <summary>Shown whatever it drinks.</summary>
    public Func<QuestInfrastructure, BaseCinematic>? FeedCowCinematic { get; init; }

    /// <summary>Shown when it falls in love, which is a failure.</summary>
    public Func<QuestInfrastructure, BaseCinematic>? LoveCowCinematic { get; init; }
}

/// <summary>Give a <see cref="Cow"/> the laxative that was brewed for cows. Anything else fails.</summary>
public sealed class FeedCowWithPotionQuest(SO_QuestConfig config, FeedCowWithPotionComponents components, QuestInfrastructure infrastructure)
    : Quest(config, infrastructure, components)
{
    private Cow Cow => Part<Cow>(components.Cow);

    protected override async Task Play()
    {
        (ItemType, PotionIngredient)? drunk = null;
        Cow.OnPotionUsed += Hear;
        AtEnd(() => Cow.OnPotionUsed -= Hear);
        await Until(() => drunk is not null);
        if (components.FeedCowCinematic is { } film)
        {
            await Watch(film);
        }

        // Kind and ingredient both have to match: a laxative with another ingredient goes on to
        // fail.
        if (drunk == (ItemType.LaxativePotion, PotionIngredient.Cow))
        {
            return;
        }

        // Only the love potion made for cows gets this film, after the general one, and it leads
        // on to the failure as well.
        if (drunk == (ItemType.LovePotion, PotionIngredient.Cow) && components.LoveCowCinematic is { } love)
        {
            await Watch(love);
        }

        FailQuest();
        // Returning would end Play just as the right potion does, so after the failure it waits on
        // a condition that never comes true.
        await Until(static () => false);

        void Hear(ItemType type, PotionIngredient ingredient) => drunk = (type, ingredient);
    }

    protected override SceneObject? GetHintTarget(int hintNumber) => IsArrow(hintNumber) ? Cow.Object : null;
}
