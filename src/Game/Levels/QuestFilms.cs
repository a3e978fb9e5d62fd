/*
 * Builds the short films that end certain quests. Each public method makes a Film, sets actors and
 * props beside a place and gives them clips, moves and sounds by the film's clock. All of them
 * finish in Show, which adds the one camera shot, wraps the Cutscene in a BaseCinematic and
 * settles what happens afterwards. Positions are offsets from the place, so a film can play
 * wherever its quest ends.
 */
using System.Numerics;
using Engine;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Enemies;
using GoldenApples.Player;

namespace GoldenApples.Levels;

/// <summary>Short films that quests end with. Each plays at a place that it is given, on even ground.</summary>
public static class QuestFilms
{
    /// <summary>A letter flutters down, and somebody bends over it.</summary>
    public static BaseCinematic Letter(QuestInfrastructure infrastructure, SceneObject place)
    {
        var film = new Film(infrastructure, nameof(Letter), 3.5f);
        var letter = film.Prop("CardSilver");
        letter.LocalScale = new(3);
        // It falls from 1.6 to 0.05 above the place in 1.1 and then lies still until the film ends
        // at 3.5. The sound comes at 0.8, a little before it lands.
        film.Say(0.8f, letter, "Take")
            .Move(letter, Ease.OutCubic, (0, film.Beside(place, new(0.2f, 1.6f, 0.1f), Turn.Euler(80, 60, 0))), (1.1f, film.Beside(place, new(0, 0.05f, 0), Turn.Yaw(90))));
        return Show(film, place, from: new(0.5f, 1, 1.2f), of: letter);
    }

    /// <summary>Somebody reads, and can't believe it.</summary>
    public static BaseCinematic Book(QuestInfrastructure infrastructure, SceneObject place)
    {
        var film = new Film(infrastructure, nameof(Book), 4);
        var boy = film.Actor("Player", place);
        film.Prop("Book", film.Beside(place, new(0, 0.05f, 0.5f)));
        film.Clip(0, boy, "Disbelief");
        return Show(film, place, from: new(1.2f, 1.5f, 2), of: boy);
    }

    /// <summary>The kitten that was picked purrs under a hand.</summary>
    public static BaseCinematic CatsHouse(QuestInfrastructure infrastructure, SceneObject cat)
    {
        var film = new Film(infrastructure, nameof(CatsHouse), 4);
        // He stands 0.75 from the cat and is turned half round against its rotation, whichever way
        // it happens to lie.
        var boy = film.Actor("Player", film.Beside(cat, new(0, 0, 0.75f), cat.Rotation * Turn.Yaw(180)));
        film.Clip(0, boy, "Happy").Say(0.4f, cat, "CatPurr");
        // The other kittens are hidden. The picked one has to be left out of that list, as it is
        // what the camera looks at.
        return Show(film, cat, from: new(2.4f, 1.7f, 2), of: cat, others: film.Scene.OfType<Kitten>().Select(static kitten => kitten.Object).Where(other => other != cat));
    }

    /// <summary>Four pieces find each other.</summary>
    public static BaseCinematic Puzzle(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, nameof(Puzzle), 4);
        // The place is where the player is, but without his rotation, so the pieces and the camera
        // lie along the world's axes whichever way he looks. There has to be a player: Instance
        // isn't checked.
        var place = film.Beside(PlayerControllerNew.Instance!.Object, default, Quaternion.Identity);
        var pieces = new SceneObject[4];
        for (var i = 0; i < pieces.Length; i++)
        {
            // One corner for each piece: 0 is (-1, -1) in X and Z, 1 is (1, -1), 2 is (-1, 1) and
            // 3 is (1, 1).
            Vector3 side = new(i % 2 == 0 ? -1 : 1, 0, i < 2 ? -1 : 1);
            // The first model has no number: Puzzle, Puzzle2, Puzzle3, Puzzle4.
            pieces[i] = film.Prop(i == 0 ? "Puzzle" : $"Puzzle{i + 1}");
            // Piece 3, for instance, slides from (0.55, 0.55) to (0.09, 0.055) in X and Z between
            // 0.5 and 1.8. The end is narrower in Z than in X, and the Lock sounds at 1.7, just
            // before they meet.
            film.Move(pieces[i], Ease.InOutCubic, (0.5f, Lying(side * 0.55f)), (1.8f, Lying(side * new Vector3(0.09f, 0, 0.055f))));
        }

