using System.Numerics;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>Something an image can show: a texture or a drawing that is sharp at every size.</summary>
public abstract class Picture
{
    /// <summary>Its natural size in units of the canvas.</summary>
    public abstract Vector2 Size { get; }

    public static implicit operator Picture(Texture texture) => new TexturePicture(texture);

    /// <summary>The pixels to use for an area of this many pixels on the screen.</summary>
    internal abstract PicturePart At(Atlas atlas, int width, int height);
}

/// <summary>A texture, or a part of it in its pixels.</summary>
internal readonly record struct PicturePart(Texture Texture, Rect? Source);

internal sealed class TexturePicture(Texture texture) : Picture
{
    public override Vector2 Size => new(texture.Width, texture.Height);

    internal override PicturePart At(Atlas atlas, int width, int height) => new(texture, null);
}

/// <summary>A drawing made of outlines, read from an SVG file.</summary>
internal sealed class VectorPicture(SvgDrawing drawing) : Picture
{
    public override Vector2 Size => drawing.Size;

    internal override PicturePart At(Atlas atlas, int width, int height) => atlas.Find(drawing, width, height);
}
