/*
 * Tests two widgets on a bare Runtime with a single canvas and no game around them. Time moves
 * only when Wait or Drag runs frames, so whatever glides needs enough of them before it is
 * checked. The gradient bar's colour is a plain function and needs none.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Ui;

namespace GameTests.Ui;

public class WidgetTests
{
    private readonly Runtime _runtime = new();
    private readonly Canvas _canvas = new();

    public WidgetTests()
    {
        // Puts the middle of the screen at (960, 540), which the drag starts from and the chosen
        // item must come to rest on.
        _runtime.Single<Stage>().ScreenSize = new Vector2(1920, 1080);
        _runtime.Use(new CanvasSet(_runtime)).Add(_canvas);
    }

    [Fact]
    public void An_endless_row_goes_round_and_rests_on_the_next_item_of_the_way()
    {
        var chosen = new List<int>();
        var row = new UI_MagneticInfiniteScrollExtended { Width = 200, Height = 500, Spacing = 100, OnNewSelect = chosen.Add };
        _canvas.Children.Add(row);
        row.SetNewItems(Enumerable.Range(0, 5).Select(_ => new Element { Width = 80, Height = 80 }));
        // Pulls down by 30, less than half of the 100 between two items, and still the row goes on
        // to the next one. Above item 0 that is item 4, since the row is a ring.
        Drag(new Vector2(960, 540), new Vector2(960, 570));
        Assert.Equal([4], chosen);
        Assert.Equal(new Vector2(960, 540), row.Items[4].CenterInWindow);
        Assert.Equal(new Vector2(960, 640), row.Items[0].CenterInWindow);
        row.ScrollTo(1);
        Wait(2);
        _runtime.Input.Scroll(1);
        Wait(2);
        row.SetContentInPivot(3);
        // The second call changes nothing, so 3 is told just once.
        row.SetContentInPivot(3);
        Assert.Equal([4, 1, 0, 3], chosen);
    }

    [Theory]
    [InlineData(0, false, 0, 0.8f)]
    [InlineData(0.49f, false, 0.49f, 0.8f)]
    [InlineData(0.5f, false, 1, 0.8f)]
    [InlineData(1, false, 1, 0)]
    [InlineData(0, true, 1, 0)]
    [InlineData(0.5f, true, 1, 0.4f)]
    [InlineData(0.51f, true, 0.49f, 0.8f)]
    [InlineData(1, true, 0, 0.8f)]
    public void A_gradient_bar_tells_good_from_bad(float value, bool reverse, float red, float green)
    {
        // Rounded, because 1 - 0.51 isn't exactly 0.49 in floats. Reversed, 0.51 gives the colour
        // of 0.49, but at 0.5 the two directions differ.
        var color = GradientProgressBar.ColorFor(value, reverse);
        Assert.Equal((red, green), (MathF.Round(color.R, 3), MathF.Round(color.G, 3)));
    }

    private void Wait(float seconds)
    {
        for (; seconds > 0; seconds -= 0.02f)
        {
            _runtime.Frame(0.02f);
        }
    }

    /// <summary>
    /// The pointer is seen at its start before the press and at its end before the release, so the
    /// row gets the whole way in ten steps. The wait afterwards lets it settle.
    /// </summary>
    private void Drag(Vector2 from, Vector2 to)
    {
        _runtime.Input.MovePointer(from);
        _runtime.Frame(0.02f);
        _runtime.Input.Press(Key.MouseLeft);
        for (var i = 1; i <= 10; i++)
        {
            _runtime.Frame(0.02f);
            _runtime.Input.MovePointer(Vector2.Lerp(from, to, i / 10f));
        }

        _runtime.Frame(0.02f);
        _runtime.Input.Release(Key.MouseLeft);
        Wait(3);
    }
}
