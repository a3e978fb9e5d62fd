/*
 * Checks that the controls on the screen follow the mission being played. Missions lets a test set
 * the current chapter directly, the MissionHudManager answers by closing one loader and opening
 * another, and the loaders write that into a shared log. No level is loaded, just a bare Runtime
 * for its scene.
 */
using Engine;
using GoldenApples.Chapters;
using GoldenApples.Hud;

namespace GameTests.Player;

public sealed class MissionHudTests : IDisposable
{
    private readonly Runtime _runtime = new();
    private readonly List<string> _log = [];

    public void Dispose() => _runtime.Dispose();

    [Fact]
    public void Each_mission_has_its_own_controls_on_the_screen()
    {
        var missions = new Missions(_runtime.Scenes.Kept);
        using (var manager = Manage(missions, (typeof(Chase), typeof(Wheel)), (typeof(Visit), typeof(Belt))))
        {
            manager.Initialize();
            missions.Play(new Chase());
            missions.Play(new Visit());
            // Without a mission the last controls close and none open.
            missions.Play(null);
            Assert.Equal(["Wheel opens", "Wheel closes", "Belt opens", "Belt closes"], _log);
            // A mission without a binding is noticed only when it is played. The manager must
            // still serve the next one.
            var error = Assert.Throws<InvalidOperationException>(() => missions.Play(new Nap()));
            Assert.Equal("Missing hud to mission binding for Nap", error.Message);
            missions.Play(new Chase());
            Assert.Equal("Wheel opens", _log[^1]);
        }

        // Once disposed, the manager no longer listens. Otherwise "Wheel closes" would be the last
        // entry.
        missions.Play(null);
        Assert.Equal("Wheel opens", _log[^1]);
    }

    [Fact]
    public void Controls_that_do_not_exist_are_missed_at_once()
    {
        // Nap is bound here, but to a Pillow that isn't among the loaders, so the constructor
        // already throws.
        var error = Assert.Throws<InvalidOperationException>(() => Manage(new Missions(_runtime.Scenes.Kept), (typeof(Nap), typeof(Pillow))));
        Assert.Equal("Couldnot find binded hud loader Pillow for Nap", error.Message);
    }

    /// <summary>
    /// Whatever the bindings say, the manager is given only a Wheel and a Belt.
    /// </summary>
    private MissionHudManager Manage(Missions missions, params (Type Mission, Type Hud)[] bindings) =>
        new(missions, bindings.ToDictionary(b => b.Mission, b => b.Hud), [new Wheel(_log), new Belt(_log)]);

    private sealed class Missions(Scene scene) : ChaptersController([], null!, null!, scene)
    {
        public void Play(Chapter? mission) => CurrentChapter = mission;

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

    private sealed class Chase() : Chapter("Chase", [], null!);

    private sealed class Visit() : Chapter("Visit", [], null!);

    private sealed class Nap() : Chapter("Nap", [], null!);

    private class Loader(List<string> log) : IMissionHudLoader
    {
        /// <summary>
        /// GetType gives the derived class, so each loader signs with its own name.
        /// </summary>
        public void OpenHud() => log.Add($"{GetType().Name} opens");

        public void CloseHud() => log.Add($"{GetType().Name} closes");
    }

    private sealed class Wheel(List<string> log) : Loader(log);

    private sealed class Belt(List<string> log) : Loader(log);

    private sealed class Pillow(List<string> log) : Loader(log);
}
