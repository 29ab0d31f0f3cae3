/*
 * Puts a whole hall together and builds its floor and water. Dress sets the order: walls and
 * columns, ground, cover, carpet, ornament, then gold or flotsam, and the water last. Tile and
 * Water take their colours through Own, which blends from the shared colours at the ends of a
 * piece to the hall's own further in, so that neighbouring pieces match. IsFullOfGold swaps
 * Flotsam for Heaps and takes the blue from the water near the floor. Subclasses change a hall by
 * overriding LayGround, Tile, Carpet or the wall and column methods.
 */
namespace Quendal.Content;

/// <summary>A drowned hall: a dais of chequered marble with its carpet, and around it the same floor under water, between rows of columns.</summary>
internal partial class CastleLand(Plan plan, CastlePalette palette, int seed) : HallLand(plan, palette, seed)
{
    protected const float WaterLevel = -0.42f, Bay = 2 * Plan.Cell;

    /// <summary>
    /// Places of the column rows and outer walls, measured from the middle line, and the depth over
    /// which colours change from those of the ends to the hall's own.
    /// </summary>
    private const float Colonnade = 10.4f, OuterWall = 13.1f, Seam = 3.2f;

    /// <summary>The water beside the floor, and how much of it has that colour in every hall.</summary>
    private const string ClearWater = "#2474b0";

    private const float Blue = 0.6f;

    protected CastlePalette Colours { get; } = palette;

    protected override Vector3 Distance => new(0.42f, 0.5f, 0.62f);

    protected override void Dress()
    {
        // An open far end leads on into the next piece and must stay free of a wall.
        if (Plan.Far != RoomEnd.Open)
            EndWall();
        Aisles();
        Bedrock(-2.6f, Tone(Theme.Wall));
        LayGround();
        Cover();
        Carpet();
        if (Emblem > 0)
            Rosette();
        if (Colours.IsFullOfGold)
            Heaps();
        else
            Flotsam();
        Flood();
    }

    /// <summary>Builds the floor and its edges.</summary>
    protected virtual void LayGround()
    {
        Edges();
        foreach (var (column, row) in Plan.Paved)
            Tile(Plan.Middle(column, row));
    }

    /// <summary>
    /// True if the point keeps the distance by from the outer walls, from the floor and from a
    /// closed far end. An open far end sets no limit.
    /// </summary>
    private bool IsWater(Vector2 at, float by) =>
        MathF.Abs(at.X) < OuterWall - by && (Plan.Far == RoomEnd.Open || at.Y < Plan.Length - by) && IsOffFloor(at, by);

    /// <summary>Where two pieces meet, all floors are as in the place that both belong to.</summary>
    protected virtual void Tile(Vector2 at)
    {
        var own = Inland(at.Y, Seam);
        // A full cell of joint colour, 0.02 below the floor, shows through the gaps that the tiles
        // leave.
        Patch(Own(Colours.Ends.Joint, Colours.Joint, at.Y), Up(at + new Vector2(-Half, -Half), -0.02f), Up(at + new Vector2(Half, -Half), -0.02f),
            Up(at + new Vector2(Half, Half), -0.02f), Up(at + new Vector2(-Half, Half), -0.02f));
        // Colours blend across the seam, but a pattern cannot: it changes at once where the blend
        // passes one half.
        switch (own < 0.5f ? Colours.Ends.Floor : Colours.Floor)
        {
            case CastleFloor.Squares:
                // Three squares lie on one another, each 0.004 higher, so that the smaller ones
                // are not lost in the larger.
                Level(Worn(Colours.Ends.TileDark, Colours.TileDark, at), at, 0.78f);
                Level(Worn(Colours.Ends.TileLight, Colours.TileLight, at), at, 0.52f, 0.004f);
                Level(Worn(Colours.Ends.TileDark, Colours.TileDark, at), at, 0.12f, 0.008f);
                break;
            case CastleFloor.Parquet:
                // The sum of both coordinates in cells, less a half, is column plus row: 3.5 gives
                // 3, which is odd, so these boards run along. Neighbouring cells therefore always
                // differ.
                Planks(at, (int)MathF.Round((at.X + at.Y) / Plan.Cell - 0.5f) % 2 == 0);
                break;
            default:
                Lozenge(at);
                break;
        }

        if (Chance(0.22f))
            Crack(at + new Vector2(Between(-0.3f, 0.3f), Between(-0.3f, 0.3f)));
    }

    private Vector3 Own(string ends, string tone, float z) => Mix(ends, tone, Inland(z, Seam));

    /// <summary>
    /// Moss takes up to a quarter of the tone, where the drift rises from 0.5 to 0.85. The small
    /// variation comes from the place and not from a random draw, so asking twice gives the same
    /// tone.
    /// </summary>
    private Vector3 Worn(string ends, string tone, Vector2 place) =>
        Vector3.Lerp(Own(ends, tone, place.Y), Tone(Theme.Moss), 0.25f * Rise(0.5f, 0.85f, Drift(place, 1.4f))) * (1 + 0.06f * Hash(place.X, place.Y));

