/*
 * Sets up and runs the train mission. BalloonsMission.Furnish makes the placed wagon the player's
 * ride, fits tubs and locomotive to it and keeps the PlayerBoss in _player; InstallQuestsBindings
 * then binds that object, so Furnish has to run first. Mission_1_1 gives the player and the rage
 * controller their values in StartChapter and makes a Bystander of everybody in town. Their hits
 * come back through CountHit, and FinishChapter reports the collected statistics and stops the
 * train.
 */
using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Physics;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Services;
using GoldenApples.Shooter;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Levels.Missions.Balloons;

/// <summary>A locomotive, a wagon full of water balloons, and a town that is far too dry.</summary>
public sealed class Mission_1_1(
    IReadOnlyList<Quest> quests,
    MissionComponents components,
    MissionInfrastructure infrastructure,
    PlayerBoss player,
    RageController rageController,
    ShootsStatistic shootsStatistic,
    ViewPool viewPool)
    : Mission(quests, components, infrastructure)
{
    /// <summary>There is nobody who could catch a train.</summary>
    public override bool NeedRebornPopup => false;

    /// <summary>
    /// The player and the rage controller get their values from the mission's config before
    /// base.StartChapter is called, so that the chapter does not begin with either of them
    /// unprepared.
    /// </summary>
    public override void StartChapter()
    {
        player.Initialize(CurrentMissionConfig, Infrastructure.AudioSystem);
        player.Attacked += shootsStatistic.OnPlayerShoot;
        rageController.Initialize(CurrentMissionConfig.maxRage, CurrentMissionConfig.rageDecreaseSpeed, CurrentMissionConfig.hitRage);
        var scene = Infrastructure.Scene;
        scene.Assemble(() =>
        {
            // The matches are copied into an array first, because the loop adds components to the
            // same scene and could otherwise disturb the search it is walking through.
            foreach (var somebody in scene.OfType<Component>().Where(static part => part is Npc or BaseAI).ToArray())
            {
                somebody.Object.Add(new Bystander(player, viewPool, CountHit));
                // Everybody found gets a Bystander and can be counted as hit, but only these three
                // kinds get a pointer as well.
                if (somebody is MrCao or Policeman or Neighbor)
                {
                    HintPointer.AddTo(somebody.Object);
                }
            }
        });
        base.StartChapter();
    }

    protected override void OnQuestFinished(Quest finishedQuest)
    {
        // The mission theme is set when the tutorial hit is done; other quests go straight on to
        // the base class.
        if (finishedQuest is HitNpcWithWaterBalloonTutorialQuest)
        {
            SetChapterMusic(ThemeClips.MissionTheme_1_1);
        }

        base.OnQuestFinished(finishedQuest);
    }

    protected override void FinishChapter()
    {
        base.FinishChapter();
        Infrastructure.ProgressAnalytics.ReportShootsStatistics(ChapterName, shootsStatistic);
        // The train would otherwise keep the movement flag it had, and could roll on after the
        // chapter is over.
        player.IsMovementAllowed = false;
    }

    /// <summary>
    /// Each Bystander gets this as its callback. A hit counts for the named person in the
    /// statistics and also feeds the rage controller; shots are counted separately, through
    /// player.Attacked.
    /// </summary>
    private void CountHit(string name)
    {
        shootsStatistic.OnMissileHitNpc(name);
        rageController.OnNpcHit();
    }
}

internal sealed class BalloonsMission() : MissionInstaller<Mission_1_1>(MissionChapter.Chapter1)
{
    // From the middle of the wagon, along the rails, and up.
    private const float LocomotiveAhead = 3.05f;
    private const float Eyes = 2.3f;
    private const float TubHeight = 0.75f;
    private const float TubAhead = 0.7f;

    /// <summary>
    /// Null until Furnish has filled it. The null! only quiets the compiler, so an earlier
    /// InstallQuestsBindings would bind a null.
    /// </summary>
    private PlayerBoss _player = null!;

    public override LevelHud Hud => PlainHudOf<HudLoaderWaterHooligan>(static () => HudLoaderWaterHooligan.Views);

