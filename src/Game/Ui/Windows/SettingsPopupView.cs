/*
 * Builds the settings sheet and turns what the player does on it into events, without changing a
 * setting itself. Compose lays out two columns of rows and a line of buttons; on the way, Toggle,
 * Slider and List each create a control and store it under its enum member. The Set methods look
 * the controls up there, so Compose must have run before them. They set values silently, so that
 * showing a setting doesn't publish it as a change.
 */
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Settings;
using static GoldenApples.Ui.SettingsPopup;

namespace GoldenApples.Ui;

public sealed class SettingsPopupView : Popup<SettingsPopup>
{
    /// <summary>
    /// Two columns and the gap of 64 between them take 2 × 640 + 64 = 1344 across.
    /// </summary>
    private const float ColumnWidth = 640;

    /// <summary>
    /// The three dictionaries are filled as a side effect of Compose. Looking up a member for which
    /// no row was made throws KeyNotFoundException.
    /// </summary>
    private readonly Dictionary<TglType, Switch> _toggles = [];
    private readonly Dictionary<SldType, Lever> _sliders = [];
    private readonly Dictionary<ListType, Choice> _lists = [];
    /// <summary>
    /// These buttons and the two rows below are assigned inside Compose's initializer and are null
    /// until then.
    /// </summary>
    private BlockButton _toMenuButton = null!;
    private BlockButton _shopBtn = null!;
    private BlockButton _continueButton = null!;
    /// <summary>
    /// The whole row is kept, not just its switch, so that icon and label vanish along with the
    /// control.
    /// </summary>
    private Element _fullScreenRow = null!;
    private Element _windowSizeRow = null!;

    public override WindowType Type => WindowType.SettingsPopup;

    /// <summary>
    /// A click beside the sheet counts as one on its cross, so both ways of leaving take the same
    /// path.
    /// </summary>
    protected override Action ClickedBeside => Root.Cross!.Click;

    /// <summary>Shows the stored settings without writing any back.</summary>
    public void SetSettingsUI(SettingsData settingsData, bool isInMenu)
    {
        _toggles[TglType.Music].SetSilently(settingsData.music);
        _toggles[TglType.Sound].SetSilently(settingsData.sounds);
        _toggles[TglType.LeftHanded].SetSilently(settingsData.leftHanded);
        _sliders[SldType.Sensivity].SetSilently(settingsData.sensitivity);
        _sliders[SldType.ControllSOpacity].SetSilently(settingsData.controlsUIOpacity);
        _sliders[SldType.MapOpacity].SetSilently(settingsData.mapUIOpacity);
        _sliders[SldType.PointerOpacity].SetSilently(settingsData.pointerUIOpacity);
        // In the main menu there is no game to leave or go on with, so both buttons go; the sheet
        // can still be closed without them.
        _toMenuButton.Visible = _continueButton.Visible = !isInMenu;
    }

    /// <summary>
    /// An unusable shop button stays in its place at half alpha, rather than vanishing as the other
    /// two do.
    /// </summary>
    public void SetShopButton(bool isUsable) => (_shopBtn.Interactable, _shopBtn.Alpha) = (isUsable, isUsable ? 1 : 0.5f);

    /// <param name="share">0 for the narrowest, 1 for the widest.</param>
    public void SetFieldOfView(float share) => _sliders[SldType.FieldOfView].SetSilently(share);

    /// <summary>
    /// The names are finished text, not terms, and current is a position in them. The controller
    /// gets the chosen position back and uses it on its own list, so the order must not be changed
    /// here.
    /// </summary>
    public void SetLanguages(IReadOnlyList<string> names, int current) => Show(ListType.Language, names, current);

    public void SetQualities(IReadOnlyList<string> names, int current) => Show(ListType.Quality, names, current);

    public void SetWindow(bool exists, bool fullScreen, IReadOnlyList<string> sizes, int size)
    {
        // Without a window both rows are hidden. With one, the size row shows only outside full
        // screen: exists and fullScreen both true leave the switch visible and hide the sizes.
        _fullScreenRow.Visible = exists;
        _windowSizeRow.Visible = exists && !fullScreen;
        // The switch and the list are filled even while their rows are hidden, so they are right
        // as soon as the rows appear.
        _toggles[TglType.FullScreen].SetSilently(fullScreen);
        Show(ListType.WindowSize, sizes, size);
    }

