using System.Numerics;

namespace Quendal.Engine;

/// <summary>The colour grading of a place: what shadows gain, what highlights are multiplied with, and the saturation.</summary>
public sealed record ColourTable(Vector3 Shadows, Vector3 Lights, float Saturation = 1)
{
    public static readonly ColourTable Plain = new(Vector3.Zero, Vector3.One);
}
