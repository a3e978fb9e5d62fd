using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Ui;
using GoldenApples.World;

namespace GoldenApples.Chapters;

/// <summary>The map on which a UFO is told where to land. The game waits meanwhile.</summary>
public sealed class UFOPickUpPointPopup : Contractor
{
    public enum UFOPickUpPointBtn
    {
        Close = 0,
        PointerSet = 1,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<UFOPickUpPointBtnClick>();

    public sealed class UFOPickUpPointBtnClick : EventHub<UFOPickUpPointBtnClick, UFOPickUpPointBtn>;

    public sealed class Controller(UFOPickUpPointPopupView view, IWindowHandler windowHandler, Localization texts, TimeManager time)
        : Controller<UFOPickUpPointPopupView>(view, windowHandler), UFOPickUpPointBtnClick.ISubscribed
    {
        private Vector2 _lastDestination = UFOPickUpPointPopupView.Farm;
        private PersonalComputer _computer = null!;

        public override void Open(object? openData)
        {
            _computer = openData as PersonalComputer ?? throw new ArgumentException("No computer was hacked");
            UntilClosed(time.HoldGame());
            ConcreteView.Pointer = _lastDestination;
        }

        void EventHub<UFOPickUpPointBtnClick, UFOPickUpPointBtn>.ISubscribed.OnEvent(UFOPickUpPointBtn button)
        {
            Close();
            if (button == UFOPickUpPointBtn.Close)
            {
                return;
            }

            _lastDestination = ConcreteView.Pointer;
            if (ConcreteView.IsCorrect)
            {
                _computer.SetCorrectUfoLocation();
            }
            else
            {
                WindowHandler.OpenWindow(WindowType.PopupText, texts.Find("POP_TEXT_ORDER_IS_CHANGED"));
            }
        }
    }
}

public sealed class UFOPickUpPointPopupView : Popup<UFOPickUpPointPopup>
{
    /// <summary>Where the UFO was sent at first. Places are counted from the middle of the map.</summary>
    public static readonly Vector2 Farm = new(-340, 120);

    private const float Step = 20;

    private static readonly Vector2 _size = new(1000, 560);

    /// <summary>The neighbour's roof.</summary>
    private static readonly IReadOnlyList<Rect> _correctLocations = [new(190, -175, 150, 130)];

    private readonly Image _pointer = new() { Name = "UfoPointer", Source = "ui/icons/ufo.svg", Width = 96, Anchor = Anchor.Center, KeepsShape = true };

    public override WindowType Type => WindowType.UFOPickUpPoint;

    public Vector2 Pointer
    {
        get => _pointer.Offset;
        set => _pointer.Offset = Vector2.Clamp(value, -_size / 2, _size / 2);
    }

    public bool IsCorrect => _correctLocations.Any(place =>
        Pointer.X >= place.X && Pointer.X <= place.X + place.Width && Pointer.Y >= place.Y && Pointer.Y <= place.Y + place.Height);

    protected override Sheet Compose()
    {
        var roof = _correctLocations[0];
        return new Sheet
        {
            Title = "UFO_PICKUP_TITLE",
            Closed = () => Publish<UFOPickUpPointPopup.UFOPickUpPointBtnClick, UFOPickUpPointPopup.UFOPickUpPointBtn>(UFOPickUpPointPopup.UFOPickUpPointBtn.Close),
            Body =
            {
                Across = Across.Center,
                Children =
                {
                    new Map(this)
                    {
                        Width = _size.X, Height = _size.Y,
                        Children =
                        {
                            new Image { Source = "ui/pictures/ufo-map.svg", Anchor = Anchor.Fill },
                            new Element { Name = "UfoRoof", Anchor = Anchor.Center, Width = 10, Height = 10, Offset = new Vector2(roof.X + (roof.Width / 2), roof.Y + (roof.Height / 2)) },
                            _pointer,
                        },
                    },
                    new BlockButton
                    {
                        Name = "SetPointer", Term = "UFO_PICKUP_SET", Tone = Tone.Leaf, Width = 420,
                        Clicked = () => Publish<UFOPickUpPointPopup.UFOPickUpPointBtnClick, UFOPickUpPointPopup.UFOPickUpPointBtn>(UFOPickUpPointPopup.UFOPickUpPointBtn.PointerSet),
                    },
                },
            },
        };
    }

    /// <summary>Dragging anywhere moves the pointer, and so do the arrow keys.</summary>
    private sealed class Map(UFOPickUpPointPopupView view) : Area
    {
        public override bool CanFocus => true;

        public override bool TakesDrags => true;

        protected override void OnPress(Vector2 at) => view.Pointer = at - (Extent / 2);

        protected override void OnDrag(Vector2 at, Vector2 way) => view.Pointer = at - (Extent / 2);

        protected override bool OnKey(Key key)
        {
            Vector2? way = key switch
            {
                Key.Left => -Vector2.UnitX,
                Key.Right => Vector2.UnitX,
                Key.Up => -Vector2.UnitY,
                Key.Down => Vector2.UnitY,
                _ => null,
            };
            view.Pointer += (way ?? default) * Step;
            return way is not null;
        }
    }
}
