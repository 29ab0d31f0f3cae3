namespace Quendal.Content;

/// <summary>The store of the miners' lamps. Whoever goes down takes his own from its shelf; many burn for those who have not come back yet.</summary>
internal sealed class StoreLand(Plan plan, MinePalette palette, int seed) : HewnLand(plan, palette, seed)
{
    private const string Wood = "#5c4440", PaleWood = "#8c6848", Brass = "#b08a44";

    /// <summary>Boards in each cell, one behind the other.</summary>
    private const int Tiers = 2;

    private static readonly string[] Glasses = ["#ffb444", "#ffc860", "#ff9c38", "#ffc860", "#38c8c0", "#ffb444"];

    protected override Vector3 Distance => new(0.5f, 0.5f, 0.62f);

    /// <summary>Narrow boards, which lie the other way in every second cell.</summary>
    protected override void Tile(Vector2 at)
    {
        const int Boards = 4;
        Level(Tone(Colours.Shadow), at, Half, -0.012f);
        var isAlong = ((int)MathF.Round(at.X / Plan.Cell) + (int)MathF.Floor(at.Y / Plan.Cell)) % 2 == 0;
        for (var board = 0; board < Boards; board++)
        {
            var (from, to) = (board * 0.4f - Half + 0.015f, board * 0.4f - Half + 0.385f);
            var wood = Mix(Colours.FloorDark, Colours.FloorLight, (isAlong ? 0.2f : 0.6f) + Between(0, 0.35f));
            Slab(wood, at, isAlong ? (from, to) : (0.015f - Half, Half - 0.015f), isAlong ? (0.015f - Half, Half - 0.015f) : (from, to));
        }
    }

    /// <summary>A skirting of brass; where shots end, a counter with a rail.</summary>
    protected override void Edge(bool isRailed, float height, float lift)
    {
        Bank(Tone(Wood) * 0.5f);
        Mesh.Paint(Tone(Brass) * 0.8f, 0.5f).At(0, -0.06f + lift, 0.06f).Box(Plan.Cell, 0.24f, 0.16f, 0, bottom: false);
        if (!isRailed)
            return;
        Mesh.Paint(Tone(Wood) * Between(0.95f, 1.1f)).At(0, height * 0.4f, 0.3f).Box(Plan.Cell, height * 0.8f, 0.36f, 0, bottom: false);
        Mesh.Paint(Tone(PaleWood)).At(0, height * 0.85f + lift, 0.3f).Box(Plan.Cell, 0.12f, 0.5f, 0.03f, bottom: false);
    }

    protected override void Post(Vector2 at, float height, bool isLit)
    {
        if (!isLit)
            return;
        Glass(Up(at, height * 0.9f), 1.5f, Theme.Flame.Rgb);
        Lamp(Up(at, height + 0.5f), Theme.Flame, 6, 2.4f);
    }

    /// <summary>Tiers of lamps, which rise behind the floor; from above one sees each of them.</summary>
    protected override void Country(Vector2 at, float room)
    {
        const float Deep = Plan.Cell / Tiers, Rise = 0.42f;
        if (room < 0.4f)
        {
            Level(Mix(Colours.Shadow, Colours.FloorDark, 0.6f), at, Half, 0.05f);
            return;
        }

        var far = ToFloor[at];
        var foot = ToFloor.Slope(at).Y > -0.5f ? Math.Min(room - 0.4f, 0.34f * MathF.Floor(far / 1.6f)) : -0.5f * MathF.Floor(far / 1.6f);
        for (var tier = 0; tier < Tiers; tier++)
        {
            var (y, z) = (Math.Min(foot + tier * Rise, room - 0.3f) + 0.15f, at.Y - Half + (tier + 0.5f) * Deep);
            Mesh.Paint(Tone(PaleWood) * Between(0.6f, 0.75f)).At(at.X, y - 0.6f, z).Box(Plan.Cell, 1.2f, Deep, 0, bottom: false);
            foreach (var x in (float[])[-0.42f, 0.38f])
                if (Chance(far > 5 ? 0.25f : 0.5f))
                    Small(new Vector3(at.X + x, y, z), Between(0.9f, 1.25f), far > 5);
        }

        if (Chance(0.25f))
            Glow(Up(at - Vector2.UnitY * 0.5f, foot + 1), 3, Glasses[0], 0.7f);
    }

