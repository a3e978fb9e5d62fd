/*
 * Checks how event hubs deliver: in which order, what happens when subscribers come, go or throw
 * during a publication, and that a hub holds its subscribers weakly. Ears write their name and the
 * value into the shared list _heard, so one comparison shows both who was told and when. The last
 * test goes through contexts instead: a publisher is bound in a child scope and reaches the hub of
 * its parent.
 */
using System.Runtime.CompilerServices;
using GoldenApples.Composition;

namespace GameTests.Events;

public class EventHubTests
{
    private sealed class Rang : EventHub<Rang, string>;
    private sealed class Stopped : EventHub<Stopped>;

    /// <summary>
    /// Both interfaces have an OnEvent, hence the explicit implementations. The entry is written
    /// before the extra action runs, so an Ear that throws or publishes again has already left its
    /// mark.
    /// </summary>
    private sealed class Ear(List<string> heard, string name, Action<string>? then = null) : Rang.ISubscribed, Stopped.ISubscribed
    {
        void Rang.ISubscribed.OnEvent(string value)
        {
            heard.Add(name + value);
            then?.Invoke(value);
        }

        void Stopped.ISubscribed.OnEvent() => heard.Add(name + " stopped");
    }

    private readonly List<string> _heard = [];

    [Fact]
    public void Subscribers_are_told_in_order_and_as_often_as_they_listen()
    {
        var hub = new Rang();
        Ear a = new(_heard, "a"), b = new(_heard, "b");
        hub.Publish("nobody there");
        // The operator registers on the hub itself, so its result can be dropped. a listens twice
        // and is told twice, before and after b; the one UnListen below ends both.
        _ = hub + a + b + a;
        hub.Publish("1");
        hub.UnListen(a);
        hub.Publish("2");
        Assert.Equal(["a1", "b1", "a1", "b2"], _heard);
    }

    [Fact]
    public void Changes_during_a_publication_count_from_the_next_one()
    {
        var hub = new Rang();
        Ear late = new(_heard, "late"), b = new(_heard, "b");
        Ear a = new(_heard, "a", value =>
        {
            // The nested publication calls this action again; without the return it would publish
            // without end.
            if (value != "1")
            {
                return;
            }

            hub.UnListen(b);
            hub.Listen(late);
            hub.Publish("nested");
        });
        _ = hub + a + b;
        hub.Publish("1");
        // The nested event already goes to the changed list, a and late. The outer one carries on
        // with the list it began with, so b still hears "1" after its removal and late does not.
        Assert.Equal(["a1", "anested", "latenested", "b1"], _heard);
    }

    [Fact]
    public void A_failing_subscriber_ends_the_publication_but_not_the_hub()
    {
        var hub = new Rang();
        Ear a = new(_heard, "a", value => { if (value == "1") { throw new InvalidOperationException(); } }), b = new(_heard, "b");
        _ = hub + a + b;
        // The exception reaches the publisher and b misses "1", but both are still registered for
        // "2".
        Assert.Throws<InvalidOperationException>(() => hub.Publish("1"));
        hub.Publish("2");
        Assert.Equal(["a1", "a2", "b2"], _heard);
    }

    [Fact]
    public void Listening_keeps_nobody_alive()
    {
        var hub = new Rang();
        var stays = new Ear(_heard, "stays");
        ListenAndForget(hub);
        hub.Listen(stays);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        hub.Publish("1");
        Assert.Equal(["stays1"], _heard);
        // Without this the runtime might collect stays after its last use above, and the test
        // would fail by chance.
        GC.KeepAlive(stays);
    }

    /// <summary>
    /// A method of its own that is not inlined, so that no local or register of the test still
    /// refers to the Ear when the collector runs.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private void ListenAndForget(Rang hub) => hub.Listen(new Ear(_heard, "gone"));

    /// <summary>
    /// The binder fills both properties; until Bind has run they are null.
    /// </summary>
    private sealed class Bell : IPublisher<Rang, Stopped>
    {
        public Func<Rang> Event1 { get; set; } = null!;
        public Func<Stopped> Event2 { get; set; } = null!;
    }

    /// <summary>Hears the bell and needs the very hub that is creating it.</summary>
    private sealed class Listener(Rang hub, List<string> heard) : Rang.ISubscribed
    {
        public Rang Hub => hub;
        public void OnEvent(string value) => heard.Add(value);
    }

    [Fact]
    public void A_publisher_finds_its_hub_and_the_hub_its_bound_subscribers()
    {
        using var app = new Context(new Installer(bind =>
        {
            bind.Instance(_heard);
            bind.Event<Rang>();
            bind.Single<Listener>().As<Rang.ISubscribed>();
        }));
        // The hub and its Listener live in the parent context, while the binder comes from the
        // child, so the lookup has to climb.
        using var scene = app.Child(new Installer(bind => bind.Install(new EventAggregatorInstaller())));
        var bell = new Bell();
        scene.Resolve<IBinder>().Bind(bell);

        bell.Event1().Publish("first");
        bell.Event1().Publish("second");
        Assert.Equal(["first", "second"], _heard);
        Assert.Same(bell.Event1(), app.Resolve<Listener>().Hub);
        // No hub of this kind is bound. Bind accepted that, and it shows only when the event is
        // asked for.
        Assert.ThrowsAny<Exception>(() => bell.Event2());

        var ear = new Ear(_heard, "ear ");
        scene.Resolve<ISubscriber>().Subscribe<Rang, string>(ear);
        bell.Event1().Publish("third");
        scene.Resolve<ISubscriber>().UnSubscribe<Rang, string>(ear);
        bell.Event1().Publish("fourth");
        Assert.Equal(["first", "second", "third", "ear third", "fourth"], _heard);
    }
}
