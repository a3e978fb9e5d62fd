/*
 * Lays out the skin catalog: a scrolling list of names at the left, and beside it the picture of
 * three models with a name and buttons under each. It decides nothing itself; clicks are published
 * as one event with a SkinsCatalogBtn value, while list stops and drags on the picture reach the
 * controller through OnScroll and OnRotate. Compose creates the buttons that SetBoxes and
 * UpdateSkinsUi change, so it has to come before them. SetToScroll fills _rows, which the
 * highlight and Unlock search later.
 */
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Ui;
using static GoldenApples.Skins.SkinsCatalog;

namespace GoldenApples.Skins;

public sealed class SkinsCatalogView : Popup<SkinsCatalog>
{
    private const float DrumWidth = 1120;

    private readonly LoudText _applesCount = new() { Size = 40, Color = Palette.Apple };
    private readonly BodyText _skinDescription = new() { Width = DrumWidth, Height = 72, Size = 28, MinSize = 18 };
    private readonly UI_MagneticInfiniteScrollExtended _scroll = new() { Name = "Skins", Along = Along.Down, Width = 380, Height = 530, Spacing = 76 };
    private readonly List<SkinRow> _rows = [];
    private readonly Area _frame = new() { Width = DrumWidth, Height = 500 };
    private readonly LoudText _boxCount = new() { Size = 30, Color = Palette.Apple, Anchor = Anchor.BottomRight, Margin = new Edges(0, 0, 2, 8) };
    private BlockButton _boxes = null!;
    /// <summary>
    /// Left, middle and right, in the same order as the arguments of UpdateSkinsUi; the number is
    /// the offset from the middle.
    /// </summary>
    private readonly SkinUiElements[] _shown = [new(-1), new(0), new(1)];

    public override WindowType Type => WindowType.SkinsCatalog;

    /// <summary>Another skin has come to the middle of the list.</summary>
    public Action<int>? OnScroll { get; set; }

    /// <summary>The front model is to turn: 1, -1, or 0 to stand still.</summary>
    public Action<float>? OnRotate { get; set; }

    /// <summary>
    /// Goes in as the first child, ahead of whatever else the frame holds.
    /// </summary>
    public void SetStage(RenderTexture picture) => _frame.Children.Insert(0, new StagePicture(picture) { Anchor = Anchor.Fill });

    /// <summary>
    /// Called once from the controller's Init: rows are appended to _rows, so a second call would
    /// list the skins twice.
    /// </summary>
    public void SetToScroll(IReadOnlyList<Skin> skins)
    {
        _rows.AddRange(skins.Select(skin => new SkinRow(skin)));
        for (var i = 0; i < _rows.Count; i++)
        {
            // Each row needs a copy of its own. A for loop has one i for all its lambdas, so
            // without the copy every click would ask for the index after the last row.
            var index = i;
            _rows[i].Clicked = () => _scroll.ScrollTo(index);
        }

        _scroll.SetNewItems(_rows);
        // Looks up OnScroll at each stop of the list, so it doesn't matter whether the controller
        // sets it before or after this call.
        _scroll.OnNewSelect = index => OnScroll?.Invoke(index);
    }

    /// <summary>
    /// At once when the window opens, with the list placed directly at the skin; otherwise it
    /// scrolls there.
    /// </summary>
    public void GoToItem(int index, bool atOnce)
    {
        if (atOnce)
        {
            _scroll.SetContentInPivot(index);
        }
        else
        {
            _scroll.ScrollTo(index);
        }
    }

    /// <summary>True if it was locked until now.</summary>
    public bool Unlock(Skin skin) => _rows.Find(row => row.Skin == skin)?.Refresh() == true;

    public void SetAppleCount(int count) => _applesCount.Text = $"{count}";

    /// <summary>Shows the way to the boxes that were kept, if there are any.</summary>
    public void SetBoxes(int count) => (_boxes.Visible, _boxCount.Text) = (count > 0, $"{count}");

