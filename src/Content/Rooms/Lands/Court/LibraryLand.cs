/*
 * Lines a castle room with bookshelves, by overriding the drawing steps of CastleLand. Nearly
 * everything comes down to Books, which fills a stretch of shelf from left to right: the low cases
 * along the edges, the shelves of the walls and the free cases all call it. Case stands on the
 * water level and serves both whole and ruined scenery. Books and Case paint with the inherited
 * Mesh, so they land in whatever group is open at the time.
 */
namespace Quendal.Content;

/// <summary>All that the court has read, and what it meant to read. The shelves go on until one sees no more.</summary>
internal sealed class LibraryLand(Plan plan, CastlePalette palette, int seed) : CastleLand(plan, palette, seed)
{
    private const string Wood = "#523c34";

    /// <summary>
    /// The array is always indexed by its own length, so colours can be added or taken away freely
    /// as long as one remains.
    /// </summary>
    private static readonly string[] Bindings = ["#7c3c44", "#3c5c7c", "#4c7058", "#8c7040", "#5c4470", "#a09478"];

    /// <summary>Low bookcases, and where there are only steps, their lowest shelf.</summary>
    protected override void Edge(bool isRailed, float height, float lift)
    {
        Mesh.Paint(Tone(Wood) * 0.8f).At(0, lift - 0.2f, 0.2f).Box(Plan.Cell, 0.44f, 0.5f, 0.03f, bottom: false);
        Mesh.Paint(Tone(Wood) * 0.45f).At(0, lift - 0.6f, 0.1f).Box(Plan.Cell, 0.5f, 0.3f, 0, bottom: false);
        if (!isRailed)
        {
            // a brass edge, as on a stair: the wood is as dark as the water
            Mesh.Paint(Tone("#c8984c"), 0.6f, 0.15f).At(0, lift + 0.02f, 0.08f).Box(Plan.Cell, 0.06f, 0.16f, 0, bottom: false);
            return;
        }

        Mesh.Paint(Tone(Wood) * 0.7f).At(0, height / 2, 0.42f).Box(Plan.Cell, height, 0.08f, 0, bottom: false);
        Mesh.Paint(Tone(Wood) * 1.2f).At(0, height * 0.62f + lift, 0.24f).Box(Plan.Cell, 0.06f, 0.4f, 0, bottom: false);
        // The lower row fills the whole cell. The upper one begins up to 0.7 farther in, which
        // leaves part of the shelf bare, and its tallest books rise to 1.07 of the height, above
        // the back.
        Books(-Half + 0.04f, Half - 0.04f, 0.03f, height * 0.5f, 0.2f);
        if (Chance(0.7f))
            Books(-Half + Between(0.04f, 0.7f), Half - 0.1f, height * 0.65f + lift, height * 0.42f, 0.22f);
    }

    protected override void Post(Vector2 at, float height, bool isLit)
    {
        // Sunk by 0.5, the post ends exactly at the height on which the lamp's foot is set.
        Mesh.Paint(Tone(Wood) * 1.1f).At(at.X, height / 2 - 0.25f, at.Y).Box(0.36f, height + 0.5f, 0.36f, 0.03f, bottom: false);
        if (!isLit)
            return;
        Mesh.Paint("#b08840", 0.7f).At(at.X, height, at.Y).Lathe(6, (0.16f, 0), (0.04f, 0.1f), (0.04f, 0.42f));
        Mesh.Paint("#4cc088", 0.3f, 0.7f).At(at.X, height + 0.4f, at.Y).Lathe(8, (0.3f, 0), (0.2f, 0.18f), (0.05f, 0.24f));
        Lamp(Up(at, height + 0.5f), Theme.Flame, 6, 2.6f);
    }

