using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Physics;
using Engine.Tweens;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.World;

namespace GoldenApples.Skins;

/// <summary>Lets a skin box appear for whoever spins the secret globe, until he has opened one.</summary>
/// <param name="spawnPoint">Where the box floats.</param>
public sealed class FreeSkinboxController(SecretGlobe globe, SceneObject spawnPoint) : Component
{
    private SceneObject? _box;

    protected override void OnStart() => globe.OnFreeSkinbox += SpawnFreeSkinBox;

    private void SpawnFreeSkinBox()
    {
        if (_box is { IsDestroyed: false })
        {
            return;
        }

        _box = Scene.Assemble(() =>
        {
            var box = Scene.PlaceModel("models/props/SkinBox.glb", spawnPoint).Root;
            box.Get<Body>()?.IsKinematic = true;
            box.Add(new FloatingSkinBox());
            return box;
        });
    }
}

/// <summary>Floats and turns until somebody opens it.</summary>
internal sealed class FloatingSkinBox : Usable, IFrame
{
    private const float LevitateResonance = 0.12f;
    private const float LegSeconds = 1.6f;
    private const float RotateSpeed = 50;

    private SkinsController _skins = null!;
    private Preferences _preferences = null!;

    [Inject]
    public void Construct(SkinsController skins, Preferences preferences) => (_skins, _preferences) = (skins, preferences);

    public void Frame(float seconds) => Object.LocalRotation *= Turn.Yaw(RotateSpeed * seconds);

    protected override void OnStart() => Runtime.Find<Tweener>()!
        .MoveLocal(Object, new Vector3(0, LevitateResonance * 2, 0), LegSeconds).Relative().Ease(Ease.InOutSine).Loop(loops: Loops.Yoyo);

    protected override void Use()
    {
        Object.Destroy();
        // Who leaves before he opens it finds it here again.
        _preferences.Set(Const.FREE_SKINBOX, 0);
        _skins.AddSkinBoxes(1);
    }
}
