using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Physics;

namespace GoldenApples.Common;

public static class PropLooks
{
    /// <summary>A model that is only looked at; its own shape touches nothing.</summary>
    public static SceneObject PlaceLook(this SceneObject parent, string model, float scale = 1)
    {
        var look = parent.Scene.PlaceModel($"models/{model}.glb", parent).Root;
        foreach (var collider in look.GetAllBelow<Collider>().ToArray())
        {
            collider.Destroy();
        }

        look.LocalScale = new Vector3(scale);
        return look;
    }

    /// <summary>A loose thing's model that is only looked at: it neither falls nor is in anything's way.</summary>
    public static SceneObject PlacePropLook(this SceneObject parent, string prop, float scale = 1)
    {
        var look = parent.PlaceLook($"props/{prop}", scale);
        look.Get<Body>()?.Destroy();
        return look;
    }
}
