/*
 * Queues the names of new medals and shows them one at a time on a ribbon that slides in from the
 * right. Announce starts the Show loop when the queue was empty, and the loop ends when the queue
 * is empty again. A name stays at the head of the queue while it is on screen and leaves only
 * after it was visible long enough to read.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Player;
using GoldenApples.Ui;

namespace GoldenApples.Tasks;

/// <summary>
/// Tells of new medals, one after the other. It stays at the edge of the picture, and makes way whenever a film or a window needs
/// the player's eyes.
/// </summary>
public sealed class MedalRibbon(GlobalAsyncProcessor process, CanvasSet canvases, Tweener tweens, Localization texts)
{
    private const float ShownSeconds = 3.5f;
    private const float SlideSeconds = 0.35f;
    private const float Away = 700;

    // One that had to go sooner comes again.
    private const float ReadSeconds = 2;

    private readonly Queue<string> _waiting = [];

    /// <summary>Whoever plays looks at nothing else now.</summary>
    private bool IsQuiet
    {
        get
        {
            // A visible canvas that takes keys blocks the ribbon if there is a player; without
            // one, only a canvas named BaseCinematic does.
            for (var i = 0; i < canvases.Canvases.Count; i++)
            {
                // Menus are made of windows, and races have films too.
                if (canvases.Canvases[i] is { Visible: true, TakesKeys: true } canvas && (PlayerControllerNew.Instance is not null || canvas.Name == nameof(BaseCinematic)))
                {
                    return false;
                }
            }

            return true;
        }
    }

    /// <param name="name">The term of the medal's name.</param>
    public void Announce(string name)
    {
        _waiting.Enqueue(name);
        // A count of 1 means no loop is running, since a shown name is still in the queue. A
        // second name announced meanwhile makes it 2, and the running loop picks it up.
        if (_waiting.Count == 1)
        {
            process.Run(Show);
        }
    }

    private async Task Show(CancellationToken stop)
    {
        var (waits, clock) = (process.Runtime.Waits, process.Runtime.Clock);
        while (_waiting.TryPeek(out var name))
        {
            await waits.Until(() => IsQuiet, stop);
            var (canvas, ribbon) = Make(texts.Find("ACH_UNLOCKED", texts.Find(name)));
            canvases.Add(canvas);
            Slide(ribbon, Vector2.Zero);
            var since = clock.Real;
            // Ends after 3.5 real seconds, or sooner if something else claims the player's eyes.
            await waits.Until(() => clock.Real - since >= ShownSeconds || !IsQuiet, stop);
            // Measured before the slide out. Interrupted after 1.5 seconds, the name stays queued
            // and is shown again; after 2.5 seconds it counts as read.
            var isRead = clock.Real - since >= ReadSeconds;
            // Stops a slide in that may still be running, so that two tweens do not pull at the
            // same offset.
            tweens.KillAllOf(ribbon);
            Slide(ribbon, new Vector2(Away, 0));
            // Waits as long as the slide takes, in real time like the tween, so the canvas goes
            // only once the ribbon is out.
            await waits.RealSeconds(SlideSeconds, stop);
            tweens.KillAllOf(ribbon);
            canvases.Remove(canvas);
            if (isRead)
            {
                _waiting.Dequeue();
            }
        }
    }

    private static (Canvas Canvas, Panel Ribbon) Make(string text)
    {
        var ribbon = new Panel
        {
            Anchor = Anchor.TopRight, Margin = new Edges(0, 330, 34, 0), Padding = new Edges(28, 16), Solid = false, CatchesPointer = false, Offset = new Vector2(Away, 0),
            Style = new BoxStyle(Palette.Night.WithAlpha(0.85f)) { Radius = 36 }, Over = new BoxStyle(Palette.Apple) { Radius = 36, Border = 4 },
            Children =
            {
                new Stack
                {
                    Along = Along.Right, Gap = 16,
                    Children = { new Image { Source = "ui/icons/medal.svg", Width = 48, Height = 48 }, new LoudText { Text = text, Size = 32, MaxWidth = 460, Wraps = true } },
                },
            },
        };
        return (new Canvas { Name = nameof(MedalRibbon), Order = 4000, Children = { ribbon } }, ribbon);
    }

    private void Slide(Panel ribbon, Vector2 to) =>
        tweens.To(ribbon, static r => r.Offset, static (r, v) => r.Offset = v, to, SlideSeconds).Ease(Ease.OutSine).RealTime();
}
