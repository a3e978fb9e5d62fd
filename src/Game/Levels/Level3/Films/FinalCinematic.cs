/*
 * Builds the closing film, from boarding the rocket to two deck chairs on Mars. Make creates one
 * Film and hands it to six methods, each of which lays its shots, movements, sounds and cues on
 * the same timeline. Times are in seconds from the start, and the shared constants mark the great
 * cuts. The rocket, the stage's atmosphere and the camera's wobble outlive a single scene, so what
 * one scene changes has to be put back by a paired cue.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Sound;
using static GoldenApples.Levels.Level3.Level3Places;

namespace GoldenApples.Levels.Level3;

/// <summary>The way home, and what became of the apples. It is cut to its music.</summary>
internal static class FinalCinematic
{
    /// <summary>
    /// The last shot begins at 44.2, which leaves it 3.8 seconds.
    /// </summary>
    private const float Seconds = 48;

    // When the rocket leaves the ground, the hall, the planet and space, and when the garden is left.
    private const float Ignition = 12, Outside = 17.6f, Space = 25, Home = 32, Mars = 38;

    /// <summary>
    /// Takes the place of the Mars atmosphere between Space (25) and Home (32).
    /// </summary>
    private static readonly Atmosphere _space = new()
    {
        SunDirection = Vector3.Normalize(new Vector3(-0.7f, 0.35f, 0.6f)), SkyLight = new Vector3(0.1f, 0.13f, 0.2f), Zenith = Color.Hex("#070a1c"),
        Horizon = Color.Hex("#141233"), FogDistance = 0, Clouds = 0, IsNight = true,
    };

    private static readonly ParticleStyle _flame = new()
    {
        Rate = 150, Loops = true, Life = new(0.25f, 0.6f), Speed = new(9, 15), Spread = 9, Room = new Vector3(0.9f, 0, 0.9f), Size = new(1.7f, 0.3f),
        Start = Color.Hex("#fff0a8"), End = Color.Hex("#ff5a1e").WithAlpha(0), Shines = true,
    };

    /// <summary>
    /// A smaller flame for the flight through space, where the rocket is shrunk to 0.3 of its size.
    /// Whatever isn't named here, such as colours and rate, follows _flame.
    /// </summary>
    private static readonly ParticleStyle _spark = _flame with { Speed = new(2, 4), Room = new Vector3(0.2f, 0, 0.2f), Size = new(0.45f, 0.1f) };

    /// <summary>
    /// Serves twice: looping as the steam of the launch, and as a single burst of dust when the
    /// rocket lands in the garden.
    /// </summary>
    private static readonly ParticleStyle _smoke = new()
    {
        Shape = ParticleShape.Puff, Rate = 60, Loops = true, Life = new(1.6f, 3.2f), Speed = new(3, 9), Spread = 95, Size = new(1.2f, 5), Drag = 1.2f, Turning = 40,
        Start = Color.Hex("#fff3e6").WithAlpha(0.75f), End = Color.Hex("#e8c8b8").WithAlpha(0),
    };

    public static BaseCinematic Make(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "Final", Seconds).Music(0, Clips.FinalCinematic);
        Board(film);
        Chase(film);
        Fly(film);
        PassTheEarth(film);
        Arrive(film);
        Share(film);
        // The finished film fades into the menu's music through Ending, and the weather objects on
        // the planet are handed over to be hidden.
        return film.Add(new BaseCinematic(film.Cutscene)
        {
            BeginsOpen = true, HoldAudioTheme = false, EndsDark = true, Ending = () => infrastructure.AudioSystem.SetMusic(ThemeClips.MenuTheme),
            // It makes its own weather.
            ObjectsToHide = [.. film.Scene.OfType<MarsWeather>().Select(static weather => weather.Object)],
        });
    }

    /// <summary>Over the gangway, a last look back, and the hatch shuts.</summary>
    private static void Board(Film film)
    {
        // The player is gone at 6.6, while the hatch is still closing from 5.8 to 7.
        var player = film.Actor("Player", to: 6.6f);
        // Read before the film moves anything, so this is the hatch's place in the model. The move
        // starts 1.25 to the side of it and ends on it.
        var hatch = film.Find(RocketHatch).LocalPosition;
        film.Shot(0, GangwayView, of: player)
            .Walk(player, (0, GangwayStart), (3.2f, GangwayEnd), (3.5f, GangwayLastLook))
            .Clip(0, player, "Run");
        film.Shot(3, HatchView, of: player)
            .Clip(3.3f, player, "Greet")
            .Move(RocketHatch, (5.8f, film.On(Rocket, hatch + new Vector3(1.25f, 0, 0))), (7, film.On(Rocket, hatch)))
            .Sound(5.8f, Clips.CapsulClose);
        // The gangway draws back only once the hatch is shut at 7, and is 5 units away by 10,
        // before the ignition at 12.
        film.Move(Gangway, (7, film.Beside(Gangway, default)), (10, film.Beside(Gangway, new(-5, 0, 0))));
    }

    /// <summary>Somebody has noticed, and something hangs at his trousers.</summary>
    private static void Chase(Film film)
    {
        var neighbour = film.Actor("Neighbour", from: 7, to: Outside);
        var crab = film.Prop("Crab", from: 7, to: Outside);
        // Tied to the neighbour by an offset, the crab goes along wherever Walk takes him.
        film.Move(crab, (7, film.On(neighbour, new(-0.1f, 0.72f, -0.55f))));
        film.Shot(7.2f, TooLateView, of: neighbour)
            .Walk(neighbour, (7, TooLateDoor), (9.8f, TooLateHalt), (10.1f, TooLateLooksUp))
            .Clip(7, neighbour, "Run")
            .Clip(9.8f, neighbour, "Angry").Sound(9.9f, Clips.NeighborAngryRuk);
        film.Shot(10.1f, TooLateFistView, of: neighbour);
        film.Shot(Ignition, IgnitionView, of: Rocket);
        // The camera returns to him at 12 + 2.2 = 14.2, just when Disbelief starts. The clip times
        // are plain numbers, so they have to be changed by hand if Ignition is moved.
        film.Shot(Ignition + 2.2f, LeftBehindView, of: neighbour)
            .Clip(12.4f, neighbour, "Gasp", 1.8f)
            .Clip(14.2f, neighbour, "Disbelief");
    }

    /// <summary>Through the roof, over the plain, and past both moons.</summary>
    private static void Fly(Film film)
    {
        var stage = film.Scene.Runtime.Single<Stage>();
        var steam = film.Scene.Create("Steam");
        // The steam burns from 11.4 for 9 seconds, up to 20.4, and so reaches past the cut to the
        // roof. The wobble lasts 17.6 - 12 = 5.6 seconds and is then set back to 0.
        film.Burn(Ignition - 0.6f, steam.Add(new Particles(_smoke) { PlayOnEnable = false }), 9)
            .Move(steam, (0, RocketSteam))
            .Sound(Ignition, Clips.SpaceShip)
            .Cue(Ignition, () => stage.Wobble = 0.12f, Outside - Ignition, () => stage.Wobble = 0)
            .Move(Rocket, Ease.InQuad, (Ignition + 0.8f, RocketStands), (Outside, RocketUnderRoof));
        // The same steam is moved to the roof at 17.5, just before the cut. The rocket jumps from
        // under the roof to above it at 17.6, where the change of view covers the leap.
        film.Shot(Outside, RoofView, of: Rocket)
            .Move(steam, (Outside - 0.1f, RoofSteam))
            .Move(Rocket, Ease.InQuad, (Outside, RocketOverRoof), (Outside + 4, RocketHigh));
        film.Shot(Outside + 4, MoonsView, of: Rocket)
            .Move(Rocket, Ease.InQuad, (Outside + 4, RocketComesToMoons), (Space, RocketLeavesMoons));
    }

    /// <summary>
    /// Owns the rocket's flame for the whole flight, not only for the part near the Earth. It burns
    /// from 12 for 20 seconds, up to Home at 32, and so also through the shots laid in Fly.
    /// </summary>
    private static void PassTheEarth(Film film)
    {
        var stage = film.Scene.Runtime.Single<Stage>();
        var rocket = film.Find(Rocket);
        var fire = film.Find(RocketFlame).Add(new Particles(_flame) { PlayOnEnable = false });
        // Read while the film is being built, before any cue has shrunk the rocket, because the
        // second cue needs the full size to restore it.
        var size = rocket.LocalScale;
        film.Prop("Earth", EarthSpot, from: Space, to: Home);
        // At 25 atmosphere, scale and flame change together, and 7 seconds later, at 32, all three
        // go back. If one were left out, the rocket would reach the garden small or with the wrong
        // flame.
        film.Burn(Ignition, fire, Home - Ignition)
            .Cue(Space, () => (stage.Atmosphere, rocket.LocalScale, fire.Style) = (_space, size * 0.3f, _spark),
                Home - Space, () => (stage.Atmosphere, rocket.LocalScale, fire.Style) = (MarsAir.Dusk, size, _flame));
        // The rocket arrives at 31.4, and the poof follows at 31.5, shortly before the cut to the
        // garden.
        film.Shot(Space, EarthView, of: rocket)
            .Move(rocket, Ease.InQuad, (Space, RocketFarFromEarth), (Home - 0.6f, RocketNearEarth));
        film.Ride(28.4f, 30.9f, EarthNearView)
            .Say(Home - 0.5f, EarthSpot, "GreenPoof");
    }

    /// <summary>A quiet Sunday in a garden, for a second.</summary>
    private static void Arrive(Film film)
    {
        var stage = film.Scene.Runtime.Single<Stage>();
        var garden = film.Prop("HomeGarden", GardenSpot, from: Home, to: Mars);
        var player = film.Actor("Player", GardenPlayer, from: Home + 2.2f, to: Mars);
        // A changed copy of the smoke: 60 puffs at once instead of a loop. With PlayOnEnable off,
        // nothing is seen until the landing cue plays it.
        var dust = garden.CreateChild("Dust").Add(new Particles(_smoke with { Loops = false, Burst = 60, Duration = 0.5f }) { PlayOnEnable = false });
        // PassTheEarth sets the atmosphere back to dusk at 32 too, so the garden has daylight only
        // if this cue comes second; mind that when reordering the calls in Make. Naming
        // RocketOverGarden twice holds the rocket still for a second before it drops, and dust and
        // bang come at 33.7 as it lands.
        film.Shot(Home, GardenView, of: garden)
            .Cue(Home, () => stage.Atmosphere = Atmosphere.Day with { FogDistance = 0 }, Mars - Home, () => stage.Atmosphere = MarsAir.Dusk)
            .Move(Rocket, Ease.InQuad, (Home, RocketOverGarden), (Home + 1, RocketOverGarden), (Home + 1.7f, RocketInGarden))
            .Cue(Home + 1.7f, dust.Play).Sound(Home + 1.7f, Clips.ExplosiveBomb)
            .Say(Home + 2.3f, GardenPlayerView, "GlassBreak")
            .Say(Home + 2.9f, GardenPlayerView, "CatMeow");
        // The player appears and cheers from 34.2, so he is in full swing when the camera turns to
        // him at 35.1.
        film.Shot(Home + 3.1f, GardenPlayerView, of: player)
            .Clip(Home + 2.2f, player, "Happy");
    }

    /// <summary>One golden apple is left on Mars, and there are two of them.</summary>
    private static void Share(Film film)
    {
        // These props and actors have a start but no end, since nothing follows them in the film.
        film.Prop("DeckChair", ChairOfNeighbour, from: Mars);
        film.Prop("DeckChair", ChairOfCrab, from: Mars);
        var neighbour = film.Actor("Neighbour", ChairOfNeighbour, from: Mars);
        var crab = film.Prop("Crab", CrabInChair, from: Mars);
        var apple = film.Prop("GoldenApple", AppleIsHis, from: Mars);
        // The apple stays with the neighbour until 41.6, is between the two at 42.5 and reaches
        // the crab at 43.4, when the ring sounds.
        film.Shot(Mars, ChairsView, of: apple)
            .Clip(Mars, neighbour, "WatchTv")
            .Move(apple, (41.6f, AppleIsHis), (42.5f, AppleIsShared), (43.4f, AppleIsItsOwn)).Sound(43.4f, Clips.GoldenRing);
        // Begins 0.8 seconds after the apple has come to rest, and is the view on which the film
        // ends.
        film.Shot(44.2f, ChairsBehindView, of: crab);
    }
}
