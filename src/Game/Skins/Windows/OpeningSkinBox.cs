using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Tweens;

namespace GoldenApples.Skins;

/// <summary>The box of a collection on a stage. Its walls fold out around whoever is in it, and its lid lands beside it.</summary>
public sealed class OpeningSkinBox
{
    private const int Walls = 4;
    private const float OpenDegrees = 72;
    private const float OpenSeconds = 0.7f;

    private static readonly Vector3 _lidLeap = new(0, 1.6f, 0);

    private readonly Tweener _tweens;
    private readonly (SceneObject Corner, Quaternion CloseRotation)[] _skinBoxCorners;
    private readonly SceneObject _lid;
    private readonly SceneObject _lidRest;
    private readonly Vector3 _lidShut;

    public OpeningSkinBox(SkinsCollection collection, SceneObject stage, Tweener tweens)
    {
        var scene = stage.Scene;
        var model = scene.PlaceModel($"models/props/{collection.SkinboxName}.glb", stage);
        (_tweens, Object, _lid, _lidRest) = (tweens, model.Root, model.Require("Lid"), model.Require("LidRest"));
        _skinBoxCorners = [.. Enumerable.Range(0, Walls).Select(i => model.Require($"Wall{i}")).Select(static wall => (wall, wall.LocalRotation))];
        _lidShut = _lid.LocalPosition;
        Object.SetLayerBelow(scene.Runtime.Layers[SkinStage.Layer]);
    }

    public SceneObject Object { get; }

    public void Open()
    {
        foreach (var (corner, closeRotation) in _skinBoxCorners)
        {
            var outwards = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(OpenDegrees));
            _tweens.RotateLocal(corner, closeRotation * outwards, OpenSeconds).Ease(Ease.OutBounce).RealTime();
        }

        (_lid.LocalPosition, _lid.LocalRotation) = (_lidRest.LocalPosition + _lidLeap, _lidRest.LocalRotation);
        _tweens.MoveLocal(_lid, _lidRest.LocalPosition, OpenSeconds).Ease(Ease.OutBounce).RealTime();
    }

    /// <summary>Hides it, shut for the next time.</summary>
    public void PutAway()
    {
        _tweens.KillAllOf(Object);
        _tweens.KillAllOf(_lid);
        foreach (var (corner, closeRotation) in _skinBoxCorners)
        {
            _tweens.KillAllOf(corner);
            corner.LocalRotation = closeRotation;
        }

        (_lid.LocalPosition, _lid.LocalRotation, Object.Active) = (_lidShut, Quaternion.Identity, false);
    }
}