    /// <summary>A light lozenge and four dark corners, which join those of the next cells.</summary>
    private void Lozenge(Vector2 at)
    {
        const float Joint = 0.022f;
        // The factor 1.4 stands for the root of two: drawing the points back by 1.4 joints moves
        // the slanting edges back by about one. With the corner pieces drawn back likewise, the
        // gap is two joints, 0.044.
        Patch(Worn(Colours.Ends.TileLight, Colours.TileLight, at), [.. Sides.Select(side => Up(at + new Vector2(side.X, side.Z) * (Half - Joint * 1.4f)))]);
        foreach (var (x, z) in Corners)
        {
            // The tone is asked for at the corner itself and not at the cell's middle, so that the
            // four pieces that meet there look like one dark tile.
            var corner = at + new Vector2(x, z) * Half;
            Patch(Worn(Colours.Ends.TileDark, Colours.TileDark, corner), Up(corner), Up(corner - Vector2.UnitX * x * (Half - Joint * 1.4f)),
                Up(corner - Vector2.UnitY * z * (Half - Joint * 1.4f)));
        }
    }

    /// <summary>Four boards to a cell, across those of the next.</summary>
    private void Planks(Vector2 at, bool isAcross)
    {
        for (var plank = 0; plank < 4; plank++)
        {
            // Each board fills 0.37 of its 0.4, which leaves joints of 0.03.
            var (from, to) = (plank * 0.4f - Half + 0.015f, plank * 0.4f - Half + 0.385f);
            var tone = Vector3.Lerp(Own(Colours.Ends.TileDark, Colours.TileDark, at.Y), Own(Colours.Ends.TileLight, Colours.TileLight, at.Y),
                Between(0.1f, 1));
            Patch(tone, [.. ((Vector2[])[new(-Half, from), new(Half, from), new(Half, to), new(-Half, to)])
                .Select(corner => Up(at + (isAcross ? corner : new Vector2(corner.Y, corner.X))))]);
        }
    }

    private void Crack(Vector2 at)
    {
        var yaw = Between(0, 360);
        // Three pieces, each starting where the last ended and bent by up to 55 degrees. Their
        // half width shrinks from 0.022 to 0.012, so the crack runs out thin.
        for (var i = 0; i < 3; i++, yaw += Between(-55, 55))
        {
            var (next, side) = (at + Towards(yaw) * Between(0.15f, 0.28f), Towards(yaw + 90) * (0.022f - i * 0.005f));
            Patch(Tone(Colours.TileDark) * 0.7f, Up(at - side, 0.004f), Up(at + side, 0.004f), Up(next + side, 0.004f), Up(next - side, 0.004f));
            at = next;
        }
    }

    /// <summary>
    /// A foot of 0 sets the column on the floor, and so without a reflection.
    /// </summary>
    protected override void Stand(Vector2 at, int number) => Column(at, 0, Between(1.5f, 1.75f), isBroken: true, 0.8f);

    /// <summary>The round carpet on which an ornament stands.</summary>
    private void Rosette()
    {
        var (cloth, trim) = (Tone(Theme.Cloth), Mix(Paints.Gold, Theme.Cloth, 0.3f) * 0.62f);
        (float From, float To, Vector3 Tone)[] rings = [(0, 0.7f, trim * 0.8f), (0.7f, 3, cloth), (3, 3.08f, trim * 0.8f),
            (3.08f, 3.5f, cloth * 0.7f), (3.5f, 3.66f, trim), (3.66f, 3.76f, cloth * 0.7f)];
        // Steps of 11.25 are exact in a float, so the remainder tests below can compare with 0.
        // They give 16 rays, eight long at multiples of 45 and eight short between them.
        for (var yaw = 0f; yaw < 360; yaw += 11.25f)
        {
            foreach (var (from, to, tone) in rings)
                Patch(tone, Round(yaw, from), Round(yaw, to), Round(yaw + 11.25f, to), Round(yaw + 11.25f, from));
            if (yaw % 22.5f == 0)
                Patch(trim * 0.8f, Round(yaw - 9, 0.95f, 0.03f), Round(yaw + 9, 0.95f, 0.03f), Round(yaw, yaw % 45 == 0 ? 2.7f : 1.9f, 0.03f));
        }
        Glow(Up(Middle, 1.5f), 7.5f, Theme.Flame, 0.3f);

        // Emblem scales the whole figure. The heights of 0.025 and 0.03 lie above the carpet's
        // highest diamond, at 0.021.
        Vector3 Round(float yaw, float radius, float y = 0.025f) => Up(Middle + Towards(yaw) * radius * Emblem, y);
    }

