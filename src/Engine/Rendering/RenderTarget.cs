using Raylib_cs;

namespace Engine.Rendering;

/// <summary>A place on the graphics card to draw into instead of the window.</summary>
internal sealed unsafe class RenderTarget : IDisposable
{
    private readonly uint _depth;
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
            Rlgl.FramebufferAttach(Id, _depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        }
    }

    private RenderTarget(RenderTarget before)
        : this(before.Width, before.Height, depth: false)
    {
        _sharesDepth = true;
        Rlgl.FramebufferAttach(Id, before._depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
    }

    public uint Id { get; }

    public uint ColorId { get; }

    /// <summary>A second picture in which things are hidden by what was drawn here.</summary>
    public RenderTarget Mask => _mask ??= new RenderTarget(this);

    public int Width { get; }

    public int Height { get; }

    public bool IsDisposed { get; private set; }

    public void Bind()
    {
        Rlgl.EnableFramebuffer(Id);
        Rlgl.Viewport(0, 0, Width, Height);
    }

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
            Rlgl.FramebufferAttach(Id, 0, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        }

        // Takes the depth buffer along.
        Rlgl.UnloadFramebuffer(Id);
        Rlgl.UnloadTexture(ColorId);
    }
}
