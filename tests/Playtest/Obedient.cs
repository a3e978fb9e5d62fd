/*
 * Plays a chapter by its own instructions and fails when they disagree or lead nowhere. Follow
 * takes quest after quest; for each, Obey has Read check the texts and find the marker, then
 * repeats Try until something changes or patience runs out. Try picks one action by what the
 * marker and the held item are, and moves the player by setting his position. Settle runs between
 * these steps, because films, windows and pauses would otherwise swallow the input.
 */
using System.Numerics;
using Engine;
using Engine.Navigation;
using Engine.Physics;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Levels.Level3;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.Ui;
using GoldenApples.World;

namespace Playtest;

/// <summary>
/// Somebody who knows nothing of the game but what it tells him. He reads the task and the journal, buys every hint, goes to
/// where the marker points and tries there what hands can do. Nobody bothers him, and he doesn't walk: this is about words.
/// </summary>
public sealed class Obedient(Play play)
{
    private const int Patience = 20;
    private const float Step = 0.9f;

    // Also from the edge above what lies deep.
    private static readonly float[] Heights = [-0.6f, -1.5f, 1, 2];

    /// <summary>
    /// One is taken per try, in turn. Only when all five are used does Stand begin at another side,
    /// so 20 tries cover four starting sides.
    /// </summary>
    private static readonly float[] Distances = [0.9f, 0.6f, 1.3f, 1.7f, 0.3f];

    /// <summary>What he does to make it harder, whenever he has been told something new.</summary>
    public Action<Quest>? Mischief { get; init; }

    private static PlayerControllerNew Player => PlayerControllerNew.Instance!;

    private static PlayerInteractSystem Hands => Player.InteractSystem;

    private Chapter? Chapter => Get<ChaptersController>().CurrentChapter;

    private bool IsFilm => play.Scene.OfType<BaseCinematic>().Any(static film => film.IsPlaying);

    /// <summary>Does what he is told until a chapter is over.</summary>
    public void Follow()
    {
        // The condition itself plays on: each time it is checked during a film, it presses Escape.
        play.Until(
            () =>
            {
                if (IsFilm)
                {
                    play.Do("press Escape");
                }

                return Chapter?.CurrentQuest is not null;
            },
            30,
            static () => "there is nothing to do");
        Settle();
        // Kept to notice a change of chapter, since the property looks up the current one at every
        // call.
        var chapter = Chapter;
        while (Chapter == chapter && chapter?.CurrentQuest is { } quest && !chapter.ChapterData.isFinished)
        {
            Mischief?.Invoke(quest);
            Settle();
            // Mischief or settling may have moved the story on; the old quest must not be obeyed
            // then.
            if (chapter.CurrentQuest != quest)
            {
                continue;
            }

            Obey(quest);
            Settle();
        }
    }

    /// <summary>What there is to do now, as all that tells of it has it.</summary>
    /// <exception cref="PlayException">They don't agree, or nothing can be done there.</exception>
    public (string Text, SceneObject Marker) Read(Quest quest)
    {
        Settle();
        var title = quest.GetQuestTitleDescription();
        // An underscore gives away a raw language key, such as TUTOR_JUMP_FENC, shown in place of
        // its text.
        if (title.Length == 0 || title.Contains('_'))
        {
            throw new PlayException($"{quest.QuestName}: the journal says '{title}'");
        }

        // Case is ignored here but not for the big line below, which may be absent but must match
        // exactly if it is there.
        if (!UiSteps.Texts(play).Any(text => text.Equals(title, StringComparison.OrdinalIgnoreCase)))
        {
            throw new PlayException($"{quest.QuestName}: the journal says '{title}', the screen only {string.Join(" | ", UiSteps.Texts(play))}");
        }

        if (UiSteps.TextsIn(play, $"Hint{ScreenHintType.QuestMain}").FirstOrDefault(line => line != title) is { } stale)
        {
            throw new PlayException($"{quest.QuestName}: the journal says '{title}', the big line '{stale}'");
        }

        // Hints are used up before the marker is read, so the target that is checked is the one
        // left after the last hint.
        while (quest.HintsLeft > 0)
        {
            quest.UseNextHint();
        }

        var marker = Player.HelpArrow.Target ?? play.Scene.OfType<Hint>().FirstOrDefault()?.Target
            ?? throw new PlayException($"{quest.QuestName}: '{title}', but where?");
        // A marker is refused if it is inactive, or if it is in his inventory or hands, as he
        // couldn't go to it.
        return !marker.ActiveInScene ? throw new PlayException($"{quest.QuestName}: the marker points at '{marker.Name}', which isn't there")
            : marker.Parent == Hands.InventoryTransform || marker == Hands.ItemInHands ? throw new PlayException($"{quest.QuestName}: the marker points at what he has with him")
            : (title, marker);
    }

