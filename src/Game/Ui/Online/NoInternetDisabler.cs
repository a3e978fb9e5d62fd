using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Services;

namespace GoldenApples.Ui;

/// <summary>Stands guard over a part of the screen for as long as that is shown, and reacts when the connection goes or comes.</summary>
public abstract class NoInternetDisabler(InternetCheckerController internet, NoInternetNotifierController badge, Tweener tweens) : Element
{
    protected NoInternetNotifierController NoInternetNotifier => badge;

    protected bool HasInternet => internet.HasInternet;

    protected override void OnAttach()
    {
        internet.OnInternetStatusChange += ReactOnInternetStatusChange;
        InternetStatusChange(HasInternet, immediately: true);
    }

    protected override void OnDetach() => internet.OnInternetStatusChange -= ReactOnInternetStatusChange;

    protected abstract void OnInternetEnabled(bool immediately);

    protected abstract void OnInternetDisabled(bool immediately);

    protected void InternetStatusChange(bool hasInternet, bool immediately)
    {
        if (hasInternet)
        {
            OnInternetEnabled(immediately);
        }
        else
        {
            OnInternetDisabled(immediately);
        }
    }

    /// <summary>Fades what is guarded, not the badge on it.</summary>
    protected Tween Fade(Element guarded, float alpha, bool immediately)
    {
        tweens.KillAllOf(guarded);
        var seconds = immediately ? 0 : NoInternetNotifierController.FadeTime;
        return tweens.To(guarded, static g => g.Alpha, static (g, v) => g.Alpha = v, alpha, seconds).RealTime();
    }

    private void ReactOnInternetStatusChange(bool hasInternet) => InternetStatusChange(hasInternet, immediately: false);
}
