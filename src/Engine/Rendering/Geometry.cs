using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// <summary>How a surface is drawn; a material's name chooses it.</summary>
internal enum Surface
{
    Paint,
    Leaf,
    Window,
    Glow,

    /// <summary>Glows only when windows do.</summary>
    Lamp,

    /// <summary>Wet or polished: eyes, buttons, ripe fruit.</summary>
    Gloss,
    Gold,
    Water,
    Glass,
}

/// <summary>Triangles packed for the graphics card, in sections of one surface each. Shared by all that look the same.</summary>
internal sealed class Geometry
{
    public required Vertex[] Vertices { get; init; }

    public required ushort[] Indices { get; init; }

    public required Section[] Sections { get; init; }

    /// <summary>The same sections as their models make them for eyes across a room.</summary>
    public required Section[] Lighter { get; init; }

    /// <summary>The same sections with far fewer triangles, for shadows and from afar.</summary>
    public required Section[] Coarse { get; init; }

    public required Vector3 Low { get; init; }

    public required Vector3 High { get; init; }

    public GpuGeometry? Gpu { get; set; }

    public Vector3 Center => (Low + High) / 2;

    public float Radius => (High - Low).Length() / 2;

    /// <param name="Source">Whatever the builder was told about the part, to tell sections apart.</param>
    /// <param name="Chunk">The piece of a level that the section belongs to.</param>
    public readonly record struct Section(
        Surface Surface, Texture? Texture, bool DoubleSided, int First, int Count, int Source, int Chunk);

    [StructLayout(LayoutKind.Sequential)]
    public struct Vertex
    {
        public Vector3 Position;
        public uint Normal;

        /// <summary>The square root of the linear colour, so that eight bits are enough in the dark.</summary>
        public uint Color;

        public Vector2 Uv;
        public Vector2 LightUv;
        public uint Joints;
        public uint Weights;
    }
}
