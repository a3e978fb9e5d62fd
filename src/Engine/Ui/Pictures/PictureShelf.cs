using Engine.Rendering;

namespace Engine.Ui;

/// <summary>Pictures by their path below the assets, each read once.</summary>
public sealed class PictureShelf(Runtime runtime)
{
    /// <summary>Where texts find the drawings that stand in them.</summary>
    public string IconFolder { get; set; } = "ui/icons";

    /// <summary>A drawing (.svg) or a texture (.png, .jpg); a checkered stand-in after a log entry if it can't be read.</summary>
    public Picture Get(string path, string wantedBy = "the screen") =>
        runtime.Assets.Keep<Picture>(path, p => Read(p, wantedBy))!;

    /// <summary>Paths of all pictures in a folder.</summary>
    public IReadOnlyList<string> List(string folder) =>
        [.. runtime.Assets.List(folder, "").Where(p => p.EndsWith(".jpg", StringComparison.Ordinal) || p.EndsWith(".png", StringComparison.Ordinal))];

    private Picture Read(string path, string wantedBy)
    {
        if (!path.EndsWith(".svg", StringComparison.Ordinal))
        {
            return Texture.Load(runtime, path, wantedBy);
        }

        try
        {
            if (runtime.Assets.ReadText(path, wantedBy) is { } svg)
            {
                return new VectorPicture(SvgDrawing.Parse(svg));
            }
        }
        catch (FormatException error)
        {
            runtime.Log.Error($"The drawing '{path}', wanted by {wantedBy}, can't be used: {error.Message}");
        }

        return Texture.Checkers();
    }
}
