/*
 * Fills the step book with steps that jump through a chapter's quests, and with checks of the
 * current quest, the stars and the help arrow. They all go by the ChaptersController of the
 * running scene, apart from the arrow, which hangs on the player. CurrentQuest turns a missing
 * quest into the word "nothing", and the shooter steps use it too, to learn that a mission is
 * done.
 */
using GoldenApples.Chapters;
using GoldenApples.Player;
using GoldenApples.Scenes;

namespace Playtest;

/// <summary>Steps about what the player has to do.</summary>
internal static class QuestSteps
{
    public static void Add(StepBook steps)
    {
        steps.Add("reach QUEST", "Leaps to a quest of the chapter, as if all before it were done.", (play, line) =>
        {
            var chapter = Chapter(play) ?? throw new PlayException("no chapter has begun");
            // An unknown name fails with the list of names that the chapter does have.
            chapter.SetCurrentQuest(chapter.Quests.FirstOrDefault(quest => quest.QuestName == line.Words[1])
                ?? throw new PlayException($"there are only {string.Join(", ", chapter.Quests.Select(quest => quest.QuestName))}"));
            play.Wait(0.1f);
        });
        steps.Add("win", "Ends a chapter as if everything in it were done, for plays about what follows.", (play, _) =>
        {
            // Leaps to the last quest and finishes only that one, so the quests between are
            // skipped and not finished one by one. The leap goes through "reach" and its short
            // wait before FinishQuest is called.
            var last = Chapter(play)?.Quests[^1] ?? throw new PlayException("no chapter has begun");
            play.Do($"reach {last.QuestName}");
            last.FinishQuest();
            play.Wait(1);
        });
        // Saves are read on threads of their own, so a chapter may begin a little later on a busy machine.
        steps.Add("wait quest QUEST", "Waits until a quest is the current one.", (play, line) =>
            play.Until(() => CurrentQuest(play) == line.Words[2], 10, () => $"the quest is {CurrentQuest(play)}"));
        // A chapter that is no Mission fails whatever the number, and the complaint then ends
        // without one.
        steps.Expect("stars COUNT", "What a mission has earned, or would if it were won now.", (play, line) =>
            Chapter(play) is Mission { StarsCount: var stars } && stars == Line.ToNumber(line.Words[2]) ? null : $"it is {(Chapter(play) as Mission)?.StarsCount}");
        steps.Expect("arrow THING", "What the green arrow points at; \"nothing\" while it is away.", (play, line) =>
            (PlayerControllerNew.Instance?.HelpArrow.Target?.Name ?? "nothing") is var name && name == line.Words[2] ? null : $"it points at {name}");
        steps.Expect("quest QUEST", "The current quest by its name in reports; \"nothing\" when all is done.", (play, line) =>
            CurrentQuest(play) is var name && name == line.Words[2] ? null : $"the quest is {name}");
    }

    /// <summary>
    /// Null while no chapter is running; callers either fail the play or fall back to "nothing".
    /// </summary>
    private static Chapter? Chapter(Play play) =>
        play.Scene.OfType<SceneServices>().First().Context.Resolve<ChaptersController>().CurrentChapter;

    /// <summary>
    /// Gives "nothing" in two cases: there is no chapter, or the chapter has no current quest. A
    /// script that waits for "nothing" can't tell them apart.
    /// </summary>
    public static string CurrentQuest(Play play) => Chapter(play)?.CurrentQuest?.QuestName ?? "nothing";
}