    /// <param name="price">What a locked skin costs; null if it isn't for sale.</param>
    public void UpdateSkinsUi(Skin left, Skin middle, Skin right, Func<Skin, string?> price)
    {
        // Zip pairs by position: left goes with place -1, middle with 0, right with 1.
        foreach (var (ui, skin) in _shown.Zip([left, middle, right]))
        {
            ui.Show(skin, price(skin));
        }

        // A skin that is owned or for sale shows its own description. One that is locked and has
        // no price shows the hint on how to get it.
        _skinDescription.Term = middle.IsUnlocked() || price(middle) is not null ? middle.Description : "SKIN_OPEN_TO_GET_TEXT";
        _rows.ForEach(row => row.Highlight(row.Skin == middle));
    }

    public override void OnPush()
    {
        // A drag may still be under way when the view is pushed, with no DragEnded to follow, so
        // the turning is stopped here.
        OnRotate?.Invoke(0);
        base.OnPush();
    }

    protected override Sheet Compose()
    {
        var columns = new Stack { Along = Along.Right, Gap = 20 };
        foreach (var ui in _shown)
        {
            // Creates the buttons of each place, which Show needs later, and gives them all Click
            // as their way out.
            columns.Children.Add(ui.Compose(Click));
        }

        // Passes on the direction alone, not the speed: a movement of 12 gives -1 and one of -3
        // gives 1. A purely vertical movement gives 0, so the model stands still.
        _frame.Dragged = way => OnRotate?.Invoke(Math.Sign(-way.X));
        _frame.DragEnded = _ => OnRotate?.Invoke(0);
        return new Sheet
        {
            Title = "BUTTON_SKINS",
            Closed = () => Click(SkinsCatalogBtn.Close),
            Body =
            {
                Across = Across.Center, Gap = 14,
                Children =
                {
                    new Stack
                    {
                        Along = Along.Right, Gap = 26,
                        Children =
                        {
                            new Stack
                            {
                                Gap = 12, Across = Across.Center,
                                Children =
                                {
                                    new Stack
                                    {
                                        Along = Along.Right, Gap = 12,
                                        Children =
                                        {
                                            new Image { Source = "ui/icons/apple.svg", Width = 56 }, _applesCount,
                                            new BlockButton { Name = "Apples", Icon = "shop", Tone = Tone.Apple, Width = 84, Height = 72, IconSize = 40, Clicked = () => Click(SkinsCatalogBtn.Apple) },
                                            (_boxes = new BlockButton { Name = "Boxes", Icon = "gift", Tone = Tone.Tomato, Width = 84, Height = 72, IconSize = 40, Clicked = () => Click(SkinsCatalogBtn.Boxes), Children = { _boxCount } }),
                                        },
                                    },
                                    Step("ShiftUp", SkinsCatalogBtn.ShiftUp, 180),
                                    _scroll,
                                    Step("ShiftDown", SkinsCatalogBtn.ShiftDown, 0),
                                },
                            },
                            new Stack { Gap = 12, Across = Across.Center, Children = { _frame, columns, _skinDescription } },
                        },
                    },
                },
            },
        };
    }

    /// <summary>
    /// Both steps use the "down" icon; the upper one is turned by 180 degrees.
    /// </summary>
    private BlockButton Step(string name, SkinsCatalogBtn button, float angle) =>
        new() { Name = name, Icon = "down", Tone = Tone.Sky, Width = 200, Height = 66, IconSize = 38, Angle = angle, Clicked = () => Click(button) };

    /// <summary>
    /// The one way out for the buttons of this window, so the controller can handle them in a
    /// single switch.
    /// </summary>
    private void Click(SkinsCatalogBtn button) => Publish<SkinsCatalogBtnClick, SkinsCatalogBtn>(button);

    /// <summary>A name in the list, with a lock while it isn't the player's.</summary>
    private sealed class SkinRow : Button
    {
        private readonly Image _lockImg = new() { Source = "ui/icons/lock.svg", Width = 36, Height = 36, Anchor = Anchor.Right, Margin = new Edges(0, 0, 16, 0) };
        private readonly BodyText _skinName = new() { Anchor = Anchor.Fill, Margin = new Edges(20, 4, 58, 4), Align = TextAlign.Left, Wraps = false, Size = 32, MinSize = 18 };

