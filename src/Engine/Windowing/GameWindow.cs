using System.Numerics;
using Raylib_cs;

namespace Engine.Windowing;

/// <summary>The window on the desktop and the hands on it. One for each process; headless runs have none.</summary>
public sealed class GameWindow : Module
{
    private const int FramesPerSecondUnseen = 20;
    private const int FramesPerSecondInBackground = 30;
    private const int UsualRate = 60;

    private readonly Runtime _runtime;
    private readonly FramePacer _pacer = new();
    private readonly HandReader? _hands;
    private readonly bool _isPaced;
    private Vector2 _windowedSize;
    private (int Rate, long Until) _screen;

    /// <summary>Opens the window. Where the graphics driver can't draw, the program ends with a message.</summary>
    /// <exception cref="NoWindowException">There is no screen.</exception>
    public GameWindow(Runtime runtime, WindowOptions options)
    {
        _runtime = runtime;
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow;
        Raylib.SetConfigFlags(options.VerticalSync ? flags | ConfigFlags.VSyncHint : flags);
        OpeningGuard.Open(options.Width, options.Height, options.Title);

        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(640, 360);
        FrameLimit = options.FrameLimit;
        _isPaced = options.VerticalSync;
        _windowedSize = new Vector2(options.Width, options.Height);
        _hands = options.ReadsHands ? new HandReader(runtime.Input) : null;
        runtime.Input.Labels = KeyLabels.Of;
        FullScreen = options.FullScreen;
    }

    /// <summary>False where no window can be opened, as on a server.</summary>
    public static bool HasScreen => OpeningGuard.HasScreen;

    /// <summary>Raised when the picture's size in pixels has changed.</summary>
    public event Action? Resized;

    /// <summary>Width of the picture in pixels.</summary>
    public int Width { get; private set; } = Raylib.GetRenderWidth();

    public int Height { get; private set; } = Raylib.GetRenderHeight();

    /// <summary>The size of the screen that the window is on.</summary>
    public Vector2 MonitorSize
    {
        get
        {
            var monitor = Raylib.GetCurrentMonitor();
            return new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        }
    }

    public bool IsMinimized => Raylib.IsWindowMinimized();

    /// <summary>Frames a second at most; 0 leaves the pace to the screen.</summary>
    public int FrameLimit { get; set; }

    /// <summary>Covers the screen without a change of its mode, so that switching to other programs stays quick.</summary>
    public bool FullScreen
    {
        get => Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);
        set
        {
            if (value == FullScreen)
            {
                return;
            }

            if (value)
            {
                _windowedSize = new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
            }

            Raylib.ToggleBorderlessWindowed();
            // Other programs may come before it.
            Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
            if (!value)
            {
                Raylib.SetWindowSize((int)_windowedSize.X, (int)_windowedSize.Y);
            }
        }
    }

    public void Resize(int width, int height) => Raylib.SetWindowSize(width, height);

    public override void Listen()
    {
        Raylib.PollInputEvents();
        if (Raylib.WindowShouldClose())
        {
            _runtime.Close();
        }

        var (width, height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        if ((width, height) != (Width, Height) && width > 0 && height > 0)
        {
            (Width, Height) = (width, height);
            Resized?.Invoke();
        }

        _hands?.Read(new Vector2(Width, Height) / Vector2.Max(
            Vector2.One, new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight())));
    }

    /// <summary>Brings the finished picture to the screen and waits for the next frame's turn.</summary>
    internal void Show()
    {
        if (!IsMinimized)
        {
            Raylib.SwapScreenBuffer();
        }

        _pacer.Wait(IsMinimized ? FramesPerSecondUnseen
            : !_isPaced ? FrameLimit
            : !Raylib.IsWindowFocused() ? FramesPerSecondInBackground
            : FrameLimit > 0 ? FrameLimit : ScreenRate());
    }

    // Some drivers ignore vertical sync. Where it works, this is never waited for.
    private int ScreenRate()
    {
        // The system takes its time to tell, and a window seldom moves to another screen.
        const int second = 1000;
        if (Environment.TickCount64 >= _screen.Until)
        {
            var rate = Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor());
            _screen = ((rate > 0 ? rate : UsualRate) * 5 / 4, Environment.TickCount64 + second);
        }

        return _screen.Rate;
    }

    public override void Dispose()
    {
        if (Raylib.IsWindowReady())
        {
            Raylib.CloseWindow();
        }

        base.Dispose();
    }
}
