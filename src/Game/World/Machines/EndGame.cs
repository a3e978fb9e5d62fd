/*
 * Takes the player through the open portal, once. TriggerStay waits until he is inside while the
 * portal is activated; EnterPortal then publishes the achievement, stops him, starts the pull on
 * his camera, fades the sounds and raises EnterPortalEvent last.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Player;
using GoldenApples.Services;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>The inside of the portal. Once it is open, who steps in is elsewhere.</summary>
/// <param name="sounds">They die away behind him.</param>
public sealed class EndGame(PortalPanelController portal, params IReadOnlyList<AudioSource> sounds) : Component, ITriggerStay
{
    private const float FadeSeconds = 4;

    // While the picture goes black.
    private const float PullSeconds = 2.8f;
    private const float Stretched = 125;

    private static readonly ParticleStyle Streaks = new()
    {
        Shape = ParticleShape.Star, Rate = 90, Loops = true, Life = new Vector2(0.4f, 0.7f), Speed = new Vector2(0.5f, 1.3f), Spread = 60,
        Room = new Vector3(0.1f, 0, 0.1f), Size = new Vector2(0.005f, 0.05f), Turning = 240,
        Start = Color.Hex("#1c6b8f"), End = Color.Hex("#0a3f5c"), Follows = true,
    };

    private AchievementEvent _achievementEvent = null!;
    private IAudioSystem _audioSystem = null!;
    private bool _isEntered;

    public event Action? EnterPortalEvent;

    [Inject]
    public void InstallBindings(AchievementEvent achievementEvent, IAudioSystem audioSystem) =>
        (_achievementEvent, _audioSystem) = (achievementEvent, audioSystem);

    public void TriggerStay(Collider own, Collider other)
    {
        // Tested while he stays, not just on entry, so a portal that opens around him takes him
        // too. _isEntered keeps later contacts from starting it all again.
        if (!_isEntered && portal.IsPortalActivated && other.Object.Tag == Const.PLAYER_TAG)
        {
            EnterPortal();
        }
    }

    private void EnterPortal()
    {
        _isEntered = true;
        _achievementEvent.Publish(AchievementKeys.PortalEntered, false);
        // Without a player only the pull is skipped; the sounds still fade and the event is still
        // raised.
        if (PlayerControllerNew.Instance is { } player)
        {
            player.StopPlayer();
            Pull(player.Eyes);
        }

        foreach (var sound in sounds)
        {
            sound.Stop(FadeSeconds);
        }

        EnterPortalEvent?.Invoke();
    }

    /// <summary>Stars rush by, and the room stretches.</summary>
    private void Pull(SceneObject eyes)
    {
        _audioSystem.PlaySound(Clips.PortalStart);
        var stars = eyes.CreateChild("Teleportation");
        (stars.LocalPosition, stars.LocalRotation) = (new Vector3(0, 0, 0.5f), Turn.Euler(-90, 0, 0));
        stars.Add(new Particles(Streaks));
        // Not awaited, so the event goes out while the view is still widening. The cubic ease
        // starts slowly: from 60 degrees, half the time brings an eighth of the 65 to go, about
        // 68.
        _ = Runtime.Find<Tweener>()!.To(
            eyes.Require<Camera>(), static camera => camera.FieldOfView, static (camera, degrees) => camera.FieldOfView = degrees, Stretched, PullSeconds).Ease(Ease.InCubic);
    }
}
