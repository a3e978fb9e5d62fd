/*
 * Adds to the step book one step that publishes an alarm and two checks that ask the speakers what
 * plays right now, where null means the check holds and a text tells what was heard instead.
 */
using Engine.Audio;
using GoldenApples.Enemies;
using GoldenApples.Scenes;

namespace Playtest;

/// <summary>Steps about what the player hears.</summary>
internal static class SoundSteps
{
    public static void Add(StepBook steps)
    {
        steps.Add("alert", "Raises an alarm in the level.", (play, _) =>
            play.Scene.OfType<SceneServices>().Single().Context.Resolve<AlertEvent>().Publish(default, true));
        steps.Expect("theme THEME", "The music that plays.", (play, line) =>
            Speakers(play).Music.Current is var theme && theme == line.Words[2] ? null : $"the theme is {theme ?? "silence"}");
        // Several voices may play the same sound; one that still plays is enough.
        steps.Expect("sound SOUND", "A sound that can be heard right now.", (play, line) =>
            Speakers(play).Voices.Any(voice => voice.IsPlaying && voice.Name == line.Words[2])
                ? null
                : $"there is only {string.Join(", ", Speakers(play).Voices.Where(voice => voice.IsPlaying).Select(voice => voice.Name))}");
    }

    private static Speakers Speakers(Play play) => play.Runtime.Find<Speakers>()!;
}
