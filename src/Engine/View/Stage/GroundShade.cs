using System.Numerics;

namespace Quendal.Engine;

/// <summary>Ambient occlusion on the floor: a small top-down texture that darkens it beside all static things.</summary>
public sealed class GroundShade
{
    /// <summary>Pixels along each side.</summary>
    internal const int Side = 128;

    private const float Reach = 1.5f;

    private readonly List<Block> _blocks = [];

    /// <summary>Shares of the light, row by row.</summary>
    internal float[] Light { get; } = new float[Side * Side];

    internal Vector2 Min { get; private set; }

    internal Vector2 Size { get; private set; } = Vector2.One;

    /// <summary>The <see cref="Stage.StillVersion"/> it shows.</summary>
    internal int Version { get; private set; } = -1;

    /// <summary>Paints it anew when static things came or went. True when it did.</summary>
    internal bool Update()
    {
        if (Version == Stage.StillVersion)
            return false;
        Version = Stage.StillVersion;
        _blocks.Clear();
        for (var i = 0; i < Stage.Bodies.Count; i++)
            if (Stage.Bodies[i] is StillMesh { Blocks.Count: > 0 } mesh)
                foreach (var block in mesh.Blocks)
                    _blocks.Add(Placed(block, mesh.Object));
        Paint();
        return true;
    }

    private static Block Placed(Block block, SceneObject on)
    {
        var centre = on.ToWorld(new Vector3(block.Centre.X, 0, block.Centre.Y));
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(on.Yaw));
        var half = new Vector2(
            MathF.Abs(cos) * block.Half.X + MathF.Abs(sin) * block.Half.Y,
            MathF.Abs(sin) * block.Half.X + MathF.Abs(cos) * block.Half.Y);
        return new Block(new Vector2(centre.X, centre.Z), half, block.Strength);
    }

    private void Paint()
    {
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var block in _blocks)
            (min, max) = (Vector2.Min(min, block.Centre - block.Half), Vector2.Max(max, block.Centre + block.Half));
        if (_blocks.Count == 0)
            (min, max) = (Vector2.Zero, Vector2.One);
        Min = min - new Vector2(Reach);
        Size = max - min + new Vector2(2 * Reach);

        // each block darkens only the pixels it reaches
        Array.Fill(Light, 1);
        var pixel = Size / Side;
        foreach (var block in _blocks)
        {
            var (from, to) = ((block.Centre - block.Half - new Vector2(Reach) - Min) / pixel, (block.Centre + block.Half + new Vector2(Reach) - Min) / pixel);
            for (var y = Math.Max(0, (int)from.Y); y < Math.Min(Side, (int)to.Y + 1); y++)
            {
                for (var x = Math.Max(0, (int)from.X); x < Math.Min(Side, (int)to.X + 1); x++)
                {
                    var point = Min + new Vector2(x + 0.5f, y + 0.5f) * pixel;
                    var away = 1 - Vector2.Max(Vector2.Zero, Vector2.Abs(point - block.Centre) - block.Half).Length() / Reach;
                    ref var light = ref Light[y * Side + x];
                    if (away > 0)
                        light = Math.Min(light, 1 - block.Strength * 0.62f * away * away);
                }
            }
        }
    }

    /// <summary>Something that stands on the floor, seen from above.</summary>
    public readonly record struct Block(Vector2 Centre, Vector2 Half, float Strength = 1);
}
