/*
 * Checks how cow and kittens react to potions, stroking, shocks, frost and thrown things. Each
 * test starts a level with Meet, which returns an animal from its scene, then acts on it with
 * Interact or Stun and compares its mood or the state of its Animator. Give puts a potion into the
 * inventory and has to come after Meet, because it resolves its services from the scene that Meet
 * loads.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Scenes;
using Playtest;

namespace GameTests.Enemies;

/// <summary>What cow and kittens make of it.</summary>
public sealed class AnimalTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    public void Dispose() => _play.Dispose();

    /// <summary>
    /// The mood follows the receiver first: for cows it is Happy, or Idle with the shrinking
    /// potion, and for anybody else Sad. Half the size comes from the one row where a shrinking
    /// potion was brewed for cows.
    /// </summary>
    [Theory]
    [InlineData(ItemType.LovePotion, PotionIngredient.Cow, Mood.Happy, 1)]
    [InlineData(ItemType.LaxativePotion, PotionIngredient.Cow, Mood.Happy, 1)]
    [InlineData(ItemType.ShrinkingPotion, PotionIngredient.Cow, Mood.Idle, 0.5f)]
    [InlineData(ItemType.ShrinkingPotion, PotionIngredient.Human, Mood.Sad, 1)]
    [InlineData(ItemType.LovePotion, PotionIngredient.Alien, Mood.Sad, 1)]
    public void A_potion_agrees_with_the_cow_only_if_it_was_brewed_for_cows(ItemType kind, PotionIngredient receiver, Mood mood, float size)
    {
        var (cow, sizes) = (Meet<Cow>("YardPotion"), new List<float>());
        // The size is taken at the moment of the event. Assert.Single below then also proves that
        // one Interact used one potion.
        cow.OnPotionUsed += (_, _) => sizes.Add(cow.Object.LocalScale.Y);
        Give(kind, receiver);
        cow.Interact();
        _play.Wait(1.2f);
        Assert.Equal(mood, cow.Mood);
        Assert.Equal(size, Assert.Single(sizes), 0.02f);
    }

    [Fact]
    public void From_the_pockets_the_cow_takes_its_own_first_and_nothing_while_it_is_in_a_mood()
    {
        var (cow, drunk) = (Meet<Cow>("YardPotion"), new List<ItemType>());
        cow.OnPotionUsed += (kind, _) => drunk.Add(kind);
        // The wrong potion goes in first, so a cow that simply took the first one it found would
        // fail.
        Give(ItemType.LaxativePotion, PotionIngredient.Human);
        Give(ItemType.LovePotion, PotionIngredient.Cow);
        cow.Interact();
        // Comes while the first potion still has its effect on the mood and must use nothing.
        // After 5 seconds the same call takes the potion for humans.
        cow.Interact();
        Assert.Equal([ItemType.LovePotion], drunk);
        _play.Wait(5);
        cow.Interact();
        Assert.Equal([ItemType.LovePotion, ItemType.LaxativePotion], drunk);
    }

    [Theory]
    [InlineData("YardPotion", "Angry", "Electrocuted")]
    [InlineData("YardHouses", "Meow", "Stunned")]
    public void They_mind_what_is_shot_and_thrown(string level, string angry, string shocked)
    {
        // Npc is the common type of both animals, so the filter picks whichever of them the level
        // has.
        var animal = Meet<Npc>(level, static somebody => somebody is Cow or Kitten);
        animal.Stun(StunType.Shocked);
        _play.Wait(0.4f);
        Assert.Equal(shocked, Doing(animal));
        animal.Stun(StunType.Freeze);
        Assert.True(animal.Object.Look().Frost > 0);
        // The can starts one unit above the middle of the animal and falls at 5, which brings it
        // down well within the 0.7 seconds waited.
        var can = _play.Scene.PlaceItem("Can", animal.Object.Require<Collider>().WorldCenter + Vector3.UnitY, 0).Object;
        can.Require<Body>().Velocity = new Vector3(0, -5, 0);
        _play.Wait(0.7f);
        // The hit has to make the animal angry and also end the frost that was just checked to be
        // there.
        Assert.Equal((Mood.Angry, angry, 0), (animal.Mood, Doing(animal), animal.Object.Look().Frost));
    }

    [Fact]
    public void A_stroked_kitten_stretches_and_sits_down_or_pounces_and_stands()
    {
        var (kitten, seen) = (Meet<Kitten>("YardHouses"), new SortedSet<string>());
        _play.Do("reach Note");
        // Which of the two reactions comes isn't fixed, so he strokes until both were seen, at
        // most 40 times. Repeats vanish in the set.
        for (var strokes = 0; strokes < 40 && seen.Count < 2; strokes++)
        {
            kitten.Interact();
            _play.Wait(0.5f);
            var first = Doing(kitten);
            _play.Wait(3);
            // Joins the state half a second after the stroke with the one three seconds later, so
            // that the reaction is checked together with the pose it ends in.
            seen.Add($"{first}, {Doing(kitten)}");
        }

        Assert.Equal(["Pounce, Idle", "Stretch, Sit"], seen);
    }

    private static string Doing(Npc animal) => animal.Object.Require<Animator>().GetState().Name;

    /// <summary>
    /// Without a filter the first animal of the type is taken; First throws if the level has none.
    /// </summary>
    private T Meet<T>(string level, Func<T, bool>? which = null)
        where T : class
    {
        _play.Do($"start {level} game=missions");
        _play.Wait(1);
        return _play.Scene.OfType<T>().First(which ?? (static _ => true));
    }

    private void Give(ItemType kind, PotionIngredient receiver)
    {
        // The receiver is written into the item once it is in the inventory, found through what
        // AddToInventory returns. The cast fails for a kind that carries no potion data.
        var things = _play.Scene.OfType<SceneServices>().First().Context.Resolve<ItemsReferencesMediator>();
        ((Item<PotionItemAdditionalData>)things.GetItem(things.AddToInventory(kind))!).AdditionalData = new() { ingredient = receiver };
    }
}
