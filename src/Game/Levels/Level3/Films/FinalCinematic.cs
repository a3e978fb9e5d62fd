using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Sound;
using static GoldenApples.Levels.Level3.Level3Places;

namespace GoldenApples.Levels.Level3;

/// <summary>The way home, and what became of the apples. It is cut to its music.</summary>
internal static class FinalCinematic
{
    private const float Seconds = 48;

    // When the rocket leaves the ground, the hall, the planet and space, and when the garden is left.
    private const float Ignition = 12, Outside = 17.6f, Space = 25, Home = 32, Mars = 38;

    // Far above the base, where nothing else is.
    private static readonly Vector3 _earth = new(0, 900, 0);
    private static readonly Vector3 _garden = new(700, 900, 0);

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

    private static readonly ParticleStyle _spark = _flame with { Speed = new(2, 4), Room = new Vector3(0.2f, 0, 0.2f), Size = new(0.45f, 0.1f) };

    private static readonly ParticleStyle _smoke = new()
    {
        Shape = ParticleShape.Puff, Rate = 60, Loops = true, Life = new(1.6f, 3.2f), Speed = new(3, 9), Spread = 95, Size = new(1.2f, 5), Drag = 1.2f, Turning = 40,
        Start = Color.Hex("#fff3e6").WithAlpha(0.75f), End = Color.Hex("#e8c8b8").WithAlpha(0),
    };

    public static BaseCinematic Make(QuestInfrastructure infrastructure)
    {
        var film = new Screenplay(infrastructure.Scene, infrastructure.AudioSystem);
        return infrastructure.Scene.Create("Final").Add(new BaseCinematic(film.Write())
        {
            BeginsOpen = true, HoldAudioTheme = false, EndsDark = true,
            // It makes its own weather.
            ObjectsToHide = [.. infrastructure.Scene.OfType<MarsWeather>().Select(static weather => weather.Object)],
        });
    }

    private sealed class Screenplay(Scene scene, IAudioSystem audioSystem)
    {
        private readonly Speakers? _speakers = scene.Runtime.Find<Speakers>();
        private readonly Stage _stage = scene.Runtime.Single<Stage>();
        private readonly SceneObject _rocket = scene.Require(Rocket);
        private readonly Cutscene _film = new("Final", Seconds);

        public Cutscene Write()
        {
            _film.Cue(0, () => audioSystem.PlaySound(Clips.FinalCinematic));
            Board();
            Chase();
            Fly();
            Arrive();
            Share();
            return _film;
        }

        /// <summary>Over the gangway, a last look back, and the hatch shuts.</summary>
        private void Board()
        {
            Vector3 start = new(25, 5, -11), hatch = new(30.9f, 5, -11);
            var player = scene.AddActor("Player", start, hatch);
            var (from, to, back) = (Mark(start, hatch), Mark(hatch, hatch + Vector3.UnitX), Mark(hatch, start));
            var door = scene.Require(RocketHatch);
            var (open, shut) = (Mark(door, new Vector3(1.25f, 0, 0)), Mark(door, Vector3.Zero));
            var gangway = scene.Require(Gangway);
            var (laid, drawn) = (Place(gangway.Position, gangway.Rotation), Place(gangway.Position - new Vector3(5, 0, 0), gangway.Rotation));
            _film.Shown(0, 6.6f, player)
                .Move(gangway, (0, laid), (7, laid), (10, drawn))
                .Move(player, Ease.Linear, (0, from), (3.2f, to), (3.5f, back))
                .Clip(0, player, "Run").Clip(3.3f, player, "Greet")
                .Shot(0, scene.AddView(new Vector3(27.2f, 7.4f, -4.9f), new Vector3(29.6f, 5.8f, -11)), fieldOfView: 52)
                .Shot(3, scene.AddView(new Vector3(26.9f, 7.3f, -10.5f), new Vector3(31.4f, 6.1f, -11.05f)), fieldOfView: 42)
                .Move(door, Ease.InOutSine, (0, open), (5.8f, open), (7, shut))
                .Cue(5.8f, () => audioSystem.PlaySound(Clips.CapsulClose));
        }

