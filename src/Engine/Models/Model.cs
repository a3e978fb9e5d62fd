using System.Numerics;

namespace Engine.Models;

/// <summary>A model as read from its file, with nothing in it that needs a graphics card. Shared and never changed.</summary>
public sealed class Model
{
    public required string Path { get; init; }

    /// <summary>All nodes, parents before their children.</summary>
    public required IReadOnlyList<ModelNode> Nodes { get; init; }

    public required IReadOnlyList<Clip> Clips { get; init; }
}

/// <summary>A named place in a model, with a mesh or as a plain marker.</summary>
public sealed class ModelNode
{
    public required string Name { get; init; }

    public required int Index { get; init; }

    /// <summary>The parent's index, or −1.</summary>
    public required int Parent { get; init; }

    public Vector3 Position { get; init; }

    public Quaternion Rotation { get; init; } = Quaternion.Identity;

    public Vector3 Scale { get; init; } = Vector3.One;

    /// <summary>From the node's own space to its parent's.</summary>
    public Matrix4x4 ToParent =>
        Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(Rotation) * Matrix4x4.CreateTranslation(Position);

    public IReadOnlyList<MeshPart> Mesh { get; init; } = [];

    /// <summary>Placed, it gets a scene object of its own; other nodes are part of what they hang on.</summary>
    public bool StandsAlone => Mesh.Count == 0 || this.Flag("dynamic") || this.Text("tag") != "" || this.Text("layer") != "";

    public Skin? Skin { get; init; }

    /// <summary>The properties that its author wrote on the node, as texts; empty where there are none.</summary>
    public IReadOnlyDictionary<string, string> Properties { get; init; } = new Dictionary<string, string>();

    /// <summary>The same node in a list that has so many others before it. Skins can't move.</summary>
    internal ModelNode MovedBy(int places) => new()
    {
        Name = Name,
        Index = Index + places,
        Parent = Parent < 0 ? Parent : Parent + places,
        Position = Position,
        Rotation = Rotation,
        Scale = Scale,
        Mesh = Mesh,
        Properties = Properties,
    };
}

/// <summary>Triangles of one material. Optional arrays are empty.</summary>
public sealed class MeshPart
{
    public required Material Material { get; init; }

    public required Vector3[] Positions { get; init; }

    public required Vector3[] Normals { get; init; }

    public required int[] Indices { get; init; }

    /// <summary>Fewer triangles between the same points, for when it is seen from across a room.</summary>
    public int[] LighterIndices { get; init; } = [];

    /// <summary>Linear colours.</summary>
    public Vector4[] Colors { get; init; } = [];

    public Vector2[] TextureCoordinates { get; init; } = [];

    public Vector2[] LightMapCoordinates { get; init; } = [];

    /// <summary>Four indices into the skin's joints for each vertex.</summary>
    public ushort[] Joints { get; init; } = [];

    public Vector4[] Weights { get; init; } = [];
}

/// <param name="Name">Special names have looks of their own: Glow, Gloss, Gold, Glass, Water, Leaf, Window.</param>
/// <param name="Texture">The encoded picture inside the model's file, or null.</param>
public sealed record Material(string Name, Vector4 Color, Vector3 Emission, bool DoubleSided, byte[]? Texture);

/// <summary>The bones that move a mesh.</summary>
public sealed class Skin
{
    public required int[] Joints { get; init; }

    public required Matrix4x4[] InverseBind { get; init; }
}

/// <summary>A movement of named nodes over time, with what else is written on it.</summary>
public sealed class Clip
{
    public required string Name { get; init; }

    public required float Seconds { get; init; }

    public required IReadOnlyList<Track> Tracks { get; init; }

    public bool Loops { get; init; }

    /// <summary>How fast the ground passes below the feet, in metres a second; 0 for clips that stay in place.</summary>
    public float Speed { get; init; }

    /// <summary>Calls to whoever plays the clip, in the order of their times.</summary>
    public IReadOnlyList<ClipEvent> Events { get; init; } = [];

    /// <summary>Values written along the clip, by name.</summary>
    public IReadOnlyDictionary<string, Curve> Curves { get; init; } = new Dictionary<string, Curve>();
}

/// <param name="Seconds">From the start of the clip.</param>
public readonly record struct ClipEvent(float Seconds, string Name);

/// <summary>A value over time, straight between its keys.</summary>
public sealed record Curve(float[] Times, float[] Values);

/// <summary>The keys of one node; a kind of movement without keys is empty.</summary>
public sealed class Track
{
    public required string Node { get; init; }

    public float[] PositionTimes { get; init; } = [];

    public Vector3[] Positions { get; init; } = [];

    public float[] RotationTimes { get; init; } = [];

    public Quaternion[] Rotations { get; init; } = [];

    public float[] ScaleTimes { get; init; } = [];

    public Vector3[] Scales { get; init; } = [];
}
