/*
 * Runs a commercial in which a piranha bucket hops up to a sad man, bites and is dragged about by
 * him. Play awaits the waits, hops and runs in turn, so their durations set the rhythm of the
 * film. Once the bucket is a child of the man, moving him is enough to move both.
 */
using System.Numerics;
using Engine;
using Engine.Tweens;
using GoldenApples.Ui;

namespace GoldenApples.Advertising;

/// <summary>The pet for lonely people: loyal, quiet, and quick to get attached.</summary>
public sealed class Nibbles : Spot
{
    public override Set Set => Set.Park;

    /// <summary>
    /// Should stay close to the sum of the awaited steps in Play, about 11.1 s, because the
    /// countdown starts from it.
    /// </summary>
    public override float Seconds => 11.3f;

    public override IReadOnlyList<string> Models => [Studio.Character("Neighbour"), Studio.Prop("PiranhaBucket")];

    public override async Task Play(Studio studio)
    {
        var man = studio.Cast("Neighbour", new Vector3(-0.45f, 0, 0.3f), 10, "Sad");
        studio.Look(new Vector3(0.3f, 1.5f, 4.8f), new Vector3(0, 1.02f, 0));
        studio.Titles.Say("SPOT_NIBBLES_1");
        studio.Sound("NeighborLost", 0.7f);
        await studio.Wait(2.3f);

        var bucket = studio.Put("PiranhaBucket", new Vector3(3.4f, 0, 0.9f), -20, 1.7f);
        studio.Titles.Say("SPOT_NIBBLES_2");
        for (var i = 1; i <= 3; i++)
        {
            studio.Sound("WaterBall", 0.6f);
            // Lands at x = 2.55, 1.7 and 0.85, the last of which the close-up below is aimed at.
            await studio.Hop(bucket, new Vector3(3.4f - (i * 0.85f), 0, 0.9f));
        }

        Studio.Act(man, "Happy");
        man.LocalRotation = Turn.Yaw(50);
        await studio.Wait(1);
        studio.Look(new Vector3(1.1f, 1.1f, 2.7f), new Vector3(0.8f, 0.3f, 0.9f));
        studio.Titles.Say("SPOT_NIBBLES_3");
        await studio.Wait(1.5f);

        studio.Look(new Vector3(0.3f, 1.5f, 4.8f), new Vector3(0, 1.02f, 0));
        studio.Titles.Say("SPOT_NIBBLES_4");
        await studio.Wait(0.7f);
        studio.Sound("Crab");
        await studio.Hop(bucket, new Vector3(0.05f, 0.75f, 0.75f), 0.5f, 0.3f);
        studio.Shake();
        studio.Sound("NeighborCatch");
        bucket.SetParent(man);
        Studio.Act(man, "Run", 0.1f);
        for (var lap = 0; lap < 2; lap++)
        {
            var way = lap == 0 ? 1 : -1;
            man.LocalRotation = Turn.Yaw(90 * way);
            // Both laps run at 4.5 m/s: from -0.45 to 3.6 in 0.9 s, then from 3.6 to -3.6 in 1.6
            // s. Changing a distance needs a matching change of time.
            await studio.Move(man, new Vector3(3.6f * way, 0, 0.3f), 0.9f + (lap * 0.7f), Ease.Linear).Done();
            if (lap == 0)
            {
                studio.Titles.Brand("SPOT_NIBBLES_NAME", "SPOT_NIBBLES_PROMISE", Palette.Sky);
            }
        }

        await studio.Wait(1.6f);
    }
}
