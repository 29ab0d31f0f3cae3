using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>Describes to the graphics card what the vertices of the buffer hold that was loaded last.</summary>
internal static unsafe class VertexLayout
{
    public const int SignedByte = 0x1400, UnsignedByte = 0x1401, Short = 0x1402, Float = 0x1406;

    /// <param name="place">The location in the shader.</param>
    /// <param name="offset">Bytes from the start of the vertex.</param>
    /// <param name="isShare">Whole numbers reach the shader as shares of the largest one.</param>
    public static void Add<TVertex>(uint place, int count, int type, int offset, bool isShare = false) where TVertex : unmanaged
    {
        Rlgl.SetVertexAttribute(place, count, type, isShare, sizeof(TVertex), offset);
        Rlgl.EnableVertexAttribute(place);
    }
}
