namespace Engine.Rendering;

/// <summary>A picture that cameras draw into, to be shown in the interface or on a surface.</summary>
public sealed class RenderTexture(int width, int height) : Texture(width, height, TextureFormat.Rgba, null)
{
    private RenderTarget? _target;

    /// <summary>Flat shapes over what the cameras see, such as the screen of a tablet; null for none.</summary>
    public DrawList? Overlay { get; set; }

    internal RenderTarget Canvas(CardStore card)
    {
        if (_target is not { IsDisposed: false })
        {
            _target = new RenderTarget(Width, Height);
            card.Keep(this, _target);
        }

        return _target;
    }
}
