/*
 * Splits the picture into two halves that steer the vehicle left or right when pressed. A press is
 * published as an event, which the controller turns into a call of Turn on the vehicle it follows.
 * The other way round, each OnTurned makes the controller look up the neighbouring lanes, and the
 * view colours or fades its buttons by them.
 */
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Hud;
using GoldenApples.Ui;

namespace GoldenApples.Racing;

/// <summary>Steers by mouse: whatever half of the picture is clicked, there the vehicle goes.</summary>
public sealed class VehicleMoveHud : Contractor
{
    public enum MoveDirectionBtn
    {
        MoveLeft = 0,
        MoveRight = 1,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<MoveVehicleBtnClick>();

    public sealed class MoveVehicleBtnClick : EventHub<MoveVehicleBtnClick, MoveDirectionBtn>;

    public sealed class Controller(VehicleMoveHudView view, IWindowHandler windowHandler, RaceHudSources sources)
        : RaceHudController<VehicleMoveHudView>(view, windowHandler, sources), MoveVehicleBtnClick.ISubscribed
    {
        /// <summary>
        /// Null until the vehicle is there; clicks before that do nothing.
        /// </summary>
        private VehicleView? _vehicle;

        void EventHub<MoveVehicleBtnClick, MoveDirectionBtn>.ISubscribed.OnEvent(MoveDirectionBtn type) =>
            _vehicle?.Turn(type == MoveDirectionBtn.MoveLeft ? Turning.Left : Turning.Right);

        protected override void Follow(VehicleView vehicle)
        {
            _vehicle = vehicle;
            Hear(vehicle.OnTurned, ShowWays);
            // Called once by hand, as OnTurned comes only with the first turn.
            ShowWays();
        }

        private void ShowWays()
        {
            var data = _vehicle!.Data;
            // An index outside the list gives the default instead of throwing: in lane 0, the left
            // one is looked up at -1 and its button fades.
            ConcreteView.ShowWays(data.Lanes.ElementAtOrDefault(data.LaneIndex - 1), data.Lanes.ElementAtOrDefault(data.LaneIndex + 1));
        }
    }
}

public sealed class VehicleMoveHudView : Contractor.View<VehicleMoveHud>
{
    private const float ButtonSize = 150;

    private readonly HudButton _moveLeft = new(ButtonSize, "back", "A"), _moveRight = new(ButtonSize, "onward", "D");

    public override WindowType Type => WindowType.VehicleMoveHud;

    public override void Initialize()
    {
        Children.Add(
        [
            Half(new Anchor(0, 0, 0.5f, 1), "SteerLeft", VehicleMoveHud.MoveDirectionBtn.MoveLeft, _moveLeft, Anchor.BottomLeft),
            Half(new Anchor(0.5f, 0, 1, 1), "SteerRight", VehicleMoveHud.MoveDirectionBtn.MoveRight, _moveRight, Anchor.BottomRight),
        ]);
    }

    /// <summary>Gives each button the colour of its lane, and fades what leads off the track.</summary>
    public void ShowWays(Lane? left, Lane? right)
    {
        Show(_moveLeft, left);
        Show(_moveRight, right);
    }

    /// <summary>
    /// Changes only the look: a faded button's half still publishes its press, and Turn has to deal
    /// with it.
    /// </summary>
    private static void Show(HudButton button, Lane? lane) => (button.Alpha, button.Tone) = (lane is null ? 0.3f : 1, lane?.Tone ?? Tone.Leaf);

    /// <summary>
    /// The button is only a picture in the corner. It doesn't catch the pointer, so a press on it
    /// goes to the whole half.
    /// </summary>
    private Area Half(Anchor anchor, string name, VehicleMoveHud.MoveDirectionBtn way, HudButton button, Anchor corner)
    {
        (button.Anchor, button.Margin, button.CatchesPointer) = (corner, 60, false);
        return new Area { Name = name, Anchor = anchor, Pressed = () => Publish<VehicleMoveHud.MoveVehicleBtnClick, VehicleMoveHud.MoveDirectionBtn>(way), Children = { button } };
    }
}
