using System.Numerics;
using GoldenApples.Player;

namespace GoldenApples.Enemies;

/// <summary>
/// Lets him go about his errands, and stop for what catches his eye. Between a stroll and a chase: something is there, and he isn't
/// sure what. The player sees it, and has time to hide. Stairs he takes with a sigh, or he would be upon whoever is on the landing.
/// </summary>
internal sealed class Distraction(Neighbor neighbor)
{
    private const float PeerSeconds = 1.8f;
    private const float Nearest = 2.5f;
    private const float GlareSeconds = 2.4f;

    private const float SighSeconds = 1.7f;

    // Doorsteps are lower, and stairs have no level ground for so many seconds.
    private const float Stairs = 0.42f;
    private const float Level = 0.4f;

    private readonly Awareness _mind = neighbor.Mind;
    private float _floor = neighbor.Object.Position.Y;
    private float _height = neighbor.Object.Position.Y;
    private float _levelFor;

    private bool IsDistracted => _mind.IsPuzzled || _mind.IsTaunted;

    /// <summary>Goes on until he is there, whatever he stops for on the way.</summary>
    public async Task Wander(Vector3 place, CancellationToken stop)
    {
        while (true)
        {
            neighbor.Stroll(place);
            neighbor.Hurry(neighbor.WalkSpeed);
            if (await neighbor.Arrive(stop, () => IsDistracted || ComesToStairs()))
            {
                return;
            }

            await (IsDistracted ? Attend(stop) : Sigh(stop));
        }
    }

    /// <summary>Stays for so long, unless something catches his eye.</summary>
    public async Task Linger(float seconds, CancellationToken stop)
    {
        if (await Pass(seconds, () => !IsDistracted, stop))
        {
            await Attend(stop);
        }
    }

    /// <summary>True once on each flight.</summary>
    private bool ComesToStairs()
    {
        var height = neighbor.Object.Position.Y;
        _levelFor = MathF.Abs(height - _height) < 0.002f ? _levelFor + neighbor.Runtime.Clock.FrameSeconds : 0;
        _height = height;
        if (_levelFor > Level)
        {
            _floor = height;
        }

        // What he has climbed already counts no more until he is up.
        var comes = MathF.Abs(height - _floor) > Stairs && _floor != float.MaxValue;
        _floor = comes ? float.MaxValue : _floor;
        return comes;
    }

    /// <summary>Looks after the steps that are still to come.</summary>
    private async Task Sigh(CancellationToken stop)
    {
        neighbor.Halt();
        neighbor.Say("NeighborStairs");
        neighbor.CharacterSkin.Play("Listen", 0.3f);
        await Pass(SighSeconds, () => !IsDistracted, stop);
    }

    private async Task Attend(CancellationToken stop)
    {
        neighbor.Halt();
        await (_mind.IsTaunted ? Glare(stop) : Peer(stop));
        neighbor.LookAt(null);
    }

    /// <summary>Leans forward, comes nearer, and shrugs it off if there is nothing any more.</summary>
    private async Task Peer(CancellationToken stop)
    {
        neighbor.LookTo(_mind.Glimpse + Vector3.UnitY);
        neighbor.Say("NeighborWonder");
        await neighbor.Face(_mind.Glimpse, stop);
        neighbor.CharacterSkin.Play("Peer", 0.3f);
        await Pass(PeerSeconds, () => _mind.IsPuzzled, stop);
        if (_mind.IsCurious && neighbor.GoToTargetPosition(_mind.Glimpse))
        {
            neighbor.Hurry((neighbor.WalkSpeed + neighbor.SearchSpeed) / 2);
            await neighbor.Arrive(stop, () => !_mind.IsPuzzled || Vector3.Distance(_mind.Glimpse, neighbor.Object.Position) < Nearest);
            neighbor.Halt();
            neighbor.CharacterSkin.Play("Peer", 0.3f);
            await Pass(PeerSeconds, () => true, stop);
        }

        _mind.Dismiss();
    }

    /// <summary>His ground ends here. His patience does, too.</summary>
    private async Task Glare(CancellationToken stop)
    {
        while (_mind.IsTaunted && PlayerControllerNew.Instance is { } player)
        {
            neighbor.LookAt(player.Eyes);
            await neighbor.Face(player.Object.Position, stop);
            neighbor.AudioSystem.PlaySound3DAtTransform(neighbor.Curse, neighbor.Object);
            await neighbor.Runtime.Waits.Seconds(neighbor.CharacterSkin.Play("Angry"), stop);
            neighbor.CharacterSkin.Play("Glare", 0.3f);
            await Pass(GlareSeconds, () => _mind.IsTaunted, stop);
        }
    }

    /// <summary>Waits so long, or until something isn't so any more.</summary>
    /// <returns>True if it ended early.</returns>
    private async Task<bool> Pass(float seconds, Func<bool> isSo, CancellationToken stop)
    {
        for (var left = seconds; left > 0; left -= neighbor.Runtime.Clock.FrameSeconds)
        {
            if (!isSo())
            {
                return true;
            }

            await neighbor.Runtime.Waits.NextFrame(stop);
        }

        return false;
    }
}
