using Engine;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;

namespace GoldenApples.Ui;

/// <summary>The windows of one scene, with those that every scene may need.</summary>
public sealed class SceneWindows(params IReadOnlyList<ScenarioViewPoolObject> own) : IInstaller
{
    /// <summary>Popups that come by themselves when the scene asks for them.</summary>
    public IReadOnlyList<WindowQueueSettings> Popups { get; init; } = [];

    public void InstallBindings(Bindings bind)
    {
        bind.Install(new UiScenarioInstaller
        {
            windowPrefabs =
            [
                new ErrorMessagePopupView(), new PopupTextView(), new FadeEffectView(), new ScreenBlockerView(),
                new NoInternetInfoView(), new NoInternetRestrictionView(), .. OnlineWindows.Views, .. own,
            ],
            windowQueueSettings = Popups,
        });
        bind.Install(new OnlineWindows());
        bind.Single<ExceptionsHandler>();
        bind.Single<ConsentDue>().As<IWindowQueueRule>();
        bind.Single<MemoryDue>().As<IWindowQueueRule>();
        bind.Single<SpaceDue>().As<IWindowQueueRule>();
    }
}

/// <summary>Tells the player of what went wrong: one popup at a time, however much is logged meanwhile.</summary>
public sealed class ExceptionsHandler(Log log, IWindowHandler windowHandler, Localization texts, Notices notices) : IInitializable, ITickable, IDisposable
{
    private volatile bool _isDue;
    private string? _unanswered;

    public void Initialize() => log.Written += OnLogMessageReceived;

    public void Dispose()
    {
        log.Written -= OnLogMessageReceived;
        if (_unanswered is not null)
        {
            // The scene ended under the popup: the next one tells it again.
            notices.Add(_unanswered);
        }
    }

    public void Tick()
    {
        if (windowHandler.IsOpen(WindowType.ErrorPopup))
        {
            // Whatever fails behind the popup is told by it already.
            _isDue = false;
        }
        else if (_isDue)
        {
            _isDue = false;
            _unanswered = null;
            Show("POP_TEXT_ERROR_FATAL");
        }
        else
        {
            _unanswered = notices.Take();
            if (_unanswered is not null)
            {
                Show(_unanswered);
            }
        }
    }

    // Other threads write to the log, too.
    private void OnLogMessageReceived(LogEntry entry) => _isDue |= entry.Level == LogLevel.Exception;

    private void Show(string term) =>
        windowHandler.OpenWindow(WindowType.ErrorPopup, new ErrorPopupData(ErrorPopupData.ErrorTypes.UnhandledError, texts.Find(term)));
}

internal sealed class ConsentDue(PrivacyPolicyDataHolder policy) : IWindowQueueRule
{
    public WindowQueueCondition Condition => WindowQueueCondition.PrivacyPolicyToShow;

    public bool Holds(WindowQueueSettings settings) => !policy.MatureAccepted;
}

internal sealed class MemoryDue(IConfigHolder configHolder) : IWindowQueueRule
{
    public WindowQueueCondition Condition => WindowQueueCondition.DeviceSuitability;

    public bool Holds(WindowQueueSettings settings) => configHolder.DeviceRequirementsConfig.NotEnoughRAM;
}

internal sealed class SpaceDue(IConfigHolder configHolder, Localization texts, Runtime runtime) : IWindowQueueRule
{
    public WindowQueueCondition Condition => WindowQueueCondition.NoFreeSpace;

    public bool Holds(WindowQueueSettings settings)
    {
        settings.OpenData = new ErrorPopupData(
            ErrorPopupData.ErrorTypes.NoFreeSpace, texts.Find("POP_TEXT_NO_SPACE_PHONE"), runtime.Close);
        return configHolder.DeviceRequirementsConfig.NoFreeSpace;
    }
}
