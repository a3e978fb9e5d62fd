/*
 * Stages a comic spot in which a banker collects golden apples, sneaks off with them and runs back
 * for the last. Play is one script from top to bottom: awaited steps set the pace, and those not
 * awaited go on beside what follows.
 */
using System.Numerics;
using Engine;
using Engine.Tweens;
using GoldenApples.Ui;

namespace GoldenApples.Advertising;

/// <summary>A bank for golden apples, and the banker's interest in them.</summary>
public sealed class AppleBank : Spot
{
    private const float Counter = 1.04f;

    public override Set Set => Set.Bank;

    /// <summary>
    /// Written by hand, not summed from the script: the waits and moves outside the apple loop
    /// alone come to 9.2.
    /// </summary>
    public override float Seconds => 11.5f;

    /// <summary>
    /// Commercial prepares these before the show, so a model added to Play belongs here too.
    /// </summary>
    public override IReadOnlyList<string> Models => [Studio.Character("Neighbour"), Studio.Prop("GoldenApple"), Studio.Prop("Box")];

    public override async Task Play(Studio studio)
    {
        var banker = studio.Cast("Neighbour", new Vector3(0, 0, -0.75f), 0, "Talk");
        var box = studio.Put("Box", new Vector3(0.75f, Counter, 0.3f), -8);
        studio.Look(new Vector3(0, 1.7f, 4.3f), new Vector3(0, 1.3f, 0));
        studio.Titles.Say("SPOT_BANK_1");
        studio.Sound("NeighborMumble", 0.7f);
        await studio.Wait(2.4f);

        studio.Titles.Say("SPOT_BANK_2");
        studio.Glide(new Vector3(0.45f, 1.75f, 3), new Vector3(0.35f, 1.25f, 0), 2.5f);
        Studio.Act(banker, "Greed");
        var apples = new List<SceneObject>();
        for (var i = 0; i < 6; i++)
        {
            var apple = studio.Put("GoldenApple", new Vector3(-2.2f, 1.9f, 0.5f), i * 70, 1.25f);
            apples.Add(apple);
            studio.Sound("GoldenRing", 0.7f);
            // Three columns, two layers, alternating depth: i = 4 gives x 0.75, y 1.48 and z 0.25.
            var place = new Vector3(0.62f + (i % 3 * 0.13f), Counter + 0.34f + (i / 3 * 0.1f), 0.25f + (i % 2 * 0.1f));
            // Awaited, so one apple finishes its hop before the next appears.
            await studio.Hop(apple, place, 0.5f, 0.36f);
        }

        studio.Titles.Say("SPOT_BANK_3");
        await studio.Wait(1.5f);

        // Closing time. One apple stays behind, for as long as he can bear it.
        studio.Look(new Vector3(0, 1.7f, 4.6f), new Vector3(0, 1.15f, 0), 46);
        var last = apples[^1];
        // Taken out of the heap and set on the counter, in view once the rest is gone.
        last.LocalPosition = new Vector3(0.1f, Counter, 0.2f);
        foreach (var thing in apples.SkipLast(1).Append(box))
        {
            // As children of the banker, the box and five apples move along with him.
            thing.SetParent(banker);
        }

        studio.Titles.Clear();
        Studio.Act(banker, "Sneak");
        banker.LocalRotation = Turn.Yaw(-90);
        studio.Sound("Drawer");
        await studio.Move(banker, new Vector3(-3.6f, 0, -0.75f), 2).Done();
        studio.Titles.Brand("SPOT_BANK_NAME", "SPOT_BANK_PROMISE", Palette.AppleLow);
        studio.Sound("MissionStar");
        await studio.Wait(0.9f);
        // Has to happen before he runs back, or he would bring the loot in again.
        box.Destroy();
        apples.SkipLast(1).ToList().ForEach(apple => apple.Destroy());
        banker.LocalRotation = Turn.Yaw(90);
        Studio.Act(banker, "Run", 0);
        await studio.Move(banker, new Vector3(-0.4f, 0, -0.6f), 0.8f, Ease.Linear).Done();
        // Only now does the last apple belong to him, so it leaves with him on the final move.
        last.SetParent(banker);
        studio.Sound("GoldenRing");
        banker.LocalRotation = Turn.Yaw(-90);
        await studio.Move(banker, new Vector3(-3.6f, 0, -0.6f), 0.8f, Ease.Linear).Done();
        await studio.Wait(0.8f);
    }
}
