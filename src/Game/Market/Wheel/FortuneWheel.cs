/*
 * Draws the wheel and turns it to a sector chosen beforehand, so the motion decides nothing about
 * the prize. Spin works out the whole angle to travel and registers with the canvas; Animate then
 * moves the wheel along that way, counts passing pins to kick the pointer and tick, and calls back
 * once when time is up. Show can change the pictures without touching the angle.
 */
using System.Numerics;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Config;
using GoldenApples.Ui;

namespace GoldenApples.Market;

/// <summary>A heavy wheel with a pin between each two sectors, and a pointer that every pin has to push aside.</summary>
public sealed class FortuneWheel : Element, IAnimated
{
    private const float Size = 780;
    private const float PartDegrees = 360f / WheelOfFortuneModel.CountFortuneSector;
    private const float SecondsATurn = 1.1f;
    private const int FewestTurns = 5;

    // It stops somewhere within the sector, as a wheel does, but never on a pin.
    private const float Play = PartDegrees * 0.36f;

    // Pins that come faster than this are one noise.
    private const float ShortestTick = 0.05f;
    private const float PointerKick = 24;

    private readonly Element _wheelInside = new() { Anchor = Anchor.Fill };
    private readonly Image _cursor = new() { Source = "ui/pictures/wheel-pointer.svg", Width = 104, Anchor = Anchor.Top, Pivot = new Vector2(0.5f, 0.18f), Margin = new Edges(0, 4, 0, 0) };
    private readonly Element[] _sectors = new Element[WheelOfFortuneModel.CountFortuneSector];
    private float _from, _way, _duration, _time, _lastTick, _kick;
    private Action? _ended;

    public FortuneWheel()
    {
        (Width, Height) = (Size, Size);
        _wheelInside.Children.Add(new Image { Source = "ui/pictures/wheel.svg", Anchor = Anchor.Fill });
        for (var i = 0; i < _sectors.Length; i++)
        {
            // Sector 0 sits at the top and the others follow clockwise: sector 2, at 90 degrees,
            // gets the direction (1, 0), to the right.
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(i * PartDegrees));
            _sectors[i] = new Element { Width = 150, Height = 170, Anchor = Anchor.Center, Angle = i * PartDegrees, Offset = new Vector2(sin, -cos) * Size * 0.31f };
            _wheelInside.Children.Add(_sectors[i]);
        }

        Children.Add([_wheelInside, new Image { Source = "ui/pictures/wheel-hub.svg", Width = 150, Height = 150, Anchor = Anchor.Center }, _cursor]);
    }

    public Action? Ticked { get; set; }

    public void Show(IReadOnlyList<ItemData> bundles)
    {
        for (var i = 0; i < _sectors.Length; i++)
        {
            _sectors[i].Children.Clear();
            _sectors[i].Children.Add(
            [
                new Image { Source = Rewards.PictureOf(bundles[i]), Width = 118, Height = 118, KeepsShape = true, Anchor = Anchor.Top },
                new LoudText { Text = $"×{bundles[i].count}", Size = 38, Anchor = Anchor.Bottom },
            ]);
        }
    }

    public void Spin(int sector, Random random, Action ended)
    {
        // Turning back by the sector's own angle brings it under the pointer. Sector 2 gives -90,
        // and the play moves that by up to 16.2 degrees either way, short of the pins at 22.5.
        var goal = (-sector * PartDegrees) + ((random.NextSingle() - 0.5f) * 2 * Play);
        _from = _wheelInside.Angle;
        var turns = FewestTurns + random.Next(2);
        // The remainder can be negative in C#, so it is lifted into 0 to 360 to keep the wheel
        // turning forwards. From 30 to a goal of -90 is -120, thus 240; with five turns the way is
        // 2040.
        _way = (turns * 360) + ((((goal - _from) % 360) + 360) % 360);
        (_duration, _time, _ended) = (turns * SecondsATurn, 0, ended);
        // The wheel must already be on a canvas that belongs to a set.
        Canvas!.Set!.Animate(this);
    }

    bool IAnimated.Animate(float seconds)
    {
        var before = _wheelInside.Angle;
        if (_ended is not null)
        {
            _time += seconds;
            // Friction: the speed falls evenly to nothing.
            var left = 1 - MathF.Min(1, _time / _duration);
            // At half the time left is 0.5, and 1 - 0.125 puts the wheel at 87.5% of its way.
            _wheelInside.Angle = _from + (_way * (1 - (left * left * left)));
        }

        _lastTick += seconds;
        // Comparing pin numbers catches a crossing at any frame rate; several pins within one
        // frame give one kick.
        if (PinsUpTo(_wheelInside.Angle) != PinsUpTo(before))
        {
            _kick = 1;
            if (_lastTick >= ShortestTick)
            {
                _lastTick = 0;
                Ticked?.Invoke();
            }
        }

        _kick = Glide.Towards(_kick, 0, 14, seconds, end: 0.01f);
        _cursor.Angle = -_kick * PointerKick;
        if (_ended is not null && _time >= _duration)
        {
            // Cleared before the call, so that a callback which starts another spin doesn't have
            // its new handler wiped out.
            var ended = _ended;
            _ended = null;
            ended();
        }

        return _ended is not null || _kick > 0;
    }

    /// <summary>
    /// Pins stand half a sector off the centres, hence the shift: 22 degrees gives 0, 22.5 gives 1.
    /// </summary>
    private static int PinsUpTo(float angle) => (int)MathF.Floor((angle + (PartDegrees / 2)) / PartDegrees);
}
