using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Enemies;
using GoldenApples.Player;
using GoldenApples.World;

namespace GoldenApples.Levels;

/// <summary>Short films that quests end with. Each plays at a place that it is given, on even ground.</summary>
public static class QuestFilms
{
    /// <summary>A letter flutters down, and somebody bends over it.</summary>
    public static BaseCinematic Letter(QuestInfrastructure infrastructure, SceneObject place)
    {
        var (scene, at) = (infrastructure.Scene, place.Position);
        var letter = scene.AddProp("CardSilver", at);
        letter.LocalScale = new(3);
        var (above, down) = (scene.AddView(at + new Vector3(0.2f, 1.6f, 0.1f), at), scene.AddView(at + new Vector3(0, 0.05f, 0), at + Vector3.UnitX));
        return Make(infrastructure, "Letter", at, new Vector3(0.5f, 1, 1.2f), new Cutscene("Letter", 3.5f)
            .Shown(0, 3.5f, letter)
            .Cue(0.8f, () => Play(scene, "Take", at))
            .Move(letter, Ease.OutCubic, (0, above), (1.1f, down)));
    }

    /// <summary>Somebody reads, and can't believe it.</summary>
    public static BaseCinematic Book(QuestInfrastructure infrastructure, SceneObject place)
    {
        var (scene, at) = (infrastructure.Scene, place.Position);
        var (boy, book) = (scene.AddActor("Player", at, at + place.Forward), scene.AddProp("Book", at + (place.Forward * 0.5f) + new Vector3(0, 0.05f, 0)));
        return Make(infrastructure, "Book", at, new Vector3(1.2f, 1.5f, 2), new Cutscene("Book", 4).Shown(0, 4, boy, book).Clip(0, boy, "Disbelief"));
    }

    /// <summary>The kitten that was picked purrs under a hand.</summary>
    public static BaseCinematic CatsHouse(QuestInfrastructure infrastructure, SceneObject cat)
    {
        var (scene, at) = (infrastructure.Scene, cat.Position);
        var boy = scene.AddActor("Player", at + (cat.Forward * 0.75f), at);
        return Make(infrastructure, "CatsHouse", at, new Vector3(2.4f, 1.7f, 2), new Cutscene("CatsHouse", 4)
            .Shown(0, 4, boy)
            .Clip(0, boy, "Happy")
            .Cue(0.4f, () => Play(scene, "CatPurr", at)), others: scene.OfType<Kitten>().Select(static kitten => kitten.Object).Where(other => other != cat));
    }

    /// <summary>Four pieces find each other.</summary>
    public static BaseCinematic Puzzle(QuestInfrastructure infrastructure)
    {
        var (scene, at) = (infrastructure.Scene, PlayerControllerNew.Instance!.Object.Position);
        var cutscene = new Cutscene("Puzzle", 4);
        for (var i = 0; i < 4; i++)
        {
            Vector3 side = new(i % 2 == 0 ? -1 : 1, 0, i < 2 ? -1 : 1);
            var piece = scene.AddProp(i == 0 ? "Puzzle" : $"Puzzle{i + 1}", at);
            var (far, near) = (Lying(side * 0.55f), Lying(side * new Vector3(0.09f, 0, 0.055f)));
            cutscene.Shown(0, 4, piece).Move(piece, Ease.InOutCubic, (0, far), (0.5f, far), (1.8f, near));
        }

        cutscene.Cue(1.7f, () => Play(scene, "Lock", at));
        return Make(infrastructure, "Puzzle", at, new Vector3(0, 0.9f, 0.35f), cutscene);

        SceneObject Lying(Vector3 aside)
        {
            var view = scene.AddView(at + aside + new Vector3(0, 0.1f, 0), at + aside + new Vector3(0, 0.1f, 1));
            view.Rotation = Turn.Euler(-90, 0, 0);
            return view;
        }
    }