        /// <summary>Somebody has noticed, and something hangs at his trousers.</summary>
        private void Chase()
        {
            Vector3 door = new(22.2f, 0, -11), halt = new(27.6f, 0, -9.6f);
            var neighbour = scene.AddActor("Neighbour", door, halt);
            var crab = scene.AddProp("Crab", door);
            var (from, to, up) = (Mark(door, halt), Mark(halt, halt + (halt - door)), Mark(halt, new Vector3(34, 0, -11)));
            Vector3 seat = new(-0.55f, 0.72f, 0.1f);
            _film.Shown(7, Outside, neighbour, crab)
                .Move(neighbour, Ease.Linear, (7, from), (9.8f, to), (10.1f, up))
                .Move(crab, Ease.Linear, (7, Mark(door + seat, halt + seat)), (9.8f, Mark(halt + seat, new Vector3(34, 0.7f, -11))))
                .Clip(7, neighbour, "Run").Clip(9.8f, neighbour, "Angry").Clip(12.4f, neighbour, "Gasp", 1.8f).Clip(14.2f, neighbour, "Disbelief")
                .Shot(7.2f, scene.AddView(new Vector3(31.6f, 1.3f, -8.9f), new Vector3(25, 1.15f, -10.8f)), fieldOfView: 48)
                .Cue(9.9f, () => audioSystem.PlaySound(Clips.NeighborAngryRuk))
                .Shot(10.1f, scene.AddView(new Vector3(30.2f, 1.2f, -8.6f), new Vector3(27.6f, 1.35f, -9.6f)), fieldOfView: 42);
        }

        private void Fly()
        {
            var (pad, turn) = (_rocket.Position, _rocket.Rotation);
            SceneObject At(Vector3 position, Vector3 nose) => Place(position, Turn.Between(Vector3.UnitY, Vector3.Normalize(nose)) * turn);
            var flame = scene.Require(RocketFlame);
            var steam = scene.Create("Steam");
            steam.Position = pad + new Vector3(0, 0.4f, 0);
            var (fire, smoke) = (flame.Add(new Particles(_flame) { PlayOnEnable = false }), steam.Add(new Particles(_smoke) { PlayOnEnable = false }));
            var (above, stuck) = (Place(_garden + new Vector3(0, 70, 0), turn), Place(_garden + new Vector3(0.4f, -1.4f, 0), Turn.Euler(6, 0, 9) * turn));
            var roof = pad + new Vector3(0, 14, 0);
            Vector3 moons = Vector3.Normalize(new Vector3(-0.16f, 0.2f, 0.97f)), plain = new(44, 1.2f, 26);
            var sky = plain + (moons * 95);
            Vector3 far = _earth + new Vector3(14, 5, 46), near = _earth + new Vector3(1.5f, 2, 7);
            _film.Move(_rocket, Ease.InQuad,
                    (0, At(pad, Vector3.UnitY)), (Ignition + 0.8f, At(pad, Vector3.UnitY)), (Outside - 0.01f, At(pad + new Vector3(0, 9, 0), Vector3.UnitY)),
                    (Outside, At(pad + new Vector3(0, 4, 0), Vector3.UnitY)), (Outside + 4, At(pad + new Vector3(0, 75, 0), Vector3.UnitY)),
                    (Outside + 4.01f, At(sky + new Vector3(38, -14, 0), new Vector3(-1, 0.5f, 0.2f))), (Space - 0.01f, At(sky + new Vector3(-44, 26, 20), new Vector3(-1, 0.6f, 0.2f))),
                    (Space, At(far, near - far)), (Home - 0.6f, At(near, near - far)), (Home, above), (Home + 1, above), (Home + 1.7f, stuck))
                .Cue(Ignition, fire.Play, Home - Ignition, fire.Stop)
                .Cue(Ignition - 0.6f, smoke.Play, 9, smoke.Stop)
                .Cue(Ignition, () => audioSystem.PlaySound(Clips.SpaceShip))
                .Cue(Ignition, () => _stage.Wobble = 0.12f, Outside - Ignition, () => _stage.Wobble = 0)
                .Shot(Ignition, scene.AddView(new Vector3(25.4f, 0.7f, -5), new Vector3(34, 3.4f, -11)), fieldOfView: 62)
                .Shot(Ignition + 2.2f, scene.AddView(new Vector3(29.4f, 2.1f, -7.2f), new Vector3(27.3f, 1.2f, -10)), fieldOfView: 44)
                .Cue(Outside - 0.1f, () => steam.Position = roof)
                .Shot(Outside, scene.AddView(new Vector3(50, 1.4f, -40), roof + new Vector3(0, 8, 0)), fieldOfView: 62)
                .Shot(Outside + 4, scene.AddView(plain, plain + moons + new Vector3(0, 0.06f, 0)), fieldOfView: 50);
            var earth = scene.AddProp("Earth", _earth);
            var shown = _rocket.LocalScale;
            _film.Shown(Space, Home, earth)
                .Cue(Space, () => (_stage.Atmosphere, _rocket.LocalScale, fire.Style) = (_space, shown * 0.3f, _spark),
                    Home - Space, () => (_stage.Atmosphere, _rocket.LocalScale, fire.Style) = (MarsAir.Dusk, shown, _flame))
                .Shot(Space, scene.AddView(_earth + new Vector3(22, 8, 62), _earth + new Vector3(3, 1, 0)), fieldOfView: 40)
                .Shot(28.4f, scene.AddView(_earth + new Vector3(-9, 6, 24), _earth + new Vector3(1, 1.4f, 0)), blend: 2.5f, fieldOfView: 44)
                .Cue(Home - 0.5f, () => _speakers?.Play("GreenPoof", _earth));
        }

