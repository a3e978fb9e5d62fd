using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Physics;
using Engine.Tweens;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.World;

namespace GoldenApples.Skins;

/// <summary>Lets a skin box appear for whoever gives the secret globe its first spin ever.</summary>
/// <param name="spawnPoint">Where the box floats.</param>
public sealed class FreeSkinboxController(SecretGlobe globe, SceneObject spawnPoint) : Component
{
    protected override void OnStart() => globe.OnFreeSkinbox += SpawnFreeSkinBox;

    private void SpawnFreeSkinBox() => Scene.Assemble(() =>
    {
        var box = Scene.PlaceModel("models/props/SkinBox.glb", spawnPoint).Root;
        box.Get<Body>()?.IsKinematic = true;
        return box.Add(new FloatingSkinBox());
    });
}

/// <summary>Floats and turns until somebody opens it.</summary>
internal sealed class FloatingSkinBox : Usable, IFrame
{
    private const float LevitateResonance = 0.12f;
    private const float LegSeconds = 1.6f;
    private const float RotateSpeed = 50;

    private SkinsController _skins = null!;

    [Inject]
    public void Construct(SkinsController skins) => _skins = skins;

    public void Frame(float seconds) => Object.LocalRotation *= Turn.Yaw(RotateSpeed * seconds);

    protected override void OnStart() => Runtime.Find<Tweener>()!
        .MoveLocal(Object, new Vector3(0, LevitateResonance * 2, 0), LegSeconds).Relative().Ease(Ease.InOutSine).Loop(loops: Loops.Yoyo);

    protected override void Use()
    {
        Object.Destroy();
        _skins.AddSkinBoxes(1);
    }
}
