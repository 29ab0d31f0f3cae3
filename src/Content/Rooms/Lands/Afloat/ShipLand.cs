/*
 * Draws a plank floor with a bulwark and hull at its edge, oars at the sides, mast stumps, a sea
 * of clouds and a sail over the door. LayGround lets the base class lay the floor first and then
 * looks through the plan for the outermost cells, where Oar adds a shaft and a blade. Tile and
 * Edge draw one cell or one stretch of edge at a time, so their planks, rails and strakes must
 * meet those of their neighbours. The shapes land in the shared Mesh, whose Roundness SetAfloat
 * raises for the clouds and then resets.
 */
namespace Quendal.Content;

/// <summary>A ship of stone on a sea of clouds. It was built to fetch the lamps home, and has not set out yet.</summary>
internal sealed class ShipLand(Plan plan, LampPalette palette, int seed) : LampLand(plan, palette, seed)
{
    protected override float Bottom => -6;

    protected override void LayGround()
    {
        base.LayGround();
        foreach (var (column, row) in Plan.Floor.Where(cell => cell.Row > 0 && Math.Abs(cell.Column) > Plan.Neck))
        {
            var side = Math.Sign(column);
            // Only a cell with no floor farther out gets an oar, or the shaft would run under
            // other cells. With Plan.Side 4, column 3 looks at columns 4 to 9.
            if (Enumerable.Range(1, Plan.Side + 2).All(i => !IsFloor(column + side * i, row)))
                Oar(Plan.Middle(column, row) + Vector2.UnitX * side * Half, side);
        }
    }

    /// <summary>Planks run along the ship, each row of cells shifted against the next.</summary>
    protected override void Tile(Vector2 at, bool isWhole)
    {
        const int Planks = 3;
        const float Width = Plan.Cell / Planks, Gap = 0.035f;
        Level(Tone(Colours.Joint), at, Half);
        for (var i = 0; i < Planks; i++)
        {
            // The hashed part of the wear stays the same over three rows, so a plank keeps its
            // shade along its length. It changes just where the joint below falls.
            var (x, worn) = (at.X - Half + i * Width, 0.9f + 0.1f * Drift(at, 2) + 0.09f * Hash(at.X + i, MathF.Floor((at.Y / Plan.Cell + i) / 3)));
            var tone = Mix(Colours.TileDark, Colours.TileLight, (i + (isWhole ? 0 : 1)) % 2 * 0.35f + 0.35f) * worn;
            // A plank ends every third row, and adding i staggers the joints: row 0 has one in
            // plank 0, row 1 in plank 2, row 2 in plank 1.
            var end = (int)MathF.Floor(at.Y / Plan.Cell + i) % 3 == 0 ? Gap : 0;
            Patch(tone, new(x + Gap / 2, 0.004f, at.Y - Half + end), new(x + Width - Gap / 2, 0.004f, at.Y - Half + end),
                new(x + Width - Gap / 2, 0.004f, at.Y + Half), new(x + Gap / 2, 0.004f, at.Y + Half));
        }
    }

    /// <summary>A bulwark with a gilded rail, and the strakes of the hull below.</summary>
    protected override void Edge(bool isRailed, float height, float lift)
    {
        var (stone, gold) = (Tone(Theme.Wall), Tone(Colours.Gold));
        Mesh.Paint(stone * 0.95f);
        Bar(0, 0.34f, lift - 0.3f, 0.6f, 0.03f);
        // Each strake lies 0.62 lower and darker than the last. The square in z gives 0.12, -0.12
        // and -0.52, so the hull curves in faster as it goes down, and the tilt follows with 21,
        // 30 and 39 degrees. The extra 0.02 of length closes the seam to the next stretch.
        for (var strake = 1; strake < 4; strake++)
            Mesh.Paint(stone * (0.95f - 0.17f * strake)).At(0, lift - 0.3f - 0.62f * strake, 0.2f - 0.08f * strake * strake, 12 + 9 * strake)
                .Box(Plan.Cell + 0.02f, 0.6f, 0.24f, 0.03f, bottom: false);
        Mesh.Paint(gold, 0.6f);
        Bar(0.14f, 0.38f, lift + 0.02f, 0.1f);
        if (!isRailed)
            return;
        Mesh.Paint(stone * Between(0.95f, 1.1f)).At(0, height / 2, 0.22f).Box(Plan.Cell, height, 0.2f, 0.02f, bottom: false);
        Mesh.Paint(gold * 1.05f, 0.6f).At(0, height + lift, 0.22f).Box(Plan.Cell, 0.1f, 0.36f, 0.03f, bottom: false);
        Mesh.Paint(Tone(Colours.Glass), 0.3f, 0.4f).At(0, height * 0.52f, 0.1f, 90).Lathe(8, (0.2f, 0), (0.16f, 0.05f));
    }

