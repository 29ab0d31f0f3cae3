/*
 * Furnishes a castle room as a kitchen with hearths, counters, tables and copper pans, by
 * overriding the drawing steps of CastleLand. Every step adds to the inherited Mesh, and those
 * with a fire or a lit post also ask for a Glow or a Lamp. Dish is shared by the counters and the
 * tables, and works in whatever frame is set when it is called. Where Shade is used it is called
 * partway through, so the order of painting decides which pieces it reaches.
 */
namespace Quendal.Content;

/// <summary>
/// Supper is late by some hundred years, and the fires are still kept up for it. They burn low, and the tiles are nearly of one colour: whoever fights here
/// and what is announced on the floor have to stand out.
/// </summary>
internal sealed class KitchenLand(Plan plan, CastlePalette palette, int seed) : CastleLand(plan, palette, seed)
{
    private const string Wood = "#74583c", Copper = "#b8744c", Iron = "#34343c", Brick = "#5c4c4c";

    /// <summary>Small tiles, two by two.</summary>
    protected override void Tile(Vector2 at)
    {
        const float Quarter = Half / 2;
        foreach (var (x, z) in Corners)
        {
            // The four corners, scaled by a quarter, are the middles of the small tiles.
            var middle = at + new Vector2(x, z) * Quarter;
            // Light tiles lie on one diagonal and dark ones on the other, so the chequers run on
            // from cell to cell without knowing the neighbour. With Hash and Drift between 0 and
            // 1, the factor stays between 0.91 and 1.05, which keeps the floor calm.
            var tone = Tone(x == z ? Colours.TileLight : Colours.TileDark) * (0.96f + 0.04f * Hash(middle.X, middle.Y) + 0.1f * (Drift(middle, 1.6f) - 0.5f));
            Level(tone, middle, Quarter - 0.012f);
        }
        // The joint lies 0.02 below the tiles and shows through the gaps of 0.024 between them, so
        // it does not matter that it is drawn last.
        Level(Tone(Colours.Joint), at, Half, -0.02f);
    }

    /// <summary>Brick counters under a thick board, and on them whatever was not served.</summary>
    protected override void Edge(bool isRailed, float height, float lift)
    {
        // A counter has three courses that grow with the height. A mere step has one of a fixed
        // 0.24, because course 0 takes nothing from the height.
        var (courses, thick, high) = isRailed ? (3, 0.56f, height * 0.26f) : (1, 0.4f, 0.24f);
        for (var course = 0; course < courses; course++)
            foreach (var x in (float[])[-0.4f, 0.4f])
                Mesh.Paint(Tone(Brick) * Between(0.8f, 1.15f)).At(x, lift + height * 0.27f * course - 0.1f, 0.04f + thick / 2)
                    .Box(0.77f, high, thick, 0, bottom: false);
        Mesh.Paint(Tone(Brick) * 0.5f).At(0, lift - 0.45f, 0.2f).Box(Plan.Cell, 0.7f, 0.4f, 0, bottom: false);
        if (!isRailed)
            return;
        Mesh.Paint(Tone(Wood) * Between(0.9f, 1.05f)).At(0, height * 0.75f + lift, 0.32f).Box(Plan.Cell, 0.11f, 0.78f, 0, bottom: false);
        if (Chance(0.55f))
            Dish(new Vector3(Between(-0.45f, 0.45f), height * 0.75f + 0.06f, 0.34f));
    }

    protected override void Post(Vector2 at, float height, bool isLit)
    {
        // Unlit posts end at 0.65 of the height. At a height of 2 the bricks go from -0.45 to
        // 1.25, and the cap around 1.3 closes them.
        var top = isLit ? height : height * 0.65f;
        Mesh.Paint(Tone(Brick) * 1.1f).At(at.X, top / 2 - 0.25f, at.Y).Box(0.56f, top + 0.4f, 0.56f, 0, bottom: false);
        Mesh.Paint(isLit ? Tone(Theme.Cap) : Tone(Wood)).At(at.X, top, at.Y).Box(0.7f, 0.11f, 0.7f, 0, bottom: false);
        if (!isLit)
            return;
        Mesh.Paint(Tone(Iron), 0.4f).At(at.X, height + 0.05f, at.Y).Lathe(8, (0.1f, 0), (0.3f, 0.2f), (0.28f, 0.24f));
        Mesh.Paint("#ff9c3c", 0, 1).At(at.X, height + 0.22f, at.Y).Lathe(6, (0.22f, 0), (0.12f, 0.16f), (0, 0.4f));
        Lamp(Up(at, height + 0.4f), Theme.Flame, 5, 1.7f);
    }

