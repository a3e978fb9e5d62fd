using Engine;
using Engine.Audio;

namespace GoldenApples.Enemies;

/// <summary>Marks a point of a route that nobody stops at.</summary>
public sealed class SuppressIdle : Component;

/// <summary>Marks a point of a route where there is something to do.</summary>
public sealed class CustomIdleAnimation(string clip, SceneObject place, float seconds, NeighbourInteractableObject? thing = null) : Component
{
    private AudioSource? _sound;

    /// <summary>Gives him something to do at a point of his route, with the sounds that belong to it.</summary>
    public static void AddTo(SceneObject point, string clip, SceneObject place, float seconds, SceneObject? thing = null)
    {
        var (words, sound) = clip switch
        {
            "Asleep" => ("NeighborSnore", ""),
            "Doze" => ("NeighborSnore", "TvMurmur"),
            "WatchTv" => ("NeighborChuckle", "TvMurmur"),
            "Bath" => ("BathSong", "BathWaterNoise"),
            "Cook" => ("NeighborMumble", "PotBubble"),
            "Grill" => ("NeighborMumble", "GrillSizzle"),
            _ => ("NeighborMumble", ""),
        };
        point.Add(new CustomIdleAnimation(clip, place, seconds, thing?.Add(new NeighbourInteractableObject()))
        {
            IsAsleep = words == "NeighborSnore", Words = words, Sound = sound,
        });
    }

    public string Clip => clip;

    /// <summary>Where exactly he does it, and which way he faces.</summary>
    public SceneObject Place => place;

    public float Seconds => seconds;

    /// <summary>His eyes are closed. His ears never are.</summary>
    public bool IsAsleep { get; init; }

    /// <summary>What can be heard of it all the while, or nothing.</summary>
    public string Sound { get; init; } = "";

    /// <summary>What he says, hums or snores now and then.</summary>
    public string Words { get; init; } = "";

    public void StartInteract()
    {
        thing?.StartInteract();
        _sound?.Play();
    }

    public void StopInteract()
    {
        thing?.StopInteract();
        _sound?.Stop(fadeOut: 0.5f);
    }

    protected override void OnCreate() => _sound = Sound == "" ? null : place.Add(new AudioSource { Sound = Sound });
}

/// <summary>A thing that changes while somebody is busy with it, such as a television.</summary>
/// <param name="enableAtStart">Whether it is there while he is at it.</param>
/// <param name="disableAtFinish">Whether it is gone afterwards.</param>
public sealed class NeighbourInteractableObject(bool enableAtStart = true, bool disableAtFinish = true) : Component
{
    public void StartInteract() => Object.Active = enableAtStart;

    public void StopInteract() => Object.Active = !disableAtFinish;

    protected override void OnCreate() => StopInteract();
}
