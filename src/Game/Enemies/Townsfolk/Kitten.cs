/*
 * Adds to Npc a pose drawn at random, which decides both the idle clip and how the kitten answers
 * a stroke. OnStart draws it first, and Rejoice draws it anew before it answers, so that the clip
 * leads into the pose that MakeIdle then plays.
 */
using Engine;
using Engine.Models;
using Engine.Physics;

namespace GoldenApples.Enemies;

/// <summary>Sits or stands about and wants to be stroked. Then it stretches and sits down, or pounces and stays on its feet.</summary>
public sealed class Kitten() : Npc(Kind)
{
    private const float Size = 0.7f;

    private static readonly NpcCharacter Kind = new(nameof(Kitten), "models/characters/Cat.glb", "CatMeow");

    private bool _sits;

    protected override string IdleClip => _sits ? "Sit" : "Idle";

    public static Kitten AddTo(Scene scene, SceneObject place) => scene.Assemble(() =>
    {
        var cat = scene.PlaceModel(Kind.Model, name: place.Name + Kind.Name).Root;
        cat.Place(place.Position, place.Rotation);
        cat.LocalScale = new(Size);
        cat.Add(new CapsuleCollider { Radius = 0.25f, Height = 0.7f, Center = new(0, 0.35f, 0) });
        cat.Add(new Body { IsKinematic = true, UseGravity = false });
        cat.Add(new Flight());
        return cat.Add(new Kitten { Skin = AnimalSkin.AddTo(cat, Kind.Model) });
    });

    protected override void OnStart()
    {
        // Must come before base.OnStart, which plays IdleClip and so reads _sits.
        Choose();
        base.OnStart();
    }

    protected override async Task Rejoice(CancellationToken stop)
    {
        Choose();
        await Runtime.Waits.Seconds(Skin.Play(_sits ? "Stretch" : "Pounce"), stop);
        MakeIdle();
    }

    /// <summary>
    /// Next(2) gives 0 or 1, so both poses are equally likely: 1 means Stretch and then Sit, 0
    /// means Pounce and then Idle.
    /// </summary>
    private void Choose() => _sits = Runtime.Random.Next(2) == 1;
}
