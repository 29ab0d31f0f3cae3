using System.Runtime.InteropServices;

namespace Quendal.Engine.Desktop;

/// <summary>A corner of a picture. The mask goes with it, so that a mask ends no batch.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
internal struct CanvasVertex
{
    public float X, Y, U, V;

    /// <summary>Multiplied with its opacity.</summary>
    public uint Colour;

    public short ClipLeft, ClipBottom, ClipRight, ClipTop, Softness, Grey;
}
