/*
 * Tries the pool with three recipes, each a name and an action that adds a view to a new object.
 * The tests follow views through Pop and Push: in which order they come back, what they forget on
 * the way, and what happens to one still out when the Runtime is disposed.
 */
using System.Numerics;
using Engine;
using GoldenApples.Ui;

namespace GameTests.World;

public class ViewPoolTests
{
    private readonly Runtime _runtime = new();
    private readonly ViewPool _pool;

    public ViewPoolTests()
    {
        var scene = _runtime.Scenes.Kept;
        _pool = new ViewPool(scene, [new("Ball", o => o.Add(new UnitView())), new("Box", o => o.Add(new ViewPoolable())), new("Live", o => o.Add(new Ball()))]);
    }

    [Fact]
    public void What_was_given_back_first_comes_again_first_and_knows_nobody()
    {
        var heard = 0;
        var (a, b) = (_pool.Pop<UnitView>("Ball", new Vector3(1, 2, 3), Quaternion.Identity), _pool.Pop<UnitView>("Ball"));
        a.ViewEvent += (_, _) => heard++;
        a.Push();
        // The second push must change nothing. Had it queued the view again, the order would be a,
        // a, b, and the later Pop that expects b would get a.
        a.Push();
        b.Push();
        Assert.False(a.Object.ActiveInScene);
        var parent = _runtime.Scenes.Kept.Create("Hand");
        parent.Position = Vector3.UnitX;
        // The hand stands at (1, 0, 0), so a position taken as local would end at (1, 1, 0); the
        // check below demands (0, 1, 0) in the world.
        Assert.Same(a, _pool.Pop<UnitView>("Ball", Vector3.UnitY, Quaternion.Identity, parent));
        Assert.Equal((Vector3.UnitY, parent, true), (a.Object.Position, a.Object.Parent, a.Object.ActiveInScene));
        // The listener added before the push must be gone, so the count stays at zero.
        a.OnViewEvent("hit");
        Assert.Equal(0, heard);
        Assert.Same(b, _pool.Pop<UnitView>("Ball"));
        Assert.NotSame(b, _pool.Pop<UnitView>("Ball"));
        Assert.Contains("Cube", Assert.Throws<KeyNotFoundException>(() => _pool.Pop<View2>("Cube")).Message);
    }

    [Fact]
    public void What_is_out_when_its_scene_ends_is_told()
    {
        var away = 0;
        var ball = _pool.Pop<Ball>("Live");
        ball.Left = () => away++;
        // The ball was never pushed by hand, so the single call of Left comes from the ending of
        // the scene.
        _runtime.Dispose();
        Assert.Equal(1, away);
    }

    private sealed class Ball : ViewPoolable
    {
        public Action? Left { get; set; }

        public override void OnPush()
        {
            base.OnPush();
            Left?.Invoke();
        }
    }

    private sealed class View2 : ViewPoolable;
}
