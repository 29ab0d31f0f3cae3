namespace Quendal.Content;

/// <summary>A hall in the salt, which the miners left standing on white pillars. Its floor goes on under them until one sees no more.</summary>
internal sealed class SaltLand(Plan plan, MinePalette palette, int seed) : HewnLand(plan, palette, seed)
{
    private const string Salt = "#c8c4d4", DarkSalt = "#7c7494";

    /// <summary>Trodden salt in flat cakes, with a white crust between them.</summary>
    protected override void Tile(Vector2 at)
    {
        Level(Tone(Colours.FloorLight) * 1.08f, at, Half, -0.01f);
        foreach (var (x, z) in Corners)
        {
            var middle = at + new Vector2(x, z) * Half / 2;
            Patch(Mix(Colours.FloorDark, Colours.FloorLight, Drift(middle, 1.5f) * 0.8f + Between(0, 0.2f)), [.. Enumerable.Range(0, 6)
                .Select(i => Up(middle + Towards(i * 60 + 30) * (i % 3 == 1 ? 0.41f : 0.46f) * Between(0.86f, 0.98f)))]);
        }
    }

    /// <summary>A row of salt that has grown there.</summary>
    protected override void Edge(bool isRailed, float height, float lift)
    {
        Bank(Tone(DarkSalt) * 0.6f);
        for (var i = 0; i < 4; i++)
            Mesh.Paint(Mix(DarkSalt, Salt, Between(0.3f, 0.9f)), 0.3f).At((i - 1.5f) * 0.4f, -0.1f, 0.26f, Between(-12, 12), Between(0, 90), Between(-14, 14))
                .Box(0.34f, (isRailed ? height : 0.16f) * Between(0.8f, 1.3f) + 0.3f, 0.34f, 0.03f, 0.7f, 0.7f, bottom: false);
    }

    protected override void Post(Vector2 at, float height, bool isLit)
    {
        if (!isLit)
            return;
        Crystal(at, height + 0.5f);
        Mesh.Paint(Tone(Colours.Ore), 0.3f, 0.8f).At(at.X, height * 0.6f, at.Y - 0.2f).Lathe(5, (0.16f, 0), (0.2f, 0.4f), (0, 0.75f));
        Lamp(Up(at, height + 0.4f), Colours.Ore, 6, 2.2f);
    }

    /// <summary>Every second cell has a pillar, in rows that lead into the dark.</summary>
    protected override void Country(Vector2 at, float room)
    {
        Level(Mix(Colours.Shadow, Colours.FloorDark, 0.4f + 0.5f * Drift(at, 1.8f)), at, Half, -0.12f);
        var (column, row) = ((int)MathF.Round(at.X / Plan.Cell), (int)MathF.Floor(at.Y / Plan.Cell));
        if (room == 0)
            return;
        if (column % 2 == 0 && row % 2 == 0 && ToFloor[at] > 0.5f)
            Pillar(at, Math.Min(room, 5.2f), 0.8f);
        else if (Chance(0.2f))
            Crystal(at, Math.Min(room, Between(0.4f, 1.1f)));
    }

    protected override void Stand(Vector2 at, int number) => Pillar(at, 1.6f + 0.2f * (number % 3), 0.55f);

    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0, bar.Middle.Y, 0, bar.Yaw, 0, 1, block =>
        block.Paint(Tone(Salt) * 0.9f, 0.3f).At(0, 0.4f).Box(1.05f, 0.85f, bar.Length + 0.95f, 0.1f, 0.8f, 0.9f, bottom: false));

    /// <summary>Hewn round below, and left rough where it meets the roof.</summary>
    private void Pillar(Vector2 at, float height, float radius)
    {
        var first = Mesh.Count;
        Mesh.Paint(Mix(DarkSalt, Salt, Between(0.6f, 1)), 0.3f).At(at.X, -0.1f, at.Y, 0, Between(0, 60)).Lathe(8, (radius * 1.3f, 0), (radius * 1.15f, 0.25f),
            (radius * 0.86f, 0.4f), (radius * 0.8f, height * 0.7f), (radius * 1.05f, height), (radius * 0.6f, height + 0.1f), (0, height + 0.06f));
        Mesh.Shade(0.7f, 1.08f, first);
    }

    private void Crystal(Vector2 at, float height) => Mesh.Paint(Mix(DarkSalt, Salt, Between(0.4f, 1)), 0.4f)
        .At(at.X, -0.15f, at.Y, Between(-10, 10), Between(0, 90), Between(-10, 10)).Box(0.5f, height + 0.1f, 0.5f, 0.05f, 0.75f, 0.75f, bottom: false);

    /// <summary>The salt has grown over the frame of the door, and a lamp has been set into it.</summary>
    protected override void Porch()
    {
        Steps(Tone(Colours.FloorLight) * 1.1f, Tone(DarkSalt));
        Arch(11, i => Mesh.Paint(Mix(DarkSalt, Salt, Between(0.3f, 0.9f)), 0.3f).At(0, 0, 0, Between(-10, 16), i * 40, Between(-14, 14))
            .Lathe(5, (0.26f, -0.2f), (0.22f, 0.3f), (0, 0.5f + i % 3 * 0.18f)));
        Mesh.Paint(Tone(Colours.Ore), 0.3f, 0.8f).At(0, 3.3f, 0.45f).Lathe(5, (0.16f, 0), (0.22f, 0.3f), (0, 0.7f));
    }
}
