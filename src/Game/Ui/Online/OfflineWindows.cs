using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Services;

namespace GoldenApples.Ui;

/// <summary>Tells the player what doesn't work any more, once a lost connection hasn't come back for a while.</summary>
public sealed class InternetCheckerUiLoader(InternetCheckerController internet, IWindowHandler windowHandler) : IInitializable, IDisposable
{
    public void Initialize() => internet.OnNoInternetTimeOutEvent += Open;

    public void Dispose() => internet.OnNoInternetTimeOutEvent -= Open;

    private void Open() => windowHandler.OpenWindow(WindowType.NoInternetRestriction);
}

/// <summary>The shop sells nothing offline.</summary>
internal sealed class OfflineGuard(InternetCheckerController internet) : IWindowGuard
{
    public (WindowType Type, object? OpenData)? Replace(WindowType type, object? openData) =>
        type == WindowType.Shop && !internet.HasInternet ? (WindowType.NoInternetInfo, openData) : null;
}

internal sealed class OfflineDue(InternetCheckerController internet) : IWindowQueueRule
{
    public WindowQueueCondition Condition => WindowQueueCondition.NoInternet;

    public bool Holds(WindowQueueSettings settings) => internet.IsKnown && !internet.HasInternet;
}
