/*
 * Fills the step book with steps that move the player's body, and with checks of his posture, his
 * height, his hands and the sound of his steps. Movements that a person would make go through
 * play.Hands or the keys, while shock and freeze call the player controller directly. The checks
 * read the controller through the Player property, which fails the play when there is no player.
 */
using Engine;
using Engine.Audio;
using GoldenApples.Player;

namespace Playtest;

/// <summary>Steps about the player's body and what is in his hands.</summary>
internal static class PlayerSteps
{
    public static void Add(StepBook steps)
    {
        steps.Add("throw SECONDS", "Draws the arm back for so long and throws what is in the hands.",
            (play, line) => play.Hands.Throw(Line.ToNumber(line.Words[1])));
        steps.Add("jump", "Jumps on the spot.", (play, _) => play.Hands.Jump());
        steps.Add("sit [POSTURE]", "Sits down or stands up; with 'seated' or 'standing' only if he doesn't already.", (play, line) =>
        {
            // Without a word he changes posture in any case. With one he does so only if needed:
            // "sit standing" compares IsSitted with false, so a standing player is left alone. Any
            // word but "seated" counts as standing.
            if (line.Words.Count < 2 || Player.Movement.IsSitted != (line.Words[1] == "seated"))
            {
                play.Hands.Sit();
            }
        });
        steps.Add("shock SECONDS", "Sends a current through the player.", (play, line) => Player.ShockPlayer(Line.ToNumber(line.Words[1])));
        steps.Add("freeze SECONDS", "Freezes the player to the spot.", (play, line) => Player.Freez(Line.ToNumber(line.Words[1])));
        steps.Expect("footsteps SOUND", "Walks back a little and listens.", (play, line) =>
        {
            // Steps sound only briefly, so the voices are gathered in each frame of the 0.7
            // seconds rather than looked at once at the end. The set also keeps the complaint free
            // of doubles.
            var heard = new HashSet<string>();
            play.Input.Press(Key.S);
            for (var left = 0.7f; left > 0; left -= play.FrameSeconds)
            {
                play.Frame();
                heard.UnionWith(play.Runtime.Find<Speakers>()!.Voices.Select(voice => voice.Name).Where(name => name.StartsWith("Step")));
            }

            // The key must come up before the check returns, or he would walk on through the next
            // steps; the frame after it lets the game take notice.
            play.Input.Release(Key.S);
            play.Frame();
            return heard.Contains(line.Words[2]) ? null : $"there was only {string.Join(", ", heard)}";
        });
        // "is var held" is true for any value; it only names the result, so that the test and the
        // complaint speak of the same reading.
        steps.Expect("hands THING", "What the player holds; \"nothing\" for empty hands.", (play, line) =>
            (Player.InteractSystem.ItemInHands?.Name ?? "nothing") is var held && held == line.Words[2] ? null : $"he holds {held}");
        // The tolerance is 0.12 either way: with 1 wanted, 1.1 passes and 1.2 fails.
        steps.Expect("height METRES", "How high the player's feet are, to a hand's breadth.", (play, line) =>
            Player.Object.Position.Y is var height && MathF.Abs(height - Line.ToNumber(line.Words[2])) < 0.12f
                ? null
                : $"his feet are at {height:0.00} m");
        steps.Expect("posture POSTURE", "Standing, seated or swimming.", (play, line) =>
        {
            var legs = Player.Movement;
            // Swimming is asked first, so it wins if he is seated as well.
            var posture = legs.IsSwimming ? "swimming" : legs.IsSitted ? "seated" : "standing";
            return posture == line.Words[2] ? null : $"he is {posture}";
        });
    }

    /// <summary>
    /// Read anew at each use, because the instance may be another one after a change of scene.
    /// </summary>
    private static PlayerControllerNew Player =>
        PlayerControllerNew.Instance ?? throw new PlayException("there is no player here");
}
