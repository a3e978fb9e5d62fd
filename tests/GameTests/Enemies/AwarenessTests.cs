/*
 * Feeds Awareness with invented sightings and noises, without a scene or a neighbour. At describes
 * where the player is and how he behaves, and the local See lets time pass in small steps while
 * that sighting lasts. The tests then read what the mind has made of it: its notion, the place it
 * keeps, its trail and whether it still remembers.
 */
using System.Numerics;
using GoldenApples.Config;
using GoldenApples.Enemies;

namespace GameTests.Enemies;

/// <summary>What he makes of what he sees and hears, without him.</summary>
public sealed class AwarenessTests
{
    /// <summary>
    /// Serves both the mind and At, which divides by it: 5 metres become 0.5 of the sight, 12
    /// metres 1.2 and thus too far.
    /// </summary>
    private const float Sight = 10;
    private const float Step = 0.02f;

    /// <summary>
    /// Made of three functions: the senses of the normal mode, the range of sight, and the length
    /// of the way to a place, here one and a half times its distance from the origin.
    /// </summary>
    private readonly Awareness _mind = new(() => Senses.Of(DifficultyMode.Normal), () => Sight, place => place.Length() * 1.5f);

    /// <summary>Nearer, higher and livelier is sooner. Never at once, and never who is too far away.</summary>
    [Theory]
    [InlineData(2, "", 0, 0.15f)]
    [InlineData(9.9f, "", 1.8f, 2.4f)]
    [InlineData(5, "", 0.4f, 0.7f)]
    [InlineData(5, "ducked", 0.9f, 1.3f)]
    [InlineData(5, "ducked dark", 1.8f, 2.6f)]
    [InlineData(5, "ducked dark still", 8, 10)]
    [InlineData(5, "dark still", 0.4f, 0.7f)]
    [InlineData(12, "", 30, float.PositiveInfinity)]
    public void He_needs_his_time_to_be_sure(float metres, string how, float least, float most)
    {
        var (seconds, wasPuzzled) = (0f, false);
        // Adds up the time until he is sure and gives up at 30 seconds. The row with 12 metres
        // expects just that: at least 30, without his ever being sure.
        while (seconds < 30 && _mind.See(At(metres, how), Step) is var notion && notion != Notion.Sure)
        {
            wasPuzzled |= notion == Notion.Puzzled;
            seconds += Step;
        }

        Assert.InRange(seconds, least, most);
        // Before he is sure he has to have been puzzled, except when it takes less than 0.15
        // seconds, as at 2 metres.
        Assert.True(wasPuzzled || seconds < 0.15f);
        Assert.Equal(metres < Sight, _mind.Remembers);
    }

    [Fact]
    public void What_is_gone_again_makes_him_shrug_and_who_is_gone_is_remembered_for_a_while()
    {
        // Long enough at 8 metres to puzzle him, too short to make him sure.
        See(At(8), 0.8f);
        Assert.True(_mind.IsPuzzled);
        See(At(8, "hidden"), 1);
        Assert.False(_mind.IsPuzzled);

        See(At(8), 3);
        Assert.True(_mind.Remembers);
        // Around a corner he still knows which way, and no farther.
        for (var metres = 8f; metres < 12; metres += 0.05f)
        {
            // The hidden player goes on 0.05 metres in each 0.02 seconds, which is 2.5 metres a
            // second, from 8 to 12 metres in about 1.6 seconds. The place kept has to stop near
            // 10, so he follows for about 0.8 seconds of it.
            See(At(metres, "hidden"), Step);
        }

        Assert.InRange(_mind.Place.X, 9.5f, 10.5f);
        Assert.True(_mind.HasLostTrail);
        Assert.Equal(Vector3.UnitX, _mind.TakeTrail());
        // Taking the trail uses it up, so a second call gets no direction.
        Assert.Equal(Vector3.Zero, _mind.TakeTrail());
        See(At(12, "hidden"), 5);
        Assert.False(_mind.Remembers);
    }

    /// <summary>The way there is half as long again as the straight line.</summary>
    [Theory]
    [InlineData(0, 1, true, nameof(Notion.Nothing))]
    [InlineData(1, 3, true, nameof(Notion.Sure))]
    [InlineData(1, 4, true, nameof(Notion.Nothing))]
    [InlineData(1, 3, false, nameof(Notion.Puzzled))]
    [InlineData(2, 6, false, nameof(Notion.Puzzled))]
    [InlineData(2, 7, false, nameof(Notion.Nothing))]
    [InlineData(3, 60, false, nameof(Notion.Sure))]
    [InlineData(3, 70, true, nameof(Notion.Nothing))]
    public void Noises_are_worth_a_walk_that_is_as_long_as_they_are_loud(int level, float metres, bool isSomebody, string notion)
    {
        // With the longer way, loudness 1 carries 4.5 metres but not 6, loudness 2 carries 9 but
        // not 10.5, and loudness 3 carries 90 but not 105.
        var place = new Vector3(metres, 0, 0);
        Assert.Equal(notion, $"{_mind.Hear(place, Vector3.Zero, level, isSomebody)}");
        // A noise not worth a walk must leave the place he has in mind as it was.
        Assert.Equal(notion != nameof(Notion.Nothing), _mind.Place == place);
    }

    [Fact]
    public void Whom_he_is_after_he_also_hears()
    {
        See(At(8), 3);
        // The two hidden spells make 8 seconds, longer than the 6.6 after which the test above
        // finds him forgetful. That he still remembers is owed to the noise between them.
        See(At(8, "hidden"), 4);
        _mind.Hear(new Vector3(0, 0, 3), Vector3.Zero, 1, isSomebody: true);
        See(At(8, "hidden"), 4);
        Assert.True(_mind.Remembers);
    }

    [Fact]
    public void Off_his_ground_he_is_only_taunted_and_whom_he_ignores_he_knows_at_once()
    {
        See(At(4) with { IsOutside = true }, 5);
        Assert.True(_mind is { IsTaunted: true, IsInSight: false, Remembers: false });
        _mind.Heed(Vector3.UnitZ);
        // A single step is enough here, although a ducked player at this distance would otherwise
        // take him longer.
        Assert.Equal(Notion.Sure, _mind.See(At(8, "ducked"), Step, isIgnored: true));
        // He still goes where he was told to.
        Assert.Equal(Vector3.UnitZ, _mind.Place);
    }

    /// <summary>
    /// Places the player on the X axis. The words in how are looked for one by one, so they can be
    /// combined in any order, and "hidden" makes him invisible.
    /// </summary>
    private static Sighting At(float metres, string how = "") => new(new Vector3(metres, 0, 0), metres / Sight, !how.Contains("hidden"))
    {
        IsDucked = how.Contains("ducked"),
        IsStill = how.Contains("still"),
        IsInTheDark = how.Contains("dark"),
    };

    /// <summary>
    /// Time passes before each look. A step is taken as long as any time is left, so even a
    /// duration of one Step gives one look.
    /// </summary>
    private void See(Sighting player, float seconds)
    {
        for (; seconds > 0; seconds -= Step)
        {
            _mind.Pass(Step);
            _mind.See(player, Step);
        }
    }
}
