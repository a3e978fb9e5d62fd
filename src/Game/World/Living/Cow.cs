/*
 * Places a cow that takes a potion from the player when used, shows a mood and tells its listeners
 * what it drank. AddTo builds the object, Use picks and pours the potion, and Show plays the mood
 * for both Use and Enjoy before it returns to the idle clip.
 */
using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Audio;
using Engine.Models;
using Engine.Physics;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Inventory;

namespace GoldenApples.World;

/// <summary>Chews, looks, and drinks every potion that it is offered.</summary>
public sealed class Cow : HouseThing
{
    private const string Model = "models/characters/Cow.glb";
    private const float MoodSeconds = 3;

    private ItemsReferencesMediator _things = null!;
    private ClipPlayer _clips = null!;
    private Routine? _mood;

    public event Action<ItemType, PotionIngredient>? OnPotionUsed;

    public static Cow AddTo(Scene scene, SceneObject place) => scene.Assemble(() =>
    {
        var cow = scene.PlaceModel(Model, name: nameof(Cow)).Root;
        cow.Place(place.Position, place.Rotation);
        cow.Add(new BoxCollider { Size = new(0.8f, 1.3f, 1.7f), Center = new(0, 0.75f, 0) });
        // This has to be there before the Cow is added, because OnCreate requires it.
        cow.Add(new ClipPlayer(scene.Runtime.LoadModel(Model, nameof(Cow)).Clips));
        return cow.Add(new Cow());
    });

    [Inject]
    public void InstallBindings(ItemsReferencesMediator things) => _things = things;

    /// <summary>Says what it thinks of its food, so that the whole street hears it.</summary>
    public void Enjoy()
    {
        // Without Speakers the moo is left out, but the mood still shows.
        Runtime.Find<Speakers>()?.Play("CowMoo", Object.Position + new Vector3(0, 1.2f, 0));
        Show("Happy");
    }

    protected override void OnCreate() => _clips = Object.Require<ClipPlayer>();

    protected override void OnStart() => _clips.Play("Idle");

    protected override void Use()
    {
        // A potion in the hands goes before one in the inventory. With neither, the cow looks
        // happy and no event is raised.
        if ((_things.FindPotionInHands() ?? _things.FindAnyPotionInInventory()) is not { } potion)
        {
            Show("Happy");
            return;
        }

        var (type, ingredient) = _things.Pour(potion);
        Show(type == ItemType.LovePotion ? "Happy" : "Sad");
        OnPotionUsed?.Invoke(type, ingredient);
    }

    private void Show(string clip)
    {
        // The earlier wait must end first, or its return to idle would cut the new mood short: a
        // mood begun 2 seconds after another would last only 1 second instead of 3.
        _mood?.Stop();
        _mood = Run(async stop =>
        {
            _clips.Play(clip);
            await Runtime.Waits.Seconds(MoodSeconds, stop);
            _clips.Play("Idle");
        });
    }
}
