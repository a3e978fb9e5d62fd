/*
 * Puts an enemy into its catch state right in front of the player, interrupts it in various ways
 * and checks whether the player gets his freedom and his controls back. The constructor starts a
 * night level anew for each test case, since xUnit makes a new instance per case, and Dispose ends
 * it. Seize builds the starting position that the tests share and proves that the catch took hold
 * before anything else happens. The tests then differ in who holds the player, what interrupts him
 * and how far the catch has gone.
 */
using Engine.Cutscenes;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.Ui;
using Playtest;

namespace GameTests.Enemies;

/// <summary>Whoever holds the player and is interrupted lets him go.</summary>
public sealed class CatchTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions { FramesPerSecond = 144 });

    public CatchTests()
    {
        _play.Do("start Level1Night mode=Ghost");
        _play.Do("appear Patrol6");
    }

    private static PlayerControllerNew Player => PlayerControllerNew.Instance!;

    private IWindowHandler Windows => Get<IWindowHandler>();

    public void Dispose() => _play.Dispose();

    [Theory]
    [InlineData(Const.NEIGHBOR, WindowType.PopupReborn)]
    [InlineData(Const.COP_TAG, WindowType.ScreenBlocker)]
    public void While_he_turns_or_after_it_and_by_whatever(string who, WindowType verdict)
    {
        // Single throws unless exactly one enemy carries this id, so a wrong level setup fails
        // here and not later.
        var he = _play.Scene.OfType<BaseAI>().Single(enemy => enemy.CharacterId == who);
        (string, Action)[] interruptions =
        [
            ("an apple", () => he.Stun(StunType.Hit)),
            ("a trap", () => he.ParalyzedFromTrap(ParalyzedType.Freezed)),
            ("a call", he.Patrol),
            ("a film", () => _play.Scene.Run(_play.Scene.Assemble(() => _play.Scene.Create("Film").Add(new BaseCinematic(new Cutscene("Film", 0.3f)) { BeginsOpen = true })).Play)),
            ("leaving", () => he.SetActiveAi(false)),
            ("losing his wits", he is Neighbor neighbor ? () => neighbor.DisableNeighborAI(true) : he.StopChase),
        ];
        foreach (var (what, interrupt) in interruptions)
        {
            foreach (var hasTurned in (bool[])[false, true])
            {
                Seize(he);
                // With false the condition holds as long as the window is shut, so the
                // interruption comes while he still turns. With true up to three seconds pass
                // until the window has opened, so the interruption comes after the verdict.
                _play.Until(() => Windows.IsOpen(verdict) == hasTurned, 3, () => $"nothing comes of the catch before {what}");
                interrupt();
                _play.Wait(1.5f);
                // The name and the stage stand on both sides only so that a failure tells which
                // round of the loop broke.
                Assert.Equal((what, hasTurned, false, false, false), (what, hasTurned, Player.IsCaught, Player.ControlDisabled, Windows.IsOpen(verdict)));
                // Undoes what "leaving" and "losing his wits" did, because the same enemy serves
                // in the next round.
                he.Object.Active = true;
                (he as Neighbor)?.DisableNeighborAI(false);
                _play.Wait(0.1f);
                Assert.NotEqual(EnemyState.Catch, he.State);
            }
        }

        // Freedom must come from the interruption alone, so no rebirth may have been counted in
        // any round.
        Assert.Equal(0, Get<RebornHandler>().RebornCount);
    }

    [Fact]
    public void Who_came_second_frees_nobody_and_goes_on_when_the_player_is_free()
    {
        var (first, second) = (Neighbor.Current!, Policeman.Current!);
        _play.Do("earn 30");
        Seize(first);
        Seize(second);
        // The first still holds the player, so a blow to the second must change nothing for the
        // player.
        second.Stun(StunType.Hit);
        _play.Wait(1);
        Assert.True(Player.IsCaught);
        Seize(second);
        _play.Do("click RebornApples");
        _play.Wait(0.5f);
        Assert.NotEqual(EnemyState.Catch, second.State);
    }

    [Fact]
    public void Who_has_given_up_stays_caught()
    {
        Seize(Neighbor.Current!);
        _play.Do("click GiveUp");
        _play.Wait(0.2f);
        // After giving up, the same blow that frees the player elsewhere must leave him caught
        // until the next scene loads.
        Neighbor.Current!.Stun(StunType.Hit);
        _play.Wait(0.5f);
        Assert.True(Player.IsCaught);
        _play.Do("wait scene LoadScene");
    }

    private T Get<T>()
        where T : notnull => _play.Scene.OfType<SceneServices>().First().Context.Resolve<T>();

    /// <summary>With his back to the player, so that he has to turn.</summary>
    private void Seize(BaseAI he)
    {
        // Leaving the old state first makes every catch begin from nothing, also when he was
        // already catching.
        he.SetState(new NoneState(he), EnemyState.None);
        _play.Wait(0.1f);
        he.SetPosition(Player.Object.Position + Player.Object.Forward);
        he.Object.Rotation = Player.Object.Rotation;
        // The catch state depends on the kind of enemy; anybody who is neither neighbour nor
        // policeman fails at the cast.
        he.SetState(he is Neighbor neighbor ? new NeighborCatchPlayerState(neighbor) : new PolicemanCatchPlayerState((Policeman)he), EnemyState.Catch);
        _play.Wait(0.1f);
        Assert.True(Player.IsCaught);
    }
}