    private void Obey(Quest quest)
    {
        var (text, marker) = Read(quest);
        // IsSame is asked before patience is checked, so a success on the twentieth try still
        // counts.
        for (var tries = 0; IsSame(); tries++)
        {
            if (tries == Patience)
            {
                throw new PlayException($"{quest.QuestName}: '{text}' at {marker.Name} {marker.Position:0.0}, but nothing comes of it; he stands at {Player.Object.Position:0.0}, with {Hands.ItemInHands?.Name ?? "nothing"} in his hands");
            }

            Try(quest, marker, tries);
            Settle();
        }

        // Any change counts as progress: another quest, a new title, the quest done or the marker
        // moved. Follow then reads everything afresh, even if the quest is the same.
        bool IsSame() => Chapter?.CurrentQuest == quest && quest.GetQuestTitleDescription() == text && !quest.GetQuestData.isDone
            && (Player.HelpArrow.Target ?? play.Scene.OfType<Hint>().FirstOrDefault()?.Target) == marker;
    }

    /// <summary>
    /// The order of the cases matters, as the first that fits acts and returns. Nothing reports
    /// success; Obey sees it from the quest and the marker.
    /// </summary>
    private void Try(Quest quest, SceneObject marker, int tries)
    {
        var wanted = FindWanted(quest, marker);
        var isTool = marker.Get<QuestObject>() is not null && marker.Get<WorldItem>() is null;
        if (isTool && Items.TakeableItem(ItemType.GravityGun) is { } gun)
        {
            Hands.TakeFromInventory(Things.FindReference(gun).WorldItem);
            // Stand divides its last argument by the number of distances, so multiplying by it
            // here turns him by one side at every try. Try 4 stands 2.5 + 1 = 3.5 m away and
            // starts at side 4, half way round.
            Stand(marker, 2.5f + (tries % 3), tries * Distances.Length);
            play.Wait(0.5f);
            Use(marker);
            return;
        }

        if (quest.LanguageKey == "TUTOR_JUMP_FENC")
        {
            Stand(marker, 2, tries);
            new Walker(play).Dash(marker.Position, 0.3f, 1.1f);
            play.Wait(0.3f);
            new Walker(play).Dash(marker.Position - new Vector3(0, 0, 4), 1.5f, 90);
            return;
        }

        if (marker.Get<BrokenGlass>() is not null)
        {
            play.Do("carry Apple");
            Stand(marker, 3, tries);
            new Walker(play).Look(marker.Get<Collider>()!.WorldCenter);
            play.Hands.Throw(0.7f);
            play.Wait(1.5f);
            return;
        }

        if (Hands.ItemInHands?.Get<GravityGun>() is { GrabbedObject.gameObject: { } floating })
        {
            // It comes down where it floats, as far away as it was lifted from.
            if (quest is DeliverItemsQuest)
            {
                var away = Vector3.Distance(floating.Position, Player.Eyes.Position);
                // The floating thing's distance is the slanted side of a triangle whose upright
                // side squared is 2, so this gives the way along the ground. At 3 m it is the root
                // of 7, about 2.65 m, and 2.38 m on the next try. The Max keeps the root from a
                // negative number when the thing is very near.
                Stand(marker, MathF.Sqrt(MathF.Max(0, (away * away) - 2)) * (1 - (tries * 0.1f)), tries * Distances.Length);
                Look(marker);
            }

            play.Hands.Throw(0);
            play.Wait(1.5f);
            return;
        }

        if (marker.Get<ZoneTrigger>() is not null || wanted is not null)
        {
            var floor = Floor(marker.Position);
            // The try number is an angle in radians. With something to put down, try 0 stands 0.9
            // m from the marker along Z, try 1 stands 1.8 m away, one radian further round; a bare
            // zone is entered at its middle.
            var (sin, cos) = MathF.SinCos(tries);
            Appear(floor + (wanted is null ? Vector3.Zero : new Vector3(sin, 0, cos) * Step * (1 + (tries % 3))));
            if (wanted is not null)
            {
                // What lies in the backpack must be in his hands before it can be dropped.
                if (wanted.Get<BackpackItem>() is { } own && Hands.ItemInHands != wanted)
                {
                    Hands.TakeFromInventory(own.WorldItem);
                    play.Wait(0.5f);
                }

                new Walker(play).Look(floor);
                play.Hands.Throw(0);
                play.Wait(2);
            }
            else
            {
                play.Wait(0.5f);
            }

            return;
        }

        Stand(marker, Distances[tries % Distances.Length], tries);
        Use(marker);
        // Opening a door may not be enough, so he walks on through it.
        if (marker.Get<DoorBase>() is not null)
        {
            play.Do("hold W 1.5");
        }
    }

