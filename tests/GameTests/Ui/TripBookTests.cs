/*
 * Opens the trip book on a trip whose mission the test sets, and checks how far the roads are
 * drawn, which icons are bright and where a click leads. Trip takes the chapter and services of
 * the running scene but fixes the mission index, and a controller made by hand shows it in the
 * scene's own view. Roads and icons are read as rounded numbers in the order of the element tree,
 * so that order is part of what is expected.
 */
using Engine;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Hud;
using GoldenApples.Inventory;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Ui;
using Playtest;

namespace GameTests.Ui;

public sealed class TripBookTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    public void Dispose() => _play.Dispose();

    [Theory]
    [InlineData(0, "0 0 0 0", "0 0 0 0", "1 0.5 0.5 0.5 0.5")]
    [InlineData(2, "1 0.5 0 0", "1 1 0 0", "1 1 1 0.5 0.5")]
    public void The_trip_is_drawn_up_to_the_mission_that_is_on(int mission, string afterASecond, string inTheEnd, string icons)
    {
        _play.Do("start Yard");
        _play.Do("open TripBook");
        var view = Service<TripBookView>();
        var trip = new Trip(mission, Service<ChaptersController>().CurrentChapter!, Service<ChapterDataProvider>(), Service<ItemsReferencesMediator>(), _play.Scene);
        // Opens the view a second time, now with the test's trip; the step before has already
        // opened the window itself, which the closing check below relies on.
        new TripBookContractor.Controller(view, Service<IWindowHandler>(), trip, Service<DesignAnalytics>()).Open(null);
        _play.Wait(1);
        // With mission 2 the first road is full after a second and the second about half, so they
        // fill one after the other; at 2.2 seconds both are full and the rest stay empty.
        Assert.Equal(afterASecond, Roads(view));
        _play.Wait(1.2f);
        Assert.Equal(inTheEnd, Roads(view));

        var missions = All(view).OfType<Button>().Where(b => b.Name?.StartsWith("Mission ", StringComparison.Ordinal) == true).ToList();
        Assert.Equal(icons, string.Join(' ', missions.Select(m => FormattableString.Invariant($"{m.Alpha:0.#}"))));
        // Only the mission that is on may be clicked, though the earlier ones are just as bright.
        Assert.Equal([mission], missions.Index().Where(m => m.Item.Interactable).Select(m => m.Index));
        missions[mission].Click();
        Assert.False(Service<IWindowHandler>().IsOpen(WindowType.TripBook));
        Assert.True(Service<IWindowHandler>().IsOpen(WindowType.PopupTaskJournal));
    }

    /// <summary>
    /// Invariant, so that a half reads 0.5 and not 0,5 under another culture.
    /// </summary>
    private static string Roads(Element view) =>
        string.Join(' ', All(view).OfType<Bar>().Select(r => FormattableString.Invariant($"{r.Value:0.#}")));

    private static IEnumerable<Element> All(Element element) => element.Children.SelectMany(All).Prepend(element);

    private T Service<T>()
        where T : notnull => _play.Scene.OfType<SceneServices>().Single().Context.Resolve<T>();

    /// <summary>
    /// The overrides are empty so that nothing the base class calls there can replace the chapter
    /// or the mission given.
    /// </summary>
    private sealed class Trip : ChaptersController, IMissionTrip
    {
        public Trip(int mission, Chapter chapter, ChapterDataProvider data, ItemsReferencesMediator items, Scene scene)
            : base([], data, items, scene) => (CurrentMissionIndex, CurrentChapter) = (mission, chapter);

        public int CurrentMissionIndex { get; }

        protected override void OnInitialized()
        {
        }

        protected override void OnLevelSpawnCompleted()
        {
        }

        protected override void SetNextChapter()
        {
        }
    }
}
