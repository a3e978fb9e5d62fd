/*
 * Collects the fixed colliders that shape the ground and the extra surfaces as triangles in world
 * space, and measures a Ground from them. The constructor takes the snapshot; Fingerprint and
 * Measure both work from it, so the text can stand for the ground that would come out. Measure
 * fills strips of voxels in parallel and hands them to Ground, which calls back into IsTooTight
 * for narrow places. That check asks the physics world itself and not the snapshot, so both must
 * still agree by then.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Engine.Physics;

namespace Engine.Navigation;

/// <summary>Gathers everything fixed, and turns it into voxels.</summary>
internal sealed class GroundScan
{
    /// <summary>
    /// Each strip of so many rows is one piece of parallel work with voxels of its own.
    /// </summary>
    private const int StripRows = 32;

    // In metres.
    private const float Nudge = 0.03f;
    /// <summary>
    /// Taken off the radius, so that merely brushing a wall doesn't count as being stuck.
    /// </summary>
    private const float Give = 0.01f;

    /// <summary>
    /// The bits of a corner's number choose its sides: 1 for X, 2 for Y, 4 for Z. Corner 5 is at
    /// (0.5, −0.5, 0.5).
    /// </summary>
    private static readonly Vector3[] BoxCorners =
        [.. Enumerable.Range(0, 8).Select(i => new Vector3((i & 1) - 0.5f, ((i >> 1) & 1) - 0.5f, ((i >> 2) & 1) - 0.5f))];

    /// <summary>
    /// Two triangles for each face, as numbers into BoxCorners, so the two tables must change
    /// together. The first pair uses only even corners, which is the face at −X.
    /// </summary>
    private static readonly int[] BoxTriangles =
    [
        0, 4, 6, 0, 6, 2, 1, 3, 7, 1, 7, 5, 0, 1, 5, 0, 5, 4, 2, 6, 7, 2, 7, 3, 0, 2, 3, 0, 3, 1, 4, 5, 7, 4, 7, 6,
    ];

    private readonly List<Piece> _pieces = [];
    private readonly NavSettings _settings;
    private readonly PhysicsWorld _physics;
    /// <summary>
    /// Used again for every look at the physics world. That works because Ground asks about tight
    /// places from a plain loop; calls from several threads would mix their finds.
    /// </summary>
    private readonly List<Collider> _near = [];

    public GroundScan(PhysicsWorld physics, List<NavSurface> surfaces, NavAreas areas, NavSettings settings)
    {
        (_settings, _physics) = (settings, physics);
        physics.Flush();
        foreach (var collider in physics.Fixed)
        {
            if (collider.ShapesGround)
            {
                _pieces.Add(PieceOf(collider, areas));
            }
        }

        foreach (var surface in surfaces)
        {
            _pieces.Add(new Piece(
                Transform(surface.Vertices, surface.Object.World), surface.Triangles, AreaOf(surface.Area, areas), false));
        }
    }

    /// <summary>A text that is the same only for the very same things at the same places.</summary>
    public string Fingerprint()
    {
        // The raw bytes go in, so the slightest move gives another text, and so do the same pieces
        // in another order.
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes($"{_settings}"));
        foreach (var piece in _pieces)
        {
            hash.AppendData([(byte)piece.Area, piece.IsSolid ? (byte)1 : (byte)0]);
            hash.AppendData(MemoryMarshal.AsBytes(piece.Vertices.AsSpan()));
            hash.AppendData(MemoryMarshal.AsBytes(piece.Triangles.AsSpan()));
        }

        return System.Convert.ToHexString(hash.GetHashAndReset());
    }

    /// <summary>Scans strips of the grid side by side, from low to high Z.</summary>
    public Ground Measure()
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var piece in _pieces)
        {
            foreach (var vertex in piece.Vertices)
            {
                low = Vector3.Min(low, vertex);
                high = Vector3.Max(high, vertex);
            }
        }

        // Without pieces the bounds are still inside out, so a small box at the origin stands in
        // and gives an empty ground.
        if (_pieces.Count == 0)
        {
            (low, high) = (Vector3.Zero, Vector3.One);
        }

        var grid = Grid.Around(low, high, _settings.CellSize);
        // Rounded up: 70 rows make three strips, 0 to 32, 32 to 64 and 64 to 70. Their order in
        // the array is the one that Ground needs.
        var strips = new Voxels[((grid.Depth - 1) / StripRows) + 1];
        Parallel.For(0, strips.Length, i =>
        {
            var (first, end) = (i * StripRows, Math.Min((i + 1) * StripRows, grid.Depth));
            strips[i] = new Voxels(grid, first, end, _settings);
            foreach (var piece in _pieces)
            {
                piece.AddTo(strips[i]);
            }
        });
        return new Ground(grid, strips, _settings, IsTooTight);
    }

    /// <summary>Tries to stand there, and a little to either side.</summary>
    private bool IsTooTight(Vector3 place, Vector3 across)
    {
        // What one steps over is no wall.
        var height = _settings.Height - _settings.StepHeight;
        // Halfway between the step height and the top of the head: for a height of 1.8 and a step
        // of 0.4, that is 1.1 above the floor.
        var middle = place + new Vector3(0, _settings.StepHeight + (height / 2), 0);
        // From one cell to this side to one cell to the other. A single free place is enough,
        // since the voxels may have made the gap look narrower than it is.
        for (var aside = -_settings.CellSize; aside <= _settings.CellSize; aside += Nudge)
        {
            _physics.FindInCapsule(middle + (across * aside), _settings.Radius - Give, height, Layers.All, Triggers.Ignore, _near);
            // Only what shapes the ground and has no body can make a place tight.
            if (!_near.Exists(static collider => collider is { Body: null, ShapesGround: true }))
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>
    /// A surface of no area still becomes voxels: nobody stands on it, but it takes up room.
    /// </summary>
    private static sbyte AreaOf(string area, NavAreas areas) =>
        area == NavAreas.None ? Voxels.Blocked : (sbyte)areas[area];

    private static Piece PieceOf(Collider collider, NavAreas areas)
    {
        var (world, area) = (collider.Object.World, AreaOf(collider.Area, areas));
        if (collider is MeshCollider mesh)
        {
            var moved = Matrix4x4.CreateTranslation(mesh.Center) * world;
            return new Piece(Transform(mesh.Vertices, moved), mesh.Triangles, area, false);
        }

        // Round things count as the box around them.
        var size = collider switch
        {
            BoxCollider box => box.Size,
            SphereCollider sphere => new Vector3(sphere.Radius * 2),
            CapsuleCollider capsule => new Vector3(capsule.Radius * 2) { [(int)capsule.Axis] = capsule.Height },
            _ => Vector3.Zero,
        };
        // Applied from left to right: the unit box gets its size, then its place within the
        // object, then the object's own. A capsule of radius 0.3 and height 1.8 becomes a box of
        // 0.6 by 0.6 by 1.8.
        var place = Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(collider.Center) * world;
        return new Piece(Transform(BoxCorners, place), BoxTriangles, area, true);
    }

    /// <summary>
    /// Fills a new array, as the source may be the shared BoxCorners or a mesh's own vertices.
    /// </summary>
    private static Vector3[] Transform(Vector3[] vertices, Matrix4x4 matrix)
    {
        var all = new Vector3[vertices.Length];
        for (var i = 0; i < all.Length; i++)
        {
            all[i] = Vector3.Transform(vertices[i], matrix);
        }

        return all;
    }

    /// <summary>
    /// Vertices are in world space already. Solid pieces are handed over whole, the others one
    /// triangle at a time.
    /// </summary>
    private readonly record struct Piece(Vector3[] Vertices, int[] Triangles, sbyte Area, bool IsSolid)
    {
        public void AddTo(Voxels voxels)
        {
            if (IsSolid)
            {
                voxels.AddSolid(Vertices, Triangles, Area);
                return;
            }

            for (var i = 0; i + 2 < Triangles.Length; i += 3)
            {
                voxels.AddTriangle(
                    Vertices[Triangles[i]], Vertices[Triangles[i + 1]], Vertices[Triangles[i + 2]], Area);
            }
        }
    }
}