    private void Use(SceneObject marker)
    {
        Look(marker);
        play.Hands.Use();
        play.Wait(1);
    }

    /// <summary>
    /// Aims at the collider's middle if there is one, as an object's position may lie at its edge.
    /// A failed look is no failure of the play: the try goes on and may come to nothing.
    /// </summary>
    private void Look(SceneObject marker)
    {
        try
        {
            new Walker(play).Look(marker.Get<Collider>()?.WorldCenter ?? marker.Position);
        }
        catch (PlayException)
        {
            // From another side, then.
        }

        play.Wait(0.2f);
    }

    /// <summary>Something that he has with him and that belongs there.</summary>
    private SceneObject? FindWanted(Quest quest, SceneObject marker) =>
        Hands.ItemInHands is { } held && held.Get<BackpackItem>() is null && marker.Get<IInteractable>() is null ? held
        : quest is not DeliverItemsQuest delivery ? null
        : Items.Items.Where(static item => item.CanBeTaken()).Select(item => Things.FindReference(item).Object).FirstOrDefault(delivery.IsWanted);

    /// <summary>Stands before a thing, on ground from which hands reach it; another side at every try.</summary>
    private void Stand(SceneObject thing, float far, int tries)
    {
        const int sides = 8;
        var middle = thing.Get<Collider>()?.WorldCenter ?? thing.Position;
        // Goes round the thing in steps of 45 degrees and takes the first side with ground and a
        // free view.
        for (var i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos((i + (tries / Distances.Length)) * MathF.Tau / sides);
            NavPoint ground = default;
            var place = middle + (new Vector3(sin, 0, cos) * far);
            // Exists stops at the first height that finds ground within 0.9 m, and that point
            // stays in ground. If the view from there is blocked, the next side is tried, not the
            // next height.
            if (Array.Exists(Heights, height => NavWorld.Of(play.Runtime).FindNearest(place with { Y = middle.Y + height }, 0.9f, NavAreas.All, out ground))
                && Sees(ground.Position + new Vector3(0, 1.6f, 0), middle, thing))
            {
                Appear(ground.Position);
                return;
            }
        }

        // Before that he stays where he was, and the caller acts from there.
        if (tries == Patience - 1)
        {
            throw new PlayException($"nobody can stand before {thing.Name} at {thing.Position:0.0}");
        }
    }

