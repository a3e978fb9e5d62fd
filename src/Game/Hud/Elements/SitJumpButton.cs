using System.Numerics;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Player;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>Jumps when tapped, sits down when swiped down, stands up when swiped up.</summary>
public sealed class SitJumpButton : BlockButton
{
    /// <summary>From here on a press is a swipe; both in units of the screen.</summary>
    private const float ShortestSwipe = 20;

    private readonly float _size;
    private readonly Stack _sitHolder = new() { Gap = -30, Anchor = Anchor.Center, Visible = false };
    private Vector2 _way;
    private bool _isDone;

    public SitJumpButton(float size)
    {
        IsSilent = true;
        (_size, Width, Height, Radius, IconSize, Icon) = (size, size, size, size / 2, size * 0.46f, "jump");
        Dragged = static _ => { };
        for (var i = 0; i < 3; i++)
        {
            _sitHolder.Children.Add(new Image { Source = "ui/icons/down.svg", Width = size * 0.4f, Height = size * 0.4f });
        }

        Children.Add([
            _sitHolder, new KeyCap(PlayerKeys.JumpName, 40) { Anchor = new Anchor(0.5f, -0.04f) },
            new KeyCap(PlayerKeys.SitName, 40) { Anchor = new Anchor(0.5f, 1.04f) },
        ]);
    }

    public Action? OnJumpPressed { get; init; }

    public Action? OnSitPressed { get; init; }

    /// <summary>Tells the player's posture, which decides the swipe that counts.</summary>
    public Func<bool> IsSitted { get; init; } = static () => false;

    public override bool CanFocus => false;

    /// <summary>Three marks that run down over and over, in place of the jump, until they are called off.</summary>
    public void ShowSitAnimation(Tweener tweens, bool status)
    {
        const float step = 0.2f;
        const float rest = 1;
        (_sitHolder.Visible, IconSize) = (status, status ? 0 : _size * 0.46f);
        for (var i = 0; i < _sitHolder.Children.Count; i++)
        {
            var mark = _sitHolder.Children[i];
            tweens.KillAllOf(mark);
            (mark.Scale, mark.Alpha) = (Vector2.One, 0.5f);
            if (status)
            {
                tweens.Sequence(mark).Pause(i * step)
                    .Append(tweens.To(mark, static m => m.Scale, static (m, v) => m.Scale = v, new Vector2(1.3f), step))
                    .Join(tweens.To(mark, static m => m.Alpha, static (m, v) => m.Alpha = v, 1, step))
                    .Append(tweens.To(mark, static m => m.Scale, static (m, v) => m.Scale = v, Vector2.One, step))
                    .Join(tweens.To(mark, static m => m.Alpha, static (m, v) => m.Alpha = v, 0.5f, step))
                    .Pause(rest + ((1 - i) * step)).Loop();
            }
        }
    }

    protected override void OnPress(Vector2 at)
    {
        base.OnPress(at);
        (_way, _isDone) = (Vector2.Zero, false);
    }

    protected override void OnDrag(Vector2 at, Vector2 way)
    {
        _way += way;
        var isUpright = MathF.Abs(_way.Y) > MathF.Abs(_way.X);
        if (!_isDone && isUpright && _way.Length() >= ShortestSwipe && _way.Y < 0 == IsSitted())
        {
            _isDone = true;
            OnSitPressed?.Invoke();
        }
    }

    protected override void OnDragEnd(Area? over)
    {
        // A hand that trembles while it taps still taps.
        if (!_isDone && _way.Length() <= ShortestSwipe)
        {
            OnJumpPressed?.Invoke();
        }
    }

    protected override void OnClick()
    {
        base.OnClick();
        OnJumpPressed?.Invoke();
    }
}
