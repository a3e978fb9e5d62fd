/*
 * Runs the popup that asks for a rating. Its two buttons publish events, and the controller closes
 * the window for either; the rate button also stores that the player agreed and opens the store
 * page. The popup closes by itself when the internet goes. The view lets five stars drop in
 * whenever it pops up, and stops them when it is pushed away.
 */
using System.Numerics;
using Engine;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>Asks for a few stars on the game's page.</summary>
public sealed class RateUs : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<RateBtnClick>().BindEvent<LaterBtnClick>();

    public sealed class RateBtnClick : EventHub<RateBtnClick>;

    public sealed class LaterBtnClick : EventHub<LaterBtnClick>;

    public sealed class Controller(
        RateUsView view,
        IWindowHandler windowHandler,
        InternetCheckerController internet,
        DesignAnalytics analytics,
        Links links,
        Preferences preferences)
        : Controller<RateUsView>(view, windowHandler), RateBtnClick.ISubscribed, LaterBtnClick.ISubscribed
    {
        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(Type);
            // Heard from the opening on: a report of a connection changes nothing, and one of a
            // loss closes the popup without an answer being logged.
            Hear(internet.OnInternetStatusChange, OnInternetStatusChange);
        }

        void EventHub<RateBtnClick>.ISubscribed.OnEvent()
        {
            // Stored on the press itself, before the page opens, so it tells that the player
            // agreed and not that a rating was given.
            preferences.SetBool("Rated", true);
            Close();
            analytics.DesignEventTapBatton(PopupId.RateUs, ButtonId.Rate);
            links.Open(SocialNetworks.Store);
        }

        // The page it leads to is out of reach.
        private void OnInternetStatusChange(bool hasInternet)
        {
            if (!hasInternet)
            {
                Close();
            }
        }

        void EventHub<LaterBtnClick>.ISubscribed.OnEvent()
        {
            // Leaves the stored "Rated" alone. Closing the sheet publishes this same event, so it
            // is logged as "later" too.
            Close();
            analytics.DesignEventTapBatton(PopupId.RateUs, ButtonId.Later);
        }
    }
}

public sealed class RateUsView : Popup<RateUs>
{
    /// <summary>
    /// Made once and kept, because OnPop and OnPush need the same images that Compose puts on the
    /// sheet.
    /// </summary>
    private readonly Image[] _stars = [.. Enumerable.Range(0, 5).Select(_ => new Image { Source = "ui/icons/star.svg", Width = 104, Height = 104 })];

    public override WindowType Type => WindowType.RateUs;

    /// <summary>The stars drop onto the sheet one after another.</summary>
    public override void OnPop()
    {
        base.OnPop();
        // Seconds until the first star. Each next one waits 0.3 longer, so they start at 0.9, 1.2,
        // 1.5, 1.8 and 2.1, and the last lands at 2.8.
        var wait = 0.9f;
        foreach (var star in _stars)
        {
            // Tweens left from an earlier showing would pull at the same scale and alpha, so they
            // end before the star is set back to double size and invisible.
            Tweens.KillAllOf(star);
            (star.Scale, star.Alpha) = (new Vector2(2), 0);
            // The star is passed in as an argument, which lets the lambdas be static and capture
            // nothing, not even the loop variable.
            Tweens.To(star, static s => s.Scale, static (s, v) => s.Scale = v, Vector2.One, 0.7f).Ease(Ease.OutExpo).Delay(wait).RealTime();
            Tweens.To(star, static s => s.Alpha, static (s, v) => s.Alpha = v, 1f, 0.15f).Delay(wait).RealTime();
            wait += 0.3f;
        }
    }

    public override void OnPush()
    {
        base.OnPush();
        // Ends the drops that are still waiting or under way, so a popup closed early leaves none
        // running.
        Array.ForEach(_stars, Tweens.KillAllOf);
    }

    protected override Sheet Compose() => new()
    {
        Title = "RATE_TITLE",
        Closed = Publish<RateUs.LaterBtnClick>,
        Body =
        {
            Across = Across.Center,
            Children =
            {
                new Stack { Along = Along.Right, Gap = 10, Children = { _stars } },
                new BodyText { Term = "RATE_TEXT", Width = 700 },
                new Stack
                {
                    Along = Along.Right, Gap = 32,
                    Children =
                    {
                        new BlockButton { Term = "RATE_LATER", Tone = Tone.Wood, MinWidth = 280, Clicked = Publish<RateUs.LaterBtnClick> },
                        new BlockButton { Term = "RATE_NOW", Icon = "heart", MinWidth = 340, Clicked = Publish<RateUs.RateBtnClick> },
                    },
                },
            },
        },
    };
}
