using System.Numerics;
using System.Runtime.InteropServices;

namespace Quendal.Engine;

/// <summary>One vertex, 24 bytes, exactly as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public struct Vertex
{
    public Vector3 Position;
    public sbyte NormalX, NormalY, NormalZ, Gloss;

    /// <summary>Colour; <see cref="Matte"/> 255 is lit, 0 shines by itself.</summary>
    public byte Red, Green, Blue, Matte;

    /// <summary>Which part of its figure the vertex moves with.</summary>
    public byte Part;

    private readonly byte _spare0, _spare1, _spare2;

    public Vector3 Normal
    {
        readonly get => new Vector3(NormalX, NormalY, NormalZ) / 127f;
        set => (NormalX, NormalY, NormalZ) = (Signed(value.X), Signed(value.Y), Signed(value.Z));
    }

    public Vector3 Colour
    {
        readonly get => new Vector3(Red, Green, Blue) / 255f;
        set => (Red, Green, Blue) = (Whole(value.X), Whole(value.Y), Whole(value.Z));
    }

    internal static byte Whole(float share) => (byte)Math.Clamp(share * 255f + 0.5f, 0, 255);

    internal static sbyte Signed(float share) => (sbyte)Math.Clamp(share * 127f, -127, 127);
}
