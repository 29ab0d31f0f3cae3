using System.Numerics;
using System.Runtime.InteropServices;

namespace Quendal.Engine;

/// <summary>A vertex of a flat effect: position, texture coordinates in the sheet, and premultiplied colour.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
internal struct EffectVertex
{
    public Vector3 Position;
    public Vector2 Sheet;
    public byte Red, Green, Blue, Alpha;
}
