using System.Numerics;
using Engine;
using GoldenApples.Enemies;
using GoldenApples.Player;

namespace Playtest;

/// <summary>
/// A careful burglar at the keys: ducks near the neighbour, gets out of his sight and that of his probes, waits until he has gone by, and goes on.
/// Who is caught all the same buys himself free, as any player can.
/// </summary>
internal sealed class Sneaker
{
    private const float Near = 25;
    private const float Calm = 2;
    private const float LongestWait = 40;
    private const float Patience = 400;
    private const float Edge = 0.3f;

    private readonly Play _play;
    private readonly Caution _caution;
    private readonly Walker _walker;
    private readonly List<Vector3> _trail = [];
    private Vector3 _last;
    private float _still;
    private Key _aside = Key.A;
    private bool _isBold;
    private Func<bool> _hasGone = static () => false;

    public Sneaker(Play play)
    {
        (_play, _caution) = (play, new Caution(play));
        _walker = new Walker(play) { Stops = IsTimeToHide };
    }

    private static PlayerControllerNew Player => PlayerControllerNew.Instance!;

    private static Neighbor Him => Neighbor.Current!;

    /// <summary>He has other worries than burglars.</summary>
    public static bool IsHarmless => !Caution.IsThere || Him.CurrentState is StunnedState or ParalyzedState or NeighborInteractState { IsAsleep: true };

    /// <summary>Goes to a place, and does there what there is to do, until that has worked.</summary>
    /// <param name="find">Where it is now: it may walk about, too.</param>
    public void Go(Func<Vector3> find, float near, Action act, Func<bool> isDone)
    {
        _play.Luck.SetOut(Him.Difficulty.GetCurrentDifficultyMode);
        var end = _play.Runtime.Clock.Real + Patience;
        while (!isDone())
        {
            var to = find();
            _hasGone = () => Vector3.Distance(find(), to) > near;
            if (_play.Runtime.Clock.Real > end)
            {
                throw new PlayException($"after {Patience} s he still isn't there: the player is at {Player.Object.Position:0.0}, the neighbour at {Him.Object.Position:0.0} ({Him.State})");
            }

            if (_play.Runtime.Clock.Scale == 0)
            {
                // In his hurry he has opened something that he didn't mean to.
                _play.Do("press Escape");
            }
            else if (Him.State == EnemyState.Catch)
            {
                BuyFree();
            }
            else if (Player.Frozen && Player.ControlDisabled)
            {
                _play.Options.Output.WriteLine($"      frozen or shocked at {Player.Object.Position:0.0}");
                _play.Until(() => !Player.ControlDisabled || Him.State == EnemyState.Catch, 20, () => "he never thaws");
            }
            else if (IsBlocked)
            {
                StepAside(_aside);
            }
            else if (IsTimeToHide())
            {
                Hide();
            }
            else
            {
                try
                {
                    _walker.Walk(to, near);
                    if (!IsThere(to, near) && !IsTimeToHide())
                    {
                        // It lies at the back of a table, and the walk ended that far from the table's edge.
                        _walker.Walk(to, Edge);
                    }
                }
                catch (PlayException)
                {
                    // A door that is about to open, or the very edge of something.
                    _play.Wait(0.5f);
                    if (Player.Object.Position.Y > to.Y + 3)
                    {
                        // A lift carries him for as long as he stays in it, and from some places there is only one way.
                        _walker.Look(to);
                        StepAside(Key.W);
                    }

                    StepAside(_aside);
                }

                if (IsThere(to, near) && !IsTimeToHide())
                {
                    try
                    {
                        act();
                    }
                    catch (PlayException) when (Him.State == EnemyState.Catch || Player.ControlDisabled)
                    {
                        // Interrupted by somebody.
                    }
                }
            }
        }
    }

    private bool IsBlocked => _still > 1.1f;

    private static bool IsThere(Vector3 to, float near) =>
        ((Player.Object.Position - to) with { Y = 0 }).Length() < near + 0.3f && MathF.Abs(Player.Object.Position.Y - to.Y) < 2;

    private bool IsTimeToHide()
    {
        var at = Player.Object.Position;
        // Nobody hides where he can't breathe.
        var isInGas = _play.Scene.OfType<ToxicSmokeController>().Any(gas => gas.Contains(at));
        if (!isInGas && (_trail.Count == 0 || Vector3.Distance(_trail[^1], at) > 1))
        {
            _trail.Add(at);
        }

        _still = Vector3.Distance(_last, at) < 0.01f ? _still + _play.FrameSeconds : 0;
        _last = at;
        Duck(!Him.IsChasing && ((!IsHarmless && Vector3.Distance(Him.Object.Position, at) < Near) || _caution.IsWatched()));
        return Him.State == EnemyState.Catch || IsBlocked || _hasGone() || (!_isBold && !isInGas && !IsHarmless && _caution.IsWorried());
    }

    /// <summary>Back the way he came to where nobody sees him, and quiet there for a while.</summary>
    private void Hide()
    {
        var clock = _play.Runtime.Clock;
        var (end, calmSince) = (clock.Real + LongestWait, clock.Real);
        while (clock.Real - calmSince < Calm && clock.Real < end && clock.Scale > 0 && Him.State != EnemyState.Catch)
        {
            if (_trail.FindLast(place => !_caution.IsOpen(place + new Vector3(0, 0.6f, 0))) is var refuge
                && refuge != default && (Caution.IsSeen || Him.IsChasing || _caution.IsWatched()) && Vector3.Distance(refuge, Player.Object.Position) > 0.8f)
            {
                var began = clock.Real;
                try
                {
                    new Walker(_play) { Stops = () => Him.State == EnemyState.Catch || clock.Real - began > 3 }.Walk(refuge, 0.5f);
                }
                catch (PlayException)
                {
                    // A door shut behind him.
                    _trail.Remove(refuge);
                }
            }

            _play.Frame();
            calmSince = !IsHarmless && _caution.IsWorried() ? clock.Real : calmSince;
        }

        // He may stay for good where the way leads.
        _isBold = clock.Real >= end;
    }

    /// <summary>Around a post, or the man who stands in the way.</summary>
    private void StepAside(Key way)
    {
        _play.Input.Press(way);
        _play.Wait(0.7f);
        _play.Input.Release(way);
        (_aside, _still) = (_aside == Key.A ? Key.D : Key.A, 0);
    }

    private void BuyFree()
    {
        _play.Luck.BeCaught();
        _play.Options.Output.WriteLine($"      caught at {Player.Object.Position:0.0}");
        _play.Do("expect text Gotcha");
        _play.Do("click RebornApples");
        _play.Wait(0.3f);
    }

    private void Duck(bool isDown)
    {
        if (Player.Movement.IsSitted != isDown)
        {
            _play.Hands.Sit();
        }
    }
}
