using Engine;
using GoldenApples.Common;

namespace GoldenApples.Ui;

public enum WindowQueueCondition
{
    None = 0,
    UpdateAvailable = 1,
    DeviceSuitability = 2,
    RateUsToShow = 3,
    SaleAdsToShow = 4,
    PrivacyPolicyToShow = 5,
    NoInternet = 6,
    NoFreeSpace = 7,
    HasSeasonReward = 10,
    HasMissedPrize = 11,
    HasSkinBoxes = 12,
}

/// <summary>A popup that a scene may show on its own.</summary>
public sealed record WindowQueueSettings(WindowType windowType, WindowQueueCondition condition)
{
    /// <summary>After this popup, no further ones follow.</summary>
    public bool skipOtherWindows { get; init; }

    public object? OpenData { get; set; }
}

/// <summary>Knows when popups of one condition are due. Features bind theirs; a condition without one never holds.</summary>
public interface IWindowQueueRule
{
    WindowQueueCondition Condition { get; }

    /// <summary>Tells whether the popup is due, and may give it its open data.</summary>
    bool Holds(WindowQueueSettings settings);

    /// <summary>Asked again when the popup's turn has come.</summary>
    bool CanOpen => true;
}

/// <summary>May put another window in the place of one that can't work now.</summary>
public interface IWindowGuard
{
    (WindowType Type, object? OpenData)? Replace(WindowType type, object? openData);
}

/// <summary>The scene's window handler, with the popups that the game shows on its own: one after another, at most three in a row.</summary>
public sealed class WindowHandlerWrapper(
    WindowBuilder windowBuilder,
    WindowHandlerGlobal global,
    IEnumerable<WindowQueueSettings> windowQueueSettings,
    IEnumerable<IWindowQueueRule> rules,
    IEnumerable<IWindowGuard> guards,
    Clock clock,
    Log log) : WindowHandler(windowBuilder, global, log)
{
    private const int MAXShowedPopupCount = 3;

    private static readonly TimeSpan _countdownDuration = TimeSpan.FromMinutes(5);

    private readonly Dictionary<WindowType, WindowQueueSettings> _windowQueueSettings =
        windowQueueSettings.ToDictionary(settings => settings.windowType);

    private readonly ILookup<WindowQueueCondition, IWindowQueueRule> _rules = rules.ToLookup(rule => rule.Condition);
    private readonly IWindowGuard[] _guards = [.. guards];
    private readonly List<WindowType> _windowsInQueue = [];
    private DateTimeOffset _countdownStart = DateTimeOffset.MinValue;
    private int _showedPopupsCount;

    /// <summary>The queue has just shown its last popup.</summary>
    public event Action<WindowType>? OnLastAutoPopupShowed;

    public int PopupsToShow => _windowsInQueue.Count;

    /// <summary>True from the first popup of a chain until nothing more will come of it.</summary>
    public bool IsChainRunning { get; private set; }

    /// <summary>Adds every popup that is due.</summary>
    public void PopulateQueue()
    {
        foreach (var settings in _windowQueueSettings.Values)
        {
            if (!_windowsInQueue.Contains(settings.windowType) && _rules[settings.condition].Any(rule => rule.Holds(settings)))
            {
                _windowsInQueue.Add(settings.windowType);
            }
        }
    }

    /// <param name="openRecursively">Lets the next popup follow when this one is closed.</param>
    public void OpenMostPrioritizedWindow(bool openRecursively)
    {
        IsChainRunning = false;
        while (clock.Now - _countdownStart >= _countdownDuration && _windowsInQueue.Count > 0)
        {
            var type = _windowsInQueue.Max();
            _windowsInQueue.Remove(type);
            var settings = _windowQueueSettings[type];
            if (_rules[settings.condition].Any(rule => !rule.CanOpen))
            {
                continue;
            }

            IsChainRunning = true;
            _showedPopupsCount++;
            CloseWindowEvent += Next;
            try
            {
                base.OpenWindow(type, settings.OpenData);
            }
            catch (Exception error)
            {
                Log.Exception(error, this);
                CloseWindowEvent -= Next;
                IsChainRunning = false;
                continue;
            }

            if (_windowsInQueue.Count == 0)
            {
                OnLastAutoPopupShowed?.Invoke(type);
            }

            return;

            void Next(WindowType closed)
            {
                // A bar that closes meanwhile ends nothing: the player still has the popup before him.
                if (closed != type || IsOpen(type))
                {
                    return;
                }

                CloseWindowEvent -= Next;
                IsChainRunning = false;
                if (!openRecursively || settings.skipOtherWindows || _windowsInQueue.Count == 0)
                {
                    return;
                }

                if (_showedPopupsCount < MAXShowedPopupCount)
                {
                    OpenMostPrioritizedWindow(true);
                }
                else
                {
                    _countdownStart = clock.Now;
                }
            }
        }
    }

    public override void OpenWindow(WindowType type, object? openData = null)
    {
        foreach (var guard in _guards)
        {
            if (guard.Replace(type, openData) is { } other)
            {
                base.OpenWindow(other.Type, other.OpenData);
                return;
            }
        }

        base.OpenWindow(type, openData);
        if (type == WindowType.ScreenBlocker)
        {
            KeepAbove(WindowType.PopupReborn, WindowType.ScreenBlocker);
        }
    }

    private void KeepAbove(WindowType upper, WindowType lower)
    {
        if (WindowCtrls.Find(w => w.Type == upper)?.View.Canvas is { } above && WindowCtrls.Find(w => w.Type == lower)?.View.Canvas is { } below)
        {
            (above.Order, below.Order) = (below.Order, above.Order);
        }
    }
}
