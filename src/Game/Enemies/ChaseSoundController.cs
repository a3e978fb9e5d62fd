using System.Numerics;
using Engine;
using GoldenApples.Composition;
using GoldenApples.Settings;
using GoldenApples.Sound;

namespace GoldenApples.Enemies;

/// <summary>
/// Plays the pursuit theme from the first alert until nobody chases the player any more. An alarm that brings nobody
/// ends by itself.
/// </summary>
public sealed class ChaseSoundController(IAudioSystem audioSystem, SettingsHolder settingsHolder, Scene scene)
    : AlertEvent.ISubscribed, PolicemanAlertEvent.ISubscribed, ITickable
{
    private const double AlarmSeconds = 12;

    private ThemeClips _prevClip;
    private bool _isAlert;
    private double _alarmEnd;

    public void OnEvent(Vector3 position, bool isAggressive)
    {
        if (isAggressive)
        {
            OnChaseStart();
        }
        else
        {
            OnChaseEnd();
        }
    }

    public void OnChaseStart()
    {
        _alarmEnd = scene.Runtime.Clock.Game + AlarmSeconds;
        // With music off there is nothing to come back to; the scene's own theme stays the one asked for last.
        if (_isAlert || !settingsHolder.Music)
        {
            return;
        }

        _isAlert = true;
        _prevClip = audioSystem.CurrentThemeClip;
        audioSystem.SetMusic(ThemeClips.PursuitTheme);
    }

    public void OnChaseEnd()
    {
        if (_isAlert && !scene.OfType<IChaser>().Any(chaser => chaser.IsChasing))
        {
            CalmDown();
        }
    }

    public void Tick()
    {
        var now = scene.Runtime.Clock.Game;
        if (_isAlert && now >= _alarmEnd)
        {
            // Looked at again in a second, if someone is still after the player.
            _alarmEnd = now + 1;
            OnChaseEnd();
        }
    }

    private void CalmDown()
    {
        _isAlert = false;
        // Whoever changed the theme meanwhile meant it.
        if (audioSystem.CurrentThemeClip != ThemeClips.PursuitTheme)
        {
            return;
        }

        if (_prevClip != ThemeClips.PursuitTheme)
        {
            audioSystem.SetMusic(_prevClip);
        }
        else
        {
            audioSystem.StopMusic();
        }
    }
}
