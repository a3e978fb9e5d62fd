using Raylib_cs;

namespace Engine.Rendering;

/// <summary>A place on the graphics card to draw into instead of the window.</summary>
internal sealed unsafe class RenderTarget : IDisposable
{
    private readonly uint _depth;
    private readonly uint _samples;
    private readonly bool _sharesDepth;
    private RenderTarget? _mask;

    public RenderTarget(int width, int height, bool depth = true, PixelFormat format = PixelFormat.UncompressedR8G8B8A8)
    {
        (Width, Height) = (width, height);
        Id = Rlgl.LoadFramebuffer();
        ColorId = Rlgl.LoadTexture(null, width, height, format, 1);
        Rlgl.TextureParameters(ColorId, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(ColorId, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(ColorId, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(ColorId, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.FramebufferAttach(Id, ColorId, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        if (depth)
        {
            _depth = Rlgl.LoadTextureDepth(width, height, true);
            Attach(_depth, FramebufferAttachType.Depth);
        }
    }

    private RenderTarget(int width, int height, uint samples, uint depth)
    {
        (Width, Height, _samples, _depth) = (width, height, samples, depth);
        Id = Rlgl.LoadFramebuffer();
        Attach(samples, FramebufferAttachType.ColorChannel0);
        Attach(depth, FramebufferAttachType.Depth);
    }

    private RenderTarget(RenderTarget before)
        : this(before.Width, before.Height, depth: false)
    {
        _sharesDepth = true;
        Attach(before._depth, FramebufferAttachType.Depth);
    }

    public uint Id { get; }

    /// <summary>The picture, or 0 where it has to be copied first.</summary>
    public uint ColorId { get; }

    public int Width { get; }

    public int Height { get; }

    public bool IsDisposed { get; private set; }

    /// <summary>One with several samples to a pixel, so that edges are smooth; null if the card can't. Its picture can only be copied.</summary>
    public static RenderTarget? WithSamples(int width, int height)
    {
        if (!Sampling.IsCheap)
        {
            return null;
        }

        var target = new RenderTarget(
            width, height, Sampling.MakeBuffer(width, height, depth: false), Sampling.MakeBuffer(width, height, depth: true));
        if (Rlgl.FramebufferComplete(target.Id))
        {
            return target;
        }

        target.Dispose();
        return null;
    }

    /// <summary>A second picture, in which things are hidden by what was drawn here until now.</summary>
    public RenderTarget Mask()
    {
        if (_samples == 0)
        {
            return _mask ??= new RenderTarget(this);
        }

        _mask ??= new RenderTarget(Width, Height);
        Sampling.Copy(this, _mask, depth: true);
        return _mask;
    }

    public void Bind()
    {
        Rlgl.EnableFramebuffer(Id);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    /// <summary>Copies the picture to one of the same size.</summary>
    public void CopyTo(RenderTarget other) => Sampling.Copy(this, other, depth: false);

    public void Dispose()
    {
        if (IsDisposed)
        {
            return;
        }

        IsDisposed = true;
        _mask?.Dispose();
        if (_sharesDepth)
        {
            Attach(0, FramebufferAttachType.Depth);
        }

        // Takes the depth buffer along.
        Rlgl.UnloadFramebuffer(Id);
        if (_samples == 0)
        {
            Rlgl.UnloadTexture(ColorId);
        }
        else
        {
            Sampling.Free(_samples);
        }
    }

    private void Attach(uint buffer, FramebufferAttachType place) =>
        Rlgl.FramebufferAttach(Id, buffer, place, FramebufferAttachTextureType.Renderbuffer, 0);
}
