/*
 * Builds a boss fight on a ring of rails and binds what it needs. Furnish puts the player on a
 * wagon that follows the rails and makes the boss from colliders; it has to run before BindQuests,
 * which hands both on. BossFight then starts them with one shared tuning, opens the fight's
 * windows and listens for the boss's death to report the result.
 */
using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Physics;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Hud;
using GoldenApples.Services;
using GoldenApples.Shooter;
using GoldenApples.Sound;
using GoldenApples.Ui;
using static GoldenApples.Levels.Yard.PlaygroundPlaces;

namespace GoldenApples.Levels.Yard;

/// <summary>A wagon that goes round and round, and somebody who runs after it.</summary>
public sealed class BossGame : YardGame
{
    private PlayerBoss _player = null!;
    private NeighborBoss _boss = null!;

    public override IReadOnlyList<ScenarioViewPoolObject> Windows => HudLoaderBossFight.Views;

    public override void Furnish(PlacedModel things)
    {
        var scene = things.Root.Scene;
        // Takes only names with a digit after "Rail", so "RailPost" is left out, and what follows
        // must be a whole number. Sorting is by number because the order of points makes the way:
        // as text, Rail10 would come before Rail2.
        var path = new ClosedWay([.. things.Objects.Select(static part => part.Object).Where(static part => part.Name.StartsWith("Rail", StringComparison.Ordinal) && char.IsDigit(part.Name[4]))
            .OrderBy(static part => int.Parse(part.Name[4..])).Select(static part => part.Position)]);
        var wagon = things.Require(BossWagon);
        _player = Rider.AddTo(wagon, path, new Vector3(0, 2.3f, 0));
        // The boss comes from behind.
        _player.Rider.Seat.LocalRotation = Turn.Yaw(180);
        var tub = things.Require(BossTub);
        tub.SetParent(wagon, keepWorldPose: false);
        // Measured from the wagon, so the parent has to be set first; the tub then rides along.
        tub.LocalPosition = new Vector3(0, 0.75f, -0.7f);
        tub.Add(new SphereCollider { Radius = 0.45f, Center = new Vector3(0, 0.35f, 0), ShapesGround = false });
        tub.Add(new BarrelOfMissiles());
        // The body's capsule sits on the boss itself, while head and legs are children handed to
        // him separately. The head's ball reaches from 1.39 to 2.11 above his feet, the legs' from
        // 0 to 0.8.
        _boss = scene.Assemble(() =>
        {
            var boss = scene.Create(nameof(NeighborBoss));
            boss.Add(new Body { IsKinematic = true, UseGravity = false });
            boss.Add(new CapsuleCollider { Radius = 0.42f, Height = 0.9f, Center = new(0, 1.05f, 0), ShapesGround = false });
            var head = boss.CreateChild("BossHead").Add(new SphereCollider { Radius = 0.36f, Center = new(0, 1.75f, 0), ShapesGround = false });
            var legs = boss.CreateChild("BossLegs").Add(new SphereCollider { Radius = 0.4f, Center = new(0, 0.4f, 0), ShapesGround = false });
            return boss.Add(new NeighborBoss(_player, head, legs));
        });
    }

    protected override void BindQuests()
    {
        Bind.Instance(_player);
        Bind.Instance(_boss);
        // Each missile template is bound as its own instance, next to the two fighters.
        foreach (var missile in Missile.Templates)
        {
            Bind.Instance(missile);
        }

        Bind.Single<HudLoaderBossFight>();
        Bind.Single<ShootsStatistic>();
        // Name fills the plain string in BossFight's constructor; the other arguments are types to
        // be resolved.
        Bind.Single<BossFight>().With(Name);
        Quest<ReloadWeaponTutorialQuest, ReloadWeaponTutorialComponents>("Reload", "BOSS_RELOAD", new() { ReloadFinishTrigger = ReloadFinishTrigger.Reloaded });
        Quest<KillNeighborBossQuest, QuestComponents>("Boss", "BOSS_FIGHT", new());
    }

    /// <summary>Puts both in their places, and reports how the fight was won.</summary>
    private sealed class BossFight(
        string name,
        PlayerBoss player,
        NeighborBoss boss,
        IAudioSystem audioSystem,
        IWindowHandler windowHandler,
        HudLoaderRegular walking,
        HudLoaderBossFight hud,
        ShootsStatistic shots,
        ProgressAnalytics analytics) : IInitializable
    {
        /// <summary>
        /// The numbers hang together: the boss gains 3.4 - 2.6 = 0.8 on the player, so from a
        /// distance of 8 he is within the 2.6 of his first attack after 6.75 seconds, if nothing
        /// changes either speed. The health triggers, 11 and 5, must lie below his full health of
        /// 16.
        /// </summary>
        private static readonly MissionConfig Tuning = new()
        {
            playerSpeed = 2.6f, playerHealth = 8, cameraFreeHorizontalMovement = true, cameraVerticalAngle = 130,
            playerAttack = new() { cooldown = 0.5f, damage = 1, missileSpeed = 17, reloadDuration = 1, clipSize = 8 },
            neighborStartDistance = 8, neighborSpeed = 3.4f, neighborHealth = 16,
            neighborAttack1 = new() { distance = 2.6f, damage = 2, stunLockDuration = 5, stunsCount = 3 },
            neighborAttack2 = new() { speedMultiplier = 1.6f, damage = 1, healthTriggers = [11, 5], speedModifiers = [0, 15] },
            neighborAttack3 = new() { delay = 2, damage = 1, throwSpeed = 12 },
        };

        public void Initialize()
        {
            // Both fighters get their tuning before anything subscribes to them or the HUD opens,
            // so nothing here sees them without health.
            player.Initialize(Tuning, audioSystem);
            boss.Initialize(Tuning);
            player.Attacked += shots.OnPlayerShoot;
            boss.CurrentHealthChanged += Report;
            // Nobody walks here, or has a hand free.
            walking.CloseHud();
            windowHandler.OpenWindow(WindowType.HudTopBar);
            windowHandler.OpenWindow(WindowType.TouchPad);
            hud.OpenHud();
        }

        /// <summary>
        /// Called whenever the boss's health changes, but silent while he lives, so a lost fight
        /// sends nothing from here. The player's health is what is left at that moment.
        /// </summary>
        private void Report()
        {
            if (!boss.IsAlive)
            {
                analytics.ReportShootsStatistics(name, shots);
                analytics.ReportPlayerStatistics(name, player.CurrentHealth);
            }
        }
    }
}