    /// <summary>
    /// The view is free if the ray meets nothing, the thing itself, a direct child of it, or
    /// something within 0.4 m of its middle. A zone needs no free view.
    /// </summary>
    private bool Sees(Vector3 eye, Vector3 middle, SceneObject thing) =>
        !PhysicsWorld.Of(play.Runtime).Ray(eye, middle - eye, Vector3.Distance(eye, middle), Layers.All, Triggers.Ignore, out var hit, Player.Body)
        || hit.Object == thing || hit.Object.Parent == thing || thing.Get<ZoneTrigger>() is not null || Vector3.Distance(hit.Point, middle) < 0.4f;

    private void Appear(Vector3 place)
    {
        // Set slightly above the ground so that he doesn't start inside it; the wait lets the game
        // take note.
        Player.Object.Position = place + new Vector3(0, 0.05f, 0);
        play.Wait(0.2f);
    }

    /// <summary>
    /// The ray starts 0.1 m higher, or it could miss a floor the marker lies right on. It reaches
    /// 1.4 m below the marker.
    /// </summary>
    private Vector3 Floor(Vector3 place) => PhysicsWorld.Of(play.Runtime).Ray(place + new Vector3(0, 0.1f, 0), -Vector3.UnitY, 1.5f, Layers.All, Triggers.Ignore, out var hit, Player.Body)
        ? hit.Point
        : throw new PlayException($"the marker hangs in the air at {place:0.0}");

    /// <summary>Skips films, answers windows, and waits until the player has the game in his hands.</summary>
    private void Settle()
    {
        // Set at every call, as a newly loaded scene may bring others.
        Neighbor.Current?.IsIgnorePlayer = true;
        Policeman.Current?.IsIgnoringPlayer = true;
        // Only the 0.3 s waits count towards the 40 s, not the time spent on the answers.
        for (var left = 40f; left > 0; left -= 0.3f)
        {
            play.Wait(0.3f);
            // Must come first and in this order: Chapter needs the scene's services, and the
            // checks below need the player too. So returning doesn't promise a quest, and callers
            // look again.
            if (play.Scene.OfType<SceneServices>().FirstOrDefault() is null || PlayerControllerNew.Instance is null || Chapter is not { CurrentQuest: not null, ChapterData.isFinished: false })
            {
                return;
            }

            if (IsFilm)
            {
                play.Do("press Escape");
            }
            else if (Windows.IsOpen(WindowType.TugOfWar))
            {
                play.Do("tug 9");
            }
            else if (Windows.IsOpen(WindowType.MinigamePipes))
            {
                play.Do("solve pipes");
                play.Wait(2);
            }
            else if (play.Runtime.Clock.Scale == 0)
            {
                // A stopped clock means some other window is open. The minigames are asked for
                // earlier because they have to be solved, not closed.
                play.Do("press Escape");
            }
            else if (!Player.ControlDisabled && Get<HudHandler>().IsHudActive && Get<ScreenHintsHandler>()[ScreenHintType.CenterBig] is not { IsShowed: true })
            {
                play.Wait(0.4f);
                return;
            }
        }

        throw new PlayException("the player never gets the game into his hands");
    }

    private ItemsHolder Items => Get<ItemsHolder>();

    private ItemsReferencesMediator Things => Get<ItemsReferencesMediator>();

    private IWindowHandler Windows => Get<IWindowHandler>();

    /// <summary>
    /// Resolved from the active scene at every call, so nothing is kept from a scene that is gone.
    /// Throws if the scene has no services.
    /// </summary>
    private T Get<T>()
        where T : notnull => play.Scene.OfType<SceneServices>().First().Context.Resolve<T>();
}
