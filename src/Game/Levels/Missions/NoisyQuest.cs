using GoldenApples.Chapters;
using GoldenApples.Enemies;

namespace GoldenApples.Levels.Missions;

/// <summary>It can't be done silently: whoever lives there wants to know what that was.</summary>
public sealed class NoisyQuest(SO_QuestConfig config, InteractWithObjectComponents components, QuestInfrastructure infrastructure)
    : InteractWithObjectQuest(config, components, infrastructure)
{
    private const int Loud = 3;

    // He wonders first, finds his slippers, and only then comes: there may be only one door.
    private const float HeadStart = 9;

    protected override async Task<bool> OnInteracted()
    {
        if (!await base.OnInteracted())
        {
            return false;
        }

        var place = Target.Position;
        Scene.Run(async stop =>
        {
            await Scene.Runtime.Waits.Seconds(HeadStart, stop);
            Neighbor.Current?.StartWalkToNoise(place, Loud, isSomebody: true);
        });
        return true;
    }
}
