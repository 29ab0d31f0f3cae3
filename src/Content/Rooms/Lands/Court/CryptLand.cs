/*
 * Draws the floor, furniture, walls and door of a castle room as a burial vault, by overriding the
 * drawing steps of CastleLand. What stands free is given its place in the room, while edges, wall
 * bays and the porch are drawn around the origin, so their placing has to come from the caller.
 * The class has no fields of its own: everything goes into the inherited Mesh, and variety comes
 * from Hash, Drift, Between, Chance and the number handed in. Remains reuses Stand, so a change to
 * the gravestone shows in both.
 */
namespace Quendal.Content;

/// <summary>Here lie those who were spared the water.</summary>
internal sealed class CryptLand(Plan plan, CastlePalette palette, int seed) : CastleLand(plan, palette, seed)
{
    /// <summary>Large slabs, and here and there one with a candle cut into it.</summary>
    protected override void Tile(Vector2 at)
    {
        // The joint is a full cell laid 0.02 lower. The slab above it is 0.025 smaller on each
        // side, so two neighbours leave a dark line of 0.05 between them.
        Level(Tone(Colours.Joint), at, Half, -0.02f);
        // With Hash and Drift between 0 and 1, the mix runs from 0.1 to 0.9, so no slab quite
        // reaches either of the two tile colours.
        var tone = Mix(Colours.TileDark, Colours.TileLight, 0.35f + 0.3f * Hash(at.X, at.Y) + 0.5f * (Drift(at, 1.8f) - 0.5f));
        Level(tone, at, Half - 0.025f);
        // Swapping the coordinates gives a second value for the same cell, so that the carving
        // does not simply follow the tone. Where X equals Y the two values are the same.
        if (Hash(at.Y, at.X) < 0.35f)
            return;
        // The flat patches lie at 0.003, 0.006 and 0.009. Each needs a height of its own, or it
        // would flicker against the one below: first the dark rim, then the lighter field, then
        // the candle.
        Slab(0.5f, 0.68f, 0.003f, tone * 0.72f);
        Slab(0.44f, 0.62f, 0.006f, tone * 1.12f);
        // The stick reaches from -0.42 to 0.1 along the slab, and the flame, a diamond made from
        // Sides, from 0.15 to 0.49. Both stay within the field's 0.62.
        Patch(tone * 0.7f, [.. Corners.Select(corner => Up(at + new Vector2(corner.X * 0.07f, corner.Z * 0.26f - 0.16f), 0.009f))]);
        Patch(tone * 0.7f, [.. Sides.Select(side => Up(at + new Vector2(side.X * 0.1f, side.Z * 0.17f + 0.32f), 0.009f))]);

        void Slab(float x, float z, float y, Vector3 colour) =>
            Patch(colour, [.. Corners.Select(corner => Up(at + new Vector2(corner.X * x, corner.Z * z), y))]);
    }

    /// <summary>Round arches on short piers, one to a cell.</summary>
    protected override void Edge(bool isRailed, float height, float lift)
    {
        var stone = Tone(Theme.Cap) * 0.9f;
        Mesh.Paint(stone * 0.75f).At(0, lift - 0.3f, 0.16f).Box(Plan.Cell, 0.62f, 0.5f, 0.03f, bottom: false);
        if (!isRailed)
            return;
        const int Stones = 7;
        for (var i = 0; i < Stones; i++)
        {
            // Each stone takes the middle of its seventh of the half circle: the first stands at
            // about -77 degrees, the fourth at 0 on the crown, the last at 77. An odd number is
            // what gives the arch a keystone.
            var yaw = (i + 0.5f) * 180 / Stones - 90;
            var on = Towards(yaw);
            // The turn of -yaw lays each stone along the curve. The crown comes to 0.93 of the
            // height, and the lowest stones to about 0.4, just above the piers, which end at 0.35.
            Mesh.Paint(stone * Between(0.85f, 1.1f)).At(on.X * 0.56f, height * 0.25f + on.Y * height * 0.68f, 0.22f, 0, 0, -yaw)
                .Box(0.33f, 0.2f, 0.34f, 0.02f);
        }
        foreach (var x in (float[])[-0.68f, 0.68f])
            Mesh.Paint(stone).At(x, height * 0.15f, 0.22f).Box(0.24f, height * 0.4f, 0.42f, 0.02f, bottom: false);
        if (Chance(0.3f))
            Candle(new Vector3(0, 0.02f, 0.2f), 0.24f);
    }

