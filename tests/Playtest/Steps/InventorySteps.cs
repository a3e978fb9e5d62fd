/*
 * Fills the step book with steps that give, lay, carry and pack things, and with checks of where
 * things are. A step is a pattern, a help text and a lambda over the play and the parsed line; a
 * check returns null when it holds and otherwise the text of the complaint. Services come from the
 * running scene through Find, and Kind turns words into item types or fails the play. Several
 * steps run others by their text with play.Do, so whoever renames a step must look for such lines
 * too.
 */
using System.Numerics;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Levels.Level3;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.World;

namespace Playtest;

/// <summary>Steps about the player's belongings.</summary>
internal static class InventorySteps
{
    /// <summary>
    /// Words counts from the start of the line. In a plain step the name is Words[0] and the first
    /// argument Words[1]; a check has "expect" in front, so its first argument is Words[2]. A name
    /// of two words moves the arguments one further.
    /// </summary>
    public static void Add(StepBook steps)
    {
        // Without COUNT it is one thing. The cast cuts fractions off, so 2.9 gives two.
        steps.Add("give KIND [COUNT]", "The player gets things of a kind, as if he had bought them.", (play, line) =>
            Find<IInventoryProvider>(play).Purchase(Kind(line.Words[1]), line.Words.Count > 2 ? (int)Line.ToNumber(line.Words[2]) : 1));
        steps.Add("lay KIND AHEAD [UID]", "Lays a thing so many metres before the player's feet.", (play, line) =>
        {
            var player = PlayerControllerNew.Instance!.Object;
            // The offset is in the player's own axes, so AHEAD follows the way he faces, and the
            // thing starts 0.3 above his feet. Without a UID it gets a fresh Guid, which keeps two
            // laid things of a kind apart.
            Find<InventoryItemSpawner>(play).Spawn(new InventoryItemSpawnData
            {
                itemType = Kind(line.Words[1]), uid = line.Words.ElementAtOrDefault(3) ?? $"{Guid.NewGuid()}", isActive = true,
                position = player.ToWorldPoint(new Vector3(0, 0.3f, Line.ToNumber(line.Words[2]))),
            });
            play.Wait(0.5f);
        });
        steps.Add("carry KIND", "The player gets a thing of a kind and has it in his hands.", (play, line) =>
            PlayerControllerNew.Instance!.InteractSystem.TakeFromInventory(
                Find<ItemsReferencesMediator>(play).AddToInventory(Kind(line.Words[1])).WorldItem));
        steps.Add("draw KIND", "Takes a thing from the belt into the hands, by its key.", (play, line) =>
        {
            var kind = Kind(line.Words[1]);
            // With the right thing already in his hands no key is pressed; only the check at the
            // end runs. Empty hands give null here, which differs from any kind.
            if (PlayerControllerNew.Instance!.InteractSystem.ItemInHands?.Get<BackpackItem>()?.ItemType != kind)
            {
                // Coord.y holds the InventoryType and Coord.x the place in it, so this looks at
                // the belt alone; a thing in another window counts as missing.
                var item = Find<ItemsHolder>(play).GetItems(item => item.Type == kind && item.Coord.y == (int)InventoryType.Belt).FirstOrDefault()
                    ?? throw new PlayException("it isn't in the belt");
                // Places count from zero and keys from one: a thing with Coord.x 2 is drawn with
                // "press 3".
                play.Do($"press {item.Coord.x + 1}");
                play.Wait(0.7f);
            }

            play.Do($"expect hands {kind}");
        });
        steps.Add("fetch KIND near=0.9", "Walks to where a thing lies and picks it up.", (play, line) =>
        {
            // The way through Kind stops an unknown name before he starts walking. The text that
            // comes back serves as the name of the object in the scene for walk, Require and look.
            var kind = $"{Kind(line.Words[1])}";
            play.Do($"walk {kind} near={line.Option("near", "0.9")}");
            // Only the distance over the ground counts, so Y is left out. Closer than 0.3 he steps
            // back first, for the thing lies under his feet then.
            if (PlayerControllerNew.Instance!.Object.Position - play.Scene.Require(kind).Position is var away && new Vector2(away.X, away.Z).Length() < 0.3f)
            {
                // Nobody sees what he stands on.
                play.Do("hold S 0.25");
            }

            play.Do($"look {kind}");
            play.Do("use");
            play.Wait(1);
            // Walking, looking and using may all go through without a pickup, so the inventory has
            // the last word.
            if (Count(play, kind) == 0)
            {
                throw new PlayException("he hasn't got it");
            }
        });
        steps.Add("difficulty MODE", "Plays on in another mode: Ghost, Normal, Hard or Insane.",
            (play, line) => Find<DifficultyDataHolder>(play).SetDifficultyLevel(Enum.Parse<DifficultyMode>(line.Words[1])));
        steps.Add("pack KIND CELL", "Drags things of a kind from the window that shows them to a cell, if the player has any.", (play, line) =>
        {
            var kind = Kind(line.Words[1]);
            // Things with a negative Coord.x are passed over, as they would give no cell to drag
            // from. Without a match the step does nothing and doesn't fail.
            if (Find<ItemsHolder>(play).GetItems(item => item.Type == kind && item.Coord.x >= 0).FirstOrDefault() is { } item)
            {
                // Builds the cell's name as "pocket" reads it: a belt thing with Coord.x 0 is
                // dragged from Belt1.
                play.Do($"drag {(InventoryType)item.Coord.y}{item.Coord.x + 1} {line.Words[2]}");
            }
        });
        steps.Expect("pocket CELL KIND COUNT", "What is in a cell, such as Belt1 or Chest3; \"nothing\" 0 for an empty one.", (play, line) =>
        {
            var cell = line.Words[2];
            // The window is the first InventoryType whose name the word begins with, in exact
            // case, and the digits after it are the cell. Belt1 becomes the Belt type and index 0.
            // First and int.Parse throw on a word that doesn't fit.
            var type = Enum.GetValues<InventoryType>().First(t => cell.StartsWith($"{t}", StringComparison.Ordinal));
            var index = int.Parse(cell[$"{type}".Length..]) - 1;
            var item = Find<ItemsHolder>(play).GetItem(new Coord(index, (int)type));
            var found = item is null ? "nothing 0" : $"{item.Type} {item.Count}";
            return found == $"{line.Words[3]} {line.Words[4]}" ? null : $"there is {found}";
        });
        steps.Expect("owned KIND COUNT", "How many things of a kind the player has, wherever he keeps them.", (play, line) =>
            Count(play, line.Words[2]) is var count && count == (int)Line.ToNumber(line.Words[3])
                ? null
                : $"he has {count}");
        steps.Expect("cells COUNT", "How many energy cells there are on Mars, whether they lie, hang, are carried or went into the rocket.", (play, line) =>
        {
            // One entry may stand for several things, each with its own uid, so the lists are
            // flattened. This comes first because the search of the scene below leaves these uids
            // out: a carried cell may have an object there as well.
            string[] carried = [.. Find<ItemsHolder>(play).GetItems(static item => item.Type == ItemType.EnergyCell && item.IsInInventory()).SelectMany(static item => item.UId)];
            string[] cells =
            [
                .. carried,
                .. play.Scene.OfType<BackpackItem>().Where(static thing => thing.ItemType == ItemType.EnergyCell).Select(static thing => thing.Uid).Where(uid => !carried.Contains(uid)),
                .. play.Scene.OfType<CellGrip>().Where(static grip => grip.Object.Active).Select(static grip => grip.Object.Name),
                .. play.Run.Host.App.Resolve<EnergyCellDataHolder>().Cells.Select(static cell => cell.uid),
            ];
            // The count alone isn't enough: with 3 wanted, the uids a, b, b have the right length
            // but only two distinct names, so the check fails and the list shows the double.
            return cells.Length == (int)Line.ToNumber(line.Words[2]) && cells.Distinct().Count() == cells.Length
                ? null
                : $"there are {string.Join(", ", cells.Order())}";
        });
        // With empty hands or a thing that is no ChargedGun the value is null. That equals no
        // number, so even "shots 0" fails, with "none to count".
        steps.Expect("shots COUNT", "How many shots the gun in the player's hands has left.", (play, line) =>
            PlayerControllerNew.Instance!.InteractSystem.ItemInHands?.Get<ChargedGun>()?.ShotsLeft is var left && left == (int)Line.ToNumber(line.Words[2])
                ? null
                : $"it has {left?.ToString() ?? "none to count"}");
    }

    public static int Count(Play play, string kind) => Find<IInventoryProvider>(play).GetInventoryItemsCount(Kind(kind));

    /// <summary>
    /// Names must match in case. A wrong one ends the play with the word in the message, which
    /// tells the writer of a script more than a failed parse would.
    /// </summary>
    private static ItemType Kind(string name) =>
        Enum.TryParse<ItemType>(name, out var kind) ? kind : throw new PlayException($"there is no kind of item '{name}'");

    /// <summary>
    /// Looks the service up anew on each call, from the first SceneServices of the scene, so
    /// nothing is kept across a change of scene. Without any SceneServices, First throws.
    /// </summary>
    private static T Find<T>(Play play)
        where T : notnull => play.Scene.OfType<SceneServices>().First().Context.Resolve<T>();
}
