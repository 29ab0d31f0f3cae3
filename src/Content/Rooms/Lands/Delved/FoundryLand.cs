/*
 * Builds a works of steel gratings above a glowing sheet at Melt. Dress lets the base class build
 * the room and then adds the sheet and its shimmer. Tile, Edge and Post shape the decks, while
 * Country fills the surroundings with crust and, by chance, a Ladle or a Chimney. Those two shade
 * their solid parts before they add the glowing ones, so that the melt in them keeps its full
 * brightness.
 */
namespace Quendal.Content;

/// <summary>Decks of iron grating over the melt. Its light comes from below, and ladles hang over it on chains.</summary>
internal sealed class FoundryLand(Plan plan, DeepPalette palette, int seed) : DelvedLand(plan, palette, seed)
{
    /// <summary>
    /// The sheet, its shimmer, the crust and the feet of the chimneys are all placed from this
    /// level.
    /// </summary>
    private const float Melt = -3.4f;

    private const string Stripe = "#c8a04c", DarkStripe = "#26262e", Crust = "#2c1c1c";

    protected override void Dress()
    {
        base.Dress();
        // A drift of 0.75 gives an even mix of both colours, and one of a third gives the plain
        // colour of the palette.
        Below(Melt, 1, at => Mix(Colours.Water, "#ffd870", 1.2f * Drift(at, 1.3f) - 0.4f));
        // Lies 0.08 above the melt, and so over both layers of crust, which float at 0.03 and
        // 0.04.
        Shimmer(Scatter(1.6f, at => ToFloor[at] < 8 && (ToWall[at] < 0 || ToPit[at] < 0) && MathF.Abs(at.X) < 15), Melt + 0.08f, "#fff4c0c0");
    }

    /// <summary>Five slots in a frame; in every second cell they lie the other way.</summary>
    protected override void Tile(Vector2 at)
    {
        const float Rim = 0.7f;
        var steel = Mix(Colours.FloorDark, Colours.FloorLight, 0.25f + 0.5f * Drift(at, 2.2f) + Between(0, 0.25f));
        // The slots are dark strips painted on top, not holes: shadow at -0.01, steel at 0, strips
        // at 0.004. The steel is 0.025 smaller all round, which leaves a dark joint between cells.
        Level(Tone(Colours.Shadow), at, Half, -0.01f);
        Level(steel, at, Half - 0.025f, 0);
        // Column and row are added and tested for evenness. An odd negative sum leaves -1 rather
        // than 1, which still differs from 0, so the pattern holds to the left of the middle too.
        var isAlong = ((int)MathF.Round(at.X / Plan.Cell) + (int)MathF.Floor(at.Y / Plan.Cell)) % 2 == 0;
        for (var slot = -2; slot <= 2; slot++)
        {
            // Strips are 0.14 wide at a pitch of 0.28, so the outermost end at 0.63, inside the
            // rim of 0.7.
            var (from, to) = (slot * 0.28f - 0.07f, slot * 0.28f + 0.07f);
            Slab(steel * 0.68f, at, isAlong ? (from, to) : (-Rim, Rim), isAlong ? (-Rim, Rim) : (from, to), 0.004f);
        }
    }

    /// <summary>A beam in the colours of a warning, and a rail where shots end as well.</summary>
    protected override void Edge(bool isRailed, float height, float lift)
    {
        Mesh.Paint(Tone(Colours.Iron) * 0.8f).At(0, -0.3f + lift, 0.12f).Box(Plan.Cell, 0.5f, 0.2f, 0, bottom: false);
        // Four blocks of 0.4 cover 1.6, from -0.8 to 0.8, while the beam and the rail take their
        // length from Plan.Cell. An even number lets the colours go on alternating into the next
        // edge of the same line.
        for (var i = 0; i < 4; i++)
            Mesh.Paint(Tone(i % 2 == 0 ? Stripe : DarkStripe)).At((i - 1.5f) * 0.4f, lift + 0.02f, 0.13f).Box(0.4f, 0.14f, 0.26f, 0, bottom: false);
        if (!isRailed)
            return;
        Mesh.Paint(Tone(Colours.Iron) * 1.25f, 0.4f).At(0, height, 0.2f).Box(Plan.Cell, 0.09f, 0.09f, 0);
    }

    protected override void Post(Vector2 at, float height, bool isLit)
    {
        // The box is placed by its middle: for a height of 1 it reaches from -0.4 to 1, so its
        // foot is hidden below the deck.
        Mesh.Paint(Tone(Colours.Iron) * 1.1f, 0.3f).At(at.X, height / 2 - 0.2f, at.Y).Box(0.2f, height + 0.4f, 0.2f, 0, bottom: false);
        if (isLit)
            CageLamp(Up(at, height + 0.12f));
    }

    /// <summary>Crust floats on the melt. Far out ladles hang over it, and chimneys stand in it.</summary>
    protected override void Country(Vector2 at, float room)
    {
        // The two plates differ by 0.01 in height, as they can overlap and would flicker on one
        // level.
        for (var plate = 0; plate < 2; plate++)
            Spot(at + new Vector2(plate * 0.8f - 0.4f, Between(-0.5f, 0.5f)), Melt + 0.03f + 0.01f * plate, Between(0.45f, 0.72f),
                Tone(Crust) * Between(0.7f, 1.5f), 5);
        // Crust is already down by now; the tall things need headroom of at least 3 and a distance
        // from the floor.
        if (room < 3 || ToFloor[at] < 2.2f || MathF.Abs(at.X) > 19)
            return;
        // Chimneys get their chance only where no ladle was drawn: 0.92 * 0.1, or about 9 in 100
        // of the places that allow both.
        if (Chance(0.08f))
            Ladle(at, Between(0.2f, 1.6f));
        else if (ToFloor[at] > 3 && Chance(0.1f))
            Chimney(at, Math.Min(room, Between(2, 5)));
    }

