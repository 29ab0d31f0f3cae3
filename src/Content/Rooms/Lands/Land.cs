using System.Runtime.InteropServices;

namespace Quendal.Content;

/// <summary>
/// Turns a plan into what is seen: the floor, its edges and the country around it, as far as any window shows. Lamps and the dark of the distance are baked
/// into the vertex colours, so they cost nothing while the game runs.
/// </summary>
internal abstract partial class Land
{
    private const float HalfWidth = 22.4f, BeforeStart = 6.4f, BehindDoors = 19.2f;

    /// <summary>So many metres before a seam its light begins to turn into that of all seams.</summary>
    private const float SeamLight = 2.8f;

    /// <summary>How much taller things may be with each metre before a ground: whoever fights in its near corners is seen, and so are all marks.</summary>
    private const float BeforeFight = 0.55f;

    protected static readonly (int X, int Z)[] Corners = [(1, 1), (1, -1), (-1, -1), (-1, 1)];

    private readonly List<(Vector3 At, float Reach, Vector3 Colour)> _lamps = [];
    private readonly Dice _dice = new();
    private readonly float _shift;
    private readonly Figure _fireStand;

    protected Land(Plan plan, Palette palette, int seed)
    {
        var round = palette.IsRound;
        Plan = plan;
        Theme = palette.Masonry;
        _fireStand = palette.FireStand;
        Room = new RoomBuilder(Theme, seed) { View = StillView.Run };
        _dice.Seed(seed);
        _shift = Between(10, 90);
        Min = new Vector2(-HalfWidth, plan.Near == RoomEnd.Open ? 0 : -BeforeStart);
        Max = new Vector2(HalfWidth, plan.Length + (plan.Far == RoomEnd.Open ? 0 : BehindDoors));
        Footprint[] walls = [.. plan.Footprints(Signs.Wall, round)];
        Footprint[] pits = [.. plan.Footprints(Signs.Pit, round, 14), .. plan.Footprints(Signs.Bridge, round)];
        Vector2[] floor = [.. plan.Paved.Select(cell => Plan.Middle(cell.Column, cell.Row))];
        Way = plan.Way();
        Emblem = plan.Find(Signs.Shrine).Any() ? 0.5f : plan.HasOrnament ? 1 : 0;
        Middle = plan.Ornament;
        var gate = plan.Gate;
        ToWall = new Field(Min, Max, at => Math.Max(BehindGate(at),
            Math.Min(Math.Min(Footprint.Distance(walls, at), (Plan.Side + 0.5f) * Plan.Cell - MathF.Abs(at.X)), ToEnds(at.Y))));
        ToPit = new Field(Min, Max, at => Footprint.Distance(pits, at with { Y = at.Y + Meander(at.X) }));
        Vector2[] way = [.. Way];
        ToWay = new Field(Min, Max, at => MathF.Abs(at.X) > 11 ? 9 : float.Lerp(MathF.Abs(at.X), Nearest(way, at), Inland(at.Y, 1.6f)));
        ToFloor = new Field(Min, Max, at => float.Lerp(Math.Max(0, MathF.Abs(at.X) - 6.5f), Math.Max(0, Nearest(floor, at) - 1), Inland(at.Y, 2.4f)));

        float ToEnds(float z) => Math.Min(plan.Near == RoomEnd.Open ? 9 : z, plan.Far == RoomEnd.Open ? 9 : plan.Length + 1.2f - z);

        float BehindGate(Vector2 at)
        {
            if (gate is not { } way || at.X * way.X < 0)
                return -9;
            var (off, column) = (MathF.Abs(at.Y - way.Y), MathF.Abs(at.X) / Plan.Cell);
            return Math.Min(Plan.Cell - off, Math.Min(column - Plan.Side + 0.5f, Plan.Outside + 0.5f - column) * Plan.Cell);
        }

        float Meander(float x) => round ? MathF.Sin(x * 0.55f + _shift) * 0.7f * Rise(9, 12, MathF.Abs(x)) : 0;
    }

    protected Plan Plan { get; }

    /// <summary>The masonry of the palette.</summary>
    protected RoomTheme Theme { get; }

    protected RoomBuilder Room { get; }

    protected MeshBuilder Mesh => Room.Stones;

    /// <summary>What is built as a <see cref="Signs.Table"/> is lower than the same thing elsewhere: it is seen that shots fly over it.</summary>
    protected void BuildBench(Footprint place, Action<Footprint> build) =>
        Mesh.Group(Matrix4x4.CreateScale(1, Plan.SignAt(place.From) == Signs.Table ? 0.68f : 1, 1), _ => build(place));

    protected Vector2 Min { get; }

    protected Vector2 Max { get; }

    protected List<Vector2> Way { get; }

    /// <summary>Metres to the nearest wall; negative inside one.</summary>
    protected Field ToWall { get; }

