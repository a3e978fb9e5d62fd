/*
 * Tests the Context that makes, injects and ends the game's services. The services here write what
 * happens to them into a shared Diary, itself bound as an instance, so one list shows the order of
 * making, initialising, ticking and ending across a parent and its child.
 */
using Engine;
using GoldenApples.Composition;

namespace GameTests.App;

public class ContextTests
{
    private sealed class Diary : List<string>;

    private interface IWorker;

    private class Worker : IWorker, IInitializable, ITickable, IDisposable
    {
        private readonly Diary _diary;
        /// <summary>
        /// GetType gives the derived type even in the base constructor, so the entry reads "Cook
        /// made".
        /// </summary>
        public Worker(Diary diary) { _diary = diary; _diary.Add($"{this} made"); }
        public void Initialize() => _diary.Add($"{this} initialised");
        public void Tick() => _diary.Add($"{this} ticked");
        public void Dispose() => _diary.Add($"{this} ended");
        public override string ToString() => GetType().Name;
    }

    private sealed class Cook(Diary diary) : Worker(diary);
    private sealed class Smith(Diary diary) : Worker(diary);

    private sealed class Guard
    {
        public Guard(Diary diary) => diary.Add("Guard made");
    }

    private sealed class Lazy
    {
        public Lazy(Diary diary) => diary.Add("Lazy made");
    }

    [Fact]
    public void Services_live_as_long_as_their_context_and_run_in_binding_order()
    {
        using var runtime = new Runtime();
        var diary = new Diary();
        using var app = new Context(new Installer(bind =>
        {
            bind.Instance(diary);
            bind.Single<Smith>().As<IWorker>();
        }));
        app.Initialize(runtime);
        var scene = app.Child(new Installer(bind =>
        {
            bind.Single<Lazy>();
            bind.Eager<Guard>();
            bind.Eager<Cook>().As<IWorker>();
        }));
        scene.Initialize(runtime);
        scene.Tick(runtime);
        // The child sees its parent's workers ahead of its own, and Resolve returns the same Cook
        // that the list holds.
        Assert.Same(scene.Resolve<Cook>(), scene.Resolve<IEnumerable<IWorker>>().Last());
        Assert.Equal(["Smith", "Cook"], scene.Resolve<IEnumerable<IWorker>>().Select(worker => worker.ToString()));
        Assert.Empty(scene.Resolve<IEnumerable<Context>>());
        // Ends Cook but not Smith, who belongs to the parent and ticks once more. Lazy was never
        // asked for, so it does not appear.
        scene.Dispose();
        app.Tick(runtime);
        Assert.Equal(
            ["Smith made", "Smith initialised", "Guard made", "Cook made", "Cook initialised", "Cook ticked", "Cook ended", "Smith ticked"],
            diary);
    }

    private abstract class Door
    {
        public List<object?> Got { get; } = [];
        [Inject] private void Construct(Diary diary) => Got.Add(diary);
    }

    private sealed class LockedDoor : Door
    {
        [Inject] private void Construct(Guard? guard = null, string key = "none") => Got.AddRange(guard, key);
    }

    [Fact]
    public void Scene_objects_receive_what_they_ask_for()
    {
        var diary = new Diary();
        using var app = new Context(new Installer(bind => bind.Instance(diary)));
        var door = new LockedDoor();
        app.Inject(door);
        // Both private Construct methods run, the base class's first. Nothing is bound for Guard
        // or string here, so those parameters take their defaults.
        Assert.Equal([diary, null, "none"], door.Got);
    }

    private sealed class Sized(string name, Diary diary) { public override string ToString() => name + diary.Count; }

    [Fact]
    public void An_own_argument_wins_over_a_binding()
    {
        using var app = new Context(new Installer(bind =>
        {
            bind.Instance("bound");
            bind.Instance(new Diary());
            bind.Single<Sized>().With("own");
        }));
        // "own" comes from With, although a string is bound; the 0 shows that the diary still came
        // from its binding.
        Assert.Equal("own0", app.Resolve<Sized>().ToString());
    }
}
