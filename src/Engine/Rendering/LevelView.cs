using System.Numerics;
using Engine.Models;

namespace Engine.Rendering;

/// <summary>Shows a level's fixed ground in its baked light. The ground stays where it was placed.</summary>
public sealed class LevelView : Component
{
    private readonly PlacedModel _placed;
    private readonly Dictionary<string, Texture?> _lightMaps = [];
    private readonly SceneObject?[] _owners;
    private readonly Look?[] _looks;
    private Task<LevelGeometry>? _building;
    private int _looksVersion = -1;

    internal LevelView(PlacedModel placed)
    {
        _placed = placed;
        _owners = new SceneObject?[placed.Model.Nodes.Count];
        _looks = new Look?[_owners.Length];
        foreach (var mesh in placed.Meshes)
        {
            if (mesh.IsFixed && mesh.Owner != placed.Root)
            {
                _owners[mesh.Node.Index] = mesh.Owner;
            }
        }
    }

    internal LevelGeometry Geometry => (_building ??= Build()).GetAwaiter().GetResult();

    /// <summary>For each piece of the ground the number of the last picture it was in.</summary>
    internal int[] SeenIn => field ??= new int[Geometry.Chunks.Length];

    /// <summary>For each page the last picture it was in.</summary>
    internal int[] PageSeenIn => field ??= new int[Geometry.Pages.Count];

    /// <summary>The baked light of an hour, or null where none was made.</summary>
    internal Texture? LightMap(string set)
    {
        if (!_lightMaps.TryGetValue(set, out var map))
        {
            var path = PathOf(set);
            map = Runtime.Assets.Exists(path) ? Texture.Load(Runtime, path, $"'{Object.Path}'") : null;
            _lightMaps[set] = map;
            if (map is not null && !Geometry.Field.Has(set))
            {
                Geometry.Field.Learn(set, map);
            }
        }

        return map;
    }

    /// <summary>True if the node's object is there to be seen; −1 stands for the level itself.</summary>
    internal bool Shows(int node) => node < 0 || _owners[node] is not { ActiveInScene: false };

    /// <summary>True if something of the ground has a changed look.</summary>
    internal bool HasLooks
    {
        get
        {
            RefreshLooks();
            return field;
        }

        private set;
    }

    internal Look? LookOf(int node)
    {
        RefreshLooks();
        return node < 0 ? null : _looks[node];
    }

    /// <summary>Adds the corners of all triangles that one can't look through, three each, in the world; twice those that are seen from both sides.</summary>
    public void CopyOpaque(List<Vector3> into)
    {
        foreach (var mesh in _placed.Meshes.Where(mesh => mesh is { IsFixed: true, IsHidden: false } && Shows(mesh.Node.Index)))
        {
            var toWorld = mesh.ToOwner * mesh.Owner.World;
            foreach (var part in mesh.Node.Mesh.Where(static part => part.Material.Name is not ("Glass" or "Water")))
            {
                var corners = part.Indices.Select(index => Vector3.Transform(part.Positions[index], toWorld));
                into.AddRange(corners);
                if (part.Material.DoubleSided)
                {
                    into.AddRange(corners.Reverse());
                }
            }
        }
    }

    protected override void OnCreate()
    {
        var stage = Runtime.Single<Stage>();
        if (!stage.IsSeen)
        {
            return;
        }

        // The light map is ready to be shown by the time the scene is.
        _building = Build();
        var path = PathOf(stage.Atmosphere.LightSet);
        if (Runtime.Assets.Exists(path))
        {
            var map = Texture.Load(Runtime, path, $"'{Object.Path}'");
            Task.Run(() => map.Pixels);
        }
    }

    protected override void OnEnable() => Runtime.Single<Stage>().Add(this);

    protected override void OnDisable() => Runtime.Single<Stage>().Remove(this);

    private Task<LevelGeometry> Build() => LevelGeometry.Begin(_placed.Model, Runtime.Layers, ModelPictures.For(Runtime, _placed.Model));

    internal static string LightPath(Model model, string set) => $"{Path.ChangeExtension(model.Path, null)}.{set}.png";

    private string PathOf(string set) => LightPath(_placed.Model, set);

    private void RefreshLooks()
    {
        var stage = Runtime.Single<Stage>();
        if (_looksVersion != stage.LooksVersion)
        {
            _looksVersion = stage.LooksVersion;
            HasLooks = false;
            for (var i = 0; i < _owners.Length; i++)
            {
                _looks[i] = _owners[i] is { IsDestroyed: false } owner ? ViewState.FindLook(owner) : null;
                HasLooks |= _looks[i] is not null;
            }
        }
    }
}
