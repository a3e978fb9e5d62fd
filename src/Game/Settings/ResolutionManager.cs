using Engine;
using Engine.Rendering;

namespace GoldenApples.Settings;

public enum GraphicsQuality
{
    Low = 0,
    Mid = 1,
    High = 2,
}

/// <summary>How finely the world is drawn, in parts of the window's size. Texts and buttons stay sharp.</summary>
public sealed class ResolutionManager(Runtime runtime)
{
    private const string Preference = "resolution_prefs";

    public GraphicsQuality Graphics { get; private set; } = GraphicsQuality.High;

    /// <summary>Applies the stored choice. On a first start that is the finest.</summary>
    public void Init() => Set(runtime.Preferences.GetInt(Preference, (int)GraphicsQuality.High) switch
    {
        0 => GraphicsQuality.Low,
        1 => GraphicsQuality.Mid,
        _ => GraphicsQuality.High,
    });

    public void Set(GraphicsQuality quality)
    {
        Graphics = quality;
        runtime.Preferences.Set(Preference, (int)quality);
        var stage = runtime.Single<Stage>();
        stage.Quality = stage.Quality with { Scale = quality switch { GraphicsQuality.Low => 0.25f, GraphicsQuality.Mid => 0.5f, _ => 1 } };
    }
}
