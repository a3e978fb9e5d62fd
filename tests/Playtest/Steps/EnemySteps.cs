/*
 * Scripts the enemies of a level, and plays a burglar who works around them. The steps send and
 * await act on an enemy directly, while sneak hands Sneaker.Go functions for where to go, what to
 * do there and whether it is done. What to do there is either RideUp, from a lower floor, or Act,
 * which uses, hits, rides and takes in this order. Every Walker made here stops once IsCaught is
 * true, and the waiting loops end then too, so that control gets back to the Sneaker.
 */
using System.Numerics;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Levels.Level3;
using GoldenApples.Player;

namespace Playtest;

/// <summary>Steps about who lives in a level.</summary>
internal static class EnemySteps
{
    /// <summary>
    /// Seconds that await allows when the script names none.
    /// </summary>
    private const float Patience = 15;

    /// <summary>
    /// Metres, measured flat, from which Take reaches for a thing without a step towards it.
    /// </summary>
    private const float Arm = 1.7f;
    /// <summary>
    /// Metres, height included, beyond which Take leaves a thing alone.
    /// </summary>
    private const float Around = 5;
    /// <summary>
    /// Metres to the Neighbor within which a throw may be called off; Flee is then sent twice as
    /// far.
    /// </summary>
    private const float ThrowWidth = 5;
    /// <summary>
    /// Metres that the player must be lower than the place before a lift is worth taking.
    /// </summary>
    private const float Storey = 3;
    private const float LiftSeconds = 6;

    // Planks take their time to fall off a door.
    private const float UseSeconds = 7;

    /// <summary>
    /// Asks only the Neighbor. Where there is none, null is compared with Catch, which gives false.
    /// </summary>
    private static bool IsCaught => Neighbor.Current?.State == EnemyState.Catch;

    private static Vector3 Here => PlayerControllerNew.Instance!.Object.Position;

    public static void Add(StepBook steps)
    {
        steps.Add("send WHO PLACE [THING]", "Puts the Neighbor or the Policeman elsewhere, minding his own business and looking at a thing.", (play, line) =>
        {
            var him = Find(play, line.Words[1]);
            // He is moved first, and only then loses his chase and starts to patrol from the new
            // place. Forget is skipped for an enemy that is no Neighbor.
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
                // Must be spelled as in the enum, capitals included: "patrol" isn't found.
                var state = Enum.Parse<EnemyState>(line.Words[2]);
                play.Until(() => him.State == state, line.Words.Count > 3 ? Line.ToNumber(line.Words[3]) : Patience, () => $"his state is still {him.State}");
            });
        steps.Add("sneak PLACE near=0.6 lift=LIFT use=THING cut=VINE hit=THING ride=STOP-STOP take=KIND quest=QUEST", "Goes there like a careful burglar: ducks near the neighbour, hides until he has gone by, and buys himself free when caught. From a lower floor he takes a lift. "
            + "There he uses a thing, again if need be, until the story has come to a quest, or a vine until it is cut; "
            + "or takes the nearest thing of a kind, wherever it has rolled. Before that he may hit something with an apple, "
            + "or ride the platform from one stop to another.", Sneak);
    }

    /// <summary>
    /// The place is a function because it changes on the way: first the low end of the lift, then
    /// PLACE. The last function tells whether all is done; its test of the vine also holds without
    /// one, since null != false is true.
    /// </summary>
    private static void Sneak(Play play, Line line)
    {
        var near = line.NumberOption("near", 0.6f);
        // A vine takes the place of the thing to use: with both cut= and use= given, the vine is
        // used.
        var vine = line.Option("cut") is { Length: > 0 } name ? play.Scene.Require(name).Require<Vine>() : null;
        var (thing, kind, quest, lift) = (vine?.Object.Name ?? line.Option("use"), line.Option("take"), line.Option("quest"), line.Option("lift"));
        // Counted before he sets out, so that what he already owns doesn't end the step: with 2 at
        // the start it takes a third.
        var (isUsed, owned) = (false, kind == "" ? 0 : InventorySteps.Count(play, kind));
        new Sneaker(play).Go(
            () => IsBelow() ? BodySteps.Place(play, $"{lift}Low") : BodySteps.Place(play, line.Words[1]),
            near,
            () =>
            {
                if (IsBelow())
                {
                    // A ride leaves isUsed false, so the step isn't done upstairs and goes on to
                    // the real place.
                    RideUp(play, lift);
                }
                else
                {
                    Act();
                }
            },
            () => isUsed && vine?.IsCut != false && (quest == "" || QuestSteps.CurrentQuest(play) == quest) && (kind == "" || InventorySteps.Count(play, kind) > owned));

        // For a place at height 4 the player is below while under height 1. Without lift= this is
        // always false.
        bool IsBelow() => lift != "" && Here.Y < BodySteps.Place(play, line.Words[1]).Y - Storey;

        void Act()
        {
            if (thing != "")
            {
                play.Do($"look {thing}");
                play.Wait(0.3f);
                if (IsCaught)
                {
                    // Leaves before isUsed is set, so a use that was cut short doesn't count.
                    return;
                }

                play.Hands.Use();
            }

            // Set without a thing as well, or a plain "sneak PLACE" could never end.
            isUsed = true;

            if (line.Option("hit") is var goal && goal != "")
            {
                Hit(play, goal);
            }

            // Only two parts match. Without ride= there is one empty part, and a stop with a dash
            // in its name would make three; neither rides.
            if (line.Option("ride").Split('-') is [var from, var to])
            {
                Ride(play, from, to);
            }

            if (kind != "" && !IsCaught)
            {
                // What was used may let go of it.
                play.Wait(thing == "" ? 0 : 1.5f);
                Take(play, kind);
            }

            // Whoever is caught meanwhile has no time to lose.
            for (var left = UseSeconds; left > 0 && quest != "" && QuestSteps.CurrentQuest(play) != quest && !IsCaught; left -= play.FrameSeconds)
            {
                play.Frame();
            }
        }
    }

