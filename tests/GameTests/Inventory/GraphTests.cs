/*
 * Writes small node graphs as JSON, lets the unit factory run them and checks what they log or
 * store. The usual path is GraphBench.Write, then Units.Create, which runs the graph at once, then
 * Wait for whatever takes frames. Graphs must be written before Units is first used, because the
 * factory is made there. A null input is left open for another node's output, and a pair such as
 * (2, 1) sends an output to input 1 of node 2. Results are read from Said, the log, or from the
 * unit's external data.
 */
using System.Numerics;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Inventory;
using GoldenApples.Ui;
using static GameTests.Inventory.GraphBench;

namespace GameTests.Inventory;

public sealed class GraphTests : IDisposable
{
    /// <summary>
    /// The only view the pool knows, used by the flash test. Its mesh is registered under
    /// "Renderer", so that a graph can colour it.
    /// </summary>
    private readonly GraphBench _bench = new(new ViewTemplate("Ball", o =>
    {
        var view = o.Add(new UnitView());
        view.Register("Renderer", o.Add(new MeshView()));
        return view;
    }));

    public void Dispose() => _bench.Dispose();

    [Fact]
    public void Nodes_run_in_the_order_in_which_others_led_to_them()
    {
        _bench.Write(
            "Order",
            Node(5, "LogProcessor", ["a"], [[7, 8]]),
            Node(7, "LogProcessor", ["b"], [[9]]),
            Node(8, "LogProcessor", ["c"]),
            Node(9, "LogProcessor", ["d"]),
            Node(1, "LogProcessor", ["another root"]));
        _bench.Units.Create("Order");
        // Nodes 5 and 1 are roots, as no node leads to them, and run first in file order. Then
        // come 7 and 8, which 5 put in the queue, and last 9, which 7 added: breadth first, not
        // branch by branch.
        Assert.Equal(["a", "another root", "b", "c", "d"], _bench.Said);
    }

    [Fact]
    public void A_unit_comes_again_with_nothing_of_its_former_life()
    {
        _bench.Write(
            "Note",
            Node(0, "GetExternalStringProcessor", ["Text"], [[1]], [[(1, 0), (2, 1)]]),
            Node(1, "LogProcessor", [null], [[2]]),
            Node(2, "SetExternalDataProcessor", ["Copy", null]));
        var data = new Dictionary<string, object?> { ["Text"] = "first" };
        var unit = _bench.Units.Create("Note", data);
        // The unit works on the caller's own dictionary, so Copy appears there. With no id passed,
        // the counter gives one; GraphBench starts it at int.MinValue.
        Assert.Equal((int.MinValue + 1, "first"), (unit.Id, data["Copy"]));
        unit.Push();
        // Push hands the unit back and empties that dictionary.
        Assert.Empty(data);
        // The same object is used again, now with the id that was passed. Text is missing this
        // time, so Copy is stored as null, and nothing of "first" may remain.
        Assert.Same(unit, _bench.Units.Create("Note", (DodConst.Id, 7)));
        Assert.Equal((7, (string?)null), (unit.Id, unit.GetExternal<string>("Copy")));
        // The pooled unit is in use again, so a further one has to be made.
        Assert.NotSame(unit, _bench.Units.Create("Note"));
        Assert.Equal(["first", "", ""], _bench.Said);
        // A key that holds null can be read, as Copy shows; a key that was never set throws and is
        // named.
        Assert.Contains("Nobody", Assert.Throws<KeyNotFoundException>(() => unit.GetExternal<object>("Nobody")).Message);
    }

