using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Rendering;

namespace GoldenApples.Player;

/// <summary>An arrow before the player's eyes that quests point at what he looks for; that thing gets a bright rim meanwhile.</summary>
public sealed class HelpArrow : Component, IFrame
{
    /// <summary>Lines what the player is to find.</summary>
    public static readonly Color Rim = Color.Hex("#94ff3c");

    // Metres before the eyes: where it hangs, and where it points to.
    private const float Ahead = 1.2f;
    private const float Reach = 1.4f;

    private IReadOnlyList<SceneObject> _besides = [];

    /// <summary>What it points at, or null while it is away.</summary>
    public SceneObject? Target { get; private set; }

    public static HelpArrow AddTo(SceneObject eyes)
    {
        var arrow = eyes.Scene.PlaceModel("models/props/HelpArrow.glb", eyes, nameof(HelpArrow)).Root;
        arrow.LocalPosition = new Vector3(0, 0.29f, Ahead);
        arrow.SetLayerBelow(eyes.Runtime.Layers[PlayerHands.Layer]);
        foreach (var view in arrow.GetAllBelow<MeshView>())
        {
            view.ThrowsShadow = false;
        }

        arrow.Active = false;
        return arrow.Add(new HelpArrow());
    }

    /// <summary>Points at something, or at nothing and hides.</summary>
    /// <param name="besides">What else gets a rim, as it belongs to that.</param>
    public void SetTarget(SceneObject? target, params IReadOnlyList<SceneObject> besides)
    {
        if (target == Target)
        {
            return;
        }

        Unline(Target);
        foreach (var thing in _besides)
        {
            Unline(thing);
        }

        (Target, _besides) = (target, besides);
        Object.Active = target is not null;
    }

    public void Frame(float seconds)
    {
        if (Target is not { IsDestroyed: false } target)
        {
            SetTarget(null);
            return;
        }

        // Whoever looks at a thing changes its rim, and takes that away again.
        target.Look().Outline ??= Rim;
        for (var i = 0; i < _besides.Count; i++)
        {
            _besides[i].Look().Outline ??= Rim;
        }

        Object.LocalRotation = Turn.LookAlong(Aim(Object.Parent!.ToLocalPoint(target.Position)) - Object.LocalPosition);
    }

    private static void Unline(SceneObject? thing)
    {
        if (thing is { IsDestroyed: false })
        {
            thing.Look().Outline = null;
        }
    }

    /// <summary>A place before the eyes towards which the arrow shows its side, not its blunt end.</summary>
    private static Vector3 Aim(Vector3 target)
    {
        if (target.Z < 0)
        {
            // Behind him: this way around.
            target = new Vector3(MathF.CopySign(MathF.Max(MathF.Abs(target.X), -target.Z), target.X), target.Y, 0);
        }

        var aim = target * MathF.Min(Reach / target.Length(), 1);
        return aim with { Z = MathF.Max(aim.Z, Ahead) };
    }
}
