using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Rendering;

namespace GoldenApples.Player;

/// <summary>An arrow before the player's eyes that quests point at what he looks for; that thing gets a bright rim meanwhile.</summary>
public sealed class HelpArrow : Component, IFrame
{
    private static readonly Color Rim = Color.Hex("#94ff3c");

    private SceneObject? _target;

    public static HelpArrow AddTo(SceneObject eyes)
    {
        var arrow = eyes.Scene.PlaceModel("models/props/HelpArrow.glb", eyes, nameof(HelpArrow)).Root;
        arrow.LocalPosition = new Vector3(0, 0.34f, 1.2f);
        arrow.SetLayerBelow(eyes.Runtime.Layers[PlayerHands.Layer]);
        foreach (var view in arrow.GetAllBelow<MeshView>())
        {
            view.ThrowsShadow = false;
        }

        arrow.Active = false;
        return arrow.Add(new HelpArrow());
    }

    /// <summary>Points at something, or at nothing and hides.</summary>
    public void SetTarget(SceneObject? target)
    {
        if (target == _target)
        {
            return;
        }

        if (_target is { IsDestroyed: false })
        {
            _target.Look().Outline = null;
        }

        _target = target;
        Object.Active = target is not null;
    }

    public void Frame(float seconds)
    {
        if (_target is not { IsDestroyed: false } target)
        {
            SetTarget(null);
            return;
        }

        // Whoever looks at a thing changes its rim, and takes that away again.
        target.Look().Outline ??= Rim;
        Object.Rotation = Turn.LookAlong(target.Position - Object.Position);
    }
}
