using Raylib_cs;

namespace Engine.Rendering;

/// <summary>Copies pictures and shapes to the graphics card when they are drawn, and frees those that nobody holds any more.</summary>
internal sealed class CardStore : IDisposable
{
    private readonly List<(WeakReference<object> Owner, IDisposable Copy)> _copies = [];
    private int _sweepAt;

    /// <summary>The picture's name on the card; a white one for null.</summary>
    public uint this[Texture? texture]
    {
        get
        {
            if (texture is null)
            {
                return Rlgl.GetTextureIdDefault();
            }

            if (texture is RenderTexture drawn)
            {
                return drawn.Canvas(this).ColorId;
            }

            if (texture.Gpu is not { IsDisposed: false } copy)
            {
                texture.Gpu = copy = GpuTexture.Upload(texture);
                Keep(texture, copy);
            }
            else if (copy.Version != texture.Version)
            {
                copy.Refresh(texture);
            }

            return copy.Id;
        }
    }

    public GpuGeometry this[Geometry geometry]
    {
        get
        {
            if (geometry.Gpu is not { IsDisposed: false } copy)
            {
                geometry.Gpu = copy = new GpuGeometry(geometry);
                Keep(geometry, copy);
            }

            return copy;
        }
    }

    /// <summary>What the present picture has taken so far.</summary>
    public DrawnCount Drawn { get; private set; }

    public void BeginPicture() => Drawn = default;

    /// <summary>Draws a part of the geometry that was bound last.</summary>
    public unsafe void Draw(int firstIndex, int count)
    {
        Count(count);
        Rlgl.DrawVertexArrayElements(firstIndex, count, null);
    }

    /// <summary>Draws parts of the geometry that was bound last.</summary>
    public void Draw(SectionRun run)
    {
        if (!CardFunctions.Draw(run.Counts, run.Offsets))
        {
            for (var i = 0; i < run.Counts.Length; i++)
            {
                Draw((int)run.Offsets[i] / sizeof(ushort), run.Counts[i]);
            }

            return;
        }

        var corners = 0;
        foreach (var count in run.Counts)
        {
            corners += count;
        }

        Count(corners);
    }

    /// <summary>Draws corners that lie in order in the array bound last.</summary>
    public void DrawCorners(int first, int count)
    {
        Count(count);
        Rlgl.DrawVertexArray(first, count);
    }

    /// <summary>Looks at one copy a frame.</summary>
    public void Sweep()
    {
        if (_copies.Count == 0)
        {
            return;
        }

        _sweepAt = (_sweepAt + 1) % _copies.Count;
        if (!_copies[_sweepAt].Owner.TryGetTarget(out _))
        {
            _copies[_sweepAt].Copy.Dispose();
            _copies.RemoveAt(_sweepAt);
        }
    }

    public void Dispose()
    {
        foreach (var (_, copy) in _copies)
        {
            copy.Dispose();
        }

        _copies.Clear();
    }

    /// <summary>Frees a thing on the card when its owner is gone.</summary>
    public void Keep(object owner, IDisposable copy) => _copies.Add((new WeakReference<object>(owner), copy));

    private void Count(int corners) => Drawn = new DrawnCount(Drawn.Calls + 1, Drawn.Triangles + (corners / 3));
}

/// <summary>What a picture took to draw, all cameras and the interface included.</summary>
public readonly record struct DrawnCount(int Calls, int Triangles);