    /// <summary>No column has fallen into a canal: between two floors it would look like rubble to climb over.</summary>
    private void Flotsam()
    {
        const float Canal = 2.6f;
        // Keeps half a unit away from the line of the colonnade, so that nothing floats into a
        // column.
        foreach (var at in Scatter(2.6f, at => IsWater(at, 0.75f) && Inland(at.Y, 1) > 0.7f && MathF.Abs(MathF.Abs(at.X) - Colonnade) > 0.5f))
        {
            // In wide open water 40 in 100 places get candles, 36 lilies and 24 a fallen column.
            // Where candles lack room, lilies take 60; closer to the floor than 2.6 no column
            // falls.
            if (Chance(0.4f) && IsWater(at, 1.3f))
                FloatingCandles(at);
            else if (Chance(0.6f) || ToFloor[at] < Canal)
                Lilies(at);
            else
                Mesh.Paint(Tone(Theme.Pillar) * 0.85f).At(at.X, WaterLevel, at.Y, 80, Between(0, 360)).Lathe(10, (0.48f, -0.8f), (0.48f, 0.8f));
        }
        Shimmer(Scatter(0.8f, at => IsWater(at, 0.45f)), WaterLevel + 0.02f, ((Color)Colours.Window).Mix(Color.White, 0.5f).Fade(0.7f));
    }

    /// <summary>The sunken chequer shows through, bent by the water, and fades where it lies deeper.</summary>
    private void Flood()
    {
        // Before a wall the water goes on for one more row, to reach under it; at an open end the
        // next piece begins there.
        var end = Plan.Far == RoomEnd.Open ? Plan.Rows : Plan.Rows + 1;
        for (var row = (int)MathF.Round(Min.Y / Plan.Cell); row < end; row++)
        {
            for (var column = -8; column <= 8; column++)
            {
                // Cells under the floor need no water. A rounded floor does not fill its cells, so
                // there the water runs on beneath it.
                if (!Colours.IsRounded && row >= 0 && IsFloor(column, row) && row < Plan.Rows)
                    continue;
                var at = Plan.Middle(column, row);
                Painted(point => Water(Flat(point), 1),
                    () => Mesh.FaceFrom(Up(at, -9), [.. Sides.Select(side => Bent(at + new Vector2(side.X, side.Z) * Half))]), 0.25f);
                // A light lozenge and four dark corners, as in Lozenge; 1 and -1 tell Water which
                // way to shift the brightness.
                Painted(point => Water(Flat(point), -1), () =>
                {
                    foreach (var (x, z) in Corners)
                        Mesh.FaceFrom(Up(at, -9), Bent(at + new Vector2(x, z) * Half), Bent(at + new Vector2(x * Half, 0)),
                            Bent(at + new Vector2(0, z * Half)));
                }, 0.25f);
            }
        }

        // The shift depends on the point alone, so cells that share a corner move it alike and no
        // crack opens. It dies away at the ends of the piece, where the next one's water must meet
        // it.
        Vector3 Bent(Vector2 at) => Up(at + new Vector2(Hash(at.X, at.Y), Hash(at.Y, at.X)) * 0.07f * Inland(at.Y, 0.5f), WaterLevel);
    }

    /// <summary>In whatever light a hall lies, its water is bluer and brighter than its tiles: nobody may take it for more of them.</summary>
    private Vector3 Water(Vector2 at, float chequer)
    {
        // With a drift of 0.5 this is 0.65 at the floor and 0.05 at a distance of 5.
        var shallow = Math.Clamp(Drift(at, 2.2f) * 1.3f - ToFloor[at] * 0.12f, 0, 1);
        var water = Vector3.Lerp(Own(Colours.Ends.DeepWater, Colours.DeepWater, at.Y), Own(Colours.Ends.ShallowWater, Colours.ShallowWater, at.Y), shallow);
        // Full blue up to 1 from the floor, none from 3 on. The chequer does the reverse: it is
        // gone beside the floor and further out shifts the tone by 4 to 15 in 100, most where the
        // water is shallow.
        var isNear = Colours.IsFullOfGold ? 0 : 1 - Rise(1, 3, ToFloor[at]);
        return Vector3.Lerp(water, Mix("#144c8c", ClearWater, shallow), Blue * isNear) * (1 + chequer * (0.04f + 0.11f * shallow) * (1 - isNear));
    }

    /// <summary>Marble steps under a runner, between two urns of light.</summary>
    protected override void Porch()
    {
        Steps(Tone(Theme.Cap) * 0.72f);
        Flat(Tone("#a07c3c"), 0.8f, 0.3f, 2.16f, 0.033f);
        // Narrower than the strip below and 0.0005 higher, so that the brown shows as a border.
        Flat(Tone(Theme.Cloth) * 1.25f, 0.7f, 0.3f, 2.16f, 0.0335f);
        foreach (var side in (int[])[-1, 1])
        {
            Mesh.Paint(Tone(Theme.Cap)).At(side * 1.8f, 0, 0.34f).Lathe(8, (0.3f, 0), (0.12f, 0.16f), (0.12f, 0.7f), (0.32f, 1), (0.28f, 1.06f));
            // Without a new At the flame stands where the urn does, and starts just below its rim
            // of 1.06.
            Mesh.Paint(Theme.Flame.Rgb, 0, 1).Lathe(6, (0.2f, 1.02f), (0.12f, 1.2f), (0, 1.44f));
        }
    }
}
