namespace Engine.Cutscenes;

/// <summary>One thread of a cutscene: it can show any moment, in any order.</summary>
public abstract class CutsceneTrack
{
    /// <summary>Puts everything as it is at a moment.</summary>
    /// <param name="aloud">False when a moment is only looked at or skipped to: then nothing starts to sound.</param>
    public abstract void Show(float seconds, bool aloud);

    /// <summary>Lets go of what the track holds, when the cutscene has stopped.</summary>
    public virtual void Release()
    {
    }
}
