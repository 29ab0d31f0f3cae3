namespace Quendal.Content;

/// <summary>A quarry under the open sky, cut into the hill in steps: behind the floor they lead up, and before it down.</summary>
internal sealed class QuarryLand(Plan plan, MinePalette palette, int seed) : HewnLand(plan, palette, seed)
{
    private const float Step = 0.7f;

    /// <summary>At the foot of the steps rain has gathered, green with copper.</summary>
    private const float Foot = -2;

    private const string Turf = "#587844", Pine = "#34583c";

    protected override Vector3 Distance => new(0.74f, 0.82f, 0.92f);

    protected override (string Deep, string Shallow) Pool => ("#125848", "#3ca880");

    /// <summary>Two sawn slabs, and here and there the marks of the saw. To the right of what is taller lies its shadow.</summary>
    protected override void Tile(Vector2 at)
    {
        Level(Tone(Colours.Shadow), at, Half, -0.02f);
        var isShaded = Plan.SignAt(at - Vector2.UnitX * Plan.Cell) is Signs.Wall or Signs.Cover;
        var cut = isShaded ? 0.1f : Between(-0.35f, 0.35f);
        foreach (var (from, to) in ((float, float)[])[(-Half, cut), (cut, Half)])
            Slab(Mix(Colours.FloorDark, Colours.FloorLight, 0.7f * Drift(at, 1.6f) + Between(0, 0.3f)) * (isShaded && from < 0 ? 0.6f : 1), at,
                (from + 0.02f, to - 0.02f), (0.02f - Half, Half - 0.02f));
        for (var line = Chance(0.25f) ? 0 : 9; line < 4; line++)
            Slab(Tone(Colours.FloorDark) * 0.92f, at, (-0.6f, 0.6f), (line * 0.3f - 0.5f, line * 0.3f - 0.46f), 0.004f);
    }

    protected override void Edge(bool isRailed, float height, float lift)
    {
        Bank(Tone(Colours.Rock) * 0.6f);
        var stone = Tone(Colours.Rock) * Between(0.95f, 1.12f);
        if (isRailed)
            Mesh.Paint(stone).At(0, height / 2 - 0.3f, 0.3f).Box(Plan.Cell - 0.04f, height + 0.6f, 0.6f, 0.05f, bottom: false);
        else
            Mesh.Paint(stone).At(0, -0.16f + lift, 0.1f).Box(Plan.Cell - 0.04f, 0.4f, 0.4f, 0.04f, bottom: false);
    }

    protected override void Post(Vector2 at, float height, bool isLit)
    {
    }

    protected override void Country(Vector2 at, float room)
    {
        var (far, up) = (ToFloor[at], ToFloor.Slope(at).Y);
        var level = up > -0.5f ? Math.Min(room, Step * (1 + MathF.Round(far * 0.75f))) : -Step * (1 + MathF.Round(far * 0.9f));
        if (level < Foot)
        {
            Water(at, Foot);
            return;
        }

        // the sun comes from the left, and leaves that side of the quarry in the shade
        var sun = Math.Clamp(0.8f + at.X / 26, 0.5f, 1.15f);
        var stone = Mix(Colours.DarkRock, Colours.Rock, 0.5f + 0.09f * level + Between(-0.12f, 0.12f)) * sun;
        Mesh.Paint(stone).At(at.X, level / 2 - 3, at.Y).Box(Plan.Cell - 0.03f, 6 + level, Plan.Cell - 0.03f, 0.05f, bottom: false);
        if (far < 7)
            DrillMarks(at, level, stone);
        if (room - level > 0.8f && Chance(0.16f))
        {
            Sawn(at, level, sun);
            return;
        }
        if (room == 0 || far < 2.4f || !Chance(0.7f))
            return;
        Spot(at, level + 0.012f, Between(0.6f, 0.85f), Tone(Turf) * Between(0.8f, 1.1f), 7);
        if (room - level > 2.2f && Chance(0.4f))
            Mesh.Paint(Tone(Pine) * Between(0.85f, 1.2f)).At(at.X + Between(-0.3f, 0.3f), level, at.Y, 0, Between(0, 60))
                .Lathe(7, (0.14f, 0), (0.14f, 0.3f), (0.72f, 0.34f), (0.3f, 1.1f), (0.5f, 1.12f), (0, 2.1f));
    }

    /// <summary>A block that waits for the crane, or the cart that was to take it.</summary>
    private void Sawn(Vector2 at, float level, float sun)
    {
        if (Chance(0.3f))
            Mesh.Add(PropModels.Cart, Matrix4x4.CreateRotationY(Between(0, 3)) * Matrix4x4.CreateTranslation(Up(at, level)));
        else
            Mesh.Paint(Tone(Colours.Rock) * 1.12f * sun).At(at.X, level + 0.34f, at.Y, 0, Between(-14, 14)).Box(1.2f, 0.68f, 0.8f, 0.04f, bottom: false);
    }

    /// <summary>Blocks that nobody has fetched.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        foreach (var (y, size, turn) in ((float, float, float)[])[(0.4f, 1.15f, number * 20), (1.1f, 0.9f, 14 - number * 25)])
            Mesh.Paint(Tone(Colours.Rock) * (0.95f + 0.15f * y)).At(at.X, y, at.Y, 0, turn).Box(size, 0.72f, size * 0.9f, 0.06f);
    }

    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0, bar.Middle.Y, 0, bar.Yaw, 0, 1, block =>
        block.Paint(Tone(Colours.Rock) * 1.05f).At(0, 0.4f).Box(1.1f, 0.86f, bar.Length + 0.95f, 0.07f, bottom: false));

    /// <summary>Half of each hole stays in the stone that was split along it, and a seam shows where the next block would have come from.</summary>
    private void DrillMarks(Vector2 at, float level, Vector3 stone)
    {
        for (var hole = -1; hole <= 1; hole++)
            Mesh.Paint(stone * 0.76f).At(at.X + hole * 0.5f + Between(-0.07f, 0.07f), level - 0.36f, at.Y - Half + 0.01f)
                .Box(0.08f, Between(0.4f, 0.6f), 0.05f, 0, bottom: false);
        if (!Chance(0.6f))
            return;
        var seam = Between(-0.4f, 0.4f);
        Slab(stone * 0.8f, at, (seam, seam + 0.05f), (0.05f - Half, Half - 0.05f), level + 0.004f);
    }

    /// <summary>The largest stone that was ever cut here, and nobody knew where else to put it.</summary>
    protected override void Porch()
    {
        Steps(Tone(Colours.Rock) * 0.62f);
        foreach (var side in (int[])[-1, 1])
            for (var block = 0; block < 3; block++)
                Mesh.Paint(Tone(Colours.Rock) * Between(0.85f, 1.05f)).At(side * 1.72f, 0.46f + 0.92f * block, 0.12f, 0, Between(-5, 5))
                    .Box(0.7f, 0.9f, 0.7f, 0.06f);
        Mesh.Paint(Tone(Colours.Rock) * 1.08f).At(0, 3.24f, 0.08f, 0, 1.5f).Box(4.5f, 0.72f, 0.9f, 0.08f);
        for (var hole = -3; hole <= 3; hole++)
            Mesh.Paint(Tone(Colours.DarkRock) * 0.7f).At(hole * 0.6f, 3.24f, 0.54f).Box(0.07f, 0.5f, 0.02f, 0);
    }
}
