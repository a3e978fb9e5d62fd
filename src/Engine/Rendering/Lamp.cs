namespace Engine.Rendering;

/// <summary>Lights moving things around it. What stands fixed has its light baked.</summary>
public sealed class Lamp : Component
{
    public Color Color { get; set; } = Color.White;

    /// <summary>The light on a white wall one metre away.</summary>
    public float Intensity { get; set; } = 1;

    /// <summary>Metres after which nothing is left of the light.</summary>
    public float Range { get; set; } = 6;

    /// <summary>Full angle of the cone below the object; 360 shines all around.</summary>
    public float Angle { get; set; } = 360;

    /// <summary>Burns only while the atmosphere uses this set of baked light; null burns always.</summary>
    public string? When { get; set; }

    protected override void OnEnable() => Runtime.Single<Stage>().Add(this);

    protected override void OnDisable() => Runtime.Single<Stage>().Remove(this);
}
