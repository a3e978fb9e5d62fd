/*
 * Wraps a voice that may be null, so callers need no check of their own: without one, commands do
 * nothing, questions answer false and the length is 0.
 */
using Engine.Audio;

namespace GoldenApples.Sound;

/// <param name="playSoundResult">Null when nothing played.</param>
public sealed class SoundDeskClipHolder(Voice? playSoundResult) : IClipHolder
{
    private const float FadeSeconds = 0.8f;

    public void Play() => playSoundResult?.Play();

    public void Stop() => playSoundResult?.Stop();

    /// <summary>
    /// Same call as Stop, but spread over FadeSeconds.
    /// </summary>
    public void FadeOut() => playSoundResult?.Stop(FadeSeconds);

    public bool IsPlaying() => playSoundResult is { IsPlaying: true };

    public bool IsPaused() => playSoundResult is { IsPaused: true };

    public void Pause() => playSoundResult?.Pause();

    public void UnPause() => playSoundResult?.Resume();

    public float GetClipLength() => playSoundResult?.Length ?? 0;
}
