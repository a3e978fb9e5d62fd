using System.Text.Json;
using Engine;
using Engine.Physics;
using Engine.Ui;
using GoldenApples.Inventory;
using GoldenApples.Save;
using GoldenApples.Ui;

namespace GameTests.Inventory;

/// <summary>A scene with graphs of a test's own, in files of their own.</summary>
internal sealed class GraphBench : IDisposable
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory();
    private DodUnitFactory? _units;

    public GraphBench(params ViewTemplate[] views)
    {
        Directory.CreateDirectory(Path.Combine(_folder.FullName, "DodConfigs"));
        Runtime = new Runtime(new RuntimeOptions { AssetsFolder = _folder.FullName });
        Runtime.Use(new PhysicsWorld(Runtime));
        Views = new ViewPool(Runtime.Scenes.Kept, views);
        Runtime.Log.Written += entry => Said.Add(entry.Message);
    }

    public Runtime Runtime { get; }

    public ViewPool Views { get; }

    /// <summary>What was logged, by graphs and about them.</summary>
    public List<string> Said { get; } = [];

    /// <summary>Made at the first use, after the graphs were written.</summary>
    public DodUnitFactory Units
    {
        get
        {
            if (_units is null)
            {
                var processors = new ProcessorFactory(
                    Runtime.Scenes.Kept, new CanvasSet(Runtime), () => Views, () => throw new NotSupportedException(), () => _units!, () => throw new NotSupportedException());
                _units = new(new(Runtime.Assets, Runtime.Log, processors), new(), processors, new(int.MinValue));
            }

            return _units;
        }
    }

    public void Write(string name, params NodeData[] nodes) => WriteText(name, RecordJson.Write(new GraphData { nodes = nodes }));

    public void WriteText(string name, string text) =>
        File.WriteAllText(Path.Combine(_folder.FullName, "DodConfigs", name + ".json"), text);

    /// <param name="inputs">What the file says; null leaves an input open.</param>
    /// <param name="next">For each way out, who is next.</param>
    /// <param name="data">For each output, who gets it and where.</param>
    public static NodeData Node(int id, string kind, object?[] inputs, int[][]? next = null, (int Node, int Port)[][]? data = null) => new()
    {
        id = id,
        t = kind,
        c = inputs.Length,
        l = [.. (next ?? [[]]).Select(ids => new NodeData.OutputNodeLinks { id = ids })],
        o_d = [.. (data ?? []).Select(to => new NodeData.TargetPort { id = [.. to.Select(t => t.Node)], p = [.. to.Select(t => t.Port)] })],
        s =
        [
            .. inputs.Index().Where(i => i.Item is not null)
                .Select(i => new NodeData.SerializedData { p = i.Index, d = JsonSerializer.Serialize(new { d = i.Item }) }),
        ],
    };

    public void Wait(float seconds)
    {
        for (var passed = 0f; passed < seconds - 0.001f; passed += 0.02f)
        {
            Runtime.Frame(0.02f);
        }
    }

    public void Dispose()
    {
        Runtime.Dispose();
        _folder.Delete(recursive: true);
    }
}
