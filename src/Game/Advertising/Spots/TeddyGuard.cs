/*
 * Runs an alarm commercial in which a teddy comes closer at each blackout while the treasures
 * disappear. Play sets the table and keeps the scene objects, then hands Dark the teddy's next
 * place and the treasures to remove. Dark does the swap while the light is down, and Eyes gives
 * the teddy a pair of eyes for that time. After three blackouts the treasures are gone and the
 * teddy stands right before the camera for the brand.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using GoldenApples.Ui;

namespace GoldenApples.Advertising;

/// <summary>An alarm system that sees everything. Every time the light goes out, a little less is left to guard.</summary>
public sealed class TeddyGuard : Spot
{
    private static readonly string[] _treasures = ["Radio", "Vase", "GoldenApple", "AlarmClock", "Lamp", "MagicPotion"];

    public override Set Set => Set.Den;

    /// <summary>
    /// The awaited steps add up to about 12.4 s: 2.2 + 0.3 + 1.5 + 3 × 1.8 + 3.
    /// </summary>
    public override float Seconds => 12.6f;

    public override IReadOnlyList<string> Models => [Studio.Prop("Teddy"), .. _treasures.Select(Studio.Prop)];

    public override async Task Play(Studio studio)
    {
        var radio = studio.Put("Radio", new Vector3(-1.6f, 0.76f, -0.15f), 12, 0.9f);
        var clock = studio.Put("AlarmClock", new Vector3(-1.2f, 0.76f, 0), -10, 1.5f);
        var vase = studio.Put("Vase", new Vector3(1.4f, 0.76f, -0.35f), 0, 1.2f);
        var apple = studio.Put("GoldenApple", new Vector3(1.72f, 0.76f, -0.15f), 0, 1.8f);
        var potion = studio.Put("MagicPotion", new Vector3(1.45f, 0.76f, -0.05f), 0, 1.2f);
        var lamp = studio.Put("Lamp", new Vector3(-1.5f, 0.76f, -0.45f), 0, 1.1f);
        var teddy = studio.Put("Teddy", new Vector3(0, 0.5f, -0.6f), 0, 1.9f);
        studio.Titles.Say("SPOT_TEDDY_1");
        studio.Glide(new Vector3(0, 1.3f, 4), new Vector3(0, 0.8f, 0), 2.2f);
        await studio.Wait(2.2f);

        studio.Look(new Vector3(0.25f, 1.2f, 1.4f), new Vector3(0, 0.72f, -0.6f));
        studio.Titles.Say("SPOT_TEDDY_2");
        studio.Sound("HackTransmitterSuccess");
        // The target is the teddy's own place, so he jumps 0.12 up and lands where he stood.
        await studio.Hop(teddy, teddy.LocalPosition, 0.12f, 0.3f);
        await studio.Wait(1.5f);

        studio.Look(new Vector3(0, 1.3f, 4), new Vector3(0, 0.8f, 0));
        // The camera stays at z = 4 while the teddy advances to 0.35, 1.5 and 2.8. His height
        // rises too, because the lower edge of the picture climbs towards the camera.
        await Dark(studio, teddy, new Vector3(0, 0, 0.35f), "SPOT_TEDDY_3", radio, vase);
        await Dark(studio, teddy, new Vector3(0.1f, 0.2f, 1.5f), "SPOT_TEDDY_4", clock, apple, potion);
        await Dark(studio, teddy, new Vector3(0, 0.72f, 2.8f), "SPOT_TEDDY_5", lamp);

        studio.Titles.Brand("SPOT_TEDDY_NAME", "SPOT_TEDDY_PROMISE", Palette.AppleLow);
        studio.Glide(new Vector3(0, 1.3f, 3.8f), new Vector3(0, 1, 2.8f), 3);
        studio.Sound("MissionStar");
        await studio.Wait(3);
    }

    /// <summary>What happens in the dark stays there: only the eyes are seen.</summary>
    private static async Task Dark(Studio studio, SceneObject teddy, Vector3 to, string term, params SceneObject[] gone)
    {
        studio.Titles.Clear();
        studio.Sound("ElectricFieldOff", 0.6f);
        studio.Jingle?.Pause();
        studio.Light = 0.03f;
        // The eyes are a child of the teddy, so they jump along when he is moved below.
        var eyes = Eyes(teddy);
        await studio.Wait(0.4f);
        studio.Sound("StepWood");
        // Moving him and destroying the treasures must happen before Light returns to 1, or the
        // viewer sees the trick.
        teddy.LocalPosition = to;
        foreach (var treasure in gone)
        {
            treasure.Destroy();
        }

        await studio.Wait(0.35f);
        eyes.Destroy();
        studio.Jingle?.Resume();
        studio.Light = 1;
        studio.Sound("Button");
        studio.Titles.Say(term);
        await studio.Wait(1.05f);
    }

    /// <summary>
    /// The caller owns the returned object and must destroy it when the light returns.
    /// </summary>
    private static SceneObject Eyes(SceneObject teddy)
    {
        var eyes = teddy.CreateChild("Eyes");
        eyes.LocalPosition = new Vector3(0, 0.24f, 0.16f);
        var view = eyes.Add(new FlatView { UnitSize = 0.001f });
        // Left edges of two boxes 24 wide: they span -46 to -22 and 22 to 46, even about the
        // middle.
        foreach (var x in (ReadOnlySpan<float>)[-46, 22])
        {
            view.List.Box(new Rect(x, -14, 24, 28), new BoxStyle(Color.Hex("#fff3c4")) { Radius = 14 });
        }

        return eyes;
    }
}
