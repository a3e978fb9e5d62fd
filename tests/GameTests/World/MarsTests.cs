/*
 * Checks the third level: whether its energy cells can be reached, whether the music of films
 * follows its setting, and when the clock for reports starts. The tests play the level by script
 * and then read the state of its items, voices and services. IsHeard and Get look at the running
 * scene at each call, so their answers change as the script goes on.
 */
using System.Numerics;
using Engine.Audio;
using Engine.Navigation;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Levels.Level3;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Settings;
using GoldenApples.Sound;
using GoldenApples.World;
using Playtest;

namespace GameTests.World;

public sealed class MarsTests : IDisposable
{
    private const float Reach = 2.1f;

    private readonly Play _play = new(new PlayOptions());

    public void Dispose() => _play.Dispose();

    [Fact]
    public void All_twelve_cells_come_to_lie_within_reach()
    {
        _play.Do("start Level3 mode=Ghost");
        _play.Wait(3);
        _play.Do("press Escape");
        _play.Wait(1);
        // Opens all doors at once, so that the check is about where the cells lie and not about
        // the order of the story.
        _play.Scene.OfType<DoorBase>().ToList().ForEach(static door => door.ForceUnlock());
        _play.Do("appear FountainLeverOff ahead=1");
        _play.Do("look FountainLeverOff");
        _play.Wait(0.3f);
        _play.Do("use");
        // The cells that are held have to be let go first; the wait that follows gives them time
        // to fall before their places are judged.
        foreach (var grip in _play.Scene.OfType<CellGrip>().ToArray())
        {
            grip.LetGo();
        }

        _play.Wait(3);
        var cells = _play.Scene.OfType<BackpackItem>().Where(static thing => thing.ItemType == ItemType.EnergyCell).ToArray();
        // Counted by Uid, so two objects that stand for the same cell count once.
        Assert.Equal(12, cells.Select(static cell => cell.Uid).Distinct().Count());
        // The floating platform leads to one, another is fished out over the fountain's rim, and porters come along.
        Assert.Equal([Level3Places.CellPlateau, Level3Places.CellFountain], cells.Where(cell => cell.Uid.StartsWith("Cell") && !IsWithinReach(cell)).Select(static cell => cell.Uid));
    }

    /// <summary>
    /// In each case just one of the two switches is on, so music that obeyed the one for sounds
    /// would fail both.
    /// </summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void The_music_of_films_obeys_the_switch_for_music_and_ends_with_them(bool music, bool sounds)
    {
        _play.DoAll("start Level3 mode=Ghost; wait 3; press Escape; wait 1");
        Assert.False(IsHeard(Clips.WakeUp));
        (Get<SettingsHolder>().Music, Get<SettingsHolder>().Sounds) = (music, sounds);
        var themes = _play.Runtime.Find<Speakers>()!.Music;

        _play.DoAll("walk HubBoxButton near=1.2; look HubBoxButton; use; wait 1.6; look HubBoxStand; use; wait 2.5");
        Assert.Equal(music, IsHeard(Clips.Crab));
        _play.DoAll("press Escape; wait 1.5");
        // After the film its own music must be silent and the theme must no longer be paused,
        // whichever way the switch stands.
        Assert.False(IsHeard(Clips.Crab) || themes.IsPaused);

        _play.DoAll("give EnergyCell 5; appear 34,0,-4.9; look ChargerLabel; use; wait 5; appear 34,5,-19.4; look LaunchButton; alert; use; wait 3");
        // With music on, the film is heard and the theme paused for it; with music off, neither is
        // the case.
        Assert.Equal((music, music), (IsHeard(Clips.FinalCinematic), themes.IsPaused));
        _play.DoAll("press Escape; wait 2; expect text \"The end\"");
        Assert.False(IsHeard(Clips.FinalCinematic) || themes.IsPaused);
        // With music off no theme may be current at all, not merely a silent one.
        Assert.Equal(music ? $"{ThemeClips.MenuTheme}" : null, themes.Current);
    }

    [Fact]
    public void Reports_count_their_seconds_from_the_end_of_the_waking_film()
    {
        _play.DoAll("start Level3 mode=Ghost; wait 11");
        // Eleven seconds have been played, yet the count may show 4 at most, so it must have begun
        // at least 7 seconds after the start.
        Assert.InRange(Get<Analytics>().GetElapsedTimeFromSpawn().TotalSeconds, 0, 4);
    }

    /// <summary>
    /// A voice that plays on a muted bus does not count as heard, which is how the switch can show
    /// here.
    /// </summary>
    private bool IsHeard(Clips clip) => _play.Runtime.Find<Speakers>()!.Voices.Any(voice => voice is { IsPlaying: true, Bus.Muted: false } && voice.Name == $"{clip}");

    private T Get<T>()
        where T : notnull => _play.Scene.OfType<SceneServices>().Single().Context.Resolve<T>();

    private bool IsWithinReach(BackpackItem thing)
    {
        var (ways, path) = (NavWorld.Of(_play.Runtime), new NavPath());
        // Starts from the western corridor instead of the player, whom the script has moved to the
        // fountain.
        return ways.FindNearest(_play.Scene.Require(Level3Places.CorridorWest).Position, 1.5f, NavAreas.All, out var from)
            && ways.FindNearest(thing.Object.Position, Reach, NavAreas.All, out var to)
            && Vector3.Distance(to.Position, thing.Object.Position) < Reach
            && ways.FindPath(from.Position, to.Position, NavAreas.All, path)
            && path.State == PathState.Complete;
    }
}
