namespace Quendal.Content;

/// <summary>Landing stages on the lake below the mine. What glows in it lights them from below.</summary>
internal sealed class StageLand(Plan plan, MinePalette palette, int seed) : HewnLand(plan, palette, seed)
{
    private const string Wood = "#5c4a48", PaleWood = "#7c6450", Rope = "#c9ae7c";

    protected override bool IsOnLake => true;

    protected override void LooseRoof(Vector2 at) => Room.Put(PropModels.BrokenPlanks, at.X, at.Y);

    /// <summary>Four boards, all of them across the stage.</summary>
    protected override void Tile(Vector2 at)
    {
        Level(Tone("#241c28"), at, Half, -0.05f);
        for (var board = 0; board < 4; board++)
        {
            var near = board * 0.4f - Half + 0.02f;
            Slab(Mix(Wood, PaleWood, Between(0, 0.7f)), at, (-Half, Half), (near, near + 0.36f));
            if (Chance(0.4f))
                Spot(at + new Vector2(Between(-0.6f, 0.6f), near + 0.18f), 0.004f, 0.04f, Tone("#2c2430"), 5);
        }
    }

    /// <summary>A beam on piles; where shots end, too, a rope hangs between them.</summary>
    protected override void Edge(bool isRailed, float height, float lift)
    {
        Mesh.Paint(Tone(PaleWood) * 1.1f).At(0, lift - 0.06f, 0.08f).Box(Plan.Cell, 0.24f, 0.22f, 0.03f, bottom: false);
        Bank(Tone(Wood) * 0.6f);
        Mesh.Paint(Tone(Wood)).At(Half * 0.5f, -0.9f, 0.2f).Lathe(6, (0.15f, 0), (0.14f, isRailed ? height + 0.9f : 1.05f));
        if (isRailed)
            Mesh.Paint(Tone(Rope)).At()
                .Tube(4, (-Half, height - 0.12f, 0.2f, 0.045f), (0, height - 0.26f, 0.2f, 0.045f), (Half, height - 0.12f, 0.2f, 0.045f));
    }

    protected override void Post(Vector2 at, float height, bool isLit)
    {
        Mesh.Paint(Tone(Wood) * 1.15f).At(at.X, -0.9f, at.Y).Lathe(7, (0.2f, 0), (0.18f, height + 1), (0.1f, height + 1.06f));
        if (!isLit)
            return;
        Mesh.Paint(Theme.Flame.Rgb, 0, 1).At(at.X, height + 0.2f, at.Y).Lathe(6, (0.12f, 0), (0.2f, 0.16f), (0.12f, 0.36f));
        Lamp(Up(at, height + 0.5f), Theme.Flame, 6, 2.6f);
    }

    /// <summary>The lake lies everywhere; far out rocks stand in it.</summary>
    protected override void Country(Vector2 at, float room)
    {
        Water(at);
        if (room == 0 || ToFloor[at] < 1.6f || !Chance(0.24f))
            return;
        var (height, first) = (Math.Clamp(room, 0.5f, 4.4f) * Between(0.6f, 1), Mesh.Count);
        foreach (var (off, size) in ((float, float)[])[(0, 1), (0.55f, 0.55f), (-0.5f, 0.4f)])
            Mesh.Paint(Mix(Colours.DarkRock, Colours.Rock, Between(0.2f, 0.9f))).At(at.X + off, WaterLevel - 0.1f, at.Y - off * 0.3f, 0, Between(0, 60))
                .Lathe(6, (0.7f * size, 0), (0.42f * size, height * size * 0.5f), (0.12f * size, height * size));
        Mesh.Shade(0.6f, 1.15f, first);
        if (!Chance(0.5f))
            return;
        Mesh.Paint(Tone(Colours.Ore), 0, 0.9f).At(at.X - 0.7f, WaterLevel, at.Y - 0.4f).Lathe(7, (0.05f, 0), (0.05f, 0.35f), (0.3f, 0.36f), (0, 0.56f));
        Glow(Up(at - Vector2.One * 0.6f, 0.2f), 3, Colours.Ore, 2);
    }

    /// <summary>Barrels that wait for the ferry.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        foreach (var (x, y, z) in ((float, float, float)[])[(-0.3f, 0, 0.1f), (0.32f, 0, -0.08f), (0, 0.8f, 0)])
        {
            Mesh.Paint(Tone(PaleWood) * 1.1f).At(at.X + x, y, at.Y + z, 0, number * 30).Lathe(9, (0.28f, 0), (0.36f, 0.4f), (0.28f, 0.8f), (0, 0.8f));
            Mesh.Paint(Paints.Iron, 0.5f).At(at.X + x, y + 0.2f, at.Y + z).Lathe(9, (0.345f, 0), (0.365f, 0.08f)).At(at.X + x, y + 0.54f, at.Y + z)
                .Lathe(9, (0.365f, 0), (0.345f, 0.08f));
        }
    }

    /// <summary>A boat that was pulled out and turned over.</summary>
    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0, bar.Middle.Y, 0, bar.Yaw, 0, 1, boat =>
        boat.Paint(Tone(PaleWood)).At(0, 0.4f).Box(1.15f, 0.8f, bar.Length + 1.1f, 0.1f, 0.3f, 0.7f, bottom: false));

    /// <summary>Mooring posts with a rope from one to the other, and a lifebuoy over the door.</summary>
    protected override void Porch()
    {
        Boards(Tone(PaleWood) * 1.1f);
        foreach (var side in (int[])[-1, 1])
        {
            Mesh.Paint(Tone(Wood) * 1.3f).At(side * 1.72f, -0.2f, 0.3f).Lathe(8, (0.24f, 0), (0.2f, 3.1f), (0.1f, 3.2f));
            Mesh.Paint(Tone(Rope)).Lathe(8, (0.27f, 2.5f), (0.27f, 2.8f));
        }
        Mesh.Paint(Tone(Rope)).At().Tube(5, (-1.7f, 2.75f, 0.4f, 0.06f), (0, 3.05f, 0.35f, 0.06f), (1.7f, 2.75f, 0.4f, 0.06f));
        for (var part = 0; part < 8; part++)
            Mesh.Paint(part % 2 == 0 ? "#b4a890" : "#3c7c80").At(0, 3.55f, 0.3f, -12).Ring(0.44f, 0.44f, 0.13f, 4, 5, part * 45, part * 45 + 45);
    }
}
