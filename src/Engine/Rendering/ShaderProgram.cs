/*
 * Builds a graphics program from two files under shaders/ and sets its uniforms. Load takes one
 * made ahead from ShaderStock if it can, and otherwise calls the internal Compile, which compiles
 * both stages with the switches as #define lines and links them. If a stage or the link fails,
 * StandIn supplies another program, so the caller gets an object to draw with either way. The
 * static Set methods write to whichever program is bound, so Use has to come first.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Rendering;

/// <summary>A pair of shader files on the graphics card, with a plain magenta one if they are missing or damaged.</summary>
internal sealed unsafe class ShaderProgram : IDisposable
{
    /// <summary>
    /// A shader file must contain this text exactly, line break included: the defines go in by
    /// replacing it, and GLSL wants them after the version.
    /// </summary>
    private const string Version = "#version 330\n";

    private readonly Dictionary<string, int> _places = [];

    private ShaderProgram(uint id) => Id = id;

    public uint Id { get; }

    /// <param name="switches">Names defined for the preprocessor, so that one file serves several uses.</param>
    public static ShaderProgram Load(Runtime runtime, string vertex, string fragment, params ReadOnlySpan<string> switches) =>
        runtime.Single<ShaderStock>().Take(vertex, fragment, switches) ?? Compile(runtime, vertex, fragment, switches);

    internal static ShaderProgram Compile(Runtime runtime, string vertex, string fragment, ReadOnlySpan<string> switches)
    {
        // "SKIN" and "GLOSS" become "#define SKIN\n#define GLOSS\n".
        var defines = string.Concat(switches.ToArray().Select(s => $"#define {s}\n"));
        var vertexStage = Compile(runtime, vertex, defines, 0x8B31);
        var fragmentStage = Compile(runtime, fragment, defines, 0x8B30);
        var id = vertexStage != 0 && fragmentStage != 0 ? Rlgl.LoadShaderProgram(vertexStage, fragmentStage) : 0;
        if (id == 0)
        {
            // A stage that fails to compile is reported by the private Compile, so here it is just
            // the link.
            if (vertexStage != 0 && fragmentStage != 0)
            {
                Report(runtime, $"The shaders '{vertex}' and '{fragment}', wanted by the renderer, don't work together here");
            }

            id = StandIn(vertexStage, defines);
        }

        return new ShaderProgram(id);
    }

    public int this[string uniform]
    {
        get
        {
            if (!_places.TryGetValue(uniform, out var place))
            {
                var name = Marshal.StringToCoTaskMemUTF8(uniform);
                _places[uniform] = place = Rlgl.GetLocationUniform(Id, (sbyte*)name);
                Marshal.FreeCoTaskMem(name);
            }

            return place;
        }
    }

    public void Use() => Rlgl.EnableShader(Id);

    public static void Set(int place, int value) => Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Int, 1);

    public static void Set(int place, Vector2 value) => Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Vec2, 1);

    public static void Set(int place, Vector3 value) => Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Vec3, 1);

    public static void Set(int place, Vector4 value) => Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Vec4, 1);

    public static void Set(int place, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values)
        {
            // The count is in vectors, not floats.
            Rlgl.SetUniform(place, first, (int)ShaderUniformDataType.Vec4, values.Length);
        }
    }

    /// <summary>Sets an array of vec4 of which shaders take dot products with the point: one for each coordinate.</summary>
    public static void Set(int place, in Matrix4x4 matrix)
    {
        // Numerics multiplies row vectors, so a coordinate is the point's dot product with a
        // column. Transposed, the columns lie one after another in memory: a shift by 5 along x
        // gives (1, 0, 0, 5) as the first vec4.
        var columns = Matrix4x4.Transpose(matrix);
        Rlgl.SetUniform(place, &columns, (int)ShaderUniformDataType.Vec4, 4);
    }

    public void Dispose() => Rlgl.UnloadShaderProgram(Id);

    private static uint Compile(Runtime runtime, string path, string defines, int stage)
    {
        if (runtime.Assets.ReadText("shaders/" + path, "the renderer") is not { } text)
        {
            return 0;
        }

        var id = CompileText(text.Replace(Version, Version + defines), stage);
        if (id == 0)
        {
            Report(runtime, $"The shader 'shaders/{path}', wanted by the renderer, can't be compiled");
        }

        return id;
    }

    // One file serves many uses, and fails in all of them.
    private static void Report(Runtime runtime, string fault)
    {
        // Add returns true just for the first time a text comes in, which keeps the log to one
        // line a fault.
        if (runtime.Single<Faults>().Add(fault))
        {
            runtime.Log.Error(fault);
        }
    }

    private static uint CompileText(string text, int stage)
    {
        var code = Marshal.StringToCoTaskMemUTF8(text);
        var id = Rlgl.CompileShader((sbyte*)code, stage);
        Marshal.FreeCoTaskMem(code);
        return id;
    }

    /// <summary>
    /// Keeps the vertex stage if it compiled, so that things stay in place and merely turn magenta;
    /// without it the library's default shader has to do.
    /// </summary>
    private static uint StandIn(uint vertexStage, string defines)
    {
        var fragment = CompileText(Version + defines + "out vec4 result; void main() { result = vec4(1.0, 0.0, 1.0, 1.0); }", 0x8B30);
        var program = vertexStage == 0 ? 0 : Rlgl.LoadShaderProgram(vertexStage, fragment);
        return program != 0 ? program : Rlgl.GetShaderIdDefault();
    }

    /// <summary>
    /// A type of its own, since Runtime.Single is asked by type.
    /// </summary>
    private sealed class Faults : HashSet<string>;
}
