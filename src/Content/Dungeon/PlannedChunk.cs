using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>A piece of a dungeon room made from its plan: looks, floor, walls that stop shots, and pits that stop only feet.</summary>
internal sealed class PlannedChunk(string name, Plan plan, Palette palette, int seed)
{
    /// <summary>Walls stop shots, but reflect those that can bounce.</summary>
    public const int WallLayer = GameLayers.Mirror;

    /// <summary>What a tall window shows beside the hero, less a margin: the camera follows sideways for the rest of the floor.</summary>
    private const float AlwaysSeen = 14.4f;

    private const float Height = 3, BossZoom = 27.5f;

    /// <summary>How far behind the line that stops feet a row of stones ends, in metres.</summary>
    private const float Ragged = 0.15f;

    private const float Side = (Plan.Side + 1) * Plan.Cell;

    /// <summary>What is being built for the next room, by the places where each piece will be found.</summary>
    private static readonly Dictionary<WeakReference<RoomPiece>, HeadStart<RoomPiece>> Begun = [];

    /// <summary>Cached weakly, so that only placed copies keep it alive: the meshes of all dungeons together take hundreds of megabytes.</summary>
    private WeakReference<RoomPiece> _built = new(null!);

    /// <summary>The pieces behind it that were asked for, by those that would be there without it.</summary>
    private readonly Dictionary<PlannedChunk, PlannedChunk> _behind = [];

    /// <summary>Hears of each piece that was built. Whoever keeps it spares the next room on that ground the work.</summary>
    internal static Action<RoomPiece>? Built { get; set; }

    /// <summary>What stands in it besides what its plan brings; made anew with each room.</summary>
    public Func<PlannedChunk, IEnumerable<SceneObject>> Things { get; init; } = _ => [];

    /// <summary>Its traps cost no health: points in an activity, and in the first dungeon nothing.</summary>
    public bool HasHarmlessTraps { get; init; }

    public string Name => name;

    public Plan Plan => plan;

    /// <summary>What a player sees of it first: what kind of place it is, its colours, its outline, and what stands beside it.</summary>
    public IReadOnlyList<object> Looks => [palette.Style, palette, plan.Course, .. plan.Landmarks.Take(1).Select(landmark => landmark.Figure().Name)];

    public float Length => plan.Length;

    /// <summary>So much farther the camera goes where doors stand to a side: their signs would lie under the displays in the corners of the picture.</summary>
    private float BehindDoors => plan.Far is RoomEnd.DoorsApart or RoomEnd.DoorsLeft or RoomEnd.DoorsRight ? 1.2f : 0;

    public RoomPiece Piece
    {
        get
        {
            if (_built.TryGetTarget(out var piece))
                return piece;
            _built.SetTarget(piece = Begun.Remove(_built, out var begun) ? begun.Take() : Lay());
            Built?.Invoke(piece);
            return piece;
        }
    }

    /// <summary>They stop feet and shots alike.</summary>
    private Footprint[] Walls => field ??= [.. Covers, .. plan.Find(Signs.Sweeper).Select(at => new Footprint(at, at, 0.5f)), .. Ends()];

    private IEnumerable<Footprint> Covers => plan.Footprints(Signs.Cover, round: true);

    /// <summary>What stops shots beside the floor, no farther out than it is seen: feet are stopped before it.</summary>
    private IEnumerable<Footprint> Edges => plan.Footprints(Signs.Wall, palette.IsRound)
        .Select(wall => palette.IsRound ? wall with { Radius = wall.Radius - Ragged } : wall);

    /// <summary>They also stop the lightning that flies through everything else: they stand in the middle of a fight, and cover both sides.</summary>
    private Footprint[] GreatLamps => field ??= [.. plan.Find(Signs.GreatLamp).Select(at => new Footprint(at, at, GreatLamp.Radius))];

    /// <summary>Water and chasms: whoever has wings crosses them.</summary>
    private Footprint[] Deeps => field ??= [.. plan.Footprints(Signs.Pit, palette.IsRound)];

    /// <summary>What stops only feet. A lamp post is too thin to be taken for cover.</summary>
    private Footprint[] Pits => field ??=
    [
        .. plan.Footprints(Signs.Wall, palette.IsRound).Select(wall => palette.HasRails ? Railed(wall) : wall),
        .. Deeps, .. plan.Footprints(Signs.Table, round: true),
        .. plan.Find(Signs.Lamp).Concat(plan.Find(Signs.Fire)).Select(at => new Footprint(at, at, 0.35f)), .. NearEdge(),
    ];

    public static implicit operator AssetRef<Template>(PlannedChunk design) => new PlannedTemplate(design);

    /// <summary>The same piece, with the same stones, around other things.</summary>
    public PlannedChunk Around(string other, Func<IEnumerable<SceneObject>> things) =>
        new(other, plan, palette, seed) { _built = _built, Things = _ => things() };

