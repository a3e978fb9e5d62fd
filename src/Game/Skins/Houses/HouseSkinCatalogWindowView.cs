/*
 * Shows the looks of the house as a row of cards that scrolls sideways. List builds the cards anew
 * and must come before Update, which asks the given function for each card's HouseFace and lets
 * the card show it. The view decides nothing about owning or buying: a card's buttons publish the
 * look's id, and the controller answers with another Update. The card turns a face into colours,
 * texts and the one button that fits.
 */
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Ui;

namespace GoldenApples.Skins;

public sealed class HouseSkinCatalogWindowView : Popup<HouseSkinCatalogWindow>
{
    private readonly Stack _cards = new() { Along = Along.Right, Gap = 30 };
    /// <summary>
    /// The same cards as in _cards, kept typed so that Update can reach their items and buttons.
    /// </summary>
    private readonly List<Card> _items = [];

    public override WindowType Type => WindowType.HouseSkin;

    public void List(IReadOnlyList<HouseSkinCatalogConfigItem> items, UIInternetResolver internet)
    {
        // Takes the old cards away first, so that List can be called again without doubling the
        // row.
        _items.ForEach(card => card.Destroy());
        _items.Clear();
        // Both buttons of a card send the same event with the same id; the controller tells buying
        // from playing by the saves.
        _items.AddRange(items.Select(item => new Card(item, internet, () => Publish<HouseSkinCatalogWindow.ItemClick, string>(item.id))));
        _cards.Children.Add(_items);
    }

    public void Update(Func<HouseSkinCatalogConfigItem, HouseFace> look)
    {
        foreach (var card in _items)
        {
            card.Show(look(card.Item));
        }

        // The marked card's button becomes the canvas's default, or none if no card is marked. It
        // is set after the loop because IsChosen is only up to date once Show has run, and the
        // view must already be on a canvas.
        Canvas!.Default = _items.Find(card => card.IsChosen)?.Go;
    }

    protected override Sheet Compose() => new()
    {
        Title = "HOUSE_SKIN_TITLE",
        Closed = () => Publish<HouseSkinCatalogWindow.BtnClick, HouseSkinCatalogWindow.ButtonType>(HouseSkinCatalogWindow.ButtonType.Back),
        Body =
        {
            Children =
            {
                new BodyText { Term = "HOUSE_SKIN_TEXT", Width = 1400, Size = 30 },
                new ScrollView { Width = 1480, Height = 560, Horizontal = true, Vertical = false, Content = _cards },
            },
        },
    };

    /// <summary>A photograph of the house with what it costs, or the way in.</summary>
    private sealed class Card : Panel
    {
        /// <summary>
        /// A page that is missing here leaves the line below the title without a term instead of
        /// failing.
        /// </summary>
        private static readonly Dictionary<HouseSkinCatalogPages, string> HouseSkinCatalogPagesKeys = new()
        {
            [HouseSkinCatalogPages.Skins] = "BUTTON_SKINS",
            [HouseSkinCatalogPages.Modes] = "HouseSkinCatalog_Modes",
            [HouseSkinCatalogPages.Offers] = "HouseSkinCatalog_Offers",
        };

        private readonly Sticker _sale = new(new LoudText { Term = "HOUSE_SKIN_SALE", Size = 36 }, Tone.Tomato) { Anchor = Anchor.TopRight, Margin = new Edges(0, -6, -10, 0), Angle = 8 };
        private readonly CrossedText _before = new() { Size = 30 };
        private readonly BodyText _left = new() { Size = 24, Color = Palette.TomatoLow };
        private readonly BlockButton _buy;
        /// <summary>
        /// Stands between the card and _buy: Show sets visibility and readiness here and not on the
        /// button itself.
        /// </summary>
        private readonly NoInternetDisablerUI _buyGuard;

        public Card(HouseSkinCatalogConfigItem item, UIInternetResolver internet, Action clicked)
        {
            Item = item;
            (Name, Width, Height, Padding) = (item.id, 440, 520, 20);
            (Go, _buy) = (Button(), Button());
            (_buy.Icon, _buy.Tone) = ("apple", Tone.Apple);
            // Go and _buy lie on the same spot at the bottom, so Show must leave just one of them
            // visible.
            Children.Add(
            [
                new Stack
                {
                    Anchor = Anchor.Top, Gap = 8, Across = Across.Center,
                    Children =
                    {
                        new Image { Source = $"ui/houses/{item.id}.jpg", Width = 400, Height = 228, Covers = true, Radius = 22 },
                        new LoudText { Term = item.title is { Length: > 0 } title ? title : item.id, Size = 38, Width = 390 },
                        new BodyText { Term = HouseSkinCatalogPagesKeys.GetValueOrDefault(item.type), Size = 24, Color = Palette.BarkSoft },
                        new Stack { Along = Along.Right, Gap = 16, Children = { _left, _before } },
                    },
                },
                Go,
                _buy,
                _sale,
            ]);
            // Only buying waits for the connection: what the player owns can always be played.
            _buyGuard = internet.Guard(_buy);
            if (item.isNew)
            {
                Children.Add(new Sign { Term = "HOUSE_SKIN_NEW", MinWidth = 120, Anchor = Anchor.TopLeft, Scale = new System.Numerics.Vector2(0.6f) });
            }

            BlockButton Button() => new() { Name = item.id + "Go", Anchor = Anchor.Bottom, Width = 380, Height = 100, Clicked = clicked };
        }

        public HouseSkinCatalogConfigItem Item { get; }

        /// <summary>
        /// Marks the look or starts the game; visible only for a look that is owned.
        /// </summary>
        public BlockButton Go { get; }

        public bool IsChosen { get; private set; }

        /// <summary>
        /// Runs again every second on the same card, so each property has to be set for both
        /// outcomes; one set only in one case would keep its old value.
        /// </summary>
        public void Show(HouseFace face)
        {
            IsChosen = face.State == HouseState.Chosen;
            Style = new BoxStyle(IsChosen ? Palette.Apple.WithAlpha(0.7f) : Color.White.WithAlpha(0.6f)) { Radius = 34 };
            // The sticker and the crossed-out price appear together, since the sale is known only
            // by the former price.
            _sale.Visible = _before.Visible = face.PriceBefore is not null;
            _before.Text = face.PriceBefore ?? "";
            // Only a look still for sale counts down; once it is owned, the end of its offer no
            // longer matters.
            _left.Visible = face is { Left: not null, State: HouseState.ForSale };
            // An offer that has ended, or has no end, gives zero, so that no negative time is
            // written.
            var left = face.Left is { Ticks: > 0 } time ? time : TimeSpan.Zero;
            // Two days, three hours and four minutes give "02D 03H 04M"; seconds are dropped. The
            // backslashes make the letters and spaces literal, which a TimeSpan format requires.
            _left.Text = left.ToString(@"dd\D\ hh\H\ mm\M", System.Globalization.CultureInfo.InvariantCulture);
            (Go.Visible, _buyGuard.Visible) = (face.State != HouseState.ForSale, face.State == HouseState.ForSale);
            (Go.Tone, Go.Icon, Go.Term) = IsChosen ? (Tone.Leaf, "play", "BUTTON_PLAY") : (Tone.Sky, "home", "EQUIP");
            // A missing price shows dots, and the guard below gets false, so there is no buying
            // before the store has named a price.
            _buy.Text = face.Price ?? "...";
            _buyGuard.SetEnabled(face.Price is not null);
        }
    }
}
