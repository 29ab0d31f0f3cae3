namespace Quendal.Content;

/// <summary>The miners' church. Its roof came down with the seam above it, and the lamps of the last mass still burn.</summary>
internal sealed class ChapelLand(Plan plan, MinePalette palette, int seed) : HewnLand(plan, palette, seed)
{
    private const string Pew = "#5a4238", Glass = "#ffcf70";

    private const float Aisle = 10.4f;

    /// <summary>Flagstones, every second of which is set on its corner.</summary>
    protected override void Tile(Vector2 at)
    {
        Level(Tone(Colours.Shadow), at, Half, -0.02f);
        Level(Mix(Colours.FloorDark, Colours.FloorLight, Between(0, 0.5f)), at, Half - 0.03f, -0.004f);
        var isCross = ((int)MathF.Round(at.X / Plan.Cell) + (int)MathF.Floor(at.Y / Plan.Cell)) % 2 == 0;
        if (isCross)
            Patch(Mix(Colours.FloorDark, Colours.FloorLight, Between(0.6f, 1)), [.. Sides.Select(side => Up(at + new Vector2(side.X, side.Z) * 0.6f))]);
    }

    protected override void Edge(bool isRailed, float height, float lift)
    {
        Bank(Tone(Colours.Rock) * 0.5f);
        for (var course = 0; course < (isRailed ? 2 : 1); course++)
            foreach (var x in (float[])[-0.4f, 0.4f])
                if (course == 0 || Chance(0.75f))
                    Mesh.Paint(Mix(Colours.DarkRock, Colours.Rock, Between(0.5f, 1)))
                        .At(x, (isRailed ? height * (0.25f + 0.5f * course) : -0.2f) + lift, 0.25f, 0, Between(-4, 4))
                        .Box(0.76f, height / 2, 0.5f, 0.04f, bottom: false);
    }

    protected override void Post(Vector2 at, float height, bool isLit)
    {
        Mesh.Paint(Tone(Colours.Rock)).At(at.X, height / 2, at.Y).Box(0.5f, height + 0.2f, 0.5f, 0.05f, bottom: false);
        if (!isLit)
            return;
        for (var candle = -1; candle <= 1; candle++)
        {
            Mesh.Paint("#d8c49c", 0, 0.2f).At(at.X + candle * 0.16f, height + 0.1f, at.Y).Lathe(5, (0.06f, 0), (0.05f, 0.3f - 0.1f * Math.Abs(candle)));
            Mesh.Paint("#ffb040", 0, 1).At(at.X + candle * 0.16f, height + 0.42f - 0.1f * Math.Abs(candle), at.Y).Lathe(4, (0, 0), (0.065f, 0.08f), (0, 0.26f));
        }
        Lamp(Up(at, height + 0.5f), Theme.Flame, 6, 2.6f);
    }

    /// <summary>What has come down lies about; beyond it stand the piers and the windows, as far as they still stand.</summary>
    protected override void Country(Vector2 at, float room)
    {
        Level(Mix(Colours.Shadow, Colours.DarkRock, 0.2f + 0.5f * Drift(at, 1.4f)), at, Half, -0.1f);
        var row = (int)MathF.Floor(at.Y / Plan.Cell);
        if (room == 0)
            return;
        if (MathF.Abs(MathF.Abs(at.X) - Aisle) < Half)
        {
            if (row % 3 == 0)
                Pier(at, Math.Min(room, Chance(0.3f) ? 2 : 4.6f));
            else if (row % 3 == 1 && room > 4)
                Window(at);
            return;
        }

        for (var stone = Chance(0.75f) ? 0 : 9; stone < 2; stone++)
        {
            var size = Math.Min(Between(0.5f, 1.2f), room + 0.2f);
            Mesh.Paint(Mix(Colours.DarkRock, Colours.Rock, Between(0.1f, 0.9f)))
                .At(at.X + Between(-0.5f, 0.5f), size * 0.3f - 0.1f, at.Y + Between(-0.5f, 0.5f), Between(-25, 25), Between(0, 90), Between(-25, 25))
                .Box(size * 1.2f, size * 0.8f, size, 0.06f, bottom: false);
        }
    }

    protected override void Stand(Vector2 at, int number) => Pier(at, 1.7f);

    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0, bar.Middle.Y, 0, bar.Yaw, 0, 1, pew =>
    {
        pew.Paint(Tone(Pew)).At(0.1f, 0.45f).Box(0.75f, 0.12f, bar.Length + 0.9f, 0.02f);
        pew.Paint(Tone(Pew) * 0.85f).At(-0.35f, 0.5f, 0, 0, 0, 8).Box(0.12f, 1, bar.Length + 0.95f, 0.02f, bottom: false);
        foreach (var end in (int[])[-1, 1])
            pew.Paint(Tone(Pew) * 1.15f).At(0, 0.4f, end * (bar.Length / 2 + 0.46f)).Box(0.95f, 0.86f, 0.12f, 0.03f, bottom: false);
    });

    private void Pier(Vector2 at, float height)
    {
        var first = Mesh.Count;
        Mesh.Paint(Tone(Colours.Rock)).At(at.X, -0.1f, at.Y).Box(1.2f, 0.5f, 1.2f, 0.06f, bottom: false).At(at.X, 0.1f, at.Y, 0, 45)
            .Lathe(8, (0.5f, 0), (0.44f, 0.2f), (0.44f, height), (0.5f, height + 0.1f), (0, height + Between(0.05f, 0.25f)));
        Mesh.Shade(0.7f, 1.1f, first);
    }

    /// <summary>Two lights under a pointed arch.</summary>
    private void Window(Vector2 at) => Mesh.Group(at.X, 0, at.Y, 0, -90 * MathF.Sign(at.X), 0, 1, wall =>
    {
        wall.Paint(Tone(Colours.DarkRock)).At(0, 1.6f, -0.3f).Box(3, 3.6f, 0.5f, 0.05f, bottom: false);
        foreach (var side in (float[])[-0.5f, 0.5f])
            wall.Paint(Tone(Glass) * 0.8f, 0, 0.7f).At(side, 0.8f, 0.02f)
                .FaceFrom(-Vector3.UnitZ, new(-0.36f, 0, 0), new(0.36f, 0, 0), new(0.36f, 1.5f, 0), new(0, 2.1f, 0), new(-0.36f, 1.5f, 0));
        Glow(Up(at, 1.5f), 4, Glass, 1.2f);
    });

    /// <summary>A pointed arch with a window over it, as before an altar.</summary>
    protected override void Porch()
    {
        Steps(Tone(Colours.FloorLight) * 0.95f);
        Posts(Tone(Colours.Rock), 2.8f, 0.42f);
        foreach (var side in (int[])[-1, 1])
            Mesh.Paint(Tone(Colours.Rock) * 1.05f).At(side * 0.92f, 3.5f, 0.16f, 0, 0, -side * 40).Box(2.3f, 0.32f, 0.6f, 0.05f);
        for (var pane = 0; pane < 8; pane++)
            Mesh.Group(0, 3.42f, 0.2f, -12, 0, pane * 45, 1, rose =>
                rose.Paint(pane % 2 == 0 ? Glass : "#c87c5c", 0, 0.8f).At()
                    .FaceFrom(-Vector3.UnitZ, new(0, 0.08f, 0), new(-0.15f, 0.4f, 0), new(0.15f, 0.4f, 0)));
    }
}
