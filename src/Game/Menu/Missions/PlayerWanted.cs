/*
 * Shows a modal poster with a live model of the player and the reason he is wanted, then leads on
 * to the win popup. The controller makes one SkinStage in Init and gives its picture to the view
 * for good; each Open borrows a model from the pool and switches the stage on, and OnClose undoes
 * both. The close button publishes CloseBtnClick, and its handler closes this window before it
 * opens the next. The view animates the poster by itself, starting in OnPop and stopping in
 * OnPush.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Services;
using GoldenApples.Skins;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>The policeman has hung up a poster. Behind it waits what the mission has earned.</summary>
public sealed class PlayerWanted : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<CloseBtnClick>();

    public sealed class CloseBtnClick : EventHub<CloseBtnClick>;

    public sealed class Controller(
        PlayerWantedView view,
        IWindowHandler windowHandler,
        ChosenMissionHolder chosenMissionHolder,
        SkinsPool pool,
        DesignAnalytics analytics,
        TimeManager time,
        Scene scene) : Controller<PlayerWantedView>(view, windowHandler), CloseBtnClick.ISubscribed
    {
        private SkinStage _stage = null!;
        /// <summary>
        /// Borrowed from the pool between Open and OnClose; it belongs to the pool again
        /// afterwards.
        /// </summary>
        private SkinModel? _boy;

        public override void Init()
        {
            // The 6 stands where ResultStage passes its Place, which is 5, so the two stages
            // differ there.
            _stage = new SkinStage(scene, 6, 600, 460, Color.Hex("#d9b98a"), distance: 2.3f, aim: 1.22f);
            // Must happen just once, because SetStage adds a new child to the frame at each call.
            // The picture stays the same while the models on the stage come and go.
            ConcreteView.SetStage(_stage.Picture);
        }

        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(Type);
            // Ties the hold on the game's time to this window, so that OnClose has nothing to
            // release by itself.
            UntilClosed(time.HoldGame());
            _boy = pool.Pop(ResultStage.Boy, _stage.Root);
            _boy.Body.Play("Disbelief", 0);
            _boy.Look.Saturation = 0.15f;
            _stage.IsOn = true;
            // A mission named cellar gives the term CELLAR_WANTED, so each mission that can lead
            // here needs a text under such a term. The invariant form keeps the key the same under
            // every system language; Turkish rules, for example, would turn i into a dotted
            // capital.
            ConcreteView.Show($"{chosenMissionHolder.MissionName.ToUpperInvariant()}_WANTED");
        }

        public override void OnClose()
        {
            pool.Push(_boy);
            _stage.IsOn = false;
        }

        public void OnEvent()
        {
            Close();
            WindowHandler.OpenWindow(WindowType.MissionWinpopup, true);
        }
    }
}

public sealed class PlayerWantedView : Contractor.View<PlayerWanted>
{
    private readonly Element _frame = new() { Width = 560, Height = 430 };
    private readonly BodyText _why = new() { Size = 34, Width = 560 };
    /// <summary>
    /// Made in Initialize, which must therefore run before OnPop and OnPush.
    /// </summary>
    private Panel _poster = null!;

    public override WindowType Type => WindowType.PlayerWanted;

    public override IReadOnlyList<WindowAttribute> Attributes => [WindowAttribute.Modal];

    public void SetStage(RenderTexture picture) => _frame.Children.Add(new StagePicture(picture) { Anchor = Anchor.Fill, Radius = 4 });

    /// <param name="why">The term of what he is wanted for.</param>
    public void Show(string why) => _why.Term = why;

    public override void Initialize()
    {
        var close = new BlockButton { Name = "Close", Term = "WANTED_CLOSE", Tone = Tone.Leaf, MinWidth = 360, Height = 100, Clicked = Publish<PlayerWanted.CloseBtnClick> };
        _poster = new Panel
        {
            Anchor = new Anchor(0.5f, 0.47f), Padding = new Edges(56, 34, 56, 40), Style = new BoxStyle(Color.Hex("#f3dfb4")) { Below = Color.Hex("#dcb87c"), Radius = 6 },
            Over = new BoxStyle(Palette.Bark) { Radius = 6, Border = 4 }, Shadow = new BoxStyle(Palette.Shade) { Radius = 6, Softness = 30 }, ShadowDrop = 18,
            Children =
            {
                new Stack
                {
                    Gap = 18,
                    Children =
                    {
                        new BodyText { Term = "WANTED_TITLE", Size = 110, Font = LoudText.Face, Wraps = false }, _frame, _why,
                        new BodyText { Term = "WANTED_REWARD", Size = 40, Font = LoudText.Face, Wraps = false, Color = Palette.TomatoLow },
                    },
                },
            },
        };
        Children.Add([new Panel { Anchor = Anchor.Fill, Style = new BoxStyle(Palette.Dusk) }, _poster, close]);
        (close.Anchor, close.Margin) = (Anchor.Bottom, new Edges(0, 0, 0, 24));
        // Escaping runs the button's own click, so both ways out publish the same event and reach
        // the win popup.
        Canvas!.Escaped = close.Click;
        Canvas.Default = close;
    }

    public override void OnPop()
    {
        // Ends what is left of an earlier showing before the start values are set, or an old tween
        // could overwrite them.
        Tweens.KillAllOf(_poster);
        (_poster.Scale, _poster.Angle) = (new Vector2(2.2f), 9);
        // The poster comes down from 2.2 times its size to 1 while it turns from 9 to -2, where it
        // stays a little askew. Join runs both in the same 0.35 seconds. They go by real time
        // because the controller holds the game meanwhile.
        Tweens.Sequence(_poster)
            .Append(Tweens.To(_poster, static p => p.Scale, static (p, v) => p.Scale = v, Vector2.One, 0.35f).Ease(Ease.InCubic))
            .Join(Tweens.To(_poster, static p => p.Angle, static (p, v) => p.Angle = v, -2f, 0.35f))
            .RealTime();
    }

    public override void OnPush() => Tweens.KillAllOf(_poster);
}
