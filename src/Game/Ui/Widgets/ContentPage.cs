using System.Numerics;
using Engine.Rendering;
using Engine.Ui;

namespace GoldenApples.Ui;

public interface IHighlightableButton
{
    void Highlight(Color color);
}

/// <summary>One of several pages side by side in a <see cref="ScrollView"/>, with its dot and its button.</summary>
public class ContentPage<TPagesTypes> : Element
    where TPagesTypes : struct, Enum
{
    public required TPagesTypes ShopPanel { get; init; }

    public IHighlightableButton? PageDot { get; set; }

    public IHighlightableButton? PageButton { get; set; }

    public void Highlight(Color color)
    {
        PageDot?.Highlight(color);
        PageButton?.Highlight(color);
    }
}

/// <summary>Keeps a row of pages and their marks in step with where the player has scrolled to.</summary>
public sealed class Pages<TPagesTypes>(ScrollView view, IReadOnlyList<ContentPage<TPagesTypes>> pages, Color highlight)
    where TPagesTypes : struct, Enum
{
    /// <summary>The page at the view's left edge.</summary>
    public ContentPage<TPagesTypes> Current
    {
        get
        {
            var left = view.Position.X;
            foreach (var page in pages)
            {
                // As soon as more than half of it is gone, the next one counts.
                if (left < page.Extent.X / 2)
                {
                    return page;
                }

                left -= page.Extent.X;
            }

            return pages[^1];
        }
    }

    public void GoTo(TPagesTypes panel)
    {
        var start = pages.TakeWhile(page => !page.ShopPanel.Equals(panel)).Sum(page => page.Extent.X);
        view.GlideTo(new Vector2(start, 0));
    }

    /// <summary>Marks the current page; call it whenever the view was scrolled.</summary>
    public void Mark()
    {
        var current = Current;
        foreach (var page in pages)
        {
            page.Highlight(page == current ? highlight : Color.White);
        }
    }
}
