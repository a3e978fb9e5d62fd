using Engine;
using GoldenApples.Chapters;
using GoldenApples.Controls;
using GoldenApples.Enemies;
using GoldenApples.Services;
using GoldenApples.World;
using static GoldenApples.Levels.Level1.Level1Places;

namespace GoldenApples.Levels.Level1;

public sealed class ChestQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    protected override async Task Play()
    {
        var chest = Part<Chest>("Chest");
        Say("TUTOR_CHEST_OP", Scene.Require(ChestLid));
        await Until(() => chest.IsInteracted);
        Say("TUTOR_CHEST_DEF");
        await Seconds(2);
    }
}

public sealed class MrCaoQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    protected override async Task Play()
    {
        var cao = Scene.OfType<MrCao>().First();
        var isGreeted = false;
        cao.OnInteracted += Greet;
        AtEnd(() => cao.OnInteracted -= Greet);
        await Guide(() => LooksAt(cao) ? ("TUTOR_CAO_BUY", null) : ("TUTOR_CAO_HELLO", cao.Object), until: () => isGreeted);

        void Greet() => isGreeted = true;
    }
}

/// <summary>The end of the day. The night begins behind the same door.</summary>
public sealed class EscapeToHomeQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    /// <summary>The player has gone home by himself.</summary>
    public bool IsHome { get; set; }

    protected override async Task Play()
    {
        var door = Part<IInteractable>(HomeDoor);
        if (!IsHome)
        {
            Say("DAYHINT_ESCAPE_QUEST", door.gameObject);
            Advise(ScreenHintType.Interact, "TUTOR_PUSH_ENTER", () => LooksAt(door));
            await Used(door);
        }

        Say(null);
        Player.StopPlayer();
        await GoDark();
        Infrastructure.AchievementEvent.Publish(AchievementKeys.EscapedHome, false);
    }
}