    /// <summary>A cauldron of green soup over its fire.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        var first = Mesh.Count;
        Mesh.Paint(Tone(Brick)).At(at.X, 0.25f, at.Y, 0, number * 15).Box(1.15f, 0.5f, 1.15f, 0.05f, bottom: false);
        // The embers reach 0.03 above the hearth, whose top is at 0.5, and turn with it by the
        // same 15 degrees for each number.
        Mesh.Paint("#ff8c34", 0, 1).At(at.X, 0.5f, at.Y, 0, number * 15).Box(0.95f, 0.06f, 0.95f, 0, bottom: false);
        for (var flame = 0; flame < 7; flame++)
            if (at + Towards(105 + flame * 25) * 0.56f is var foot)
                Mesh.Paint(flame % 2 == 0 ? "#ffd060" : "#ff8030", 0, 1).At(foot.X, 0.5f, foot.Y)
                    .Lathe(4, (0.1f, 0), (0.08f, 0.14f), (0, 0.28f + 0.12f * (flame % 2)));
        Mesh.Paint(Tone(Iron) * 1.2f, 0.5f).At(at.X, 0.5f, at.Y).Lathe(10, (0.34f, 0), (0.56f, 0.22f), (0.54f, 0.56f), (0.62f, 0.68f), (0.5f, 0.68f));
        // The soup is a little wider than the opening, 0.52 against 0.5, so that no gap shows
        // along the rim.
        Mesh.Paint(Tone("#8cc04c"), 0.4f, 0.3f).At(at.X, 1.16f, at.Y).Lathe(10, (0.52f, 0), (0, 0.05f));
        foreach (var (x, z, size) in ((float, float, float)[])[(-0.2f, 0.1f, 0.12f), (-0.05f, -0.22f, 0.09f), (0.12f, 0.2f, 0.07f)])
            Mesh.Paint(Tone("#b4d868"), 0.5f, 0.3f).At(at.X + x, 1.2f, at.Y + z).Ball(size, size * 0.7f, size, 7, 4);
        Mesh.Shade(0.75f, 1.05f, first);
        // The spoon comes after Shade and is left out of it. Its numbers are already places in the
        // room, hence the empty At, which clears the placing left from the bubbles.
        Mesh.Paint(Tone(Wood)).At().Tube(4, (at.X + 0.1f, 1.05f, at.Y, 0.04f), (at.X + 0.45f, 1.6f, at.Y + 0.2f, 0.05f));
        Glow(Up(at - Vector2.UnitY * 0.8f, 0.3f), 2.2f, Theme.Flame, 1.4f);
    }

    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0, bar.Middle.Y, 0, bar.Yaw, 0, 1, table =>
    {
        table.Paint(Tone(Wood)).At(0, 0.78f).Box(1.15f, 0.14f, bar.Length + 1, 0.03f);
        table.Paint(Tone(Wood) * 0.55f).At(0, 0.36f).Box(0.85f, 0.72f, bar.Length + 0.6f, 0, bottom: false);
        // Dishes stand 0.6 apart and may go 0.3 past the bar's end, as the board reaches 0.5 past
        // it. A bar of length 2 gets four, at -1, -0.4, 0.2 and 0.8.
        for (var z = -bar.Length / 2; z < bar.Length / 2 + 0.3f; z += 0.6f)
            Dish(new Vector3(Between(-0.22f, 0.22f), 0.85f, z));
    });

    protected override void Carpet()
    {
    }

    /// <summary>A chimney with a fire in it, under a hood of copper.</summary>
    protected override void Pier(Vector2 at, int side, bool isBroken)
    {
        var first = Mesh.Count;
        Mesh.Paint(Tone(Brick)).At(at.X, 0.35f, at.Y).Box(2.3f, 1.9f, 1.5f, 0.05f, bottom: false);
        // The pieces stack without a gap: the hearth ends at 1.3, where the hood begins, and the
        // hood at 2.4, a little above the foot of the chimney. A broken one keeps only the hearth.
        if (!isBroken)
        {
            Mesh.Paint(Tone(Copper) * 0.55f, 0.7f).At(at.X, 1.85f, at.Y).Box(2.5f, 1.1f, 1.7f, 0.04f, 0.42f, 0.5f);
            Mesh.Paint(Tone(Brick) * 1.1f).At(at.X, 3.4f, at.Y).Box(1, 2.2f, 0.9f, 0.04f);
        }
        Mesh.Shade(0.7f, 1.1f, first);
        // The front of the hearth lies at -0.75. The dark opening is set just before it, and the
        // flames at -0.8 before that, or the bricks would hide them.
        Mesh.Paint(Tone(Iron) * 0.6f).At(at.X, 0.35f, at.Y - 0.76f).Slab(0.04f, 0, (-0.8f, -0.6f), (0.8f, -0.6f), (0.8f, 0.2f), (0, 0.6f), (-0.8f, 0.2f));
        if (isBroken)
            return;
        for (var flame = -1; flame <= 1; flame++)
            Mesh.Paint(flame == 0 ? "#ffc050" : "#ff8030", 0, 1).At(at.X + flame * 0.32f, -0.2f, at.Y - 0.8f)
                .Slab(0.03f, 0, (-0.24f, 0), (0.24f, 0), (0.2f, 0.3f), (0, flame == 0 ? 0.85f : 0.6f), (-0.2f, 0.3f));
        Glow(Up(at - Vector2.UnitY * 1.5f, 0.4f), 3.6f, Theme.Flame, 1.4f);
    }

    /// <summary>Barrels that have come afloat.</summary>
    protected override void Remains(Vector2 at, float height)
    {
        // The third barrel is tipped by 78 degrees and lies nearly on its side. All are placed by
        // WaterLevel, so they follow the water and not the floor.
        foreach (var (x, z, tilt) in ((float, float, float)[])[(-0.4f, 0, 4), (0.45f, 0.2f, -9), (0, -0.6f, 78)])
            Mesh.Paint(Tone(Wood) * Between(0.8f, 1)).At(at.X + x, WaterLevel - 0.1f, at.Y + z, tilt, x * 70)
                .Lathe(7, (0.36f, 0), (0.46f, 0.4f), (0.36f, 0.86f), (0.3f, 0.82f));
    }

    /// <summary>A wall of bricks with pans on a rail.</summary>
    protected override void WallBay()
    {
        const float Height = 7;
        Mesh.Paint(Tone(Brick) * 0.75f).At(0, Height / 2 - 0.5f, -5).Box(Bay, Height, 10, 0, bottom: false);
        // Seven rows of 0.7 get two bricks each, since the remainder runs through them twice. Only
        // the place along the wall is left to chance.
        for (var brick = 0; brick < 14; brick++)
            Mesh.Paint(Tone(Brick) * Between(0.8f, 1.1f)).At(Between(-1.3f, 1.3f), 0.2f + brick % 7 * 0.7f, 0).Box(0.5f, 0.24f, 0.08f, 0, bottom: false);
        Mesh.Paint(Tone(Iron)).At(0, 3.3f, 0.3f).Box(Bay, 0.08f, 0.08f, 0);
        for (var pan = -1; pan <= 1; pan++)
        {
            var size = Between(0.28f, 0.42f);
            Mesh.Paint(Tone(Iron)).At(pan * 0.95f, 3, 0.3f).Box(0.07f, 0.7f, 0.05f, 0);
            // Turned by 90 degrees, the pan hangs flat to the wall. Taking its size from 2.65,
            // where the handle ends, keeps pans of every size touching it: one of 0.3 has its
            // middle at 2.35 and its rim at 2.68.
            Mesh.Paint(Tone(Copper) * Between(0.9f, 1.15f), 0.8f).At(pan * 0.95f, 2.65f - size, 0.2f, 90)
                .Lathe(8, (size, 0), (size * 1.1f, 0.14f), (size * 0.9f, 0.1f));
        }
    }

    /// <summary>A loaf, a pot or a pile of plates.</summary>
    private void Dish(Vector3 at)
    {
        // The second chance only counts where the first has failed: 35 percent loaves, then half
        // of the rest, 32.5 percent, pots and as many piles of plates.
        if (Chance(0.35f))
            Mesh.Paint(Tone("#b08850")).At(at.X, at.Y + 0.08f, at.Z, 0, Between(0, 180)).Ball(0.26f, 0.13f, 0.15f, 8, 4);
        else if (Chance(0.5f))
            Mesh.Paint(Tone(Copper), 0.7f).At(at.X, at.Y, at.Z).Lathe(8, (0.16f, 0), (0.21f, 0.12f), (0.19f, 0.24f), (0.14f, 0.22f));
        else
            for (var plate = 0; plate < 3; plate++)
                Mesh.Paint(Tone("#a8b0b4") * (0.85f + 0.07f * plate), 0.5f).At(at.X, at.Y + plate * 0.04f, at.Z).Lathe(7, (0.14f, 0), (0.23f, 0.04f));
    }

    /// <summary>Pans hang over the door, so that nobody forgets what is expected of him.</summary>
    protected override void Porch()
    {
        Steps(Mix(Colours.TileDark, Colours.TileLight, 0.9f));
        Posts(Tone(Brick) * 1.2f, 3, 0.36f);
        Mesh.Paint(Tone(Wood)).At(0, 3.5f, 0.2f).Box(4, 0.2f, 0.3f, 0.03f);
        for (var pan = 0; pan < 5; pan++)
        {
            // Five pans, 0.72 apart, are centred by the 1.44. The sizes go 0.24, 0.29, 0.34 and
            // begin again.
            var (x, size) = (pan * 0.72f - 1.44f, 0.24f + pan % 3 * 0.05f);
            // The handle ends at 3.46, inside the beam, whose underside is at 3.4.
            Mesh.Paint(Tone(Iron), 0.4f).At(x, 3.26f, 0.4f).Box(0.06f, 0.4f, 0.04f, 0);
            Mesh.Paint(Tone(Copper) * (pan % 2 == 0 ? 1 : 0.85f), 0.6f).At(x, 3, 0.42f, 80).Lathe(10, (size * 0.8f, 0), (size, 0.1f), (size * 0.9f, 0.1f));
        }
    }
}
