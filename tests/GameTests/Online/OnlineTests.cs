/*
 * Tests the services that use the web against a local server that can answer, misbehave or
 * disappear. The game's time is simulated while requests take real time, and so there are two ways
 * to wait: Pass runs a fixed span of simulated time, and Until runs frames until something has
 * happened. Connection, location and time build on each other: ActualTime needs the connection
 * checker and the locale, and the locale needs the player's consent.
 */
using System.Diagnostics;
using Engine;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Menu;
using GoldenApples.Save;
using GoldenApples.Services;
using Playtest;

namespace GameTests.Online;

/// <summary>The services on the web, against a server that has its moods.</summary>
public sealed class OnlineTests : IDisposable
{
    /// <summary>
    /// The system's time stands still at a known noon, so offsets to the server's time come out as
    /// exact numbers.
    /// </summary>
    private readonly Runtime _runtime = new(new RuntimeOptions { Wall = new StoppedClock() });
    private readonly TestServer _server = new();
    private readonly WebClient _web = new();
    private readonly GlobalAsyncProcessor _host;
    private readonly ServiceAddresses _addresses;

    public OnlineTests()
    {
        _host = _runtime.Scenes.Kept.Create("Host").Add(new GlobalAsyncProcessor());
        // Time requests can be told from the others by their path, which begins with /api.
        _addresses = new ServiceAddresses { Reachability = _server.Address + "/", WorldTime = _server.Address, Location = _server.Address + "/where" };
    }

    /// <summary>
    /// The runtime with its services goes first, then the client they use, and the server last.
    /// </summary>
    public void Dispose()
    {
        _runtime.Dispose();
        _web.Dispose();
        _server.Dispose();
    }

    /// <summary>
    /// Reached means that a server was there, not that its answer was of use: a refusing, endless
    /// or straying one is reached but gives an empty body and an error.
    /// </summary>
    [Theory]
    [InlineData(ServerMood.Helpful, "hello", true)]
    [InlineData(ServerMood.Refusing, "", true)]
    [InlineData(ServerMood.Silent, "", false)]
    [InlineData(ServerMood.Babbling, "", false)]
    [InlineData(ServerMood.Endless, "", true)]
    [InlineData(ServerMood.Astray, "", true)]
    public async Task Whatever_a_server_does_there_is_an_answer_soon(ServerMood mood, string body, bool reached)
    {
        _server.Pages["/page"] = "hello";
        _server.Mood = mood;
        var since = Stopwatch.GetTimestamp();
        // A silent server uses up the whole timeout, so it gets 1 second to stay well below the
        // limit of 5.
        var answer = await _web.Get(_server.Address + "/page", mood == ServerMood.Silent ? 1 : 5);
        Assert.Equal((body, reached), (answer.Body, answer.Reached));
        Assert.Equal(mood == ServerMood.Helpful, answer.Error is null);
        Assert.InRange(Stopwatch.GetElapsedTime(since).TotalSeconds, 0, 5);
    }

    [Theory]
    [InlineData("http://example.com/")]
    [InlineData("file:///etc/hostname")]
    [InlineData("nonsense")]
    public async Task Nobody_is_asked_in_the_open(string address) =>
        Assert.False((await _web.Get(address, 1)).Reached);

    /// <summary>
    /// With no addresses the checker reports a connection at once, and the clock is the system's.
    /// The zone of Asia/Kolkata is 5:30 ahead, of which whole hours count, hence 5.
    /// </summary>
    [Fact]
    public void Without_addresses_the_player_is_online_on_the_systems_time_and_in_its_region()
    {
        var none = new ServiceAddresses();
        var internet = new InternetCheckerController(none, _web, _runtime.Waits, _host);
        var locale = Locale(none);
        using var time = new ActualTime(none, _web, internet, locale, new Records(), _runtime.Clock, _runtime.Waits, _runtime.Log, _host);
        Assert.True(internet.HasInternet);
        Assert.Equal("Asia/Kolkata", locale.TimeZone);
        Assert.Equal(StoppedClock.Noon.AddHours(5), new TimeHelper(time, _runtime.Clock).NowDateTime());
        Assert.Empty(_server.Asked);
    }

