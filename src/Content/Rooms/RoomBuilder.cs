namespace Quendal.Content;

/// <summary>
/// Builds a piece of a room into static meshes. The far wall lies towards +z; the camera never turns, so what neither it nor the light can see is left out. The
/// same seed gives the same stones.
/// </summary>
internal sealed partial class RoomBuilder
{
    /// <summary>Side of the squares that the mesh is cut into, so that those out of sight can be culled.</summary>
    private const float Square = 4;

    private readonly MeshBuilder stones = new() { Grain = 0.035f }, things = new();
    private readonly List<GroundShade.Block> blocks = [];
    private readonly List<Func<SceneObject>> objects = [];
    private readonly Dice dice = new();
    private readonly RoomTheme theme;

    public RoomBuilder(RoomTheme theme, int seed)
    {
        this.theme = theme;
        dice.Seed(seed);
    }

    /// <summary>False for a place that is seen from ground level.</summary>
    public bool IsSeenFromAbove { get; init; } = true;

    /// <summary>The mesh under construction, for callers that add solids of their own.</summary>
    public MeshBuilder Stones => stones;

    /// <summary>Builds a shape that no other method offers.</summary>
    public RoomBuilder Form(Action<MeshBuilder> build)
    {
        build(stones);
        return this;
    }

    /// <summary>All that was built. The work is done once, however often the piece is placed.</summary>
    public RoomPiece Build() => new([.. StillMeshes.Cut(theme.Lighting.Key, Square, IsSeenFromAbove, stones, things)], blocks, objects);

    private static Vector3 Tone(string hex) => Color.Hex(hex).Rgb;

    private float Between(float min, float max) => dice.Float(min, max);

    private bool Chance(float share) => dice.Unit() < share;

    /// <summary>Registers a block that darkens the floor around it.</summary>
    public void Block(float x, float z, float halfWidth, float halfDepth, float strength = 1) =>
        blocks.Add(new GroundShade.Block(new Vector2(x, z), new Vector2(halfWidth, halfDepth), strength));
}
