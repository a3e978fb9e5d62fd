using System.Numerics;
using System.Reflection;
using Engine;
using Engine.Cutscenes;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Chapters;
using GoldenApples.Levels;
using GoldenApples.Levels.Missions;
using GoldenApples.Levels.Yard;
using GoldenApples.Scenes;
using GoldenApples.World;

namespace Playtest;

/// <summary>One film, and the step that starts the level it belongs to.</summary>
/// <param name="IsOpening">The level begins with it by itself.</param>
public sealed record Showing(string Name, string Start, bool IsOpening, Func<QuestInfrastructure, BaseCinematic> Make);

/// <summary>Shows films without what leads to them.</summary>
public static class Screening
{
    // Seconds between two looks at who is in the picture.
    private const float Glance = 0.2f;

    // Of somebody a face is enough, of a thing as much of it.
    private const float Enough = 0.2f;

    // Metres in the middle of somebody that nothing should go through; he may lean on it.
    private const float Core = 0.1f;

    // Seconds for curtains before and after a film.
    private const float Patience = 6;

    private static readonly string[] Openings = ["Intro", "Opening", "Night", "WakeUp"];

    /// <summary>Every film there is, level by level. Whatever makes one is a public method that takes nothing but a quest's means.</summary>
    public static ILookup<string, Showing> All { get; } = ((Showing[])
    [
        .. typeof(QuestFilms).Assembly.GetTypes()
            .SelectMany(static type => type.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly))
            .Where(static method => method.ReturnType == typeof(BaseCinematic) && method.GetParameters() is [{ ParameterType: var one }] && one == typeof(QuestInfrastructure))
            .Select(static method => new Showing(NameOf(method), StartOf(method.DeclaringType!), Openings.Any(NameOf(method).EndsWith), method.CreateDelegate<Func<QuestInfrastructure, BaseCinematic>>())),
        AtSpot(nameof(QuestFilms.Letter), "YardTreasure", PlaygroundPlaces.PuzzleSpot1, QuestFilms.Letter),
        AtSpot(nameof(QuestFilms.SciFiBox), "YardTreasure", PlaygroundPlaces.DiggingSpot, QuestFilms.SciFiBox),
        AtSpot(nameof(QuestFilms.Book), "YardHouses", PlaygroundPlaces.NoteSpot, QuestFilms.Book),
        AtSpot(nameof(QuestFilms.ScaryHotel), "YardHouses", PlaygroundPlaces.HotelSpot, QuestFilms.ScaryHotel),
        AtSpot(nameof(QuestFilms.CityPrison), "YardHouses", PlaygroundPlaces.PrisonSpot, QuestFilms.CityPrison),
        AtSpot(nameof(QuestFilms.CatsHouse), "YardHouses", PlaygroundPlaces.Basket1 + "Kitten", QuestFilms.CatsHouse),
    ]).OrderByDescending(static film => film.IsOpening).ToLookup(static film => film.Start);

    /// <summary>Shows the films of a level, the one that it begins with first.</summary>
    /// <param name="watch">Called after every frame of a film, with the seconds that it has run.</param>
    /// <param name="isDrawn">Whether the frame after so many seconds is worth being drawn.</param>
    public static void Show(this Play play, IEnumerable<Showing> films, Action<Showing, BaseCinematic, float> watch, Func<Cutscene, float, bool>? isDrawn = null)
    {
        var isBegun = false;
        foreach (var film in films)
        {
            if (!isBegun)
            {
                play.Do($"start {film.Start}");
                isBegun = true;
            }

            BaseCinematic? shown = null;
            if (film.IsOpening)
            {
                play.Until(() => (shown = Playing(play)) is not null, 10, () => $"the level doesn't begin with {film.Name}");
            }
            else
            {
                SkipAll(play);
                var means = play.Scene.OfType<SceneServices>().First().Context.Resolve<QuestInfrastructure>();
                play.Scene.Run(stop => means.Show(i => shown = film.Make(i), stop));
                play.Until(() => shown is not null, 1, () => $"nobody shows {film.Name}");
            }

            var player = shown!.Object.Require<CutscenePlayer>();
            for (var left = shown.Cutscene.Seconds + Patience; !shown.IsDestroyed; left -= play.FrameSeconds)
            {
                if (left < 0)
                {
                    throw new PlayException($"{film.Name} doesn't end; it stands at {player.Seconds} s");
                }

                if (!shown.PauseGame)
                {
                    // Whatever the level waits for is no matter of the film's.
                    play.Runtime.Clock.Scale = 1;
                }

                play.Frame(isDrawn?.Invoke(shown.Cutscene, player.Seconds + play.FrameSeconds) ?? false);
                if (player.IsPlaying)
                {
                    watch(film, shown, player.Seconds);
                }
            }

            play.CheckLog();
        }
    }

    /// <summary>Watches the films of a level, and names every shot in which its star is to be seen for less than half of the time, and whoever is seen going through the leaf of a door.</summary>
    public static IReadOnlyList<string> FindEmptyShots(this Play play, IEnumerable<Showing> films)
    {
        var (next, last) = (0f, "");
        var seen = new Dictionary<(string Film, Shot Shot), (int Seen, int Looks, string Instead)>();
        var ghosts = new HashSet<string>();
        play.Show(films, (film, shown, seconds) =>
        {
            ghosts.UnionWith(FindGhosts(shown).Select(ghost => $"{film.Name}: {ghost}"));
            next = film.Name == last ? next : 0;
            last = film.Name;
            var shot = shown.Cutscene.Shots.Last(shot => shot.At <= seconds);
            if (shot.Of is null || seconds < next || seconds < shot.At + shot.Blend)
            {
                return;
            }

            next = seconds + Glance;
            var (times, looks, instead) = seen.GetValueOrDefault((film.Name, shot));
            var camera = shown.Object.Require<Camera>();
            var isSeen = shot.Of.ShareOf(camera) >= Enough;
            seen[(film.Name, shot)] = (times + (isSeen ? 1 : 0), looks + 1, isSeen ? "" : instead ?? Sight.Describe(camera));
        });
        return [.. ghosts, .. seen.Where(static shot => shot.Value.Seen < 0.5f * shot.Value.Looks)
            .Select(static shot => $"{shot.Key.Film} at {shot.Key.Shot.At} s: {shot.Key.Shot.Of!.Name} is in {shot.Value.Seen} of {shot.Value.Looks} looks; instead one sees {shot.Value.Instead}")];
    }

    /// <summary>Takes pictures of every shot: as it begins, and just before the next one.</summary>
    public static void Shoot(IEnumerable<string> names, PlayOptions options)
    {
        var wanted = names.ToArray();
        foreach (var level in All)
        {
            var films = level.Where(film => wanted.Length == 0 || wanted.Any(name => film.Name.Contains(name, StringComparison.OrdinalIgnoreCase))).ToArray();
            if (films.Length == 0)
            {
                continue;
            }

            using var play = new Play(options with { Window = true });
            var (last, taken) = ("", 0);
            play.Show(films, (film, shown, seconds) =>
            {
                taken = film.Name == last ? taken : 0;
                last = film.Name;
                var moments = MomentsOf(shown.Cutscene);
                if (taken < moments.Length && seconds >= moments[taken])
                {
                    play.Run.Renderer!.Shoot(Path.Combine(options.ShotFolder, $"{film.Name}-{++taken:00}.png"));
                }
            }, static (cutscene, seconds) => MomentsOf(cutscene).Any(moment => seconds >= moment - 0.07f && seconds < moment + 0.07f));
            options.Output.WriteLine(string.Join(", ", films.Select(static film => film.Name)));
        }
    }

    private static IEnumerable<string> FindGhosts(BaseCinematic film)
    {
        var touched = new List<Collider>();
        foreach (var actor in film.Scene.Roots.Where(static actor => actor.Active && actor.Name.EndsWith("Actor", StringComparison.Ordinal)))
        {
            PhysicsWorld.Of(film.Runtime).FindInBox(actor.Position + actor.Up, new Vector3(Core), actor.Rotation, Layers.All, Triggers.Ignore, touched);
            if (touched.Find(static thing => thing.Object.Get<DoorRegular>() is not null) is { } leaf && actor.ShareOf(film.Object.Require<Camera>()) > 0)
            {
                yield return $"{actor.Name} goes through {leaf.Object.Name}";
            }
        }
    }

    private static float[] MomentsOf(Cutscene cutscene)
    {
        var cuts = cutscene.Shots.Select(static shot => shot.At).Append(cutscene.Seconds).Distinct().ToArray();
        return [.. cuts.Zip(cuts.Skip(1)).SelectMany(static shot => shot.Second - shot.First < 1 ? (float[])[shot.Second - 0.1f] : [shot.First + 0.5f, shot.Second - 0.1f])];
    }

    private static BaseCinematic? Playing(Play play) =>
        play.Runtime.Scenes.All.SelectMany(static scene => scene.OfType<BaseCinematic>()).FirstOrDefault(static film => film.IsPlaying);

    private static void SkipAll(Play play)
    {
        for (play.Wait(1); Playing(play) is { } other; play.Wait(0.5f))
        {
            play.Do("press Escape");
            play.Until(() => !other.IsPlaying, 5, () => $"{other.Cutscene.Name} can't be skipped");
        }
    }

    private static Showing AtSpot(string name, string level, string spot, Func<QuestInfrastructure, SceneObject, BaseCinematic> make) =>
        new($"Yard.{name}", $"{level} game=missions mode=Ghost", false, means => make(means, means.Scene.Require(spot)));

    private static string NameOf(MethodInfo method) => $"{method.DeclaringType!.Namespace!.Split('.')[^1]}.{(method.Name == "Make" ? method.DeclaringType.Name.Replace("Cinematic", "") : method.Name)}";

    private static string StartOf(Type films)
    {
        var place = films.Namespace!.Split('.');
        return MissionBook.All.FirstOrDefault(mission => mission.GetType().Namespace == films.Namespace) is { } mission ? $"{mission.Card.MissionName} game=missions mode=Ghost"
            : place[^1].StartsWith("Level", StringComparison.Ordinal) && place[^1] != "Levels" ? place[^1] + (place[^1] != "Level1" ? " mode=Ghost" : films.Name is "NightCinematic" or "BasementCinematic" ? " night=1 mode=Ghost" : "")
            : "YardTreasure game=missions mode=Ghost";
    }
}
