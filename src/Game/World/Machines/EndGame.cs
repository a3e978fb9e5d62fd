using Engine;
using Engine.Audio;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Player;
using GoldenApples.Services;

namespace GoldenApples.World;

/// <summary>The inside of the portal. Once it is open, who steps in is elsewhere.</summary>
/// <param name="sounds">They die away behind him.</param>
public sealed class EndGame(PortalPanelController portal, params IReadOnlyList<AudioSource> sounds) : Component, ITriggerStay
{
    private const float FadeSeconds = 4;

    private AchievementEvent _achievementEvent = null!;
    private bool _isEntered;

    public event Action? EnterPortalEvent;

    [Inject]
    public void InstallBindings(AchievementEvent achievementEvent) => _achievementEvent = achievementEvent;

    public void TriggerStay(Collider own, Collider other)
    {
        if (!_isEntered && portal.IsPortalActivated && other.Object.Tag == Const.PLAYER_TAG)
        {
            EnterPortal();
        }
    }

    private void EnterPortal()
    {
        _isEntered = true;
        _achievementEvent.Publish(AchievementKeys.PortalEntered, false);
        PlayerControllerNew.Instance?.StopPlayer();
        foreach (var sound in sounds)
        {
            sound.Stop(FadeSeconds);
        }

        EnterPortalEvent?.Invoke();
    }
}
