using GoldenApples.Chapters;
using GoldenApples.Enemies;

namespace GoldenApples.Levels.Missions;

/// <summary>It can't be done silently: whoever lives there wants to know what that was.</summary>
public sealed class NoisyQuest(SO_QuestConfig config, InteractWithObjectComponents components, QuestInfrastructure infrastructure)
    : InteractWithObjectQuest(config, components, infrastructure)
{
    private const int Loud = 3;

    protected override async Task<bool> OnInteracted()
    {
        if (!await base.OnInteracted())
        {
            return false;
        }

        Neighbor.Current?.StartWalkToNoise(Target.Position, Loud, isSomebody: true);
        return true;
    }
}
