using System.Runtime.InteropServices;

namespace Quendal.Engine.Desktop;

/// <summary>A vertex of the interface. It carries its clip rectangle, so that a mask does not break the batch.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
internal struct CanvasVertex
{
    public float X, Y, U, V;

    /// <summary>Premultiplied by its opacity.</summary>
    public uint Colour;

    public short ClipLeft, ClipBottom, ClipRight, ClipTop, Softness, Grey;
}
