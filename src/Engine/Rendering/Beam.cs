using System.Numerics;

namespace Engine.Rendering;

/// <summary>A bright line through some points, as wide from every side.</summary>
public sealed class Beam : Component
{
    private Vector3[] _points = [];

    /// <summary>Metres.</summary>
    public float Width { get; set; } = 0.05f;

    public Color StartColor { get; set; } = Color.White;

    public Color EndColor { get; set; } = Color.White;

    /// <summary>Metres from the eye within which it fades out: whoever stands in a wide one would see how flat it is.</summary>
    public float FadesNear { get; set; }

    /// <summary>Adds light instead of covering what is behind.</summary>
    public bool Shines { get; set; } = true;

    /// <summary>The points lie in the world instead of moving with the object.</summary>
    public bool InWorld { get; set; } = true;

    public ReadOnlySpan<Vector3> Points => _points;

    public void SetPoints(params ReadOnlySpan<Vector3> points)
    {
        if (_points.Length != points.Length)
        {
            _points = new Vector3[points.Length];
        }

        points.CopyTo(_points);
    }

    protected override void OnEnable() => Runtime.Single<Stage>().Add(this);

    protected override void OnDisable() => Runtime.Single<Stage>().Remove(this);
}
