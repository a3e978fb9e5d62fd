using System.Text.Json;

namespace Engine.Audio;

/// <summary>How the takes of one sound are played; the mix file of the sounds folder names what differs from this.</summary>
public sealed record SoundMix
{
    public float Volume { get; init; } = 1;

    /// <summary>Each playing is up to this many semitones higher or lower.</summary>
    public float PitchSpread { get; init; }

    /// <summary>How many may play at once; one more isn't played.</summary>
    public int Voices { get; init; } = 8;

    public bool Loop { get; init; }

    /// <summary>Up to this many metres away a placed sound has its full volume.</summary>
    public float Near { get; init; } = 2;

    /// <summary>From this many metres on a placed sound isn't heard.</summary>
    public float Far { get; init; } = 30;

    internal static Dictionary<string, SoundMix> Read(string? text) => text is null
        ? []
        : JsonSerializer.Deserialize<Dictionary<string, SoundMix>>(text, Options) ?? [];

    private static readonly JsonSerializerOptions Options = new(JsonSerializerDefaults.Web)
    {
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        UnmappedMemberHandling = System.Text.Json.Serialization.JsonUnmappedMemberHandling.Disallow,
    };
}

/// <summary>The takes of one sound, such as "DoorOpen.1.ogg" and "DoorOpen.2.ogg" or just "Lock.ogg".</summary>
public sealed class SoundGroup(string name, SoundBus bus, SoundMix mix, IReadOnlyList<SoundFile> takes)
{
    private int _last = -1;

    public string Name { get; } = name;

    public SoundBus Bus { get; } = bus;

    public SoundMix Mix { get; } = mix;

    public IReadOnlyList<SoundFile> Takes { get; } = takes;

    /// <summary>Any take but the one played last.</summary>
    internal SoundFile Choose(Random random)
    {
        _last = Takes.Count == 1 ? 0
            : _last < 0 ? random.Next(Takes.Count)
            : (_last + random.Next(1, Takes.Count)) % Takes.Count;
        return Takes[_last];
    }
}