        /// <summary>A quiet Sunday in a garden, for a second.</summary>
        private void Arrive()
        {
            var garden = scene.AddProp("HomeGarden", _garden);
            var player = scene.AddActor("Player", _garden + new Vector3(-3.9f, 0, 3.4f), _garden + new Vector3(0, 0, 12));
            var smoke = garden.CreateChild("Dust").Add(new Particles(_smoke with { Loops = false, Burst = 60, Duration = 0.5f }) { PlayOnEnable = false });
            _film.Shown(Home, Mars, garden)
                .Shown(Home + 2.2f, Mars, player)
                .Cue(Home, () => _stage.Atmosphere = Atmosphere.Day with { FogDistance = 0 }, Mars - Home, () => _stage.Atmosphere = MarsAir.Dusk)
                .Shot(Home, scene.AddView(_garden + new Vector3(-4.6f, 1.9f, 13.2f), _garden + new Vector3(0.4f, 3.1f, 0)), fieldOfView: 58)
                .Cue(Home + 1.7f, () =>
                {
                    smoke.Play();
                    audioSystem.PlaySound(Clips.ExplosiveBomb);
                })
                .Cue(Home + 2.3f, () => _speakers?.Play("GlassBreak", _garden + new Vector3(0, 2, 11)))
                .Cue(Home + 2.9f, () => _speakers?.Play("CatMeow", _garden + new Vector3(-3, 1, 11)))
                .Clip(Home + 2.2f, player, "Happy")
                .Shot(Home + 3.1f, scene.AddView(_garden + new Vector3(-5.4f, 1.5f, 8), _garden + new Vector3(-3.3f, 1.3f, 2.6f)), fieldOfView: 46);
        }

        /// <summary>One golden apple is left on Mars, and there are two of them.</summary>
        private void Share()
        {
            Vector3 seat = new(-24.3f, 5, -8.6f), other = new(-25.9f, 5, -8.6f), moons = new(-0.16f, 0, 1);
            var (chair, stool) = (scene.AddProp("DeckChair", seat), scene.AddProp("DeckChair", other));
            var (neighbour, crab, apple) = (scene.AddActor("Neighbour", seat, seat + moons), scene.AddProp("Crab", other), scene.AddProp("GoldenApple", seat));
            chair.Rotation = stool.Rotation = Turn.LookAlong(moons);
            Vector3 his = seat + new Vector3(0.02f, 0.78f, 0.42f), its = other + new Vector3(0, 0.66f, 0.42f), between = Vector3.Lerp(his, its, 0.5f) + new Vector3(0, 0.3f, 0);
            var (sitting, lying) = (Mark(seat, seat + moons), Mark(other + new Vector3(0, 0.42f, 0.05f), other + moons));
            _film.Shown(Mars, Seconds, chair, stool, apple)
                .Shown(Mars, Seconds, neighbour, crab)
                .Move(neighbour, (Mars, sitting))
                .Move(crab, (Mars, lying))
                .Clip(Mars, neighbour, "WatchTv")
                .Move(apple, Ease.InOutSine, (Mars, Mark(his, his + moons)), (41.6f, Mark(his, his + moons)), (42.5f, Mark(between, between + moons)), (43.4f, Mark(its, its + moons)))
                .Cue(43.4f, () => audioSystem.PlaySound(Clips.GoldenRing))
                .Shot(Mars, scene.AddView(seat + new Vector3(-0.7f, 1.4f, 3.3f), seat + new Vector3(-0.8f, 1.02f, 0)), fieldOfView: 52)
                .Shot(44.2f, scene.AddView(seat + new Vector3(-0.5f, 1.7f, -4), seat + new Vector3(-1.3f, 1.75f, 6)), fieldOfView: 52);
        }

        private SceneObject Place(Vector3 position, Quaternion rotation)
        {
            var mark = scene.Create("Mark");
            mark.Place(position, rotation);
            return mark;
        }

        private SceneObject Mark(Vector3 position, Vector3 towards) => Place(position, Turn.LookAlong((towards - position) with { Y = 0 }));

        /// <summary>A place beside where a thing is now.</summary>
        private SceneObject Mark(SceneObject thing, Vector3 aside) => Place(thing.ToWorldPoint(aside), thing.Rotation);
    }
}
