using System.Numerics;

namespace GoldenApples.Enemies;

/// <summary>What he makes of something.</summary>
internal enum Notion
{
    Nothing,

    /// <summary>Something is there. He has a look.</summary>
    Puzzled,

    /// <summary>Somebody is there. He runs.</summary>
    Sure,
}

/// <summary>The player as his eyes have him at a moment.</summary>
/// <param name="Share">How far away, as a share of how far he can tell who it is.</param>
/// <param name="IsVisible">Before his eyes, and with nothing in between.</param>
internal readonly record struct Sighting(Vector3 Place, float Share, bool IsVisible)
{
    /// <summary>Off his ground: there he may only look.</summary>
    public bool IsOutside { get; init; }

    public bool IsDucked { get; init; }

    public bool IsStill { get; init; }

    public bool IsInTheDark { get; init; }
}

/// <summary>
/// What the neighbour knows of the player, and where he thinks him to be. He is told what there is to see and to hear, and answers
/// what he makes of it.
/// </summary>
/// <param name="senses">His eyes and ears, at the present difficulty.</param>
/// <param name="sight">How far he can tell who somebody is.</param>
/// <param name="walk">How far it is to a place on foot; 0 if he can't get there.</param>
internal sealed class Awareness(Func<Senses> senses, Func<float> sight, Func<Vector3, float> walk)
{
    private float _unnoticed = float.PositiveInfinity;
    private float _suspicion;
    private Vector3 _trail;

    /// <summary>Where the player was last, or whatever else caught his attention.</summary>
    public Vector3 Place { get; private set; }

    /// <summary>Where he saw something that he isn't sure of.</summary>
    public Vector3 Glimpse { get; private set; }

    public bool IsPuzzled { get; private set; }

    /// <summary>It is worth going there.</summary>
    public bool IsCurious => _suspicion > senses().Curious;

    /// <summary>He has the player before his eyes.</summary>
    public bool IsInSight { get; private set; }

    /// <summary>The player stands before his ground and lets himself be seen.</summary>
    public bool IsTaunted { get; private set; }

    /// <summary>He saw or heard the player not long ago, and knows where.</summary>
    public bool Remembers => _unnoticed < senses().Memory;

    /// <summary>He neither sees the player nor hears where he went.</summary>
    public bool HasLostTrail => !IsInSight && _unnoticed > senses().Guess;

    /// <summary>Who is already known is known only as far as he can be told from others.</summary>
    public float Sight => sight() + (Remembers ? 0 : senses().Glimpse);

    public void Pass(float seconds) => _unnoticed += seconds;

    /// <summary>For now he sees nobody.</summary>
    public void LookAway() => (IsInSight, IsTaunted) = (false, false);

    /// <param name="isIgnored">He knows who it is, and goes on with what he does.</param>
    public Notion See(in Sighting player, float seconds, bool isIgnored = false)
    {
        (IsInSight, IsTaunted) = (player is { IsVisible: true, IsOutside: false }, player is { IsVisible: true, IsOutside: true });
        if (!Remembers && !isIgnored && !MakesOut(player, seconds))
        {
            return IsPuzzled ? Notion.Puzzled : Notion.Nothing;
        }

        if (IsInSight)
        {
            _unnoticed = 0;
        }

        if (!HasLostTrail && !isIgnored)
        {
            Track(player.Place);
        }

        return IsInSight ? Notion.Sure : Notion.Nothing;
    }

    /// <summary>The way there must not be too long for such a noise.</summary>
    /// <param name="from">Where he is himself.</param>
    /// <param name="level">From 1, a step, to 3, an alarm.</param>
    /// <param name="isSomebody">Steps and doors are no thing that fell.</param>
    public Notion Hear(Vector3 place, Vector3 from, int level, bool isSomebody)
    {
        var reach = level switch { 1 => senses().StepHearing, 2 => sight(), 3 => senses().AlarmHearing, _ => 0 };
        if (Vector3.Distance(place, from) > reach || walk(place) is var far && (far <= 0 || far > reach))
        {
            return Notion.Nothing;
        }

        Place = place;
        if (Remembers)
        {
            _unnoticed = 0;
        }

        return isSomebody || level > 2 ? Notion.Sure : Notion.Puzzled;
    }

    /// <summary>He is told where to go.</summary>
    public void Heed(Vector3 place) => Place = place;

    /// <summary>It was nothing.</summary>
    public void Dismiss() => (_suspicion, IsPuzzled) = (0, false);

    /// <summary>Whatever he saw or heard is gone from his mind.</summary>
    public void Forget()
    {
        _unnoticed = float.PositiveInfinity;
        Dismiss();
    }

    /// <summary>Which way the player ran when he lost him, once; zero if it was something else that brought him here.</summary>
    public Vector3 TakeTrail()
    {
        var trail = _trail;
        _trail = Vector3.Zero;
        return trail;
    }

    /// <summary>A glimpse isn't enough. The farther away and the lower somebody is, the longer he wonders what it is.</summary>
    private bool MakesOut(in Sighting player, float seconds)
    {
        var his = senses();
        var patience = his.Doubt * MathF.Max(player.Share * player.Share, his.Quickest);
        if (player.IsDucked)
        {
            patience *= !player.IsInTheDark ? his.Ducked : player.IsStill ? his.DuckedInTheDark * his.Motionless : his.DuckedInTheDark;
        }

        _suspicion = Math.Clamp(_suspicion + (IsInSight ? seconds / patience : -seconds), 0, 1);
        if (IsInSight)
        {
            Glimpse = player.Place;
        }

        IsPuzzled = _suspicion > (IsPuzzled ? his.Careless : his.Suspicious);
        return IsInSight && _suspicion >= 1 && player.Share < 1;
    }

    /// <summary>He knows where the player is, and by that which way he runs.</summary>
    private void Track(Vector3 place)
    {
        var way = (place - Place) with { Y = 0 };
        if (way.LengthSquared() is > 1e-4f and < 1)
        {
            _trail = Vector3.Normalize(way);
        }

        Place = place;
    }
}
