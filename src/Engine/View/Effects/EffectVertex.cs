using System.Numerics;
using System.Runtime.InteropServices;

namespace Quendal.Engine;

/// <summary>Corner of a flat effect: place, place in the sheet, and colour already multiplied with its opacity.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
internal struct EffectVertex
{
    public Vector3 Position;
    public Vector2 Sheet;
    public byte Red, Green, Blue, Alpha;
}
