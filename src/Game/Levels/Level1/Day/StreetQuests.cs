/*
 * Teaches looking, walking, handling things and getting over the fence, one quest for each step.
 * Each Play sets up its hints and then waits, either with Until for a bare condition or with
 * Guide, whose text and target depend on what the player is doing. Progress is read from the
 * world, so it matters where the player gets, not how.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Controls;
using GoldenApples.World;
using static GoldenApples.Levels.Town.TownPlaces;

namespace GoldenApples.Levels.Level1;

public sealed class LookAroundQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    protected override async Task Play()
    {
        Say("TUTORIAL_SWIPE");
        var before = Player.Eyes.Forward;
        // This compares directions, not places: for unit vectors 0.05 is a turn of about 3
        // degrees.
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
        // Measured straight from the start, so steps back and forth within 0.3 don't add up.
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
        Advise(ScreenHintType.Interact, "TUTOR_PUSH_TRY_OPEN", () => LooksAt(gate.Object));
        // Looking at the lock clears the text, as the hint above applies then. Reaching the zone
        // only changes the words; using the lock ends the quest.
        await Guide(
            () => (LooksAt(gate.Object) ? null : zone.IsPlayerInside ? "TUTOR_SCOPE_LOCK" : "TUTOR_OPEN_GATE", gate.Object), until: Uses(gate));
    }
}

public sealed class BoxQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    private const float Near = 3;

    protected override async Task Play()
    {
        var crate = Scene.Require(TutorialBox);
        // What the gate said would hide the arrow.
        Infrastructure.WindowHandler.CloseWindow(WindowType.PopupText);
        Advise(ScreenHintType.Interact, "TUTORiAL_PICK", () => LooksAt(crate));
        // Any QuestObject in the player's hands ends this, not only the crate pointed at.
        await Guide(
            () => (LooksAt(crate) ? null : Vector3.Distance(crate.Position, Player.Object.Position) < Near ? "TUTOR_SCOPE_ITEM" : "TUTOR_TAKE_CRATE", crate),
            until: static () => Player.InteractSystem.ItemInHands?.Get<QuestObject>() is not null);
    }
}

/// <summary>The way over the fence: a crate, and a jump.</summary>
public sealed class FenceQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    protected override async Task Play()
    {
        var (crate, place) = (Scene.Require(TutorialBox), Scene.Require(FenceZone));
        var (fence, beyond) = (Part<ZoneTrigger>(FenceHintZone), Part<ZoneTrigger>(FenceBeyondZone));
        var ring = Mark(place);
        fence.OnObjectInZone += Approve;
        // Takes the handler off again, or the zone would keep calling into a finished quest.
        AtEnd(() => fence.OnObjectInZone -= Approve);
        Advise(ScreenHintType.Throw, "TUTOR_PRS_TO_DROP", () => fence.IsPlayerInside && Player.HasItemInHands);
        Advise(ScreenHintType.SitJump, "TUTOR_PRS_TO_JUMP", () => fence.Thing is not null && !Player.HasItemInHands, key: 1);
        // The first case that holds wins: with the crate in hand, go to the fence; with nothing in
        // the zone, fetch the crate; otherwise jump. Getting beyond ends the quest from any of
        // them.
        await Guide(
            () => Player.InteractSystem.ItemInHands == crate ? ("TUTOR_TO_FENCE", place)
                : fence.Thing is null ? ("TUTOR_TAKE_CRATE", crate)
                : ("TUTOR_JUMP_FENC", null),
            until: () => beyond.IsPlayerInside);

        void Approve(QuestObject thing) => ring.Higlight(Color.White, 0.6f);
    }
}
