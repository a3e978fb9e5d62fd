/*
 * Starts Level1 with an item list served by the play's own web server and checks what that list
 * puts into the scene. The page, the address that points to it and the allowed messages are all
 * set before the start, and half a second passes before the results are read from the scene's
 * services.
 */
using System.Numerics;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Scenes;
using Playtest;

namespace GameTests.Inventory;

public sealed class LevelItemsTests
{
    [Fact]
    public void A_level_has_what_its_list_in_the_configuration_says_as_far_as_that_makes_sense()
    {
        using var play = new Play(new PlayOptions());
        // One entry has an unknown type, one a place that can't be found, one a full position and
        // the quest mark, one neither position nor mark. With two dollar signs only double braces
        // insert values, so the single ones stay JSON.
        play.Server.Pages["/config"] = $$"""
            { "Level1Items": { "items": [
                { "itemType": 9999, "uid": "odd" },
                { "itemType": {{(int)ItemType.Saw}}, "uid": "lost", "place": "Nowhere", "isActive": true },
                { "itemType": {{(int)ItemType.Saw}}, "uid": "saw", "position": { "x": 1, "y": 2, "z": 3 }, "isActive": true, "isKinematic": true, "isQuestObject": true },
                { "itemType": {{(int)ItemType.Nippers}}, "uid": "Level1Nippers", "isActive": true } ] } }
            """;
        play.Services = new ServiceAddresses { RemoteConfig = play.Server.Address + "/config" };
        play.Allow("9999");
        play.Allow("Cannot find: Nowhere");
        play.Do("start Level1");
        play.Wait(0.5f);
        var services = play.Scene.OfType<SceneServices>().First().Context;
        var things = services.Resolve<ItemsReferencesMediator>();
        // Level1SecretRocket isn't in the served list, so its absence shows that the list decides.
        Assert.DoesNotContain((string[])["odd", "lost", "Level1SecretRocket"], things.ExistReference);
        play.Do("expect between Level1Nippers NippersAttic 0.5");
        Assert.Null(things.FindReference("Level1Nippers")!.Object.Get<QuestObject>());
        var saw = things.FindReference("saw")!;
        Assert.Equal(new Vector3(1, 2, 3), saw.Object.Position);
        Assert.NotNull(saw.Object.Get<QuestObject>());

        // The mark doesn't pass to the next thing that is made of this one.
        saw.Push();
        play.Do("lay Saw 1 next");
        Assert.Same(saw, things.FindReference("next"));
        Assert.Null(saw.Object.Get<QuestObject>());
    }
}
