using System.Numerics;

namespace Engine.Navigation;

/// <summary>Square cells over the ground, in columns along X and rows along Z.</summary>
internal readonly record struct Grid(Vector3 Low, float CellSize, int Width, int Depth)
{
    public static Grid Around(Vector3 low, Vector3 high, float cellSize) => new(
        low, cellSize, (int)((high.X - low.X) / cellSize) + 1, (int)((high.Z - low.Z) / cellSize) + 1);

    public int Column(float x) => Math.Clamp((int)((x - Low.X) / CellSize), 0, Width - 1);

    public int Row(float z) => Math.Clamp((int)((z - Low.Z) / CellSize), 0, Depth - 1);

    /// <summary>Where a column begins.</summary>
    public float LineX(float column) => Low.X + (column * CellSize);

    /// <summary>Where a row begins.</summary>
    public float LineZ(float row) => Low.Z + (row * CellSize);
}
