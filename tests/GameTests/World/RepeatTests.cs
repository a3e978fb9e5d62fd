/*
 * Checks that a physics run ends in the same places whichever process it runs in. The test starts
 * this assembly three times with the name of Fall as argument, reads what each process prints and
 * compares the texts.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using Engine.Physics;
using GameTests.Save;

namespace GameTests.World;

public class RepeatTests
{
    [Fact]
    public async Task A_heap_falls_alike_in_every_process()
    {
        var ends = await Task.WhenAll(Enumerable.Range(0, 3).Select(_ => Run()));
        // An empty output splits into one piece, so this keeps three equally empty answers from
        // passing as agreement.
        Assert.Equal(40, ends[0].Split(';').Length);
        Assert.Single(ends.Distinct());
    }

    /// <summary>Where forty things lie in the end.</summary>
    internal static string Fall()
    {
        using var runtime = new Runtime();
        runtime.Use(new PhysicsWorld(runtime));
        var scene = runtime.Scenes.Kept;
        scene.Create("floor").Add(new BoxCollider { Size = new Vector3(100, 1, 100) });
        var things = Enumerable.Range(0, 40).Select(i =>
        {
            var thing = scene.Create("thing");
            // Number 7 starts at (2, 9, 1): each thing is one unit higher than the last.
            thing.Position = new Vector3(i % 5, 2 + i, i % 3);
            thing.Add<Collider>(i % 2 == 0 ? new SphereCollider() : new BoxCollider());
            thing.Add(new Body());
            return thing;
        }).ToArray();
        for (var i = 0; i < 1000; i++)
        {
            runtime.Frame(0.02f);
        }

        // R keeps the full precision of each float, so the smallest drift makes the texts differ.
        return string.Join(';', things.Select(thing => FormattableString.Invariant($"{thing.Position:R}")));
    }

    private static async Task<string> Run()
    {
        using var process = Process.Start(new ProcessStartInfo("dotnet", [typeof(SaveLoop).Assembly.Location, nameof(Fall)])
        {
            RedirectStandardOutput = true,
        })!;
        return await process.StandardOutput.ReadToEndAsync();
    }
}
