/*
 * Fills the step book with steps that change what is saved, such as apples, costumes, settings and
 * the files themselves, and with checks of it. Most services come from the app through Find, while
 * skins and their boxes are resolved from the context of the running scene. Go changes scenes and
 * leaves the arrival to GameSteps.Arrive. Damage spoils a save on disk, for which the writer must
 * first have nothing left to write.
 */
using GoldenApples.Common;
using GoldenApples.Economy;
using GoldenApples.Save;
using GoldenApples.Scenes;
using GoldenApples.Settings;
using GoldenApples.Skins;
using GoldenApples.Tasks;

namespace Playtest;

/// <summary>Steps about what a run leaves to the next one.</summary>
internal static class SaveSteps
{
    public static void Add(StepBook steps)
    {
        steps.Add("go SCENE", "Goes into a level, through the loading scene, or back to the menu.", Go);
        steps.Add("earn APPLES", "Adds golden apples, or takes them with a minus.",
            (play, line) => Find<ProtectedDataHolder>(play).AddApples((int)Line.ToNumber(line.Words[1])));
        // Single rather than First: the step fails if the scene has more than one SceneServices.
        steps.Add("unbox COUNT", "Gives the player skin boxes, which open at once.",
            (play, line) => play.Scene.OfType<SceneServices>().Single().Context.Resolve<ISkinPayouts>().AddSkinBoxes((int)Line.ToNumber(line.Words[1])));
        steps.Add("house LOOK", "Chooses a look for the neighbour's house, such as HOUSE_SNOW. Levels entered from now on show it.",
            (play, line) => Find<HouseSkinSavesHolder>(play).SetEquippedSkin(line.Words[1]));
        steps.Add("costume SKIN", "Gives the player a costume for the neighbour, such as SKIN_PIRATE, and chooses it.", (play, line) =>
        {
            var skins = play.Scene.OfType<SceneServices>().First().Context.Resolve<SkinsController>();
            // Unlocking must come first, because the skin to equip is looked up among the unlocked
            // ones. If the name is still missing there, no such costume exists and the play fails.
            skins.UnlockSkin(line.Words[1]);
            skins.EquipSkin(skins.GetUnlockedSkins().FirstOrDefault(skin => skin.Id == line.Words[1]) ?? throw new PlayException($"there is no costume '{line.Words[1]}'"));
        });
        // Only "on" turns it on; any other word turns it off.
        steps.Add("set music ON", "Turns the music on or off.",
            (play, line) => Find<SettingsHolder>(play).Music = line.Words[2] == "on");
        steps.Add("damage RECORD", "Breaks the main copy of a save, such as ProtectedData.", Damage);
        steps.Expect("apples COUNT", "The golden apples of the player.", (play, line) =>
            Find<ProtectedDataHolder>(play).GetApples() is var apples && apples == (int)Line.ToNumber(line.Words[2])
                ? null
                : $"there are {apples} apples");
        steps.Expect("medal KEY [STEPS]", "A medal that the player has, or how many of its deeds are done.", (play, line) =>
        {
            var medals = Find<AchievementController>(play);
            var medal = AchievementSettings.All.FirstOrDefault(one => one.Key == line.Words[2]) ?? throw new PlayException($"there is no medal '{line.Words[2]}'");
            // Without STEPS the whole medal is wanted. For a medal of 10 steps, "4" passes from
            // the fourth deed on, while no number asks for all 10.
            var wanted = line.Words.Count > 3 ? (int)Line.ToNumber(line.Words[3]) : medal.Steps;
            return medals.StepsDone(medal) is var done && done >= wanted ? null : $"{done} of {medal.Steps} are done";
        });
        steps.Expect("music ON", "Whether the music is on.", (play, line) =>
            (Find<SettingsHolder>(play).Music ? "on" : "off") is var music && music == line.Words[2] ? null : $"the music is {music}");
    }

    private static void Go(Play play, Line line)
    {
        var scenes = Find<SceneController>(play);
        // The two menus have loading methods of their own; any other name is taken for a level and
        // goes through the loading scene. An unknown name isn't refused here.
        switch (line.Words[1])
        {
            case Const.MENU_SCENE:
                scenes.LoadMainMenu();
                break;
            case Const.MISSION_MAIN_MENU:
                scenes.LoadMissionsMainMenu();
                break;
            case var level:
                scenes.LoadLoadingScene(level);
                break;
        }

        // The same word that chose the scene says where the play has to arrive, so the step isn't
        // over when loading has merely been asked for.
        GameSteps.Arrive(play, line.Words[1]);
    }

    private static void Damage(Play play, Line line)
    {
        // What is on its way there would mend it.
        Find<ILocalDataWriter>(play).Flush().Wait();
        // Saves lie in a folder per game variant, so the variant that is running decides which one
        // is hit. DataFolder must be set for this play.
        var folder = Path.Combine(play.Runtime.Options.DataFolder!, Find<GameVariant>(play).Name, "AppData");
        var file = Path.Combine(folder, line.Words[1] + ".data");
        // Without this test a misspelt record would create a new file and the step would seem to
        // have worked.
        if (!File.Exists(file))
        {
            throw new PlayException($"there is no save '{line.Words[1]}'");
        }

        // Replaces the whole content of this one file; other copies of the save stay as they are.
        File.WriteAllText(file, "Velkorhaus Data and then rubbish");
    }

    /// <summary>
    /// Asks the app and not the scene, so it needs no SceneServices and works in any scene.
    /// </summary>
    private static T Find<T>(Play play)
        where T : notnull => play.Run.Host.App.Resolve<T>();
}
