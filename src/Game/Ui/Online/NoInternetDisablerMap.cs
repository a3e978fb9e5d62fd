using System.Numerics;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Services;

namespace GoldenApples.Ui;

/// <summary>Lies over the round minimap and covers it with noise while the player is offline.</summary>
public sealed class NoInternetDisablerMap : NoInternetDisabler
{
    private readonly Snow _noise = new() { Anchor = Anchor.Fill, Visible = false, Alpha = 0, IsRound = true };

    internal NoInternetDisablerMap(InternetCheckerController internet, NoInternetNotifierController badge, Tweener tweens)
        : base(internet, badge, tweens)
    {
        Anchor = Anchor.Fill;
        (badge.Anchor, badge.Pivot) = (Anchor.BottomRight, new Vector2(0.9f));
        Children.Add([_noise, badge]);
    }

    /// <summary>Tells whether the map can be seen.</summary>
    public event Action<bool>? OnMinimapHideChange;

    protected override void OnInternetEnabled(bool immediately)
    {
        NoInternetNotifier.StopNoInternetProgress();
        if (_noise.Visible)
        {
            Fade(_noise, 0, immediately).OnEnd(() =>
            {
                _noise.Visible = false;
                OnMinimapHideChange?.Invoke(true);
            });
        }
    }

    protected override void OnInternetDisabled(bool immediately)
    {
        // A fade that would hide the noise again must not go on.
        Fade(_noise, 0, immediately: true);
        _noise.Visible = true;
        if (immediately)
        {
            Fade(_noise, 1, immediately);
            NoInternetNotifier.ShowNotifierEmidiatly();
            return;
        }

        NoInternetNotifier.StartNoInternetProgress(() =>
        {
            Fade(_noise, 1, immediately: false);
            OnMinimapHideChange?.Invoke(false);
        });
    }
}
