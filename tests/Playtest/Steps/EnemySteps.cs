using System.Numerics;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Player;

namespace Playtest;

/// <summary>Steps about who lives in a level.</summary>
internal static class EnemySteps
{
    private const float Patience = 15;

    private const float Arm = 1.7f;
    private const float Around = 4;

    // Planks take their time to fall off a door.
    private const float UseSeconds = 7;

    public static void Add(StepBook steps)
    {
        steps.Add("send WHO PLACE [THING]", "Puts the Neighbor or the Policeman elsewhere, minding his own business and looking at a thing.", (play, line) =>
        {
            var him = Find(play, line.Words[1]);
            him.SetPosition(BodySteps.Place(play, line.Words[2]));
            (him as Neighbor)?.Forget();
            him.StopChase();
            him.Patrol();
            if (line.Words.Count > 3)
            {
                // He takes his time to look.
                him.SetActiveAi(true);
                him.Object.TurnTowards(BodySteps.Place(play, line.Words[3]), 360);
            }
        });
        steps.Add("await WHO STATE [SECONDS]", "Waits until the Neighbor or the Policeman does this: Idle, Patrol, ChasePlayer, MoveToPosition, Jumping, Catch, Stunned, Paralyzed ...",
            (play, line) =>
            {
                var him = Find(play, line.Words[1]);
                var state = Enum.Parse<EnemyState>(line.Words[2]);
                play.Until(() => him.State == state, line.Words.Count > 3 ? Line.ToNumber(line.Words[3]) : Patience, () => $"his state is still {him.State}");
            });
        steps.Add("sneak PLACE near=0.6 use=THING rob=PORTER take=KIND quest=QUEST", "Goes there like a careful burglar: ducks near the neighbour, hides until he has gone by, and buys himself free when caught. "
            + "There he uses a thing, again if need be, until the story has come to a quest; "
            + "or takes the nearest thing of a kind, wherever it has rolled, and makes a porter drop it first.", Sneak);
    }

    private static void Sneak(Play play, Line line)
    {
        var (place, near) = (BodySteps.Place(play, line.Words[1]), line.NumberOption("near", 0.6f));
        var (thing, kind, quest) = (line.Option("use"), line.Option("take"), line.Option("quest"));
        var (isUsed, owned) = (false, kind == "" ? 0 : InventorySteps.Count(play, kind));
        new Sneaker(play).Go(
            place,
            near,
            Act,
            () => isUsed && (quest == "" || QuestSteps.CurrentQuest(play) == quest) && (kind == "" || InventorySteps.Count(play, kind) > owned));

        void Act()
        {
            isUsed = true;
            if (thing != "")
            {
                play.Do($"look {thing}");
                play.Wait(0.3f);
                play.Hands.Use();
            }

            if (line.Option("rob") is var porter && porter != "")
            {
                play.Do("carry Apple");
                play.Do($"appear {porter} ahead=2");
                play.Do($"look {porter}");
                play.Wait(0.2f);
                play.Do("throw 1");
                play.Wait(1.6f);
                play.Do($"appear {porter} ahead=1.5");
            }

            if (kind != "")
            {
                // What was used may let go of it.
                play.Wait(thing == "" ? 0 : 1.5f);
                Take(play, kind);
            }

            // Whoever is caught meanwhile has no time to lose.
            for (var left = UseSeconds; left > 0 && quest != "" && QuestSteps.CurrentQuest(play) != quest && Neighbor.Current?.State != EnemyState.Catch; left -= play.FrameSeconds)
            {
                play.Frame();
            }
        }
    }

    private static void Take(Play play, string kind)
    {
        var (here, held) = (PlayerControllerNew.Instance!.Object.Position, PlayerControllerNew.Instance.InteractSystem.ItemInHands);
        if (play.Scene.OfType<BackpackItem>().Where(item => $"{item.ItemType}" == kind && item.IsOn && item.WorldItem.IsOn && item.Object != held)
                .MinBy(item => Vector3.Distance(item.Object.Position, here))?.Object.Position is not { } nearest
            || Vector3.Distance(nearest, here) > Around)
        {
            return;
        }

        var place = FormattableString.Invariant($"{nearest.X},{nearest.Y},{nearest.Z}");
        if (((nearest - here) with { Y = 0 }).Length() > Arm)
        {
            play.Do($"dash {place} near={Arm}");
        }

        play.Do($"look {place}");
        play.Wait(0.3f);
        play.Hands.Use();
        play.Wait(0.8f);
    }

    private static BaseAI Find(Play play, string name) =>
        play.Scene.OfType<BaseAI>().FirstOrDefault(enemy => enemy.Object.Name == name) ?? throw new PlayException($"there is no {name} here");
}