    /// <summary>
    /// Terms are given here as keys, while the options of the lists come later through Show. The
    /// cross and the continue button both publish BtnType.Close, so the controller can't tell them
    /// apart.
    /// </summary>
    protected override Sheet Compose() => new()
    {
        Title = "SETTINGS_TITLE",
        Closed = () => Publish<BtnClick, BtnType>(BtnType.Close),
        Body =
        {
            Across = Across.Center, Gap = 34,
            Children =
            {
                new Stack
                {
                    Along = Along.Right, Across = Across.Start, Gap = 64,
                    Children =
                    {
                        Column(
                            "SETTINGS_GENERAL",
                            Row("music", "SETTINGS_MUSIC", Toggle(TglType.Music)),
                            Row("sound", "SETTINGS_SOUNDS", Toggle(TglType.Sound)),
                            Row("mouse", "SETTINGS_SENSITIVITY", Slider(SldType.Sensivity, 0)),
                            Row("camera", "SETTINGS_FIELD_OF_VIEW", Slider(SldType.FieldOfView, 0)),
                            Row("hand", "SETTINGS_LEFT_HANDED", Toggle(TglType.LeftHanded)),
                            Row("globe", "SETTINGS_LANGUAGE", List(ListType.Language))),
                        Column(
                            "SETTINGS_DISPLAY",
                            _fullScreenRow = Row("expand", "SETTINGS_FULL_SCREEN", Toggle(TglType.FullScreen)),
                            _windowSizeRow = Row("screen", "SETTINGS_WINDOW_SIZE", List(ListType.WindowSize)),
                            Row("eye", "SETTINGS_QUALITY", List(ListType.Quality)),
                            Row("gamepad", "SETTINGS_CONTROLS", Slider(SldType.ControllSOpacity, SettingsHolder.MINOpacity)),
                            Row("map", "SETTINGS_MAP", Slider(SldType.MapOpacity, 0)),
                            Row("pointer", "SETTINGS_POINTER", Slider(SldType.PointerOpacity, 0))),
                    },
                },
                new Stack
                {
                    Along = Along.Right, Gap = 40,
                    Children =
                    {
                        (_toMenuButton = new BlockButton
                        {
                            Name = "Menu", Term = "SETTINGS_MENU", Icon = "home", Tone = Tone.Wood, MinWidth = 420,
                            Clicked = () => Publish<BtnClick, BtnType>(BtnType.Menu),
                        }),
                        (_shopBtn = new BlockButton
                        {
                            Name = "ToShop", Term = "MENU_SHOP", Icon = "shop", Tone = Tone.Sky, MinWidth = 320,
                            Clicked = () => Publish<BtnClick, BtnType>(BtnType.Shop),
                        }),
                        (_continueButton = new BlockButton
                        {
                            Name = "GoOn", Term = "DIFFICULTY_CONTINUE", Icon = "play", MinWidth = 420,
                            Clicked = () => Publish<BtnClick, BtnType>(BtnType.Close),
                        }),
                    },
                },
            },
        },
    };

    /// <summary>
    /// Puts the heading first and the rows below it in the order of the arguments, so the order in
    /// Compose is the order on screen.
    /// </summary>
    private static Stack Column(string term, params ReadOnlySpan<Element> rows)
    {
        var column = new Stack { Width = ColumnWidth, Across = Across.Stretch, Gap = 12 };
        column.Children.Add(new BodyText
        {
            Term = term, Font = LoudText.Face, Size = 30, Color = Palette.BarkSoft, Align = TextAlign.Left, Margin = new Edges(6, 0, 0, 4),
        });
        foreach (var row in rows)
        {
            column.Children.Add(row);
        }

        return column;
    }

    /// <summary>
    /// The label starts at 74, past the icon's 56, and ends at 74 + 232 = 306. With a list of 290
    /// that makes 596, just inside the 604 that a column of 640 has left after the padding of 16
    /// and 20. Wider labels or controls would overlap.
    /// </summary>
    private static Panel Row(string icon, string term, Element control) => new()
    {
        Height = 88, Padding = new Edges(16, 8, 20, 8), Style = new BoxStyle(Color.White.WithAlpha(0.55f)) { Radius = 26 },
        Children =
        {
            new Image { Source = $"ui/icons/{icon}.svg", Width = 56, Height = 56, Anchor = Anchor.Left },
            new BodyText
            {
                Term = term, Anchor = Anchor.LeftEdge, Pivot = new(0, 0.5f), Width = 232, MinSize = 18, Align = TextAlign.Left, Margin = new Edges(74, 0, 0, 0),
            },
            control,
        },
    };

    /// <summary>
    /// The assignment both stores the switch and returns it, so one call registers it and hands it
    /// to its row. A second call for the same type would replace the stored one, and the Set
    /// methods would no longer reach the first.
    /// </summary>
    private Switch Toggle(TglType type) => _toggles[type] = new Switch
    {
        Name = $"{type}", Anchor = Anchor.Right, Changed = on => Publish<TglClick, TglType, bool>(type, on),
    };

    /// <summary>
    /// The lowest value is 0 for all but the opacity of the controls, which starts at
    /// SettingsHolder.MINOpacity, so the player can't drag it below that. The field of view uses
    /// the lever as a share from 0 to 1.
    /// </summary>
    private Lever Slider(SldType type, float min) => _sliders[type] = new Lever
    {
        Name = $"{type}", Anchor = Anchor.Right, Width = 280, Min = min, Changed = value => Publish<SldChanged, SldType, float>(type, value),
    };

    private Choice List(ListType type) => _lists[type] = new Choice
    {
        Name = $"{type}", Anchor = Anchor.Right, Width = 290, Changed = index => Publish<DropDownChange, ListType, int>(type, index),
    };

    /// <summary>
    /// The options go in first, because selected is a position in the new list and not in the one
    /// shown before.
    /// </summary>
    private void Show(ListType type, IReadOnlyList<string> options, int selected)
    {
        _lists[type].Options = options;
        _lists[type].SetSilently(selected);
    }
}
