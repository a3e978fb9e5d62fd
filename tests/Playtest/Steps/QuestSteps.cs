using GoldenApples.Chapters;
using GoldenApples.Scenes;

namespace Playtest;

/// <summary>Steps about what the player has to do.</summary>
internal static class QuestSteps
{
    public static void Add(StepBook steps) =>
        steps.Expect("quest QUEST", "The current quest by its name in reports; \"nothing\" when all is done.", (play, line) =>
            CurrentQuest(play) is var name && name == line.Words[2] ? null : $"the quest is {name}");

    private static string CurrentQuest(Play play) =>
        play.Scene.OfType<SceneServices>().First().Context.Resolve<ChaptersController>().CurrentChapter?.CurrentQuest?.QuestName ?? "nothing";
}
