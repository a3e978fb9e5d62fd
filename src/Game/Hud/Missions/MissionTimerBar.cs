/*
 * Shows a mission's remaining time as a shrinking bar, a clock text and three stars. The
 * controller listens to the MissionTimer and passes its numbers to the view, which holds no clock
 * of its own. The view must be given the total time before the time left, because the bar shows
 * the ratio of the two.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Controls;
using GoldenApples.Settings;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>What is left of a mission's time, with a star at each moment until when it is to be had.</summary>
public sealed class MissionTimerBar : Contractor
{
    protected override void InstallBindings() => BindController<Controller>();

    public sealed class Controller(
        MissionTimerBarView view, IWindowHandler windowHandler, MissionTimer missionTimer, HudHandler hudHandler, SettingsHolder settingsHolder)
        : Controller<MissionTimerBarView>(view, windowHandler)
    {
        public override void Open(object? openData)
        {
            // A timer that starts while the window is open sets up the scale and the stars anew.
            Hear(missionTimer.StartEvent, Initialize);
            Hear(missionTimer.StarsCountChangedEvent, ShowStars);
            Hear(missionTimer.TimeLeftChangedEvent, ShowTime);
            Hear(hudHandler.OnHudActiveSet, SetActive);
            Hear(settingsHolder.OnControlsOpacityChanged, SetAlpha);
            SetAlpha(settingsHolder.ControlsUIOpacity);
            SetActive(hudHandler.IsHudActive);
            // Covers a timer that was already running when the window opened, whose StartEvent has
            // passed.
            Initialize();
        }

        private void Initialize()
        {
            // Without a total there is nothing to scale by, and the view's divisions by it would
            // give no usable number. The view then stays as it is until StartEvent.
            if (missionTimer.TotalTime > 0)
            {
                ConcreteView.Initialize(missionTimer.TwoStarsTime, missionTimer.ThreeStarsTime, missionTimer.TotalTime);
                ShowTime();
                ShowStars();
            }
        }

        private void ShowTime() => ConcreteView.SetTimeLeft(missionTimer.TimeLeft);

        private void ShowStars() => ConcreteView.UpdateStars(missionTimer.StarsCount);

        private void SetActive(bool isActive) => ConcreteView.Visible = isActive;

        private void SetAlpha(float alpha) => ConcreteView.Alpha = alpha;
    }
}

public sealed class MissionTimerBarView : Contractor.View<MissionTimerBar>
{
    private const float BarWidth = 560;
    private const float Hasty = 15;

    private readonly LoudText _timeLeftText = new() { Size = 40, Width = 130, MinSize = null };
    private readonly JuiceBar _bar = new() { Width = BarWidth, Height = 44 };
    private readonly Image[] _stars = [Star(), Star(), Star()];
    /// <summary>
    /// Not zero, so that SetTimeLeft can divide before a timer has set the real total.
    /// </summary>
    private float _totalTime = 1;
    /// <summary>
    /// Differs from the whole seconds of any time from zero up, so the first call writes the text.
    /// </summary>
    private int _seconds = -1;
    private int _full = 3;

    public override WindowType Type => WindowType.MissionTimerBar;

    public override void Initialize()
    {
        CatchesPointer = false;
        _bar.Children.Add(_stars);
        Children.Add(new Stack
        {
            Anchor = Anchor.Top, Margin = new Edges(0, 34, 0, 0), Along = Along.Right, Gap = 18,
            Children = { new Image { Source = "ui/icons/clock.svg", Width = 62, Height = 62 }, _bar, _timeLeftText },
        });
    }

    /// <summary>Puts each star where it will be lost.</summary>
    public void Initialize(float twoStarsTime, float threeStarsTime, float totalTime)
    {
        _totalTime = totalTime;
        // Shares of the total, on the same scale as the bar's value. With 75 and 150 of 300
        // seconds they are 0, 0.25 and 0.5, which the loop turns into offsets of 8, 144 and 280:
        // it leaves 8 free at either end of the bar.
        float[] places = [0, twoStarsTime / totalTime, threeStarsTime / totalTime];
        for (var i = 0; i < _stars.Length; i++)
        {
            _stars[i].Offset = new Vector2((places[i] * (BarWidth - 16)) + 8, 0);
        }
    }

    public void SetTimeLeft(float seconds)
    {
        _bar.Value = seconds / _totalTime;
        // Rounded up, so 0.2 seconds still read 00:01, and 00:00 appears only when nothing is
        // left.
        var whole = (int)MathF.Ceiling(seconds);
        // The bar moves at each call, but text and colour change only with the whole second.
        if (whole != _seconds)
        {
            _seconds = whole;
            _timeLeftText.Text = $"{whole / 60:00}:{whole % 60:00}";
            _timeLeftText.Color = whole <= Hasty ? Palette.Tomato : Color.White;
        }
    }

    public void UpdateStars(int fullStarsCount)
    {
        for (var i = 0; i < _stars.Length; i++)
        {
            var isFull = i < fullStarsCount;
            _stars[i].Source = isFull ? "ui/icons/star.svg" : "ui/icons/star-empty.svg";
            // Only a star lost since the last call pops. Going from 3 to 2, that is index 2; a
            // star that was already empty, or is won back, changes its picture without a hop.
            if (!isFull && i < _full)
            {
                Tweens.KillAllOf(_stars[i]);
                _stars[i].Scale = new Vector2(1.9f);
                Tweens.To(_stars[i], static s => s.Scale, static (s, v) => s.Scale = v, Vector2.One, 0.6f).Ease(Ease.OutBack);
            }
        }

        _full = fullStarsCount;
    }

    /// <summary>
    /// The pivot in the middle makes the offset mark the star's centre, and lets it swell around
    /// that point.
    /// </summary>
    private static Image Star() => new() { Source = "ui/icons/star.svg", Width = 52, Height = 52, Anchor = Anchor.Left, Pivot = new Vector2(0.5f, 0.5f) };
}
