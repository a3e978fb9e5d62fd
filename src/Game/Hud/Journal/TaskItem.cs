/*
 * Shows one row of the journal: a mark, and beside it either a readable text or a line of alien
 * signs. The setters choose mark, text and strength through Set, which writes the whole state, so
 * a row can be used again for another kind. SetSecret adds the signs after that.
 */
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>A line of the journal.</summary>
public sealed class TaskItem : Stack
{
    private const int ShortestSecret = 10;

    private readonly Image _mark = new() { Width = 34, Height = 34 };
    private readonly BodyText _description = new() { Size = 27, Align = TextAlign.Left, Grow = 1 };
    private readonly AlienText _secret = new() { Color = Palette.BarkSoft, Grow = 1 };
    private bool _isCurrent;

    public TaskItem()
    {
        (Along, Gap, Padding) = (Along.Right, 18, new Edges(16, 10, 20, 10));
        Children.Add([_mark, _description, _secret]);
    }

    public void SetDone(string title) => Set("check", title, 0.6f);

    public void SetCurrent(string title) => Set("eye", title, 1, isCurrent: true);

    public void SetHint(string text) => Set("thought", text, 1);

    /// <summary>Shows that there is something, but not what.</summary>
    public void SetSecret(string title, Random random)
    {
        Set("lock", null, 0.5f);
        var signs = Base32.EncodeAsBase32String(title, addPadding: false);
        // The upper end is exclusive: a title of 30 letters gives 10 to 29 signs, one of 10 or
        // fewer gives 10. The cut below also copes with an encoding shorter than that.
        var length = title.Length > ShortestSecret ? random.Next(ShortestSecret, title.Length) : ShortestSecret;
        _secret.Text = signs[..Math.Min(signs.Length, length)];
    }

    protected override void OnDraw(Painter painter)
    {
        if (_isCurrent)
        {
            var area = new Rect(0, 0, Extent.X, Extent.Y);
            // Two boxes, the inner one 4 smaller on each side, leave a rim around the current row.
            painter.List.Box(area, new BoxStyle(Palette.AppleLow) { Radius = 20 });
            painter.List.Box(area.Grow(-4), new BoxStyle(Palette.Apple) { Radius = 16 });
        }
    }

    /// <summary>
    /// A null text switches the row over to the signs; the description is then emptied and hidden.
    /// </summary>
    private void Set(string mark, string? text, float alpha, bool isCurrent = false)
    {
        (_mark.Source, _description.Text) = ($"ui/icons/{mark}.svg", text ?? "");
        (_description.Visible, _secret.Visible) = (text is not null, text is null);
        (_isCurrent, Alpha) = (isCurrent, alpha);
    }
}
