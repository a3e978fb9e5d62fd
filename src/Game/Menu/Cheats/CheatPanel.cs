/*
 * Builds a window of test pages and shows or hides it through two buttons. The view publishes a
 * button event, and the controller answers it by playing the click sound and switching the window.
 * Each opening of the contractor clears the view first and then asks the factories for new pages,
 * which the tab controller places in the view's two roots. Which pages appear depends on whether
 * the main menu is active and on the game variant. Opening the contractor leaves the window
 * hidden, with only its button to be seen until that is clicked.
 */
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Scenes;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>A tool for testing: things, apples, tasks and looks for the asking. Nothing in the game opens it.</summary>
public sealed class CheatPanel : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<PanelBtnClick>();

    public enum BtnType
    {
        Close = 0,
        Open = 1,
    }

    public sealed class PanelBtnClick : EventHub<PanelBtnClick, BtnType>;

    public sealed class Controller(
        CheatPanelView view,
        IWindowHandler windowHandler,
        IAudioSystem audioSystem,
        SceneController scenes,
        TabController tabController,
        Func<CheatItemsTabView> items,
        Func<CheatPantryTabView> pantry,
        Func<CheatFpsTabView> fps,
        Func<CheatSkinsTabView> skins,
        Func<CheatDailyTaskTabView> tasks,
        Func<CheatWheelTabView> wheel,
        Func<CheatMissionsTabView> missions,
        Func<CheatSceneTabView> level,
        GameVariant variant) : Controller<CheatPanelView>(view, windowHandler), PanelBtnClick.ISubscribed
    {
        /// <summary>
        /// Clearing comes first because the roots keep their children between openings, and a
        /// second opening would otherwise add each tab again.
        /// </summary>
        public override void Open(object? openData)
        {
            ConcreteView.Clear();
            CreateTab("Items", items());
            CreateTab("Pantry", pantry());
            CreateTab("FPS", fps());
            CreateTab("Skins", skins());
            CreateTab("DailyTask", tasks());
            // The wheel page is created only in the main menu and the scene page only outside it,
            // so the factory for the other one isn't called.
            if (scenes.IsMainMenu())
            {
                CreateTab("Wheel", wheel());
            }
            else
            {
                CreateTab("Scene", level());
            }

            // Outside the main menu the page is there for every variant; in the main menu only for
            // the missions variant.
            if (variant == GameVariant.Missions || !scenes.IsMainMenu())
            {
                CreateTab("Missions", missions());
            }

            // This page changes the view itself, so it is built by hand with that view. Creating a
            // tab also shows it, so the last one created, this one, is the page in front when the
            // window is first shown.
            CreateTab("Settings", new CheatSettingsTabView(ConcreteView));
        }

        /// <summary>
        /// Both buttons are marked silent, so the click sound for opening and closing comes from
        /// here. A new button type needs its own arm, or the switch throws after the sound has been
        /// started.
        /// </summary>
        public void OnEvent(BtnType value)
        {
            audioSystem.PlaySound(Clips.Button);
            ConcreteView.ShowWindow(value switch
            {
                BtnType.Open => true,
                BtnType.Close => false,
                _ => throw new ArgumentOutOfRangeException(nameof(value), value, null),
            });
        }

        private void CreateTab(string name, TabView page) => tabController.CreateTab(name, page, ConcreteView.TabButtonsRoot, ConcreteView.TabsRoot);
    }
}

public sealed class CheatPanelView : Contractor.View<CheatPanel>
{
    private readonly Panel _cheatWindow = new()
    {
        Anchor = Anchor.Center, Width = 1500, Height = 860, Padding = 36, Visible = false,
        Style = new BoxStyle(Palette.Paper) { Below = Palette.PaperLow, Radius = 30 }, Over = new BoxStyle(Palette.Bark) { Radius = 30, Border = 6 },
    };

    public override WindowType Type => WindowType.CheatPanel;

    public override IReadOnlyList<WindowAttribute> Attributes => [WindowAttribute.IgnoreSort];

    // Above everything, so that nothing it brings about can hide it.
    public override int OrderRange => 5000;

    /// <summary>
    /// Follows the window and not the button: while only the button is to be seen, the view lays no
    /// claim to the keys.
    /// </summary>
    public override bool TakesKeys => _cheatWindow.Visible;

    public Stack TabButtonsRoot { get; } = new() { Anchor = Anchor.Top, Along = Along.Right, Gap = 12 };

    /// <summary>
    /// The top margin of 110 leaves room for the row of tab buttons, which are 76 high.
    /// </summary>
    public Element TabsRoot { get; } = new() { Anchor = Anchor.Fill, Margin = new Edges(0, 110, 0, 0) };

    public BlockButton OpenButton { get; } = new() { Name = "Cheats", Text = "Cheats", Tone = Tone.Wood, Height = 60, IsSilent = true, Label = { Size = 24 }, Anchor = Anchor.TopLeft };

    /// <summary>
    /// Fades the window alone, since the button that opens it is its sibling and not its child.
    /// Clear doesn't reset the value, so a new settings page reads back what was chosen before.
    /// </summary>
    public float PanelAlpha
    {
        get => _cheatWindow.Alpha;
        set => _cheatWindow.Alpha = value;
    }

    public override void Initialize()
    {
        OpenButton.Clicked = () => Publish<CheatPanel.PanelBtnClick, CheatPanel.BtnType>(CheatPanel.BtnType.Open);
        _cheatWindow.Children.Add(
        [
            TabButtonsRoot, TabsRoot,
            new BlockButton
            {
                Name = "CloseCheats", Icon = "close", IconSize = 36, Tone = Tone.Tomato, Width = 76, Height = 76, IsSilent = true, Anchor = Anchor.TopRight,
                Clicked = () => Publish<CheatPanel.PanelBtnClick, CheatPanel.BtnType>(CheatPanel.BtnType.Close),
            },
        ]);
        Children.Add([OpenButton, _cheatWindow]);
    }

    /// <summary>
    /// Visibility and the canvas's claim to the keys have to change together. The canvas must exist
    /// by the time this is called, and Clear calls it too.
    /// </summary>
    public void ShowWindow(bool isShown)
    {
        _cheatWindow.Visible = isShown;
        Canvas!.TakesKeys = isShown;
    }

    public void Clear()
    {
        ShowWindow(false);
        TabButtonsRoot.Children.Clear();
        TabsRoot.Children.Clear();
    }
}