    /// <summary>The stump of a mast, with rope about it and a lamp on top.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        // Marks the start of mast and rope for Shade, which runs before the lantern is added and
        // so leaves its light alone.
        var first = Mesh.Count;
        Mesh.Paint(Tone(Theme.Cap)).At(at.X, 0, at.Y, 0, number * 20).Lathe(8, (0.62f, 0), (0.6f, 0.14f), (0.42f, 0.2f), (0.4f, 1.05f), (0.5f, 1.1f),
            (0.5f, 1.2f));
        // The coils lie flat, 0.11 apart from 0.42 to 0.75. At 0.44 their radius is just over the
        // mast's, and their thickness of 0.07 lets them bite into it.
        for (var turn = 0; turn < 4; turn++)
            Mesh.Paint(Tone(Colours.Wax) * (0.75f + 0.1f * (turn % 2))).At(at.X, 0.42f + turn * 0.11f, at.Y, 90, turn * 40).Ring(0.44f, 0.44f, 0.07f, 10, 4);
        Mesh.Shade(0.7f, 1.1f, first);
        Lantern(Up(at, 1.2f), 0.6f, Theme.Flame.Rgb);
        Glow(Up(at, 1.4f), 3, Theme.Flame, 1.6f);
    }

    /// <summary>Clouds, as far as one sees.</summary>
    protected override void SetAfloat()
    {
        Mesh.Roundness = 1;
        foreach (var at in Scatter(3.8f, at => IsOffFloor(at, 0.2f) && Inland(at.Y, 1) > 0.3f && MathF.Abs(at.X) < 19))
        {
            var size = Between(2.1f, 3.2f);
            // The feet lie between -6 and -5.1 and a cloud is half its size high, at most 1.6, so
            // no top rises above -3.5.
            Mesh.Paint(Vector3.Lerp(Tone(Colours.Murk), Tone(Colours.Wax), Between(0.1f, 0.9f)), 0, 0.42f).At(at.X, Between(-6, -5.1f), at.Y, 0, Between(0, 50))
                .Lathe(8, 1, Between(0.6f, 0.8f), (size, 0), (size * 0.82f, size * 0.3f), (size * 0.45f, size * 0.47f), (0, size * 0.5f));
        }
        Mesh.Roundness = 0;
    }

    private void Oar(Vector2 at, int side)
    {
        Mesh.Paint(Tone(Theme.Cap)).At().Tube(5, (at.X - side * 0.1f, -0.25f, at.Y, 0.1f), (at.X + side * 5, -3.6f, at.Y + 0.5f, 0.13f));
        // The blade's tilt of 34 degrees carries on the slope of the shaft, which falls 3.35 over
        // 5.1. Being 1.9 long, it reaches back over the shaft's end, and side mirrors both pieces.
        Mesh.Paint(Tone(Colours.Gold) * 0.9f, 0.4f).At(at.X + side * 5.6f, -4, at.Y + 0.56f, 0, 0, -side * 34).Box(1.9f, 0.08f, 0.62f, 0.02f);
    }

    /// <summary>A sail, spread over the door to the cabins.</summary>
    protected override void Porch()
    {
        Boards(Mix(Colours.TileDark, Colours.TileLight, 1) * 1.1f);
        Posts(Tone(Theme.Wall), 3.3f, 0.2f);
        Mesh.Paint(Tone(Colours.Gold), 0.6f).At(0, 3.75f, 0).Box(4, 0.14f, 0.14f, 0.03f);
        for (var strip = 0; strip < 6; strip++)
        {
            // Strips stand 0.6 apart and are 0.6 wide, so they meet edge to edge from -1.8 to 1.8.
            // The point at z -2 lies behind the cloth and turns its face outwards.
            var x = strip * 0.6f - 1.5f;
            Mesh.Paint(Tone(strip % 2 == 0 ? Colours.Wax : Colours.DarkMurk) * 0.72f).At()
                .FaceFrom(new Vector3(x, 0, -2), new(x - 0.3f, 3.72f, 0), new(x + 0.3f, 3.72f, 0),
                new(x + 0.3f, 3.2f, 0.42f), new(x - 0.3f, 3.2f, 0.42f));
        }
    }
}
