/*
 * Swaps the view of a scene for a camera that follows one object. Film creates the camera and
 * switches the others off, LateFrame moves it along each frame, and Leave switches the others on
 * again and destroys it.
 */
using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Rendering;

namespace Playtest;

/// <summary>Walks beside somebody and films him, instead of what the player sees.</summary>
public sealed class Cameraman : Component, ILateFrame
{
    /// <summary>
    /// Only cameras that this film switched off, so Leave does not wake one that was off before.
    /// </summary>
    private readonly List<Camera> _others = [];
    private SceneObject _star = null!;
    private Vector3 _aside;

    /// <param name="aside">Where the camera stands in the star's own space.</param>
    public static void Film(Scene scene, SceneObject star, Vector3 aside)
    {
        // An earlier film must end first: its cameras are still off and would be missing from the
        // new list.
        Leave(scene);
        var man = scene.Create(nameof(Cameraman));
        man.Add(new Camera { FieldOfView = 40 });
        var film = man.Add(new Cameraman());
        (film._star, film._aside) = (star, aside);
        film._others.AddRange(scene.OfType<Camera>().Where(other => other is { Target: null, Enabled: true } && other.Object != man));
        film._others.ForEach(other => other.Enabled = false);
    }

    /// <summary>The player's own eyes again.</summary>
    public static void Leave(Scene scene)
    {
        foreach (var film in scene.OfType<Cameraman>().ToArray())
        {
            film._others.ForEach(other => other.Enabled = true);
            film.Object.Destroy();
        }
    }

    public void LateFrame(float seconds)
    {
        if (!_star.IsDestroyed)
        {
            // Aims at the middle of the collider, or at the object's position if it has none. Once
            // the star is destroyed the camera stays where it was.
            var middle = _star.Get<Collider>()?.WorldCenter ?? _star.Position;
            var place = middle + Vector3.Transform(_aside, _star.Rotation);
            Object.Place(place, Turn.LookAlong(middle - place));
        }
    }
}
