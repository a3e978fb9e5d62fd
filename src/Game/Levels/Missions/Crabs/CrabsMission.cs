/*
 * Sets up the kart race against the crabs. CrabsMission supplies the HUD, the films and MakeKart,
 * which builds the vehicle; Mission_1_4 fills the track with crabs in SpawnBuffers; MadRacingQuest
 * runs the race, from the countdown to the awaited Collected. Its lesson runs alongside and isn't
 * awaited, so it doesn't decide when the race ends.
 */
using System.Numerics;
using Engine;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Levels.Missions.Races;
using GoldenApples.Racing;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Missions.Crabs;

/// <summary>Crabs have taken the street. The boy has a kart.</summary>
public sealed class Mission_1_4(IReadOnlyList<Quest> quests, MissionComponents components, MissionInfrastructure infrastructure)
    : VehicleMission(quests, components, infrastructure)
{
    private const float CrabSize = 1.3f;

    protected override void SpawnBuffers()
    {
        Track.AddStreetThings(CurrentMissionConfig);
        for (var lane = 0; lane < Track.Lanes.Count; lane++)
        {
            // The config's number is per lane: 4 crabs on three lanes make 12.
            for (var i = 0; i < CurrentMissionConfig.crabsOnEachCircle; i++)
            {
                AddCrab(lane);
            }
        }
    }

    private void AddCrab(int lane)
    {
        var crab = Track.Object.CreateChild("SimpleCrab");
        crab.Add(new TrackBody(new Vector3(1.3f, 1, 1)));
        // The third value is drawn between 0.125 and 0.982, which keeps crabs away from both ends
        // of the 0 to 1 range: a draw of 0.5 gives 0.5535.
        crab.Add(new SimpleCrabView(crab.PlaceLook("props/Crab", CrabSize))).Data = new PathFollowerData(
            Track.Lanes, lane, float.Lerp(0.125f, 0.982f, Track.Runtime.Random.NextSingle()), CurrentMissionConfig.crabSpeed);
    }
}

internal sealed class CrabsMission() : RaceInstaller<Mission_1_4>(MissionChapter.Chapter1)
{
    public override LevelHud Hud => RaceHud<VehicleHudLoader>(static () => VehicleHudLoader.Views);

    protected override MissionComponents Components => new VehicleMissionComponents
    {
        Music = ThemeClips.RaceBackground, Vehicle = MakeKart, VictimsIcon = "crab",
        Cinematics = new() { introCinematic = CrabsCinematics.Intro, successCinematic = CrabsCinematics.Retreat, failCinematic = CrabsCinematics.Dance },
    };

    protected override void InstallQuestsBindings() => BindQuest<MadRacingQuest, QuestComponents>("Race", new(), isSilent: true);

    private static VehicleView MakeKart(SceneObject vehicle)
    {
        var kart = vehicle.PlaceLook("props/Kart", 1.25f);
        kart.PlaceRider(new Vector3(0, 0.1f, -0.28f));
        vehicle.Add(new TrackBody(new Vector3(1.2f, 1, 2.2f)));
        // The kart model must have Wheel1 to Wheel4 by these names; the first two get 0.25 and the
        // last two 0.32.
        var view = vehicle.Add(new RacingCarView(kart, [.. Enumerable.Range(1, 4).Select(i => (kart.Require($"Wheel{i}"), i < 3 ? 0.25f : 0.32f))]));
        // CrabsCinematics.Intro ends its camera ride on the same offsets; change them together.
        CameraSmoothFollow.AddTo(view, new Vector3(0, 3.3f, -5.4f), new Vector3(0, 0.7f, 6));
        return view;
    }
}

/// <summary>Smash enough crabs, in a kart that holds together.</summary>
public sealed class MadRacingQuest(SO_QuestConfig config, QuestComponents components, QuestInfrastructure infrastructure, TimeManager time)
    : VehicleQuest(config, components, infrastructure, time)
{
    protected override async Task Race()
    {
        await CountDown();
        Tell("MISSION_1_4_Q4");
        Beside(_ => Lesson());
        await Collected();
    }

    protected override void OnHpChanged()
    {
        base.OnHpChanged();
        // The message is left out once health is gone; above zero, a change in either direction
        // shows it.
        if (Data.Health.Value > 0)
        {
            Tell("MISSION_1_4_Q2");
        }
    }

    private async Task Lesson()
    {
        await Seconds(1);
        // The lane is read after the first second, so steering before then doesn't count: the hint
        // waits for a change from this value.
        var lane = Data.LaneIndex;
        await Teach("MISSION_1_4_Q1", () => Until(() => Data.LaneIndex != lane));
        await Seconds(1);
        await Teach("MISSION_1_4_Q2", () => RealSeconds(2));
        await Seconds(1);
        await Tell("MISSION_1_4_Q3", () => Until(() => Data.Victims.Value > 0));
    }
}
