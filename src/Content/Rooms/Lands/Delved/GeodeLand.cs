/*
 * Paves the floor with cut crystals and shapes banded stone round it, with upright crystals and a
 * pool. Pattern lays the paving through Hexagon; Surroundings builds the ground from triangles,
 * taking their corners from Height and their colour from Band. Point draws the upright crystals
 * for the kerb, posts, islands, stands and surroundings. Height and Fill share PoolLevel, so that
 * the stone meets the water.
 */
namespace Quendal.Content;

/// <summary>The drill has opened a geode. Its floor was cut level across the crystals; around it lie the bands of the stone that they grew in.</summary>
internal sealed class GeodeLand(Plan plan, DeepPalette palette, int seed) : HollowLand(plan, palette, seed)
{
    private const float PoolLevel = -0.9f;

    private const string Pond = "#3894b8";

    protected override Ledge[] Flank => field ??=
    [
        new(0, -0.2f, 0, Tone(Colours.Iron) * 0.9f), new(0.05f, -0.6f, 0.05f, Tone(Colours.Rock) * 0.6f), new(0.1f, -1.2f, 0.1f, Tone(Colours.DarkRock) * 0.5f),
    ];

    /// <summary>
    /// Darkened by 0.86; it shows as the joints between the hexagons, which are drawn at 0.95 of
    /// their full radius.
    /// </summary>
    protected override Vector3 Earth(Vector2 at) => Mix(Colours.FloorDark, Colours.FloorLight, 0.15f + 0.3f * Drift(at, 2)) * 0.86f;

    /// <summary>Six sides to a crystal, and every one has grown in a shade of its own.</summary>
    protected override void Pattern()
    {
        const float Radius = 0.6f;
        // The pitch of a honeycomb whose corners point along z: about 1.04 between columns and 0.9
        // between rows, with odd rows shifted by half a column.
        var (across, along) = (Radius * MathF.Sqrt(3), Radius * 1.5f);
        for (var row = 0; row * along < Plan.Length; row++)
        {
            for (var column = -9; column <= 9; column++)
            {
                var at = new Vector2((column + row % 2 * 0.5f) * across, (row + 0.6f) * along);
                if (Shore[at] < Radius * 0.85f || at.Y > Plan.Length)
                    continue;
                var tone = Mix(Colours.FloorDark, Colours.FloorLight, 0.3f + 0.6f * Drift(at, 1.9f) + 0.3f * Hash(column, row));
                Hexagon(at, Radius * 0.95f, 0.005f, tone);
                // The swapped arguments make the choice of a bright facet independent of the
                // shade, which uses the hash of column and row.
                if (Hash(row, column) > 0.1f)
                    Hexagon(at + new Vector2(-0.03f, 0.04f), Radius * 0.6f, 0.009f, tone * 1.09f);
            }
        }
    }

    /// <summary>Cut off where the next piece begins.</summary>
    private void Hexagon(Vector2 at, float radius, float y, Vector3 tone) =>
        Patch(tone, [.. Enumerable.Range(0, 6).Select(i => at + Towards(i * 60) * radius)
            .Select(corner => Up(corner with { Y = Math.Clamp(corner.Y, 0.01f, Plan.Length - 0.01f) }, y))]);

    /// <summary>Points of all sizes, which lean away from the floor.</summary>
    protected override void Kerb(Vector2 from, Vector2 to, float height, bool isRailed)
    {
        Strip(from, to, new(-0.04f, 0.006f, Tone(Colours.Iron)), new(0.16f, 0.14f, Tone(Colours.Iron) * 0.9f), new(0.34f, -0.3f, Tone(Colours.Rock) * 0.7f));
        if (!isRailed || Chance(0.35f))
            return;
        // Shore grows towards the inside of the floor, so going against its slope moves the
        // crystal 0.3 to 0.5 outwards.
        var (at, slope) = ((from + to) / 2 - Shore.Slope((from + to) / 2) * Between(0.3f, 0.5f), Shore.Slope((from + to) / 2));
        Point(at, Yaw(-slope), Between(6, 22), Between(0.17f, 0.27f), height * Between(0.8f, 1.35f));
    }

    protected override void Post(Vector2 at, float height, bool isLit)
    {
        Point(at, 0, 0, 0.3f, height * 1.5f, glow: 0.6f);
        Lamp(Up(at, height + 0.3f), ((Color)Colours.Water).Mix(Color.White, 0.6f), 6, 2.2f);
    }

    protected override void Surroundings()
    {
        Bedrock(-2.6f, Tone(Colours.DarkRock));
        // All three corners have to pass. The ground may reach 0.2 inside the shore, where it lies
        // lower than the floor, so no gap opens along the edge.
        foreach (var triangle in Triangles().Where(triangle => triangle.All(at => Shore[at] < 0.2f && ToPit[at] > -0.1f && !IsOnIsland(at))))
            Mesh.Paint(Band((triangle[0] + triangle[1] + triangle[2]) / 3), 0.3f).At()
                .FaceFrom(Up(triangle[0], -30), [.. triangle.Select(at => Up(at, Height(at)))]);
        // The yaw points away from the floor, but the lean is negative, so these tip towards it,
        // unlike the points of the kerb.
        foreach (var at in Scatter(2.1f, at => ToFloor[at] < 10 && Shore[at] < -0.9f && ToPit[at] > 0.8f && Chance(0.38f)))
        {
            // Measured before the height is drawn by chance, so a crystal is cut down to the room
            // there is, or left out at 0.7 and less.
            var room = Headroom(at, 0.6f) - 0.2f;
            if (room > 0.7f)
                Point(at, Yaw(ToFloor.Slope(at)) + Between(-30, 30), Between(-30, -8), Between(0.32f, 0.62f), Math.Min(room, Between(1.2f, 3.8f)),
                    Height(at) - 0.2f);
        }
        Cap(0.25f, at => Tone(Colours.Rock) * (0.7f + 0.4f * Drift(at, 0.7f)));
        // The first crystal stands tall in the middle; the other three lean outwards round it, at
        // 160, 280 and 40 degrees.
        foreach (var at in Islands)
            for (var i = 0; i < 4; i++)
                Point(at + (i == 0 ? default : Towards(i * 120 + 40) * Between(0.35f, 0.5f)), i * 120 + 40, i == 0 ? Between(-4, 4) : Between(6, 16),
                    i == 0 ? 0.42f : 0.24f, i == 0 ? Between(1.5f, 1.8f) : Between(0.8f, 1.2f));
        Fill(PoolLevel, 0.7f, at => Tone(Pond) * (0.4f + 0.4f * Drift(at, 0.8f)));
        Shimmer(Scatter(0.9f, at => ToPit[at] < -0.5f && MathF.Abs(at.X) < 15), PoolLevel + 0.02f, ((Color)Pond).Mix(Color.White, 0.6f).Fade(0.7f));
    }

