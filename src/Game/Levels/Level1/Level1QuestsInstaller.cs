/*
 * Registers what the story in the town consists of: the quests of the tutorial, the night and the
 * dummy chapter, each with its texts and hints, then the chapters, their controller and the two
 * skippers. Each quest is bound to its chapter by the first type argument. The skippers compare
 * QuestIndex to decide who is ahead, so the sequence of the quests matters to them.
 */
using GoldenApples.Chapters;
using GoldenApples.Composition;
using GoldenApples.Enemies;
using GoldenApples.Levels.Town;
using static GoldenApples.Chapters.SO_QuestConfig;

namespace GoldenApples.Levels.Level1;

/// <summary>The story in the town: a day, a night, and the wait before the basement.</summary>
public sealed class Level1QuestsInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Single<Day>();
        // One Night serves both NightChapter and DummyChapter, which call different methods of it.
        bind.Single<Night>();
        AddDay(bind);
        AddNight(bind);
        // DummyQuest overrides GetHints and looks up the same text key there, so a change of the
        // key has to be made in both places.
        bind.Quest<DummyChapter, DummyQuest>(Write("Dummy", "CH2_CHECKBASEMENT_DISCR", GreenArrow));
        bind.Chapter<DummyChapter>();
        // Bound under the base type because that is what the skippers ask for in their
        // constructors.
        bind.Single<StoryChaptersController>().As<ChaptersController>();
        // Both skippers are registered together. Each checks for its own chapter type, so the one
        // whose chapter isn't running does nothing.
        bind.Single<TutorialQuestsSkipper>();
        bind.Single<NightQuestsSkipper>();
    }

    private static void AddDay(Bindings bind)
    {
        // The tutorial quests have a title and no hints; their texts are shown by the quests
        // themselves while they play.
        bind.Quest<TutorialChapter, LookAroundQuest>(Write("LookAround", "TUTORIAL_SWIPE"));
        bind.Quest<TutorialChapter, MoveJoystickQuest>(Write("MoveJoystick", "TUTORIAL_JOYSTICK"));
        bind.Quest<TutorialChapter, GatesQuest>(Write("Gates", "TUTOR_OPEN_GATE"));
        bind.Quest<TutorialChapter, BoxQuest>(Write("Box", "TUTOR_TAKE_CRATE"));
        bind.Quest<TutorialChapter, FenceQuest>(Write("Fence", "TUTOR_TO_FENCE"));
        bind.Quest<TutorialChapter, NoiseQuest>(Write("Noise", "TUTORIAL_NOISE"));
        bind.Quest<TutorialChapter, AppleQuest>(Write("Apple", "TUTOR_TAKE_BOTTLE"));
        bind.Quest<TutorialChapter, BreakWindowQuest>(Write("BreakWindow", "TUTOR_WINDOW_QUEST"));
        bind.Quest<TutorialChapter, KeyQuest>(Write("Key", "TUTOR_TAKE_KEY"));
        bind.Quest<TutorialChapter, GateLockQuest>(Write("GateLock", "TUTOR_UNLOCK_GATE"));
        bind.Quest<TutorialChapter, CinamaticWindowQuest>(Write("CinematicWindow", "TUTOR_LOOK_ROOM")).With(new QuestComponents
        {
            // For the rest of the day he stands guard before his house.
            NeighborProperties = new NpcSpawnComponents { path = [TownPlaces.Patrol6, TownPlaces.Patrol7], patrolMode = PatrolMode.Loop },
        });
        bind.Quest<TutorialChapter, ChestQuest>(Write("Chest", "TUTOR_CHEST_OP"));
        bind.Quest<TutorialChapter, MrCaoQuest>(Write("MrCao", "TUTOR_CAO_HELLO"));
        bind.Quest<TutorialChapter, EscapeToHomeQuest>(Write("EscapeToHome", "DAYHINT_ESCAPE_QUEST"));
        bind.Chapter<TutorialChapter>();
    }

    private static void AddNight(Bindings bind)
    {
        // Two written hints come before the arrow here, so this one can't use Guided, which takes
        // a single hint.
        bind.Quest<NightChapter, SneakIntoAHouseQuest>(Write("SneakIntoAHouse", "NIGHT_SNEAK_QUEST", "HINT_QUEST1_1", "HINT_QUEST1_2", GreenArrow));
        // Guided puts the arrow behind the text: HINT_QUEST2_1 first, GreenArrow second. The
        // quests give a target for the last hint, so the arrow has to stay at the end.
        bind.Quest<NightChapter, BrownKeyQuest>(Guided("BrownKey", "NIGHT_BROWN_KEY_QUEST", "HINT_QUEST2_1"));
        bind.Quest<NightChapter, BrownLockQuest>(Guided("BrownLock", "NIGHT_BROWN_LOCK_QUEST", "HINT_QUEST3_1"));
        bind.Quest<NightChapter, SilverKeyQuest>(Guided("SilverKey", "NIGHT_SILVER_KEY_QUEST", "HINT_QUEST4_1"));
        bind.Quest<NightChapter, SilverLockQuest>(Guided("SilverLock", "NIGHT_SILVER_LOCK_QUEST", "HINT_QUEST5_1"));
        bind.Quest<NightChapter, GoldKeyQuest>(Guided("GoldKey", "NIGHT_GOLD_KEY_QUEST", "HINT_QUEST6_1"));
        bind.Quest<NightChapter, GoldLockQuest>(Guided("GoldLock", "NIGHT_GOLD_LOCK_QUEST", "HINT_QUEST7_1"));
        bind.Quest<NightChapter, ElectroGunQuest>(Guided("ElectroGun", "NIGHT_ELECTRO_GUN_QUEST", "HINT_QUEST8_1"));
        bind.Quest<NightChapter, MonitorAlienLockQuest>(Guided("MonitorAlienLock", "NIGHT_MONITOR_LOCK_QUEST", "HINT_QUEST9_1"));
        bind.Quest<NightChapter, PhoneCodeQuest>(Guided("PhoneCode", "NIGHT_PHONE_QUEST", "HINT_QUEST10_1"));
        // The last hint is a text and not the arrow. CodeLockQuest fills in the lock's code
        // through GetHintArguments, and showing that hint counts as knowing the code.
        bind.Quest<NightChapter, CodeLockQuest>(Write("CodeLock", "NIGHT_CODE_LOCK_QUEST", "HINT_QUEST11_1", "HINT_QUEST12"));
        // The closing film is attached here through the quest's components. DummyQuest passes none
        // to the same base class and plays the film itself.
        bind.Quest<NightChapter, BasementDoorQuest>(Guided("BasementDoor", "NIGHT_BASEMENT_QUEST", "HINT_QUEST13_1"))
            .With(new QuestComponents { EndCinematic = BasementCinematic.Make });
        bind.Chapter<NightChapter>();
    }

    /// <summary>A quest whose second hint is the green arrow.</summary>
    private static SO_QuestConfig Guided(string name, string title, string hint) => Write(name, title, hint, GreenArrow);
}
