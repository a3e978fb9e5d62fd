/*
 * Checks what is on the screen during play: sights, prompts, map, windows and the pictures of the
 * daily tasks. Each test starts a level in its own Play, sends keys or script steps, lets some
 * time pass and reads the elements from the canvases. LookAtBottle and HoldBottle bring the player
 * into the position that the tests of throwing and clicking begin with. Service resolves from the
 * current scene, so it can be used only after a level has started.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Controls;
using GoldenApples.Hud;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.Ui;
using Playtest;

namespace GameTests.Player;

public sealed class HudTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());
    private static PlayerControllerNew Player => PlayerControllerNew.Instance!;

    private CanvasSet Canvases => _play.Runtime.Find<CanvasSet>()!;

    private T Service<T>()
        where T : notnull => _play.Scene.OfType<SceneServices>().Single().Context.Resolve<T>();

    public void Dispose() => _play.Dispose();

    [Fact]
    public void A_ring_aims_while_the_arm_is_drawn_back_and_only_letting_go_throws()
    {
        HoldBottle();
        Assert.Equal((true, false), Sights());
        _play.Do("hold F");
        _play.Wait(0.3f);
        Assert.Equal((false, true), Sights());

        // Escape pauses with the arm drawn back, and the key is let go during the pause. That must
        // cancel the throw, not carry it out once the game goes on.
        _play.Do("press Escape");
        _play.Do("release F");
        _play.Do("wait 0.5");
        _play.Do("press Escape");
        ExpectInHands("a pause");

        _play.Do("hold F");
        _play.Wait(0.3f);
        // Losing the focus pauses the game by itself. F is never released here, yet the bottle
        // must stay in the hand after the return.
        _play.Input.SetFocus(false);
        _play.Wait(0.3f);
        _play.Do("expect paused");
        _play.Input.SetFocus(true);
        _play.Do("press Escape");
        ExpectInHands("another program");

        _play.Do("press MouseMiddle");
        // The same again with the mouse held on the Throw control instead of the key.
        _play.Do("point Throw");
        _play.Do("hold MouseLeft");
        _play.Wait(0.3f);
        Assert.Equal((false, true), Sights());
        _play.Input.SetFocus(false);
        _play.Wait(0.3f);
        _play.Input.SetFocus(true);
        _play.Do("press Escape");
        ExpectInHands("another program, by mouse");

        _play.Do("point Throw");
        _play.Do("hold MouseLeft");
        _play.Wait(0.3f);
        // What the player looks at by now has no say in it.
        Service<InputSystem>().ThrowButtonState = ThrowButtonStates.ViewInfo;
        // Only this release, with the game running and in focus, may throw.
        _play.Do("release MouseLeft");
        _play.Wait(0.6f);
        _play.Do("expect hands nothing");
        Assert.Equal((true, false), Sights());
    }

    [Fact]
    public void Sights_that_were_away_know_what_has_happened_meanwhile()
    {
        HoldBottle();
        _play.Do("hold F");
        _play.Wait(0.3f);
        // The throw happens while the bar with the sights is closed. Opened again, it must show
        // the crosshair and not the ring it was closed with.
        Service<IWindowHandler>().CloseWindow(WindowType.HudCenterBar);
        _play.Do("release F");
        _play.Wait(0.6f);
        Service<IWindowHandler>().OpenWindow(WindowType.HudCenterBar);
        Assert.Equal((true, false), Sights());
    }

    [Fact]
    public void A_click_that_closes_a_window_takes_nothing_behind_it()
    {
        LookAtBottle();
        _play.Do("press Escape");
        _play.Do("point Close");
        // Quicker than a frame.
        _play.Input.Press(Key.MouseLeft);
        // Press and release both come before the next frame, and still the click must close the
        // window. The bottle is straight ahead all the while and must not be taken by it.
        _play.Input.Release(Key.MouseLeft);
        _play.Wait(0.5f);
        _play.Do("expect running");
        _play.Do("expect hands nothing");
        // The same click without a window does take the bottle, which proves that it was within
        // reach before.
        _play.Do("press MouseLeft");
        _play.Wait(0.5f);
        _play.Do("expect hands Flask");
    }

    [Fact]
    public void The_map_shows_the_plan_of_the_players_storey_and_the_open_air_outside()
    {
        _play.Do("start Level1Day");
        // The numbers are the heights of the floors whose plan is expected, and null stands for
        // the open air.
        foreach (var (marker, floor) in new (string, float?)[]
        {
            ("PlayerStart", null), ("Patrol8", 0.3f), ("BathroomZone", 0.3f), ("Patrol10", 3.6f), ("BatteryThirdObservatory1", 6.9f), ("RoofEdge", null),
        })
        {
            Player.Object.Position = _play.Scene.Require(marker).Position + new Vector3(0, 0.05f, 0);
            _play.Wait(0.6f);
            var map = _play.Scene.Require("MinimapCamera").Require<MinimapCameraController>();
            // Either both heights are there or neither is, and they may differ by 5 cm. For 3.6 a
            // map at 3.62 passes, while one at 3.7 or without a floor fails. With two nulls the
            // difference counts as 0.
            Assert.True(
                floor.HasValue == map.Floor.HasValue && !(MathF.Abs((floor - map.Floor) ?? 0) > 0.05f),
                $"{marker}: {map.Floor}");
        }
    }

    [Fact]
    public void Every_line_has_room_in_every_language_and_window()
    {
        _play.Do("start Course");
        _play.Wait(0.3f);
        var (input, texts) = (Service<InputSystem>(), _play.Run.Host.App.Resolve<Localization>());
        Service<HudHandler>().SitAnimate(true);
        foreach (var window in (Vector2[])[new(800, 600), new(2560, 1080)])
        {
            _play.Runtime.Single<Stage>().ScreenSize = window;
            foreach (var language in Language.Languages)
            {
                texts.Choose(language);
                foreach (var state in Enum.GetValues<SpecialButtonStates>())
                {
                    input.SpecialButtonState = state;
                    // The throw states take turns along with the special ones instead of being
                    // tried in every combination: state 4 goes with throw state 1.
                    input.ThrowButtonState = (ThrowButtonStates)((int)state % 3);
                    Canvases.Refresh();
                    foreach (var prompt in Canvases.Canvases.SelectMany(Below<Prompt>))
                    {
                        // Two opposite corners of the prompt, turned into window coordinates, tell
                        // whether all of it is inside.
                        var (start, end) = (Vector2.Transform(Vector2.Zero, prompt.ToWindow), Vector2.Transform(prompt.Extent, prompt.ToWindow));
                        Assert.True(start is { X: >= 0, Y: >= 0 } && end.X <= window.X && end.Y <= window.Y, $"{language.Code} {state}: from {start} to {end}");
                    }
                }
            }
        }
    }

    [Fact]
    public void A_level_that_goes_on_allocates_nothing()
    {
        _play.Do("start Course");
        // What is made once at the start of a level should be over by then.
        _play.Wait(5);
        var least = long.MaxValue;
        for (var round = 0; round < 8; round++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 100; i++)
            {
                _play.Runtime.Frame(0.02f);
            }

            // The smallest of eight rounds counts, so an allocation now and then is forgiven.
            // Whatever allocates in each round of 100 frames makes the test fail.
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }

        Assert.Equal(0, least);
    }

    [Fact]
    public void The_days_tasks_have_their_pictures_after_every_start_and_ghosts_see_none()
    {
        // The same level is started twice, as pictures that come up the first time could be
        // missing the second.
        foreach (var (start, pictures) in ((string, int)[])[("start Level1", 3), ("start Level1", 3), ("start Level1 mode=Ghost", 0)])
        {
            _play.Do(start);
            _play.Wait(1.5f);
            _play.Do("press Escape");
            _play.Wait(2);
            var strip = Canvases.Canvases.SelectMany(Below<DailyTasksStrip>).Single();
            // Counts only visible images with a source, and leaves out those with "check" in it.
            Assert.Equal(pictures, Below<Image>(strip).Count(image => image.IsVisible && image.Source is { Length: > 0 } && !image.Source.Contains("check")));
        }
    }

    /// <summary>
    /// Goes down through the children and stops at each match, so a T inside another T isn't found.
    /// The element itself isn't tested.
    /// </summary>
    private static IEnumerable<T> Below<T>(Element element)
        where T : Element => element.Children.SelectMany(child => child is T match ? [match] : Below<T>(child));

    /// <summary>
    /// Both sights must exist exactly once even when hidden, or Single throws.
    /// </summary>
    private (bool Crosshair, bool Ring) Sights() => (
        Canvases.Canvases.SelectMany(Below<Crosshair>).Single().IsVisible, Canvases.Canvases.SelectMany(Below<ForceCircle>).Single().IsVisible);

    private void ExpectInHands(string after)
    {
        // Long enough for a wrongly begun throw to have left the hand.
        _play.Wait(0.6f);
        Assert.True(Player.InteractSystem.ItemInHands is not null, $"thrown after {after}");
        Assert.Equal((true, false), Sights());
    }

    private void LookAtBottle()
    {
        _play.Do("start Course");
        _play.Wait(0.3f);
        // The name is what the script steps look for. The waits let the bottle come to rest and
        // the view turn to it.
        _play.Scene.PlaceItem("Bottle", Player.Object.ToWorldPoint(new Vector3(0, 0.2f, 1.2f))).Object.Name = "Flask";
        _play.Wait(0.3f);
        _play.Do("look Flask");
        _play.Wait(0.2f);
    }

    private void HoldBottle()
    {
        LookAtBottle();
        _play.Do("use");
        _play.Wait(0.6f);
        _play.Do("expect hands Flask");
    }
}
