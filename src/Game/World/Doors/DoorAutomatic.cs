using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Controls;
using GoldenApples.Sound;

namespace GoldenApples.World;

public enum InteractSide
{
    ForwardSide = 0,
    BackSide = 1,
}

/// <summary>
/// Leaves that slide into the wall around them for whoever comes, and together again once nobody is left there.
/// </summary>
public class DoorAutomatic : DoorBase, ITriggerStay, IStep
{
    // How far it feels people come, both ways together.
    private const float Depth = 4.4f;

    // Whoever stands beside it, at its lock, is felt too.
    private const float Beside = 1.8f;

    private const float LeafSeconds = 1;

    // Those that rise and those that slide aside don't start together.
    private const float Delay = 0.4f;

    // Without this it would shut in the face of who turns on the threshold.
    private const float Patience = 0.6f;

    private readonly Leaf[] _leaves;
    private readonly IReadOnlyList<SceneObject> _lamps;
    private double _felt = double.NegativeInfinity;
    private float _moved;
    private float _delay;

    /// <param name="leaves">Each slides away from the doorway's middle, by its own length.</param>
    /// <param name="lamps">Red while it is locked.</param>
    public DoorAutomatic(IEnumerable<SceneObject> leaves, IReadOnlyList<SceneObject> lamps) =>
        (_leaves, _lamps) = ([.. leaves.Select(leaf => new Leaf(leaf))], lamps);

    /// <summary>The side from which somebody came last.</summary>
    public InteractSide Side { get; private set; }

    protected override Clips OpenClip => Clips.BasementDoorAutomaticalDefaultOpen;

    protected override Clips CloseClip => Clips.BasementDoorAutomaticalDefaultClose;

    protected override bool ClosesWays => IsLocked;

    /// <summary>It opens by itself when nothing locks it.</summary>
    protected virtual bool IsWelcoming => true;

    /// <summary>Somebody is at it.</summary>
    protected bool IsUsed => Runtime.Clock.Game - _felt < Patience;

    /// <summary>Puts a door into the opening that its leaves fill.</summary>
    public static TDoor Hang<TDoor>(string name, TDoor door)
        where TDoor : DoorAutomatic
    {
        var (first, low, high) = (door._leaves[0].Thing, new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var leaf in door._leaves)
        {
            var box = leaf.Thing.Require<BoxCollider>();
            var middle = first.ToLocalPoint(box.WorldCenter);
            (low, high) = (Vector3.Min(low, middle - (box.Size / 2)), Vector3.Max(high, middle + (box.Size / 2)));
        }

        var doorway = first.Scene.Create(name);
        doorway.Place(first.ToWorldPoint((low + high) / 2), first.Rotation);
        doorway.Add(new BoxCollider { IsTrigger = true, Size = new Vector3(high.X - low.X + Beside, high.Y - low.Y, Depth) });
        return doorway.Add(door);
    }

    public override void UpdateHud()
    {
        if (IsLocked)
        {
            base.UpdateHud();
        }
        else
        {
            InputSystem.SpecialButtonState = SpecialButtonStates.Inactive;
        }
    }

    public void TriggerStay(Collider own, Collider other)
    {
        if (other.Object.Get<IInteractingEntity>() is not { } somebody)
        {
            return;
        }

        _felt = Runtime.Clock.Game;
        if (InteractingEntity != somebody || !IsOpened)
        {
            SetInteractingEntity(somebody);
            Side = Object.ToLocalPoint(other.Object.Position).Z < 0 ? InteractSide.ForwardSide : InteractSide.BackSide;
        }
    }

    public void Step(float seconds)
    {
        if (IsLocked || Lock is { IsOpening: true })
        {
            return;
        }

        if (IsUsed && IsWelcoming)
        {
            Open();
        }
        else if (!IsUsed && !IsProcessOpen && IsOpened)
        {
            Close();
        }
    }

    protected override void OnCreate()
    {
        foreach (var leaf in _leaves)
        {
            leaf.Measure(Object);
            leaf.Thing.Add(new DoorHelper(this));
        }

        _delay = _leaves.DistinctBy(leaf => leaf.IsUpright).Count() > 1 ? Delay : 0;
    }

    protected override void OnStart()
    {
        var size = Object.Require<BoxCollider>().Size;
        CloseWays(Vector3.Zero, new Vector3(size.X - Beside, size.Y, 0.3f));
    }

    /// <summary>Whoever touches a leaf means the lock.</summary>
    protected override void DoInteract()
    {
        if (IsLocked)
        {
            Lock!.Interact();
        }
    }

    protected override void Begin(bool opens) => _moved = 0;

