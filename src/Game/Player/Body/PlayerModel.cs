using Engine.Animation;
using Engine.Models;
using Engine.Rendering;

namespace GoldenApples.Player;

/// <summary>The models of the player himself. One can play on without them.</summary>
internal static class PlayerModel
{
    /// <summary>The skeleton of a placed model. If it lacks bones, the log tells so, nothing is shown, and there is none.</summary>
    public static Skeleton? FindSkeleton(this PlacedModel placed, params IEnumerable<string> bones)
    {
        var skeleton = placed.Root.Get<Skeleton>();
        var missing = bones.FirstOrDefault(bone => skeleton is null || skeleton.Find(bone) < 0);
        if (missing is null)
        {
            return skeleton;
        }

        placed.Root.Runtime.Log.Error($"'{placed.Model.Path}' has no bone '{missing}', so the player isn't seen");
        foreach (var view in placed.Root.GetAllBelow<MeshView>())
        {
            view.Enabled = false;
        }

        return null;
    }
}
