using Engine;
using GoldenApples.Config;
using GoldenApples.Inventory;

namespace GoldenApples.Enemies;

/// <summary>Where somebody begins, and where he goes from there.</summary>
public sealed record SpawnData(SceneObject SpawnPoint, IReadOnlyList<SceneObject> PatrolPoints)
{
    public PatrolMode PatrolMode { get; init; }

    /// <summary>The neighbour lives here, and minds only who comes onto his ground.</summary>
    public bool IsAtHome { get; init; }

    /// <summary>How far he sees; null for what the difficulty says.</summary>
    public float? DetectDistance { get; init; }

    /// <summary>He waits unseen until somebody calls him.</summary>
    public bool DeactivateOnSpawn { get; init; }
}

/// <summary>Who lives in a level. Null for nobody.</summary>
public sealed record LevelSpawnData
{
    public SpawnData? Neighbor { get; init; }

    public SpawnData? Policeman { get; init; }

    public IReadOnlyList<SpawnData> GroundDroneDefenders { get; init; } = [];

    /// <summary>Probes, and what each carries: null for nothing.</summary>
    public IReadOnlyList<(SpawnData Where, BackpackItem? Cargo)> CargoDrones { get; init; } = [];

    public IReadOnlyList<SpawnData> Probes { get; init; } = [];

    /// <summary>Where a curious one comes from. It goes where the neighbour goes.</summary>
    public SceneObject? AlienProbe { get; init; }

    /// <summary>Probes that call the policeman.</summary>
    public IReadOnlyList<SpawnData> PumpkinDrones { get; init; } = [];

    /// <summary>Who stands where.</summary>
    public IReadOnlyList<(NpcCharacter Who, SceneObject Where)> Townsfolk { get; init; } = [];
}

/// <summary>Who lives in a level at every difficulty, and who comes with one of them.</summary>
public sealed record LevelDifficultySpawnData(LevelSpawnData SpawnData)
{
    public IReadOnlyDictionary<DifficultyMode, LevelSpawnData> ModeData { get; init; } = new Dictionary<DifficultyMode, LevelSpawnData>();

    /// <summary>The same people, but one of the townsfolk stands elsewhere, or has come only now.</summary>
    public LevelDifficultySpawnData Place(NpcCharacter who, SceneObject where) =>
        this with { SpawnData = SpawnData with { Townsfolk = [.. SpawnData.Townsfolk.Where(somebody => somebody.Who != who), (who, where)] } };

    /// <summary>The same people, and a pumpkin drone on its rounds.</summary>
    public LevelDifficultySpawnData Patrolled(params IReadOnlyList<SceneObject> route) =>
        this with { SpawnData = SpawnData with { PumpkinDrones = [.. SpawnData.PumpkinDrones, new SpawnData(route[0], route)] } };
}
