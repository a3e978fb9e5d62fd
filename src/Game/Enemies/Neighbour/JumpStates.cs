using System.Numerics;
using Engine;
using Engine.Animation;
using GoldenApples.World;

namespace GoldenApples.Enemies;

/// <summary>Crosses a link off the ground. Whatever ends it, he stands on the far side.</summary>
public abstract class NeighborCrossingState(Neighbor neighbor) : JumpState(neighbor)
{
    private bool _isOver;

    protected Neighbor Neighbor => neighbor;

    protected Animator Animator => ((CharacterSkin)neighbor.CharacterSkin).AnimatorController;

    /// <summary>Somebody put him elsewhere meanwhile.</summary>
    protected bool IsOver => neighbor.NavAgent.Enabled;

    public override void Dispose() => End();

    protected abstract Task Cross(Vector3 from, Vector3 to, CancellationToken stop);

    protected sealed override async Task Jump(CancellationToken stop)
    {
        var to = neighbor.NavAgent.LinkEnd;
        neighbor.CharacterSkin.SetAnimation(AnimState.Run);
        await neighbor.Face(to, stop);
        neighbor.NavAgent.Enabled = false;
        await Cross(neighbor.Object.Position, to, stop);
        End();
        if (neighbor.LatestState == this)
        {
            neighbor.ReturnToPreviousState();
        }
    }

    private void End()
    {
        if (!_isOver)
        {
            _isOver = true;
            neighbor.NavAgent.Enabled = true;
            neighbor.NavAgent.CompleteLink();
        }
    }
}

/// <summary>Over a fence, through a window, off a roof.</summary>
public sealed class NeighborJumpState(Neighbor neighbor) : NeighborCrossingState(neighbor)
{
    // A leap as a part of the clip in which his feet are off the ground, and how far they rise over the higher side.
    private static readonly (string Clip, float TakeOff, float Landing, float Clearance) Upright = ("Jump", 0.28f, 0.75f, 1.05f);
    private static readonly (string Clip, float TakeOff, float Landing, float Clearance) HandsFirst = ("JumpWindow", 0.2f, 0.8f, 0.5f);

    private const float Gravity = 12;

    protected override async Task Cross(Vector3 from, Vector3 to, CancellationToken stop)
    {
        var skin = Neighbor.CharacterSkin;
        var (clip, takeOff, landing, clearance) = Neighbor.NavAgent.Link?.Area == Neighbor.WindowArea ? HandsFirst : Upright;
        var seconds = skin.Play(clip, 0.1f);
        await Waits.Seconds(seconds * takeOff, stop);
        // As long in the air as a fall from the top of the arc takes, with the clip slowed down to fit.
        var top = MathF.Max(from.Y, to.Y) + clearance;
        var (rise, fall) = (MathF.Sqrt(2 * (top - from.Y) / Gravity), MathF.Sqrt(2 * (top - to.Y) / Gravity));
        var flight = rise + fall;
        Animator.Speed = seconds * (landing - takeOff) / flight;
        for (var time = 0f; time < flight;)
        {
            await Waits.NextFrame(stop);
            if (IsOver)
            {
                break;
            }

            time = MathF.Min(time + Neighbor.Runtime.Clock.FrameSeconds, flight);
            var height = top - (Gravity / 2 * (time - rise) * (time - rise));
            Neighbor.Object.Position = Vector3.Lerp(from, to, time / flight) with { Y = height };
        }

        Animator.Speed = 1;
        await Waits.Seconds(seconds * (1 - landing) * 0.6f, stop);
    }
}

/// <summary>Lets himself be carried, with his arms folded.</summary>
public sealed class NeighborRideState(Neighbor neighbor, ICarrier carrier) : NeighborCrossingState(neighbor)
{
    protected override Task Cross(Vector3 from, Vector3 to, CancellationToken stop)
    {
        Neighbor.CharacterSkin.SetAnimation(AnimState.Idle);
        return carrier.Carry(Neighbor.Object, to, stop);
    }
}

/// <summary>Along the way that the clip itself goes.</summary>
/// <param name="depth">How deep his feet hang where he arrives.</param>
public abstract class SwimmingPoolJumpState(Neighbor neighbor, AnimState leap, float depth) : NeighborCrossingState(neighbor)
{
    private const string Forward = "ForwardMovement";

    protected override async Task Cross(Vector3 from, Vector3 to, CancellationToken stop)
    {
        var skin = Neighbor.CharacterSkin;
        Neighbor.NavAgent.Hover = -depth;
        to.Y -= depth;
        skin.SetAnimation(leap);
        do
        {
            await Waits.NextFrame(stop);
            if (IsOver)
            {
                break;
            }

            Neighbor.Object.Position = Vector3.Lerp(from, to, Math.Clamp(Animator.ReadCurve(Forward), 0, 1));
        }
        while (skin.IsStatePlaying($"{leap}", isLoopAllowed: false));
    }
}

public sealed class NeighborJumpIntoSwimmingPoolState(Neighbor neighbor) : SwimmingPoolJumpState(neighbor, AnimState.JumpIntoPool, BaseAI.FloatDepth);

public sealed class NeighborJumpFromSwimmingPoolState(Neighbor neighbor) : SwimmingPoolJumpState(neighbor, AnimState.JumpFromPool, 0);
