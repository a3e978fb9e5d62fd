/*
 * Places a cat model at a given spot, scaled to 0.7, and starts its sitting clip. AddTo puts the
 * collider and the clip player on the model before the Kitten itself, whose OnStart requires that
 * player and fails without it.
 */
using Engine;
using Engine.Animation;
using Engine.Models;
using Engine.Physics;
using GoldenApples.Controls;

namespace GoldenApples.World;

/// <summary>Sits about and wants to be stroked.</summary>
public sealed class Kitten : Usable
{
    private const string Model = "models/characters/Cat.glb";
    private const float Size = 0.7f;

    public static Kitten AddTo(Scene scene, SceneObject place) => scene.Assemble(() =>
    {
        var cat = scene.PlaceModel(Model, name: place.Name + nameof(Kitten)).Root;
        cat.Place(place.Position, place.Rotation);
        cat.LocalScale = new(Size);
        cat.Add(new CapsuleCollider { Radius = 0.25f, Height = 0.7f, Center = new(0, 0.35f, 0) });
        cat.Add(new ClipPlayer(scene.Runtime.LoadModel(Model, nameof(Kitten)).Clips));
        return cat.Add(new Kitten());
    });

    protected override void OnStart() => Object.Require<ClipPlayer>().Play("Sit");
}
