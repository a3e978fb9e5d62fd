/*
 * Checks the book of missions against the assets and the configuration, and the mission timer
 * against a clock that the test moves by hand. Both tests share a runtime that is made anew for
 * each. The first waits until the configuration is loaded and then goes through every mission; the
 * second runs the timer through a whole mission and a short extension.
 */
using Engine;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Levels.Missions;
using GoldenApples.Save;

namespace GameTests.Levels;

public sealed class MissionBookTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("missions").FullName;
    private readonly Runtime _runtime = new();
    private readonly WebClient _web = new();

    public void Dispose()
    {
        _runtime.Dispose();
        _web.Dispose();
        // Comes last, when the runtime that was given this folder is gone.
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void Every_mission_has_its_model_picture_times_and_reward()
    {
        var config = new MissionsConfigHolder(
            new RemoteConfig(new ServiceAddresses(), _web, _runtime.Waits, _runtime.Log),
            _runtime.Assets,
            _runtime.Log,
            new DeviceId(new StorageRoots(_folder, _folder, _folder, _folder, _folder), _runtime.Preferences, _runtime.Log));
        _runtime.Until(() => config.IsInit);
        // The larger of the two extensions a player can get, as either must stay below the limit
        // for two stars.
        var bought = Math.Max(config.MissionsConfigs.overtimeForApples, config.MissionsConfigs.overtimeForAds);
        Assert.All(MissionBook.All, mission =>
        {
            var card = mission.Card;
            Assert.True(_runtime.Assets.Exists(mission.Model), mission.Model);
            Assert.True(_runtime.Assets.Exists(card.MissionImage), card.MissionImage);
            // Single demands exactly one entry of that name in the mission's chapter.
            var times = config.GetChapterConfig(card.Chapter).missions.Single(entry => entry.name == card.MissionName);
            // The star times are limits of time left, so they must fall from the total down to
            // above 0. Untimed missions pass unchecked.
            Assert.True(!times.isTimed || (times.totalTime > times.threeStarsTime && times.threeStarsTime > times.twoStarsTime && times.twoStarsTime > 0));
            // An extension sets the time left. If it reached the limit for two stars, a player
            // could gain a star by it.
            Assert.True(!times.isTimed || times.twoStarsTime > bought, "Nobody buys stars");
            Assert.True(times.reward.apples > 0);
        });
    }

    [Fact]
    public void Stars_go_with_the_time_and_it_runs_out_once()
    {
        var timer = new MissionTimer(_runtime.Clock);
        timer.Initialize(twoStarsTime: 2, threeStarsTime: 4, totalTime: 6);
        var (stars, ends) = (new List<int>(), 0);
        timer.StarsCountChangedEvent += () => stars.Add(timer.StarsCount);
        timer.TimeExpiredEvent += () => ends++;
        timer.Start();
        Play(7);
        // Six seconds run down: below 4 left there are two stars, below 2 one, at the end none.
        // The starting three raise no event here.
        Assert.Equal([2, 1, 0], stars);
        // One second more lies below the limit of 2, so it brings back just one star.
        timer.Start(1);
        Assert.Equal(1, timer.StarsCount);
        Play(0.5f);
        timer.Stop();
        Play(5);
        // The time spent is 6 + 0.5: neither the second played past the end nor the five after
        // Stop count. Time ran out only once.
        Assert.Equal((1, 1, 6.5f), (ends, timer.StarsCount, MathF.Round(timer.TimeSpend, 1)));

        void Play(float seconds)
        {
            for (var left = seconds; left > 0; left -= 0.05f)
            {
                // The clock moves first, so that the tick sees the new time.
                _runtime.Frame(0.05f);
                timer.Tick();
            }
        }
    }
}
