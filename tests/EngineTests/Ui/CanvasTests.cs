/*
 * Runs canvases inside a Runtime without opening a window: the tests set the screen size, feed
 * pointer and keys into the runtime's input, and read back layout, logs of callbacks and widget
 * state. Input takes effect when a frame runs, so the helpers at the end pair each input with a
 * Frame, and tests that change a layout run one before they measure. The shared canvas takes keys,
 * which the focus and typing tests need.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Ui;

namespace EngineTests.Ui;

public class CanvasTests
{
    private readonly Runtime _runtime = new();
    private readonly CanvasSet _set;
    private readonly Canvas _canvas = new() { TakesKeys = true };

    public CanvasTests()
    {
        // At this size one canvas unit is one window pixel, so the tests can click at the
        // coordinates they lay out.
        _runtime.Single<Stage>().ScreenSize = new Vector2(1920, 1080);
        _set = _runtime.Use(new CanvasSet(_runtime));
        _set.Add(_canvas);
    }

    [Fact]
    public void Layout_follows_anchors_margins_and_the_window()
    {
        var corner = new Element { Anchor = Anchor.TopRight, Width = 100, Height = 50, Margin = 20 };
        var strip = new Element { Anchor = Anchor.BottomEdge, Height = 80, Margin = new Edges(10, 0) };
        // The anchor spans the left half and the lower half of the canvas, so without a size of
        // its own the element becomes 960 by 540.
        var half = new Element { Anchor = new Anchor(0, 0.5f, 0.5f, 1) };
        _canvas.Children.Add([corner, strip, half]);
        Frame();
        Assert.Equal(new Vector2(1920 - 20 - 50, 20 + 25), corner.CenterInWindow);
        Assert.Equal((new Vector2(1900, 80), new Vector2(960, 1040)), (strip.Extent, strip.CenterInWindow));
        Assert.Equal((new Vector2(960, 540), new Vector2(480, 810)), (half.Extent, half.CenterInWindow));

        // Twice as wide: the height decides the scale, the corner follows the edge.
        _runtime.Single<Stage>().ScreenSize = new Vector2(1920, 540);
        Frame();
        // The scale is 540 / 1080 = 0.5. The corner's centre lies 20 + 50 units from the right
        // edge, which are 35 pixels, and 45 units from the top, which are 22.5.
        Assert.Equal(new Vector2(1920 - 35, 22.5f), corner.CenterInWindow);
        // Extent is in canvas units, not pixels: the window is now 3840 units wide, less two
        // margins of 10.
        Assert.Equal(3820, strip.Extent.X);
    }

    [Fact]
    public void Groups_line_up_their_children_and_fit_around_them()
    {
        var grows = new Element { Height = 10, Grow = 1 };
        var row = new Stack
        {
            Along = Along.Right,
            Gap = 10,
            Padding = 5,
            Width = 500,
            Children = { new Element { Width = 100, Height = 40 }, new Element { Visible = false, Width = 999 }, grows, new Element { Width = 50, Height = 60 } },
        };
        var grid = new Grid { Columns = 2, Cell = new Vector2(40, 30), Gap = new Vector2(10) };
        grid.Children.Add(Enumerable.Range(0, 5).Select(_ => new Element()));
        var column = new Stack { Children = { row, grid } };
        _canvas.Children.Add(column);
        Frame();
        // The padding leaves 490 of 500; the fixed children take 150 and two gaps 20, so 320
        // remain for the one that grows. The hidden child takes neither room nor a gap. The height
        // is the tallest child's 60 plus 10 of padding.
        Assert.Equal((new Vector2(500, 70), 320), (row.Extent, grows.Extent.X));
        // Five cells in two columns make three rows: 2 * 40 + 10 wide and 3 * 30 + 2 * 10 high.
        // The column is as wide as its widest child and as high as both together, 70 + 110.
        Assert.Equal((new Vector2(90, 110), new Vector2(500, 180)), (grid.Extent, column.Extent));
        // The fifth cell starts the third row, two steps of 30 + 10 below the first.
        Assert.Equal(new Vector2(0, 80), grid.Children[4].CenterInWindow - grid.Children[0].CenterInWindow);
    }

    [Fact]
    public void Texts_are_measured_wrapped_and_shrunk_without_a_window()
    {
        var free = new Label { Text = "one two three four" };
        var narrow = new Label { Text = free.Text, MaxWidth = 170 };
        var uneven = new Label { Text = free.Text, MaxWidth = 230 };
        var marked = new Label { Text = "one <b>two</b> <color=#f00>three</color> four" };
        var plain = new Label { Text = "one <b>two</b>", IsPlain = true };
        var wide = new Label { Text = "日本語の長い文章は語の間でなくても折り返します", MaxWidth = 200 };
        var tight = new Label { Text = free.Text, Width = 100, Height = 40, Wraps = false, MinSize = 5, Size = 40 };
        _canvas.Children.Add([free, narrow, uneven, marked, plain, wide, tight]);
        Frame();
        Assert.InRange(free.Extent.X, 200, 350);
        Assert.InRange(narrow.Extent.X, 80, 170);
        Assert.Equal(free.Extent.Y * 2, narrow.Extent.Y, 1);
        // More room, 230 instead of 170, must not change the shape of the wrapped text.
        Assert.Equal(narrow.Extent, uneven.Extent);
        // The tags are not shown and take no room; the small difference is left for the bold word.
        // In plain the same kind of tags count as text, which makes it wide.
        Assert.InRange(marked.Extent.X - free.Extent.X, 0.5f, 15);
        Assert.True(plain.Extent.X > 200);
        Assert.True(wide.Extent.Y > free.Extent.Y * 2);
    }

    [Fact]
    public void A_still_canvas_is_laid_out_once_and_costs_nothing()
    {
        var label = new Label { Text = "0", Width = 100, Height = 40 };
        _canvas.Children.Add(new Panel { Padding = 20, Children = { new Stack { Children = { new Button { Height = 40, Width = 40 }, new Label { Text = "a" } } } } });
        _canvas.Children.Add(label);
        // Layout and whatever is allocated on first use happen in these two frames, ahead of the
        // measurement.
        Frame();
        Frame();
        Assert.Equal(0, Allocations.Of(() =>
        {
            for (var i = 0; i < 10; i++)
            {
                _set.BeforeFrame();
                _set.Present();
            }
        }));
        // The label has a fixed width and height, so neither a new text nor an offset changes the
        // room it takes, and neither may cause another layout.
        label.Text = "1";
        label.Offset = Vector2.One;
        Frame();
        Assert.Equal(1, _canvas.LayoutCount);
    }

    [Fact]
    public void The_pointer_reaches_what_lies_on_top_and_may_be_touched()
    {
        var log = new List<string>();
        var below = new Button { Anchor = Anchor.Fill, Clicked = () => log.Add("below") };
        var button = new Button { Width = 200, Height = 100, Clicked = () => log.Add("button"), Children = { new Label { Text = "Go" } } };
        var group = new Element { Anchor = Anchor.Fill, Children = { button } };
        _canvas.Children.Add([below, group]);
        Click(960, 540);
        // A group that is not interactable still catches the pointer, so this click reaches
        // nobody. Once it no longer catches, the click falls through to the button below.
        group.Interactable = false;
        Click(960, 540);
        group.CatchesPointer = false;
        Click(960, 540);
        group.CatchesPointer = group.Interactable = true;
        button.Offset = new Vector2(300, 0);
        button.Angle = 90;
        // Turned by 90 degrees, the button of 200 by 100 reaches 100 units down from its centre.
        // Unturned it would reach 50, and this click would miss.
        Click(960 + 300, 540 + 90);
        group.Clips = true;
        group.Anchor = Anchor.TopLeft;
        group.Width = group.Height = 50;
        Click(960 + 300, 540);
        Assert.Equal(["button", "below", "button", "below"], log);

        var top = new Canvas { Order = 5, Children = { new Panel { Anchor = Anchor.Fill } } };
        _set.Add(top);
        // The panel has no callback but covers the window, so it swallows the click. With order -1
        // its canvas lies underneath, and the fifth entry is logged.
        Click(960, 540);
        top.Order = -1;
        Click(960, 540);
        Assert.Equal(5, log.Count);
        Assert.True(_set.HasPointer);
    }

    [Fact]
    public void A_press_clicks_only_where_it_began()
    {
        var log = new List<string>();
        _canvas.Children.Add(new Button
        {
            Width = 200,
            Height = 100,
            Pressed = () => log.Add("press"),
            Released = () => log.Add("release"),
            Clicked = () => log.Add("click"),
        });
        Move(960, 540);
        _runtime.Input.Press(Key.MouseLeft);
        Frame();
        // The pointer leaves while the key is held: the button still hears the release, but no
        // click comes of it.
        Move(100, 100);
        _runtime.Input.Release(Key.MouseLeft);
        Frame();
        Assert.Equal(["press", "release"], log);

        // Quicker than a frame.
        Move(960, 540);
        // Both happen before the same frame, so comparing the key's state from frame to frame
        // would show nothing; the button must still report all three events in order.
        _runtime.Input.Press(Key.MouseLeft);
        _runtime.Input.Release(Key.MouseLeft);
        Frame();
        Assert.Equal(["press", "release", "press", "release", "click"], log);
    }

    [Fact]
    public void Areas_can_be_dropped_on_others()
    {
        var log = new List<string>();
        var item = new Area { Anchor = Anchor.TopLeft, Width = 50, Height = 50, Payload = "apple" };
        // Set after construction, because an initialiser cannot refer to the object it is making.
        item.Dragged = way => item.Offset += way;
        item.DragEnded = over => log.Add($"{over?.Name}");
        var bag = new Area { Name = "bag", Anchor = Anchor.BottomRight, Width = 200, Height = 200, Dropped = a => log.Add($"got {a.Payload}") };
        _canvas.Children.Add([bag, item]);
        Drag(new Vector2(25, 25), new Vector2(1800, 1000));
        // The target hears of the drop before the dragged area hears of its end. The item itself
        // lies under the pointer too, but does not count as the target.
        Assert.Equal(["got apple", "bag"], log);
        // The moves handed to Dragged must add up to the whole way, with nothing lost before the
        // drag is recognised.
        Assert.Equal(new Vector2(1800, 1000), item.CenterInWindow);
        Drag(new Vector2(1800, 1000), new Vector2(500, 500));
        Assert.Equal("", log[^1]);
    }

    [Fact]
    public void A_view_scrolls_by_wheel_and_drag_and_its_rows_stay_clickable()
    {
        var clicked = -1;
        var rows = new Stack();
        rows.Children.Add(Enumerable.Range(0, 20).Select(i => new Button { Name = $"{i}", Width = 300, Height = 100, Clicked = () => clicked = i }));
        var view = new ScrollView { Anchor = Anchor.TopLeft, Width = 320, Height = 500, Content = rows };
        _canvas.Children.Add(view);
        Click(150, 50);
        Assert.Equal(0, clicked);
        // Two notches move the view by 240 in the end; the 120 frames, 2.4 seconds, give the
        // movement time to settle.
        _runtime.Input.Scroll(-2);
        Frames(120);
        Assert.Equal(240, view.Position.Y, 0);
        // At position 240 the press lands on row 6, as 240 + 400 = 640. The content follows the
        // pointer, so that row may still be under it on release, and yet it must not be clicked.
        Drag(new Vector2(150, 400), new Vector2(150, 200));
        Assert.Equal(0, clicked);
        Assert.True(view.Position.Y > 400);
        view.Share = Vector2.One;
        Frame();
        // Twenty rows of 100 in a view of 500 leave 1500 to scroll. The next click, at 450, then
        // meets 1950, which is row 19.
        Assert.Equal(1500, view.Position.Y);
        Click(150, 450);
        Assert.Equal(19, clicked);
    }

    [Fact]
    public void Keys_move_the_focus_press_and_close()
    {
        var log = new List<string>();
        Button At(string name, float x, float y) => new()
        {
            Name = name,
            Anchor = Anchor.TopLeft,
            Offset = new Vector2(x, y),
            Width = 50,
            Height = 50,
            Clicked = () => log.Add(name),
        };
        var (a, b, c) = (At("a", 100, 100), At("b", 300, 100), At("c", 110, 300));
        _canvas.Children.Add([a, b, c]);
        (_canvas.Default, _canvas.Escaped) = (b, () => log.Add("esc"));
        // With nothing focused yet, Enter goes to the default, b. Tab leads on to c, and Down
        // finds nothing below it, so the second Enter presses c.
        Strike(Key.Enter);
        Strike(Key.Tab);
        Strike(Key.Down);
        Strike(Key.Enter);
        // Up from c picks a, which is nearly straight above it, and Right leads to b.
        Strike(Key.Up);
        Strike(Key.Right);
        Strike(Key.Space);
        c.Interactable = false;
        // From b, Tab passes over c, which is not interactable, and comes round to a.
        Strike(Key.Tab);
        Strike(Key.Enter);
        Strike(Key.Escape);
        Assert.Equal(["b", "c", "b", "a", "esc"], log);

        // Canvases beside each other share the keys; one that can be escaped from keeps them.
        _set.Add(new Canvas { Order = 1, TakesKeys = true });
        Strike(Key.Escape);
        _set.Add(new Canvas { Order = 2, TakesKeys = true, Escaped = () => log.Add("popup") });
        // The canvas with an Escaped of its own keeps the keys to itself, so this Enter presses no
        // button beneath.
        Strike(Key.Enter);
        Strike(Key.Escape);
        Assert.Equal(["esc", "popup"], log.Skip(5));
    }

    [Fact]
    public void A_text_field_writes_selects_and_submits()
    {
        string? sent = null;
        var field = new TextField { Width = 400, MaxLength = 8, Accepts = c => c != 'x', Submitted = t => sent = t };
        _canvas.Children.Add(field);
        Click(960, 540);
        // The x is refused and does not count towards the limit of 8, so the rest is cut after
        // "hello wo".
        Type("helxlo world");
        Assert.Equal("hello wo", field.Text);
        Strike(Key.Backspace);
        Strike(Key.Home);
        Strike(Key.Delete);
        Type("J");
        Strike(Key.Enter);
        Assert.Equal("Jello w", sent);
        // Control stays down for the four strikes that follow, which select everything, cut it and
        // paste it twice. The second paste finds room for one more letter and is cut, not refused.
        _runtime.Input.Press(Key.LeftControl);
        Strike(Key.A);
        Strike(Key.X);
        Strike(Key.V);
        Strike(Key.V);
        Assert.Equal("Jello wJ", field.Text);
        Assert.True(_set.IsTyping);
    }

    [Fact]
    public void Choices_are_made_with_sliders_toggles_and_drop_downs()
    {
        var log = new List<string>();
        var slider = new Slider { Anchor = Anchor.TopLeft, Width = 420, Height = 20, Max = 10, Step = 1, Changed = v => log.Add($"s{v}") };
        var group = new ToggleGroup();
        Toggle[] toggles = [.. Enumerable.Range(0, 2).Select(i => new Toggle
        {
            Anchor = Anchor.TopLeft, Offset = new Vector2(i * 100, 100), Width = 50, Height = 50, Group = group, Changed = on => log.Add($"t{i}{on}"),
        })];
        var drop = new DropDown { Anchor = Anchor.Bottom, Width = 300, Height = 60, Options = ["x", "y", "z"], Changed = i => log.Add($"d{i}") };
        _canvas.Children.Add([slider, .. toggles, drop]);
        // Logs nothing, unlike the click that follows: halfway along a range of 10 gives s5.
        slider.SetSilently(3);
        Click(210, 10);
        Click(25, 125);
        Click(125, 125);
        // The toggle is already on, and in a group a click does not turn it off, so nothing is
        // logged. The click before turned the first off and then the second on.
        Click(125, 125);
        Click(960, 1050);
        Assert.True(drop.IsOpen);
        // There is no room below, so the list opens upwards.
        Click(960, 950);
        Assert.Equal((1 + 1, false, "z"), (drop.Selected, drop.IsOpen, drop.Shown.Text));
        // Its arrows lead on to other fields; only an open list changes the choice.
        Strike(Key.Left);
        // Left has moved the focus away from the closed list, so it must come back before Enter
        // can open it.
        drop.Canvas!.Set!.Focus(drop);
        Strike(Key.Enter);
        Strike(Key.Up);
        Strike(Key.Enter);
        Assert.Equal(["s5", "t0True", "t0False", "t1True", "d2", "d1"], log);
    }

    [Fact]
    public void A_screen_in_the_world_is_touched_where_it_shows()
    {
        _runtime.Scenes.Kept.Create("Eye").Add(new Camera());
        var place = _runtime.Scenes.Kept.Create("Screen");
        (place.Position, place.Rotation) = (new Vector3(0.4f, 0.1f, 2), Turn.Yaw(155));
        var clicks = 0;
        var button = new Button { Anchor = Anchor.TopLeft, Width = 60, Height = 40, Clicked = () => clicks++ };
        place.Add(new Board(200, 100) { UnitSize = 0.005f, TakesPointer = true }).Canvas.Children.Add(button);
        // The button's place in the window is known after a frame has laid out the board and seen
        // it through the camera.
        Frame();
        var at = button.CenterInWindow;
        // Left of the screen's middle, which lies left of the eye's, and above it.
        Assert.InRange(at.X, 0, 960);
        Assert.InRange(at.Y, 0, 540);
        Click(at.X, at.Y);
        Click(at.X + 100, at.Y);
        Assert.Equal(1, clicks);

        // Shows the back of the board; a click at the button's new place must not go through it.
        place.Rotation *= Turn.Yaw(180);
        Frame();
        Click(button.CenterInWindow.X, button.CenterInWindow.Y);
        Assert.Equal(1, clicks);
    }

    private void Frame() => _runtime.Frame(0.02f);

    private void Frames(int count)
    {
        for (var i = 0; i < count; i++)
        {
            Frame();
        }
    }

    private void Move(float x, float y)
    {
        _runtime.Input.MovePointer(new Vector2(x, y));
        Frame();
    }

    /// <summary>
    /// Takes three frames, so hover, press and release are seen one by one.
    /// </summary>
    private void Click(float x, float y)
    {
        Move(x, y);
        _runtime.Input.Press(Key.MouseLeft);
        Frame();
        _runtime.Input.Release(Key.MouseLeft);
        Frame();
    }

    private void Drag(Vector2 from, Vector2 to)
    {
        Move(from.X, from.Y);
        _runtime.Input.Press(Key.MouseLeft);
        Frame();
        // Goes in quarters, one frame each, so that the drag is seen as movement and not as a
        // jump.
        for (var i = 1; i <= 4; i++)
        {
            var at = Vector2.Lerp(from, to, i / 4f);
            Move(at.X, at.Y);
        }

        _runtime.Input.Release(Key.MouseLeft);
        Frame();
    }

    private void Strike(Key key)
    {
        _runtime.Input.Press(key);
        Frame();
        _runtime.Input.Release(key);
        Frame();
    }

    private void Type(string text)
    {
        // The letters all arrive within one frame, and their order must be kept.
        foreach (var letter in text)
        {
            _runtime.Input.Type(letter);
        }

        Frame();
    }
}
