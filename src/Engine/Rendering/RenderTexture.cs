namespace Engine.Rendering;

/// <summary>A picture that cameras draw into, to be shown in the interface or on a surface.</summary>
public sealed class RenderTexture(int width, int height) : Texture(width, height, TextureFormat.Rgba, null)
{
    /// <summary>Flat shapes over what the cameras see, such as the screen of a tablet; null for none.</summary>
    public DrawList? Overlay { get; set; }

    internal RenderTarget? Canvas { get; set; }
}
