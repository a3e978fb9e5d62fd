/*
 * Checks the life of scene objects and their parts: the order of stages, what a failure does to
 * others, and how poses behave under parents. Witness is a part that writes each call it gets into
 * the shared _calls list, so a test acts, runs a frame by hand and compares the list as a whole.
 * The list is cleared between phases where only the newest calls matter. The remaining tests
 * compare positions and directions, through Close where rounding matters.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public class ObjectTests
{
    private readonly Runtime _runtime = new();
    private readonly List<string> _calls = [];

    [Fact]
    public void Parts_pass_every_stage_together_and_in_order()
    {
        var scene = _runtime.Scenes.Kept;
        // Runs for each part before its creation. The cast holds because only witnesses are added
        // here.
        scene.Inject = p => _calls.Add("inject " + ((Witness)p).Name);
        SceneObject? parent = null;
        scene.Assemble(() =>
        {
            parent = scene.Create("parent");
            parent.Add(new Witness("a", _calls));
            parent.CreateChild("child").Add(new Witness("b", _calls));
            // Within Assemble nothing is called yet. When the delegate returns, all parts pass one
            // stage before any enters the next, so a part can rely on its neighbours having been
            // created by the time it is enabled.
            Assert.Empty(_calls);
        });
        Assert.Equal(["inject a", "inject b", "create a", "create b", "enable a", "enable b"], _calls);

        _calls.Clear();
        // A frame of 0.02 brings one step. Starting waits for this first frame and comes before
        // the step.
        _runtime.Frame(0.02f);
        Assert.Equal(["start a", "start b", "step a", "step b", "frame a", "frame b", "late a", "late b"], _calls);

        _calls.Clear();
        parent!.Active = false;
        _runtime.Frame(0.02f);
        parent.Active = true;
        // The frame in between adds nothing, as parts that are off get no calls, and switching on
        // again does not repeat the start.
        Assert.Equal(["disable a", "disable b", "enable a", "enable b"], _calls);

        _calls.Clear();
        var part = parent.Get<Witness>()!;
        parent.Destroy();
        _runtime.Frame(0.02f);
        // Taking down runs the other way round, children before parents, and each part is disabled
        // before it is destroyed.
        Assert.Equal(["disable b", "destroy b", "disable a", "destroy a"], _calls);
        Assert.True(part.IsDestroyed && parent.IsDestroyed);
    }

    [Fact]
    public void A_part_that_fails_stops_no_other()
    {
        var errors = new List<LogEntry>();
        _runtime.Log.Written += errors.Add;
        var o = _runtime.Scenes.Kept.Create("o");
        // The failing part comes first, so "good" gets its frame only if the exception is caught
        // for each part on its own.
        o.Add(new Witness("bad", _calls) { Fails = true });
        o.Add(new Witness("good", _calls));
        _runtime.Frame(0);
        Assert.Contains("frame good", _calls);
        Assert.Contains("Witness of 'Kept/o'", Assert.Single(errors).Message);
    }

    [Fact]
    public void What_did_not_come_to_life_is_left_alone()
    {
        var scene = _runtime.Scenes.Kept;
        var errors = new List<LogEntry>();
        _runtime.Log.Written += errors.Add;
        // A failure while injecting is logged, not thrown: Add still returns the part, but it is
        // never created or enabled.
        scene.Inject = p => throw new InvalidOperationException("nothing to give");
        var stillborn = scene.Create("o").Add(new Witness("a", _calls));
        scene.Inject = null;
        // An exception from the delegate itself does reach the caller, and the part added before
        // it stays lifeless.
        Assert.Throws<InvalidOperationException>(() => scene.Assemble(() =>
        {
            scene.Create("half").Add(new Witness("b", _calls));
            throw new InvalidOperationException("the rest is missing");
        }));
        scene.Create("other").Add(new Witness("c", _calls));
        _runtime.Frame(0);
        stillborn.Destroy();
        // Only "c" has lived. Destroying the stillborn part calls nothing on it, and a frame of
        // zero seconds brings no step.
        Assert.Equal(["create c", "enable c", "start c", "frame c", "late c"], _calls);
        Assert.Single(errors);
    }

    [Fact]
    public void A_new_child_is_where_its_parent_stands_and_turns_to_what_it_looks_for()
    {
        var parent = _runtime.Scenes.Kept.Create("parent");
        parent.Place(new Vector3(3, 1, -2), Quaternion.Identity);
        var child = parent.CreateChild("child");
        Assert.Equal(parent.Position, child.Position);
        // A quarter turn, whatever the height.
        Assert.True(child.TurnTowards(new Vector3(9, 7, -2), 60));
        // The first call reported a turn; now that the child faces its target there is nothing
        // left to do. Seen from (3, 1, -2) the target lies along +X once height is ignored, so
        // Forward goes from +Z to +X.
        Assert.False(child.TurnTowards(new Vector3(9, 7, -2), 60));
        Assert.Equal(1, child.Forward.X, 3);
    }

    [Fact]
    public void An_object_keeps_its_world_pose_under_a_new_parent()
    {
        var scene = _runtime.Scenes.Kept;
        var parent = scene.Create("parent");
        parent.Place(new Vector3(3, 1, -2), Turn.Euler(20, 130, 5));
        parent.LocalScale = new Vector3(2);
        var child = scene.Create("child");
        child.Place(new Vector3(-1, 4, 6), Turn.Yaw(45));
        var forward = child.Forward;

        child.SetParent(parent);
        Close(new Vector3(-1, 4, 6), child.Position);
        Close(forward, child.Forward);
        // The parent is scaled by 2, so the child's own scale has to become one half for its size
        // in the world to stay 1.
        Close(Vector3.One, child.WorldScale);

        parent.Position += Vector3.UnitX;
        Close(new Vector3(0, 4, 6), child.Position);
        // The child already hangs under this parent, and the other way round would close a circle.
        Assert.Throws<ArgumentException>(() => parent.SetParent(child));
    }

    [Fact]
    public void A_destroyed_object_stays_out_of_its_scene()
    {
        var scene = _runtime.Scenes.Kept;
        var (lost, other) = (scene.Create("lost"), scene.Create("other"));
        lost.Destroy();
        // Moving a destroyed object does nothing, quietly, whereas using one as a parent throws.
        lost.SetParent(null);
        lost.SetParent(other);
        Assert.DoesNotContain(lost, scene.Roots);
        Assert.Empty(other.Children);
        Assert.Throws<ObjectDisposedException>(() => other.SetParent(lost));
    }

    [Theory]
    [InlineData(0, 90, 0)]
    [InlineData(30, -120, 10)]
    [InlineData(-85, 10, -170)]
    public void Angles_survive_the_way_there_and_back(float pitch, float yaw, float roll)
    {
        // Different angles can describe the same turn, so the test compares where two axes end up
        // and not the numbers. Two axes are enough to fix a rotation.
        var turn = Turn.Euler(pitch, yaw, roll);
        var back = Turn.Euler(Turn.ToEuler(turn));
        Close(Vector3.Transform(Vector3.UnitZ, turn), Vector3.Transform(Vector3.UnitZ, back));
        Close(Vector3.Transform(Vector3.UnitX, turn), Vector3.Transform(Vector3.UnitX, back));
    }

    private static void Close(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-3f, $"expected {expected}, got {actual}");

    /// <summary>
    /// Notes every stage under its own name. With Fails set, Frame throws before it writes, so a
    /// failed frame leaves no entry.
    /// </summary>
    private sealed class Witness(string name, List<string> calls) : Component, IStep, IFrame, ILateFrame
    {
        public string Name => name;

        public bool Fails { get; init; }

        public void Step(float seconds) => calls.Add("step " + name);

        public void Frame(float seconds)
        {
            if (Fails)
            {
                throw new InvalidOperationException("broken");
            }

            calls.Add("frame " + name);
        }

        public void LateFrame(float seconds) => calls.Add("late " + name);

        protected override void OnCreate() => calls.Add("create " + name);

        protected override void OnEnable() => calls.Add("enable " + name);

        protected override void OnStart() => calls.Add("start " + name);

        protected override void OnDisable() => calls.Add("disable " + name);

        protected override void OnDestroy() => calls.Add("destroy " + name);
    }
}