    [Fact]
    public void What_runs_in_every_frame_leaves_no_garbage_and_changes_nothing_that_others_keep()
    {
        _bench.Write(
            "Wind",
            Node(0, "UpdateInvokeCondition", [true], [[1]]),
            Node(1, "GetExternalVector3Processor", ["Here"], [[2]], [[(2, 0), (2, 1)]]),
            Node(2, "FromToRotationProcessor", [null, null]));
        _bench.Write(
            "Keep",
            Node(0, "UpdateInvokeCondition", [true], [[1]]),
            Node(1, "GetExternalVector3Processor", ["Here"], [[2]], [[(2, 1)]]),
            Node(2, "SetExternalDataProcessor", ["There", null]));
        _bench.Units.Create("Wind", ("Here", Vector3.UnitX));
        // Lets the first frames pass before measuring, as one-time allocations belong to them.
        _bench.Wait(0.1f);
        var before = GC.GetAllocatedBytesForCurrentThread();
        _bench.Wait(2);
        // Two seconds are about 100 frames. Fewer than 100 bytes in all leave no room for even one
        // small object per frame.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 99);

        var data = new Dictionary<string, object?> { ["Here"] = Vector3.UnitX };
        _bench.Units.Create("Keep", data);
        // This is the very object stored under There. If a later frame wrote the new vector into
        // it rather than storing another, kept would turn into UnitY as well.
        var kept = data["There"];
        data["Here"] = Vector3.UnitY;
        _bench.Wait(0.1f);
        Assert.Equal((Vector3.UnitX, Vector3.UnitY), (kept, data["There"]));
    }

    [Fact]
    public void What_still_waits_when_a_unit_goes_never_reaches_its_next_life()
    {
        _bench.Write("Late", Node(0, "YieldSecondsCondition", [1f], [[1]]), Node(1, "LogProcessor", ["done"]));
        // The first life ends while its second of waiting has just begun. The next life starts at
        // 0.5 s, so at 1.3 s only the first wait could have run out, and the log must be empty. At
        // 1.8 s the second is over and has logged once.
        _bench.Units.Create("Late").Push();
        _bench.Wait(0.5f);
        _bench.Units.Create("Late");
        _bench.Wait(0.8f);
        Assert.Empty(_bench.Said);
        _bench.Wait(0.5f);
        Assert.Equal(["done"], _bench.Said);
    }

    [Fact]
    public void A_value_of_the_file_counts_first_and_then_what_is_passed_on()
    {
        // Runs node 2 twice: once by 1, once by 3.
        _bench.Write(
            "Twice",
            Node(0, "AddStringProcessor", ["pas", "sed"], [[1, 3]], [[(2, 0)]]),
            Node(1, "InvertBoolProcessor", [false], [[2]]),
            Node(2, "LogProcessor", ["written"]),
            Node(3, "InvertBoolProcessor", [false], [[2]]));
        // Input 0 of node 2 has "written" in the file and also receives "passed" from node 0. The
        // first run uses the file's value, the second what was passed on.
        _bench.Units.Create("Twice");
        Assert.Equal(["written", "passed"], _bench.Said);
    }

    /// <summary>
    /// Text that is no complete graph can be named by its path only. The other cases name the spot:
    /// an unknown kind, an input that is not there, an id used twice, and a link to a node that
    /// does not exist.
    /// </summary>
    [Theory]
    [InlineData("{\"nodes\":[", "DodConfigs/Bad.json")]
    [InlineData("", "DodConfigs/Bad.json")]
    [InlineData("""{"nodes":[{"id":3,"t":"Dance"}]}""", "node 3 (Dance)")]
    [InlineData("""{"nodes":[{"id":3,"t":"LogProcessor","c":0}]}""", "LogString")]
    [InlineData("""{"nodes":[{"id":3,"t":"LogProcessor","c":1},{"id":3,"t":"IfProcessor","c":2}]}""", "node 3 (IfProcessor)")]
    [InlineData("""{"nodes":[{"id":3,"t":"LogProcessor","c":1,"l":[{"id":[4]}]}]}""", "node 4")]
    public void A_damaged_graph_is_named_and_leaves_the_others_alive(string text, string message)
    {
        _bench.WriteText("Bad", text);
        _bench.Write("Good", Node(0, "LogProcessor", ["fine"]));
        // This first use of Units reads Bad as well, so the complaint about it comes before "fine"
        // in the log.
        _bench.Units.Create("Good");
        Assert.Contains("DodConfigs/Bad.json", _bench.Said[0]);
        Assert.Contains(message, _bench.Said[0]);
        Assert.Equal("fine", _bench.Said[1]);
        Assert.Contains("Bad", Assert.Throws<KeyNotFoundException>(() => _bench.Units.Create("Bad")).Message);
    }

