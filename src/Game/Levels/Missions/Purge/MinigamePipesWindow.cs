/*
 * Runs the pipe puzzle as a popup, from the shuffled grid to the callback after a win. A clicked
 * cell publishes its index as PipeClick; the controller turns the pipe in MiniGamePipesGrid, which
 * works out the water anew, and then has the view redraw. Grid and cells share the same Pipe
 * objects, so the view reads openings and water straight from them. Both take their size from
 * LevelsManager.VendingMachine and count cells row by row, which keeps an index valid on either
 * side.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Levels.Missions.Purge;

/// <summary>What is behind the front of a vending machine: pipes that somebody has to put right.</summary>
public sealed class MinigamePipesWindow : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<MinigamePipesButtonsClick>().BindEvent<PipeClick>();

    /// <param name="OnWin">Called once the window has closed over a solved puzzle.</param>
    public sealed record OpenData(Action OnWin);

    public sealed class MinigamePipesButtonsClick : EventHub<MinigamePipesButtonsClick>;

    /// <summary>A cell was clicked, by its place.</summary>
    public sealed class PipeClick : EventHub<PipeClick, int>;

    public sealed class Controller(MinigamePipesWindowView view, IWindowHandler windowHandler, Scene scene, IAudioSystem audioSystem, DesignAnalytics analytics)
        : Controller<MinigamePipesWindowView>(view, windowHandler), MinigamePipesButtonsClick.ISubscribed, PipeClick.ISubscribed
    {
        private const float WinSeconds = 1;

        private readonly MiniGamePipesGrid _grid = new(LevelsManager.VendingMachine, scene.Runtime.Random);
        private OpenData _data = null!;

        public override void Open(object? openData)
        {
            // Checked first, so wrong or missing data throws before anything is counted or built.
            _data = openData as OpenData ?? throw new ArgumentException("Nobody waits for the water");
            analytics.DesignEventShowPopup(Type);
            // Has to come before Show, which reads the new cells and paths.
            _grid.BuildTheGrid();
            ConcreteView.Show(_grid);
        }

        public override void OnClose() => analytics.DesignEventClosePopup(Type);

        void EventHub<MinigamePipesButtonsClick>.ISubscribed.OnEvent()
        {
            // After a win Finish does the closing, so that the player can't cut in before OnWin.
            if (!_grid.IsCurrentComplete)
            {
                Close();
            }
        }

        void EventHub<PipeClick, int>.ISubscribed.OnEvent(int index)
        {
            if (_grid.IsCurrentComplete)
            {
                return;
            }

            // The grid goes first, because the view draws the pipe as already turned. The grid
            // silently ignores locked and empty cells while the view would still swing them; Init
            // keeps those from being interactable.
            _grid.Turn(index);
            ConcreteView.Turn(index);
            // A solved grid has returned above, so this is true only for the turn that solves it,
            // and Finish starts once.
            if (_grid.IsCurrentComplete)
            {
                ConcreteView.SetWinPanelActive(true);
                audioSystem.PlaySound(Clips.CodeLockCorrectSound);
                UntilClosed(scene.Run(Finish));
            }
        }

        private async Task Finish(CancellationToken stop)
        {
            await scene.Runtime.Waits.Seconds(WinSeconds, stop);
            audioSystem.PlaySound(Clips.VendingMachine);
            // Kept in a local so that it can be called after Close, when the window is out of the
            // way.
            var won = _data.OnWin;
            Close();
            won();
        }
    }
}

public sealed class MinigamePipesWindowView : Popup<MinigamePipesWindow>
{
    private const float CellSize = 80;
    private const float Gap = 6;

    /// <summary>
    /// Static, because the initializer of _board reads it, and that can't use instance members.
    /// </summary>
    private static readonly LevelsManager Levels = LevelsManager.VendingMachine;

    private readonly MinigamePipesCellView[] _cells;
    /// <summary>
    /// The gap after the last cell is taken off: 6 columns make 6 * 86 - 6 = 510 wide, 8 rows make
    /// 682 high.
    /// </summary>
    private readonly Element _board = new()
    {
        Width = (Levels.NumberOfCols * (CellSize + Gap)) - Gap, Height = (Levels.NumberOfRows * (CellSize + Gap)) - Gap,
    };

    private readonly LoudText _win = new() { Term = "PIPES_WIN", Size = 72, Anchor = Anchor.Center, Visible = false };

    public MinigamePipesWindowView()
    {
        _cells = new MinigamePipesCellView[Levels.NumberOfRows * Levels.NumberOfCols];
        for (var i = 0; i < _cells.Length; i++)
        {
            // A for loop has one i for all its lambdas; without this copy every cell would publish
            // the final value, 48.
            var index = i;
            // Cell 8 is in column 2 of row 1, so it lies 172 from the left and 86 from the top.
            _cells[i] = new MinigamePipesCellView
            {
                Name = $"Pipe{i}", Width = CellSize, Height = CellSize, Anchor = Anchor.TopLeft,
                Margin = new Edges(i % Levels.NumberOfCols * (CellSize + Gap), i / Levels.NumberOfCols * (CellSize + Gap), 0, 0),
                Clicked = () => Publish<MinigamePipesWindow.PipeClick, int>(index),
            };
        }

        _board.Children.Add([.. _cells, _win]);
    }

    public override WindowType Type => WindowType.MinigamePipes;

    /// <summary>
    /// Goes through the cross, so the controller gets to refuse it like any other closing.
    /// </summary>
    protected override Action ClickedBeside => Root.Cross!.Click;

    public void Show(MiniGamePipesGrid grid)
    {
        SetWinPanelActive(false);
        for (var i = 0; i < _cells.Length; i++)
        {
            var cell = _cells[i];
            // A tween still running would write over the Lag and Scale that Init resets.
            Tweens.KillAllOf(cell);
            cell.Init(grid.Cells[i]);
        }

        // Runs after every Init, which hides the marks. The path's number picks the colour, so
        // both ends match.
        for (var i = 0; i < grid.Paths.Count; i++)
        {
            _cells[grid.Paths[i].SourceIndex].Mark("faucet", i);
            _cells[grid.Paths[i].DestinationIndex].Mark("water", i);
        }

        Canvas!.Set!.Focus(Array.Find(_cells, static cell => cell.IsInteractable));
    }

    /// <summary>Shows a pipe that has been turned, and where the water gets now.</summary>
    public void Turn(int index)
    {
        var cell = _cells[index];
        // The pipe has already turned a quarter clockwise, so the picture starts at -90, where it
        // was, and catches up to 0. A quick second click drops the running tweens and starts over
        // from there.
        Tweens.KillAllOf(cell);
        (cell.Lag, cell.Scale) = (-90, new Vector2(1.25f));
        Tweens.To(cell, static c => c.Lag, static (c, v) => c.Lag = v, 0, 0.25f).Ease(Ease.OutQuad).RealTime();
        Tweens.To(cell, static c => c.Scale, static (c, v) => c.Scale = v, Vector2.One, 0.25f).RealTime();
        // One turn can wet or dry pipes far away, so every cell is redrawn.
        Array.ForEach(_cells, static c => c.Refresh());
    }

    public void SetWinPanelActive(bool isActive)
    {
        _win.Visible = isActive;
        Root.Cross?.Visible = !isActive;
    }

    protected override Sheet Compose() => new()
    {
        Title = "PIPES_TITLE",
        Closed = () => Publish<MinigamePipesWindow.MinigamePipesButtonsClick>(),
        Style = new BoxStyle(Color.Hex("#5a6b7d")) { Below = Color.Hex("#3c4957"), Radius = 44 },
        Body = { Across = Across.Center, Gap = 18, Children = { new BodyText { Term = "PIPES_TASK", Width = 620, Size = 30, Color = Color.White }, _board } },
    };
}

/// <summary>A tile with a piece of pipe on it. What has one opening is a tap or a bottle, and stays as it is.</summary>
public sealed class MinigamePipesCellView : Button
{
    private static readonly Color Dry = Color.Hex("#b9c2cc"), DryRim = Color.Hex("#6d7884"), Wet = Color.Hex("#35c6ff"), WetRim = Color.Hex("#0d6fb0");

    /// <summary>
    /// Path 0 takes the first and path 1 the second; a third path in a level would share the first
    /// colour again.
    /// </summary>
    private static readonly Color[] Pairs = [Color.Hex("#ffd54a"), Color.Hex("#ff9ec4")];

    private readonly Image _mark = new() { Anchor = Anchor.Center, Width = 58, Height = 58, KeepsShape = true, Solid = false };

    private Pipe? _pipe;
    private Color _pair;

    public MinigamePipesCellView() => Children.Add(_mark);

    public Pipe? Pipe => _pipe;

    /// <summary>By how many degrees the picture is behind the pipe.</summary>
    public float Lag
    {
        get;
        set
        {
            field = value;
            Touch();
        }
    }

    public void Init(Pipe? pipe)
    {
        (_pipe, Lag, Scale, _mark.Visible) = (pipe, 0, Vector2.One, false);
        // False for an empty cell too, since null doesn't match the pattern.
        Interactable = pipe is { IsLockedRotation: false };
        Touch();
    }

    /// <summary>Makes it one end of a path. Both have the same colour.</summary>
    public void Mark(string icon, int path) => (_mark.Source, _mark.Visible, _pair) = ($"ui/icons/{icon}.svg", true, Pairs[path % Pairs.Length]);

    /// <summary>The water may run elsewhere now.</summary>
    public void Refresh() => Touch();

    protected override void OnDraw(Painter painter)
    {
        var list = painter.List;
        var (size, middle) = (Extent.X, Extent.X / 2);
        if (_pipe is not { } pipe)
        {
            list.Box(new Rect(0, 0, size, size), new BoxStyle(Color.Black.WithAlpha(0.12f)) { Radius = 14 });
            return;
        }

        // Only locked pipes show _pair, so a colour left from an earlier puzzle doesn't show on a
        // pipe that turns.
        var tile = pipe.IsLockedRotation ? _pair : Color.Hex(IsHovered ? "#3f5163" : "#2e3b48");
        list.Box(new Rect(0, 0, size, size), new BoxStyle(tile) { Radius = 14 });
        if (ShowsFocus)
        {
            list.Box(new Rect(-4, -4, size + 8, size + 8), new BoxStyle(Color.Hex("#ffe28a")) { Radius = 18, Border = 5 });
        }

        // The rotation is put before the old transform, so it turns about the cell's own middle.
        // Tile and focus ring are drawn already and stay upright; the old transform is restored
        // for whatever is drawn next.
        var before = list.Transform;
        list.Transform = Matrix3x2.CreateRotation(Lag * MathF.PI / 180, new Vector2(middle)) * before;
        // The wide pass lies under the narrow one and leaves a rim of 17 - 11 = 6 on each side.
        // Drawing all arms of one pass first keeps the rim from crossing the joint.
        Draw(pipe.IsConnected ? WetRim : DryRim, 17);
        Draw(pipe.IsConnected ? Wet : Dry, 11);
        list.Transform = before;

        void Draw(Color color, float half)
        {
            // Each opening is an arm from the middle to its edge. In a cell of 80 with half 11,
            // Top covers 29 to 51 across and 0 to 40 down.
            var style = new BoxStyle(color) { Radius = 3 };
            foreach (var (opening, area) in (ReadOnlySpan<(Openings, Rect)>)
            [
                (Openings.Top, new Rect(middle - half, 0, 2 * half, middle)), (Openings.Bottom, new Rect(middle - half, middle, 2 * half, middle)),
                (Openings.Left, new Rect(0, middle - half, middle, 2 * half)), (Openings.Right, new Rect(middle, middle - half, middle, 2 * half)),
            ])
            {
                if (pipe.Openings.HasFlag(opening))
                {
                    list.Box(area, style);
                }
            }

            // The radius is half the side, which makes this a round joint over the inner ends of
            // the arms.
            list.Box(new Rect(middle - half - 2, middle - half - 2, (2 * half) + 4, (2 * half) + 4), new BoxStyle(color) { Radius = half + 2 });
        }
    }
}