    /// <summary>
    /// Behind the floor and beside it the stone rises in a bowl, and before it it falls, as it does to a pool. Where two pieces meet, both rise alike.
    /// </summary>
    private float Height(Vector2 at)
    {
        // The slope of the distance tells the side: clearly negative along z means that the point
        // lies before the floor.
        var (far, up) = (ToFloor[at], ToFloor.Slope(at).Y);
        // Both cases start at -0.3 beside the floor. Four away, the falling side is at -1.9 and
        // the rising one at 1.1 if there is headroom; the rise stops at 3.1. The distance must not
        // be negative in the rising case, as Math.Clamp throws when its upper bound is below the
        // lower.
        var own = up < -0.5f ? -0.3f - 0.4f * far : Math.Clamp(Headroom(at, 0.5f) - 0.5f, -0.3f, Math.Min(0.35f * far, 3.4f) - 0.3f);
        // Towards the ends of the piece the height comes to depend on x alone, from -0.3 near the
        // middle to 1.5 far out, which lets neighbours meet without a step.
        var dry = float.Lerp(1.8f * Rise(6, 14, MathF.Abs(at.X)) - 0.3f, own, Inland(at.Y, 2.4f));
        return float.Lerp(PoolLevel, dry, Rise(-0.1f, 0.8f, ToPit[at]));
    }

    private Vector3 Band(Vector2 at)
    {
        // The remainder repeats the four shades every 2.5 away from the floor, and the drift makes
        // the bands waver.
        var band = (ToFloor[at] * 0.4f + 0.5f * Drift(at, 3)) % 1;
        return band < 0.25f ? Mix(Colours.Rock, Colours.Iron, 0.35f) : band < 0.5f ? Tone(Colours.Rock) * 0.8f
            : band < 0.7f ? Mix(Colours.DarkRock, Colours.Rock, 0.4f) : Tone(Colours.DarkRock);
    }

    /// <summary>Only the lamps among them shine: hundreds of bright ones would drown the creatures.</summary>
    private void Point(Vector2 at, float yaw, float lean, float radius, float height, float foot = -0.1f, float glow = 0)
    {
        // A foot of -0.1 sinks the base, so an upright crystal of height 1 shows 0.9. Those that
        // glow at 0.5 or more skip the shading, which would dull them.
        var first = Mesh.Count;
        Mesh.Paint(Mix(Colours.Rock, Colours.Water, Between(0.1f, 0.7f)) * (glow > 0 ? 1 : 0.66f), 0.6f, glow).At(at.X, foot, at.Y, lean, yaw)
            .Lathe(6, (radius * 0.8f, 0), (radius, height * 0.62f), (0, height));
        if (glow < 0.5f)
            Mesh.Shade(0.6f, 1.2f, first);
    }

    protected override void Stand(Vector2 at, int number)
    {
        // One upright crystal with four round it, a quarter turn apart; the number turns the whole
        // group, so that stands differ.
        for (var i = 0; i < 5; i++)
            Point(at + (i == 0 ? default : Towards(i * 90 + number * 35) * 0.36f), i * 90 + number * 35, i == 0 ? 0 : 12, i == 0 ? 0.4f : 0.26f,
                i == 0 ? 1.75f : Between(0.8f, 1.2f));
    }

    /// <summary>A point that has fallen.</summary>
    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0.42f, bar.Middle.Y, 0, bar.Yaw, 0, 1, point =>
        point.Paint(Mix(Colours.Rock, Colours.Water, 0.4f), 0.6f, 0.1f).At(0, 0, -bar.Length / 2 - 0.5f, 90)
            .Lathe(6, (0.44f, 0), (0.5f, bar.Length + 0.4f), (0, bar.Length + 1.1f)));

    /// <summary>The stone has closed again round the frame of the door, as far as it could.</summary>
    protected override void Porch()
    {
        Steps(Mix(Colours.FloorDark, Colours.FloorLight, 0.9f), Tone(Colours.Iron) * 0.7f);
        // The lengths go round in threes, 0.6, 1 and 0.8, while the brighter glow comes at every
        // fourth, so the two rhythms don't coincide.
        Arch(13, i => Mesh.Paint(Mix(Colours.DarkRock, Colours.Rock, Between(0.4f, 1)), 0.6f, i % 4 == 1 ? 0.5f : 0.1f)
            .At(0, -0.1f, 0, Between(-6, 22), i * 30, Between(-12, 12)).Lathe(6, (0.17f, 0), (0.24f, 0.3f), (0, 0.6f + i * 5 % 3 * 0.2f)));
    }
}
