/*
 * Turns a hanging object into a bell that can swing, and that makes a noise where something hits
 * it hard enough. Make builds the hook, the two clips and the animator, and registers the animator
 * and the meshes as view parts before the bell is added. From then on each contact arrives in
 * ContactEnter.
 */
using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Composition;
using GoldenApples.Inventory;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.World;

/// <summary>A bell to throw things at. Who doesn't want to be seen can let it ring elsewhere.</summary>
public sealed class Bell : UnitView, IContactEnter
{
    private const float Loud = 2;
    private const int Alarm = 3;

    private static readonly AnimationGraph Moves = MakeMoves();

    private Noises _noises = null!;

    /// <summary>Makes a hanging thing of a level a bell.</summary>
    public static Bell Make(SceneObject hanging)
    {
        // The hook takes over the local pose of the hanging thing, so that the clips' angles, zero
        // at rest, count from how it hung.
        var hook = hanging.Scene.Create(hanging.Name + "Hook", hanging.Parent);
        (hook.LocalPosition, hook.LocalRotation) = (hanging.LocalPosition, hanging.LocalRotation);
        hanging.SetParent(hook);
        // Thirteen keys, 0.2 seconds apart, fill the 2.4 seconds. Even keys stand at about zero
        // and odd ones swing out to alternate sides, ever less: key 1 at 32 * 11/12 = 29.3
        // degrees, key 3 at -32 * 9/12 = -24.
        var swing = new ClipBuilder("Swing", 2.4f).Rotate(
            hanging.Name, [.. Enumerable.Range(0, 13).Select(i => (i * 0.2f, new Vector3(0, 0, 32 * MathF.Sin(i * MathF.PI / 2) * (1 - (i / 12f)))))]);
        var rest = new ClipBuilder("Rest", 1).Rotate(hanging.Name, (0, Vector3.Zero));
        var bell = new Bell();
        bell.Register(ViewParts.Animator, hook.Add(new Animator(Moves, swing.Build(), rest.Build())));
        foreach (var mesh in hanging.GetAllBelow<MeshView>())
        {
            bell.Register(ViewParts.Renderer, mesh);
        }

        return hanging.Add(bell);
    }

    [Inject]
    public void Construct(Noises noises) => _noises = noises;

    public void ContactEnter(in Contact contact)
    {
        // A speed of exactly 2 is still too soft for a noise, but the view event below goes out
        // for soft hits too.
        if (contact.Speed > Loud)
        {
            _noises.Make(contact.Point, Alarm);
        }

        OnViewEvent("Collision", contact);
    }

    private static AnimationGraph MakeMoves()
    {
        var graph = new AnimationGraph();
        var rest = graph.State("Rest");
        var swing = graph.State("Swing");
        rest.To(swing, 0.05f).On("Swing");
        // A new hit in the middle of a swing starts it over.
        swing.To(swing, 0.1f).On("Swing");
        swing.To(rest, 0.2f);
        return graph;
    }
}