    [Fact]
    public void A_lost_connection_is_told_once_and_again_after_ten_seconds_of_play()
    {
        var told = new List<string>();
        _server.Go();
        using var internet = new InternetCheckerController(_addresses, _web, _runtime.Waits, _host);
        internet.OnInternetStatusChange += online => told.Add(online ? "online" : "offline");
        internet.OnNoInternetTimeOutEvent += () => told.Add("time out");
        // A minute without a server tells nothing, because there was no connection that could be
        // lost.
        Until(() => _runtime.Clock.Real > 60);
        Assert.Empty(told);

        _server.Come();
        Until(() => internet.HasInternet);
        _server.Go();
        // The ten seconds count in the game's time: 30 seconds in a pause bring no time out, 11
        // seconds of play do.
        _runtime.Clock.Scale = 0;
        Until(() => !internet.HasInternet);
        Pass(30);
        Assert.Equal(["online", "offline"], told);
        _runtime.Clock.Scale = 1;
        Pass(11);
        Assert.True(internet.IsNoInternetTimeOut);

        _server.Come();
        Until(() => internet.HasInternet);
        Assert.False(internet.IsNoInternetTimeOut);
        // Lost and found again before the ten seconds are over. The 15 seconds of play that follow
        // must not bring a second "time out", so the old countdown has to be off.
        _server.Go();
        Until(() => !internet.HasInternet);
        _server.Come();
        internet.StartInternetChecking();
        // A busy machine may take longer for it than ten seconds of such a quick game.
        _runtime.Clock.Scale = 0;
        Until(() => internet.HasInternet);
        _runtime.Clock.Scale = 1;
        Pass(15);
        Assert.Equal(["online", "offline", "time out", "online", "offline", "online"], told);
    }

    [Fact]
    public void The_time_comes_from_the_service_and_survives_without_it()
    {
        // Shared by both ActualTime objects, so the later one can find what the first has saved.
        var records = new Records();
        _server.Pages["/where"] = """{"country_code":"IN","continent_name":"Asia","timezone":"Asia/Kolkata","spy":"no"}""";
        // The service is a day behind the system's clock, which gives an offset of -86,400
        // seconds.
        var service = StoppedClock.Noon.AddDays(-1);
        _server.Pages["/api/timezone/Asia/Kolkata"] = Time(service, "+05:30");
        using (var internet = new InternetCheckerController(_addresses, _web, _runtime.Waits, _host))
        using (var time = new ActualTime(_addresses, _web, internet, Locale(_addresses), records, _runtime.Clock, _runtime.Waits, _runtime.Log, _host))
        {
            var answers = 0;
            time.OnUpdateActualTime += () => answers++;
            Until(() => answers > 0);
            Assert.Equal((-86_400, 5), (time.OffsetUnixTime, time.OffsetTimeZone));
            Assert.Equal(service.AddHours(5), new TimeHelper(time, _runtime.Clock).NowDateTime());

            // The zone holds for a day, and a bad answer changes nothing.
            _server.Pages["/api/timezone/Asia/Kolkata"] = Time(service.AddMinutes(1), "-09:30");
            // One minute later on the service makes -86,400 + 60 = -86,340. The new zone of -09:30
            // comes with the same answer and is not taken over.
            Until(() => time.OffsetUnixTime == -86_340);
            Assert.Equal(5, time.OffsetTimeZone);
            foreach (var bad in (string[])["", "<html>", "{}", """{"unixtime":9223372036854775807}""", """{"unixtime":"x"}""", "[[[["])
            {
                _server.Pages["/api/timezone/Asia/Kolkata"] = bad;
                var asked = _server.Asked.Count;
                // Waits for two more requests, since one that was asked need not have been
                // answered yet.
                Until(() => _server.Asked.Count > asked + 1);
            }

            Assert.Equal((-86_340, 5), (time.OffsetUnixTime, time.OffsetTimeZone));
            // After the bad answers the time service is left in peace for the next minute;
            // requests to other paths don't count here.
            var last = _server.Asked.Count(p => p.StartsWith("/api"));
            Pass(60);
            Assert.Equal(last, _server.Asked.Count(p => p.StartsWith("/api")));
        }

        // No server this time, so the offsets can only come from the records.
        _server.Go();
        using var offline = new InternetCheckerController(_addresses, _web, _runtime.Waits, _host);
        using var later = new ActualTime(_addresses, _web, offline, Locale(_addresses), records, _runtime.Clock, _runtime.Waits, _runtime.Log, _host);
        Pass(1);
        Assert.Equal((-86_340, 5), (later.OffsetUnixTime, later.OffsetTimeZone));
    }

    /// <summary>
    /// One strange field spoils the whole answer: in the first case even the proper country code DE
    /// is dropped. The zone becomes part of the path of the time request, so it can't be just any
    /// text.
    /// </summary>
    [Theory]
    [InlineData("""{"country_code":"DE","timezone":"../../admin?x="}""")]
    [InlineData("""{"country_code":"Germany, of course","timezone":"Europe/Berlin"}""")]
    [InlineData("rubbish")]
    public void A_strange_location_is_no_location(string answer)
    {
        _server.Pages["/where"] = answer;
        var said = new List<string>();
        _runtime.Log.Written += entry => said.Add(entry.Message);
        var locale = Locale(_addresses);
        // The log entry is the sign that the answer has been looked at; before it the fields would
        // be empty anyway.
        Until(() => said.Count > 0);
        Assert.Equal(("", "", ""), (locale.CountryCode, locale.ContinentName, locale.TimeZone));
    }

