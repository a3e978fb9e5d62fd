/*
 * Offers test buttons over the saved mission progress, for all chapters, one chapter or one
 * mission. The constructor makes the fixed buttons on top, while Show builds the rows below from
 * what is saved. A button that changes progress calls Show afterwards, so the rows never have to
 * be updated one by one.
 */
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>Wins missions, makes them as new, and ends the present quest of any level.</summary>
public sealed class CheatMissionsTabView : TabView
{
    /// <summary>
    /// Unlocking by any of these buttons gives this many stars.
    /// </summary>
    private const int Stars = 3;

    private readonly SO_ChapterCardData[] _chapters;
    private readonly ChapterProgress _progress;
    private readonly Stack _contentRoot = new() { Gap = 10, Across = Across.Start };

    public CheatMissionsTabView(IEnumerable<SO_ChapterCardData> chapters, ChapterProgress progress, ChaptersController? quests = null)
    {
        (_chapters, _progress) = ([.. chapters], progress);
        var all = new Stack { Along = Along.Right, Gap = 20 };
        // Without chapters there is nothing to unlock or reset, so both buttons are left out.
        if (_chapters.Length > 0)
        {
            all.Children.Add([Do("Unlock all", () => ForAll(chapter => progress.UnlockChapter(chapter, Stars))), Do("Reset all", () => ForAll(progress.ResetChapter))]);
        }

        if (quests is not null)
        {
            // The quest is looked up at the click, not when the tab is made, so it is the present
            // one; without a chapter or quest nothing happens.
            all.Children.Add(Do("Finish quest", () => quests.CurrentChapter?.CurrentQuest?.FinishQuest()));
        }

        Children.Add([all, new ScrollView { Width = 1400, Height = 580, BarColor = Palette.Wood, Content = _contentRoot }]);
    }

    public override void Show()
    {
        base.Show();
        // Show runs again after each change, so old rows must go first or they would pile up.
        _contentRoot.Children.Clear();
        foreach (var chapter in _chapters)
        {
            // Loaded once for the chapter and shared by its mission rows.
            var data = _progress.Load(chapter.ChapterName);
            _contentRoot.Children.Add(ChapterRow(chapter));
            _contentRoot.Children.Add(chapter.Missions.Select(mission => MissionRow(chapter, mission.MissionName, data.GetChapterDataOrDefault(mission.MissionName))));
        }
    }

    private Stack ChapterRow(SO_ChapterCardData chapter) => Row(
        chapter.ChapterName, new Element { Width = 480 }, Small("Unlock", chapter.ChapterName, () => _progress.UnlockChapter(chapter.Chapter, Stars)), Small("Reset", chapter.ChapterName, () => _progress.ResetChapter(chapter.Chapter)));

    private Stack MissionRow(SO_ChapterCardData chapter, string mission, ChapterData data) => Row(
        mission,
        new BodyText { Text = $"Finished: {data.isFinished}; Stars: {data.stars}", Size = 26, Width = 480 },
        Small("Unlock", mission, () => _progress.UnlockMission(chapter.ChapterName, mission, Stars)),
        Small("Reset", mission, () => _progress.ResetMission(chapter.ChapterName, mission)));

    private BlockButton Small(string what, string whom, Action act)
    {
        var button = Do(what, () =>
        {
            act();
            // This replaces all rows, including the one whose button was just clicked, so the
            // action has to come before it.
            Show();
        });
        (button.Name, button.Height, button.Label.Size) = ($"{what}{whom}", 60, 24);
        return button;
    }

    private void ForAll(Action<MissionChapter> act)
    {
        // The rows are rebuilt once, after the last chapter, rather than for each.
        Array.ForEach(_chapters, chapter => act(chapter.Chapter));
        Show();
    }
}
