/*
 * Sets up mission 4-3, a night race on a broom along several lanes. BroomMission reads the track
 * from the model, draws a glowing line along the lanes, builds the broom with its rider and names
 * the films for winning and losing. Mission_4_3 hangs spheres, balloons and rings on the lanes,
 * with strengths and durations taken from the mission's config. TheNightFlight runs the race until
 * Collected completes, tells the player what to do on the way, and keeps Report empty so that
 * nothing is reported.
 */
using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Models;
using Engine.Rendering;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Levels.Missions.Races;
using GoldenApples.Racing;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Levels.Missions.Broom;

/// <summary>The town sleeps, and over its roofs hang golden rings.</summary>
public sealed class Mission_4_3(IReadOnlyList<Quest> quests, MissionComponents components, MissionInfrastructure infrastructure)
    : VehicleMission(quests, components, infrastructure)
{
    /// <summary>
    /// These counts hold per lane, and Spheres counts for red and green separately: 3 red, 3 green,
    /// 5 balloons and 4 rings make 15 things on a lane, 45 on three.
    /// </summary>
    private const int Spheres = 3;
    private const int Balloons = 5;
    private const int Rings = 4;

    private static readonly Vector3 SphereRoom = new(1.4f, 2, 1), BalloonRoom = new(1.4f, 3, 1), RingRoom = new(2.6f, 3.2f, 0.8f);

    private static readonly Color BalloonShine = new(0.22f, 0.05f, 0.04f), RingShine = new(0.5f, 0.33f, 0.06f);

    private static readonly ParticleStyle Shreds = new()
    {
        Shape = ParticleShape.Leaf, Burst = 30, Life = new Vector2(0.5f, 1.2f), Speed = new Vector2(2, 7), Spread = 180, Pull = new Vector3(0, -6, 0), Drag = 1.5f,
        Size = new Vector2(0.28f, 0.12f), Turning = 500, Start = Palette.Tomato, End = Palette.Tomato,
    };

    protected override void SpawnBuffers()
    {
        var config = CurrentMissionConfig;
        for (var lane = 0; lane < Track.Lanes.Count; lane++)
        {
            for (var i = 0; i < Spheres; i++)
            {
                // Red slows and green speeds up, with separate multipliers but one shared duration
                // from the config. Black as shine adds no light of its own to the spheres.
                Float("SimpleRedSphere", "RedSphere", lane, SphereRoom, 1.8f, Color.Black).Add(new SpeedDebufferView(config.decreaseSpeedMultiplier, config.boosterTimeDuration, Clips.RedSphere));
                Float("SimpleGreenSphere", "GreenSphere", lane, SphereRoom, 1.8f, Color.Black).Add(new SpeedBoosterView(config.speedUpMultiplier, config.boosterTimeDuration, Clips.GreenSphere));
            }

            for (var i = 0; i < Balloons; i++)
            {
                // The balloon is added with blocks set, unlike the spheres and rings, which keep
                // the default of false.
                var balloon = Float("SimpleSkyBalloon", "SkyBalloon", lane, BalloonRoom, 1.7f, BalloonShine, blocks: true);
                balloon.Add(new SimpleObstacleView(balloon.Children[0], Shreds, Clips.BaloonHit));
            }

            for (var i = 0; i < Rings; i++)
            {
                var ring = Float("GoldenRing", "GoldenRing", lane, RingRoom, 1.5f, RingShine);
                ring.Add(new GoldenRingView(ring.Children[0]));
            }
        }
    }

    /// <summary>
    /// Shared recipe for everything that hangs over a lane. It relies on AddThing giving the thing
    /// a first child, and callers use that same child for their views.
    /// </summary>
    private SceneObject Float(string name, string prop, int lane, Vector3 room, float scale, Color shine, bool blocks = false)
    {
        var thing = Track.AddThing(name, $"props/{prop}", lane, room, scale, blocks);
        // The floating goes on the child, so that the thing itself keeps its place on the lane.
        thing.Children[0].Add(new FloatingObject());
        // So that nobody meets it unseen in the dark.
        thing.Look().Shine = shine;
        return thing;
    }
}

internal sealed class BroomMission() : RaceInstaller<Mission_4_3>(MissionChapter.Chapter4, isNight: true)
{
    /// <summary>
    /// Entry i belongs to lane i, and its tone is also what the track is read with. There must be
    /// at least as many entries as lanes, or Furnish runs past the end.
    /// </summary>
    private static readonly (Tone Tone, Color Color)[] Lines = [(Tone.Tomato, Palette.Tomato), (Tone.Apple, Palette.Apple), (Tone.Sky, Palette.Sky)];