    /// <summary>Whoever reads his own name on a poster.</summary>
    public static BaseCinematic CityPrison(QuestInfrastructure infrastructure, SceneObject place)
    {
        var (scene, at) = (infrastructure.Scene, place.Position);
        var boy = scene.AddActor("Player", at, at + place.Forward);
        return Make(infrastructure, "CityPrison", at, (place.Forward * 1.1f) + (place.Right * 2.1f) + new Vector3(0, 1.7f, 0), new Cutscene("CityPrison", 4)
            .Shown(0, 4, boy)
            .Clip(0, boy, "Disbelief"), stays: true);
    }

    /// <summary>The law wants to know who shot at that sign.</summary>
    public static BaseCinematic ScaryHotel(QuestInfrastructure infrastructure, SceneObject place)
    {
        var (scene, at) = (infrastructure.Scene, place.Position);
        var far = at + (place.Forward * 5);
        var (boy, law) = (scene.AddActor("Player", at, far), scene.AddActor("Policeman", far, at));
        var (from, to) = (scene.AddView(far, at), scene.AddView(at + (place.Forward * 1.3f), at));
        return Make(infrastructure, "ScaryHotel", at + place.Forward, (place.Right * 3.6f) + new Vector3(0, 1.9f, 0), new Cutscene("ScaryHotel", 5)
            .Shown(0, 5, boy, law)
            .Clip(0, boy, "Idle")
            .Clip(0, law, "Run", 2)
            .Move(law, Ease.Linear, (0, from), (2, to))
            .Clip(2, law, "Angry")
            .Clip(2, boy, "Disbelief"), others: Policeman.Current is { } policeman ? [policeman.Object] : [], stays: true, ending: static () => Policeman.Current?.Patrol());
    }

    /// <summary>Something rises from the ground that hasn't been made on it.</summary>
    public static BaseCinematic SciFiBox(QuestInfrastructure infrastructure, SceneObject place)
    {
        var (scene, at) = (infrastructure.Scene, place.Position);
        var (boy, box) = (scene.AddActor("Player", at - (place.Forward * 1.4f), at), scene.AddProp("AlienParcel", at));
        var (below, above) = (scene.AddView(at - new Vector3(0, 0.5f, 0), at + new Vector3(1, -0.5f, 0)), scene.AddView(at + new Vector3(0, 1.1f, 0), at + new Vector3(-1, 1.1f, 0.2f)));
        return Make(infrastructure, "SciFiBox", at, new Vector3(2.4f, 1.5f, 1.6f), new Cutscene("SciFiBox", 4.5f)
            .Shown(0, 4.5f, boy, box)
            .Clip(0, boy, "Disbelief")
            .Cue(0.5f, () => Play(scene, "AlienLock", at))
            .Move(box, Ease.OutCubic, (0, below), (0.5f, below), (2.8f, above)), stays: true);
    }

    /// <param name="from">Where the camera stands, seen from the place.</param>
    /// <param name="stays">The player is at the place afterwards.</param>
    private static BaseCinematic Make(
        QuestInfrastructure infrastructure,
        string name,
        Vector3 at,
        Vector3 from,
        Cutscene cutscene,
        IEnumerable<SceneObject>? others = null,
        bool stays = false,
        Action? ending = null)
    {
        var scene = infrastructure.Scene;
        var view = scene.AddView(at + from, at + new Vector3(0, from.Y * 0.45f, 0));
        return scene.Create($"{name}Cinematic").Add(new BaseCinematic(cutscene.Shot(0, view, fieldOfView: 55))
        {
            HoldAudioTheme = false,
            ObjectsToHide = [.. others ?? []],
            Ending = () =>
            {
                if (stays)
                {
                    PlayerControllerNew.Instance?.Object.Position = at + new Vector3(0, 0.05f, 0);
                }

                ending?.Invoke();
            },
        });
    }

    private static void Play(Scene scene, string sound, Vector3 at) => scene.Runtime.Find<Speakers>()?.Play(sound, at);
}
