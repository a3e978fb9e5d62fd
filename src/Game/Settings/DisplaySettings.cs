using Engine;
using Engine.Windowing;
using GoldenApples.Common;

namespace GoldenApples.Settings;

/// <summary>The window's size, whether it fills the screen, and how much one sees in it, kept for the next start.</summary>
public sealed class DisplaySettings : IDisposable
{
    public const float NarrowestView = 50;
    public const float WidestView = 80;

    private const float UsualView = 62;
    private const string FieldOfViewKey = "FieldOfView";
    private const string FullScreenKey = "FullScreen";
    private const string WidthKey = "WindowWidth";
    private const string HeightKey = "WindowHeight";

    private static readonly (int Width, int Height)[] _common =
        [(1024, 576), (1280, 720), (1366, 768), (1600, 900), (1920, 1080), (2560, 1080), (2560, 1440), (3440, 1440), (3840, 2160)];

    private readonly Preferences _preferences;
    private readonly GameWindow? _window;

    public DisplaySettings(Runtime runtime)
    {
        (_preferences, _window) = (runtime.Preferences, runtime.Find<GameWindow>());
        _window?.Resized += OnResized;
    }

    /// <summary>The window has another size now, whoever gave it that.</summary>
    public Signal Changed { get; set; } = new();

    public event Action<float>? FieldOfViewChanged;

    /// <summary>Degrees from the upper to the lower edge of what the player sees.</summary>
    public float FieldOfView
    {
        get => Math.Clamp(_preferences.GetFloat(FieldOfViewKey, UsualView), NarrowestView, WidestView);
        set
        {
            _preferences.Set(FieldOfViewKey, value);
            FieldOfViewChanged?.Invoke(FieldOfView);
        }
    }

    public bool HasWindow => _window is not null;

    public bool FullScreen
    {
        get => _window is { FullScreen: true };
        set
        {
            _window?.FullScreen = value;
            _preferences.SetBool(FullScreenKey, value);
        }
    }

    /// <summary>The usual sizes that have room on the player's screen, and the one that the window has.</summary>
    public IReadOnlyList<(int Width, int Height)> Sizes =>
        [.. _common.Where(s => _window is { } w && s.Width <= w.MonitorSize.X && s.Height <= w.MonitorSize.Y).Append(Size).Distinct().Order()];

    public (int Width, int Height) Size
    {
        get => _window is null ? default : (_window.Width, _window.Height);
        set => _window?.Resize(value.Width, value.Height);
    }

    public void Dispose() => _window?.Resized -= OnResized;

    /// <summary>The window as the player left it.</summary>
    public static WindowOptions Restore(Preferences preferences, WindowOptions options) => options with
    {
        FullScreen = preferences.GetBool(FullScreenKey, options.FullScreen),
        Width = Sound(preferences.GetInt(WidthKey), options.Width),
        Height = Sound(preferences.GetInt(HeightKey), options.Height),
    };

    private static int Sound(int size, int usual) => size is >= 320 and <= 16384 ? size : usual;

    private void OnResized()
    {
        if (!FullScreen)
        {
            _preferences.Set(WidthKey, Size.Width);
            _preferences.Set(HeightKey, Size.Height);
        }

        Changed.Invoke();
    }
}
