namespace Quendal.Content;

internal partial class LampLand
{
    private const float Thickness = 0.5f;

    protected override void Edge(bool isRailed, float height, float lift)
    {
        var (stone, gold) = (Tone(Theme.Wall), Tone(Colours.Gold));
        Mesh.Paint(stone * Between(0.92f, 1.05f)).At(0, lift - Thickness / 2 - 0.01f, 0.14f).Box(Plan.Cell, Thickness, 0.5f, 0.04f, bottom: false);
        Mesh.Paint(gold * 0.7f, 0.6f).At(0, lift - 0.2f, 0.4f).Box(Plan.Cell, 0.07f, 0.03f, 0, bottom: false);
        foreach (var x in (float[])[-Half / 2, Half / 2])
        {
            var (depth, inset) = (Between(0.9f, 2.2f), Between(0.1f, 0.35f));
            Mesh.Paint(stone * 0.6f).At(x, -Thickness, 0).FaceFrom(-Vector3.UnitZ, new(-Half / 2, 0, 0.34f), new(Half / 2, 0, 0.34f),
                new(Half / 2 * Between(0.5f, 0.9f), -depth, 0.3f - inset), new(-Half / 2 * Between(0.5f, 0.9f), -depth, 0.3f - inset));
        }
        if (!isRailed)
        {
            Mesh.Paint(gold * 1.15f, 0.6f, 0.3f).At(0, lift).Box(Plan.Cell, 0.05f, 0.15f, 0, bottom: false);
            return;
        }
        Mesh.Paint(Tone(Theme.Cap)).At(0, 0.1f, 0.2f).Box(Plan.Cell, 0.2f, 0.26f, 0, bottom: false);
        Mesh.Paint(gold * 0.85f, 0.7f).At(0, height, 0.2f).Box(Plan.Cell, 0.09f, 0.2f, 0, bottom: false);
        for (var pane = -1; pane <= 1; pane++)
        {
            Mesh.Paint(Tone(Colours.Glass) * Between(0.75f, 1), 0, 0.5f).At(pane * 0.5f, (height + 0.2f) / 2, 0.2f)
                .Box(0.4f, height - 0.26f, 0.06f, 0, bottom: false);
            Mesh.Paint(gold * 0.7f, 0.6f).At(pane * 0.5f + 0.25f, height / 2 + 0.08f, 0.2f).Box(0.06f, height - 0.16f, 0.12f, 0, bottom: false);
        }
    }

    protected override void Post(Vector2 at, float height, bool isLit)
    {
        Mesh.Paint(Tone(Theme.Pillar)).At(at.X, height / 2 - 0.25f, at.Y).Box(0.42f, height + 0.5f, 0.42f, 0.05f, 0.85f, 0.85f, false);
        Mesh.Paint(Colours.Gold, 0.7f).At(at.X, height, at.Y).Lathe(4, (0.3f, 0), (0.33f, 0.06f), (0.2f, 0.12f));
        if (!isLit)
            return;
        Lantern(Up(at, height + 0.12f), 0.85f, Theme.Flame.Rgb);
        Lamp(Up(at, height + 0.6f), Theme.Flame, 6, 2.6f);
    }

    /// <summary>Panes between a foot and a crown of brass, slanted so that they are also seen from above.</summary>
    protected void Lantern(Vector3 at, float size, Vector3 light, float glow = 1)
    {
        Mesh.Paint(Tone(Colours.Gold) * 0.8f, 0.7f).At(at.X, at.Y, at.Z, scale: size).Lathe(6, (0.2f, -0.04f), (0.3f, 0), (0.3f, 0.08f), (0.22f, 0.1f));
        Mesh.Paint(light, 0, glow).Lathe(6, (0.2f, 0.1f), (0.34f, 0.5f), (0.16f, 0.78f));
        Mesh.Paint(Tone(Colours.Gold) * 0.68f, 0.7f).Lathe(6, (0.37f, 0.47f), (0.37f, 0.52f))
            .Lathe(6, (0.18f, 0.76f), (0.16f, 0.84f), (0.05f, 0.95f), (0.08f, 1.02f));
    }

    /// <summary>Most burn warm, some have taken on the colour of the deep, and some are out.</summary>
    private void FloatingLamp(Vector3 at, float size)
    {
        Color light = Chance(0.66f) ? Theme.Flame : Colours.Glass;
        var isOut = Chance(0.2f);
        Lantern(at, size, light.Rgb * (isOut ? 0.16f : 0.7f), isOut ? 0 : 1);
        if (isOut)
            return;
        var middle = at + Vector3.UnitY * 0.35f * size;
        Glow(middle, 3.2f, light, 1.6f);
        Room.Add(() => new SceneObject { Name = "Lamp", Position = middle, Components = { new Halo { Color = light.Fade(0.3f), Size = 0.9f * size } } });
    }