    /// <summary>That piece for the way from here to the doors: it has the colours of this one, and something of what stands beside it.</summary>
    public PlannedChunk Behind(PlannedChunk step)
    {
        if (!_behind.TryGetValue(step, out var found))
            _behind[step] = found = step.Following(palette, step.Plan.Beside(plan.Landmarks));
        return found;
    }

    /// <summary>Begins on spare processors to build the meshes that nobody has. What was begun before and is not needed now is dropped.</summary>
    public static void GetAhead(IEnumerable<PlannedChunk> next)
    {
        Begun.Clear();
        foreach (var piece in next)
        {
            if (piece._built.TryGetTarget(out _) || Begun.ContainsKey(piece._built))
                continue;
            var start = Begun[piece._built] = new HeadStart<RoomPiece>(piece.Lay);
            start.Begin();
        }
    }

    /// <summary>Builds its meshes now, if nobody has, and keeps them for as long as that object exists.</summary>
    public void Prepare(SceneObject user) => Piece.StayWith(user);

    /// <summary>The places of a sign, moved clear of walls and pits.</summary>
    public IEnumerable<Vector2> Places(char sign) => plan.Find(sign).Select(Clear);

    /// <summary>
    /// Two more places around each of a sign, clear of walls, of those taken and of each other, and where there is a choice away from the hero's
    /// entrance. None lies in the two near rows, nor at the far end, where a challenge has its chests, nor in one of those traps if there is another place.
    /// </summary>
    public List<Vector2> PlacesAround(char sign, IEnumerable<Vector2> taken, IReadOnlyCollection<Vector2> traps)
    {
        const float Enough = 1.3f, Standing = 0.9f, Struck = 1.9f;
        float[] rings = [1.4f, 2.2f, 2.8f];
        List<Vector2> others = [.. taken], found = [];
        foreach (var at in Places(sign).SelectMany(at => (Vector2[])[at, at]))
        {
            var choices = rings.SelectMany(ring => Around(at, ring).OrderBy(place => place.Y < at.Y - 0.01f));
            found.Add(Clear(choices.Where(place => place.Y > 2 * Plan.Cell && place.Y < Length - Enough).MaxBy(place => Math.Min(Room(place), Enough))));
        }
        return found;

        float Room(Vector2 place) =>
            Math.Min(Math.Min(2 * Free(place), OffTraps(place)), others.Concat(found).Min(other => Vector2.Distance(other, place)));

        // rather in one than where nobody can stand
        float OffTraps(Vector2 place) => traps.Count == 0 ? Enough
            : Math.Max(Standing, traps.Min(trap => Vector2.Distance(trap, place)) * Enough / Struck);
    }

    public SceneObject Build()
    {
        var next = new SceneObject { Name = "Next", Position = new Vector3(0, 0, Length + BehindDoors) };
        var floor = new SceneObject
        {
            Name = "Floor",
            Position = new Vector3(0, 0, Length / 2),
            Components = { new Surface { Size = new Vector2((2 * Plan.Side + 2) * Plan.Cell, Length + 2) } },
        };
        var piece = Piece;
        var chunk = piece.Place(name);
        chunk.Components.Add(new MapChunk { NextChunkSpawnPoint = next });
        if (palette.Haze is { } haze && (plan.IsGround || plan.Near == RoomEnd.Open))
            chunk.Components.Add(new StoredRenderSettings { Lighting = RoomLight.Through(haze) });
        if (plan.IsGround)
            chunk.Components.Add(new GroundDesign(this));
        if (plan.IsGround)
            chunk.Components.Add(new CameraConstraintsData { Width = plan.Width - AlwaysSeen, ZoomWidth = plan.Width - AlwaysSeen });
        if (plan.Course == Course.Long)
            chunk.Children.Add(new SceneObject { Name = "Second hall", Position = new Vector3(0, 0, Length / 2), Components = { new SecondHall() } });
        if (plan.Find(Signs.Boss).Any())
            chunk.Components.Add(new CameraZoomData { Zoom = BossZoom });
        chunk.Children.Add([next, floor, .. Ends().Select(wall => Solid("Wall", wall, Height / 2))]);
        chunk.Children.Add([.. Pits.Select(pit => Solid("Pit", pit, -Height, isOpenAbove: Deeps.Contains(pit)))]);
        chunk.Children.Add(Covers.Select(cover => Solid("Wall", cover, Height / 2, piece.IsHigh(cover) ? WallLayer : GameLayers.Low)));
        chunk.Children.Add(Edges.Select(edge => Body("Edge", edge, Height / 2, WallLayer, !palette.IsRound || piece.IsLow(edge) ? Tags.Railing : "")));
        chunk.Children.Add(GreatLamps.Select(lamp => Solid("Wall", lamp, Height / 2, GameLayers.Wall)));
        chunk.Children.Add(Backstops());
        if (plan.Gate is { } gate)
            chunk.Children.Add(Doors.Shut(gate, palette.Door));
        chunk.Children.Add(Places(Signs.Crate).Select((at, i) => Breakables.Of(palette, i, at.X, at.Y, i % 2 == 0 ? 165 + 20 * i : 180)));
        chunk.Children.Add(Places(Signs.PowderKeg).Select(at => Breakables.PowderKeg(at.X, at.Y)));
        chunk.Children.Add(Places(Signs.Chest).Select(at => Chests.Place(at.X, at.Y, Chests.Anywhere)));
        chunk.Children.Add(plan.Landmarks.Select(landmark => landmark.MakeAlive?.Invoke(landmark)).OfType<SceneObject>());
        chunk.Children.Add([.. plan.Find(Signs.GreatLamp).Select(GreatLamp.Place), .. Traps.In(plan, HasHarmlessTraps), .. Things(this)]);
        return chunk;
    }