        public SkinRow(Skin skin)
        {
            (Skin, Name, Width, Height, Anchor) = (skin, skin.Id, 370, 68, Anchor.Center);
            Style = new BoxStyle(Color.White.WithAlpha(0.55f)) { Radius = 20 };
            _skinName.Term = skin.Id;
            Children.Add([_skinName, _lockImg]);
            // Sets the lock for the first time; the result matters only to Unlock, later on.
            Refresh();
        }

        public Skin Skin { get; }

        /// <summary>
        /// Reads the old state of the lock before setting the new one, and so tells a change from a
        /// repeat: the first call after the purchase gives true, the next gives false because the
        /// lock is already hidden.
        /// </summary>
        public bool Refresh()
        {
            var wasLocked = _lockImg.Visible;
            _lockImg.Visible = !Skin.IsUnlocked();
            return wasLocked && !_lockImg.Visible;
        }

        /// <summary>
        /// Sets both states in full, so calling it for every row also clears the row that was in
        /// the middle before.
        /// </summary>
        public void Highlight(bool current)
        {
            Style = new BoxStyle(current ? Palette.Apple : Color.White.WithAlpha(0.55f)) { Radius = 20 };
            _skinName.Alpha = current ? 1 : 0.6f;
        }
    }

    /// <summary>The name below one of the three models, and what can be done with it.</summary>
    private sealed class SkinUiElements(int place)
    {
        /// <summary>
        /// The middle name is larger and in another colour, to mark the skin that the description
        /// and the list's highlight belong to.
        /// </summary>
        private readonly LoudText _skinName = new() { Size = place == 0 ? 44 : 32, Width = 340, Color = place == 0 ? Palette.Apple : Color.White };
        private BlockButton _select = null!;
        private BlockButton _selected = null!;
        private BlockButton _locked = null!;
        private BlockButton _buy = null!;

        /// <summary>
        /// The place is added to the middle value of the enum: SelectMiddleSkin (1) with -1 gives
        /// SelectLeftSkin (0), and BuyMiddleSkin (4) with 1 gives BuyRightSkin (5). Changing the
        /// order of the enum would send clicks to the wrong skin.
        /// </summary>
        public Stack Compose(Action<SkinsCatalogBtn> click) => new()
        {
            Width = 360, Gap = 8, Across = Across.Center,
            Children =
            {
                _skinName,
                (_select = Make("Select", Tone.Leaf, () => click(SkinsCatalogBtn.SelectMiddleSkin + place), term: "EQUIP")),
                (_selected = Make("Selected", Tone.Wood, null, icon: "check")),
                (_locked = Make("Locked", Tone.Wood, () => click(SkinsCatalogBtn.LockedSkin), icon: "lock")),
                (_buy = Make("Buy", Tone.Apple, () => click(SkinsCatalogBtn.BuyMiddleSkin + place), icon: "apple")),
            },
        };

        /// <summary>
        /// Chooses the button by state: equip for a skin in the UNLOCKED state, the check mark for
        /// the selected one, buy where there is a price, and the lock for one that is neither owned
        /// nor for sale. The price must be null for owned skins, or the buy button would show as
        /// well; the controller's PriceOf sees to that.
        /// </summary>
        public void Show(Skin skin, string? price)
        {
            _skinName.Term = skin.Id;
            (_select.Visible, _selected.Visible) = (skin.State == SkinState.UNLOCKED, skin.IsSelected());
            (_buy.Visible, _locked.Visible) = (price is not null, price is null && !skin.IsUnlocked());
            _buy.Text = price;
        }

        /// <summary>
        /// A button without an action, such as the check mark, can't be pressed. The middle place
        /// adds no suffix, so its names are plain "Select" or "Buy", against "BuyLeft" and
        /// "BuyRight" at the sides.
        /// </summary>
        private BlockButton Make(string name, Tone tone, Action? clicked, string? term = null, string? icon = null)
        {
            var button = new BlockButton { Name = name + (place < 0 ? "Left" : place > 0 ? "Right" : ""), Tone = tone, MinWidth = 220, Height = 80, Clicked = clicked, Interactable = clicked is not null };
            if (term is not null)
            {
                button.Term = term;
            }

            if (icon is not null)
            {
                button.Icon = icon;
            }

            return button;
        }
    }
}
