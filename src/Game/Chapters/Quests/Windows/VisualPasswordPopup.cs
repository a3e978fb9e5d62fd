using Engine;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Ui;
using GoldenApples.World;

namespace GoldenApples.Chapters;

/// <summary>A password of four pictures: shown for a moment, then scrambled, then to be put right from memory.</summary>
public sealed class VisualPasswordPopup : Contractor
{
    public enum VisualPasswordBtn
    {
        Close = 0,
        CodeChanged = 1,
        RandomizeCode = 2,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<VisualPasswordBtnClick>();

    public sealed class VisualPasswordBtnClick : EventHub<VisualPasswordBtnClick, VisualPasswordBtn>;

    public sealed class Controller(VisualPasswordPopupView view, IWindowHandler windowHandler, Scene scene)
        : Controller<VisualPasswordPopupView>(view, windowHandler), VisualPasswordBtnClick.ISubscribed
    {
        private PersonalComputer _computer = null!;
        private int[] _code = [];

        public override void Open(object? openData)
        {
            _computer = openData as PersonalComputer ?? throw new ArgumentException("There is no computer to be hacked");
            _code = new int[ConcreteView.CodesCount.Count];
            for (var i = 0; i < _code.Length; i++)
            {
                // Neighbours differ, so that every picture has to be remembered.
                _code[i] = Draw(ConcreteView.CodesCount[i], i == 0 ? -1 : _code[i - 1]);
            }

            UntilClosed(scene.Run(stop => ConcreteView.ShowCode(_code, scene.Runtime.Waits, stop)));
        }

        void EventHub<VisualPasswordBtnClick, VisualPasswordBtn>.ISubscribed.OnEvent(VisualPasswordBtn button)
        {
            switch (button)
            {
                case VisualPasswordBtn.Close:
                    Close();
                    break;
                case VisualPasswordBtn.RandomizeCode:
                    ConcreteView.Scramble([.. _code.Select((right, i) => Draw(ConcreteView.CodesCount[i], right))]);
                    break;
                default:
                    if (ConcreteView.CodeRandomized && ConcreteView.Code.SequenceEqual(_code))
                    {
                        Close();
                        _computer.Hack();
                    }

                    break;
            }
        }

        private static int Draw(int count, int other)
        {
            var drawn = Random.Shared.Next(other < 0 ? count : count - 1);
            return other >= 0 && drawn >= other ? drawn + 1 : drawn;
        }
    }
}

public sealed class VisualPasswordPopupView : Popup<VisualPasswordPopup>
{
    private const int ShowSeconds = 5;

    private static readonly string[] _symbols = ["apple", "ufo", "key", "fire", "heart"];

    private readonly PictureWheel[] _wheels = [.. Enumerable.Range(1, 4).Select(static i => new PictureWheel($"Wheel{i}", _symbols))];
    private readonly BodyText _task = new() { Width = 900, Size = 34 };
    private readonly LoudText _timer = new() { Size = 64 };

    public override WindowType Type => WindowType.VisualPassword;

    protected override Action ClickedBeside => Root.Cross!.Click;

    /// <summary>How many pictures each wheel has.</summary>
    public IReadOnlyList<int> CodesCount => [.. _wheels.Select(static wheel => wheel.Count)];

    /// <summary>What the wheels show.</summary>
    public IEnumerable<int> Code => _wheels.Select(static wheel => wheel.Selected);

    /// <summary>The password is no longer shown and has to be entered.</summary>
    public bool CodeRandomized { get; private set; }

    public async Task ShowCode(IReadOnlyList<int> code, Waits waits, CancellationToken stop)
    {
        SetMode(isEntering: false);
        for (var i = 0; i < code.Count; i++)
        {
            _wheels[i].Show(code[i]);
        }

        for (var left = ShowSeconds; left > 0; left--)
        {
            _timer.Text = $"{left}";
            await waits.Seconds(1, stop);
        }

        _timer.Text = "0";
        await waits.Seconds(0.1f, stop);
        Publish<VisualPasswordPopup.VisualPasswordBtnClick, VisualPasswordPopup.VisualPasswordBtn>(VisualPasswordPopup.VisualPasswordBtn.RandomizeCode);
    }

    public void Scramble(IReadOnlyList<int> code)
    {
        for (var i = 0; i < code.Count; i++)
        {
            _wheels[i].Turn(code[i]);
        }

        SetMode(isEntering: true);
    }

    protected override Sheet Compose()
    {
        var row = new Stack { Along = Along.Right, Gap = 26 };
        foreach (var wheel in _wheels)
        {
            wheel.Settled = () => Publish<VisualPasswordPopup.VisualPasswordBtnClick, VisualPasswordPopup.VisualPasswordBtn>(VisualPasswordPopup.VisualPasswordBtn.CodeChanged);
            row.Children.Add(wheel);
        }

        return new Sheet
        {
            Title = "VISUAL_PASSWORD_TITLE",
            Closed = () => Publish<VisualPasswordPopup.VisualPasswordBtnClick, VisualPasswordPopup.VisualPasswordBtn>(VisualPasswordPopup.VisualPasswordBtn.Close),
            Style = new BoxStyle(Color.Hex("#8fb8c9")) { Below = Color.Hex("#5f8ea5"), Radius = 44 },
            Body = { Across = Across.Center, Children = { _task, row, _timer } },
        };
    }

    private void SetMode(bool isEntering)
    {
        CodeRandomized = isEntering;
        _task.Term = isEntering ? "VISUAL_PASSWORD_ENTER" : "VISUAL_PASSWORD_LEARN";
        _timer.Visible = !isEntering;
        Array.ForEach(_wheels, wheel => wheel.IsHeld = !isEntering);
    }
}
