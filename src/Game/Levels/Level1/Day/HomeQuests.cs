/*
 * Runs the last errands of the day: the chest, a talk with MrCao and the way home. Each Play puts
 * up its hints, then waits for a condition that is read from the world, and is over when its task
 * completes. The last one also stages the ending, with a film that runs on into the dark.
 */
using Engine;
using GoldenApples.Chapters;
using GoldenApples.Controls;
using GoldenApples.Enemies;
using GoldenApples.Services;
using GoldenApples.World;
using static GoldenApples.Levels.Town.TownPlaces;

namespace GoldenApples.Levels.Level1;

public sealed class ChestQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    protected override async Task Play()
    {
        var chest = Part<Chest>("Chest");
        // Read before the waiting begins, so that a chest used earlier ends the quest at once.
        // Otherwise the chest has to be closed, not just opened.
        var wasUsed = chest.IsInteracted;
        var isClosed = Hears(heard => chest.OnChestClosed += heard, heard => chest.OnChestClosed -= heard);
        chest.IsTutorial = true;
        Advise(ScreenHintType.Interact, "TUTOR_PUSH_OPEN", () => LooksAt(chest.Object));
        await Guide(
            () => (LooksAt(chest.Object) ? "TUTOR_CHEST_DEF" : "TUTOR_CHEST_OP", Scene.Require(ChestLid)), until: () => wasUsed || isClosed());
    }
}

public sealed class MrCaoQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    protected override async Task Play()
    {
        var cao = Scene.OfType<MrCao>().First();
        Advise(ScreenHintType.Interact, "TUTOR_PUSH_TALK", () => LooksAt(cao.Object));
        await Guide(() => LooksAt(cao.Object) ? ("TUTOR_CAO_BUY", null) : ("TUTOR_CAO_HELLO", cao.Object), until: () => cao.IsInteracted);
    }
}

/// <summary>The end of the day. The night begins behind the same door.</summary>
public sealed class EscapeToHomeQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    // Before the curtain begins to fall.
    private const float FilmSeconds = 4;

    /// <summary>The player has gone home by himself.</summary>
    public bool IsHome { get; set; }

    protected override async Task Play()
    {
        // The way home is short, but he has had enough.
        Neighbor.Current?.IsIgnorePlayer = false;
        var door = Part<IInteractable>(HomeDoor);
        if (!IsHome)
        {
            Say("DAYHINT_ESCAPE_QUEST", door.gameObject);
            Advise(ScreenHintType.Interact, "TUTOR_PUSH_ENTER", () => LooksAt(door.gameObject));
            await Until(Uses(door));
        }

        Accomplish();
        Infrastructure.AchievementEvent.Publish(AchievementKeys.EscapedHome, false);
        Say(null);
        Neighbor.Current?.IsIgnorePlayer = true;
        Player.StopPlayer();
        // Not awaited yet, because the darkness has to start while the film still runs.
        var film = Watch(HomeCinematic.Make);
        var dusk = Scene.Runtime.Clock.Game + FilmSeconds;
        // Waits for four seconds of game time, or less if the film is completed sooner.
        await Until(() => film.IsCompleted || Scene.Runtime.Clock.Game > dusk);
        await GoDark();
        // The film may outlast the fall of darkness, and the quest doesn't end before it.
        await film;
    }
}
