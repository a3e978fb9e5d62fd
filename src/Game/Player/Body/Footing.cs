using Engine.Physics;

namespace GoldenApples.Player;

/// <summary>What steps sound like on a piece of ground: grass, stone, metal or wood.</summary>
public static class Footing
{
    // Nothing of wood is as long as a street.
    private const float LongestFloor = 40;

    /// <summary>A floor may be tagged with its material. Others tell by their shape: lawns are uneven.</summary>
    public static string Of(Collider? ground) => ground switch
    {
        { Object.Tag: "Grass" or "Wood" or "Stone" or "Metal" } => ground.Object.Tag,
        MeshCollider { Convex: false, Body: null } => "Grass",
        BoxCollider box when MathF.Max(box.Size.X * box.Object.WorldScale.X, box.Size.Z * box.Object.WorldScale.Z) > LongestFloor => "Stone",
        _ => "Wood",
    };
}
