/*
 * Builds the player at the place and rotation of a start object: collider, body, zones and sound
 * on the player himself, camera, listener and effects on the eyes, which hang under a spine
 * target. The controller is added last, because its OnCreate requires components that the earlier
 * lines add. PlayerInstaller binds the input and raycaster that are injected into the controller
 * and the keys.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Controls;

namespace GoldenApples.Player;

/// <summary>Puts the player into a level. The level's installer installs <see cref="PlayerInstaller"/> too.</summary>
public static class PlayerMaker
{
    public static PlayerControllerNew AddPlayer(this Scene scene, SceneObject start) => scene.Assemble(() =>
    {
        var tuning = PlayerTuning.Default;
        var player = scene.Create("Player");
        player.Tag = Const.PLAYER_TAG;
        player.Place(start.Position, start.Rotation);
        // The centre lies at half the height, 0.8 m for 1.6 m, so the capsule's lower end is at
        // the object's origin and the player stands on it.
        player.Add(new CapsuleCollider
        {
            Radius = tuning.Radius, Height = tuning.StandingHeight, Center = new Vector3(0, tuning.StandingHeight / 2, 0),
        });
        var body = player.Add(new CharacterBody { Mass = tuning.Mass, StepHeight = tuning.StepHeight });
        var zones = player.Add(new PlayerZones());
        player.Add(new PlayerAudioController(body, zones));

        var spineTarget = player.CreateChild("SpineTarget");
        spineTarget.LocalPosition = new Vector3(0, tuning.StandingEyes, 0);
        var eyes = spineTarget.CreateChild("Eyes");
        var sight = eyes.Add(new Camera());
        eyes.Add(new AudioListener());
        eyes.Add(new FreezeEffect());
        eyes.Add(new DrunkEffect());
        var hands = new PlayerHands(eyes, sight, Const.LAYER_ITEM_IN_HANDS);
        eyes.Add(new SightAngle());
        player.Add(new PlayerKeys(tuning));
        return player.Add(new PlayerControllerNew(tuning, spineTarget, eyes, hands) { HelpArrow = HelpArrow.AddTo(eyes) });
    });
}

/// <summary>What a level with a player needs.</summary>
public sealed class PlayerInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Single<InputAxes>();
        bind.Single<InputSystem>();
        // Has the same default tuning as AddPlayer; another tuning would have to be given in both
        // places.
        bind.Single<PlayerRaycaster>().With(PlayerTuning.Default);
        bind.Single<HudHandler>();
        bind.Single<ScreenHintsHandler>();
    }
}
