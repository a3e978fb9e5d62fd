/*
 * Builds the visible field in a zone and ties its state to the lamps on its posts. AddTo sets up
 * posts, arcs, hum and obstacle, then adds the component that holds the lamps. A shock goes to the
 * ElectricField, which switches the zone off and on; the lamps follow through OnDisable and
 * OnEnable, red while live and green while off.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Models;
using Engine.Navigation;
using Engine.Rendering;
using GoldenApples.Inventory;

namespace GoldenApples.World;

/// <summary>The field itself: lightning between two posts, which nobody walks into on purpose. A shock is too much for it.</summary>
internal sealed class ElectricBarrier(ElectricField field, Look[] lamps) : Component, IStunnable
{
    private const string PostModel = "models/props/FieldPost.glb";
    private const float ShockRest = 15;
    private const int Arcs = 5;

    private static readonly Color Bolt = Color.Hex("#9fd8ff");

    public static void AddTo(SceneObject zone, ElectricField field)
    {
        zone.Add(new NavObstacle());
        var (left, right) = (zone.ToWorldPoint(new Vector3(-0.5f, -0.5f, 0)), zone.ToWorldPoint(new Vector3(0.5f, -0.5f, 0)));
        var height = zone.WorldScale.Y;
        Look[] lamps = [AddPost(left), AddPost(right)];

        for (var i = 0; i < Arcs; i++)
        {
            var arc = zone.Scene.Create("Arc", zone);
            // Spreads the arcs evenly from 12% to 90% of the height: 0.12, 0.315, 0.51, 0.705 and
            // 0.9.
            var up = new Vector3(0, height * (0.12f + (0.78f * i / (Arcs - 1))), 0);
            arc.Position = right + up;
            arc.Add(new Beam { Width = 0.045f, StartColor = Color.White, EndColor = Bolt });
            arc.Add(new Zigzag { From = left + up });
        }

        zone.Add(new AudioSource { Sound = "FieldHum", PlayOnStart = true });
        zone.Add(new ElectricBarrier(field, lamps));

        Look AddPost(Vector3 foot)
        {
            // Placed without the zone as parent, unlike the arcs, so the posts stay and show their
            // green light while the field is off.
            var post = zone.Scene.PlaceModel(PostModel).Root;
            post.Place(foot, zone.Rotation);
            return post.Require("Light").Look();
        }
    }

    public void Stun(StunType type)
    {
        if (type == StunType.Shocked)
        {
            field.TurnOffFieldForTime(ShockRest);
        }
    }

    protected override void OnEnable() => Show(Color.Hex("#ff3526"));

    protected override void OnDisable() => Show(Color.Hex("#63ff6a"));

    private void Show(Color color)
    {
        foreach (var lamp in lamps)
        {
            lamp.Tint = color;
        }
    }
}