    protected override void Post(Vector2 at, float height, bool isLit)
    {
        // The foot is sunk by 0.3, which brings the rim of the capital, at height + 0.3 in the
        // profile, to exactly the height at which the candles are set.
        Mesh.Paint(Tone(Theme.Pillar)).At(at.X, -0.3f, at.Y).Lathe(6, (0.34f, 0), (0.26f, 0.4f), (0.24f, height), (0.36f, height + 0.3f), (0, height + 0.34f));
        if (!isLit)
            return;
        foreach (var (x, z, size) in ((float, float, float)[])[(-0.14f, 0.05f, 0.34f), (0.12f, 0.1f, 0.24f), (0.02f, -0.12f, 0.18f)])
            Candle(new Vector3(at.X + x, height, at.Y + z), size);
        Lamp(Up(at, height + 0.5f), Colours.Window, 6, 2.4f);
    }

    /// <summary>An urn on a gravestone.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        var first = Mesh.Count;
        Mesh.Paint(Tone(Theme.Cap)).At(at.X, 0.1f, at.Y).Box(1.2f, 0.2f, 1.1f, 0.04f, bottom: false);
        // The remainders give two tilts backwards and three sideways, so the leaning repeats after
        // six numbers. Number 5, for example, leans by -4 and 3 degrees.
        Mesh.Paint(Tone(Theme.Pillar) * 1.1f).At(at.X, 0.72f, at.Y, number % 2 * -4, 0, number % 3 * 3 - 3)
            .Slab(0.5f, 0.05f, (-0.46f, -0.55f), (0.46f, -0.55f), (0.46f, 0.7f), (0.28f, 0.98f), (0, 1.08f), (-0.28f, 0.98f), (-0.46f, 0.7f));
        // Shade gets the count taken before the first piece. The ornament is painted afterwards
        // and so keeps its plain colour.
        Mesh.Shade(0.7f, 1.1f, first);
        // The stone is 0.5 thick, so its face lies at -0.25. The ornament reaches to -0.29 and
        // stands out from it by 0.04.
        Mesh.Paint(Tone(Theme.Moss) * 0.8f).At(at.X, 0.82f, at.Y - 0.26f).Box(0.14f, 0.62f, 0.06f, 0)
            .At(at.X, 1.32f, at.Y - 0.26f).Slab(0.06f, 0, (0, -0.14f), (0.1f, 0), (0, 0.2f), (-0.1f, 0));
    }

    /// <summary>A coffin of stone, with somebody carved upon it.</summary>
    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0, bar.Middle.Y, 0, bar.Yaw, 0, 1, tomb =>
    {
        var (stone, half) = (Tone(Theme.Pillar) * 1.1f, bar.Length / 2);
        tomb.Paint(stone * 0.8f).At(0, 0.3f).Box(0.95f, 0.6f, bar.Length + 0.8f, 0.04f, bottom: false);
        tomb.Paint(stone).At(0, 0.65f).Box(1.15f, 0.14f, bar.Length + 1, 0.04f);
        // For a bar of length 2 the body runs from -1.2 to 1 and the head on to 1.32, on a lid
        // that ends at 1.5. All follow the bar's length, so the figure grows with its coffin.
        tomb.Paint(stone * 1.2f).At(0, 0.76f, -0.1f).Ball(0.28f, 0.16f, half + 0.1f, 8, 5).At(0, 0.82f, half + 0.12f).Ball(0.18f, 0.15f, 0.2f, 8, 5);
    });

    protected override void Carpet()
    {
    }

    /// <summary>Half of a great arch, whose other half stands a bay farther on.</summary>
    protected override void Pier(Vector2 at, int side, bool isBroken)
    {
        var (stone, first) = (Tone(Theme.Pillar), Mesh.Count);
        Mesh.Paint(stone).At(at.X, 0.9f, at.Y).Box(0.8f, 2.8f, 0.8f, 0.08f, 0.9f, 0.9f, bottom: false);
        // A broken pier never enters the loop and stays a bare stump. Otherwise nine stones go
        // from the pier, where 1 + on.X is 0, over a crown at 3.55 and down again 2.7 to the given
        // side.
        for (var i = 0; !isBroken && i <= 8; i++)
        {
            var on = Towards(i * 22.5f - 90);
            Mesh.Paint(stone * Between(0.9f, 1.1f)).At(at.X + side * 1.35f * (1 + on.X), 2.2f + 1.35f * on.Y, at.Y, 0, 0, -side * (i * 22.5f - 90))
                .Box(0.62f, 0.5f, 0.8f, 0.04f);
        }
        Mesh.Shade(0.7f, 1.1f, first);
    }

    /// <summary>
    /// The height only chooses the leaning here, not the size: 1.37 becomes number 13, which leans
    /// back by 4 degrees and not sideways.
    /// </summary>
    protected override void Remains(Vector2 at, float height) => Stand(at, (int)(height * 10));

    /// <summary>A wall with three beds above each other, and a light for whoever lies there.</summary>
    protected override void WallBay()
    {
        const float Height = 7;
        var stone = Tone(Theme.Wall);
        // Ten deep and centred at -5, the block has its face at 0. Everything else in the bay is
        // placed against that plane.
        Mesh.Paint(stone * 0.75f).At(0, Height / 2 - 0.5f, -5).Box(Bay, Height, 10, 0, bottom: false);
        // Standing on the border of the bay, the pillar covers the seam to the next one.
        Mesh.Paint(stone).At(Bay / 2, Height / 2 - 0.5f, 0.15f).Box(0.7f, Height, 0.5f, 0.06f, bottom: false);
        for (var bed = 0; bed < 3; bed++)
        {
            var y = 0.3f + bed * 1.5f;
            Mesh.Paint(stone * 0.35f).At(0, y + 0.5f, 0.04f)
                .Slab(0.04f, 0, (-1.05f, -0.5f), (1.05f, -0.5f), (1.05f, 0.25f), (0.5f, 0.6f), (-0.5f, 0.6f), (-1.05f, 0.25f));
            Mesh.Paint(stone * 1.2f).At(0, y, 0.2f).Box(2.3f, 0.16f, 0.5f, 0.03f, bottom: false);
            // The light stands on top of the board, half of whose 0.16 is the 0.08 added here. Its
            // range of 0.8 to either side keeps it inside the niche, which is 1.05 wide each way.
            Mesh.Paint(Tone(Colours.Window), 0, 1).At(Between(-0.8f, 0.8f), y + 0.08f, 0.3f).Lathe(5, (0.09f, 0), (0.1f, 0.12f), (0, 0.34f));
        }
    }

    /// <summary>An arch of old stones with a candle on each that is still lit for somebody.</summary>
    protected override void Porch()
    {
        Steps(Mix(Colours.TileDark, Colours.TileLight, 1) * 1.1f);
        Posts(Tone(Theme.Cap) * 0.85f, 1.5f, 0.4f);
        // Each stone is drawn at the origin, since Arch sees to its place. The candles below have
        // fixed places and must be moved by hand if the arch changes.
        Arch(9, _ => Mesh.Paint(Tone(Theme.Cap) * Between(0.75f, 1)).At(0, 0, 0).Box(0.6f, 0.34f, 0.56f, 0.04f));
        foreach (var (x, y) in ((float, float)[])[(-0.9f, 3.2f), (-0.1f, 3.5f), (0.7f, 3.3f)])
            Candle(new Vector3(x, y, 0.25f), 0.3f);
    }
}
