using System.Numerics;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Services;

namespace GoldenApples.Ui;

/// <summary>Takes a button out of use while the player is offline, ten seconds after the connection is lost.</summary>
public sealed class NoInternetDisablerUI : NoInternetDisabler
{
    private const float DisabledAlpha = 0.5f;

    private readonly Area _button;
    private bool _disabled;

    /// <summary>Takes the place of the button among its neighbours and the button into itself.</summary>
    internal NoInternetDisablerUI(Area button, InternetCheckerController internet, NoInternetNotifierController badge, Tweener tweens)
        : base(internet, badge, tweens)
    {
        _button = button;
        (Anchor, Pivot, Margin, Grow) = (button.Anchor, button.Pivot, button.Margin, button.Grow);
        var neighbours = button.Parent!.Children;
        var place = 0;
        while (neighbours[place] != button)
        {
            place++;
        }

        (button.Anchor, button.Pivot, button.Margin) = (Anchor.Center, null, default);
        Children.Add(button);
        // On the corner, so that the button can be used for as long as it is of use.
        (badge.Anchor, badge.Pivot) = (Anchor.TopRight, new Vector2(0.7f, 0.3f));
        Children.Add(badge);
        neighbours.Insert(place, this);
    }

    /// <summary>Takes the button out of use for reasons of its owner's.</summary>
    public void Disable()
    {
        _disabled = true;
        if (!NoInternetNotifier.IsShowed)
        {
            SetUsable(false, immediately: true);
        }
    }

    public void Enable()
    {
        _disabled = false;
        if (!NoInternetNotifier.IsShowed)
        {
            InternetStatusChange(HasInternet, immediately: true);
        }
    }

    public void SetEnabled(bool isEnabled)
    {
        if (!isEnabled)
        {
            Disable();
        }
        else if (_disabled)
        {
            Enable();
        }
    }

    protected override void OnInternetEnabled(bool immediately)
    {
        NoInternetNotifier.StopNoInternetProgress();
        if (!_disabled)
        {
            SetUsable(true, immediately);
        }
    }

    protected override void OnInternetDisabled(bool immediately)
    {
        if (immediately)
        {
            SetUsable(false, immediately);
            NoInternetNotifier.ShowNotifierEmidiatly();
        }
        else
        {
            NoInternetNotifier.StartNoInternetProgress(() => SetUsable(false, immediately: false));
        }
    }

    private void SetUsable(bool usable, bool immediately)
    {
        Fade(_button, usable ? 1 : DisabledAlpha, immediately);
        _button.Interactable = usable;
    }
}
