/*
 * Fills the step book with steps that drive a vehicle through a race, and with checks of hearts
 * and victims. Race, wreck and dawdle hand a Driver of some mood to Drive, which lets it steer
 * until it is over or time is up. Duel steers with a Driver as well and presses the throwing keys
 * itself. The steer step changes lanes at random instead, while a Marshal for each racer compares
 * positions from one look to the next and fails the play at the first oddity.
 */
using System.Numerics;
using GoldenApples.Racing;

namespace Playtest;

/// <summary>Steps about races.</summary>
internal static class RaceSteps
{
    public static void Add(StepBook steps)
    {
        steps.Add("race SECONDS", "Drives like somebody who looks where he goes, until the race is won or lost.",
            (play, line) => Drive(play, new Driver(play), Line.ToNumber(line.Words[1])));
        steps.Add("wreck SECONDS", "Runs into everything that hurts, until the vehicle is wrecked.",
            (play, line) => Drive(play, new Driver(play, DriverMood.Wild), Line.ToNumber(line.Words[1])));
        steps.Add("dawdle SECONDS", "Looks for every puddle, until the race is won or lost.",
            (play, line) => Drive(play, new Driver(play, DriverMood.Lazy), Line.ToNumber(line.Words[1])));
        steps.Add("steer SECONDS seed=1", "Changes lanes at random; fails where the vehicle jumps, stands still or leaves its lanes.", Steer);
        steps.Add("duel SECONDS", "Drives like that, and throws whatever there is at the rival, until one of them has no more health or is done.", (play, line) =>
        {
            var (driver, boy, rival) = (new Driver(play), Vehicle(play), play.Scene.OfType<HydroCycleNeighborView>().First());
            // Ends when either has no health left or the player's Circles are full, and passes
            // whoever has won. The end is tested before the time, so a duel decided in the last
            // frame doesn't fail.
            for (var left = Line.ToNumber(line.Words[1]); boy.Data.Health.Value > 0 && rival.Health.Value > 0 && !boy.Data.Circles.IsFull; left -= play.FrameSeconds)
            {
                if (left < 0)
                {
                    throw new PlayException("the race still goes on");
                }

                driver.Steer();
                // Metres along the vehicle's own forward axis: positive when the rival is in
                // front, negative when he is behind.
                var ahead = Vector3.Dot(rival.Object.Position - boy.Object.Position, boy.Object.Forward);
                // Throws only in the same lane, at more than 3 and less than 22 metres, and only
                // in frames whose number divides by ten. At -8 the rival is behind, so F is
                // pressed.
                if (rival.Data.LaneIndex == boy.Data.LaneIndex && MathF.Abs(ahead) is > 3 and < 22 && play.Runtime.Clock.FrameCount % 10 == 0)
                {
                    play.Do(ahead > 0 ? "press E" : "press F");
                }
            }
        });
        steps.Expect("rival hearts COUNT", "What the rival can still take.", (play, line) =>
            play.Scene.OfType<HydroCycleNeighborView>().First().Health.Value is var count && count == (int)Line.ToNumber(line.Words[3]) ? null : $"there are {count}");
        // A minimum, unlike the hearts: with 3 wanted, 5 victims pass too.
        steps.Expect("smashed COUNT", "How many have been run over, caught or flown through, at least.", (play, line) =>
            Vehicle(play).Data.Victims.Value is var count && count >= Line.ToNumber(line.Words[2]) ? null : $"there are {count}");
        steps.Expect("hearts COUNT", "What the player's vehicle can still take.", (play, line) =>
            Vehicle(play).Data.Health.Value is var count && count == (int)Line.ToNumber(line.Words[2]) ? null : $"there are {count}");
    }

    private static VehicleView Vehicle(Play play) => play.Scene.OfType<VehicleView>().FirstOrDefault() ?? throw new PlayException("there is no vehicle here");

