/*
 * Builds a GLSL program from two embedded source files and sends values to its uniforms. The
 * constructor compiles, the indexer gives the locations, Use makes the program current, and the
 * Set methods pass values to those locations. Set is static and knows no program: it reaches
 * whichever one is current, so Use has to come first, as in SceneShader.Begin.
 */
using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>One of the shader programs in the Shaders folder, with its uniforms.</summary>
internal sealed unsafe class Shader : IDisposable
{
    /// <summary>
    /// These are rlgl's own numbers for the types of a uniform, so they cannot be chosen freely.
    /// </summary>
    private const int Real = 0, Vec3 = 2, Vec4 = 3, Whole = 4;

    private readonly uint _program;

    /// <param name="name">The name of its two files, without their extensions.</param>
    /// <param name="defines">Constants the files are built with. With OPENS the second one may call what stands in opening.frag.</param>
    public Shader(string name, params ReadOnlySpan<(string Name, int Value)> defines)
    {
        // GLSL wants the version before anything else, so it opens both sources and the defines
        // follow.
        var (head, opens) = (new StringBuilder("#version 330\n"), false);
        foreach (var (constant, value) in defines)
        {
            head.Append($"#define {constant} {value}\n");
            opens |= constant == "OPENS";
        }
        fixed (byte* vertex = Source(Read($"{name}.vert")), fragment = Source((opens ? Read("opening.frag") : "") + Read($"{name}.frag")))
            _program = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
        // rlgl falls back on its default program when a build fails, so getting that one counts as
        // failure too.
        if (_program == 0 || _program == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException($"The graphics driver does not build the shader \"{name}\"");

        // The zero ends the text for the C function behind rlgl.
        byte[] Source(string code) => Encoding.UTF8.GetBytes($"{head}{code}\0");

        static string Read(string file)
        {
            using var stream = typeof(Shader).Assembly.GetManifestResourceStream(file)!;
            using var reader = new StreamReader(stream);
            return reader.ReadToEnd();
        }
    }

    /// <summary>The location of a uniform; cache it rather than asking each frame.</summary>
    public int this[string setting]
    {
        // Gives -1 for a uniform that the program lacks or does not use; OpenGL ignores values set
        // there.
        get
        {
            fixed (byte* name = Encoding.UTF8.GetBytes(setting + "\0"))
                return Rlgl.GetLocationUniform(_program, (sbyte*)name);
        }
    }

    public void Use() => Rlgl.EnableShader(_program);

    public void Dispose() => Rlgl.UnloadShaderProgram(_program);

    public static void Set(int place, int value) => Rlgl.SetUniform(place, &value, Whole, 1);

    public static void Set(int place, float value) => Rlgl.SetUniform(place, &value, Real, 1);

    public static void Set(int place, Vector3 value) => Rlgl.SetUniform(place, &value, Vec3, 1);

    public static void Set(int place, Vector4 value) => Rlgl.SetUniform(place, &value, Vec4, 1);

    /// <summary>
    /// System.Numerics keeps a translation in the last row, raylib in the last column.
    /// </summary>
    public static void Set(int place, in Matrix4x4 value) => Rlgl.SetUniformMatrix(place, Matrix4x4.Transpose(value));

    public static void Set(int place, ReadOnlySpan<Vector3> values)
    {
        fixed (Vector3* first = values)
            Rlgl.SetUniform(place, first, Vec3, values.Length);
    }

    public static void Set(int place, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values)
            Rlgl.SetUniform(place, first, Vec4, values.Length);
    }
}
