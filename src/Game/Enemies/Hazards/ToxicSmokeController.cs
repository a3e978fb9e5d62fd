/*
 * Lets the player suffocate in a box of gas given by the object's position, rotation and scale.
 * Frame compares where he is with the IsPoisoned flag of the overlay, and so starts or stops the
 * suffocation once for each crossing of the border. The routine counts his breath and ends the
 * attempt when the time is up. OnCreate makes the visible gas and the overlay, which Frame relies
 * on.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Rendering;
using GoldenApples.Composition;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.Services;

namespace GoldenApples.Enemies;

/// <summary>Green air. A few breaths of it are bad, more are the end of the attempt; outside one recovers at once.</summary>
public sealed class ToxicSmokeController : Component, IFrame
{
    private const string _enemyID = "GreemGas";
    private const float timeToDie = 5;
    private const float PuffsForEachCubicMetre = 0.22f;

    private DesignAnalytics _analytics = null!;
    private SceneController _sceneController = null!;
    private ILevelLoss _loss = null!;
    private PoisonedEffect _poisonedEffect = null!;
    private Routine? _suffocation;

    [Inject]
    public void InstallBindings(DesignAnalytics analytics, SceneController sceneController, ILevelLoss loss) =>
        (_analytics, _sceneController, _loss) = (analytics, sceneController, loss);

    public void Frame(float seconds)
    {
        // Not by touch: what he carries may stay behind in it.
        var isInside = PlayerControllerNew.Instance is { IsOn: true } player && Contains(player.Object.Position + Vector3.UnitY);
        // The flag doubles as memory of the last frame: equal means that he hasn't crossed the
        // border.
        if (isInside == _poisonedEffect.IsPoisoned)
        {
            return;
        }

        if (isInside)
        {
            StartSuffocation();
        }
        else
        {
            LeaveSmoke();
        }
    }

    /// <summary>
    /// In local space the box reaches half a unit from its centre, whatever its scale. In one 4
    /// metres wide, 1.9 metres from the centre gives 0.475 and is inside, 2.1 gives 0.525 and is
    /// outside.
    /// </summary>
    public bool Contains(Vector3 place)
    {
        var at = Vector3.Abs(Object.ToLocalPoint(place));
        return at.X < 0.5f && at.Y < 0.5f && at.Z < 0.5f;
    }

    public void StartSuffocation()
    {
        _poisonedEffect.IsPoisoned = true;
        _analytics.DesignEvent(EventId.PrepareEnemy, $"{SubEventId.MainGame}", _sceneController.PlayedPlaceName(), _enemyID);
        _suffocation?.Stop();
        // The pause shrinks by a fifth each time, so he coughs at about 0, 1.3, 2.34, 3.17, 3.84,
        // 4.37 and 4.8 seconds, and the end comes at 5.
        _suffocation = Run(async stop =>
        {
            // Each cough comes sooner than the one before.
            for (var (breath, cough, pause) = (0f, 0f, 1.3f); breath < timeToDie; breath += Runtime.Clock.FrameSeconds)
            {
                // Holds also while there is no player. The count starts from nothing when he is
                // free again, though he never left the gas.
                if (PlayerControllerNew.Instance is not { IsCaught: false })
                {
                    // Who has him by the collar lets him breathe.
                    (breath, cough, pause) = (0, 0, 1.3f);
                }
                else if (breath >= cough)
                {
                    Runtime.Find<Speakers>()?.Play("BodyCoughShort");
                    (cough, pause) = (cough + pause, pause * 0.8f);
                }

                await Runtime.Waits.NextFrame(stop);
            }

            EndGame();
        });
    }

    /// <summary>
    /// Stopping the routine discards the breath counted so far, so the next visit has the full
    /// time. The overlay fades out by itself.
    /// </summary>
    public void LeaveSmoke()
    {
        _suffocation?.Stop();
        _poisonedEffect.IsPoisoned = false;
    }

    protected override void OnCreate()
    {
        // The gas is an object of its own and not a child, so the scale of the box doesn't pass to
        // it. The size goes into Room and Rate instead: 4 by 3 by 5 metres give 60 * 0.22 = 13.2
        // puffs a second.
        var size = Object.WorldScale;
        var air = Scene.Create("Gas");
        air.Place(Object.Position, Object.Rotation);
        air.Add(new Particles(new ParticleStyle
        {
            Shape = ParticleShape.Puff, Rate = size.X * size.Y * size.Z * PuffsForEachCubicMetre, Loops = true, Life = new(4, 7),
            Speed = new(0.05f, 0.25f), Spread = 180, Room = size * 0.85f, Size = new(0.9f, 1.8f), Turning = 25,
            Start = Color.Hex("#8fd13a").WithAlpha(0.32f), End = Color.Hex("#4f9a2c").WithAlpha(0),
        }));
        air.Add(new AudioSource { Sound = "GasHiss", PlayOnStart = true });
        _poisonedEffect = air.Add(new PoisonedEffect());
    }

    private void EndGame()
    {
        _analytics.DesignEvent(EventId.CaughtEnemy, $"{SubEventId.MainGame}", _sceneController.PlayedPlaceName(), _enemyID);
        PlayerControllerNew.Instance?.StopAllEffects();
        PlayerControllerNew.Instance?.StopPlayer();
        // Reached even if there is no player to stop.
        _loss.Reload("GAS_TITLE");
    }
}
