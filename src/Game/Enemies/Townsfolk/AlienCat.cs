/*
 * Runs a cat that raises the alarm on a player who lingers before it, and that can be petted
 * instead. Watch loops through sitting, staring, pouncing and meowing, with Stares timing the
 * steps, and publishes the alert at the end. Stun and Use both stop that routine through _watch:
 * Stun puts a timed daze in its place that leads back into Watch, while Use plays the petting
 * cutscene and leaves no watch running. AddTo builds the object and hands over the cutscene player
 * that OnCreate subscribes to.
 */
using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Models;
using Engine.Physics;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Inventory;
using GoldenApples.Player;

namespace GoldenApples.Enemies;

/// <summary>The cat told somebody where the player is.</summary>
public sealed class AlienCatAlertEvent : EventHub<AlienCatAlertEvent, Vector3, bool>;

/// <summary>
/// Not from around here. Whoever stays too long before its eyes gets a meow that carries far; whoever pets it has a friend.
/// </summary>
public sealed class AlienCat(SceneObject noisePoint) : Usable, IStunnable, IContactEnter
{
    private const string Model = "models/characters/AlienCat.glb";

    private const float MeowDelay = 2;
    /// <summary>
    /// Counted from the pounce, as MeowDelay is, so it has to stay the larger: 3 - 2 leaves 1
    /// second between the meow and the alarm.
    /// </summary>
    private const float TimeBeforeMeowCall = 3;
    private const float HardHit = 4;
    private const float PettingSeconds = 4;

    private AlienCatAlertEvent _alert = null!;
    private AlienCatSettings _settings;
    private HudHandler _hud = null!;
    private Animator _animator = null!;
    private CutscenePlayer _petting = null!;
    /// <summary>
    /// Holds either the watch or the daze. Stun and Use stop the old one first, so that two
    /// routines don't drive the animator together.
    /// </summary>
    private Routine? _watch;

    /// <summary>False while it is out of its senses.</summary>
    public bool CanPet { get; set; } = true;

    public static AlienCat AddTo(Scene scene, SceneObject place, SceneObject noisePoint) => scene.Assemble(() =>
    {
        var cat = scene.PlaceModel(Model, name: nameof(AlienCat)).Root;
        cat.Place(place.Position, place.Rotation);
        cat.Add(new CapsuleCollider { Radius = 0.25f, Height = 0.7f, Center = new(0, 0.35f, 0) });
        cat.Add(new Body { IsKinematic = true, UseGravity = false });
        cat.Add(new Animator(Moves(), scene.Runtime.LoadModel(Model, nameof(AlienCat)).Clips));
        var view = scene.Create("AlienCatView");
        view.Add(new Camera());
        view.Add(new CutscenePlayer());
        return cat.Add(new AlienCat(noisePoint) { _petting = view.Require<CutscenePlayer>() });
    });

    [Inject]
    public void Construct(AlienCatAlertEvent alert, DifficultyDataHolder difficulty, HudHandler hud) =>
        (_alert, _settings, _hud) = (alert, difficulty.GetCurrentDifficultySettings.catSettings, hud);

    /// <summary>A friend for the rest of the day.</summary>
    protected override void Use()
    {
        if (!CanPet || _petting.IsPlaying || PlayerControllerNew.Instance is not { } player)
        {
            return;
        }

        // No new watch is started here or when the cutscene ends, so the cat stays quiet until a
        // Stun brings Watch back.
        _watch?.Stop();
        Say("CatPurr");
        _hud.SetHudActive(false);
        player.StopPlayer();
        _petting.ViewBefore = player.Eyes;
        _petting.Play(Draw());
    }

    public override void UpdateHud() =>
        InputSystem.SpecialButtonState = CanPet ? SpecialButtonStates.Interact : SpecialButtonStates.Inactive;

    public void Stun(StunType type)
    {
        if (_petting.IsPlaying)
        {
            return;
        }

        _watch?.Stop();
        CanPet = false;
        Say("CatStun");
        // A second stun cancels this wait and counts its own in full. The recovery and Watch stand
        // in the same routine, so that _watch can still stop them.
        _watch = Run(async stop =>
        {
            _animator.Play("Stunned", fade: 0.1f);
            Object.Look().Frost = type == StunType.Freeze ? 0.85f : 0;
            _animator.Speed = type == StunType.Freeze ? 0 : 1;
            await Runtime.Waits.Seconds(_settings.stunDuration, stop);
            (Object.Look().Frost, _animator.Speed, CanPet) = (0, 1, true);
            await Watch(stop);
        });
    }

