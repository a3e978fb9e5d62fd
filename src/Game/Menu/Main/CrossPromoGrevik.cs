/*
 * Shows a clickable television in the corner of the menu, provided the player's preferences and a
 * small file on the web allow it. OnEnable decides whether to ask, Check fetches the file, and
 * Show builds the picture and starts its animation. OnDisable takes the canvas away again.
 * Construct has to run before OnEnable, which already reads the addresses.
 */
using System.Numerics;
using Engine;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>A small television that shows another game and leads to it, if a file on the web says "on".</summary>
public sealed class CrossPromoGrevik : Component
{
    private const string SwitchFile = "MurkwellPromoOnOff.txt";
    private const string Disabled = "PromoDisabled";
    private const float Patience = 7;

    private readonly Canvas _canvas = new() { Name = "Promotion", Order = 1 };
    private ServiceAddresses _addresses = null!;
    private WebClient _web = null!;
    private Links _links = null!;
    private CanvasSet _canvases = null!;

    /// <summary>
    /// Read from the canvas itself, so it stays false until Show has put the canvas into the set.
    /// </summary>
    public bool IsShown => _canvas.Set is not null;

    protected override void OnEnable()
    {
        // Writes the key with 0 if it is missing, so that it exists in the preferences; an
        // existing value is left alone, and 1 keeps the promotion off.
        if (!Runtime.Preferences.Has(Disabled))
        {
            Runtime.Preferences.Set(Disabled, 0);
        }

        // An empty address means that no request is made.
        if (_addresses.Promotion.Length > 0 && Runtime.Preferences.GetInt(Disabled) != 1)
        {
            Run(Check);
        }
    }

    protected override void OnDisable()
    {
        _canvases.Remove(_canvas);
        _canvas.Destroy();
    }

    private async Task Check(CancellationToken stop)
    {
        var answer = await _web.Get($"{_addresses.Promotion.TrimEnd('/')}/{SwitchFile}", Patience, cancel: stop);
        // Without this check an answer that comes after the stop could still reach Show and add a
        // canvas that OnDisable has already destroyed.
        stop.ThrowIfCancellationRequested();
        // The body must match exactly: "On", or "on" with a line break after it, shows nothing.
        if (answer.Body == "on")
        {
            Show();
        }
    }

    private void Show()
    {
        var visitor = new Image { Source = "ui/icons/ufo.svg", Width = 120, Offset = new Vector2(-120, -14) };
        _canvas.Children.Add(new Area
        {
            Name = "Promotion", Anchor = Anchor.BottomRight, Margin = new Edges(0, 0, 40, 60), Width = 330, Height = 260,
            Clicked = () => _links.Open(_addresses.PromotionLink),
            Children =
            {
                new Image { Source = "ui/pictures/television.svg", Anchor = Anchor.Fill },
                new Panel
                {
                    Anchor = Anchor.TopLeft, Margin = new Edges(22, 47, 0, 0), Width = 214, Height = 161, Clips = true,
                    Children =
                    {
                        new Image { Source = "ui/pictures/street.svg", Anchor = Anchor.Fill, Covers = true, Radius = 18 },
                        visitor,
                        new LoudText { Term = "PROMOTION", Size = 26, MaxWidth = 200, Anchor = Anchor.Bottom, Margin = new Edges(0, 0, 0, 8) },
                    },
                },
            },
        });
        _canvases.Add(_canvas);
        // The visitor glides from x -120 to 120 and back without end; the panel clips it at the
        // edge of the screen.
        Runtime.Find<Tweener>()!.To(visitor, static v => v.Offset, static (v, o) => v.Offset = o, new Vector2(120, -22), 4).Ease(Ease.InOutSine).Loop(-1, Loops.Yoyo).RealTime();
    }

    [Inject]
    private void Construct(ServiceAddresses addresses, WebClient web, Links links, CanvasSet canvases) =>
        (_addresses, _web, _links, _canvases) = (addresses, web, links, canvases);
}
