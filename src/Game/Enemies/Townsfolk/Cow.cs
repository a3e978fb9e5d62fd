/*
 * Lets the player feed the cow a potion and tells listeners through OnPotionUsed what it drank.
 * Use picks the potion, pours it through the mediator, and lets first the ingredient and then the
 * type decide the outcome; moods, voice and routines come from Npc. AddTo builds the object with
 * the skin and the Flight that Npc needs.
 */
using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Physics;
using Engine.Tweens;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Inventory;

namespace GoldenApples.Enemies;

/// <summary>Chews, looks, and drinks every potion that it is offered. Only those that were brewed for cows agree with it.</summary>
public sealed class Cow() : Npc(Kind)
{
    private const float ShrunkSize = 0.5f;
    private const float ShrinkSeconds = 1;

    private static readonly NpcCharacter Kind = new(nameof(Cow), "models/characters/Cow.glb", "CowMoo");

    private ItemsReferencesMediator _things = null!;

    public event Action<ItemType, PotionIngredient>? OnPotionUsed;

    public static Cow AddTo(Scene scene, SceneObject place) => scene.Assemble(() =>
    {
        var cow = scene.PlaceModel(Kind.Model, name: Kind.Name).Root;
        cow.Place(place.Position, place.Rotation);
        cow.Add(new BoxCollider { Size = new(0.8f, 1.3f, 1.7f), Center = new(0, 0.75f, 0) });
        // Npc.OnCreate requires a Flight, even of one who can't be grabbed.
        cow.Add(new Flight { IsGrabAllowed = false });
        return cow.Add(new Cow { Skin = AnimalSkin.AddTo(cow, Kind.Model) });
    });

    [Inject]
    public void Construct(ItemsReferencesMediator things) => _things = things;

    /// <summary>Says what it thinks of its food, so that the whole street hears it.</summary>
    public void Enjoy()
    {
        Say(Kind.AngryVoice);
        TryMakeHappy();
    }

    protected override void Use()
    {
        if (!IsIdle)
        {
            return;
        }

        // What is in hand goes first, then a potion brewed for cows, then whatever else there is.
        // With none the cow is just happy, and no event is raised.
        if ((_things.FindPotionInHands() ?? _things.FindAnyPotionInInventory(PotionIngredient.Cow) ?? _things.FindAnyPotionInInventory()) is not { } potion)
        {
            MakeHappy();
            return;
        }

        var (type, ingredient) = _things.Pour(potion);
        // Tested before the type, so a shrinking potion made with Human saddens the cow and
        // doesn't shrink it.
        if (ingredient is PotionIngredient.Human or PotionIngredient.Alien)
        {
            MakeSad();
        }
        else if (type == ItemType.ShrinkingPotion)
        {
            Run(async stop =>
            {
                _ = Runtime.Find<Tweener>()!.Scale(Object, new Vector3(ShrunkSize), ShrinkSeconds);
                await Runtime.Waits.Seconds(ShrinkSeconds, stop);
                // Raised after the second of shrinking; the return below keeps it from being
                // raised twice.
                OnPotionUsed?.Invoke(type, ingredient);
            });
            return;
        }
        else
        {
            MakeHappy();
        }

        OnPotionUsed?.Invoke(type, ingredient);
    }
}
