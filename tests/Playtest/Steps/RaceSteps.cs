using System.Numerics;
using GoldenApples.Racing;

namespace Playtest;

/// <summary>Steps about races.</summary>
internal static class RaceSteps
{
    public static void Add(StepBook steps)
    {
        steps.Add("race SECONDS", "Drives like somebody who looks where he goes, until the race is won or lost.", (play, line) =>
        {
            var driver = new Driver(play);
            for (var left = Line.ToNumber(line.Words[1]); !driver.IsOver; left -= play.FrameSeconds)
            {
                if (left < 0)
                {
                    throw new PlayException("the race still goes on");
                }

                driver.Steer();
            }
        });
        steps.Add("steer SECONDS seed=1", "Changes lanes at random; fails where the vehicle jumps, stands still or leaves its lanes.", Steer);
        steps.Add("wait hearts COUNT SECONDS", "Waits until the player's vehicle can take only so much.", (play, line) =>
            play.Until(() => Vehicle(play).Data.Health.Value <= Line.ToNumber(line.Words[2]), Line.ToNumber(line.Words[3]), () => $"there are {Vehicle(play).Data.Health.Value}"));
        steps.Expect("smashed COUNT", "How many have been run over, caught or flown through, at least.", (play, line) =>
            Vehicle(play).Data.Victims.Value is var count && count >= Line.ToNumber(line.Words[2]) ? null : $"there are {count}");
        steps.Expect("hearts COUNT", "What the player's vehicle can still take.", (play, line) =>
            Vehicle(play).Data.Health.Value is var count && count == (int)Line.ToNumber(line.Words[2]) ? null : $"there are {count}");
    }

    private static VehicleView Vehicle(Play play) => play.Scene.OfType<VehicleView>().FirstOrDefault() ?? throw new PlayException("there is no vehicle here");

    private static void Steer(Play play, Line line)
    {
        var (vehicle, random) = (Vehicle(play), new Random((int)line.NumberOption("seed", 1)));
        var (data, until) = (vehicle.Data, 0f);
        var (last, stands) = (vehicle.Object.Position, 0f);
        for (var left = Line.ToNumber(line.Words[1]); left > 0; left -= play.FrameSeconds)
        {
            if ((until -= play.FrameSeconds) <= 0)
            {
                until = random.NextSingle() * 0.7f;
                play.Do(random.Next(2) == 0 ? "press A" : "press D");
                left -= play.FrameSeconds;
            }
            else
            {
                play.Frame();
            }

            // This is about lanes, not about health.
            if (data.Health.Value < 2)
            {
                data.RestoreHp();
            }

            var (at, way) = (vehicle.Object.Position, Vector3.Distance(last, vehicle.Object.Position));
            // A key takes two frames, and a slide goes across besides.
            if (way > (data.Pace * play.FrameSeconds * 2.2f) + 1.2f)
            {
                throw new PlayException($"it jumped {way:0.00} m at {at}");
            }

            stands = way < 0.01f ? stands + play.FrameSeconds : 0;
            if (stands > 1)
            {
                throw new PlayException($"it stands still at {at}");
            }

            if (data.Side < 0 || data.Side > data.Lanes.Count - 1 || (!data.IsSwitching && Vector3.Distance(at, data.Lanes[data.LaneIndex].PointAt(data.Place)) > 1))
            {
                throw new PlayException($"it left its lane at {at}");
            }

            last = at;
        }
    }
}
