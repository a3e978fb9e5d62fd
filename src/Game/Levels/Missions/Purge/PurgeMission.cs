/*
 * Sets up a chapter 3 mission of five quests: a spy zone, a vending machine with a pipes
 * mini-game, the item it gives out, a toilet and a soup. PurgeMission hands its base class the
 * HUD, music, films and quest bindings, and prepares the props in Furnish. The quests reach those
 * props by the names in PurgePlaces. Mission_3_2 adds one thing to a plain mission: a report when
 * the chapter fails during the pipes quest.
 */
using System.Numerics;
using Engine.Models;
using Engine.Rendering;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Hud;
using GoldenApples.Levels.Town;
using GoldenApples.Services;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Missions.Purge;

/// <summary>His soup is missing something, and so is his bathroom.</summary>
public sealed class Mission_3_2(IReadOnlyList<Quest> quests, MissionComponents components, MissionInfrastructure infrastructure)
    : Mission(quests, components, infrastructure)
{
    public override void FailChapter()
    {
        // Checked before the base method runs, which may change the current quest. A win is
        // reported by the quest itself, so only the failure is left for here.
        if (CurrentQuest is InteractWithPurgeVeldingAutomat pipes)
        {
            Infrastructure.ProgressAnalytics.ReportQuestMiniGamePipes(ProgressionStatus.Fail, pipes, "TimeOff");
        }

        base.FailChapter();
    }
}

internal sealed class PurgeMission() : MissionInstaller<Mission_3_2>(MissionChapter.Chapter3)
{
    internal static readonly ParticleStyle Fountain = new()
    {
        Shape = ParticleShape.Drop, Rate = 160, Loops = true, Life = new(0.5f, 0.9f), Speed = new(3, 5), Spread = 22, Pull = new Vector3(0, -9, 0),
        Size = new(0.08f, 0.04f), Start = new Color(0.8f, 0.93f, 1, 0.9f),
    };

    /// <summary>
    /// The pipes window is added to the usual views because the Automat quest opens it and waits on
    /// it.
    /// </summary>
    public override LevelHud Hud => HudOf<HudLoaderMission>(static () => [.. HudLoaderMission.Views, new MinigamePipesWindowView()]);

    protected override MissionComponents Components => new()
    {
        mainHintKey = MainHint, Music = ThemeClips.MissionTheme_3,
        doors = new() { doorsToUnlock = [TownPlaces.GateLeft] },
        Cinematics = new() { introCinematic = PurgeCinematics.Intro, successCinematic = PurgeCinematics.Occupied },
    };

    public override void Furnish(PlacedModel things, PlacedModel town)
    {
        var geyser = things.Require(PurgePlaces.Geyser);
        geyser.Add(new Particles(Fountain));
        // Hidden until the Toilet quest, whose stage property names this same object, fires its
        // Custom trigger after a successful pull.
        geyser.Active = false;
    }

    protected override void InstallQuestsBindings()
    {
        BindQuest<GetIntoZoneQuest, GetIntoZoneComponents>("Spy", new() { ZoneTrigger = PurgePlaces.KitchenWindowZone }, isPraised: true);
        BindQuest<InteractWithPurgeVeldingAutomat, InteractWithObjectComponents>("Automat", new()
        {
            Interactable = PurgePlaces.Automat, HighlightAtQuestStart = true,
        });
        // The item is spawned inactive and shown when this quest plays, so the tray looks empty
        // before the machine has worked.
        BindQuest<PickupRequiredBackPackItemUnsubscribeQuest, PickupBackpackItemComponents>("Purge", new()
        {
            ItemType = ItemType.Purge, SpawnPoint = PurgePlaces.Tray, HighlightAtQuestStart = true,
        });
        BindQuest<BrokeToiletQuest, InteractWithObjectComponents>("Toilet", new()
        {
            Interactable = PurgePlaces.FlushChain, HighlightAtQuestStart = true, InteractSound = Clips.FallWater,
            StageProperties = [new(PurgePlaces.Geyser, StagePropertyActivationTrigger.Custom, StagePropertyActivationTrigger.None)],
        }, isPraised: true);
        BindQuest<InteractWithObjectAndRemoveItemQuest, InteractWithObjectComponents>("Soup", new()
        {
            Interactable = PurgePlaces.Soup, HighlightAtQuestStart = true, InteractSound = Clips.OilSpill,
        });
    }
}
