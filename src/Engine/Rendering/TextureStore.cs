using Raylib_cs;

namespace Engine.Rendering;

/// <summary>Copies pictures to the graphics card when they are drawn, and forgets those that nobody holds any more.</summary>
internal sealed class TextureStore : IDisposable
{
    private readonly List<(WeakReference<Texture> Owner, GpuTexture Copy)> _copies = [];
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

            if (texture.Gpu is not { } copy)
            {
                texture.Gpu = copy = GpuTexture.Upload(texture);
                _copies.Add((new WeakReference<Texture>(texture), copy));
            }
            else if (copy.Version != texture.Version)
            {
                copy.Refresh(texture);
            }

            return copy.Id;
        }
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
        foreach (var (owner, copy) in _copies)
        {
            copy.Dispose();
            if (owner.TryGetTarget(out var texture))
            {
                texture.Gpu = null;
            }
        }

        _copies.Clear();
    }
}
