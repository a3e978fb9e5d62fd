using GoldenApples.Enemies;

namespace Playtest;

/// <summary>Steps about who lives in a level.</summary>
internal static class EnemySteps
{
    private const float Patience = 15;

    // Planks take their time to fall off a door.
    private const float UseSeconds = 7;

    public static void Add(StepBook steps)
    {
        steps.Add("send WHO PLACE [THING]", "Puts the Neighbor or the Policeman elsewhere, minding his own business and looking at a thing.", (play, line) =>
        {
            var him = Find(play, line.Words[1]);
            him.SetPosition(BodySteps.Find(play, line.Words[2])?.Position ?? throw new PlayException($"there is no '{line.Words[2]}'"));
            (him as Neighbor)?.Forget();
            him.StopChase();
            him.Patrol();
            if (line.Words.Count > 3)
            {
                // He takes his time to look.
                him.SetActiveAi(true);
                him.Object.TurnTowards(BodySteps.Find(play, line.Words[3])!.Position, 360);
            }
        });
        steps.Add("await WHO STATE [SECONDS]", "Waits until the Neighbor or the Policeman does this: Idle, Patrol, ChasePlayer, MoveToPosition, Jumping, Catch, Stunned, Paralyzed ...",
            (play, line) =>
            {
                var him = Find(play, line.Words[1]);
                var state = Enum.Parse<EnemyState>(line.Words[2]);
                play.Until(() => him.State == state, line.Words.Count > 3 ? Line.ToNumber(line.Words[3]) : Patience, () => $"his state is still {him.State}");
            });
        steps.Add("sneak PLACE near=0.6 use=THING quest=QUEST", "Goes there like a careful burglar: ducks near the neighbour, hides until he has gone by, and buys himself free when caught. "
            + "There he uses a thing, again if need be, until the story has come to a quest.", Sneak);
    }

    private static void Sneak(Play play, Line line)
    {
        var (place, near) = (BodySteps.Place(play, line.Words[1]), line.NumberOption("near", 0.6f));
        var (thing, quest) = (line.Option("use"), line.Option("quest"));
        var isUsed = false;
        new Sneaker(play).Go(place, near, Act, () => isUsed && (quest == "" || QuestSteps.CurrentQuest(play) == quest));

        void Act()
        {
            isUsed = true;
            if (thing != "")
            {
                play.Do($"look {thing}");
                play.Wait(0.3f);
                play.Hands.Use();
            }

            for (var left = UseSeconds; left > 0 && quest != "" && QuestSteps.CurrentQuest(play) != quest; left -= play.FrameSeconds)
            {
                play.Frame();
            }
        }
    }

    private static BaseAI Find(Play play, string name) =>
        play.Scene.OfType<BaseAI>().FirstOrDefault(enemy => enemy.Object.Name == name) ?? throw new PlayException($"there is no {name} here");
}
