using Engine;
using Engine.Audio;
using Engine.Physics;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Inventory;
using GoldenApples.Player;

namespace GoldenApples.Enemies;

/// <summary>How somebody feels just now.</summary>
public enum Mood
{
    Idle,
    Frozen,
    Shocked,
    Angry,
    Happy,
    Sad,
    Grabbed,
    Thrown,

    /// <summary>Somebody else does the thinking.</summary>
    Entranced,
}

/// <summary>What makes one of the townsfolk different from the others.</summary>
public sealed record NpcCharacter(string Name, string Model, string AngryVoice)
{
    public string IdleClip { get; init; } = "Idle";

    /// <summary>The term of the name that people read over him.</summary>
    public string NameKey => $"NAME_{Name.ToUpperInvariant()}";
}

/// <summary>Somebody of the town, who minds his own business until the player makes it his.</summary>
public class Npc(NpcCharacter character) : Usable, IStunnable, IContactEnter
{
    private const float AngrySeconds = 5;
    private const float HappySeconds = 4;
    private const float SadSeconds = 5;

    private DifficultyDataHolder _difficulty = null!;
    private Flight _flight = null!;
    private Routine? _feeling;

    public required IMoodSkin Skin { get; init; }

    public Mood Mood { get; private set; }

    public bool IsIdle => Mood == Mood.Idle;

    public bool IsFrozen => Mood == Mood.Frozen;

    public bool IsShoked => Mood == Mood.Shocked;

    public bool IsGrabbed => Mood == Mood.Grabbed;

    /// <summary>Stiff or in the air: nothing can be done with him.</summary>
    public bool IsHelpless => Mood is Mood.Frozen or Mood.Shocked or Mood.Grabbed or Mood.Thrown or Mood.Entranced;

    protected NpcCharacter Character => character;

    protected virtual string IdleClip => character.IdleClip;

    protected DifficultyDataHolder Difficulty => _difficulty;

    [Inject]
    public void InstallBindings(DifficultyDataHolder difficulty) => _difficulty = difficulty;

    public override void UpdateHud() =>
        InputSystem.SpecialButtonState = IsIdle ? SpecialButtonStates.Interact : SpecialButtonStates.Inactive;

    public void MakeIdle() => Feel(Mood.Idle, _ =>
    {
        Skin.Play(IdleClip, 0.4f);
        return Task.CompletedTask;
    });

    public void MakeAngry() => Feel(Mood.Angry, stop =>
    {
        Say(character.AngryVoice);
        return Show("Angry", AngrySeconds, stop);
    });

    public void MakeHappy() => Feel(Mood.Happy, Rejoice);

    /// <summary>From now on he minds nothing and nobody, until he is made to feel something again.</summary>
    public void MakeEntranced() => Feel(Mood.Entranced, _ =>
    {
        Skin.Play("Zombie", 0.4f);
        Skin.LookAt(null);
        return Task.CompletedTask;
    });

    public void MakeSad() => Feel(Mood.Sad, stop => Show("Sad", SadSeconds, stop));

    public void TryMakeAngry() => Unless(IsFrozen || IsShoked, MakeAngry);

    public void TryMakeHappy() => Unless(IsFrozen || IsShoked, MakeHappy);

    public void TryMakeSad() => Unless(IsFrozen || IsShoked, MakeSad);

    public void MakeFrozen() => Feel(Mood.Frozen, async stop =>
    {
        Skin.SetFreezeTexture();
        await Runtime.Waits.Seconds(_difficulty.GetCurrentDifficultySettings.freezeDuration, stop);
        MakeAngry();
    });

    public void MakeShocked() => Feel(Mood.Shocked, async stop =>
    {
        Skin.Play("Electrocuted", 0.1f);
        await Runtime.Waits.Seconds(_difficulty.GetCurrentDifficultySettings.shockedDuration, stop);
        MakeAngry();
    });

    public void Stun(StunType type)
    {
        if (!_flight.IsFlying && Mood != Mood.Entranced)
        {
            Suffer(type);
        }
    }

    public void ContactEnter(in Contact contact)
    {
        if (!_flight.IsFlying && Mood != Mood.Entranced && contact.Other.Owner.Get<WorldItem>() is not null && contact.OtherVelocity.Length() > 1)
        {
            Struck();
        }
    }

    /// <summary>Shows that he is happy, and goes back to his own business.</summary>
    protected virtual Task Rejoice(CancellationToken stop) => Show("Happy", HappySeconds, stop);

    /// <summary>A tool or a trap got him.</summary>
    protected virtual void Suffer(StunType type)
    {
        switch (type)
        {
            case StunType.Freeze:
                MakeFrozen();
                break;
            case StunType.Shocked:
                MakeShocked();
                break;
            default:
                MakeAngry();
                break;
        }
    }

    /// <summary>Somebody threw something at him.</summary>
    protected virtual void Struck() => MakeAngry();

    /// <summary>He has been thrown, and is on his feet again.</summary>
    protected virtual Task Land(CancellationToken stop) => Task.CompletedTask;

    protected override void Use() => Unless(Mood == Mood.Entranced, MakeHappy);

    protected override void OnCreate()
    {
        _flight = Object.Require<Flight>();
        _flight.Grabbed += () => Feel(Mood.Grabbed, _ =>
        {
            Skin.Play("Grabbed");
            return Task.CompletedTask;
        });
        _flight.Thrown += () => Feel(Mood.Thrown, async stop =>
        {
            await _flight.Land(stop);
            await Land(stop);
            MakeIdle();
        });
    }

    protected override void OnStart()
    {
        if (Mood != Mood.Entranced)
        {
            MakeIdle();
            LookAround();
        }
    }

    /// <summary>He keeps an eye on who is near.</summary>
    public void LookAround() => Skin.LookAt(PlayerControllerNew.Instance?.Eyes);

    protected void Say(string words) => Runtime.Find<Speakers>()?.Play(words, Object.Position + new System.Numerics.Vector3(0, 1.5f, 0));

    /// <summary>Does something once, in no special mood.</summary>
    protected void Gesture(string clip) => Feel(Mood.Idle, async stop =>
    {
        await Runtime.Waits.Seconds(Skin.Play(clip, 0.25f), stop);
        MakeIdle();
    });

    private static void Unless(bool isStiff, Action makeFeel)
    {
        if (!isStiff)
        {
            makeFeel();
        }
    }

    private async Task Show(string clip, float seconds, CancellationToken stop)
    {
        Skin.Play(clip, 0.25f);
        await Runtime.Waits.Seconds(seconds, stop);
        MakeIdle();
    }

    private void Feel(Mood mood, Func<CancellationToken, Task> live)
    {
        _feeling?.Stop();
        Skin.SetBaseTexture();
        Mood = mood;
        _feeling = Run(live);
    }
}
