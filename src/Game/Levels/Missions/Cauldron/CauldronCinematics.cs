using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Models;
using Engine.Tweens;
using GoldenApples.Chapters;

namespace GoldenApples.Levels.Missions.Cauldron;

/// <summary>One spoonful for the skin, one for the hair, and one too many.</summary>
internal static class CauldronCinematics
{
    private const string CowModel = "models/characters/Cow.glb";

    private static readonly Vector3 Pot = new(14.2f, 0.95f, -46.6f), Cook = new(14.3f, 0, -47.6f);

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var neighbour = scene.AddActor("Neighbour", Cook, Pot);
        var (wide, near) = (scene.AddView(new Vector3(10.2f, 2.3f, -44.6f), Pot + new Vector3(0, 0.4f, 0)), scene.AddView(new Vector3(12.4f, 1.5f, -45.5f), Pot + new Vector3(0.1f, 0.4f, -0.4f)));
        var look = scene.AddView(wide.Position, wide.Position + wide.Forward);
        var cutscene = new Cutscene("CauldronIntro", 7)
            .Shown(0, 7, neighbour)
            .Clip(0, neighbour, "Cook", 4.2f)
            .Clip(4.2f, neighbour, "Greed")
            .Cue(0.4f, () => speakers?.Play("NeighborMumble", Cook))
            .Cue(4.4f, () => speakers?.Play("NeighborChuckle", Cook))
            .Shot(0, look, fieldOfView: 52)
            .Move(look, Ease.InOutSine, (0, wide), (4.6f, near));
        return scene.Create("CauldronIntro").Add(new BaseCinematic(cutscene) { BeginsDark = true });
    }

    /// <summary>He has never looked better.</summary>
    public static BaseCinematic Moo(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var neighbour = scene.AddActor("Neighbour", Cook, Pot);
        Vector3 spell = new(13.6f, 0, -48), away = new(8.6f, 0, -47.6f);
        var (bewitched, admirer) = (AddCow(scene, spell, new Vector3(12.2f, 0, -45)), AddCow(scene, away, spell));
        var whiskers = scene.Require(CauldronPlaces.Whiskers);
        whiskers.Place(bewitched.Position, bewitched.Rotation);
        whiskers.SetParent(bewitched.Require<Skeleton>().Socket("Head"));
        whiskers.Active = true;
        var (far, close) = (scene.AddView(away, Cook), scene.AddView(new Vector3(11.2f, 0, -47.9f), spell));
        var poof = scene.AddView(Cook + new Vector3(0, 0.9f, 0), Cook + new Vector3(0, 0.9f, 1));
        var (cloud, sparks) = (poof.AddFire(Brew.Cloud with { Burst = 70, Room = new Vector3(0.6f, 1.4f, 0.6f) }), poof.AddFire(Brew.Sparks with { Burst = 90, Spread = 180 }));
        var table = scene.AddView(new Vector3(12.3f, 1.55f, -45.2f), Cook + new Vector3(0, 1.1f, 0.2f));
        var pasture = scene.AddView(new Vector3(11.3f, 1.5f, -44.4f), new Vector3(13.1f, 0.85f, -47.4f));
        var portrait = scene.AddView(new Vector3(12.3f, 1.5f, -45.2f), spell + new Vector3(-0.45f, 1.2f, 0.9f));
        var cutscene = new Cutscene("CauldronMoo", 12)
            .Shown(0, 4.3f, neighbour)
            .Shown(4.3f, 12, bewitched)
            .Shown(6.4f, 12, admirer)
            .Shot(0, table, fieldOfView: 52)
            .Clip(0, neighbour, "Cook", 1.8f)
            .Clip(1.8f, neighbour, "Greed", 1.4f)
            .Clip(3.2f, neighbour, "Gasp")
            .Cue(0, () => speakers?.Play("PotBubble", Pot))
            .Cue(1.8f, () => speakers?.Play("NeighborChuckle", Cook))
            .Cue(3.2f, () => speakers?.Play("NeighborWonder", Cook))
            .Cue(4.2f, cloud.Play)
            .Cue(4.2f, sparks.Play)
            .Cue(4.2f, () => speakers?.Play("PurplePoof", Cook))
            .Clip(4.3f, bewitched, "Angry", 4.6f)
            .Cue(5.3f, () => speakers?.Play("CowMoo", Cook))
            .Shot(5, portrait, fieldOfView: 32)
            .Shot(7.4f, pasture, fieldOfView: 60)
            .Move(admirer, Ease.Linear, (0, far), (6.4f, far), (9.2f, close))
            .Clip(6.4f, admirer, "Walk", 2.8f)
            .Clip(9.2f, admirer, "Happy")
            .Cue(9.3f, () => speakers?.Play("CowMoo", away))
            .Clip(10, bewitched, "Happy");
        return scene.Create("CauldronMoo").Add(new BaseCinematic(cutscene) { EndsOpen = true, ObjectsToHide = [scene.Require("Cow")] });
    }

    private static SceneObject AddCow(Scene scene, Vector3 at, Vector3 towards)
    {
        var cow = scene.PlaceModel(CowModel, name: "CowActor").Root;
        cow.Place(at, Turn.LookAlong(towards - at));
        cow.Add(new ClipPlayer(scene.Runtime.LoadModel(CowModel, "cutscenes").Clips));
        cow.Active = false;
        return cow;
    }
}
