using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>A piece of a dungeon room made from its plan: looks, floor, walls that stop shots, and pits that stop only feet.</summary>
internal sealed class PlannedChunk(string name, Plan plan, RoomTheme theme, int seed)
{
    /// <summary>Stone stops shots, but throws those back that can bounce.</summary>
    public const int WallLayer = GameLayers.Mirror;

    /// <summary>What a tall window shows beside the hero, less a margin: the camera follows sideways for the rest of the floor.</summary>
    private const float AlwaysSeen = 11.2f;

    private const float Height = 3, HalfDoor = 1, BossZoom = 27.5f;

    private RoomPiece? piece;

    /// <summary>Made anew with each room.</summary>
    public Func<PlannedChunk, IEnumerable<SceneObject>> Things { get; init; } = _ => [];

    public float Length => plan.Length;

    private bool IsRound => theme.Outside is Surroundings.Forest or Surroundings.Rocks;

    private Footprint[] Walls => field ??= [.. plan.Footprints('#', IsRound), .. plan.Footprints('o', round: true), .. plan.Find('L')
        .Select(at => new Footprint(at, at, 0.35f)), .. Ends()];

    private Footprint[] Pits => field ??= [.. plan.Footprints('~', IsRound)];

    public static implicit operator AssetRef<Template>(PlannedChunk design) => design.ToTemplate();

    /// <summary>Of a sign, moved clear of edges; with a spread, two for each.</summary>
    public IEnumerable<Vector2> Places(char sign, float spread = 0) =>
        plan.Find(sign).SelectMany(at => spread == 0 ? [at] : (Vector2[])[at - new Vector2(spread, 0.2f), at + new Vector2(spread, 0.2f)]).Select(Clear);

    private Template ToTemplate() => new(name, () =>
    {
        var next = new SceneObject { Name = "Next", Position = new Vector3(0, 0, Length) };
        var floor = new SceneObject
        {
            Name = "Floor",
            Position = new Vector3(0, 0, Length / 2),
            Components = { new Surface { Size = new Vector2((2 * Plan.Side + 2) * Plan.Cell, Length + 2) } },
        };
        var chunk = (piece ??= Paint().Build()).Place(name);
        chunk.Components.Add(new MapChunk { NextChunkSpawnPoint = next });
        if (plan.IsGround)
            chunk.Components.Add(new CameraConstraintsData { Width = plan.Width - AlwaysSeen, ZoomWidth = plan.Width - AlwaysSeen });
        if (plan.Find('B').Any())
            chunk.Components.Add(new CameraZoomData { Zoom = BossZoom });
        chunk.Children.Add([next, floor, .. Walls.Select(wall => Solid("Wall", wall, Height / 2)), .. Pits.Select(pit => Solid("Pit", pit, -Height))]);
        chunk.Children.Add(Backstops());
        chunk.Children.Add(Places('x').Select((at, i) => i % 2 == 0 ? Breakables.Crate(at.X, at.Y, 165 + 20 * i) : Breakables.Barrel(at.X, at.Y)));
        chunk.Children.Add([.. Places('C').Select(at => Chests.Place(at.X, at.Y, Chests.Anywhere)), .. Things(this)]);
        return chunk;
    });

    private Land Paint() => theme.Outside switch
    {
        Surroundings.Forest => new ForestLand(plan, theme, seed),
        Surroundings.Rocks => new MineLand(plan, theme, seed),
        _ => new CastleLand(plan, theme, seed),
    };

    /// <summary>The ground knows no height, so a collider that lies below the floor stops feet and nothing else.</summary>
    private static SceneObject Solid(string name, Footprint footprint, float y, int layer = WallLayer) => new()
    {
        Name = name,
        Layer = layer,
        Position = new Vector3(footprint.Middle.X, y, footprint.Middle.Y),
        Rotation = Turn.ByYaw(footprint.Yaw),
        Components =
        {
            footprint.Length == 0
                ? new CapsuleCollider { Radius = footprint.Radius, Height = Height + 2 * footprint.Radius }
                : new BoxCollider { Size = new Vector3(2 * footprint.Radius, Height, footprint.Length) },
            new Obstacle(),
        },
    };

    /// <summary>A shot flies until it meets something, also over open water.</summary>
    private IEnumerable<SceneObject> Backstops() => ((float[])[-1, 1])
        .Select(side => side * (Plan.Side + 1.5f) * Plan.Cell)
        .Select(x => Solid("Backstop", new Footprint(new(x, 0), new(x, Length), 0.5f), Height / 2, GameLayers.Wall));

    private IEnumerable<Footprint> Ends()
    {
        const float Side = (Plan.Side + 1) * Plan.Cell;
        if (plan.Near != RoomEnd.Open)
            yield return new Footprint(new(-Side, -0.5f), new(Side, -0.5f), 0.5f);
        if (plan.Far == RoomEnd.Open)
            yield break;
        float[] ends = [-Side, .. RoomBuilder.DoorPlaces(plan.Far).ToArray().SelectMany(door => (float[])[door - HalfDoor, door + HalfDoor]), Side];
        for (var i = 0; i < ends.Length; i += 2)
            yield return new Footprint(new(ends[i], Length + 0.5f), new(ends[i + 1], Length + 0.5f), 0.5f);
    }

    private Vector2 Clear(Vector2 at)
    {
        const float Room = 0.65f, Step = 0.1f;
        for (var i = 0; i < 12 && Free(at) < Room; i++)
            at = Enumerable.Range(0, 8).Select(way => at + Vector2.Transform(new Vector2(Step, 0), Matrix3x2.CreateRotation(way * MathF.PI / 4))).MaxBy(Free);
        return at;

        float Free(Vector2 point) => Math.Min(Footprint.Distance(Walls, point), Footprint.Distance(Pits, point));
    }
}
