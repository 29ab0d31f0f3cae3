namespace Quendal.Content;

/// <summary>A low wall from side to side, so far into a piece, with a gap in it.</summary>
internal readonly record struct Fence(float Z, float Gap, float Width = 1.4f)
{
    public const float Height = 0.9f, Depth = 0.6f;

    /// <summary>Along the wall, from its left end.</summary>
    public (float From, float To) Opening => (Gap + RoomBuilder.HalfWidth - Width / 2, Gap + RoomBuilder.HalfWidth + Width / 2);

    public IEnumerable<(float Left, float Right, float Z)> Stretches =>
        [(-RoomBuilder.HalfWidth, Gap - Width / 2, Z), (Gap + Width / 2, RoomBuilder.HalfWidth, Z)];
}
