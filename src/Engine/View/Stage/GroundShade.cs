using System.Numerics;

namespace Quendal.Engine;

/// <summary>Soft darkness on the floor beside whatever stands there: a small picture of the room from above. It grounds a room more than any other light.</summary>
public sealed class GroundShade
{
    /// <summary>Pixels along each side.</summary>
    internal const int Side = 128;

    private const float Reach = 1.5f;

    /// <param name="min">The room's corner with the smallest x and z.</param>
    /// <param name="blocks">What darkens the floor.</param>
    public GroundShade(Vector2 min, Vector2 max, IReadOnlyList<Block> blocks)
    {
        Min = min - new Vector2(Reach);
        Size = max - min + new Vector2(2 * Reach);
        for (var y = 0; y < Side; y++)
            for (var x = 0; x < Side; x++)
                Light[y * Side + x] = LightAt(Min + (new Vector2(x, y) + new Vector2(0.5f)) / Side * Size, blocks);
    }

    internal Vector2 Min { get; }

    internal Vector2 Size { get; }

    internal byte[] Light { get; } = new byte[Side * Side];

    internal object? Loaded { get; set; }

    private static byte LightAt(Vector2 point, IReadOnlyList<Block> blocks)
    {
        var darkest = 0f;
        foreach (var block in blocks)
        {
            var away = Vector2.Max(Vector2.Zero, Vector2.Abs(point - block.Centre) - block.Half).Length();
            if (away < Reach)
                darkest = Math.Max(darkest, block.Strength * 0.62f * (1 - away / Reach) * (1 - away / Reach));
        }
        return Vertex.Whole(1 - darkest);
    }

    /// <summary>Something that stands on the floor, seen from above.</summary>
    public readonly record struct Block(Vector2 Centre, Vector2 Half, float Strength = 1);
}
