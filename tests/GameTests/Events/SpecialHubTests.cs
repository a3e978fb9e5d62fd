/*
 * Covers two special hubs: one asks validators before it tells its subscribers, the other tells
 * only whoever is registered under the published id. The helpers write each question and each
 * delivery into _told, so the expected list is a full trace of the calls.
 */
using GoldenApples.Composition;

namespace GameTests.Events;

public class SpecialHubTests
{
    private sealed class Sold : EventHubV<Sold, int>;

    private sealed class Called : EventHubId<Called, string>;

    private readonly List<string> _told = [];

    [Fact]
    public void One_refusal_calls_an_event_off()
    {
        Buyer buyer = new(_told);
        Limit ten = new(_told, 10), five = new(_told, 5);
        using var context = new Context(new Installer(ten, buyer));
        var validator = context.Resolve<IValidator>();
        validator.Add<Sold, int>(five);
        validator.Add<Sold, int>(five);

        // Held as its base type: validation must work for a caller who knows no more than that.
        EventHub<Sold, int> hub = context.Resolve<Sold>();
        hub.Publish(3);
        hub.Publish(7);
        hub.Publish(12);
        validator.Remove<Sold, int>(five);
        hub.Publish(7);
        // 3 passes ten and both entries of five, and is sold. 7 stops at the first refusal, so the
        // second five is not asked; 12 stops at ten. The one Remove takes out both fives, after
        // which 7 is sold.
        Assert.Equal(["10?", "5?", "5?", "sold 3", "10?", "5?", "10?", "10?", "sold 7"], _told);
    }

    [Fact]
    public void An_id_reaches_the_last_who_listens_under_it()
    {
        var hub = new Called();
        Guest a = new(_told, "anna", "a"), b = new(_told, "anna", "b"), c = new(_told, "carl", "c");
        _ = hub + a + b + c;
        hub.Publish("anna");
        hub.Publish("nobody");
        // b took over the id "anna" when it joined after a, so removing a must leave b in place.
        // The id "nobody" is published without effect.
        hub.UnListen(a);
        hub.Publish("anna");
        hub.Publish("carl");
        Assert.Equal(["b", "c"], _told);
    }

    private sealed class Buyer(List<string> told) : Sold.ISubscribed
    {
        public void OnEvent(int value) => told.Add($"sold {value}");
    }

    private sealed class Limit(List<string> told, int most) : Sold.IValidated
    {
        public bool Validate(int value)
        {
            told.Add($"{most}?");
            return value <= most;
        }
    }

    private sealed class Guest(List<string> told, string id, string name) : Called.ISubscribed
    {
        public string Id => id;

        public void OnEvent() => told.Add(name);
    }

    /// <summary>
    /// Inside this class the name hides GameTests.Installer, which takes an action instead.
    /// </summary>
    private sealed class Installer(Limit limit, Buyer buyer) : IInstaller
    {
        public void InstallBindings(Bindings bind)
        {
            bind.Install(new EventAggregatorInstaller());
            bind.Instance(limit).As<Sold.IValidated>();
            bind.Instance(buyer).As<Sold.ISubscribed>();
            bind.Event<Sold>();
        }
    }
}
