/*
 * Keeps one installer for each mission and makes the chapter cards out of them. Chapters takes the
 * card of each installer in All and sorts it under the chapter it names, keeping the order of the
 * list. A mission whose chapter isn't among the four written there would be in All but on no
 * chapter card. The installers here are shared, and MissionInstaller.Begin makes a shallow copy
 * for a single visit.
 */
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Levels.Missions.Balloons;
using GoldenApples.Levels.Missions.Barbecue;
using GoldenApples.Levels.Missions.Birthday;
using GoldenApples.Levels.Missions.Broadcast;
using GoldenApples.Levels.Missions.Broom;
using GoldenApples.Levels.Missions.Cauldron;
using GoldenApples.Levels.Missions.Coffin;
using GoldenApples.Levels.Missions.Crabs;
using GoldenApples.Levels.Missions.Fireworks;
using GoldenApples.Levels.Missions.Harvest;
using GoldenApples.Levels.Missions.Haunted;
using GoldenApples.Levels.Missions.Hay;
using GoldenApples.Levels.Missions.Ladder;
using GoldenApples.Levels.Missions.Parcels;
using GoldenApples.Levels.Missions.Piranha;
using GoldenApples.Levels.Missions.Purge;
using GoldenApples.Levels.Missions.Rink;
using GoldenApples.Levels.Missions.Scooters;
using GoldenApples.Levels.Missions.Tractor;
using GoldenApples.Levels.Missions.Zombies;

namespace GoldenApples.Levels.Missions;

/// <summary>Every mission there is, in playing order. A new one is a new line here.</summary>
public static class MissionBook
{
    /// <summary>
    /// Must stand above Chapters: static fields are set from top to bottom, and Chapters reads this
    /// one while it is being set. The other way round it would find null and the class would fail
    /// to load. The order of lines also decides the order of the cards within a chapter.
    /// </summary>
    public static readonly IReadOnlyList<MissionInstaller> All =
    [
        new BalloonsMission(),
        new ParcelsMission(),
        new BroadcastMission(),
        new CrabsMission(),
        new RinkMission(),
        new HayMission(),
        new TractorMission(),
        new HarvestMission(),
        new ZombiesMission(),
        new BirthdayMission(),
        new PiranhaMission(),
        new PurgeMission(),
        new ScootersMission(),
        new BarbecueMission(),
        new FireworksMission(),
        new HauntedMission(),
        new LadderMission(),
        new BroomMission(),
        new CoffinMission(),
        new CauldronMission(),
    ];

    /// <summary>The cards of the chapters, with those of their missions.</summary>
    public static readonly IReadOnlyList<SO_ChapterCardData> Chapters =
    [
        .. ((MissionChapter[])[MissionChapter.Chapter1, MissionChapter.Chapter2, MissionChapter.Chapter3, MissionChapter.Chapter4]).Select(chapter => new SO_ChapterCardData
        {
            Chapter = chapter, ChapterImage = $"ui/missions/{chapter}.jpg", TitleKey = $"CHAPTER_{(int)chapter + 1}_TITLE",
            Missions = [.. All.Select(static mission => mission.Card).Where(card => card.Chapter == chapter)],
        }),
    ];
}