    /// <summary>Metres to the nearest water or chasm; negative inside it.</summary>
    protected Field ToPit { get; }

    /// <summary>Metres to the way; where two pieces meet it leads straight from one into the other.</summary>
    protected Field ToWay { get; }

    /// <summary>Metres to the floor: only roughly, but alike on both sides of a seam between two pieces.</summary>
    protected Field ToFloor { get; }

    /// <summary>The size of the round ornament in the floor: 1 in an arena that has one, a half in a shrine, otherwise 0.</summary>
    protected float Emblem { get; }

    /// <summary>The middle of that ornament.</summary>
    protected Vector2 Middle { get; }

    /// <summary>The factor that tints colours far from the floor.</summary>
    protected abstract Vector3 Distance { get; }

    public RoomPiece Build()
    {
        Fixtures();
        Dress();
        Porches();
        Mesh.Recolour(Lit);
        return Room.Build();
    }

    /// <summary>Builds the land, in any order.</summary>
    protected abstract void Dress();

    protected static Vector3 Tone(string hex) => Color.Hex(hex).Rgb;

    protected static Vector3 Mix(string from, string to, float share) => Vector3.Lerp(Tone(from), Tone(to), Math.Clamp(share, 0, 1));

    protected static Vector3 Up(Vector2 at, float y = 0) => new(at.X, y, at.Y);

    protected static Vector2 Flat(Vector3 at) => new(at.X, at.Z);

    protected static Vector2 Towards(float yaw) => new(MathF.Sin(float.DegreesToRadians(yaw)), MathF.Cos(float.DegreesToRadians(yaw)));

    protected static float Yaw(Vector2 way) => float.RadiansToDegrees(MathF.Atan2(way.X, way.Y));

