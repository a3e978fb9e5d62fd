/*
 * Puts a working potion maker and a cow into the yard and binds one quest to each, with the
 * maker's popup as the game's only window.
 */
using Engine.Models;
using GoldenApples.Chapters;
using GoldenApples.Enemies;
using GoldenApples.Ui;
using GoldenApples.World;

namespace GoldenApples.Levels.Yard;

/// <summary>Something is brewed, and a cow has to drink it.</summary>
public sealed class PotionGame : YardGame
{
    public override IReadOnlyList<ScenarioViewPoolObject> Windows => [new PotionMakerPopupView()];

    public override void Furnish(PlacedModel things)
    {
        things.Require(PlaygroundPlaces.PotionMaker).Add(new PotionMaker(things.Require(PlaygroundPlaces.PotionOutlet)));
        Cow.AddTo(things.Root.Scene, things.Require(PlaygroundPlaces.CowPlace));
    }

    protected override void BindQuests()
    {
        Quest<MakePotionQuest, MakePotionComponents>("Brew", "POTION_BREW", new() { PotionMaker = PlaygroundPlaces.PotionMaker });
        // The quest finds the cow by the name "Cow", so the one made in Furnish must bear it.
        Quest<FeedCowWithPotionQuest, FeedCowWithPotionComponents>("Feed", "POTION_FEED", new() { Cow = nameof(Cow) });
    }
}
