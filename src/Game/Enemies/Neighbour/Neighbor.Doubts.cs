using System.Numerics;
using Engine.Rendering;
using GoldenApples.Player;

namespace GoldenApples.Enemies;

/// <summary>Between a stroll and a chase: something is there, and he isn't sure what. The player sees it, and has time to hide.</summary>
public sealed partial class Neighbor
{
    // Farther than he can tell who it is, he still sees by so many metres that there is somebody.
    private const float Glimpse = 6;

    // Right before his eyes he needs this share of the time that he needs at the end of his sight.
    private const float Quickest = 0.03f;

    // Who ducks takes him so many times longer to make out. In the dark it helps more, most of all to keep still besides.
    private const float Ducked = 2;
    private const float DuckedInTheDark = 4;
    private const float Motionless = 4;

    // So sure he stops for it; so sure he comes nearer; and so sure he has forgotten it.
    private const float Suspicious = 0.3f;
    private const float Curious = 0.6f;
    private const float Careless = 0.05f;

    private const float PeerSeconds = 1.8f;
    private const float Nearest = 2.5f;
    private const float GlareSeconds = 2.4f;

    private Vector3 _glimpse;
    private float _suspicion;
    private bool _isPuzzled;

    private bool IsDistracted => _isPuzzled || IsTaunted;

    /// <summary>Goes on until he is there, whatever he stops for on the way.</summary>
    internal async Task Wander(Vector3 place, CancellationToken stop)
    {
        do
        {
            Stroll(place);
            Hurry(WalkSpeed);
        }
        while (!await Arrive(stop, () => IsDistracted) && await Attend(stop));
    }

    /// <summary>Stays for so long, unless something catches his eye.</summary>
    internal async Task Linger(float seconds, CancellationToken stop)
    {
        if (await Pass(seconds, () => !IsDistracted, stop))
        {
            await Attend(stop);
        }
    }

    /// <summary>A glimpse isn't enough. The farther away and the lower somebody is, the longer he wonders what it is.</summary>
    private bool MakesOut(PlayerControllerNew player, float far, float seconds)
    {
        var share = far / DistToDetect;
        var patience = Temper.Doubt * MathF.Max(share * share, Quickest);
        if (player.Movement.IsSitted)
        {
            patience *= !Runtime.Single<Stage>().Atmosphere.IsNight ? Ducked
                : player.Movement.Pace > 0.05f ? DuckedInTheDark
                : DuckedInTheDark * Motionless;
        }

        _suspicion = Math.Clamp(_suspicion + (IsInSight ? seconds / patience : -seconds), 0, 1);
        if (IsInSight)
        {
            _glimpse = player.Object.Position;
        }

        _isPuzzled = CurrentState is PatrolingState or IdleWaitingState && _suspicion > (_isPuzzled ? Careless : Suspicious);
        return IsInSight && _suspicion >= 1 && share < 1;
    }

    private async Task<bool> Attend(CancellationToken stop)
    {
        Halt();
        await (IsTaunted ? Glare(stop) : Peer(stop));
        LookAt(null);
        return true;
    }

    /// <summary>Leans forward, comes nearer, and shrugs it off if there is nothing any more.</summary>
    private async Task Peer(CancellationToken stop)
    {
        LookTo(_glimpse + Vector3.UnitY);
        Say("NeighborWonder");
        await Face(_glimpse, stop);
        CharacterSkin.Play("Peer", 0.3f);
        await Pass(PeerSeconds, () => _isPuzzled, stop);
        if (_suspicion > Curious && GoToTargetPosition(_glimpse))
        {
            Hurry((WalkSpeed + SearchSpeed) / 2);
            await Arrive(stop, () => !_isPuzzled || Vector3.Distance(_glimpse, Object.Position) < Nearest);
            Halt();
            CharacterSkin.Play("Peer", 0.3f);
            await Pass(PeerSeconds, () => true, stop);
        }

        (_suspicion, _isPuzzled) = (0, false);
    }

    /// <summary>His ground ends here. His patience does, too.</summary>
    private async Task Glare(CancellationToken stop)
    {
        while (IsTaunted && Player is { } player)
        {
            LookAt(player.Eyes);
            await Face(player.Object.Position, stop);
            AudioSystem.PlaySound3DAtTransform(Curse, Object);
            await Runtime.Waits.Seconds(CharacterSkin.Play("Angry"), stop);
            CharacterSkin.Play("Glare", 0.3f);
            await Pass(GlareSeconds, () => IsTaunted, stop);
        }
    }

    /// <summary>Waits so long, or until something isn't so any more.</summary>
    /// <returns>True if it ended early.</returns>
    private async Task<bool> Pass(float seconds, Func<bool> isSo, CancellationToken stop)
    {
        for (var left = seconds; left > 0; left -= Runtime.Clock.FrameSeconds)
        {
            if (!isSo())
            {
                return true;
            }

            await Runtime.Waits.NextFrame(stop);
        }

        return false;
    }
}
