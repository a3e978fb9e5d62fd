using System.Numerics;

namespace Engine.Rendering;

/// <summary>
/// Everything of a run that can be seen, as plain data: <see cref="Runtime.Single{T}"/> gives it with or without a
/// window.
/// </summary>
public sealed class Stage
{
    private readonly List<Camera> _cameras = [];
    private readonly List<MeshView> _meshes = [];
    private readonly List<LevelView> _levels = [];
    private readonly List<Lamp> _lamps = [];
    private readonly List<FlatView> _flats = [];
    private readonly List<Particles> _particles = [];
    private readonly List<Beam> _beams = [];

    /// <summary>Light, sky and fog of the place and hour.</summary>
    public Atmosphere Atmosphere { get; set; } = Atmosphere.Day;

    public PictureQuality Quality { get; set; } = PictureQuality.High;

    /// <summary>Makes the window's picture sway, from 0 to 1: under water, after a blow on the head.</summary>
    public float Wobble { get; set; }

    /// <summary>The window's picture in pixels; a common size where there is no window.</summary>
    public Vector2 ScreenSize { get; set; } = new(1280, 720);

    /// <summary>Flat layers over the finished picture, in this order.</summary>
    public List<DrawList> Overlays { get; } = [];

    /// <summary>The camera that shows the player's view in the window, or null.</summary>
    public Camera? MainCamera
    {
        get
        {
            foreach (var camera in _cameras)
            {
                if (camera.Target is null && !camera.OverOthers)
                {
                    return camera;
                }
            }

            return null;
        }
    }

    /// <summary>The camera that shows an object in the window, the last one if several do.</summary>
    public Camera? CameraOf(SceneObject seen)
    {
        Camera? last = null;
        foreach (var camera in _cameras)
        {
            if (camera.Target is null && (camera.LayerMask & (1u << seen.Layer)) != 0 && camera.Order >= (last?.Order ?? int.MinValue))
            {
                last = camera;
            }
        }

        return last;
    }

    internal IReadOnlyList<Camera> Cameras => _cameras;

    internal List<MeshView> Meshes => _meshes;

    internal List<LevelView> Levels => _levels;

    internal List<Lamp> Lamps => _lamps;

    internal List<FlatView> Flats => _flats;

    internal List<Particles> Particles => _particles;

    internal List<Beam> Beams => _beams;

    /// <summary>True if a renderer looks at the stage. Nobody misses a spark that isn't seen.</summary>
    internal bool IsSeen { get; set; }

    /// <summary>Grows when any <see cref="Look"/> comes or goes.</summary>
    internal int LooksVersion { get; private set; }

    internal void LooksChanged() => LooksVersion++;

    internal void Add(Camera camera) => _cameras.Add(camera);

    internal void Remove(Camera camera) => _cameras.Remove(camera);

    internal void Add(MeshView view) => _meshes.Add(view);

    internal void Remove(MeshView view) => _meshes.Remove(view);

    internal void Add(LevelView view) => _levels.Add(view);

    internal void Remove(LevelView view) => _levels.Remove(view);

    internal void Add(Lamp lamp) => _lamps.Add(lamp);

    internal void Remove(Lamp lamp) => _lamps.Remove(lamp);

    internal void Add(FlatView view) => _flats.Add(view);

    internal void Remove(FlatView view) => _flats.Remove(view);

    internal void Add(Particles particles) => _particles.Add(particles);

    internal void Remove(Particles particles) => _particles.Remove(particles);

    internal void Add(Beam beam) => _beams.Add(beam);

    internal void Remove(Beam beam) => _beams.Remove(beam);
}
