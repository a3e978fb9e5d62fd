using System.Numerics;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Sound;

namespace GoldenApples.Enemies;

/// <summary>What is special about hitting him.</summary>
public sealed partial class Neighbor
{
    private static readonly Vector3 CardFalls = new(0, 1.2f, 0.6f);

    // Whoever has paid gets this much of a start, once the stars are gone.
    private const float Mercy = 2.5f;

    private double _isMercifulUntil;

    public event Action? OnFreezed;

    /// <summary>The first shock of all shakes a card out of his pocket: where it falls.</summary>
    public event Action<Vector3>? OnSilverCardDropped;

    internal override Clips Curse => Clips.NeighborAngryRuk;

    public override void Stun(StunType type)
    {
        base.Stun(type);
        if (LatestState is ParalyzedState { Type: ParalyzedType.Freezed })
        {
            OnFreezed?.Invoke();
        }
        else if (type == StunType.Shocked && LatestState is ParalyzedState && Runtime.Preferences.GetInt(Const.SILVER_KEY_DROPED) == 0)
        {
            Runtime.Preferences.Set(Const.SILVER_KEY_DROPED, 1);
            OnSilverCardDropped?.Invoke(Object.Position + Vector3.Transform(CardFalls, Object.Rotation));
        }
    }

    /// <summary>The player gets away. He may slip past, or he would only be caught again in the same doorway.</summary>
    internal void LetGo(PlayerControllerNew player)
    {
        var (physics, capsule) = (PhysicsWorld.Of(Runtime), player.Object.Require<CapsuleCollider>());
        SetState(new StunnedState(this, isHit: false), EnemyState.Stunned);
        Forget();
        _isMercifulUntil = Runtime.Clock.Game + StunnedTime + Mercy;
        SetTouching(false);
        Run(async stop =>
        {
            await Runtime.Waits.Until(
                () => LatestState is not StunnedState && Vector3.Distance(player.Object.Position, Object.Position) > Tuning.DistToCatch, stop);
            SetTouching(true);
        });

        void SetTouching(bool touching)
        {
            foreach (var own in Object.GetAllBelow<Collider>())
            {
                physics.SetTouching(capsule, own, touching);
            }
        }
    }

    public override void TriggerEnter(Collider own, Collider other)
    {
        // Where others are left alone he gives up; but not on the way home to somebody on his own ground.
        if (other.Object.Tag != Const.STOP_CHASING_ZONE || Player is not { } player || !IsOnYard(player.Object))
        {
            base.TriggerEnter(own, other);
        }

        if (other.Object.Tag == Const.ELECTRIC_FIELD)
        {
            // Thrown back to the side that he came from.
            var field = other.Object;
            NavAgent.Jump(Object.Position + (field.Forward * (Vector3.Dot(Object.Position - field.Position, field.Forward) > 0 ? 2 : -2)));
            Paralyze(ParalyzedType.Shocked);
        }
    }
}
