/*
 * Shows up to three daily tasks as badges that fill from below, beside the key that belongs to
 * them. Show hands each task to the badge in the same place, and a badge reports whether its task
 * has moved on, in which case it hops. Folding fades the row of badges and key, while the button
 * that folds it stands outside that row and so isn't faded with it.
 */
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Tasks;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>The day's tasks at a glance: a badge for each, which fills as the task goes on.</summary>
public sealed class DailyTasksStrip : Button
{
    private readonly Tweener _tweens;
    private readonly Badge[] _badges = [new(), new(), new()];
    private readonly Stack _tasks = new() { Along = Along.Right, Gap = 10 };
    private bool _isFolded;

    public DailyTasksStrip(Tweener tweens)
    {
        _tweens = tweens;
        _tasks.Children.Add(_badges);
        _tasks.Children.Add(new KeyCap("T", 34));
        Children.Add(new Stack { Along = Along.Right, Gap = 10, Children = { _tasks, Extender } });
    }

    /// <summary>Folds the tasks away, and out again. Of use only to a free cursor.</summary>
    public BlockButton Extender { get; } = new()
    {
        Name = "FoldTasks", Icon = "down", IconSize = 26, Width = 50, Height = 54, Tone = Tone.Wood, Radius = 20, Angle = 90, IsSilent = true, Visible = false,
    };

    public override bool CanFocus => false;

    /// <summary>Shows the tasks; one that has moved hops.</summary>
    public void Show(IReadOnlyList<DailyTask> tasks)
    {
        // Zip stops at the shorter side: a fourth task isn't shown, and with fewer than three the
        // badges left over keep what they had.
        foreach (var (badge, task) in _badges.Zip(tasks))
        {
            if (badge.Show(task))
            {
                _tweens.Beckon(badge);
            }
        }
    }

    public void ShowHideDailyTasks()
    {
        _isFolded = !_isFolded;
        Extender.Angle = _isFolded ? -90 : 90;
        _tweens.KillAllOf(_tasks);
        // A folded row is invisible, so it has to be switched on before it can fade in. When
        // folding, it stays on until the fade has ended.
        _tasks.Visible = true;
        // The end reads _isFolded at that moment, so it follows the latest state of the fold.
        _tweens.To(_tasks, static t => t.Alpha, static (t, alpha) => t.Alpha = alpha, _isFolded ? 0 : 1, 0.2f).RealTime().OnEnd(() => _tasks.Visible = !_isFolded);
    }

    private sealed class Badge : Element
    {
        private readonly Image _icon = new() { Width = 34, Height = 34, KeepsShape = true, Anchor = Anchor.Center };
        private readonly Image _tick = new() { Source = "ui/icons/check.svg", Width = 30, Anchor = Anchor.BottomRight };
        private DailyTask? _task;
        private float _progress;

        public Badge()
        {
            (Width, Height) = (58, 58);
            Children.Add([_icon, _tick]);
        }

        /// <summary>True if the task is further than it was.</summary>
        public bool Show(DailyTask task)
        {
            // Compared before the fields are overwritten. The first task, or another task in the
            // same badge, doesn't count as moved, however far it is.
            var moved = task == _task && task.GetProgressValue() > _progress;
            (_task, _progress) = (task, task.GetProgressValue());
            _icon.Source = $"ui/icons/{task.Kind.Icon}.svg";
            _tick.Visible = task.IsComplete;
            Touch();
            return moved;
        }

        protected override void OnDraw(Painter painter)
        {
            var area = new Rect(0, 0, Extent.X, Extent.Y);
            painter.List.Box(area, new BoxStyle(Palette.Night.WithAlpha(0.75f)) { Radius = 99 });
            // Leaves 5 units free at top and bottom. At a height of 58 and half progress the
            // filling is 24 high, from 29 down to 53.
            var filled = (Extent.Y - 10) * _progress;
            if (filled > 0)
            {
                // The radius is held to half the height, so that a low filling isn't rounder than
                // it is tall.
                painter.List.Box(new Rect(5, Extent.Y - 5 - filled, Extent.X - 10, filled), new BoxStyle(Palette.Leaf) { Below = Palette.LeafLow, Radius = MathF.Min(24, filled / 2) });
            }

            painter.List.Box(area, new BoxStyle(Palette.Bark) { Radius = 99, Border = 5 });
        }
    }
}
