/*
 * Starts Level2 by script, puts the player before ButtonElectricField and casts a ray of length 3
 * from his eyes. What it hit, and the parts of that object and of the button, go into one string
 * that leaves as the message of the exception.
 */
using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.World;
using Playtest;
namespace GameTests.World;
public sealed class TmpTests
{
    [Fact]
    public void Lift()
    {
        using var play = new Play(new PlayOptions());
        play.Do("start Level2 mode=Ghost");
        play.Do("wait 2"); play.Do("click Skip"); play.Do("wait 1");
        play.Do("appear 8.9,0,6.6"); play.Do("look ButtonElectricField");
        var eye = GoldenApples.Player.PlayerControllerNew.Instance!.Eyes;
        var s = "";
        // Triggers are included, so the hit may be a trigger volume in front of the button.
        PhysicsWorld.Of(play.Runtime).Ray(eye.Position, eye.Forward, 3, Layers.All, Triggers.Include, out var hit, GoldenApples.Player.PlayerControllerNew.Instance!.Body);
        s += $"{hit.Object.Path} layer {hit.Object.Layer} {hit.Point} parts {string.Join(',', hit.Object.Parts.Select(p => p.GetType().Name + p.IsOn))}";
        var b = play.Scene.Require("ButtonElectricField"); s += $"\n{b.Path} {b.Position} {string.Join(',', b.Parts.Select(p => p.GetType().Name + p.IsOn))}";
        throw new Exception(s);
    }
}