    /// <summary>A pile of what was too large for the shelves.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        var first = Mesh.Count;
        // The pile grows until it has reached 1.7, so its height and not its number of books is
        // fixed: seven to ten of them, ending below 1.98.
        for (var (y, i) = (0f, 0); y < 1.7f; i++)
        {
            var thick = Between(0.18f, 0.28f);
            // Each book is 3.5 percent smaller than the one before, which gives the pile its
            // taper. The turn is kept in a variable because cover and pages must share it.
            var (size, turn) = (Between(0.82f, 1) * (1 - 0.035f * i), Between(-22, 22) + number * 30);
            // Adding the number starts each pile with another colour. It must not be negative,
            // since the remainder would keep the sign and miss the array.
            Mesh.Paint(Tone(Bindings[(i + number) % Bindings.Length])).At(at.X, y + thick / 2, at.Y, 0, turn).Box(size, thick, size * 0.78f, 0.03f);
            // The pages are narrower than the cover but a little deeper, 0.8 against 0.78, so they
            // show on two sides only.
            Mesh.Paint(Tone("#c8bc9c")).At(at.X, y + thick / 2, at.Y, 0, turn).Box(size * 0.94f, thick * 0.6f, size * 0.8f, 0);
            y += thick;
        }
        Mesh.Shade(0.7f, 1.05f, first);
    }

    /// <summary>A case with a sloping top, on which a book lies open.</summary>
    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0, bar.Middle.Y, 0, bar.Yaw, 0, 1, desk =>
    {
        desk.Paint(Tone(Wood)).At(0, 0.38f).Box(0.95f, 0.76f, bar.Length + 0.8f, 0.03f, bottom: false);
        desk.Paint(Tone(Wood) * 1.25f).At(0, 0.8f).Box(1.12f, 0.08f, bar.Length + 1, 0.02f);
        // Two leaves of 0.32, each 0.16 from the middle, meet there and are tilted 6 degrees
        // against each other.
        desk.Paint(Tone("#c8bc9c")).At(-0.16f, 0.87f, 0, 0, 0, 6).Box(0.32f, 0.05f, 0.5f, 0).At(0.16f, 0.87f, 0, 0, 0, -6).Box(0.32f, 0.05f, 0.5f, 0);
        Candle(new Vector3(0.1f, 0.84f, bar.Length / 2 + 0.15f), 0.22f);
    });

    protected override void Carpet()
    {
    }

    /// <summary>Cases as high as a house, in two rows one behind the other.</summary>
    protected override void Pier(Vector2 at, int side, bool isBroken)
    {
        // The case is moved back from the side it belongs to. The ladder goes 0.6 before it, on
        // the side to which Case turns its books.
        Case(at + new Vector2(-side * 0.5f, -0.5f), 2.7f, isBroken ? 2.6f : 4.2f);
        if (!isBroken)
            Ladder(at + new Vector2(-side * 1.1f, -1.1f));
    }

    protected override void Remains(Vector2 at, float height) => Case(at, 1.3f, height);

    protected override void WallBay()
    {
        const float Height = 7;
        Mesh.Paint(Tone(Theme.Wall) * 0.7f).At(0, Height / 2 - 0.5f, -5).Box(Bay, Height, 10, 0, bottom: false);
        Mesh.Paint(Tone(Wood)).At(Bay / 2, Height / 2 - 0.5f, 0.15f).Box(0.3f, Height, 0.6f, 0.03f, bottom: false);
        for (var shelf = 0; shelf < 5; shelf++)
        {
            Mesh.Paint(Tone(Wood) * 1.1f).At(0, 0.1f + shelf * 1.05f, 0.25f).Box(Bay, 0.12f, 0.5f, 0, bottom: false);
            // Books reach at most 0.94 above the first shelf's zero, and the next shelf begins at
            // 1.09, so they never grow through it. The wider backs of up to 0.38 mean fewer books
            // for a whole wall.
            Books(-Half * 1.85f, Half * 1.85f, 0.16f + shelf * 1.05f, 0.78f, 0.25f, 0.38f);
        }
    }

    private void Case(Vector2 at, float width, float height)
    {
        // The height counts from the water and not from the floor. The half turn makes the books,
        // drawn towards positive z, look towards negative z in the room.
        Mesh.Group(at.X, WaterLevel, at.Y, 0, 180, 0, 1, _ =>
        {
            Mesh.Paint(Tone(Wood) * 0.7f).At(0, height / 2, -0.2f).Box(width, height, 0.3f, 0, bottom: false);
            Mesh.Paint(Tone(Wood) * 1.25f).At(0, height, 0).Box(width + 0.2f, 0.14f, 0.85f, 0.03f);
            foreach (var x in (float[])[-width / 2, width / 2])
                Mesh.Paint(Tone(Wood)).At(x, height / 2, 0).Box(0.12f, height, 0.7f, 0, bottom: false);
            // The limit leaves room for a row of books under the top. A height of 4.2 gives five
            // shelves, the last at 3.37; 2.6 gives three; 0.85 or less gives none.
            for (var y = 0.25f; y < height - 0.6f; y += 0.78f)
            {
                Mesh.Paint(Tone(Wood) * 1.15f).At(0, y, 0.1f).Box(width, 0.07f, 0.5f, 0, bottom: false);
                Books(0.08f - width / 2, width / 2 - 0.08f, y + 0.03f, 0.58f, 0.12f, 0.3f);
            }
        });
    }

    private void Ladder(Vector2 at)
    {
        foreach (var x in (float[])[-0.22f, 0.22f])
            Beam(Up(at + new Vector2(x, -0.3f), WaterLevel), Up(at + new Vector2(x, 0.5f), 3.2f), 0.07f, Tone("#a07c4c"));
        for (var rung = 1; rung < 8; rung++)
            Mesh.Paint(Tone("#a07c4c")).At(at.X, WaterLevel + rung * 0.44f, at.Y - 0.3f + rung * 0.097f).Box(0.44f, 0.05f, 0.06f, 0);
    }

    /// <summary>A row of backs, with gaps where somebody has taken one out.</summary>
    private void Books(float from, float to, float y, float height, float z, float widest = 0.25f)
    {
        // A rest of 0.08 or less stays empty, which avoids slivers. A stretch that is too short
        // from the start gets no books. The widest must be above zero, or the row would never
        // advance.
        while (from < to - 0.08f)
        {
            // The last book is cut to what is left, so that none reaches past the end.
            var width = Math.Min(Between(0.5f, 1) * widest, to - from);
            var tall = height * Between(0.72f, 1);
            // Without a book the place still moves on by its width, so a gap is as wide as the
            // missing book. About one in twelve is left out.
            if (Chance(0.92f))
                Mesh.Paint(Tone(Bindings[(int)Between(0, Bindings.Length - 0.01f)]) * Between(0.75f, 1)).At(from + width / 2, y + tall / 2, z)
                    .Box(width - 0.015f, tall, 0.28f, 0, bottom: false);
            from += width;
        }
    }

    /// <summary>Even the doors have shelves.</summary>
    protected override void Porch()
    {
        Steps(Mix(Colours.TileDark, Colours.TileLight, 1) * 1.1f, Tone("#c8984c") * 0.7f);
        Posts(Tone(Wood) * 1.1f, 3.3f, 0.3f);
        Mesh.Paint(Tone(Wood) * 1.2f).At(0, 3.06f, 0.12f).Box(3.9f, 0.12f, 0.6f, 0.02f).At(0, 3.86f, 0.08f).Box(4.2f, 0.16f, 0.7f, 0.04f);
        // The last book may begin just before 1.5 and end at 1.74, still on the board, which
        // reaches to 1.95.
        for (var (x, i) = (-1.55f, 0); x < 1.5f; i++)
        {
            // The tallest, 0.66 above 3.12, ends at 3.78, exactly under the upper board. Taller
            // books would grow through it.
            var (wide, tall) = (Between(0.12f, 0.24f), Between(0.44f, 0.66f));
            // Every sixth book leans by 10 degrees.
            Mesh.Paint(Tone(Bindings[i % Bindings.Length])).At(x + wide / 2, 3.12f + tall / 2, 0.2f, 0, 0, i % 6 == 5 ? 10 : 0)
                .Box(wide - 0.02f, tall, 0.36f, 0.02f);
            x += wide;
        }
    }
}