    /// <summary>
    /// The melt in the ladle stands at y; the bowl hangs 0.9 below that and its rim rises 0.12
    /// above.
    /// </summary>
    private void Ladle(Vector2 at, float y)
    {
        var first = Mesh.Count;
        Mesh.Paint(Tone(Colours.Iron) * 1.1f, 0.3f).At(at.X, y, at.Y).Lathe(9, (0.5f, -0.9f), (0.72f, -0.5f), (0.82f, 0.1f), (0.7f, 0.12f), (0.68f, 0));
        Mesh.Shade(0.6f, 1.1f, first);
        Mesh.Paint(Mix(Colours.Water, "#ffd870", 0.3f), 0, 1).Lathe(9, (0.68f, 0), (0.68f, 0.02f));
        Glow(Up(at, y + 0.6f), 3.4f, Colours.Water, 2);
        foreach (var side in (int[])[-1, 1])
            Mesh.Paint(Paints.Iron, 0.5f).At().Tube(4, (at.X + side * 0.78f, y, at.Y, 0.06f), (at.X, y + 1.5f, at.Y, 0.06f));
        // Links are 0.36 tall at a pitch of 0.34, so they overlap by 0.02, each turned a quarter
        // against the last. The chain ends about 6.3 above y.
        for (var link = 0; link < 14; link++)
            Mesh.Paint(Tone(Colours.Iron) * 1.3f, 0.5f).At(at.X, y + 1.7f + link * 0.34f, at.Y, 0, link * 90).Box(0.2f, 0.36f, 0.08f, 0);
    }

    private void Chimney(Vector2 at, float height)
    {
        var first = Mesh.Count;
        // The profile is measured from the melt, not from the floor: a height of 2 makes a chimney
        // of 5.4.
        Mesh.Paint(Tone(Colours.Rock)).At(at.X, Melt, at.Y, 0, Between(0, 40)).Lathe(9, (1, 0), (0.72f, height - Melt - 0.3f), (0.86f, height - Melt - 0.28f),
            (0.86f, height - Melt), (0.6f, height - Melt));
        Mesh.Shade(0.9f, 0.8f, first);
        Mesh.Paint(Colours.Water, 0, 1).Lathe(9, (0.58f, height - Melt), (0.58f, height - Melt + 0.02f));
        Glow(Up(at, height + 0.5f), 2.6f, Colours.Water, 1.6f);
    }

    /// <summary>A crucible that has cooled.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        var first = Mesh.Count;
        // The wall goes up to 1.2, over the rim and down inside to 1, where the dark disc drawn
        // last closes it.
        Mesh.Paint(Tone(Colours.Iron) * 1.2f, 0.3f).At(at.X, 0, at.Y, 0, number * 25)
            .Lathe(9, (0.4f, 0), (0.62f, 0.3f), (0.66f, 1.05f), (0.58f, 1.2f), (0.48f, 1.2f), (0.46f, 1));
        Mesh.Paint(Stripe, 0.3f).Lathe(9, (0.68f, 0.62f), (0.68f, 0.78f));
        Mesh.Shade(0.65f, 1.1f, first);
        Mesh.Paint(Tone(Colours.Shadow) * 1.4f).Lathe(9, (0.47f, 1), (0.47f, 1.02f));
    }

    /// <summary>Ingots, stacked crosswise.</summary>
    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0, bar.Middle.Y, 0, bar.Yaw, 0, 1, stack =>
    {
        // Even layers hold three short ingots in a row along the bar, odd ones three long ones
        // side by side. Both come out about 1.05 wide. The pitch of 0.28 leaves gaps of 0.02
        // between layers.
        for (var layer = 0; layer < 3; layer++)
            for (var i = 0; i < 3; i++)
                stack.Paint(Tone(Colours.Rock) * Between(1.1f, 1.4f), 0.5f).At(layer % 2 == 0 ? 0 : (i - 1) * 0.36f, 0.14f + layer * 0.28f,
                    layer % 2 == 0 ? (i - 1) * (bar.Length + 0.7f) / 3 : 0)
                    .Box(layer % 2 == 0 ? 1.05f : 0.32f, 0.26f, layer % 2 == 0 ? (bar.Length + 0.6f) / 3.3f : bar.Length + 0.9f, 0.04f, 0.85f, 0.9f, false);
    });

    /// <summary>A crane's beam with its hook, in the colours of a warning.</summary>
    protected override void Porch()
    {
        Steps(Mix(Colours.FloorDark, Colours.FloorLight, 0.8f), Tone(Stripe) * 0.8f);
        Posts(Tone(Colours.Iron), 3.1f, 0.26f);
        // Ten blocks at a pitch of 0.43 run from -1.935 to 1.935, so the offset centres the beam
        // on the door.
        for (var i = 0; i < 10; i++)
            Mesh.Paint(Tone(i % 2 == 0 ? Stripe : DarkStripe)).At(i * 0.43f - 1.935f, 3.2f, 0.24f, 0, 0, 20).Box(0.4f, 0.4f, 0.3f, 0);
        foreach (var x in (float[])[-1.1f, 1.1f])
            for (var link = 0; link < 3; link++)
                Mesh.Paint(Tone(Colours.Iron) * 1.4f, 0.5f).At(x, 2.86f - link * 0.2f, 0.42f, 0, link * 90).Ring(0.08f, 0.13f, 0.035f, 7, 4);
    }
}
