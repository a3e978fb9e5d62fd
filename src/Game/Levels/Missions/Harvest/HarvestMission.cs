/*
 * Sets up the chase in which the harvester has to catch the neighbour. HarvestMission supplies the
 * HUD, the films and MakeHarvester; Mission_2_3 puts the street things and one running neighbour
 * on the track; FarmerRunnerQuest starts the race at once and ends it when Collected completes.
 * Its hints run alongside, and the race doesn't wait for them.
 */
using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Models;
using Engine.Rendering;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Levels.Missions.Races;
using GoldenApples.Racing;
using GoldenApples.Skins;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Levels.Missions.Harvest;

/// <summary>The neighbour has cut across the field. So does the harvester.</summary>
public sealed class Mission_2_3(IReadOnlyList<Quest> quests, MissionComponents components, MissionInfrastructure infrastructure)
    : VehicleMission(quests, components, infrastructure)
{
    /// <summary>
    /// Lanes count from 0, so this is the second; HarvestCinematics.Begin uses the same index for
    /// its films.
    /// </summary>
    private const int NeighborLane = 1;

    protected override void SpawnBuffers()
    {
        Track.AddStreetThings(CurrentMissionConfig);
        var neighbor = Track.Object.CreateChild("FieldchaserNeighbor");
        var body = neighbor.Scene.PlaceNeighbor(neighbor);
        // The clips come from a model file apart from the body, and RacingNeighborView gets both.
        var legs = body.Add(new ClipPlayer(neighbor.Runtime.LoadModel("models/characters/Clips.glb", "a race").Clips));
        // He can be seen over the wheat and from the other end of the field.
        body.Look().Outline = Palette.Tomato;
        neighbor.Add(new TrackBody(new Vector3(1.4f, 2, 0.8f)));
        // Start and speed come from the mission config, so the chase is tuned there, not here.
        neighbor.Add(new RacingNeighborView(body, legs)).Data =
            new PathFollowerData(Track.Lanes, NeighborLane, CurrentMissionConfig.neighborSpawnPointOnRacing, CurrentMissionConfig.neighborSpeed);
    }
}

internal sealed class HarvestMission() : RaceInstaller<Mission_2_3>(MissionChapter.Chapter2)
{
    public override LevelHud Hud => RaceHud<VehicleHudLoader>(static () => VehicleHudLoader.Views);

    protected override MissionComponents Components => new VehicleMissionComponents
    {
        Music = ThemeClips.RaceBackground, Vehicle = MakeHarvester, VictimsIcon = "human",
        Cinematics = new() { introCinematic = HarvestCinematics.Intro, successCinematic = HarvestCinematics.Bale, failCinematic = HarvestCinematics.Mockery },
    };

    protected override void InstallQuestsBindings() => BindQuest<FarmerRunnerQuest, QuestComponents>("Chase", new(), isSilent: true);

    private static VehicleView MakeHarvester(SceneObject vehicle)
    {
        var harvester = vehicle.PlaceLook("props/Harvester");
        vehicle.Add(new TrackBody(new Vector3(1.9f, 2, 4.6f)));
        // The model must hold Drum and Wheel1 to Wheel4; wheels 1 and 2 get 0.66, 3 and 4 get 0.4.
        var view = vehicle.Add(new HarvesterView(
            harvester, harvester.Require("Drum"), [.. Enumerable.Range(1, 4).Select(i => (harvester.Require($"Wheel{i}"), i < 3 ? 0.66f : 0.4f))]));
        // HarvestCinematics.Intro ends its ride on these same offsets; change both together.
        CameraSmoothFollow.AddTo(view, new Vector3(0, 6.6f, -8.4f), new Vector3(0, 0.6f, 11));
        return view;
    }
}

/// <summary>Catch him before the harvester falls apart.</summary>
public sealed class FarmerRunnerQuest(SO_QuestConfig config, QuestComponents components, QuestInfrastructure infrastructure, TimeManager time)
    : VehicleQuest(config, components, infrastructure, time)
{
    protected override async Task Race()
    {
        Go();
        Beside(_ => Lesson());
        await Collected();
    }

    private async Task Lesson()
    {
        // Tell isn't awaited here, so the 3 seconds run from the moment the first hint is given.
        Tell("MISSION_2_3_Q2");
        await Seconds(3);
        Tell("MISSION_2_3_Q1");
    }
}
