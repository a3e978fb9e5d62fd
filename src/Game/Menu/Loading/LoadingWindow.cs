/*
 * Takes the player from a loading picture into the level. On opening, the controller picks a
 * mission's story or a picture of the place, then runs a task that starts the load, waits until it
 * is ready, fills the bar and waits for a key. A click on the whole-screen area and a key press
 * both end in the same handler, which activates the level once. With fake loading the level load
 * isn't touched, and the handler only closes the window. The view swaps bar and tap text, so one
 * of them is shown at a time.
 */
using System.Runtime.InteropServices;
using Engine;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Economy;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <param name="IsFakeLoading">Nothing is loaded: the bar fills by itself, and a click closes the window.</param>
/// <param name="OnLoad">Called when the bar is full.</param>
public readonly record struct LoadingWindowOpenData(bool IsFakeLoading = false, Action? OnLoad = null);

/// <summary>Shows a level's way in, and waits for the player before it begins.</summary>
public sealed class LoadingWindow : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<CloseBtnClick>();

    public sealed class CloseBtnClick : EventHub<CloseBtnClick>;

    public sealed class Controller(
        LoadingWindowView view,
        IWindowHandler windowHandler,
        IAudioSystem audioSystem,
        PremiumHolder premiumHolder,
        AchievementEvent achievementEvent,
        ILevelLoad levelLoad,
        SceneController sceneController,
        TutorialController tutorial,
        IEnumerable<SO_MissionCardData> missions,
        Scene scene,
        Runtime runtime)
        : Controller<LoadingWindowView>(view, windowHandler), CloseBtnClick.ISubscribed
    {
        /// <summary>
        /// In bar lengths per second: a full bar takes 1 / 0.3, or about 3.3 seconds.
        /// </summary>
        private const float FillSpeed = 0.3f;

        private LoadingWindowOpenData _loadingWindowOpenData;
        /// <summary>
        /// Set by the first click or key of a real load. From then on the handler ignores both.
        /// </summary>
        private bool _isOneTap;

        public override void Open(object? openData)
        {
            _loadingWindowOpenData = openData is null ? default : (LoadingWindowOpenData)openData;
            ConcreteView.SetAdTextActive(!premiumHolder.NoAds);
            // Matched by name against what is being played. In story play there is no mission name
            // to match, so the place is shown instead.
            if (missions.FirstOrDefault(m => m.MissionName == sceneController.Playing?.Mission) is { } mission)
            {
                ConcreteView.ShowMission(mission);
            }
            else
            {
                // The night picture goes with a tutorial that is no longer allowed.
                ConcreteView.ShowPlace(sceneController.ActiveLevelName(), isNight: !tutorial.IsTutorialAllowed);
            }

            scene.Run(LoadScene);
        }

        /// <summary>
        /// Reached in two ways: by a click on the tap area through the event, and by a key through
        /// the end of LoadScene. After a click LoadScene is still waiting, so a later key may call
        /// this again.
        /// </summary>
        public void OnEvent()
        {
            if (_isOneTap)
            {
                return;
            }

            audioSystem.PlaySound(Clips.Button);
            if (_loadingWindowOpenData.IsFakeLoading)
            {
                Close();
                return;
            }

            // Set before the wait below, because the window stays open during that second and can
            // still be clicked.
            _isOneTap = true;
            // Each tier hears of the start, and only a real load counts, since the fake one has
            // returned above.
            foreach (var tier in AchievementKeys.GamesStarted)
            {
                achievementEvent.Publish(tier, true);
            }

            ConcreteView.ShowLastWord();
            // The wait leaves the new text on the screen for a second before the level is
            // activated.
            scene.Run(async cancel =>
            {
                await runtime.Waits.Seconds(1, cancel);
                levelLoad.Activate();
            });
        }

        /// <summary>
        /// Runs as a task of the scene, and each wait takes its cancellation token. The steps must
        /// keep their order: the level may be activated only once it is ready, and the tap area
        /// that allows it appears last.
        /// </summary>
        private async Task LoadScene(CancellationToken cancel)
        {
            ConcreteView.ShowProgress(0);
            if (!_loadingWindowOpenData.IsFakeLoading)
            {
                levelLoad.Start();
                await runtime.Waits.Until(() => levelLoad.IsReady, cancel);
            }

            // The bar doesn't measure the load: it stands at 0 until the level is ready and then
            // fills at a fixed pace. At 60 frames a second each frame adds 0.3 / 60 = 0.005, so it
            // takes about 200 frames. The last step may go past 1, hence the limit when it is
            // drawn.
            for (var progress = 0f; progress < 1; await runtime.Waits.NextFrame(cancel))
            {
                progress += runtime.Clock.FrameSeconds * FillSpeed;
                ConcreteView.ShowProgress(MathF.Min(1, progress));
            }

            ConcreteView.ShowTapPanel();
            _loadingWindowOpenData.OnLoad?.Invoke();
            // The whole screen is a button, and so is the whole keyboard, but for a key that answers a popup above.
            var wasOnTop = false;
            // A key counts only if the window had the keys at the last check and still has them
            // now. When a key closes a popup above, the last check found the window without them,
            // so that key is passed over and the next one can count. The first check can't
            // succeed, as nothing has been noted before it.
            await runtime.Waits.Until(
                () =>
                {
                    var isMeant = wasOnTop && runtime.Input.PressedKey is not Key.None;
                    wasOnTop = ConcreteView.Canvas!.TakesKeys;
                    return isMeant && wasOnTop;
                },
                cancel);
            OnEvent();
        }
    }
}

