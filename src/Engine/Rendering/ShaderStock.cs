namespace Engine.Rendering;

/// <summary>
/// Shaders made ahead, one a frame behind a loading picture: a driver may take the time of several frames for each, and the
/// first sight of some comes in the midst of a race. One that is missing here is made when it is first used.
/// </summary>
internal sealed class ShaderStock : IDisposable
{
    private static readonly string[] World =
    [
        "BAKED", "BAKED SHADOW", "BAKED LEAF SHADOW", "BAKED LEAF", "BAKED PICTURE", "BAKED PICTURE SHADOW", "BAKED WINDOW", "BAKED WINDOW SHADOW", "BAKED GLOW",
        "BAKED GLOW SHADOW", "BAKED WATER", "BAKED GLASS", "BAKED GLOSS", "BAKED SHADOW GLOSS", "BAKED GOLD", "BAKED SHADOW GOLD", "BAKED LAMP", "BAKED SHADOW LAMP",
        "", "SKIN", "GLOSS", "GOLD", "GLOW", "GLASS", "LAMP", "WATER", "LEAF", "SKIN GLOSS", "SKIN GOLD", "SKIN GLOW",
        "STYLE", "SKIN STYLE", "STYLE GLOW", "STYLE GLOSS", "SKIN STYLE GLOSS", "SKIN STYLE GOLD", "SKIN STYLE GLOW",
    ];

    private static readonly (string Vertex, string Fragment, string Switches)[] Expected =
    [
        ("screen.vert", "sky.frag", ""), ("screen.vert", "sky.frag", "NIGHT"), ("screen.vert", "sky.frag", "MOONS"),
        ("spark.vert", "spark.frag", ""), ("flat.vert", "flat.frag", "WORLD"), ("shadow.vert", "shadow.frag", ""), ("shadow.vert", "shadow.frag", "SKIN"),
        ("screen.vert", "soften.frag", ""), ("screen.vert", "outline.frag", ""), ("screen.vert", "bloom.frag", ""),
        ("screen.vert", "finish.frag", "SMOOTH BLOOM SAME"), ("screen.vert", "finish.frag", "SMOOTH BLOOM WOBBLE SAME"),
        ("silhouette.vert", "silhouette.frag", ""), ("silhouette.vert", "silhouette.frag", "SKIN"), ("silhouette.vert", "silhouette.frag", "BAKED"),
        .. World.Select(switches => ("world.vert", "world.frag", switches)),
    ];

    // Null for one that somebody has in use.
    private readonly Dictionary<(string Vertex, string Fragment, string Switches), ShaderProgram?> _made = [];
    private int _next;

    /// <summary>Makes the next that nobody has used yet.</summary>
    public void PrepareOne(Runtime runtime)
    {
        while (_next < Expected.Length)
        {
            var shader = Expected[_next++];
            if (!_made.ContainsKey(shader))
            {
                _made[shader] = ShaderProgram.Compile(runtime, shader.Vertex, shader.Fragment, shader.Switches.Split(' ', StringSplitOptions.RemoveEmptyEntries));
                return;
            }
        }
    }

    /// <summary>Hands over the shader if it is ready; from then on it is the caller's.</summary>
    public ShaderProgram? Take(string vertex, string fragment, ReadOnlySpan<string> switches)
    {
        var shader = (vertex, fragment, string.Join(' ', switches));
        var ready = _made.GetValueOrDefault(shader);
        _made[shader] = null;
        return ready;
    }

    public void Dispose()
    {
        foreach (var shader in _made.Values)
        {
            shader?.Dispose();
        }

        _made.Clear();
    }
}