    /// <summary>Smoothstep: rises from 0 to 1 between two values.</summary>
    protected static float Rise(float from, float to, float value)
    {
        var share = Math.Clamp((value - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }

    /// <summary>-1 to 1, always the same for one place.</summary>
    protected static float Hash(float x, float z) =>
        MathF.Abs(MathF.Sin(MathF.Round(x * 50) * 12.9898f + MathF.Round(z * 50) * 78.233f) * 437.585f) % 1 * 2 - 1;

    protected float Between(float min, float max) => _dice.Float(min, max);

    protected bool Chance(float share) => _dice.Unit() < share;

    /// <summary>0 to 1 in slow waves, the same in all pieces where they meet.</summary>
    protected float Drift(Vector2 at, float size) => float.Lerp(Waves(at.X / size, 0), Waves(at.X / size, at.Y / size + _shift), Inland(at.Y, 1.6f));

    /// <summary>How tall a thing may be here without hiding floor from the camera.</summary>
    protected float Headroom(Vector2 at, float radius)
    {
        for (var ahead = 0f; ahead < 7; ahead += 0.4f)
            for (var side = -1; side <= 1; side++)
                if (at + new Vector2(side * radius * 0.6f, ahead + radius * 0.5f) is var point && IsWalked(point))
                    return 0.5f + ahead * (!Plan.IsGround && point.Y > Plan.Length ? BeforeFight : 1.05f);
        return 9;

        bool IsWalked(Vector2 point) => point.Y > Plan.Length
            ? Plan.Far == RoomEnd.Open && MathF.Abs(point.X) < (Plan.IsGround ? 4 : 8.8f)
            : ToWall[point] > 0 && ToPit[point] > 0;
    }

    /// <summary>Places along the way, so many metres apart, and where it leads.</summary>
    protected IEnumerable<(Vector2 At, float Yaw)> AlongWay(float apart)
    {
        var passed = apart / 2;
        foreach (var (from, to) in Way.Zip(Way.Skip(1)))
        {
            var length = Vector2.Distance(from, to);
            for (; passed < length; passed += apart)
                yield return (Vector2.Lerp(from, to, passed / length), Yaw(to - from));
            passed -= length;
        }
    }

    /// <summary>Random places that satisfy <paramref name="suits"/>, at least <paramref name="apart"/> metres from each other.</summary>
    protected List<Vector2> Scatter(float apart, Func<Vector2, bool> suits)
    {
        List<Vector2> places = [];
        var step = Math.Min(apart / 2, 0.45f);
        for (var tries = (Max.X - Min.X) * (Max.Y - Min.Y) / (step * step) * 2; tries > 0; tries--)
        {
            var at = new Vector2(Between(Min.X, Max.X), Between(Min.Y, Max.Y));
            if (suits(at) && !IsTaken(at) && Nearest(CollectionsMarshal.AsSpan(places), at) > apart)
                places.Add(at);
        }
        return places;
    }

    /// <summary>Whether a piece of cover has no other beside it.</summary>
    protected bool IsAlone(Footprint cover) => Plan.Find(Signs.Cover).Count(other => Vector2.Distance(other, cover.From) < Plan.Cell + 0.1f) == 1;

    /// <summary>0 at a seam with another piece, 1 at <paramref name="depth"/> metres from it.</summary>
    protected float Inland(float z, float depth) =>
        Math.Min(Plan.Near == RoomEnd.Open ? Rise(0, depth, z) : 1, Plan.Far == RoomEnd.Open ? Rise(0, depth, Plan.Length - z) : 1);

    /// <summary>Light that is only baked into the vertex colours around it.</summary>
    protected void Glow(Vector3 at, float reach, Color colour, float strength) => _lamps.Add((at, reach, colour.Rgb * colour.Rgb * strength));

    /// <summary>Baked light, a halo, and a weak real light for the figures that pass.</summary>
    protected void Lamp(Vector3 at, Color colour, float reach = 4.6f, float strength = 2.6f)
    {
        Glow(at, reach, colour, strength);
        Room.Add(() => new SceneObject
        {
            Name = "Lamp",
            Position = at,
            Components = { new Light { Color = colour, Intensity = 1.1f, Range = 5.5f, Flicker = 0.3f } },

            // towards the camera, or the lamp's own body would hide it
            Children = { new SceneObject { Position = new Vector3(0, 0.5f, -0.36f), Components = { new Halo { Color = colour.Fade(0.55f), Size = 1.1f } } } },
        });
    }

    /// <summary>A flat face that is seen from above.</summary>
    protected void Patch(Vector3 tone, params ReadOnlySpan<Vector3> corners) => Mesh.Paint(tone).At().FaceFrom(corners[0] - Vector3.UnitY * 50, corners);

    /// <summary>A level square; half a cell fills it.</summary>
    protected void Level(Vector3 tone, Vector2 at, float half, float y = 0) => Patch(tone, Square(at, half, y));

    protected static Vector3[] Square(Vector2 at, float half, float y) =>
        Array.ConvertAll(Corners, corner => Up(at + new Vector2(corner.X, corner.Z) * half, y));

    /// <summary>A flat many-sided stone or stain.</summary>
    protected void Spot(Vector2 at, float y, float radius, Vector3 tone, int sides = 6)
    {
        Span<Vector3> corners = stackalloc Vector3[sides];
        var turn = Between(0, 360);
        for (var i = 0; i < sides; i++)
            corners[i] = Up(at + Towards(turn + (i + Between(-0.25f, 0.25f)) * 360 / sides) * radius * Between(0.8f, 1.1f), y);
        Patch(tone, corners);
    }

    /// <summary>Squared timber between two points.</summary>
    protected void Beam(Vector3 from, Vector3 to, float thickness, Vector3 tone)
    {
        var (way, middle) = (to - from, (from + to) / 2);
        Mesh.Paint(tone).At(middle.X, middle.Y, middle.Z, -float.RadiansToDegrees(MathF.Atan2(way.Y, Flat(way).Length())), Yaw(Flat(way)))
            .Box(thickness, thickness, way.Length(), thickness > 0.2f ? 0.035f : 0);
    }

    protected static float Nearest(ReadOnlySpan<Vector2> points, Vector2 to)
    {
        var least = 1e6f;
        foreach (var point in points)
            least = Math.Min(least, Vector2.DistanceSquared(point, to));
        return MathF.Sqrt(least);
    }

    private static float Waves(float x, float z) =>
        0.5f + 0.3f * MathF.Sin(x + 1.7f * MathF.Sin(z * 0.83f + 1)) * MathF.Sin(z + 1.3f * MathF.Sin(x * 0.71f))
        + 0.2f * MathF.Sin(x * 1.9f - z * 1.3f + 2) * MathF.Sin(z * 2.1f + x * 0.9f);

    private Vector3 Lit(Vector3 at, Vector3 colour)
    {
        var light = Vector3.Zero;
        foreach (var (place, reach, strength) in _lamps)
            if (1 - Vector3.Distance(place, at) / reach is > 0 and var near)
                light += strength * (near * near * 2);
        var dim = Vector3.Lerp(Vector3.One, Distance, Rise(0, 7.5f, ToFloor[Flat(at)]));
        var more = (colour * colour * 0.6f + new Vector3(0.045f)) * Vector3.Lerp(AtSeam(at.X), light, Inland(at.Z, SeamLight));

        // what is bright already gains little, so that no colour burns out
        var room = Math.Max(0.001f, 0.62f - Most(colour * colour));
        return Vector3.SquareRoot(colour * colour * dim * dim + more * (room / (room + Most(more))));

        // no piece knows the lamps of the next one: where they meet, both are lit as if a few stood along the way
        Vector3 AtSeam(float x) => Theme.Flame.Rgb * Theme.Flame.Rgb * float.Lerp(0.5f, 0.15f, Rise(3, 9, MathF.Abs(x)));

        static float Most(Vector3 of) => Math.Max(of.X, Math.Max(of.Y, of.Z));
    }
}