public sealed class LoadingWindowView : Contractor.View<LoadingWindow>
{
    /// <summary>
    /// Each entry is the middle part of two text keys, so a new one needs both a name and a promise
    /// among the texts.
    /// </summary>
    private static readonly string[] _sponsors = ["TEDDY", "BANK", "NIBBLES", "GLUE"];

    private readonly VisitorBar _progressBar = new() { Anchor = Anchor.Bottom, Width = 900, Margin = new Edges(0, 0, 0, 90) };
    private readonly LoudText _tapText = new() { Anchor = Anchor.Bottom, Size = 46, Margin = new Edges(0, 0, 0, 110), Visible = false };
    private readonly Image _place = new() { Anchor = Anchor.Fill, Covers = true };
    private readonly Element _story = new() { Anchor = Anchor.Fill, CatchesPointer = false };
    /// <summary>
    /// This and the next field are filled in Initialize, so the methods that use them must be
    /// called after it.
    /// </summary>
    private Area _tapPanel = null!;
    private Element _adText = null!;

    public override WindowType Type => WindowType.LoadingWindow;

    public override bool TakesKeys => true;

    /// <summary>
    /// Goes from back to front: sky, picture, story, a shade rising from the bottom, flyer, bar and
    /// texts. The tap area comes last and fills the window, so once visible it takes clicks
    /// anywhere.
    /// </summary>
    public override void Initialize()
    {
        Children.Add(new EveningSky());
        Children.Add(_place);
        Children.Add(_story);
        Children.Add(new Panel
        {
            Anchor = Anchor.BottomEdge, Height = 360, Solid = false,
            Style = new BoxStyle(Palette.Night.WithAlpha(0)) { Below = Palette.Night.WithAlpha(0.9f) },
        });
        Children.Add(_adText = Flyer(_sponsors[Infrastructure.Random.Next(_sponsors.Length)]));
        Children.Add(_progressBar);
        Children.Add(_tapText);
        // The code is the runtime identifier in Base32 without padding, so it can be decoded
        // again. For linux-x64, nine bytes or 72 bits, it has 15 characters of five bits each.
        Children.Add(new Label
        {
            Anchor = Anchor.BottomLeft, Margin = 24, Size = 18, Color = Color.White.WithAlpha(0.5f), IsPlain = true, Text = DeviceCode(),
        });
        Children.Add(_tapPanel = new Area { Name = "Continue", Anchor = Anchor.Fill, Visible = false, Clicked = Publish<LoadingWindow.CloseBtnClick> });
    }

