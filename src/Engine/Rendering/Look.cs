using System.Numerics;

namespace Engine.Rendering;

/// <summary>Changes how everything at and below an object looks, without touching its model.</summary>
public sealed class Look : Component
{
    /// <summary>Multiplies all colours.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Light that the surface sends out, whatever falls on it.</summary>
    public Color Shine { get; set; } = Color.Black;

    /// <summary>Seen through, from 0 to 1.</summary>
    public float Opacity { get; set; } = 1;

    /// <summary>0 is grey.</summary>
    public float Saturation { get; set; } = 1;

    /// <summary>From 0, untouched, to 1, a block of ice.</summary>
    public float Frost { get; set; }

    /// <summary>A see-through projection with scan lines; null for none.</summary>
    public Color? Hologram { get; set; }

    /// <summary>A bright rim that pulses, on things within reach; null for none.</summary>
    public Color? Highlight { get; set; }

    /// <summary>A line around the whole thing; null for none.</summary>
    public Color? Outline { get; set; }

    /// <summary>Moves the surface's picture, in parts of its size.</summary>
    public Vector2 PictureOffset { get; set; }

    protected override void OnEnable() => Runtime.Single<Stage>().LooksChanged();

    protected override void OnDisable() => Runtime.Single<Stage>().LooksChanged();
}

public static class Looks
{
    /// <summary>The object's look, made when it has none yet.</summary>
    public static Look Look(this SceneObject target) => target.Get<Look>() ?? target.Add(new Look());
}
