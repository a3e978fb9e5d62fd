using Engine;
using Engine.Models;

namespace GoldenApples.Levels.Missions;

/// <summary>Carries a mission to the place where it happens. All that can be seen of it stands there.</summary>
public sealed class MissionScene(MissionInstaller mission) : SceneSetup
{
    /// <summary>The model of what stands in the town in every mission.</summary>
    public const string Common = "models/missions/Common.glb";

    public override void Prepare(Runtime runtime, Action<float> progress)
    {
        runtime.LoadModel(mission.Model, mission.Card.MissionName);
        runtime.LoadModel(Common, mission.Card.MissionName);
        progress(1);
    }

    public override void Build(Scene scene) => scene.Create(mission.Card.MissionName).Add(new MissionRoot(mission));
}

/// <summary>By this a place finds the mission that is to be played there.</summary>
public sealed class MissionRoot(MissionInstaller mission) : Component
{
    public MissionInstaller Mission => mission;

    public static MissionInstaller Find(Runtime runtime) =>
        runtime.Scenes.All.SelectMany(static scene => scene.OfType<MissionRoot>()).FirstOrDefault()?.Mission
        ?? throw new InvalidOperationException("No mission has been loaded");
}