    public void ContactEnter(in Contact contact)
    {
        if (contact.Other.Owner.Get<WorldItem>() is not null && contact.OtherVelocity.Length() > HardHit)
        {
            Stun(StunType.Hit);
        }
    }

    protected override void OnCreate()
    {
        _animator = Object.Require<Animator>();
        // Undoes what Use did to the HUD and to the player, so both depend on the cutscene raising
        // Stopped.
        _petting.Stopped += _ =>
        {
            _hud.SetHudActive(true);
            PlayerControllerNew.Instance?.UnStopPlayer();
            _animator.Play("Sit", fade: 0.3f);
        };
    }

    protected override void OnStart() => _watch = Run(Watch);

    private static AnimationGraph Moves()
    {
        var graph = new AnimationGraph();
        foreach (var state in (string[])["Sit", "Idle", "Pounce", "Meow", "Stretch", "Stunned"])
        {
            graph.State(state);
        }

        return graph;
    }

    private async Task Watch(CancellationToken stop)
    {
        while (true)
        {
            _animator.Play("Sit", fade: 0.4f);
            await Runtime.Waits.Until(SeesPlayer, stop);
            _animator.Play("Idle", fade: 0.3f);
            // When the player leaves early the loop starts over, and the whole timer has to run
            // again.
            if (!await Stares(_settings.timer, stop))
            {
                continue;
            }

            _animator.Play("Pounce", fade: 0.1f);
            if (await Stares(MeowDelay, stop))
            {
                Say("CatMeow");
                _animator.Play("Meow", fade: 0.1f);
                if (await Stares(TimeBeforeMeowCall - MeowDelay, stop))
                {
                    // Listeners get the place of noisePoint, neither the cat's nor the player's.
                    // The loop then begins anew, so whoever stays in sight is reported again after
                    // another full round.
                    _alert.Publish(noisePoint.Position, false);
                }
            }
        }
    }

    /// <summary>Ends early, and tells so, when the player is gone.</summary>
    private async Task<bool> Stares(float seconds, CancellationToken stop)
    {
        var end = Runtime.Clock.Game + seconds;
        await Runtime.Waits.Until(() => Runtime.Clock.Game >= end || !SeesPlayer(), stop);
        // Until ends for either reason, so the clock tells which: true if the time is up, even
        // when the player slips away in that same moment.
        return Runtime.Clock.Game >= end;
    }

    private bool SeesPlayer() =>
        PlayerControllerNew.Instance is { } player
        && Vector3.Distance(player.Object.Position, Object.Position) < _settings.detectRange
        && SightLine.IsFree(Object.Position + new Vector3(0, 0.6f, 0), player, Object.Get<Body>());

    private void Say(string sound) => Runtime.Find<Speakers>()?.Play(sound, Object.Position);

    /// <summary>Eye to eye with it, while it stretches and purrs.</summary>
    private Cutscene Draw()
    {
        var (from, to) = (Mark("From", new Vector3(0.3f, 0.5f, 0.9f)), Mark("To", new Vector3(-0.2f, 0.42f, 0.9f)));
        var view = Mark("View", Vector3.Zero);
        return new Cutscene("Petting", PettingSeconds)
            .Move(view, Ease.InOutSine, (0, from), (PettingSeconds, to))
            .Shot(0, view, blend: 0.7f, fieldOfView: 50)
            .Cue(0.5f, () => _animator.Play("Stretch", fade: 0.2f));

        SceneObject Mark(string name, Vector3 place)
        {
            // The marks are children that outlive the cutscene, so a second petting finds them
            // instead of adding more.
            var mark = Object.Find(name) ?? Scene.Create(name, Object);
            mark.LocalPosition = place;
            // Looks at a point 0.2 over the cat's origin: from (0.3, 0.5, 0.9) that is the
            // direction (-0.3, -0.3, -0.9).
            mark.LocalRotation = Turn.LookAlong(new Vector3(0, 0.2f, 0) - place);
            return mark;
        }
    }
}
