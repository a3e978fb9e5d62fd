/*
 * Draws the cards of the daily tasks window: a row for each task and one card for the bonus, both
 * fed by DailyTasksView and its controller. A row is redrawn whole by Show, which compares the new
 * state with what is on screen to find out whether a reward has just been taken. The bonus card
 * keeps two flags, done and taken, and Refresh turns them into what is visible. Clicks go out
 * through delegates that the view sets; the cards themselves change no task and pay nothing.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Config;
using GoldenApples.Market;
using GoldenApples.Ui;

namespace GoldenApples.Tasks;

/// <summary>One task: what to do, how far it is, and what there is for it.</summary>
public sealed class DailyTaskPanel : Panel
{
    private readonly Image _rewardItem = new() { Width = 104, Height = 104, KeepsShape = true, Anchor = Anchor.Center };
    private readonly LoudText _rewardItemsCount = new() { Size = 32, Anchor = Anchor.BottomRight };
    private readonly BodyText _title = new() { Term = "POP_HEADER_TASK", Size = 24, Color = Palette.BarkSoft };
    private readonly BodyText _description = new() { Size = 31, MinSize = 20, Font = new Font(Weight.Bold), Align = TextAlign.Left, Width = 720, Height = 78 };
    private readonly BodyText _place = new() { Size = 23, Color = Palette.SkyLow };
    private readonly JuiceBar _progress = new() { Width = 300, Height = 44 };
    private readonly LoudText _progressText = new() { Size = 28, Anchor = Anchor.Center };
    private readonly BlockButton _getBtn = new() { Term = "TAKE", MinWidth = 250, Height = 92, Label = { Size = 36 } };
    private readonly BlockButton _adsBtn = new() { Term = "TAKE", Icon = "play", IconSize = 44, Tone = Tone.Sky, MinWidth = 250, Height = 92, Label = { Size = 36 } };
    private readonly Tick _tick = new();
    /// <summary>
    /// Null until the first Show; kept so that the next one can tell a change in the same task from
    /// a new task.
    /// </summary>
    private DailyTask? _task;

    /// <summary>
    /// The progress bar, both buttons and the tick share the stack on the right, so Show has to
    /// hide those that don't apply.
    /// </summary>
    public DailyTaskPanel(int number)
    {
        (Width, Height, Padding, Solid) = (1270, 156, new Edges(22, 10, 30, 10), false);
        Style = new BoxStyle(Color.White.WithAlpha(0.65f)) { Radius = 30 };
        Over = new BoxStyle(Palette.Bark) { Radius = 30, Border = 4 };
        _title.Arguments = [number];
        _getBtn.Name = $"Take{number}";
        _adsBtn.Name = $"Watch{number}";
        // Both lambdas read the handler and _task at the click, so handlers may be set after
        // construction and a click reports the task shown last.
        _getBtn.Clicked = () => Taken(_task!);
        _adsBtn.Clicked = () => Watched(_task!);
        _progress.Children.Add(_progressText);
        Children.Add(
        [
            new Stack
            {
                Anchor = Anchor.Left, Along = Along.Right, Gap = 26,
                Children =
                {
                    new Element { Width = 128, Height = 128, Children = { _rewardItem, _rewardItemsCount } },
                    new Stack { Across = Across.Start, Gap = 2, Children = { new Stack { Along = Along.Right, Gap = 20, Children = { _title, _place } }, _description } },
                },
            },
            new Stack { Anchor = Anchor.Right, Width = 310, Across = Across.Center, Children = { _progress, _getBtn, _adsBtn, _tick } },
        ]);
    }

    public Action<DailyTask> Taken { get; set; } = static _ => { };

    public Action<DailyTask> Watched { get; set; } = static _ => { };

    /// <summary>
    /// Has to be set before Show meets a reward that was just taken, because RewardItemEffect needs
    /// it.
    /// </summary>
    public Tweener? Tweens { get; set; }

    /// <param name="isFree">Its reward costs no commercial.</param>
    public void Show(DailyTask task, ItemData reward, bool isFree)
    {
        // Checked before _task and the tick are updated, as both still tell what was on screen.
        // The same task with its reward taken but no tick yet means that it was taken since the
        // last Show, so the effect runs; this call then shows the tick, and later ones skip the
        // effect. A row's first Show finds _task null, so a reward taken before that doesn't fly.
        if (task == _task && task.IsRewardGetted && !_tick.Visible)
        {
            RewardItemEffect();
        }

        _task = task;
        _rewardItem.Source = Rewards.PictureOf(reward);
        _rewardItem.Alpha = task.IsRewardGetted ? 0.45f : 1;
        _rewardItemsCount.Text = $"x{reward.count}";
        _description.Term = task.Kind.Key;
        // Other places give null, which hides the label below.
        _place.Term = task.Kind.Place switch
        {
            TaskPlace.Street => "DAILY_WHERE_STREET",
            TaskPlace.StreetAtNight => "DAILY_WHERE_NIGHT",
            _ => null,
        };
        _place.Visible = _place.Term is not null;
        (_progress.Value, _progressText.Text) = (task.GetProgressValue(), task.GetProgressString());
        // Violet marks a reward that costs a commercial. Once any row's reward is taken, isFree is
        // false for all rows and they change on the next redraw.
        _progress.Filled = isFree
            ? new BoxStyle(Palette.Leaf) { Below = Palette.LeafLow, Radius = 99 }
            : new BoxStyle(Color.Hex("#b58be8")) { Below = Color.Hex("#7f57bb"), Radius = 99 };
        _progress.Visible = !task.IsComplete;
        // For a complete task exactly one of the two buttons and the tick shows: a taken reward
        // gives the tick, otherwise isFree picks the button.
        _getBtn.Visible = task is { IsComplete: true, IsRewardGetted: false } && isFree;
        _adsBtn.Visible = task is { IsComplete: true, IsRewardGetted: false } && !isFree;
        _tick.Visible = task.IsRewardGetted;
    }

    /// <summary>The reward flies off to its new owner.</summary>
    private void RewardItemEffect()
    {
        const float seconds = 1.1f;
        // A copy flies, so that the real picture can stay in its place and be dimmed by Show right
        // after.
        var copy = new Image { Source = _rewardItem.Source, Width = 104, Height = 104, KeepsShape = true, Anchor = Anchor.Center };
        _rewardItem.Parent!.Children.Add(copy);
        // Moves and fades together, in real time because the window holds the game while it is
        // open; the copy is destroyed at the end.
        Tweens!.Sequence(copy)
            .Append(Tweens.To(copy, static c => c.Offset, static (c, v) => c.Offset = v, new Vector2(0, -60), seconds).Ease(Ease.OutCubic))
            .Join(Tweens.To(copy, static c => c.Alpha, static (c, v) => c.Alpha = v, 0f, seconds).Ease(Ease.InCubic))
            .RealTime().OnEnd(copy.Destroy);
    }
}

/// <summary>Done and paid.</summary>
public sealed class Tick : Panel
{
    public Tick()
    {
        (Width, Height, Solid, Visible) = (88, 88, false, false);
        // The radius is half of the side of 88, so the box is a circle.
        Style = new BoxStyle(Palette.Leaf) { Below = Palette.LeafLow, Radius = 44 };
        Over = new BoxStyle(Palette.Bark) { Radius = 44, Border = 5 };
        Children.Add(new Image { Source = "ui/icons/check.svg", Width = 58, Anchor = Anchor.Center });
    }
}

/// <summary>What there is for all three tasks. Once taken, its back tells when the next ones come.</summary>
public sealed class DailyBonusPanel : Panel
{
    /// <summary>
    /// For the whole turn; each of its two halves takes 0.25 seconds.
    /// </summary>
    private const float FlipSeconds = 0.5f;

    private readonly Tweener _tweens;
    private readonly LoudText _bonusText = new() { Size = 38 };
    private readonly Image _reward = new() { Width = 116, Height = 116, KeepsShape = true, Anchor = Anchor.Center };
    private readonly LoudText _rewardCountText = new() { Size = 34, Anchor = Anchor.BottomRight };
    private readonly JuiceBar _progress = new() { Width = 300, Height = 44, Filled = new BoxStyle(Palette.Leaf) { Below = Palette.LeafLow, Radius = 99 } };
    private readonly LoudText _progressText = new() { Size = 28, Anchor = Anchor.Center };
    private readonly BlockButton _getBonusBtn = new() { Name = "TakeBonus", Term = "TAKE", MinWidth = 250, Height = 92, Label = { Size = 36 } };
    private readonly LoudText _timeText = new() { Size = 54 };
    /// <summary>
    /// Kept from Show, because Refresh also runs when IsTaken is set, with no count of tasks at
    /// hand.
    /// </summary>
    private bool _isDone;

    public DailyBonusPanel(Tweener tweens)
    {
        _tweens = tweens;
        (Width, Height, Padding, Solid) = (1270, 156, new Edges(22, 10, 30, 10), false);
        Style = new BoxStyle(Palette.Apple) { Below = Palette.AppleLow, Radius = 30 };
        Over = new BoxStyle(Palette.Bark) { Radius = 30, Border = 6 };
        _progress.Children.Add(_progressText);
        Children.Add(
        [
            new Stack
            {
                Anchor = Anchor.Left, Along = Along.Right, Gap = 26,
                Children = { new Element { Width = 128, Height = 128, Children = { _reward, _rewardCountText } }, _bonusText },
            },
            new Stack { Anchor = Anchor.Right, Width = 310, Across = Across.Center, Children = { _progress, _getBonusBtn, _timeText } },
        ]);
    }

    public Action Taken
    {
        set => _getBonusBtn.Clicked = value;
    }

    public bool IsTaken
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>
    /// With two tasks done the bar stands at about 0.67 and the button stays hidden; at exactly 3
    /// the button replaces the bar, unless the bonus is taken. IsTaken is left alone and has to be
    /// set separately.
    /// </summary>
    public void Show(int tasksDone, ItemData reward)
    {
        _isDone = tasksDone == 3;
        _reward.Source = Rewards.PictureOf(reward);
        _rewardCountText.Text = $"x{reward.count}";
        (_progress.Value, _progressText.Text) = (tasksDone / 3f, $"{tasksDone}\\3");
        Refresh();
    }

    /// <summary>
    /// The text is kept up to date on both sides of the card but seen only while IsTaken is true.
    /// </summary>
    public void ShowTimer(string left) => _timeText.Text = left;

    /// <summary>Turns the card about.</summary>
    public void AnimateRewardTake()
    {
        // Blocks a second click during the first half of the turn, while the button is still
        // there.
        _getBonusBtn.Interactable = false;
        // Ends earlier tweens of the card, so that two turns don't pull at Scale at once.
        _tweens.KillAllOf(this);
        // The card narrows to width 0 and only then does IsTaken swap its face, so the change
        // isn't seen; the second half opens it again.
        Turn(0, Ease.InSine).OnEnd(() =>
        {
            IsTaken = true;
            Turn(1, Ease.OutSine);
        });
    }

    private Tween Turn(float width, Ease ease) =>
        _tweens.To(this, static c => c.Scale, static (c, v) => c.Scale = v, new Vector2(width, 1), FlipSeconds / 2).Ease(ease).RealTime();

    /// <summary>
    /// Picks one of three states: the bar while tasks are open, the button when all are done, the
    /// time once the bonus is taken. IsTaken wins over _isDone, since a taken set is still a done
    /// one.
    /// </summary>
    private void Refresh()
    {
        _bonusText.Term = IsTaken ? "POP_HEADER_DAILY_TASKS" : "POP_HEADER_DAILY_BONUS";
        _progress.Visible = !IsTaken && !_isDone;
        _getBonusBtn.Visible = !IsTaken && _isDone;
        _getBonusBtn.Interactable = !IsTaken;
        _timeText.Visible = IsTaken;
        _reward.Alpha = IsTaken ? 0.45f : 1;
    }
}