    [Fact]
    public void Nobody_asks_where_the_player_is_before_the_player_agrees()
    {
        _server.Pages["/where"] = """{"country_code":"DE","timezone":"Europe/Berlin"}""";
        var policy = new PrivacyPolicyDataHolder(_runtime.Preferences);
        var locale = Locale(_addresses, policy);
        Pass(10);
        // Gives a request that was sent against the rules real time to arrive, since simulated
        // seconds pass in an instant.
        Thread.Sleep(100);
        Assert.Empty(_server.Asked);
        policy.MatureAccepted = true;
        Until(() => locale.CountryCode == "DE");
    }

    /// <summary>
    /// The file must hold exactly "on": a line break after it or a page around it is enough to hide
    /// the promotion. With the preference set to 1, the switch isn't even asked for.
    /// </summary>
    [Theory]
    [InlineData("on", 0, true)]
    [InlineData("on\n", 0, false)]
    [InlineData("off", 0, false)]
    [InlineData("<!DOCTYPE html>on", 0, false)]
    [InlineData("on", 1, false)]
    public void The_promotion_shows_only_where_its_switch_says_so(string file, int disabled, bool shown)
    {
        _server.Pages["/promo/MurkwellPromoOnOff.txt"] = file;
        _runtime.Preferences.Set("PromoDisabled", disabled);
        _addresses.Promotion = _server.Address + "/promo/";
        _runtime.Use(new Tweener(_runtime));
        var canvases = _runtime.Use(new CanvasSet(_runtime));
        using var app = new Context(new Installer(bind =>
        {
            bind.Instance(_addresses);
            bind.Instance(_web);
            bind.Instance(canvases);
            bind.Instance(new Links(_addresses, _runtime.Assets, new Notices(), _runtime.Log));
        }));
        // Set before the component is added, because it is made without arguments and gets its
        // services from the container.
        _runtime.Scenes.Kept.Inject = app.Inject;
        var promotion = _runtime.Scenes.Kept.Create("Promotion").Add(new CrossPromoGrevik());
        if (disabled == 0)
        {
            Until(() => _server.Asked.Count > 0);
        }

        if (shown)
        {
            Until(() => promotion.IsShown);
        }
        else
        {
            // There is no event to wait for when nothing should show. The first span lets the
            // request go out, the sleep gives the answer real time, and the second span lets the
            // game act on it.
            Pass(10);
            Thread.Sleep(100);
            Pass(10);
        }

        // The switch is asked for exactly once, or not at all when the promotion is disabled.
        Assert.Equal((shown, disabled == 0), (promotion.IsShown, _server.Asked.Count == 1));
    }

    /// <summary>
    /// The moment should be in UTC, as DateTimeOffset reads a DateTime of unspecified kind as the
    /// machine's local time.
    /// </summary>
    private static string Time(DateTime at, string zone) =>
        $$"""{"unixtime":{{new DateTimeOffset(at).ToUnixTimeSeconds()}},"utc_offset":"{{zone}}","week":23}""";

    /// <summary>
    /// Without a policy of its own a test gets one that is already accepted, so the location may be
    /// asked for.
    /// </summary>
    private LocaleHolder Locale(ServiceAddresses addresses, PrivacyPolicyDataHolder? policy = null)
    {
        policy ??= new PrivacyPolicyDataHolder(_runtime.Preferences) { MatureAccepted = true };
        return new LocaleHolder(addresses, _web, policy, _runtime.Waits, _runtime.Clock, _runtime.Log, _host);
    }

    /// <summary>
    /// Measures real time on the runtime's clock, so it also ends when the game's pace is 0. It
    /// doesn't wait for the wire.
    /// </summary>
    private void Pass(float seconds)
    {
        var end = _runtime.Clock.Real + seconds;
        while (_runtime.Clock.Real < end)
        {
            _runtime.Frame(0.1f);
        }
    }

    /// <summary>Lets time fly until something has come over the wire, which takes real time.</summary>
    private void Until(Func<bool> condition) => _runtime.Until(condition, 0.1f);

    private sealed class Records : ILocalDataProvider
    {
        /// <summary>
        /// Keyed by type alone; path type and postfix are ignored, so there is one record for each
        /// type. The object itself is kept, not a written copy.
        /// </summary>
        private readonly Dictionary<Type, object> _kept = [];

        public Task Save<T>(T obj, PathType pathType, string? postfix = null)
        {
            _kept[typeof(T)] = obj!;
            return Task.CompletedTask;
        }

        /// <summary>
        /// Throws when nothing of this type was saved, so Exist has to be asked first.
        /// </summary>
        public Task<T> Load<T>(PathType pathType, string? postfix = null) => Task.FromResult((T)_kept[typeof(T)]);

        public bool Exist<T>(PathType pathType, string? postfix = null) => _kept.ContainsKey(typeof(T));

        public void Delete<T>(PathType pathType, string? postfix = null) => _kept.Remove(typeof(T));

        public string GetPath<T>(string? postfix = null) => "";
    }
}