    /// <summary>Shows one of the level's own pictures, or else one of the town at that time of day.</summary>
    public void ShowPlace(string level, bool isNight)
    {
        var town = isNight ? Const.LEVEL_1 + "Night" : Const.LEVEL_1;
        var shelf = Infrastructure.Canvases.Pictures;
        // The first level goes straight to the town's pictures, by day or night. Another level
        // uses its own if it has at least one, and falls back to the town's otherwise.
        var pictures = level != Const.LEVEL_1 && shelf.List($"ui/loading/{level}") is { Count: > 0 } own ? own : shelf.List($"ui/loading/{town}");
        // With no pictures at all the source stays as it is, and the sky behind is what can be
        // seen.
        if (pictures.Count > 0)
        {
            _place.Source = pictures[Infrastructure.Random.Next(pictures.Count)];
        }
    }

    /// <summary>Shows what a mission is about, so that the wait isn't wasted.</summary>
    public void ShowMission(SO_MissionCardData mission)
    {
        // The same image serves twice: filling the window under a dark veil, and whole in the
        // tilted frame beside the text.
        _place.Source = mission.MissionImage;
        _story.Children.Add(
        [
            new Panel { Anchor = Anchor.Fill, Solid = false, Style = new BoxStyle(Palette.Night.WithAlpha(0.6f)) },
            new Stack
            {
                Along = Along.Right, Gap = 70, Anchor = new Anchor(0.5f, 0.46f),
                Children =
                {
                    new Panel
                    {
                        Solid = false, Angle = -2.5f, Padding = 20, Style = new BoxStyle(Color.White) { Below = Palette.Paper, Radius = 11 },
                        Over = new BoxStyle(Palette.Bark) { Radius = 11, Border = 4 },
                        Children = { new Image { Source = mission.MissionImage, Width = 680, Height = 539, Covers = true } },
                    },
                    new Stack
                    {
                        Across = Across.Start, Gap = 26,
                        Children =
                        {
                            new LoudText { Term = mission.Title, Size = 76, Align = TextAlign.Left, MaxWidth = 800, Wraps = true, Color = Palette.Apple, OutlineWidth = 7 },
                            new BodyText { Term = mission.DescriptionKey, Size = 40, Width = 760, Align = TextAlign.Left, Color = Color.White },
                        },
                    },
                },
            },
        ]);
    }

    public void SetAdTextActive(bool active) => _adText.Visible = active;

    /// <summary>
    /// Also puts the tap text and area away, so the level can't be entered by a click while the bar
    /// is filling.
    /// </summary>
    public void ShowProgress(float value)
    {
        _progressBar.Visible = true;
        _tapPanel.Visible = _tapText.Visible = false;
        _progressBar.Value = value;
    }

    public void ShowTapPanel()
    {
        _progressBar.Visible = false;
        _tapPanel.Visible = _tapText.Visible = true;
        _tapText.Term = "LOADING_CONTINUE";
        // The text fades to 0.35 and back without end, so something has to stop it; ShowLastWord
        // does.
        Tweens.To(_tapText, static t => t.Alpha, static (t, v) => t.Alpha = v, 0.35f, 0.8f).Ease(Ease.InOutSine).Loop(-1, Loops.Yoyo).RealTime();
    }

    public void ShowLastWord()
    {
        // The fading is ended before the alpha is set, or its next step would write over the 1.
        Tweens.KillAllOf(_tapText);
        _tapText.Alpha = 1;
        _tapText.Term = "LEVEL_IS_LOADING";
    }

    private static Panel Flyer(string sponsor) => new()
    {
        Anchor = Anchor.TopRight, Margin = 40, Padding = new Edges(34, 14, 34, 18), Angle = 2, Solid = false,
        Style = new BoxStyle(Palette.Paper) { Below = Palette.PaperLow, Radius = 10 },
        Over = new BoxStyle(Palette.Bark) { Radius = 10, Border = 4 },
        Children =
        {
            new Stack
            {
                Children =
                {
                    new LoudText { Term = $"SPOT_{sponsor}_NAME", Size = 40, Color = Palette.Apple },
                    new BodyText { Term = $"SPOT_{sponsor}_PROMISE", Size = 24, MaxWidth = 420 },
                },
            },
        },
    };

    /// <summary>Tells whoever helps a player what the game runs on.</summary>
    private static string DeviceCode() => Base32.EncodeAsBase32String(RuntimeInformation.RuntimeIdentifier, addPadding: false);
}