    public override LevelHud Hud => RaceHud<VehicleHudLoader>(static () => VehicleHudLoader.Views);

    protected override MissionComponents Components => new VehicleMissionComponents
    {
        Music = ThemeClips.BackgroundWizard, Vehicle = MakeBroom, VictimsIcon = "ring",
        Cinematics = new() { introCinematic = BroomCinematics.Intro, successCinematic = BroomCinematics.Roof, failCinematic = BroomCinematics.Chimney },
    };

    public override void Furnish(PlacedModel things, PlacedModel town)
    {
        var track = RacingHolder.Read(things, [.. Lines.Select(static line => line.Tone)]);
        for (var i = 0; i < track.Lanes.Count; i++)
        {
            // The beam hangs under the track object, so it goes along when the ending films hide
            // the race. Half transparency keeps it from covering the roofs.
            var (lane, line) = (track.Lanes[i], track.Object.CreateChild("Line").Add(new Beam { Width = 0.09f, StartColor = Lines[i].Color.WithAlpha(0.5f), EndColor = Lines[i].Color.WithAlpha(0.5f) }));
            // Takes one point more than the lane's Count: a Count of 3 gives the places 0, 1, 2
            // and 3, so the line reaches the far end. It runs 0.9 below the lane, under the flyer.
            line.SetPoints([.. Enumerable.Range(0, lane.Count + 1).Select(place => lane.PointAt(place) - new Vector3(0, 0.9f, 0))]);
        }
    }

    protected override void InstallQuestsBindings() => BindQuest<TheNightFlight, QuestComponents>("Flight", new(), isSilent: true);

    /// <summary>
    /// Broom and boy hang under a body of their own, which BroomView gets apart from the vehicle,
    /// while TrackBody and the camera belong to the vehicle itself.
    /// </summary>
    private static VehicleView MakeBroom(SceneObject vehicle)
    {
        var body = vehicle.CreateChild("Body");
        body.PlaceLook("props/FlyingBroom", 1.3f);
        var boy = body.PlaceLook("characters/Player");
        boy.LocalPosition = new Vector3(0, 0.05f, -0.1f);
        var rider = boy.Add(new Animator(BroomView.Poses(), vehicle.Runtime.LoadModel(CharacterSkin.ClipsFile, "a race").Clips));
        vehicle.Add(new TrackBody(new Vector3(1, 1.4f, 2)));
        var view = vehicle.Add(new BroomView(body, rider));
        // The Intro film ends on a view with these same two offsets and stays open, so changing
        // them here alone makes the picture jump when play begins.
        CameraSmoothFollow.AddTo(view, new Vector3(0, 2.5f, -6), new Vector3(0, 0.6f, 8));
        return view;
    }
}

/// <summary>Fly through enough golden rings.</summary>
public sealed class TheNightFlight(SO_QuestConfig config, QuestComponents components, QuestInfrastructure infrastructure, TimeManager time)
    : VehicleQuest(config, components, infrastructure, time)
{
    /// <summary>
    /// Set at the first warning and not reset, so one flight warns once at most.
    /// </summary>
    private bool _isWarned;

    /// <summary>What happens by night stays there.</summary>
    public override void Report(ProgressionStatus status)
    {
    }

    protected override async Task Race()
    {
        Go();
        // The lesson runs beside the race and isn't awaited, so its pauses hold up neither the
        // flight nor its end.
        Beside(_ => Lesson());
        await Collected();
    }

    protected override void OnHpChanged()
    {
        base.OnHpChanged();
        // The change that takes the last health stays silent, as there is nothing left to warn
        // about. Going from 3 to 2 warns, from 2 to 1 no longer does.
        if (!_isWarned && Data.Health.Value > 0)
        {
            _isWarned = true;
            Tell("MISSION_4_3_Q2");
        }
    }

    /// <summary>
    /// Speaks at 2 and at 5.4 seconds. It doesn't touch _isWarned, so the first loss of health can
    /// still bring the second text again.
    /// </summary>
    private async Task Lesson()
    {
        await Seconds(2);
        Tell("MISSION_4_3_Q3");
        await Seconds(3.4f);
        Tell("MISSION_4_3_Q2");
    }
}
