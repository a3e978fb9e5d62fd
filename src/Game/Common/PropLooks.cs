using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Physics;

namespace GoldenApples.Common;

public static class PropLooks
{
    /// <summary>A loose thing's model that is only looked at: it neither falls nor is in anything's way.</summary>
    public static SceneObject PlacePropLook(this SceneObject parent, string prop, float scale = 1)
    {
        var look = parent.Scene.PlaceModel($"models/props/{prop}.glb", parent).Root;
        foreach (var collider in look.GetAllBelow<Collider>().ToArray())
        {
            collider.Destroy();
        }

        look.Get<Body>()?.Destroy();
        look.LocalScale = new Vector3(scale);
        return look;
    }
}
