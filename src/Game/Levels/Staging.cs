using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Models;
using Engine.Physics;
using GoldenApples.Enemies;

namespace GoldenApples.Levels;

/// <summary>The means of a film.</summary>
internal static class Staging
{
    /// <summary>Somebody who looks like a townsman and only acts, away until his scene.</summary>
    public static SceneObject AddActor(this Scene scene, string who, Vector3 at, Vector3 towards)
    {
        var actor = scene.PlaceModel($"models/characters/{who}.glb", name: who + "Actor").Root;
        actor.Place(at, Turn.LookAlong((towards - at) with { Y = 0 }));
        actor.Add(new ClipPlayer(scene.Runtime.LoadModel("models/characters/Clips.glb", "cutscenes").Clips));
        if (TownCast.All.FirstOrDefault(townsman => townsman.Name == who) is { } known)
        {
            actor.Add(new CinematicNpc(known.NameKey));
        }

        actor.Active = false;
        return actor;
    }

    /// <summary>A thing that only lies about in a film, away until its scene.</summary>
    public static SceneObject AddProp(this Scene scene, string prop, Vector3 at)
    {
        var thing = scene.PlaceModel($"models/props/{prop}.glb", name: prop + "Prop").Root;
        thing.Get<Body>()?.IsKinematic = true;
        (thing.Position, thing.Active) = (at, false);
        return thing;
    }

    /// <summary>A place that looks towards another.</summary>
    public static SceneObject AddView(this Scene scene, Vector3 from, Vector3 to)
    {
        var view = scene.Create("View");
        view.Place(from, Turn.LookAlong(to - from));
        return view;
    }
}
