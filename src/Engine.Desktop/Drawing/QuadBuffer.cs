using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>A vertex buffer for quads that are written anew each frame.</summary>
internal static unsafe class QuadBuffer
{
    /// <summary>As many quads as 16-bit indices can address.</summary>
    public const int Most = 16000;

    /// <summary>The vertex array stays bound, so that the caller can describe its attributes.</summary>
    public static (uint Array, uint Vertices) Load(int cornerSize)
    {
        var indices = new ushort[Most * 6];
        for (var i = 0; i < Most; i++)
            for (var k = 0; k < 6; k++)
                indices[i * 6 + k] = (ushort)(i * 4 + (k < 3 ? k : k == 3 ? 0 : k - 2));
        var array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        var vertices = Rlgl.LoadVertexBuffer(null, Most * 4 * cornerSize, true);
        fixed (ushort* first = indices)
            Rlgl.LoadVertexBufferElement(first, indices.Length * sizeof(ushort), false);
        return (array, vertices);
    }
}
