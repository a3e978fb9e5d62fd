/*
 * Gives physics tests a runtime with a world, builders for simple scenes and a record of contacts.
 * Thing attaches a Witness to what it builds, and all witnesses write to the one list Told in the
 * order they are called; objects made by Block have none and appear there only as the other side.
 * Time passes only when a test runs frames. Disposing the fixture fails a test whose log received
 * an entry with an Error.
 */
using System.Numerics;
using Engine;
using Engine.Physics;

namespace EngineTests.Physics;

public abstract class PhysicsFixture : IDisposable
{
    /// <summary>
    /// Listens to the log before the world is made, so that errors from its creation count as well.
    /// Runtime exists by then, because property initializers run before this body.
    /// </summary>
    protected PhysicsFixture()
    {
        Runtime.Log.Written += e =>
        {
            if (e.Error is not null)
            {
                Errors.Add(e.Message);
            }
        };
        World = Runtime.Use(new PhysicsWorld(Runtime));
    }

    protected Runtime Runtime { get; } = new(new RuntimeOptions { Seed = 1 });

    protected PhysicsWorld World { get; }

    protected List<string> Errors { get; } = [];

    protected Scene Scene => Runtime.Scenes.Kept;

    public void Dispose()
    {
        // Shut down first, so that errors logged while doing so are still found by the check.
        Runtime.Dispose();
        Assert.Empty(Errors);
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Runs whole frames of 0.02 s: 1.5 gives 75 and 0.02 gives one. Rounding keeps float error
    /// from dropping a frame; less than half a frame runs none.
    /// </summary>
    protected void Run(float seconds)
    {
        for (var i = 0; i < (int)MathF.Round(seconds * 50); i++)
        {
            Runtime.Frame(0.02f);
        }
    }

    /// <summary>A fixed box, given by its lowest and highest corner.</summary>
    protected SceneObject Block(Vector3 low, Vector3 high, string name = "block")
    {
        var o = Scene.Create(name);
        // Expects low to be below high on each axis, as their difference becomes the size.
        o.Position = (low + high) / 2;
        o.Add(new BoxCollider { Size = high - low });
        return o;
    }

    protected SceneObject Floor() => Block(new Vector3(-50, -1, -50), new Vector3(50, 0, 50), "floor");

    protected SceneObject Thing<T>(string name, Vector3 position, T collider, Body? body = null)
        where T : Collider =>
        Scene.Assemble(() =>
        {
            var o = Scene.Create(name);
            o.Position = position;
            o.Add(collider);
            if (body is not null)
            {
                o.Add(body);
            }

            o.Add(new Witness(Told));
            return o;
        });

    protected List<string> Told { get; } = [];

    /// <summary>
    /// Measures the straight distance, so the tolerance is shared by the three axes.
    /// </summary>
    protected static void Near(Vector3 expected, Vector3 actual, float tolerance = 0.02f) =>
        Assert.True(Vector3.Distance(expected, actual) <= tolerance, $"expected {expected}, got {actual}");

    /// <summary>
    /// Names the object it sits on and the object that holds the other collider. For a compound
    /// body these may differ from the root.
    /// </summary>
    protected sealed class Witness(List<string> told) : Component, IContactEnter, ITriggerEnter, ITriggerExit
    {
        public Contact? Last { get; private set; }

        public Action<Collider>? Entered { get; set; }

        public void ContactEnter(in Contact contact)
        {
            Last = contact;
            told.Add($"{Object.Name} hits {contact.Other.Object.Name}");
        }

        public void TriggerEnter(Collider own, Collider other)
        {
            told.Add($"{Object.Name} meets {other.Object.Name}");
            Entered?.Invoke(other);
        }

        public void TriggerExit(Collider own, Collider other) =>
            told.Add($"{Object.Name} leaves {other.Object.Name}");
    }
}
