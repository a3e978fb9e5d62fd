/*
 * Builds the middle of a menu and answers two of its three buttons. The view publishes
 * OtherGameBtnClick and QuitBtnClick, and the controller, subscribed to both, starts the other
 * variant or closes the runtime. Play stays abstract, because what it leads to differs between the
 * menus. Opening or unblocking this bar opens the top bar again, to keep it above.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>
/// Declared outside the generic classes, so one event type serves the bars of both menus; nested in
/// them it would be a different type for each pair of type arguments.
/// </summary>
public sealed class OtherGameBtnClick : EventHub<OtherGameBtnClick>;

public sealed class QuitBtnClick : EventHub<QuitBtnClick>;

/// <summary>The middle of a menu: the game's name and the ways into the game, over to the other game, and out.</summary>
public abstract class CenterBarController<TView, TContractor>(
    TView view, IWindowHandler windowHandler, Runtime runtime, IGameSwitch games, GameVariant otherGame)
    : Contractor.Controller<TView>(view, windowHandler), OtherGameBtnClick.ISubscribed, QuitBtnClick.ISubscribed
    where TView : CenterBarView<TContractor>
    where TContractor : Contractor, new()
{
    // The top bar lies over this one, also after a popup above both has closed.
    public override void Open(object? openData) => UiScenarioHelper.ReOpen(this, WindowType.MainMenuTopBar);

    public override void Unblock() => UiScenarioHelper.ReOpen(this, WindowType.MainMenuTopBar);

    void EventHub<OtherGameBtnClick>.ISubscribed.OnEvent() => games.Start(otherGame);

    void EventHub<QuitBtnClick>.ISubscribed.OnEvent() => runtime.Close();
}

/// <param name="otherGame">The term for the way to the other game.</param>
public abstract class CenterBarView<TContractor>(string otherGame) : Contractor.View<TContractor>
    where TContractor : Contractor, new()
{
    /// <summary>
    /// Kept in a field because OnPop animates it anew.
    /// </summary>
    private readonly Logo _logo = new() { Anchor = new Anchor(0.27f, 0.22f) };

    public override bool TakesKeys => true;

    public override void Initialize()
    {
        var play = new BlockButton
        {
            Name = "Play", Term = "MENU_PLAY", Icon = "play", Width = 470, Height = 130, IconSize = 72, Radius = 44, Label = { Size = 76 }, Clicked = Play,
        };
        Children.Add(
        [
            _logo,
            new Stack
            {
                Anchor = new Anchor(0.27f, 0.75f), Gap = 18, Across = Across.Center,
                Children =
                {
                    play,
                    new BlockButton
                    {
                        Name = "OtherGame", Term = otherGame, Tone = Tone.Apple, Width = 400, Height = 92, Clicked = Publish<OtherGameBtnClick>,
                    },
                    new BlockButton
                    {
                        Name = "Quit", Term = "MENU_QUIT", Icon = "leave", Tone = Tone.Wood, Width = 320, Height = 80, Clicked = Publish<QuitBtnClick>,
                    },
                },
            },
            new Label
            {
                Anchor = Anchor.BottomRight, Margin = 24, Size = 20, Color = Color.White.WithAlpha(0.6f),
                Term = "VERSION", Arguments = [VersionConfig.Own],
            },
        ]);
        // Play becomes the canvas's default element, so the canvas must already be there when
        // Initialize runs.
        Canvas!.Default = play;
    }

    public override void OnPop()
    {
        // A tween left from an earlier pop would go on writing the scale and fight the new one, so
        // it is ended before the scale is reset.
        Tweens.KillAllOf(_logo);
        _logo.Scale = new Vector2(0.7f);
        // Grows from 0.7 to 1; the elastic ease swings past 1 before it settles.
        Tweens.To(_logo, static l => l.Scale, static (l, v) => l.Scale = v, Vector2.One, 0.9f).Ease(Ease.OutElastic).RealTime();
    }

    protected abstract void Play();
}
