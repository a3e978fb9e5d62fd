/*
 * Builds one product card and keeps its button in step with the store. The constructor lays out a
 * front, a hidden back and a buy button that both sides share; Turn swaps the sides. The fields
 * _isAllowed, _wait and _rests decide how the button looks, and whatever changes one of them calls
 * Show afterwards. Update brings the first two from outside, while PlayBought sets the third for a
 * short rest after a purchase.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Ui;

namespace GoldenApples.Market;

/// <summary>A product on the shelf: what it is in front, what it is good for on the back, and a button to buy it.</summary>
public sealed class ShopItem : Panel
{
    /// <summary>
    /// StoreRoom works out the height of its planks from this and Gap, so cards and shelves move
    /// together. A big card is as high as two small ones and the gap between: 342 × 2 + 22 = 706.
    /// </summary>
    public const float SmallHeight = 342;
    public const float Gap = 22;

    // Long enough that a finger which clicks twice pays once.
    private const float Rest = 0.7f;

    private readonly Tweener _tweens;
    private readonly Element _front = new() { Anchor = Anchor.Fill };
    private readonly Element _back = new() { Anchor = Anchor.Fill, Visible = false };
    /// <summary>
    /// Makes a new picture at each call, because one stays on the card while PlayBought sends
    /// another flying.
    /// </summary>
    private readonly Func<Element> _makePicture;
    private readonly BlockButton _buy;
    private bool _isAllowed = true;
    private bool _rests;
    private long _wait;

    public ShopItem(ProductConcrete product, ProductFace face, Tweener tweens, Action<ShopItem> buy, bool isSmall = false)
    {
        (Product, _tweens, Name) = (product, tweens, product.id);
        var isBig = !isSmall && product.Has(ProductAttribute.BigIcon);
        (Width, Height) = isBig ? (350, (SmallHeight * 2) + Gap) : (272, SmallHeight);
        Style = new BoxStyle(Palette.Paper) { Below = Palette.PaperLow, Radius = 30 };
        Over = new BoxStyle(Palette.Bark) { Radius = 30, Border = 6 };
        Shadow = new BoxStyle(Palette.Shade) { Radius = 30, Softness = 14 };

        var size = isBig ? 270 : 136;
        _makePicture = () => Arrange(face.Goods, size, Width - 34, new Anchor(0.5f, isBig ? 0.36f : 0.27f));
        // Its anchor is used again below for the background and the glow, so that all three share
        // a centre.
        var picture = _makePicture();
        _buy = new BlockButton
        {
            Name = $"Buy {product.id}", Width = isBig ? 280 : 220, Height = 76, IconSize = 42, Radius = 24, Label = { Size = 36 },
            Anchor = Anchor.Bottom, Margin = new Edges(0, 0, 0, 16), Clicked = () => buy(this), Visible = product.HasButton(),
        };
        if (product.background.sprite is { Length: > 0 } background)
        {
            _front.Children.Add(new Image { Source = $"ui/{background}", Width = Width * 0.95f, Height = Width * 0.95f, KeepsShape = true, Anchor = picture.Anchor });
        }

        _front.Children.Add(
        [
            new Panel { Solid = false, Width = size * 1.25f, Height = size * 1.25f, Anchor = picture.Anchor, Style = new BoxStyle(Color.White.WithAlpha(0.55f)) { Radius = 999, Softness = 30 } },
            picture,
            new BodyText
            {
                Term = face.Title, Size = isBig ? 34 : 25, Width = Width - 34, Height = isBig ? 96 : 58, MinSize = 17, Align = TextAlign.Center,
                Anchor = Anchor.Bottom, Margin = new Edges(0, 0, 0, isBig ? 112 : 98),
            },
        ]);
        if (product.additionalText.textId is { Length: > 0 } text)
        {
            _front.Children.Add(new BodyText
            {
                Term = text, Size = isBig ? 28 : 21, Width = Width - 34, Height = isBig ? 40 : 26, MinSize = 15, Color = Palette.TomatoLow,
                Anchor = Anchor.Bottom, Margin = new Edges(0, 0, 0, isBig ? 210 : 157),
            });
        }

        var stickers = new Stack { Anchor = Anchor.TopLeft, Margin = new Edges(-12, 10, 0, 0), Angle = -9, Across = Across.Start, Gap = 2 };
        if (product.Discount() > 0)
        {
            stickers.Children.Add(new Sticker(new LoudText { Text = $"-{product.Discount()} %", Size = 34 }, Tone.Tomato));
            _front.Children.Add(new CrossedText { Text = $"{product.OriginalPrice()}", Size = 28, Anchor = Anchor.TopRight, Margin = new Edges(0, 26, 84, 0) });
        }

        if (product.label.textId is { Length: > 0 } label)
        {
            stickers.Children.Add(new Sticker(new LoudText { Term = label, Size = 27 }, Tone.Apple));
        }

        _front.Children.Add(stickers);
        var letters = isBig ? 31 : 23;
        // The bottom margin of 104 clears the buy button, whose top is 16 + 76 = 92 above the
        // card's edge.
        var back = new Stack
        {
            Anchor = Anchor.Fill, Margin = new Edges(24, 64, 24, 104), Across = Across.Center, Gap = letters * 0.3f,
            Children = { new BodyText { Term = face.Info, Size = letters, MinSize = 15, Align = TextAlign.Center, Grow = 1 } },
        };
        // A lone good gets no list. Goods without a name are left out, so three goods of which one
        // is nameless give two rows.
        if (face.Goods.Count > 1)
        {
            back.Children.Add(face.Goods.Where(good => good.Name is not null).Select(good => new Stack
            {
                Along = Along.Right, Gap = 10,
                Children = { new BodyText { Text = $"{good.Count} ×", Size = letters * 0.85f, Wraps = false }, new BodyText { Term = good.Name, Size = letters * 0.85f, MinSize = 15, Wraps = false } },
            }));
        }

        _back.Children.Add(back);
        Children.Add([_front, _back, _buy]);
        // Without info there is no button to turn the card, and the back stays hidden.
        if (face.Info.Length > 0)
        {
            Children.Add(new BlockButton
            {
                Name = $"Info {product.id}", Text = "?", Tone = Tone.Sky, Width = 54, Height = 54, Radius = 27, Label = { Size = 28 },
                Anchor = Anchor.TopRight, Margin = 12, Clicked = Turn,
            });
        }

        // Needed here because Update skips values equal to the starting ones, true and 0.
        Show();
    }

    public ProductConcrete Product { get; }

    /// <param name="isAllowed">False for what the player has already.</param>
    /// <param name="wait">Seconds until the product's commercial can be watched again.</param>
    public void Update(bool isAllowed, long wait)
    {
        // The shop's loop calls this several times a second, so the button is rewritten just when
        // something differs.
        if ((isAllowed, wait) != (_isAllowed, _wait))
        {
            (_isAllowed, _wait) = (isAllowed, wait);
            Show();
        }
    }

    /// <summary>The thing flies off the shelf.</summary>
    public void PlayBought()
    {
        var copy = _makePicture();
        Children.Add(copy);
        // Rise and fade run together for 0.9 s, then the copy is destroyed so that purchases leave
        // nothing behind on the card.
        _tweens.Sequence(copy)
            .Append(_tweens.To(copy, static c => c.Offset, static (c, v) => c.Offset = v, new Vector2(0, -90), 0.9f).Ease(Ease.OutCubic))
            .Join(_tweens.To(copy, static c => c.Alpha, static (c, v) => c.Alpha = v, 0f, 0.9f).Ease(Ease.InQuart))
            .RealTime().OnEnd(copy.Destroy);
        _rests = true;
        Show();
        // The angle goes to 0, and nothing in this class turns the card away from it, so the tween
        // serves as a timer: its end lifts the rest after 0.7 s of real time.
        _tweens.To(this, static i => i.Angle, static (i, v) => i.Angle = v, 0f, Rest).RealTime().OnEnd(() =>
        {
            _rests = false;
            Show();
        });
    }

    /// <summary>Everything in the product, side by side, each with how many there are of it.</summary>
    private static Element Arrange(IReadOnlyList<ProductGood> goods, float size, float room, Anchor anchor)
    {
        // Shares the room among the goods, up to size: on a small card, with 272 - 34 = 238 to
        // share, one good gets 136, two get 119 and three about 79. Max keeps the divisor at 1 for
        // an empty list.
        var each = MathF.Min(size, room / Math.Max(1, goods.Count));
        var row = new Stack { Along = Along.Right, Anchor = anchor };
        row.Children.Add(goods.Select(good => new Element
        {
            Width = each, Height = each,
            Children =
            {
                new Image { Source = good.Picture, Anchor = Anchor.Fill, KeepsShape = true },
                new LoudText { Text = good.Count > 1 ? $"×{good.Count}" : "", Size = MathF.Min(42, each * 0.36f), Anchor = Anchor.BottomRight, Margin = new Edges(0, 0, 0, each * 0.08f) },
            },
        }));
        return row;
    }

    /// <summary>
    /// Owned outranks waiting, and waiting outranks commercial and price, so an owned product with
    /// time left reads as owned. A rest blocks the button but leaves its label alone.
    /// </summary>
    private void Show()
    {
        var isForAds = Product.Has(ProductAttribute.ForAds);
        _buy.Interactable = _isAllowed && _wait == 0 && !_rests;
        _buy.Tone = isForAds ? Tone.Sky : Tone.Leaf;
        if (!_isAllowed)
        {
            (_buy.Icon, _buy.Term) = ("check", "SHOP_OWNED");
        }
        else if (_wait > 0)
        {
            (_buy.Icon, _buy.Text) = ("waiting", Waiting.Text(_wait));
        }
        else if (isForAds)
        {
            (_buy.Icon, _buy.Term) = ("screen", "SHOP_WATCH");
        }
        else
        {
            (_buy.Icon, _buy.Text) = ("apple", $"{Product.price}");
        }
    }

    private void Turn()
    {
        // The sequence belongs to _front although it scales the whole card, so killing it leaves
        // the rest timer, which belongs to the card, running. The sides are swapped at 0.02 of the
        // width, where the change hardly shows. A tap before that point drops the unfinished turn,
        // and the new one swaps once.
        _tweens.KillAllOf(_front);
        _tweens.Sequence(_front)
            .Append(_tweens.To(this, static i => i.Scale, static (i, v) => i.Scale = v, new Vector2(0.02f, 1), 0.18f).Ease(Ease.InQuart))
            .Call(() => (_front.Visible, _back.Visible) = (_back.Visible, _front.Visible))
            .Append(_tweens.To(this, static i => i.Scale, static (i, v) => i.Scale = v, Vector2.One, 0.3f).Ease(Ease.OutBack))
            .RealTime();
    }
}
