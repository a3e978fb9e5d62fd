/*
 * Draws the trip as a winding line of round stops joined by roads. Compose builds one button per
 * entry of the trip table and one bar between each two neighbours, so the roads are one fewer than
 * the stops. MarkIcon and DrawRoads then take the same mission index, counted from 0, and set the
 * state of each element anew. Only the current stop can be clicked, and it pulses until OnPush
 * brings it to rest.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

public sealed class TripBookView : Popup<TripBookContractor>
{
    private const float RoadSeconds = 2;
    private const float StopSize = 132;

    private static readonly Vector2 _middle = new(0.5f);
    private static readonly Vector2 _page = new(1180, 560);

    // Where the trip leads, from the upper left to the lower right.
    private static readonly (string Icon, Vector2 Place)[] _trip =
    [
        ("home", new(130, 150)), ("map", new(380, 390)), ("fire", new(590, 150)), ("gift", new(800, 390)), ("ufo", new(1050, 170)),
    ];

    private readonly List<Button> _icons = [];
    private readonly List<Bar> _roads = [];
    private readonly BodyText _text = new() { Term = "TRIP_BOOK_TEXT", Width = 1000, Size = 30, Visible = false };

    public override WindowType Type => WindowType.TripBook;

    /// <summary>Shows which mission is on. Those before it are behind the player, the rest still dim.</summary>
    public void MarkIcon(int index)
    {
        _text.Visible = true;
        for (var i = 0; i < _icons.Count; i++)
        {
            var icon = _icons[i];
            // The stop that pulsed last time may not be the one now, so each is first put back to
            // its plain size.
            Rest(icon);
            icon.Interactable = i == index;
            // With index 2, the stops 0 to 2 are shown in full and 3 and 4 at half strength; only
            // 2 takes clicks.
            icon.Alpha = i <= index ? 1 : 0.5f;
            if (i == index)
            {
                Tweens.To(icon, static b => b.Scale, static (b, v) => b.Scale = v, new Vector2(1.14f), 0.6f)
                    .Ease(Ease.InOutSine).Loop(loops: Loops.Yoyo).RealTime();
            }
        }
    }

    /// <summary>Draws the way that lies behind the player; its last part before his eyes.</summary>
    public void DrawRoads(int index)
    {
        for (var i = 0; i < _roads.Count; i++)
        {
            Tweens.KillAllOf(_roads[i]);
            // Road i leads from stop i to stop i + 1. With index 3, roads 0 and 1 are full at
            // once, road 2 starts empty to be filled below, and road 3 stays empty.
            _roads[i].Value = i < index - 1 ? 1 : 0;
        }

        // At index 0 no road has been travelled yet. An index beyond the last stop has no road of
        // its own to fill either, so the array access is guarded on both sides.
        if (index >= 1 && index <= _roads.Count)
        {
            Tweens.To(_roads[index - 1], static r => r.Value, static (r, v) => r.Value = v, 1f, RoadSeconds).RealTime();
        }
    }

    public override void OnPush()
    {
        base.OnPush();
        // Both the pulse and a half-filled road could still be running when the window goes.
        _icons.ForEach(Rest);
        _roads.ForEach(Tweens.KillAllOf);
    }

    protected override Sheet Compose()
    {
        var map = new Panel { Width = _page.X, Height = _page.Y, Children = { new Image { Anchor = Anchor.Fill, Source = "ui/pictures/trip.svg" } } };
        // Starts at 1, since each road needs the stop before it.
        for (var i = 1; i < _trip.Length; i++)
        {
            _roads.Add(Road(_trip[i - 1].Place, _trip[i].Place));
        }

        foreach (var (icon, place) in _trip)
        {
            _icons.Add(Stop(icon, place));
        }

        // The roads go in before the stops, so that the round stops cover their ends.
        map.Children.Add(_roads);
        map.Children.Add(_icons);
        return new Sheet
        {
            Title = "TRIP_BOOK_TITLE",
            Closed = Publish<TripBookContractor.CloseButton>,
            Body = { Across = Across.Center, Children = { map, _text } },
        };
    }

    private static Bar Road(Vector2 from, Vector2 to)
    {
        // A flat bar is placed by its middle and turned into line. From (130, 150) to (380, 390)
        // the way is (250, 240): about 347 long, centred on (255, 270) and turned by about 44
        // degrees.
        var way = to - from;
        var middle = (from + to) / 2;
        return new Bar
        {
            Anchor = Anchor.TopLeft, Width = way.Length(), Height = 26, Pivot = _middle, Margin = new Edges(middle.X, middle.Y, 0, 0),
            Angle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)), Inset = 5,
            Track = new BoxStyle(Palette.Hollow) { Radius = 99 }, Filled = new BoxStyle(Palette.Tomato) { Radius = 99 },
        };
    }

    /// <summary>
    /// Stops start out disabled until MarkIcon enables one. The white tint for the disabled state
    /// leaves the dimming to Alpha, so stops already passed look as bright as the current one.
    /// </summary>
    private Button Stop(string icon, Vector2 place) => new()
    {
        Name = $"Mission {icon}", Anchor = Anchor.TopLeft, Width = StopSize, Height = StopSize, Interactable = false,
        Pivot = _middle, Margin = new Edges(place.X, place.Y, 0, 0),
        Style = new BoxStyle(Palette.Bark) { Radius = 99 }, DisabledTint = Color.White,
        Clicked = Publish<TripBookContractor.ActiveQuestButton>,
        Children =
        {
            new Panel { Anchor = Anchor.Fill, Margin = new Edges(7), Solid = false, Style = new BoxStyle(Palette.Apple) { Below = Palette.AppleLow, Radius = 99 } },
            new Image { Anchor = Anchor.Center, Source = $"ui/icons/{icon}.svg", Width = 78, Height = 78, KeepsShape = true },
        },
    };

    private void Rest(Button icon)
    {
        // The tween has to end before the size is reset, or it would go on changing it.
        Tweens.KillAllOf(icon);
        icon.Scale = Vector2.One;
    }
}
