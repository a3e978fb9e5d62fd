/*
 * Sets up the haunted house mission: its HUD, its films, the things that lie about and its eleven
 * quests. The installer binds one ScareController and one BehaviourNeighbour4_1, which the quests
 * and the scare bar take through their constructors and so share. Furnish readies the scene,
 * InstallQuestsBindings describes each quest by the names of model parts, and the mission itself
 * only opens the scare bar once the chapter has started.
 */
using Engine.Models;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Hud;
using GoldenApples.Levels.Town;
using GoldenApples.Player;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Missions.Haunted;

/// <summary>The neighbour doesn't believe in ghosts. There are eleven steps to that.</summary>
public sealed class Mission_4_1(IReadOnlyList<Quest> quests, MissionComponents components, MissionInfrastructure infrastructure)
    : Mission(quests, components, infrastructure)
{
    public override void StartChapter()
    {
        base.StartChapter();
        Infrastructure.WindowHandler.OpenWindow(WindowType.HudScareProgress);
    }
}

internal sealed class HauntedMission() : MissionInstaller<Mission_4_1>(MissionChapter.Chapter4, isNight: true)
{
    /// <summary>
    /// Extends the common mission HUD in two places: one more view in the list, and a Bind that
    /// first runs the old one. The lambda calls Bind on the captured hud and not on the copy that
    /// "with" returns, so it doesn't call itself.
    /// </summary>
    public override LevelHud Hud
    {
        get
        {
            var hud = HudOf<HudLoaderMission>(static () => [.. HudLoaderMission.Views, new HudScareProgressView()]);
            return hud with
            {
                Bind = bind =>
                {
                    hud.Bind(bind);
                    bind.Single<ScareController>();
                    bind.Single<BehaviourNeighbour4_1>();
                },
            };
        }
    }

    protected override MissionComponents Components => new()
    {
        mainHintKey = MainHint, Music = ThemeClips.MissionTheme_4, IsPolicemanStrict = true,
        doors = new() { doorsToUnlock = [TownPlaces.GateLeft] },
        Cinematics = new() { introCinematic = HauntedCinematics.Intro, successCinematic = HauntedCinematics.Boo },
    };

    /// <summary>
    /// Runs over the placed model before anything is hung up. The head, body and legs on the hanger
    /// start inactive, because the hanger quest takes an inactive part for one that is still
    /// missing; left active, it would count as hung already.
    /// </summary>
    public override void Furnish(PlacedModel things, PlacedModel town)
    {
        var scene = things.Root.Scene;
        foreach (var part in (string[])[HauntedPlaces.HeadOn, HauntedPlaces.BodyOn, HauntedPlaces.LegsOn])
        {
            things.Require(part).Active = false;
        }

        scene.PlaceItem("Brick", things.Require(HauntedPlaces.BrickSpot).Position, 20);
        scene.PlaceItem("Boot", things.Require(HauntedPlaces.BootSpot).Position, 50);
        // It hunts mice in his hall tonight.
        var place = things.Require(HauntedPlaces.CatSpot);
        scene.OfType<AlienCat>().First().Object.Place(place.Position, place.Rotation);
    }

    /// <summary>
    /// Five quests raise the scare: Glass, Cat, Camera, Water and Light. At 20 each they come to
    /// exactly 100, the maximum, so adding or dropping one means changing SCARE_VALUE as well. The
    /// same five are the praised ones.
    /// </summary>
    protected override void InstallQuestsBindings()
    {
        BindQuest<GetIntoZoneQuest, GetIntoZoneComponents>("Enter", new() { ZoneTrigger = HauntedPlaces.HauntZone, Way = TownPlaces.FrontDoor });
        BindQuest<BrokeGlassQuest, QuestComponents>("Glass", new(), isPraised: true);
        BindQuest<MakeVoiceCat, QuestComponents>("Cat", new(), isPraised: true);
        BindQuest<MakeActiveCameraQuest, QuestComponents>("Camera", new(), isPraised: true);
        BindQuest<InteractWithWaterTap, InteractWithWaterTapComponents>("Water", new()
        {
            Interactable = HauntedPlaces.Tap, Valve = HauntedPlaces.TapWheel, HighlightAtQuestStart = true, InteractSound = Clips.RotateValve,
        }, isPraised: true);
        Find("Head", ItemType.HeadScarecrow, HauntedPlaces.HeadSpot);
        Find("Body", ItemType.BodyScarecrow, HauntedPlaces.BodySpot);
        Find("Legs", ItemType.LegsScarecrow, HauntedPlaces.LegsSpot);
        // Parts links each item in the inventory to the model part that appears for it, so its
        // three kinds have to match the three Find quests above. The zone and the patrol points go
        // on to BehaviourNeighbour4_1, which puts the neighbour at the first point.
        BindQuest<InteractWithCoatHangerQuest, InteractWithCoatHangerComponents>("Hang", new()
        {
            Interactable = HauntedPlaces.Hanger, RoomZoneTrigger = HauntedPlaces.HallZone, RoomPatrolPoints = [HauntedPlaces.Haunt1, HauntedPlaces.Haunt2],
            Parts = new Dictionary<ItemType, string>
            {
                [ItemType.HeadScarecrow] = HauntedPlaces.HeadOn, [ItemType.LegsScarecrow] = HauntedPlaces.LegsOn, [ItemType.BodyScarecrow] = HauntedPlaces.BodyOn,
            },
        });
        BindQuest<InteractWithLeversQuest, InteractWithObjectComponents>("Light", new()
        {
            Interactable = HauntedPlaces.Fuses, HighlightAtQuestStart = true, InteractSound = Clips.InteractLever,
        }, isPraised: true);
        BindQuest<GetIntoZoneQuest, GetIntoZoneComponents>("Home", new() { ZoneTrigger = HauntedPlaces.BedZone });
    }

    /// <summary>
    /// Binds one search for a scarecrow part. LastUse names the quest that uses the part up: the
    /// mission's name followed by "Hang", the name bound above.
    /// </summary>
    private void Find(string name, ItemType kind, string place) => BindQuest<PickupRequiredBackPackItemQuest, PickupBackpackItemComponents>(
        name, new() { ItemType = kind, SpawnPoint = place, HighlightAtQuestStart = true, LastUse = "Mission_4_1Hang" });
}
