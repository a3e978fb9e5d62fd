using System.Diagnostics;
using System.Numerics;

namespace Engine.Models;

public static class ModelFiles
{
    /// <summary>
    /// The model in a file below the assets folder, read once. Works beside the frame loop too. When the file is
    /// missing or damaged, the log tells so and a striking block stands in. What belongs to a model may lie in a file of its
    /// own: "Town.things.glb" becomes a part of "Town.glb".
    /// </summary>
    public static Model LoadModel(this Runtime runtime, string path, string wantedBy) =>
        runtime.Assets.Keep(path, _ =>
            (runtime.Options.Models ?? new ReadModels()).Get(runtime.Assets.PathOf(path), () => Read(runtime, path, wantedBy)) ?? StandIn(path))!;

    private static Model? Read(Runtime runtime, string path, string wantedBy)
    {
        if (runtime.Assets.ReadBytes(path, wantedBy) is not { } bytes)
        {
            return null;
        }

        try
        {
            // Both are large: they are read side by side.
            var file = Path.ChangeExtension(path, ".things.glb");
            var things = runtime.Assets.Exists(file) ? Task.Run(() => runtime.LoadModel(file, wantedBy)) : null;
            var model = ModelReader.Read(path, bytes);
            return things is null ? model : Join(model, things.Result);
        }
        catch (Exception error) when (error is not (OutOfMemoryException or UnreachableException))
        {
            runtime.Log.Error($"'{path}', wanted by {wantedBy}, is damaged: {error.GetBaseException().Message}");
            return null;
        }
    }

    private static Model Join(Model ground, Model things)
    {
        var first = ground.Nodes.Count;
        return new Model
        {
            Path = ground.Path,
            Clips = [.. ground.Clips, .. things.Clips],
            Nodes = [.. ground.Nodes, .. things.Nodes.Select(n => n.MovedBy(first))],
        };
    }

    private static Model StandIn(string path)
    {
        var material = new Material("Glow", Vector4.One, Vector3.One, false, null);
        return new Model
        {
            Path = path,
            Clips = [],
            Nodes =
            [
                new ModelNode
                {
                    Name = "Missing",
                    Index = 0,
                    Parent = -1,
                    Position = new Vector3(0, 0.25f, 0),
                    Mesh = [MeshMath.Box(new Vector3(0.5f), material, new Vector4(1, 0, 0.7f, 1))],
                },
            ],
        };
    }
}