    private RoomPiece Lay() => palette.Lay(plan, seed).Build();

    private PlannedChunk Following(Palette colours, Plan with) => ReferenceEquals(colours, palette) && with == plan ? this : new(name, with, colours, seed);

    /// <summary>Walking ignores height, so a collider that lies below the floor stops feet and nothing else.</summary>
    private static SceneObject Solid(string name, Footprint footprint, float y, int layer = WallLayer, bool isOpenAbove = false)
    {
        var solid = Body(name, footprint, y, layer);
        solid.Components.Add(new Obstacle { IsOpenAbove = isOpenAbove });
        return solid;
    }

    private static SceneObject Body(string name, Footprint footprint, float y, int layer, string tag = "") => new()
    {
        Name = name,
        Tag = tag,
        Layer = layer,
        Position = new Vector3(footprint.Middle.X, y, footprint.Middle.Y),
        Rotation = Turn.ByYaw(footprint.Yaw),
        Components =
        {
            footprint.Length == 0
                ? new CapsuleCollider { Radius = footprint.Radius, Height = Height + 2 * footprint.Radius }
                : new BoxCollider { Size = new Vector3(2 * footprint.Radius, Height, footprint.Length) },
        },
    };

    /// <summary>Invisible walls at the sides: a shot flies until it meets something, also over open water.</summary>
    private IEnumerable<SceneObject> Backstops() => ((float[])[-1, 1])
        .Select(side => side * (Plan.Side + 1.5f) * Plan.Cell)
        .Select(x => Solid("Backstop", new Footprint(new(x, 0), new(x, Length), 0.5f), Height / 2, GameLayers.Wall));

    /// <summary>
    /// Nobody walks right up to a railing: his arms and his weapon would go through it. Behind one that is nearer to the player it would hide his feet, and he
    /// would seem to stand on it.
    /// </summary>
    private static Footprint Railed(Footprint wall)
    {
        const float Room = 0.2f, RoomBehind = 0.5f;
        return new Footprint(wall.From - Vector2.UnitY * Room, wall.To + Vector2.UnitY * RoomBehind, wall.Radius + Room);
    }

    /// <summary>Nobody walks up to the stones at the near end of a room: they would hide his feet.</summary>
    private IEnumerable<Footprint> NearEdge() => plan.Near == RoomEnd.Open ? [] : [new(new(-Side, 0.3f), new(Side, 0.3f), 0.5f)];

    private IEnumerable<Footprint> Ends()
    {
        if (plan.Near != RoomEnd.Open)
            yield return new Footprint(new(-Side - 1, -0.5f), new(Side + 1, -0.5f), 0.5f);
        if (plan.Far == RoomEnd.Open)
            yield break;
        var halfDoor = RoomBuilder.DoorScale(plan.Far);
        float[] ends = [-Side, .. RoomBuilder.DoorPlaces(plan.Far).SelectMany(door => (float[])[door - halfDoor, door + halfDoor]), Side];
        for (var i = 0; i < ends.Length; i += 2)
            yield return new Footprint(new(ends[i], Length + 0.5f), new(ends[i + 1], Length + 0.5f), 0.5f);
    }

    private Vector2 Clear(Vector2 at)
    {
        const float Room = 0.65f, Step = 0.1f;
        for (var i = 0; i < 12 && Free(at) < Room; i++)
            at = Around(at, Step).MaxBy(Free);
        return at;
    }

    private float Free(Vector2 point) =>
        Math.Min(Footprint.Distance(Walls, point), Math.Min(Footprint.Distance(GreatLamps, point), Footprint.Distance(Pits, point)));

    private static IEnumerable<Vector2> Around(Vector2 at, float distance) =>
        Enumerable.Range(0, 8).Select(way => at + Vector2.Transform(new Vector2(distance, 0), Matrix3x2.CreateRotation(way * MathF.PI / 4)));
}
