namespace Quendal.Content;

/// <summary>
/// Builds a piece of a room into static meshes. The far wall lies towards +z; the camera never turns, so what neither it nor the light can see is left out. The
/// same seed gives the same stones.
/// </summary>
internal sealed partial class RoomBuilder
{
    /// <summary>Side of the squares that the mesh is cut into, so that those out of sight can be culled.</summary>
    private const float Square = 4;

    private readonly MeshBuilder _stones = new() { Grain = 0.035f }, _things = new();
    private readonly List<GroundShade.Block> _blocks = [];
    private readonly HashSet<Footprint> _high = [];
    private readonly List<Func<SceneObject>> _objects = [];
    private readonly Dice _dice = new();
    private readonly RoomTheme _theme;

    public RoomBuilder(RoomTheme theme, int seed)
    {
        _theme = theme;
        _dice.Seed(seed);
    }

    /// <summary>From where the place is looked at.</summary>
    public StillView View { get; init; } = StillView.Above;

    /// <summary>The mesh under construction, for callers that add solids of their own.</summary>
    public MeshBuilder Stones => _stones;

    /// <summary>Builds a shape that no other method offers.</summary>
    public RoomBuilder Form(Action<MeshBuilder> build)
    {
        build(_stones);
        return this;
    }

    /// <summary>All that was built. The work is done once, however often the piece is placed.</summary>
    public RoomPiece Build() => new(StillMeshes.Cut(_theme.Lighting.Key, Square, View, _stones, _things), _blocks, _objects, _high);

    private static Vector3 Tone(string hex) => Color.Hex(hex).Rgb;

    private float Between(float min, float max) => _dice.Float(min, max);

    private bool Chance(float share) => _dice.Unit() < share;

    /// <summary>What stands there is as high as whoever takes cover behind it.</summary>
    public void Tower(Footprint cover) => _high.Add(cover);

    /// <summary>Registers a block that darkens the floor around it.</summary>
    public void Block(float x, float z, float halfWidth, float halfDepth, float strength = 1) =>
        _blocks.Add(new GroundShade.Block(new Vector2(x, z), new Vector2(halfWidth, halfDepth), strength));
}
