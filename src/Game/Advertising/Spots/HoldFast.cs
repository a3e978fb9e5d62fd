/*
 * Runs a glue commercial as one awaited sequence on the given Studio. After a spinning glue gun,
 * the props of _tower drop into a stack, and an actor walks up, sticks to it and carries it off.
 * The first prop becomes the parent of the others, so the stack leaves with him as one piece.
 */
using System.Numerics;
using Engine;
using Engine.Tweens;
using GoldenApples.Ui;

namespace GoldenApples.Advertising;

/// <summary>A glue that holds whatever falls on it, and whoever tries it.</summary>
public sealed class HoldFast : Spot
{
    private static readonly (string Prop, float Size)[] _tower = [("Crate", 1), ("Radio", 1.3f), ("Pumpkin", 1.5f), ("Teddy", 1.7f), ("Pan", 1.3f), ("PiranhaBucket", 1.2f)];

    public override Set Set => Set.Show;

    /// <summary>
    /// Feeds the countdown; the film ends when Play does, after about 10.9 s: 2.3 + 6 × 0.42 + 1.5
    /// + 1.2 + 3.4.
    /// </summary>
    public override float Seconds => 11.1f;

    public override IReadOnlyList<string> Models => [Studio.Character("Neighbour"), Studio.Prop("GlueGun"), .. _tower.Select(t => Studio.Prop(t.Prop))];

    public override async Task Play(Studio studio)
    {
        var gun = studio.Put("GlueGun", new Vector3(0, 0.5f, 0), 90, 3.2f);
        _ = studio.Tweens.TurnBy(gun, new Vector3(0, 360, 0), 2.4f).RealTime();
        studio.Look(new Vector3(0, 1.3f, 3.4f), new Vector3(0, 0.9f, 0));
        studio.Titles.Say("SPOT_GLUE_1");
        studio.Sound("StickyGunShot");
        await studio.Wait(2.3f);

        gun.Destroy();
        studio.Look(new Vector3(0, 1.6f, 5), new Vector3(0, 1.2f, 0));
        studio.Titles.Say("SPOT_GLUE_2");
        var top = 0.19f;
        SceneObject? tower = null;
        foreach (var (prop, size) in _tower)
        {
            var thing = studio.Put(prop, new Vector3(0, 4, -0.1f), 0, size);
            await studio.Move(thing, new Vector3(MathF.Sin(top * 5) * 0.06f, top, -0.1f), 0.3f, Ease.InQuad).Done();
            // HeightOf ignores scale, hence the factor size; 0.97 lets the next prop sink slightly
            // into this one.
            top += studio.HeightOf(prop) * size * 0.97f;
            studio.Sound("Landing");
            studio.Shake(0.03f);
            tower ??= thing;
            if (thing != tower)
            {
                thing.SetParent(tower);
            }

            await studio.Wait(0.12f);
        }

        studio.Titles.Say("SPOT_GLUE_3");
        var man = studio.Cast("Neighbour", new Vector3(-3.2f, 0, 0.2f), 90, "Walk");
        await studio.Move(man, new Vector3(-0.75f, 0, 0.1f), 1.5f, Ease.Linear).Done();
        Studio.Act(man, "Disbelief");
        studio.Sound("StickyGunShot");
        await studio.Wait(1.2f);

        studio.Titles.Clear();
        // He turns before the tower is attached, since a later turn would swing it around him.
        man.LocalRotation = Turn.Yaw(-90);
        tower!.SetParent(man);
        Studio.Act(man, "Walk");
        studio.Sound("NeighborMumble");
        // Not awaited, so the brand appears while he walks; the 3.4 s wait below outlasts the 3.2
        // s walk.
        _ = studio.Move(man, new Vector3(-4.2f, 0, 0.1f), 3.2f, Ease.Linear);
        studio.Titles.Brand("SPOT_GLUE_NAME", "SPOT_GLUE_PROMISE", Palette.Tomato);
        await studio.Wait(3.4f);
    }
}
