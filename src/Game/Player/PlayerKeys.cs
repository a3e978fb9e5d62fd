using System.Numerics;
using Engine;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.Ui;

namespace GoldenApples.Player;

/// <summary>
/// Keyboard and mouse in the player's service: they push the same axes and press the same buttons as the controls on the
/// screen. The mouse turns the view unless the cursor is needed.
/// </summary>
public sealed class PlayerKeys(PlayerTuning tuning) : Component, IStep, IFrame
{
    // As they stand on the keys.
    public const string UseName = "E";
    public const string ThrowName = "F";
    public const string JumpName = "Space";
    public const string SitName = "Ctrl";
    public const string JournalName = "Tab";
    public const string BackpackName = "I";

    public static readonly string[] WalkNames = ["W", "A", "S", "D"];

    private readonly List<IDisposable> _axes = [];
    private InputSystem _inputSystem = null!;
    private InputAxes _inputAxes = null!;
    private CanvasSet _canvases = null!;
    private PlayerRaycaster _playerRaycaster = null!;
    private IWindowHandler _windowHandler = null!;
    private long _read = -1;
    private bool _throws;
    private bool _wasBusy;
    private bool _hadWindow;
    private bool _hadFocus;

    /// <summary>The player wants the cursor, to work the controls on the screen.</summary>
    public bool FreesCursor { get; private set; }

    private InputState Input => Runtime.Input;

    [Inject]
    public void Construct(
        InputSystem inputSystem, InputAxes inputAxes, CanvasSet canvases, PlayerRaycaster playerRaycaster, IWindowHandler windowHandler)
    {
        (_inputSystem, _inputAxes, _canvases) = (inputSystem, inputAxes, canvases);
        (_playerRaycaster, _windowHandler) = (playerRaycaster, windowHandler);
    }

    // Whichever comes first in a frame: a step must already know what was pressed.
    public void Step(float seconds) => Read();

    public void Frame(float seconds)
    {
        Read();
        var wasBusy = _wasBusy;
        _wasBusy = IsBusy;
        // Nobody plays on while the player is in another program.
        var isLeft = _hadFocus && !Input.HasFocus;
        _hadFocus = Input.HasFocus;
        // The Esc that closed a window opens no other.
        if ((Input.WasPressed(Key.Escape) || isLeft) && !wasBusy && !_wasBusy)
        {
            _windowHandler.OpenWindow(WindowType.SettingsPopup);
        }

        Toggle(Key.Tab, static i => i.OnJournalInvoke(), WindowType.PopupTaskJournal, WindowType.AlienTablet);
        Toggle(Key.I, static i => i.OnBackpackInvoke(), WindowType.BackpackView);
        Toggle(Key.T, static i => i.OnDailyTasksInvoke(), WindowType.DailyTasks);
    }

    protected override void OnEnable()
    {
        _axes.Add(_inputAxes.Add(InputAxes.Horizontal, () => Push(Key.D) - Push(Key.A)));
        _axes.Add(_inputAxes.Add(InputAxes.Vertical, () => Push(Key.W) - Push(Key.S)));
        _axes.Add(_inputAxes.Add(InputAxes.LookHorizontal, () => MouseWay.X));
        _axes.Add(_inputAxes.Add(InputAxes.LookVertical, () => -MouseWay.Y));
    }

    protected override void OnDisable()
    {
        _axes.ForEach(axis => axis.Dispose());
        _axes.Clear();
        Input.CursorCaptured = false;
    }

    private Vector2 MouseWay => Input.CursorCaptured ? Input.PointerMove * tuning.MouseShare : Vector2.Zero;

    /// <summary>True while a window has the keys.</summary>
    private bool IsBusy => HasWindow(except: null);

    /// <summary>What just keeps the player from moving wants no clicks.</summary>
    private bool NeedsCursor => HasWindow(except: nameof(WindowType.ScreenBlocker));

    private bool HasWindow(string? except)
    {
        for (var i = 0; i < _canvases.Canvases.Count; i++)
        {
            if (_canvases.Canvases[i] is { Visible: true, TakesKeys: true } window && window.Name != except)
            {
                return true;
            }
        }

        return false;
    }

    private float Push(Key key) => Input.IsDown(key) && !IsBusy ? 1 : 0;

    private void Read()
    {
        if (_read == Runtime.Clock.FrameCount)
        {
            return;
        }

        _read = Runtime.Clock.FrameCount;
        var isBusy = IsBusy;
        LeadCursor(isBusy);
        var mouse = Input.CursorCaptured;
        if (_throws && (isBusy || !Input.HasFocus))
        {
            _throws = false;
            _inputSystem.CancelThrowButton();
        }
        else if (_throws && !(Input.IsDown(Key.F) || (mouse && Input.IsDown(Key.MouseRight))))
        {
            _throws = false;
            _inputSystem.ReleaseThrowButton();
        }

        // What closed a window was meant for nothing else.
        var hadWindow = _hadWindow;
        _hadWindow = isBusy;
        if (isBusy || hadWindow)
        {
            return;
        }

        if (Input.WasPressed(Key.Space))
        {
            _inputSystem.OnJumpInvoke();
        }

        if (Input.WasPressed(Key.LeftControl))
        {
            _inputSystem.OnSitInvoke();
        }

        if (Input.WasPressed(Key.E) || (mouse && Input.WasPressed(Key.MouseLeft)))
        {
            // What is ahead now counts, however fast the mouse was.
            _playerRaycaster.Cast();
            _inputSystem.PressSpecialButton();
        }

        ReachForBelt(mouse);
        if (!_throws && (Input.WasPressed(Key.F) || (mouse && Input.WasPressed(Key.MouseRight))))
        {
            _throws = true;
            _inputSystem.PressThrowButton();
        }
    }

    /// <summary>The key that opened a window closes it too.</summary>
    private void Toggle(Key key, Action<InputSystem> open, params ReadOnlySpan<WindowType> windows)
    {
        if (!Input.WasPressed(key))
        {
            return;
        }

        if (!IsBusy)
        {
            open(_inputSystem);
        }
        else
        {
            foreach (var window in windows)
            {
                if (_canvases.KeyCanvas?.Name == $"{window}")
                {
                    _windowHandler.CloseWindow(window);
                }
            }
        }
    }

    private void ReachForBelt(bool isWheelFree)
    {
        for (var place = 0; place < 5; place++)
        {
            if (Input.WasPressed(Key.D1 + place))
            {
                _inputSystem.OnBeltInvoke(place);
            }
        }

        if (isWheelFree && Input.Wheel != 0)
        {
            _inputSystem.OnBeltTurnInvoke(Input.Wheel > 0 ? -1 : 1);
        }
    }

    private void LeadCursor(bool isBusy)
    {
        if (!isBusy && Input.WasPressed(Key.MouseMiddle))
        {
            FreesCursor = !FreesCursor;
        }
        else if (FreesCursor && Input.PressedKey is Key.W or Key.A or Key.S or Key.D)
        {
            FreesCursor = false;
        }

        _inputSystem.IsCursorFree = !isBusy && (FreesCursor || Input.IsDown(Key.LeftAlt));
        Input.CursorCaptured = !NeedsCursor && !_inputSystem.IsCursorFree;
    }
}
