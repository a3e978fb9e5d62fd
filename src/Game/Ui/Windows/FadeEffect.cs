/*
 * Slides two black bars in or out at the top and bottom edges, then calls back and closes the
 * window if asked to. Open starts a routine in the scene, or jumps straight to the end value when
 * there is no duration; both ways finish in OnFinishAnimation. The controller deals in one mask
 * value, which the view turns into offsets of the bars.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;

namespace GoldenApples.Ui;

public enum FadeEffectType
{
    /// <summary>Black bars above and below, as in a film.</summary>
    CinematicBorder = 0,
}

/// <param name="Duration">Seconds of real time.</param>
/// <param name="From">Where the mask begins: 1 leaves the picture free, 0 covers what the effect covers.</param>
/// <param name="Destroy">Closes the window at the end.</param>
public readonly record struct FadeEffectData(
    float Duration, float From, float To, Action? Callback = null, bool Destroy = false, FadeEffectType EffectType = FadeEffectType.CinematicBorder);

/// <summary>Covers the picture and frees it again. Opened with a <see cref="FadeEffectData"/>.</summary>
public sealed class FadeEffect : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<CloseBtnClick>();

    public sealed class CloseBtnClick : EventHub<CloseBtnClick>;

    public sealed class Controller(FadeEffectView view, IWindowHandler windowHandler, Scene scene, Waits waits, Clock clock)
        : Controller<FadeEffectView>(view, windowHandler), CloseBtnClick.ISubscribed
    {
        private Routine? _animation;

        public override void Open(object? openData)
        {
            // An earlier fade must stop first, or two routines would move the same bars in turn.
            _animation?.Stop();
            // Without data the default has no duration and ends at 0, so the bars stand there at
            // once, with no callback and no closing.
            var data = openData is null ? default : (FadeEffectData)openData;
            if (data.Duration > 0)
            {
                _animation = scene.Run(cancel => Animating(data, cancel));
                return;
            }

            ConcreteView.SetMaterialValue(data.To);
            OnFinishAnimation(data);
        }

        public override void OnClose()
        {
            // Stops a fade that is still under way before the bars are moved out, since its next
            // frame would bring them back in.
            _animation?.Stop();
            ConcreteView.SetMaterialValue(1);
        }

        void EventHub<CloseBtnClick>.ISubscribed.OnEvent() => Close();

        private async Task Animating(FadeEffectData data, CancellationToken cancel)
        {
            // The first frame shows From exactly. With a duration of 1 and frames of 0.25 the
            // steps are 0, 0.25, 0.5 and 0.75; To itself is set after the loop, however uneven the
            // frames were.
            for (var time = 0f; time < data.Duration; time += clock.RealFrameSeconds)
            {
                ConcreteView.SetMaterialValue(float.Lerp(data.From, data.To, time / data.Duration));
                await waits.NextFrame(cancel);
            }

            ConcreteView.SetMaterialValue(data.To);
            OnFinishAnimation(data);
        }

        private void OnFinishAnimation(FadeEffectData data)
        {
            // The callback comes before the closing, so it runs while the window is still open.
            data.Callback?.Invoke();
            if (data.Destroy)
            {
                Close();
            }
        }
    }
}

public sealed class FadeEffectView : Contractor.View<FadeEffect>
{
    private const float BarHeight = 130;

    private readonly Panel _above = new() { Anchor = Anchor.TopEdge, Height = BarHeight, Style = new BoxStyle(Color.Black) };
    private readonly Panel _below = new() { Anchor = Anchor.BottomEdge, Height = BarHeight, Style = new BoxStyle(Color.Black) };

    public override WindowType Type => WindowType.FadeEffectView;

    public override void Initialize() => Children.Add([_above, _below]);

    /// <summary>
    /// At 0 both bars are fully in view, at 0.5 each is moved out by 65 units, and at 1 by its
    /// whole height.
    /// </summary>
    public void SetMaterialValue(float value)
    {
        (_above.Offset, _below.Offset) = (new Vector2(0, -value * BarHeight), new Vector2(0, value * BarHeight));
    }
}
