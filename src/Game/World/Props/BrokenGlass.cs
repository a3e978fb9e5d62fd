using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Models;
using Engine.Navigation;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Services;
using GoldenApples.Sound;

namespace GoldenApples.World;

public enum Floor
{
    First = 0,
    Second = 1,
    Third = 2,
    Roof = 3,
}

/// <summary>A window pane. A thrown thing breaks it, or a jump, and then there is a way through.</summary>
/// <param name="noisePoint">Where one stands who looks what happened.</param>
public sealed class BrokenGlass(Floor floor, SceneObject noisePoint) : Component, IContactEnter, IStunnable
{
    // Slower things knock.
    private const float Softest = 1.5f;

    private const float ShotSpeed = 8;

    // What is left of a thing's speed behind the pane.
    private const float Rest = 0.6f;

    private AchievementEvent _achievementEvent = null!;
    private Noises _noises = null!;

    /// <summary>Tells with what it was broken.</summary>
    public event Action<SceneObject>? OnGlassBroken;

    public bool isBroken { get; private set; }

    public Floor Floor => floor;

    /// <summary>Iron bars are before it: things fly through, nobody else does.</summary>
    public bool IsWithBars { get; init; }

    /// <summary>Who jumps into it breaks it.</summary>
    public bool IsCanCrashFromJump { get; init; }

    /// <summary>Boards nailed over it, which come off with the pane.</summary>
    public IReadOnlyList<SceneObject> WindowWoods { get; init; } = [];

    /// <summary>The way for those who climb, open once there is no pane.</summary>
    public NavLink? Way { get; init; }

    [Inject]
    public void InstallBindings(AchievementEvent achievementEvent, Noises noises) =>
        (_achievementEvent, _noises) = (achievementEvent, noises);

    /// <summary>Makes a pane of a level breakable, with the boards, the grate and the way that are named like it.</summary>
    public static void AddTo(PlacedModel level, ModelNode node, SceneObject pane)
    {
        SceneObject? Of(string part) => level.Find(node.Name + part);
        if (!Enum.TryParse<Floor>(node.Text("floor"), out var floor))
        {
            throw new InvalidOperationException($"The pane '{node.Name}' of '{level.Model.Path}' needs a floor: {string.Join(", ", Enum.GetNames<Floor>())}");
        }

        var glass = pane.Add(new BrokenGlass(floor, Of("Noise") ?? pane)
        {
            IsWithBars = node.Flag("bars"),
            IsCanCrashFromJump = node.Flag("jump"),
            WindowWoods = [.. ((SceneObject?[])[Of("Board1"), Of("Board2")]).OfType<SceneObject>()],
            Way = Of("In")?.Get<NavLink>(),
        });
        Of("Grate")?.Add(new WindowGrate(glass));
    }

    public void ContactEnter(in Contact contact)
    {
        var thing = contact.Other.Owner;
        if (!isBroken && contact.Speed >= Softest && CanBroke(thing))
        {
            var (body, velocity) = (contact.Other.Body, contact.OtherVelocity);
            Broke(thing, velocity);
            if (isBroken)
            {
                body?.Velocity = velocity * Rest;
            }
        }
    }

    /// <summary>Of all that is shot at it, only glue does no harm.</summary>
    public void Stun(StunType type)
    {
        if (type != StunType.Glued)
        {
            Broke(Object, (PlayerControllerNew.Instance?.Eyes.Forward ?? default) * ShotSpeed);
        }
    }

    public bool CanBroke(SceneObject thing) =>
        thing.Get<WorldItem>() is not null || (IsCanCrashFromJump && thing.Tag is Const.PLAYER_TAG or Const.ENEMY_TAG);

    /// <param name="velocity">How what broke it came, in metres a second; the shards fly along.</param>
    public void Broke(SceneObject thing, Vector3 velocity)
    {
        if (isBroken)
        {
            return;
        }

        var pane = Object.Require<BoxCollider>();
        Runtime.Find<Speakers>()?.Play("GlassBreak", Object.Position);
        Shards.Burst(pane, velocity);
        foreach (var board in WindowWoods)
        {
            board.Run(cancel => board.PullOff(velocity.LengthSquared() > 0 ? Vector3.Normalize(velocity) : Object.Forward, cancel));
        }

        var isPlayers = thing.Tag != Const.ENEMY_TAG;
        _noises.Make(noisePoint.Position, 3, isPlayers);
        StandOpen();
        OnGlassBroken?.Invoke(thing);
        foreach (var tier in isPlayers ? AchievementKeys.WindowsBroken : [])
        {
            _achievementEvent.Publish(tier, true);
        }
    }

    /// <summary>Gone, as if it had been broken in an earlier visit.</summary>
    public void StandOpen()
    {
        (isBroken, Object.Active) = (true, false);
        Way?.Enabled = true;
    }

    protected override void OnStart() => Way?.Enabled = false;
}

/// <summary>Bars before a pane. What hits them hard enough breaks it, too.</summary>
public sealed class WindowGrate(BrokenGlass brokenGlass) : Component, IContactEnter
{
    public void ContactEnter(in Contact contact)
    {
        if (contact.Other.Body?.Object is { } thing && thing.Get<WorldItem>() is not null)
        {
            brokenGlass.ContactEnter(contact);
        }
    }
}