    [Fact]
    public void A_node_that_fails_is_named_and_jams_nothing()
    {
        _bench.Write(
            "Weak",
            Node(0, "ExternalEventCondition", ["Go"], [[1]]),
            Node(1, "GetExternalIntProcessor", ["Number"], [[2]]),
            Node(2, "LogProcessor", ["went on"]));
        var unit = _bench.Units.Create("Weak", ("Number", "no number"));
        var go = unit.GetExternal<ExternalEvent>("Go")!;
        // OnEvent runs the following nodes before it returns, so the failure of node 1 reaches
        // whoever raised the event.
        Assert.StartsWith("DodConfigs/Weak.json, node 1 (GetExternalIntProcessor)", Assert.Throws<GraphException>(go.OnEvent).Message);
        unit.SetExternal("Number", 3);
        // The same event on the same unit must run through now: the failed run may leave nothing
        // behind that blocks the queue.
        go.OnEvent();
        Assert.Equal(["went on"], _bench.Said);
    }

    /// <summary>
    /// Edge cases among them: an integer overflow wraps round to int.MinValue, an open replacement
    /// deletes what it replaces, a missing float reads as 0, and the unit's id can be read like
    /// other external data.
    /// </summary>
    [Theory]
    [InlineData("AddIntProcessor", new object[] { int.MaxValue, 1 }, int.MinValue)]
    [InlineData("InvertBoolProcessor", new object[] { true }, false)]
    [InlineData("StringReplaceProcessor", new object?[] { "a-b-c", "-", null }, "abc")]
    [InlineData("GetExternalFloatProcessor", new object[] { "Nothing" }, 0f)]
    [InlineData("GetExternalIntProcessor", new object[] { DodConst.Id }, 7)]
    public void Processors_give_what_they_make_of_their_inputs(string kind, object?[] inputs, object result)
    {
        // Node 1 stores whatever node 0 puts out under "Result", so one graph serves for each kind
        // of processor here.
        _bench.Write("One", Node(0, kind, inputs, [[1]], [[(1, 1)]]), Node(1, "SetExternalDataProcessor", ["Result", null]));
        Assert.Equal(result, _bench.Units.Create("One", (DodConst.Id, 7)).GetExternal<object>("Result"));
    }

    /// <summary>
    /// In these cases IfProcessor lets through two values that differ and stops two that are equal.
    /// The range 5, 5, 5 passes, so touching a limit still counts as inside.
    /// </summary>
    [Theory]
    [InlineData("IfProcessor", new object[] { true, false }, true)]
    [InlineData("IfProcessor", new object[] { false, true }, true)]
    [InlineData("IfProcessor", new object[] { true, true }, false)]
    [InlineData("IfRangeProcessor", new object[] { 5, 5, 5 }, true)]
    [InlineData("IfRangeProcessor", new object[] { 6, 5, 5 }, false)]
    public void Gates_let_through_what_they_should(string kind, object[] inputs, bool goesOn)
    {
        _bench.Write("Gate", Node(0, kind, inputs, [[1]]), Node(1, "LogProcessor", ["through"]));
        _bench.Units.Create("Gate");
        Assert.Equal(goesOn, _bench.Said.Count == 1);
    }

    [Theory]
    [InlineData(EqualityOperator.LeftGreater, "2.1")]
    [InlineData(EqualityOperator.RightGreater, "1.9")]
    [InlineData(EqualityOperator.LeftGreaterEquals, "2 2.1")]
    [InlineData(EqualityOperator.RightGreaterEquals, "1.9 2")]
    [InlineData(EqualityOperator.Equals, "2")]
    [InlineData(EqualityOperator.NotEquals, "1.9 2.1")]
    public void Speeds_are_compared_as_written(EqualityOperator comparison, string speeds)
    {
        // Node 2 adds 0 to the comparison to hand it to node 3 as a number from another node. Node
        // 4 runs only if node 3 lets the run go on, so the key Holds is the answer.
        _bench.Write(
            "Speed",
            Node(0, "GetExternalObjectProcessor", ["Collision"], [[1]], [[(1, 0)]]),
            Node(1, "ObjectToCollisionProcessor", [null], [[2]], [[(3, 0)]]),
            Node(2, "AddIntProcessor", [0, (int)comparison], [[3]], [[(3, 1)]]),
            Node(3, "RelativeVelocityCondition", [null, null, 2f], [[4]]),
            Node(4, "SetExternalDataProcessor", ["Holds", "yes"]));
        float[] all = [1.9f, 2, 2.1f];
        // A unit is made for each speed and compared with 2, the speed being the left side.
        // LeftGreaterEquals, for example, keeps 2 and 2.1.
        Assert.Equal(speeds, string.Join(' ', all.Where(speed => _bench.Units.Create("Speed", ("Collision", At(speed))).ContainsExternal("Holds"))));
    }