    protected override MissionComponents Components => new()
    {
        neighbor = new() { spawnPoint = BalloonsPlaces.GatePost1, path = [BalloonsPlaces.GatePost1, BalloonsPlaces.GatePost2] },
        Cinematics = new() { introCinematic = BalloonsCinematics.Intro, successCinematic = BalloonsCinematics.Escape, failCinematic = BalloonsCinematics.Revenge },
        policeman = new() { spawnPoint = BalloonsPlaces.PoliceBeat1, path = [BalloonsPlaces.PoliceBeat1, BalloonsPlaces.PoliceBeat2] },
    };

    /// <summary>
    /// Each Place call goes on from what the one before returned, so callers have to use the result
    /// and not the argument they passed in.
    /// </summary>
    public override LevelDifficultySpawnData Cast(LevelDifficultySpawnData everybody, PlacedModel things) => everybody
        .Place(TownCast.Brancy, things.Require(BalloonsPlaces.BrancyPlace))
        .Place(TownCast.Mery, things.Require(BalloonsPlaces.MaryPlace))
        .Place(TownCast.Agata, things.Require(BalloonsPlaces.AgataPlace))
        .Place(TownCast.Piter, things.Require(BalloonsPlaces.PiterPlace));

    public override void Furnish(PlacedModel things, PlacedModel town)
    {
        ClearStreet(town);
        // Takes Rail1, Rail2 and so on up to the first name that is not found, so no count has to
        // be kept. If Rail7 were missing, the way would close after Rail6, whatever came later.
        // The order of the numbers is the order of the way.
        var path = new ClosedWay([.. Enumerable.Range(1, int.MaxValue).Select(i => things.Find($"Rail{i}")).TakeWhile(static rail => rail is not null).Select(static rail => rail!.Position)]);
        var wagon = things.Require(BalloonsPlaces.Wagon);
        _player = Rider.AddTo(wagon, path, new Vector3(0, Eyes, 0));
        // The tubs become children of the wagon and only then get their local position: 0.75 up,
        // and 0.7 ahead of or behind its middle. Where they stood in the model therefore does not
        // matter.
        foreach (var (name, ahead) in ((string, float)[])[(BalloonsPlaces.TubAhead, TubAhead), (BalloonsPlaces.TubBehind, -TubAhead)])
        {
            var tub = things.Require(name);
            tub.SetParent(wagon, keepWorldPose: false);
            tub.LocalPosition = new Vector3(0, TubHeight, ahead);
            tub.Add(new SphereCollider { Radius = 0.45f, Center = new Vector3(0, 0.35f, 0), ShapesGround = false });
            tub.Add(new BarrelOfMissiles());
        }

        (SceneObject, float) Axle(string name) => (things.Require(name), things.Require(name).LocalPosition.Y);
        // Needs _player, so it comes after Rider.AddTo. Each axle is passed with its own local
        // height, read from the model at this moment, so a changed model needs no new numbers
        // here.
        things.Require(BalloonsPlaces.Locomotive).Add(new Locomotive(
            _player,
            LocomotiveAhead,
            [Axle(BalloonsPlaces.Axle1), Axle(BalloonsPlaces.Axle2), Axle(BalloonsPlaces.Axle3), Axle(BalloonsPlaces.Axle4), Axle(BalloonsPlaces.Axle5)],
            [things.Require(BalloonsPlaces.RodLeft), things.Require(BalloonsPlaces.RodRight)],
            things.Require(BalloonsPlaces.Chimney)));
    }

    protected override void InstallQuestsBindings()
    {
        Bind.Instance(_player);
        Bind.Single<RageController>();
        Bind.Single<ShootsStatistic>();
        foreach (var missile in Missile.Templates)
        {
            Bind.Instance(missile);
        }

        BindQuest<InteractWithLocomotiveQuest, QuestComponents>("Board", new(), hints: 0);
        // This quest and the next belong together: the train goes to BrancyStop, and the hit is
        // asked of Brancy, whom Cast puts at BrancyPlace. Move one and the others may have to
        // follow.
        BindQuest<AutoMoveLocomotiveQuest, AutoMoveLocomotiveComponents>("Ride", new() { Destination = BalloonsPlaces.BrancyStop }, hints: 0);
        BindQuest<HitNpcWithWaterBalloonTutorialQuest, HitNpcWithWaterBalloonTutorialComponents>("Hit", new() { Npc = TownCast.Brancy.Name }, hints: 0);
        BindQuest<EnrageNpcsQuest, QuestComponents>("Enrage", new(), hints: 0);
    }
}
