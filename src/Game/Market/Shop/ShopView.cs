/*
 * Lays out the store window and moves between its pages. Initialize places the fixed furniture;
 * BuildProducts then fills shelves and tabs, and has to run before ShowPage or any scrolling,
 * since it creates _pages. A kind with something to sell gets a page and a tab, and Shelve
 * arranges its cards in columns. Most clicks leave as events for the shop's controller, which
 * calls back into ShowPage and Say and keeps the cards in Items up to date.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Ui;

namespace GoldenApples.Market;

/// <summary>Shelves full of things, and somebody behind the counter who has an opinion on everything.</summary>
public sealed class ShopView : Contractor.View<Shop>
{
    private const float CounterHeight = 148;
    private const float KeeperWidth = 450;

    /// <summary>
    /// The order here is the order of pages and tabs. Back in the first row goes unused, as
    /// BuildProducts gives that tab a click of its own.
    /// </summary>
    private static readonly (ShopPanel Page, ProductAttribute Attribute, Shop.ShopBtn Button, string Term)[] _kinds =
    [
        (ShopPanel.None, ProductAttribute.MainPanel, Shop.ShopBtn.Back, ""),
        (ShopPanel.Items, ProductAttribute.ItemsPage, Shop.ShopBtn.Items, "ITEMS_NAME"),
        (ShopPanel.Apples, ProductAttribute.ApplesPage, Shop.ShopBtn.Apples, "APPLES"),
        (ShopPanel.Skinboxes, ProductAttribute.SkinBoxesPage, Shop.ShopBtn.SkinBoxes, "SKINBOXES"),
        (ShopPanel.Bonuses, ProductAttribute.BonusesPage, Shop.ShopBtn.Bonuses, "OFFERS"),
    ];

    /// <summary>
    /// The top margin of 176 is also part of the plank heights in StoreRoom.
    /// </summary>
    private readonly ScrollView _shelves = new()
    {
        Name = "Shelves", Anchor = Anchor.Fill, Horizontal = true, Vertical = false, Margin = new Edges(KeeperWidth + 20, 176, 0, CounterHeight + 6), ShowsBar = false,
    };

    private readonly Stack _row = new() { Along = Along.Right, Across = Across.Start, Anchor = Anchor.TopLeft };
    private readonly Stack _tabs = new() { Along = Along.Right, Gap = 18, Anchor = Anchor.BottomRight, Margin = new Edges(0, 0, 40, 26) };
    private readonly BodyText _speech = new() { Size = 34, MinSize = 20, Align = TextAlign.Center, Width = 350, Height = 130, Anchor = Anchor.Center };
    /// <summary>
    /// The bottom margin is 148 - 70 = 78, so the lowest 70 units of the picture overlap the
    /// counter.
    /// </summary>
    private readonly Image _keeper = new() { Source = "ui/pictures/keeper.png", Width = KeeperWidth, Anchor = Anchor.BottomLeft, Margin = new Edges(6, 0, 0, CounterHeight - 70) };
    private readonly Panel _bubble;
    private Pages<ShopPanel> _pages = null!;

    /// <summary>
    /// Built here because a field initializer cannot use _speech, another instance field.
    /// </summary>
    public ShopView() => _bubble = new Panel
    {
        Anchor = Anchor.TopLeft, Margin = new Edges(34, 168, 0, 0), Width = 404, Height = 168, Solid = false,
        Style = new BoxStyle(Color.White) { Below = Palette.Paper, Radius = 40 },
        Over = new BoxStyle(Palette.Bark) { Radius = 40, Border = 6 },
        Children = { _speech },
    };

    public override WindowType Type => WindowType.Shop;

    public override IReadOnlyList<WindowAttribute> Attributes => [WindowAttribute.Modal];

    /// <summary>
    /// Null until Initialize has run.
    /// </summary>
    public AnimatedApplesCounter Purse { get; private set; } = null!;

    public List<ShopItem> Items { get; } = [];

    public override void Initialize()
    {
        _shelves.Content.Children.Add(_row);
        _shelves.Scrolled = () => _pages.Mark();
        Purse = new AnimatedApplesCounter(Tweens) { Anchor = Anchor.TopRight, Margin = new Edges(0, 30, 150, 0), Clicked = () => Click(Shop.ShopBtn.ApplesBalance) };
        Children.Add(
        [
            new StoreRoom { Anchor = Anchor.Fill },
            _shelves,
            new Panel
            {
                Anchor = Anchor.LeftEdge, Width = 26, Margin = new Edges(KeeperWidth - 2, 130, 0, CounterHeight - 10), Solid = false,
                Style = new BoxStyle(Palette.Wood) { Below = Palette.WoodLow }, Over = new BoxStyle(Palette.Bark) { Border = 4 },
            },
            _keeper,
            _bubble,
            new StoreCounter { Anchor = Anchor.BottomEdge, Height = CounterHeight },
            _tabs,
            new Sign { Term = "SHOP_TITLE", Anchor = Anchor.Top, Margin = new Edges(0, 26, 0, 0) },
            Purse,
            new BlockButton
            {
                Name = "Close", Tone = Tone.Tomato, Icon = "close", IconSize = 44, Width = 92, Height = 92, Radius = 32,
                Anchor = Anchor.TopRight, Margin = new Edges(0, 30, 34, 0), Clicked = () => Click(Shop.ShopBtn.Back),
            },
        ]);
        Canvas!.Escaped = () => Click(Shop.ShopBtn.Back);
    }

    /// <summary>
    /// Can be called again, as what an earlier call made is cleared first. At least one kind must
    /// have products, because the last page is looked up at the end. A product found under two
    /// attributes gets a card on both pages, and both cards land in Items.
    /// </summary>
    public void BuildProducts(Func<ProductAttribute, IEnumerable<ProductConcrete>> find, ItemsConfig items)
    {
        Items.Clear();
        _row.Children.Clear();
        _tabs.Children.Clear();
        var pages = new List<ContentPage<ShopPanel>>();
        foreach (var (panel, attribute, button, term) in _kinds)
        {
            var products = find(attribute).ToArray();
            if (products.Length == 0)
            {
                continue;
            }

            var page = new ContentPage<ShopPanel> { ShopPanel = panel, Padding = new Edges(26, 10, 40, 10), Children = { Shelve(products, items) } };
            _row.Children.Add(page);
            pages.Add(page);
            var tab = new Tab { Name = $"Tab{panel}", Term = term, Clicked = () => Click(button), Height = 92, MinWidth = 170, Label = { Size = 36 } };
            // The star tab turns the page in the view itself, without an event, so the controller
            // neither hears of it nor logs it.
            if (panel == ShopPanel.None)
            {
                (tab.Icon, tab.MinWidth, tab.Clicked) = ("star", 100, () => ShowPage(ShopPanel.None));
            }

            page.PageButton = tab;
            _tabs.Children.Add(tab);
            if (panel == ShopPanel.Skinboxes)
            {
                _tabs.Children.Add(new BlockButton
                {
                    Name = "SkinBoxesInfo", Text = "?", Tone = Tone.Sky, Width = 72, Height = 92, Clicked = () => Click(Shop.ShopBtn.SkinBoxesInfo),
                });
            }
        }

        // So that even the last page can be turned to.
        Infrastructure.Canvases.Refresh();
        // Read after the refresh, when the shelves have their size. In a view 1400 wide, a last
        // page of 300 is stretched to 1400, so that its left edge can reach the view's.
        pages[^1].MinWidth = _shelves.Extent.X;
        _pages = new Pages<ShopPanel>(_shelves, pages, Palette.Apple);
    }

    public void ShowPage(ShopPanel panel)
    {
        // Refreshes the layout first, so that GoTo finds the places of pages built a moment ago.
        Infrastructure.Canvases.Refresh();
        _pages.GoTo(panel);
        _pages.Mark();
    }

    /// <summary>Lets what a newcomer needs draw attention to itself.</summary>
    public void PointToLesson()
    {
        foreach (var item in Items.Where(item => item.Product.Has(ProductAttribute.TutorialItem)))
        {
            // Loops without end: half a second up to 1.07, half a second back.
            Tweens.To(item, static i => i.Scale, static (i, v) => i.Scale = v, new Vector2(1.07f), 0.5f).Ease(Ease.InOutSine).Loop(-1, Loops.Yoyo).RealTime();
        }
    }

    /// <summary>Lets the keeper say one of his lines of a kind.</summary>
    public void Say(string kind)
    {
        var terms = Infrastructure.Canvases.Terms!;
        var lines = Enumerable.Range(1, 9).Select(i => $"SHOP_{kind}_{i}").TakeWhile(term => terms(term) != term).ToArray();
        _speech.Term = lines[Infrastructure.Random.Next(lines.Length)];
        // An earlier line may still be moving them. Its tweens are stopped and the start values
        // set anew, so that two tweens do not pull at one property.
        Tweens.KillAllOf(_bubble);
        Tweens.KillAllOf(_keeper);
        _bubble.Scale = new Vector2(0.6f);
        Tweens.To(_bubble, static b => b.Scale, static (b, v) => b.Scale = v, Vector2.One, 0.45f).Ease(Ease.OutBack).RealTime();
        _keeper.Offset = new Vector2(0, 26);
        Tweens.To(_keeper, static k => k.Offset, static (k, v) => k.Offset = v, Vector2.Zero, 0.5f).Ease(Ease.OutBack).RealTime();
    }

    /// <summary>Large things fill a shelf from floor to ceiling, small ones stand one above the other.</summary>
    private Stack Shelve(IEnumerable<ProductConcrete> products, ItemsConfig items)
    {
        // A big card does not close the open column. Small A, big B, small C, small D gives [A,
        // C], B, [D]: C joins A on the left of B, and D starts a new column because the first
        // holds two.
        var row = new Stack { Along = Along.Right, Across = Across.Start, Gap = ShopItem.Gap, Anchor = Anchor.TopLeft };
        Stack? column = null;
        foreach (var product in products)
        {
            var item = new ShopItem(product, ProductFace.Of(product, items), Tweens, Publish<Shop.BuyClick, ShopItem>);
            Items.Add(item);
            if (product.Has(ProductAttribute.BigIcon))
            {
                row.Children.Add(item);
            }
            else if (column is { Children.Count: 1 })
            {
                column.Children.Add(item);
            }
            else
            {
                row.Children.Add(column = new Stack { Gap = ShopItem.Gap, Children = { item } });
            }
        }

        return row;
    }

    private void Click(Shop.ShopBtn button) => Publish<Shop.ShopBtnClick, Shop.ShopBtn>(button);

    private sealed class Tab : BlockButton, IHighlightableButton
    {
        /// <summary>
        /// White counts as not highlighted; every other colour gives the same Apple tone.
        /// </summary>
        public void Highlight(Color color) => Tone = color == Color.White ? Tone.Wood : Tone.Apple;
    }
}