    /// <summary>
    /// Nothing else in the loop lets time pass, so it leans on Driver.Steer to move the game on.
    /// The limit is measured on the game's clock from the start of the drive, and running out of it
    /// fails the play.
    /// </summary>
    private static void Drive(Play play, Driver driver, float seconds)
    {
        for (var since = play.Runtime.Clock.Game; !driver.IsOver; driver.Steer())
        {
            if (play.Runtime.Clock.Game - since > seconds)
            {
                throw new PlayException("the race still goes on");
            }
        }
    }

    private static void Steer(Play play, Line line)
    {
        // The seed makes a run repeatable: the same number gives the same keys and pauses. As
        // "until" starts at 0, the first key is pressed at once.
        var (data, random, until) = (Vehicle(play).Data, new Random((int)line.NumberOption("seed", 1)), 0f);
        if (play.Scene.OfType<RacingNeighborView>().FirstOrDefault() is { } neighbor)
        {
            // Once is enough with him.
            neighbor.Object.Active = false;
        }

        var marshals = play.Scene.OfType<PathFollowerView>().Select(racer => new Marshal(racer)).ToArray();
        for (var left = Line.ToNumber(line.Words[1]); left > 0; left -= play.FrameSeconds)
        {
            if ((until -= play.FrameSeconds) <= 0)
            {
                // The next key follows after a random pause below 0.7 seconds.
                until = random.NextSingle() * 0.7f;
                // A key takes two frames.
                play.Do(random.Next(2) == 0 ? "press A" : "press D");
                // The loop takes off one frame by itself; this is the second one of the key press.
                left -= play.FrameSeconds;
            }
            else
            {
                play.Frame();
            }

            // This is about lanes: nobody wins or loses meanwhile.
            if (data.Health.Value < 2)
            {
                data.RestoreHp();
            }

            // Starts the count again before it can reach its maximum: with a maximum of 10, 8
            // victims become 0.
            if (data.Victims.Value > data.Victims.Maximum - 3)
            {
                data.Victims.Value = 0;
            }

            foreach (var marshal in marshals)
            {
                marshal.Watch(play.FrameSeconds);
            }
        }
    }

    /// <summary>Watches one racer: he neither jumps nor stands still, and he keeps to his lanes.</summary>
    private sealed class Marshal(PathFollowerView racer)
    {
        private Vector3 _last = racer.Object.Position;
        private float _pace;
        private float _stands;

        public void Watch(float seconds)
        {
            var (data, at) = (racer.Data, racer.Object.Position);
            var (way, ahead) = (Vector3.Distance(_last, at), MathF.Abs(Vector3.Dot(at - _last, racer.Object.Forward)));
            // Kept before the checks, so the next look measures from here. The first look measures
            // from where the racer stood when the marshal was made.
            _last = at;
            // A crate takes the speed only once he is there.
            var pace = MathF.Max(_pace, data.Pace);
            _pace = data.Pace;
            // A key takes two frames, and a slide goes across besides. Magic does that at once.
            if (ahead > (pace * seconds * 2.2f) + 0.3f + (way * 0.15f) || (racer is not BroomView && way > ahead + 1.2f))
            {
                throw new PlayException($"{racer.Object.Name} jumped {way:0.00} m at {at}");
            }

            // Adds up only unbroken stillness; a centimetre of movement, a ban on moving or an
            // inactive racer sets it back to 0. More than one second fails.
            _stands = way < 0.01f && data.IsAllowedToMove && racer.Object.ActiveInScene ? _stands + seconds : 0;
            if (_stands > 1)
            {
                throw new PlayException($"{racer.Object.Name} stands still at {at}");
            }

            // Side must stay between the first and the last lane, so 0 to 2 with three lanes, even
            // during a change. The distance to the lane's point, at most 1 m, counts only when he
            // isn't switching, as he is between lanes then.
            if (data.Side < 0 || data.Side > data.Lanes.Count - 1 || (!data.IsSwitching && Vector3.Distance(at, data.Lanes[data.LaneIndex].PointAt(data.Place)) > 1))
            {
                throw new PlayException($"{racer.Object.Name} left his lane at {at}");
            }
        }
    }
}