    [Fact]
    public void A_whole_number_is_no_fraction()
    {
        _bench.Write("Mixed", Node(0, "AddIntProcessor", [1, 1], [[1]], [[(1, 0)]]), Node(1, "YieldSecondsCondition", [null]));
        // The sum is an int and the wait wants a float. The value is not converted on its way
        // between nodes, and the cast error arrives wrapped in a GraphException.
        Assert.IsType<InvalidCastException>(Assert.Throws<GraphException>(() => _bench.Units.Create("Mixed")).InnerException);
    }

    [Fact]
    public void What_repeats_every_frame_stops_with_its_unit()
    {
        _bench.Write("Loop", Node(0, "UpdateInvokeCondition", [true], [[1]]), Node(1, "LogProcessor", ["tick"]));
        var unit = _bench.Units.Create("Loop");
        Assert.Single(_bench.Said);
        _bench.Wait(0.06f);
        // One tick at creation and three from 0.06 s in frames of 0.02 s.
        Assert.Equal(4, _bench.Said.Count);
        unit.Push();
        _bench.Wait(0.06f);
        Assert.Equal(4, _bench.Said.Count);
    }

    [Fact]
    public void The_last_of_several_flashes_brings_back_the_colour_from_before_the_first()
    {
        // Node 0 makes the view and gives it to node 3, which colours it, and to node 2, which
        // stores it for the test. Node 3 runs each time Go is raised and reaches the log only when
        // its half second is over.
        _bench.Write(
            "Flash",
            Node(0, "CreateViewProcessor", ["Ball", null, new { x = 0, y = 0, z = 0, w = 1 }, null], [[1, 2]], [[(3, 0), (2, 1)]]),
            Node(1, "ExternalEventCondition", ["Go"], [[3]]),
            Node(2, "SetExternalDataProcessor", ["View", null]),
            Node(3, "ColorTimeProcessor", [null, new { r = 255, g = 0, b = 0, a = 255 }, 0.5f], [[4]]),
            Node(4, "LogProcessor", ["over"]));
        var unit = _bench.Units.Create("Flash");
        var look = unit.GetExternal<UnitView>("View")!.Object.Look();
        look.Tint = Color.Hex("#808080");
        unit.GetExternal<ExternalEvent>("Go")!.OnEvent();
        _bench.Wait(0.2f);
        unit.GetExternal<ExternalEvent>("Go")!.OnEvent();
        _bench.Wait(0.4f);
        // At 0.6 s the first flash is over and has logged, but the second, begun at 0.2 s, lasts
        // until 0.7 s, so the red must stay.
        Assert.Equal((1, new Color(1, 0, 0)), (_bench.Said.Count, look.Tint));
        _bench.Wait(0.2f);
        // The second flash found the view already red. It must still bring back the grey from
        // before the first, not the colour it found.
        Assert.Equal((2, Color.Hex("#808080")), (_bench.Said.Count, look.Tint));
    }

    /// <summary>
    /// Only the own velocity is set, so the relative speed equals the given one. The bodies are
    /// null: the graph under test must do without them.
    /// </summary>
    private static Contact At(float speed) => new()
    {
        Own = null!,
        Other = null!,
        Point = default,
        Normal = default,
        OwnVelocity = new Vector3(0, speed, 0),
        OtherVelocity = default,
    };
}
