/*
 * Shows the seconds before the start in large type, each one springing in, and then the word for
 * go. The controller listens to the quest's timer and hands every value to the view, where a
 * negative one hides the text. It needs nothing from the vehicle itself.
 */
using System.Numerics;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Racing;

/// <summary>Three, two, one, go.</summary>
public sealed class SteadyReadyGoTimer : Contractor
{
    protected override void InstallBindings() => BindController<Controller>();

    public sealed class Controller(SteadyReadyGoTimerView view, IWindowHandler windowHandler, RaceHudSources sources, IAudioSystem audioSystem)
        : RaceHudController<SteadyReadyGoTimerView>(view, windowHandler, sources)
    {
        public override void Open(object? openData)
        {
            base.Open(openData);
            Hear(Mission.VehicleQuest.OnTimerChanged, Show);
            // Hides the text until the timer reports its first value.
            ConcreteView.Show(-1);
        }

        /// <summary>
        /// Empty because the base class demands it, while the count comes from the mission's quest.
        /// </summary>
        protected override void Follow(VehicleView vehicle)
        {
        }

        private void Show(int seconds)
        {
            ConcreteView.Show(seconds);
            // The clip is started once, at 3, and not again for the numbers after it.
            if (seconds == 3)
            {
                audioSystem.PlaySound(Clips.CountDown);
            }
        }
    }
}

public sealed class SteadyReadyGoTimerView : Contractor.View<SteadyReadyGoTimer>
{
    private readonly LoudText _timerText = new() { Size = 300, Color = Palette.Apple, OutlineWidth = 16, Anchor = new Anchor(0.5f, 0.36f), Visible = false };

    public override WindowType Type => WindowType.SteadyReadyGoTimer;

    public override void Initialize()
    {
        CatchesPointer = false;
        Children.Add(_timerText);
    }

    /// <summary>Below 0 there is nothing left to count.</summary>
    public void Show(int seconds)
    {
        // 2 shows "2", 0 shows the term RACE_GO, and -1 hides the text.
        _timerText.Visible = seconds >= 0;
        if (seconds < 0)
        {
            return;
        }

        (_timerText.Text, _timerText.Term) = (seconds > 0 ? $"{seconds}" : "", seconds > 0 ? null : "RACE_GO");
        // A tween still running from the previous number would fight over the scale with the new
        // one.
        Tweens.KillAllOf(_timerText);
        _timerText.Scale = new Vector2(1.8f);
        Tweens.To(_timerText, static t => t.Scale, static (t, v) => t.Scale = v, Vector2.One, 0.4f).Ease(Ease.OutBack).RealTime();
    }
}
