using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// A piece of a dungeon room: dressed stone, floor to walk on, walls that stop shots, and whatever lives in it. It begins at its own place and
/// reaches <see cref="Length"/> metres towards the far wall. The stone is cut when the piece is first needed, and shared after that.
/// </summary>
internal sealed class ChunkDesign
{
    /// <summary>Stone stops shots, but throws those back that can bounce.</summary>
    public const int WallLayer = GameLayers.Mirror;

    private const float Thickness = 1, Height = 3, HalfDoor = 1;

    private RoomPiece? piece;

    public required string Name { get; init; }

    public required RoomTheme Theme { get; init; }

    /// <summary>A multiple of the floor's slabs, 0.8 m.</summary>
    public required float Length { get; init; }

    public int Seed { get; init; }

    public RoomEnd Near { get; init; } = RoomEnd.Open;

    public RoomEnd Far { get; init; } = RoomEnd.Open;

    /// <summary>Things that only stand there; nobody walks through those that shade the floor.</summary>
    public RoomProp[] Props { get; init; } = [];

    /// <summary>Low walls across the piece, each with one gap.</summary>
    public Fence[] Fences { get; init; } = [];

    /// <summary>Where nobody walks because of what <see cref="Dress"/> put there: squares of 1.2 m.</summary>
    public Vector2[] Blocks { get; init; } = [];

    /// <summary>Torches, braziers, grass.</summary>
    public Action<RoomBuilder>? Dress { get; init; }

    /// <summary>Made anew with each room.</summary>
    public Func<IEnumerable<SceneObject>> Things { get; init; } = () => [];

    public static implicit operator AssetRef<Template>(ChunkDesign design) => design.ToTemplate();

    public Template ToTemplate() => new(Name, () =>
    {
        var next = new SceneObject { Name = "Next", Position = new Vector3(0, 0, Length) };
        var chunk = (piece ??= BuildPiece()).Place(Name);
        chunk.Components.Add(new MapChunk { NextChunkSpawnPoint = next });
        chunk.Children.Add([next, Floor(), .. Walls(), .. Barriers(), .. Things()]);
        return chunk;
    });

    private RoomPiece BuildPiece()
    {
        var builder = new RoomBuilder(Theme, Seed).Frame(0, Length, Near, Far);
        foreach (var fence in Fences)
            builder.Wall(new Vector2(-RoomBuilder.HalfWidth, fence.Z), new Vector2(RoomBuilder.HalfWidth, fence.Z), Fence.Height, Fence.Depth, fence.Opening);
        Dress?.Invoke(builder);
        foreach (var prop in Props)
            builder.Put(prop.Figure, prop.X, prop.Z, prop.Yaw, prop.Scale, prop.Foot, prop.Y);
        return builder.Build();
    }

    /// <summary>Reaches under the walls, and into the doorways.</summary>
    private SceneObject Floor() => new()
    {
        Name = "Floor",
        Position = new Vector3(0, 0, Length / 2),
        Components = { new Surface { Size = new Vector2(2 * (RoomBuilder.HalfWidth + Thickness), Length + 2 * Thickness) } },
    };

    private IEnumerable<SceneObject> Walls()
    {
        const float Side = RoomBuilder.HalfWidth + Thickness / 2;
        yield return Wall(-Side, Length / 2, Thickness, Length);
        yield return Wall(Side, Length / 2, Thickness, Length);
        if (Near != RoomEnd.Open)
            yield return Wall(0, -Thickness / 2, 2 * Side, Thickness);
        if (Far == RoomEnd.Open)
            yield break;

        var from = -Side;
        foreach (var door in RoomBuilder.DoorPlaces(Far).ToArray())
        {
            yield return Stretch(from, door - HalfDoor);
            from = door + HalfDoor;
        }

        yield return Stretch(from, Side);

        SceneObject Stretch(float left, float right) => Wall((left + right) / 2, Length + Thickness / 2, right - left, Thickness);
    }

    private static SceneObject Wall(float x, float z, float width, float depth) => Solid("Wall", x, z, width, depth, Height);

    private IEnumerable<SceneObject> Barriers()
    {
        foreach (var prop in Props.Where(prop => prop.Foot > 0))
            yield return Solid(prop.Figure.Name, prop.X, prop.Z, prop.Foot * 2, prop.Foot * 2, 1.2f);
        foreach (var block in Blocks)
            yield return Solid("Pillar", block.X, block.Y, 1.2f, 1.2f, Height);
        foreach (var (left, right, z) in Fences.SelectMany(fence => fence.Stretches))
            yield return Solid("Fence", (left + right) / 2, z + Fence.Depth / 2, right - left, Fence.Depth, 1.2f);
    }

    private static SceneObject Solid(string name, float x, float z, float width, float depth, float height) => new()
    {
        Name = name,
        Layer = WallLayer,
        Position = new Vector3(x, height / 2, z),
        Components = { new BoxCollider { Size = new Vector3(width, height, depth) }, new Obstacle() },
    };
}
