using Engine;
using Engine.Audio;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Player;
using GoldenApples.Services;

namespace GoldenApples.World;

/// <summary>The inside of the portal. Who steps in is elsewhere.</summary>
/// <param name="sounds">They die away behind him.</param>
public sealed class EndGame(SceneObject teleportationEffect, params IReadOnlyList<AudioSource> sounds) : Component, ITriggerEnter
{
    private const float FadeSeconds = 4;

    private AchievementEvent _achievementEvent = null!;

    public event Action? EnterPortalEvent;

    [Inject]
    public void InstallBindings(AchievementEvent achievementEvent) => _achievementEvent = achievementEvent;

    public void TriggerEnter(Collider own, Collider other)
    {
        if (other.Object.Tag == Const.PLAYER_TAG)
        {
            EnterPortal();
        }
    }

    public void EnterPortal()
    {
        _achievementEvent.Publish(AchievementKeys.PortalEntered, false);
        EnterPortalEvent?.Invoke();
        teleportationEffect.Active = true;
        PlayerControllerNew.Instance?.StopPlayer();
        foreach (var sound in sounds)
        {
            sound.Stop(FadeSeconds);
        }
    }
}
