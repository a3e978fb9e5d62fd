using System.Numerics;
using Engine;
using GoldenApples.Chapters;
using GoldenApples.Controls;
using GoldenApples.World;
using static GoldenApples.Levels.Level1.Level1Places;

namespace GoldenApples.Levels.Level1;

public sealed class LookAroundQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    protected override async Task Play()
    {
        Say("TUTORIAL_SWIPE");
        var before = Player.Eyes.Forward;
        await Until(() => Vector3.Distance(Player.Eyes.Forward, before) > 0.05f);
        await Seconds(1);
    }
}

public sealed class MoveJoystickQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    protected override async Task Play()
    {
        Advise(ScreenHintType.Joystick, "TUTORIAL_JOYSTICK");
        var before = Player.Object.Position;
        await Until(() => Vector3.Distance(Player.Object.Position, before) > 0.3f);
        await Seconds(1);
    }
}

/// <summary>The gate looks like the way in. It isn't, yet.</summary>
public sealed class GatesQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    protected override async Task Play()
    {
        var (gate, zone) = (Part<LockBase>(GateLock), Part<ZoneTrigger>(GatesZone));
        var isTried = false;
        gate.OnInteracted += Try;
        AtEnd(() => gate.OnInteracted -= Try);
        await Guide(
            () => (LooksAt(gate) ? "TUTOR_PUSH_TRY_OPEN" : zone.IsPlayerInside ? "TUTOR_SCOPE_LOCK" : "TUTOR_OPEN_GATE", gate.Object),
            until: () => isTried);

        void Try() => isTried = true;
    }
}

public sealed class BoxQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    protected override async Task Play()
    {
        Say("TUTOR_TAKE_CRATE", Scene.Require(TutorialBox));
        await Until(static () => Player.InteractSystem.ItemInHands?.Get<QuestObject>() is not null);
    }
}

/// <summary>The way over the fence: a crate, and a jump.</summary>
public sealed class FenceQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    protected override async Task Play()
    {
        var (crate, place) = (Scene.Require(TutorialBox), Scene.Require(FenceZone));
        var (fence, beyond) = (Part<ZoneTrigger>(FenceHintZone), Part<ZoneTrigger>(FenceBeyondZone));
        Advise(ScreenHintType.Throw, "TUTOR_PRS_TO_DROP", () => fence.IsPlayerInside && Player.HasItemInHands);
        Advise(ScreenHintType.SitJump, "TUTOR_PRS_TO_JUMP", () => fence.Thing is not null && !Player.HasItemInHands, key: 1);
        await Guide(
            () => Player.InteractSystem.ItemInHands == crate ? ("TUTOR_TO_FENCE", place)
                : fence.Thing is null ? ("TUTOR_TAKE_CRATE", crate)
                : ("TUTOR_JUMP_FENC", null),
            until: () => beyond.IsPlayerInside);
    }
}