    protected override bool Move(float seconds)
    {
        _moved += seconds;
        var (goal, isThere) = (IsOpened ? 1 : 0, true);
        foreach (var leaf in _leaves)
        {
            // What opens first shuts last.
            var isFirst = leaf.IsUpright == (Side == InteractSide.ForwardSide) == IsOpened;
            if (isFirst || _moved > _delay)
            {
                leaf.Approach(goal, seconds / LeafSeconds);
            }

            isThere &= leaf.Share == goal;
        }

        return isThere;
    }

    protected override void ShowState()
    {
        foreach (var lamp in _lamps)
        {
            lamp.Signal(!IsLocked);
        }
    }

    private sealed class Leaf(SceneObject thing)
    {
        private Vector3 _shut;
        private Vector3 _way;

        public SceneObject Thing => thing;

        /// <summary>It moves up or down.</summary>
        public bool IsUpright { get; private set; }

        /// <summary>0 is shut, 1 is open.</summary>
        public float Share { get; private set; }

        public void Measure(SceneObject doorway)
        {
            var box = thing.Require<BoxCollider>();
            var aside = doorway.ToLocalPoint(box.WorldCenter) - doorway.Require<BoxCollider>().Center;
            IsUpright = MathF.Abs(aside.Y) > MathF.Abs(aside.X);
            var way = IsUpright ? new Vector3(0, MathF.Sign(aside.Y) * box.Size.Y, 0) : new Vector3(MathF.Sign(aside.X) * box.Size.X, 0, 0);
            (_shut, _way) = (thing.Position, Vector3.Transform(way * 0.97f, doorway.Rotation));
        }

        public void Approach(float goal, float step)
        {
            Share = Share < goal ? MathF.Min(Share + step, goal) : MathF.Max(Share - step, goal);
            thing.Position = _shut + (_way * Easing.Of(Ease.InOutSine, Share));
        }
    }
}

/// <summary>Its leaves move together, up and down.</summary>
public sealed class DoorAutomaticVertical(IEnumerable<SceneObject> leaves, IReadOnlyList<SceneObject> lamps) : DoorAutomatic(leaves, lamps)
{
    protected override Clips OpenClip => Clips.BasementDoorAutomaticalVerticalOpen;

    protected override Clips CloseClip => Clips.BasementDoorAutomaticalVerticalClose;
}

/// <summary>A door that wants to be asked every time: its lock opens it, and holds it again behind whoever went through.</summary>
public sealed class DoorAutomaticHorizontal : DoorAutomatic
{
    public DoorAutomaticHorizontal(IEnumerable<SceneObject> leaves, IReadOnlyList<SceneObject> lamps)
        : base(leaves, lamps) => DoorClosed += ForceLock;

    protected override Clips OpenClip => Clips.BasementDoorAutomaticalVerticalOpen;

    protected override Clips CloseClip => Clips.BasementDoorAutomaticalVerticalClose;

    protected override bool IsWelcoming => false;
}

/// <summary>Passes for a wall until its lock gives way. From then on sparks rain from its rail and give it away.</summary>
public sealed class DoorSecretBasement(IEnumerable<SceneObject> leaves) : DoorAutomatic(leaves, [])
{
    private static readonly ParticleStyle Sparks = new()
    {
        Shape = ParticleShape.Star, Rate = 45, Loops = true, Life = new(1.1f, 1.8f), Speed = new(0.2f, 0.7f), Spread = 180, Room = new(1.9f, 0, 1.1f),
        Size = new(0.24f, 0.06f), Turning = 200, Pull = new(0, -1.6f, 0), Start = Color.Hex("#fff2b0"), End = Color.Hex("#ffb347").WithAlpha(0.5f), Shines = true,
    };

    private Particles? _particle;

    protected override Clips OpenClip => Clips.BasementDoorAutomaticalVerticalOpen;

    protected override Clips CloseClip => Clips.BasementDoorAutomaticalVerticalClose;

    protected override void OnCreate()
    {
        base.OnCreate();
        var rail = Object.CreateChild("SecretDoorSparks");
        rail.LocalPosition = new Vector3(0, Object.Require<BoxCollider>().Size.Y / 2, 0);
        _particle = rail.Add(new Particles(Sparks));
    }

    protected override void ShowState() => _particle?.Object.Active = !IsLocked;

    protected override void DoInteract()
    {
        base.DoInteract();
        if (IsLocked)
        {
            Say("SECRET_DOOR_TEXT");
        }
    }
}

/// <summary>Lets hands on one part of a door mean the whole.</summary>
public sealed class DoorHelper(DoorBase door) : Usable
{
    public override void UpdateHud() => door.UpdateHud();

    protected override void Use() => door.Interact();
}
