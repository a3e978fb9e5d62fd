using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Ui;

namespace GoldenApples.Enemies;

/// <summary>Shoots ice at the player. A thin ray finds him first, so that he has a moment to get out of it.</summary>
/// <param name="shooter">Whom its own shots don't hit.</param>
internal sealed class IceNozzle(Body? shooter) : Component
{
    private const float Range = 30;
    private const float Speed = 20;
    private const float AimSeconds = 0.9f;
    private const float Chest = 1;

    private static readonly Color Ice = Color.Hex("#9fe9ff");

    private ViewPool _shots = null!;
    private Beam _ray = null!;

    private static Vector3 Target => PlayerControllerNew.Instance!.Object.Position + new Vector3(0, Chest, 0);

    /// <summary>Nothing stands between it and the player.</summary>
    public bool IsFree
    {
        get
        {
            var way = Target - Object.Position;
            return way.Length() < Range
                && PhysicsWorld.Of(Runtime).Ray(Object.Position, way, Range, Layers.All, Triggers.Ignore, out var hit, shooter)
                && hit.Collider.Owner.Tag == Const.PLAYER_TAG;
        }
    }

    [Inject]
    public void InstallBindings(ViewPool shots) => _shots = shots;

    /// <summary>Aims and shoots.</summary>
    /// <param name="isAble">Whoever aims is still fit to shoot.</param>
    /// <returns>False if the player got out of the way before, or put the shooter out of action.</returns>
    public async Task<bool> Shoot(Func<bool> isAble, CancellationToken stop)
    {
        Runtime.Find<Speakers>()?.Play("IceAim", Object.Position);
        try
        {
            for (var time = 0f; time < AimSeconds; time += Runtime.Clock.FrameSeconds)
            {
                if (!IsFree || !isAble())
                {
                    return false;
                }

                _ray.Width = 0.008f + (0.02f * time / AimSeconds);
                _ray.SetPoints(Object.Position, Target - new Vector3(0, 0.25f, 0));
                _ray.Enabled = true;
                await Runtime.Waits.NextFrame(stop);
            }
        }
        finally
        {
            _ray.Enabled = false;
        }

        if (!isAble())
        {
            return false;
        }

        var shot = _shots.Pop<Shot>(GunShots.Cryo);
        shot.Object.Position = Object.Position;
        shot.Launch(Vector3.Normalize(Target - Object.Position) * Speed, shooter);
        Runtime.Find<Speakers>()?.Play("BlasterShot", Object.Position);
        return true;
    }

    protected override void OnCreate() => _ray = Object.Add(new Beam { StartColor = Ice, EndColor = Ice.WithAlpha(0.5f), Enabled = false });
}