    /// <summary>A candle as thick as a man's reach, burnt down in the middle.</summary>
    private void GreatCandle(Vector2 at)
    {
        var (height, wax, first) = (Between(0.95f, 1.15f), Tone(Colours.Wax), Mesh.Count);
        Mesh.Paint(Tone(Colours.Gold) * 0.7f, 0.6f).At(at.X, 0, at.Y, 0, Between(0, 360)).Lathe(9, (0.78f, 0), (0.82f, 0.08f), (0.6f, 0.14f));
        Mesh.Roundness = 0.5f;
        Mesh.Paint(wax).Lathe(9, (0.6f, 0.1f), (0.54f, height * 0.7f), (0.57f, height), (0.44f, height + 0.02f), (0.34f, height - 0.14f));
        for (var i = 0; i < 5; i++)
        {
            var run = at + Towards(i * 72 + at.X * 40) * 0.53f;
            Mesh.Paint(wax * 1.08f).At(run.X, 0, run.Y).Lathe(5, (0.11f, height * Between(0.25f, 0.6f)), (0.09f, height * 0.9f), (0.03f, height + 0.02f));
        }
        Mesh.Roundness = 0;
        Mesh.Shade(0.6f, 1.12f, first);
        Mesh.Paint(Theme.Flame.Rgb * 0.85f, 0, 0.7f).At(at.X, height - 0.13f, at.Y).Lathe(9, (0.34f, 0), (0.34f, 0.01f));
        Mesh.Paint("#ffe2a0", 0, 1).At(at.X, height - 0.1f, at.Y).Lathe(6, (0, 0), (0.15f, 0.2f), (0.1f, 0.4f), (0, 0.72f));
        Glow(Up(at, height + 0.3f), 2.6f, Theme.Flame, 1.8f);
        Room.Add(() => new SceneObject
        {
            Name = "Candle",
            Position = Up(at, height + 0.2f),
            Components = { new Halo { Color = Theme.Flame.Fade(0.4f), Size = 0.8f } },
        });
    }

    /// <summary>A lamp that came and went out.</summary>
    private void DeadLamp(Vector2 at)
    {
        var first = Mesh.Count;
        Mesh.Group(at.X, -0.08f, at.Y, 8, Between(0, 360), 12, 1, _ => Lantern(new Vector3(0, 0.08f, 0), 1.55f, Tone(Colours.Glass) * 0.22f, 0));
        Mesh.Shade(0.7f, 1.1f, first);
    }

    /// <summary>A long brass stand with candles.</summary>
    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0, bar.Middle.Y, 0, bar.Yaw, 0, 1, rack =>
    {
        var half = bar.Length / 2 + 0.5f;
        rack.Paint(Tone(Theme.Pillar)).At(0, 0.3f).Box(0.9f, 0.6f, 2 * half, 0.08f, 0.85f, 0.95f, false);
        rack.Paint(Tone(Colours.Gold) * 0.75f, 0.7f).At(0, 0.63f).Box(0.86f, 0.09f, 2 * half, 0.03f, bottom: false);
        for (var i = -2; i <= 2; i++)
        {
            var height = 0.5f - 0.11f * MathF.Abs(i);
            rack.Paint(Colours.Wax).At(0, 0.66f, i * half * 0.4f).Lathe(6, (0.16f, 0), (0.14f, height));
            rack.Paint(Theme.Flame.Rgb, 0, 1).Lathe(4, (0, height), (0.06f, height + 0.08f), (0, height + 0.26f));
        }
        Glow(Up(bar.Middle, 1.3f), 3, Theme.Flame, 1.6f);
    });

    /// <summary>A piece of floor of its own, broken at the edge and pointed below.</summary>
    protected void Island(Vector2 at, float radius, float y = 0)
    {
        Mesh.Paint(Tone(Theme.Wall) * 0.8f).At(at.X, y, at.Y, 0, 20)
            .Lathe(9, (radius * 0.2f, -3.6f), (radius * 0.7f, -1.7f), (radius * 0.98f, -0.5f), (radius, -0.1f));
        Mesh.Paint(Tone(Colours.TileLight)).Lathe(9, (radius, -0.1f), (radius * 0.94f, 0));
    }

    private void EndWall()
    {
        Room.FarWall(Plan.Length, Plan.Far);
        var (half, middle) = (RoomBuilder.HalfWall(Plan.Far) + 0.2f, RoomBuilder.DoorMiddle(Plan.Far));
        Mesh.Paint(Tone(Theme.Wall) * 0.55f).At(middle, -1.1f, Plan.Length + 0.7f).Box(2 * half + 1.6f, 2.1f, 1.6f, 0.1f);
        foreach (var side in (int[])[-1, 1])
        {
            Lantern(new Vector3(middle + side * half, 3.3f, Plan.Length + 0.2f), 1.7f, Theme.Flame.Rgb);
            Lamp(new Vector3(middle + side * half, 4.1f, Plan.Length - 0.2f), Theme.Flame, 7, 2.4f);
        }
    }
}