        film.Say(1.7f, place, "Lock");
        return Show(film, place, from: new(0, 0.9f, 0.35f), of: pieces[0]);

        // Lifts a piece 0.1 above the place and tips it by 90 degrees, the same at both ends of
        // its way, so that it only slides.
        SceneObject Lying(Vector3 aside) => film.Beside(place, aside + new Vector3(0, 0.1f, 0), Turn.Euler(-90, 0, 0));
    }

    /// <summary>Whoever reads his own name on a poster.</summary>
    public static BaseCinematic CityPrison(QuestInfrastructure infrastructure, SceneObject place)
    {
        var film = new Film(infrastructure, nameof(CityPrison), 4);
        var boy = film.Actor("Player", place);
        film.Clip(0, boy, "Disbelief");
        return Show(film, place, from: new(-2.1f, 1.7f, 1.1f), of: boy, stays: true);
    }

    /// <summary>The law wants to know who shot at that sign.</summary>
    public static BaseCinematic ScaryHotel(QuestInfrastructure infrastructure, SceneObject place)
    {
        var film = new Film(infrastructure, nameof(ScaryHotel), 5);
        var (boy, law) = (film.Actor("Player", place), film.Actor("Policeman"));
        // Half a turn against the place, for he comes towards it: from 5 away to 1.3 away in the
        // first 2. Then both clips change together.
        var back = place.Rotation * Turn.Yaw(180);
        film.Clip(0, boy, "Idle").Clip(0, law, "Run", 2)
            .Walk(law, (0, film.Beside(place, new(0, 0, 5), back)), (2, film.Beside(place, new(0, 0, 1.3f), back)))
            .Clip(2, law, "Angry").Clip(2, boy, "Disbelief");
        // The camera is set up around a point 1 away from the boy, towards the policeman. The
        // level's own policeman, if there is one, is hidden while the actor plays him. The ending
        // asks for Current again, so it does nothing if he is gone by then.
        return Show(film, film.Beside(place, new(0, 0, 1)), from: new(-3.6f, 1.9f, 0), of: boy, stays: true,
            others: Policeman.Current is { } policeman ? [policeman.Object] : [], ending: static () => Policeman.Current?.Patrol());
    }

    /// <summary>Something rises from the ground that hasn't been made on it.</summary>
    public static BaseCinematic SciFiBox(QuestInfrastructure infrastructure, SceneObject place)
    {
        var film = new Film(infrastructure, nameof(SciFiBox), 4.5f);
        var (boy, box) = (film.Actor("Player", film.Beside(place, new(0, 0, -1.4f))), film.Prop("AlienParcel"));
        // The box starts 0.5 below the ground and stops 1.1 above it, turning from 90 to -80
        // degrees on the way. Its sound begins with the move.
        film.Clip(0, boy, "Disbelief").Say(0.5f, box, "AlienLock")
            .Move(box, Ease.OutCubic, (0.5f, film.Beside(place, new(0, -0.5f, 0), Turn.Yaw(90))), (2.8f, film.Beside(place, new(0, 1.1f, 0), Turn.Yaw(-80))));
        return Show(film, place, from: new(2.4f, 1.5f, 1.6f), of: box, stays: true);
    }

    /// <param name="from">Where the camera stands, seen from the place.</param>
    /// <param name="stays">The player is at the place afterwards.</param>
    private static BaseCinematic Show(
        Film film, SceneObject place, Vector3 from, SceneObject of, bool stays = false, IEnumerable<SceneObject>? others = null, Action? ending = null)
    {
        // The second point is above the place at 0.45 of the camera's height: 0.675 for a camera
        // at 1.5. A higher camera thus gets a higher point too.
        film.Shot(0, film.ViewBeside(place, from, new(0, from.Y * 0.45f, 0), 55), of);
        // No others means an empty list. The sequence is read to its end here, so later changes in
        // the scene don't alter who is hidden.
        return film.Add(new BaseCinematic(film.Cutscene)
        {
            HoldAudioTheme = false,
            ObjectsToHide = [.. others ?? []],
            Ending = () =>
            {
                if (stays)
                {
                    // The position is read when the film ends, not when it is built. The player is
                    // put 0.05 above it, and without a player nothing happens.
                    PlayerControllerNew.Instance?.Object.Position = place.Position + new Vector3(0, 0.05f, 0);
                }

                // Comes after the player has been moved, so the caller's ending already finds him
                // at his new place.
                ending?.Invoke();
            },
        });
    }
}
