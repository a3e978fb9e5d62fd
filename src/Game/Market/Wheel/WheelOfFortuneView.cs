/*
 * Lays out the wheel's window and shows the state it is told, without deciding anything itself.
 * Initialize builds the controls and must come before the other methods, which use them. Clicks go
 * out as events for the controller, which answers through ShowSectors, SpinWheel and a steady
 * stream of ShowState calls.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Ui;
using static GoldenApples.Market.WheelOfFortune;

namespace GoldenApples.Market;

public sealed class WheelOfFortuneView : Contractor.View<WheelOfFortune>
{
    private readonly FortuneWheel _wheel = new() { Anchor = new Anchor(0.31f, 0.53f), Pivot = new Vector2(0.5f) };
    /// <summary>
    /// The empty argument holds the place of the clock until the first ShowState fills it in.
    /// </summary>
    private readonly BodyText _next = new() { Term = "WHEEL_SPIN", Arguments = [""], Color = Palette.Paper, Size = 40, Width = 560, Align = TextAlign.Center };
    /// <summary>
    /// This and the other buttons are created within the tree that Initialize builds, so they are
    /// null until then.
    /// </summary>
    private BlockButton _spin = null!;
    private BlockButton _refresh = null!;
    private BlockButton _speedUp = null!;
    private BlockButton _close = null!;

    public override WindowType Type => WindowType.WheelOfFortune;

    public override IReadOnlyList<WindowAttribute> Attributes => [WindowAttribute.Modal];

    /// <summary>
    /// The controller ties it to the player's apples on opening, so it has to exist by then.
    /// </summary>
    public AnimatedApplesCounter Purse { get; private set; } = null!;

    public override void Initialize()
    {
        // Every tick that the wheel lets through sounds like a button; the wheel itself limits how
        // closely they follow.
        _wheel.Ticked = () => Infrastructure.AudioSystem.PlaySound(Sound.Clips.Button);
        Purse = new AnimatedApplesCounter(Tweens) { Anchor = Anchor.TopRight, Margin = new Edges(0, 36, 160, 0), Clicked = () => Click(WheelOfFortuneBtn.Apple) };
        _close = new BlockButton
        {
            Name = "Close", Tone = Tone.Tomato, Icon = "close", IconSize = 44, Width = 92, Height = 92, Radius = 32,
            Anchor = Anchor.TopRight, Margin = 36, Clicked = () => Click(WheelOfFortuneBtn.Close),
        };
        Children.Add(
        [
            new Panel { Anchor = Anchor.Fill, Style = new BoxStyle(Color.Hex("#3a2a72f4")) { Below = Color.Hex("#151036fa") } },
            new Image { Source = "ui/pictures/shine.svg", Width = 1500, Height = 1500, Anchor = new Anchor(0.31f, 0.53f), Pivot = new Vector2(0.5f), Alpha = 0.3f },
            _wheel,
            new Stack
            {
                Anchor = new Anchor(0.8f, 0.55f), Pivot = new Vector2(0.5f), Gap = 30,
                Children =
                {
                    new Sign { Term = "WHEEL_TITLE" },
                    _next,
                    (_spin = new BlockButton
                    {
                        Name = "Spin", Term = "WHEEL_GO", Icon = "wheel", IconSize = 84, Width = 460, Height = 150, Radius = 44, Label = { Size = 70 },
                        Clicked = () => Click(WheelOfFortuneBtn.Spin),
                    }),
                    (_refresh = new BlockButton
                    {
                        Name = "Refresh", Term = "WHEEL_REFRESH", Icon = "apple", Tone = Tone.Apple, MinWidth = 400, Label = { Size = 36, Arguments = [$"{WheelOfFortuneModel.RefreshPrice}"] },
                        Clicked = () => Click(WheelOfFortuneBtn.Refresh),
                    }),
                    (_speedUp = new BlockButton
                    {
                        Name = "SpeedUp", Icon = "screen", Tone = Tone.Sky, MinWidth = 460, Label = { Size = 38 }, Clicked = () => Click(WheelOfFortuneBtn.SpeedUp),
                    }),
                },
            },
            Purse,
            _close,
        ]);
        // Escape takes the same way as the close button, so the controller ignores it too while
        // the wheel spins.
        Canvas!.Escaped = () => Click(WheelOfFortuneBtn.Close);
        Canvas.Default = _spin;
    }

    public void ShowSectors(IReadOnlyList<ItemData> bundles) => _wheel.Show(bundles);

    /// <summary>
    /// The sector is already won when this is called; the random numbers just vary the number of
    /// turns and the resting place within the sector.
    /// </summary>
    public void SpinWheel(int sector, Action ended) => _wheel.Spin(sector, Infrastructure.Random, ended);

    /// <param name="secondsLeft">Until the next free spin.</param>
    /// <param name="speedUpWait">Until the next commercial.</param>
    public void ShowState(bool isReady, bool isSpinning, long secondsLeft, long speedUpWait)
    {
        // Ready shows the spin and refresh buttons, a running wait shows the clock and the
        // speed-up. With spins still owed and no seconds left, neither pair is visible.
        _spin.Visible = _refresh.Visible = isReady;
        _speedUp.Visible = _next.Visible = !isReady && secondsLeft > 0;
        // Leaving for the menu or the shop is held off while a spin is under way.
        _close.Interactable = Purse.Interactable = !isSpinning;
        _speedUp.Interactable = !isSpinning && speedUpWait == 0;
        // 299 seconds read "04:59", and a fresh wait of 86400 reads "24:00:00".
        _next.Arguments = [Waiting.Text(secondsLeft)];
        // While the next commercial has to wait, its button counts down in place of its caption.
        // Afterwards the term is set again, with 21600 / 3600 = 6 as the hours that it takes off.
        if (speedUpWait > 0)
        {
            _speedUp.Text = Waiting.Text(speedUpWait);
        }
        else
        {
            (_speedUp.Term, _speedUp.Label.Arguments) = ("WHEEL_SPIN_TIMER", [$"{WheelOfFortuneModel.SpeedUpSeconds / 3600}"]);
        }
    }

    /// <summary>
    /// Sends the button to whoever is subscribed to the hub; the controller receives it in OnEvent.
    /// </summary>
    private void Click(WheelOfFortuneBtn button) => Publish<WheelOfFortuneBtnClick, WheelOfFortuneBtn>(button);
}
