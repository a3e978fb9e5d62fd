/*
 * Shows a text on a ribbon and closes its window after three seconds of real time. Open sets the
 * text and starts the wait as a routine in the scene; opening again starts the wait anew. The view
 * slides the ribbon into place whenever it appears.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;

namespace GoldenApples.Ui;

/// <summary>A line of text that goes away by itself. Opened with the text.</summary>
public sealed class PopupText : Contractor
{
    protected override void InstallBindings() => BindController<Controller>();

    public sealed class Controller(PopupTextView view, IWindowHandler windowHandler, Scene scene, Waits waits)
        : Controller<PopupTextView>(view, windowHandler)
    {
        private const int _disablingTime = 3;

        private Routine? _autoClose;

        public override void Open(object? openData)
        {
            // Null, an empty string or data of another type leaves the former text standing.
            if (openData is string { Length: > 0 } text)
            {
                ConcreteView.SetText(text);
            }

            // Opened again after 2 seconds, the popup would otherwise be closed by the old wait 1
            // second later.
            _autoClose?.Stop();
            _autoClose = scene.Run(async cancel =>
            {
                await waits.RealSeconds(_disablingTime, cancel);
                Close();
            });
        }

        /// <summary>
        /// Ends the wait when the window is closed early, so it can't close a later opening.
        /// </summary>
        public override void OnClose() => _autoClose?.Stop();
    }
}

public sealed class PopupTextView : Contractor.View<PopupText>
{
    private readonly LoudText _popupText = new() { Size = 40, MaxWidth = 1100, Wraps = true };
    private Panel _ribbon = null!;

    public override WindowType Type => WindowType.PopupText;

    public override int OrderRange => 50;

    public void SetText(string text) => _popupText.Text = text;

    public override void Initialize() => Children.Add(_ribbon = new Panel
    {
        Anchor = new Anchor(0.5f, 0.765f), Padding = new Edges(60, 22), Solid = false,
        Style = new BoxStyle(Palette.Night.WithAlpha(0.85f)) { Radius = 36 },
        Over = new BoxStyle(Palette.Apple) { Radius = 36, Border = 4 },
        Children = { _popupText },
    });

    public override void OnPop()
    {
        // A slide still running would overwrite the starting offset set next, 60 units below the
        // resting place.
        Tweens.KillAllOf(_ribbon);
        _ribbon.Offset = new Vector2(0, 60);
        Tweens.To(_ribbon, static r => r.Offset, static (r, v) => r.Offset = v, Vector2.Zero, 0.35f).Ease(Engine.Tweens.Ease.OutBack).RealTime();
    }
}
