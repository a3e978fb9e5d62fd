using System.Numerics;
using Engine.Ui;
using GoldenApples.Ui.Theme;

namespace GoldenApples.Player;

/// <summary>Jumps when tapped, sits down when swiped down, stands up when swiped up.</summary>
public sealed class SitJumpButton : BlockButton
{
    /// <summary>From here on a press is a swipe; both in units of the screen.</summary>
    private const float ShortestSwipe = 20;

    private Vector2 _way;
    private bool _isDone;

    public SitJumpButton(float size)
    {
        (Width, Height, Radius, IconSize, Icon) = (size, size, size / 2, size * 0.5f, "jump");
        Dragged = static _ => { };
        Children.Add(new KeyCap(PlayerKeys.JumpName) { Anchor = new Anchor(0.5f, 0.97f) });
        Children.Add(new KeyCap(PlayerKeys.SitName) { Anchor = new Anchor(0.5f, 0.03f) });
    }

    public Action? OnJumpPressed { get; init; }

    public Action? OnSitPressed { get; init; }

    /// <summary>Tells the player's posture, which decides the swipe that counts.</summary>
    public Func<bool> IsSitted { get; init; } = static () => false;

    public override bool CanFocus => false;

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
