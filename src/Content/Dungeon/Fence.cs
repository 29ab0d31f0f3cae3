namespace Quendal.Content;

/// <summary>A low wall from side to side, so far into a piece, with a gap just wide enough for one.</summary>
internal readonly record struct Fence(float Z, float Gap)
{
    public const float Height = 0.9f, Depth = 0.6f;

    private const float HalfGap = 0.7f;

    /// <summary>Along the wall, from its left end.</summary>
    public (float From, float To) Opening => (Gap + RoomBuilder.HalfWidth - HalfGap, Gap + RoomBuilder.HalfWidth + HalfGap);

    public IEnumerable<(float Left, float Right, float Z)> Stretches => [(-RoomBuilder.HalfWidth, Gap - HalfGap, Z), (Gap + HalfGap, RoomBuilder.HalfWidth, Z)];
}