    /// <summary>Throws an apple at it.</summary>
    private static void Hit(Play play, string thing)
    {
        var aside = Here - Neighbor.Current!.Object.Position;
        // Compares the directions in which the Neighbor and the thing lie; above 0.7 they are less
        // than about 45 degrees apart. With the player at 0, the thing at z = -10 and him at z =
        // -3, the product is 1: he stands in the line of the throw.
        var isInTheWay = Vector3.Dot(Vector3.Normalize(aside), Vector3.Normalize(Here - BodySteps.Place(play, thing))) > 0.7f;
        if (aside.Length() < ThrowWidth && (isInTheWay || !Sneaker.IsHarmless))
        {
            // Not over his head.
            Flee(play, Here + (Vector3.Normalize(aside with { Y = 0 }) * 2 * ThrowWidth));
            return;
        }

        play.Do("carry Apple");
        new Walker(play) { Stops = static () => IsCaught }.Look(BodySteps.Place(play, thing));
        if (!IsCaught)
        {
            play.Do("throw 0.6");
            play.Wait(IsCaught ? 0 : 1.2f);
        }
    }

    /// <summary>
    /// Getting there doesn't matter, so a walk that fails only costs a second and doesn't fail the
    /// play.
    /// </summary>
    private static void Flee(Play play, Vector3 to)
    {
        try
        {
            new Walker(play) { Stops = static () => IsCaught }.Walk(to, 1);
        }
        catch (PlayException)
        {
            // Cornered.
            play.Wait(1);
        }
    }

    /// <summary>
    /// Needs three markers that begin with the lift's name: for lift=Lift they are LiftLow, where
    /// Sneak leads him, LiftZone to stand in and LiftHigh to step out to.
    /// </summary>
    private static void RideUp(Play play, string lift)
    {
        var legs = new Walker(play) { Stops = static () => IsCaught };
        legs.Dash(BodySteps.Place(play, $"{lift}Zone"), 0.3f, null);
        var up = BodySteps.Place(play, $"{lift}High");
        // With the high marker at 3.2 the wait ends at 3.0. Running out of time is no failure: he
        // dashes on, and Sneak's next look at IsBelow decides.
        for (var left = LiftSeconds; left > 0 && Here.Y < up.Y - 0.2f && !IsCaught; left -= play.FrameSeconds)
        {
            play.Frame();
        }

        legs.Dash(up, 0.5f, null);
    }

    /// <summary>Steps onto the platform where it stops, and waits for its next stop.</summary>
    private static void Ride(Play play, string from, string to)
    {
        var legs = new Walker(play) { Stops = static () => IsCaught };
        // Waits before stepping on, since the platform may be elsewhere; once on it he stands
        // still until it reaches the other stop.
        WaitAt(from);
        legs.Dash(BodySteps.Place(play, from), 0.3f, null);
        WaitAt(to);
        legs.Dash(BodySteps.Place(play, to), 0.3f, null);

        // Both positions are looked up each time because the platform moves. Being caught ends the
        // wait as well, without a failure.
        void WaitAt(string stop) => play.Until(
            () => Vector3.Distance(BodySteps.Place(play, "Platform"), BodySteps.Place(play, stop)) < 0.4f || IsCaught,
            40,
            () => $"the platform doesn't come to {stop}");
    }

    /// <summary>
    /// Finding nothing near is no failure; the count in Sneak tells whether the thing was got.
    /// </summary>
    private static void Take(Play play, string kind)
    {
        var (here, held) = (PlayerControllerNew.Instance!.Object.Position, PlayerControllerNew.Instance.InteractSystem.ItemInHands);
        if (play.Scene.OfType<BackpackItem>().Where(item => $"{item.ItemType}" == kind && item.IsOn && item.WorldItem.IsOn && item.Object != held)
                .MinBy(item => Vector3.Distance(item.Object.Position, here))?.Object.Position is not { } nearest
            || Vector3.Distance(nearest, here) > Around)
        {
            return;
        }

        var walker = new Walker(play) { Stops = static () => IsCaught };
        // Height is left out, since walking can't lessen it: a thing 1.5 m aside and 2 m up is
        // reached from where he stands.
        if (((nearest - here) with { Y = 0 }).Length() > Arm)
        {
            walker.Dash(nearest, Arm, null);
        }

        walker.Look(nearest);
        if (!IsCaught)
        {
            play.Wait(0.3f);
            play.Hands.Use();
            play.Wait(0.8f);
        }
    }

    /// <summary>
    /// Gives the enemy's AI, where BodySteps.Find gives any object by that name.
    /// </summary>
    private static BaseAI Find(Play play, string name) =>
        play.Scene.OfType<BaseAI>().FirstOrDefault(enemy => enemy.Object.Name == name) ?? throw new PlayException($"there is no {name} here");
}