    /// <summary>Hardly any of them burns: what shines near the floor shall be a creature, or something to take.</summary>
    private void Small(Vector3 at, float size, bool isFar)
    {
        var burns = Chance(0.08f);
        Mesh.Paint(burns ? Tone(Glasses[0]) * 0.6f : Mix(Colours.DarkRock, Brass, 0.3f) * Between(0.6f, 0.8f), 0, burns ? 0.5f : 0)
            .At(at.X, at.Y, at.Z, 0, Between(0, 90), 0, size);
        if (isFar)
        {
            Mesh.Lathe(5, (0.2f, 0), (0, 0.44f));
            return;
        }

        Mesh.Lathe(6, (0.13f, 0.05f), (0.21f, 0.2f), (0.13f, 0.36f));
        Mesh.Paint(Tone(Brass) * 0.45f, 0.3f).Lathe(6, (0.13f, 0.36f), (0, 0.5f)).Lathe(6, (0.24f, 0), (0.22f, 0.07f));
    }

    private void Glass(Vector3 at, float size, Vector3 tone)
    {
        Mesh.Paint(tone * 0.95f, 0, 0.9f).At(at.X, at.Y, at.Z, scale: size).Lathe(5, (0.12f, 0.06f), (0.18f, 0.24f), (0.1f, 0.4f));
        Mesh.Paint(Tone(Brass), 0.5f).Lathe(5, (0.16f, 0.38f), (0, 0.52f));
    }

    /// <summary>A lamp for a whole shift.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        var glass = Glasses[1 + number % 4];
        Mesh.Paint(Tone(Brass) * 0.8f, 0.5f).At(at.X, 0, at.Y, 0, number * 25).Lathe(8, (0.58f, 0), (0.56f, 0.2f), (0.4f, 0.3f));
        Mesh.Paint(Tone(glass) * 0.8f, 0.4f, 0.6f).Lathe(8, (0.36f, 0.3f), (0.5f, 0.7f), (0.36f, 1.15f));
        Mesh.Paint(Tone(Brass), 0.5f).Lathe(8, (0.5f, 1.12f), (0.44f, 1.24f), (0.1f, 1.5f), (0, 1.5f)).At(at.X, 1.56f, at.Y).Ring(0.16f, 0.16f, 0.05f, 10, 4);
        Glow(Up(at, 0.8f), 3, glass, 1.6f);
    }

    /// <summary>A table with lamps that wait for new wicks.</summary>
    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0, bar.Middle.Y, 0, bar.Yaw, 0, 1, table =>
    {
        var half = bar.Length / 2 + 0.5f;
        table.Paint(Tone(Wood)).At(0, 0.28f).Box(0.8f, 0.56f, 2 * half - 0.2f, 0.03f, bottom: false);
        table.Paint(Tone(PaleWood)).At(0, 0.6f).Box(1.1f, 0.12f, 2 * half, 0.03f);
        for (var z = 0.4f - half; z < half - 0.2f; z += 0.62f)
        {
            var (x, burns) = (Between(-0.25f, 0.25f), Chance(0.15f));
            table.Paint(burns ? Tone(Glasses[0]) * 0.7f : Mix(Colours.DarkRock, Brass, 0.35f) * Between(0.7f, 0.95f), 0, burns ? 0.5f : 0)
                .At(x, 0.66f, z).Lathe(6, (0.14f, 0), (0.22f, 0.2f), (0.12f, 0.38f));
            table.Paint(Tone(Brass) * 0.6f, 0.5f).Lathe(6, (0.12f, 0.37f), (0, 0.46f));
        }

        Glow(Up(bar.Middle, 1), 3, Glasses[0], 0.6f);
    });

    /// <summary>On the shelf over the door stand the lamps of those who are still below.</summary>
    protected override void Porch()
    {
        Boards(Tone(Colours.FloorLight) * 1.05f);
        Posts(Tone("#7c5438"), 3.1f, 0.24f);
        Mesh.Paint("#7c5438").At(0, 3.1f, 0.15f).Box(3.9f, 0.14f, 0.7f, 0.03f).At(0, 3.75f, 0).Box(3.9f, 0.12f, 0.5f, 0.03f);
        for (var lamp = 0; lamp < 7; lamp++)
        {
            Mesh.Paint(lamp % 3 == 1 ? "#58c8b0" : Colours.Ore, 0, lamp == 4 ? 0.1f : 0.9f).At(lamp * 0.52f - 1.56f, 3.18f, 0.22f)
                .Lathe(6, (0.14f, 0), (0.19f, 0.16f), (0.1f, 0.34f));
            Mesh.Paint(Paints.Iron, 0.4f).Lathe(6, (0.17f, 0.34f), (0, 0.46f));
        }
    }
}
