using System.Numerics;

namespace Quendal.Engine;

/// <summary>How a place turns its colours: what shadows gain, what light is multiplied with, and how strong all colours are.</summary>
public sealed record ColourTable(Vector3 Shadows, Vector3 Lights, float Saturation = 1)
{
    public static readonly ColourTable Plain = new(Vector3.Zero, Vector3.One);
}
