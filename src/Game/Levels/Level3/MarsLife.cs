/*
 * Adds the level's ambient motion and sound. AddTo is the entry: it creates the objects and gives
 * them particles or components, whose Frame methods then do the work. The dust devil, the robot
 * and the weather are computed afresh from the game clock, while Spin adds to the present
 * rotation. MarsWeather writes the atmosphere of the Stage, and RoomAir reads the camera from that
 * same Stage to choose what is heard.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Models;
using Engine.Rendering;
using GoldenApples.Inventory;
using static GoldenApples.Levels.Level3.Level3Places;

namespace GoldenApples.Levels.Level3;

/// <summary>What moves on Mars by itself: weather, light, and one cleaning robot.</summary>
internal static class MarsLife
{
    private static readonly ParticleStyle DriftingDust = new()
    {
        Rate = 5, Loops = true, Life = new(6, 10), Speed = new(2.2f, 3.6f), Spread = 8, Room = new(10, 0, 40), Size = new(2.2f, 5), SizeVariation = 0.5f,
        Start = Color.Hex("#e8a070").WithAlpha(0.13f), End = Color.Hex("#e8a070").WithAlpha(0),
    };

    private static readonly ParticleStyle Whirl = new()
    {
        Rate = 16, Loops = true, Life = new(3, 5), Speed = new(4, 7), Spread = 11, Room = new(1.5f, 0, 1.5f), Size = new(1.2f, 8), Turning = 60,
        Start = Color.Hex("#d98258").WithAlpha(0.5f), End = Color.Hex("#e8a070").WithAlpha(0),
    };

    private static readonly ParticleStyle Pollen = new()
    {
        Rate = 7, Loops = true, Life = new(7, 12), Speed = new(0.05f, 0.25f), Spread = 180, Room = new(18, 6, 18), Size = new(0.035f, 0.05f),
        Start = Color.Hex("#fff0a8").WithAlpha(0.9f), End = Color.Hex("#d0a0ff").WithAlpha(0), Shines = true,
    };

    private static readonly string[] MothLamps = ["GreenhouseDoorLamp", "MushroomLamp", "CrewLampSofa"];

    public static void AddTo(Scene scene, PlacedModel mars)
    {
        // They came in a suitcase, and like it here.
        scene.Create("Living").Add(new TempDodSpawner([.. MothLamps.Select(lamp => new TempDodSpawner.SpawnData("LampMoths", mars.Require(lamp)))]));
        scene.Create("Weather").Add(new MarsWeather());
        foreach (var (place, turn) in new[] { (new Vector3(24, 1.5f, -23), 90f), (new Vector3(24, 1.5f, 20), 90f) })
        {
            // Born in the east, blown along the windows.
            var wind = scene.Create("DriftingDust");
            // A quarter turn about Z brings the object's up axis round to negative X.
            wind.Place(place, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, turn * Turn.ToRadians));
            wind.Add(new Particles(DriftingDust));
        }

        var whirl = scene.Create("DustDevil");
        whirl.Add(new DustDevil());
        whirl.Add(new Particles(Whirl));
        var pollen = scene.Create("Pollen");
        pollen.Position = mars.Require(GreenhouseAir).Position;
        pollen.Add(new Particles(Pollen));
        mars.Require(HubGlobe).Add(new Spin(9));
        mars.Require(HubMoons).Add(new Spin(-26));
        mars.Require(CleaningRobot).Add(new CleaningRobotLife());
        scene.Create("RoomAir").Add(new RoomAir(
            "AmbientMars",
            [(mars.Require(HubAir), "AmbientHub"), (mars.Require(QuartersAir), "AmbientCrew"), (mars.Require(GreenhouseAir), "AmbientGreenhouse"), (mars.Require(ShipAir), "AmbientSilo")]));
    }

    private sealed class Spin(float degreesPerSecond) : Component, IFrame
    {
        /// <summary>
        /// The step is multiplied from the left, so it turns about the parent's Y axis and a tilted
        /// object keeps its tilt. At 9 degrees a second, a full turn takes 40 seconds.
        /// </summary>
        public void Frame(float seconds) =>
            Object.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, degreesPerSecond * Turn.ToRadians * seconds) * Object.LocalRotation;
    }

    /// <summary>Wanders over the plain, always a little too far away to be asked where it comes from.</summary>
    private sealed class DustDevil : Component, IFrame
    {
        public void Frame(float seconds)
        {
            var time = (float)Runtime.Clock.Game;
            // The sine makes the pace uneven, at times even slightly backwards, but on average a
            // lap takes about 300 seconds.
            var around = (time * 0.021f) + (0.5f * MathF.Sin(time * 0.05f));
            // Swings between 80 and 130 from the centre of the path, which lies at Z -8.
            var far = 105 + (25 * MathF.Sin(time * 0.037f));
            Object.Position = new Vector3(MathF.Cos(around) * far, -0.5f, (MathF.Sin(around) * far) - 8);
        }
    }

    /// <summary>Drives at the cone, thinks, turns a little, and drives at the cone.</summary>
    private sealed class CleaningRobotLife : Component, IFrame
    {
        private const float Round = 7;
        private Vector3 _home;
        private Quaternion _ahead;

        public void Frame(float seconds)
        {
            var time = (float)(Runtime.Clock.Game % Round);
            // The share of the way to the cone: up to 1 in two seconds, held until 2.6, back to 0
            // at 4.6, then at rest. Both at second 1 and at 3.6 it is 0.5, which is 0.21 units
            // from home.
            var way = time < 2 ? time / 2 : time < 2.6f ? 1 : time < 4.6f ? (4.6f - time) / 2 : 0;
            // One full sine swing fills the last 2.4 seconds, reaching 35 degrees at 5.2. It ends
            // at zero, so the next round starts without a jump.
            var turn = time > 4.6f ? MathF.Sin((time - 4.6f) / 2.4f * MathF.Tau) * 35 : 0;
            Object.Rotation = _ahead * Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * Turn.ToRadians);
            Object.Position = _home + (Vector3.Transform(Vector3.UnitZ, _ahead) * (way * 0.42f));
        }

        /// <summary>
        /// Each frame is worked out from this pose, so the robot must stand in its place before the
        /// component is created.
        /// </summary>
        protected override void OnCreate() => (_home, _ahead) = (Object.Position, Object.Rotation);
    }
}

/// <summary>Now and then a wall of dust comes over the plain, and goes.</summary>
public sealed class MarsWeather : Component, IFrame
{
    private const float Round = 260;
    private const float Step = 0.25f;
    private float _wait;

    public void Frame(float seconds)
    {
        // Starts at zero, so the first frame already sets the sky. After that it is renewed about
        // four times a second, not every frame.
        _wait -= seconds;
        if (_wait > 0)
        {
            return;
        }

        _wait = Step;
        var time = (float)(Runtime.Clock.Game % Round) / Round;
        // Clear for the first half; then it thickens, and lifts faster than it came.
        var storm = Math.Clamp((time - 0.5f) * 5, 0, 1) * Math.Clamp((1 - time) * 8, 0, 1);
        var clear = MarsAir.Dusk;
        // Mixed from the untouched Dusk each time, so the changes don't pile up. Anything else
        // that sets the atmosphere is overwritten at the next step. At half strength the fog
        // distance is 270.
        Runtime.Single<Stage>().Atmosphere = clear with
        {
            FogDistance = float.Lerp(clear.FogDistance, 120, storm),
            Horizon = Color.Mix(clear.Horizon, Color.Hex("#c9824f"), storm),
            Zenith = Color.Mix(clear.Zenith, Color.Hex("#8a5040"), storm * 0.7f),
        };
    }
}

/// <summary>Plays the air of the room that the player is in, and another one everywhere else.</summary>
/// <param name="rooms">Markers as large as the rooms.</param>
public sealed class RoomAir(string elsewhere, IReadOnlyList<(SceneObject Room, string Air)> rooms) : Component, IFrame
{
    private const float Fade = 1.5f;
    private string _now = "";
    private Voice? _voice;

    public void Frame(float seconds)
    {
        // Without speakers or a camera nothing is chosen yet, and the next frame tries again.
        if (Runtime.Find<Speakers>() is not { } speakers || Runtime.Single<Stage>().MainCamera is not { } eyes)
        {
            return;
        }

        var air = elsewhere;
        foreach (var (room, own) in rooms)
        {
            // The marker's scale is the room's full size, so the offset from its middle is doubled
            // to compare: with a scale of 10, an offset of 4 is inside and 5 is not. The marker's
            // rotation isn't considered.
            var off = Vector3.Abs(eyes.Object.Position - room.Position) * 2;
            // There is no early exit, so where rooms overlap, the later one in the list wins.
            air = off.X < room.LocalScale.X && off.Y < room.LocalScale.Y && off.Z < room.LocalScale.Z ? own : air;
        }

        // Acts only on a change, or the sound would start anew each frame. The old voice fades out
        // while the new one is already playing.
        if (air != _now)
        {
            _now = air;
            _voice?.Stop(Fade);
            _voice = speakers.PlayAround(air);
        }
    }

    protected override void OnDestroy() => _voice?.Stop(1);
}
