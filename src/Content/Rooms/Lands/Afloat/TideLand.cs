namespace Quendal.Content;

/// <summary>A sea that has frozen as it broke. Its last waves stand around the floor.</summary>
internal sealed class TideLand(Plan plan, LampPalette palette, int seed) : IslandLand(plan, palette, seed)
{
    protected override float Bottom => -5;

    /// <summary>Soon dark: a gap in the ice must not look like more of it.</summary>
    protected override Ledge[] Flank => field ??=
    [
        new(-0.12f, -0.2f, 0.04f, Tone(Colours.Glass) * 0.8f, 0.3f), new(0.1f, -0.7f, 0.1f, Tone(Colours.TileLight) * 0.4f),
        new(0.4f, -2.2f, 0.3f, Tone(Colours.TileDark) * 0.25f), new(0.6f, -5.2f, 0.3f, Tone(Colours.DarkMurk) * 0.4f),
    ];

    /// <summary>Clear and calm: whoever stands on it, and each shot over it, is seen before the ice is.</summary>
    protected override Vector3 Earth(Vector2 at) => Mix(Colours.TileDark, Colours.TileLight, Drift(at, 5));

    protected override void Kerb(Vector2 from, Vector2 to, float height, bool isRailed) =>
        StripBetween(from, Wave(from, isRailed), to, Wave(to, isRailed));

    /// <summary>It leans away from the floor, and before it is low: whoever is driven back to it stands beside it and not in it.</summary>
    private Line[] Wave(Vector2 at, bool isRailed)
    {
        var (ice, foam, height) = (Tone(Colours.Glass), Tone(Colours.Wax), KerbHeight(at));
        var (crest, back) = isRailed ? (height * height * (0.85f + 0.3f * Drift(at, 0.5f)), 0.66f) : (0.16f * height, 0.42f);
        return
        [
            new(0, 0, ice), new(0.3f * height, 0.5f * crest, ice * 0.75f, 0.15f), new(0.28f * height, 0.85f * crest, ice, 0.25f),
            new(0.14f * height, crest, foam, 0.2f), new(0.4f * height, 1.05f * crest, foam * 1.05f, 0.2f), new(back, 0.4f * crest, ice * 0.8f),
            new(back + 0.1f, -0.5f, ice * 0.5f),
        ];
    }

    /// <summary>A few long cracks.</summary>
    protected override void Path()
    {
        foreach (var at in Scatter(5, at => Shore[at] > 0.9f && Inland(at.Y, 1) > 0.5f))
        {
            var (from, yaw) = (at, Between(0, 360));
            for (var step = 0; step < 8; step++)
            {
                yaw += Between(-35, 35);
                var to = from + Towards(yaw) * Between(0.4f, 0.9f);
                if (Shore[to] < 0.2f)
                    break;
                var side = Towards(yaw + 90) * 0.028f;
                Patch(Tone(Colours.Joint), Up(from - side, 0.012f), Up(from + side, 0.012f), Up(to + side * 0.6f, 0.012f), Up(to - side * 0.6f, 0.012f));
                from = to;
            }
        }
    }

    /// <summary>Spires of ice, in which a lamp still burns.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        var first = Mesh.Count;
        for (var i = 0; i < 5; i++)
        {
            var (foot, height) = (at + (i == 0 ? default : Towards(i * 90 + number * 40) * 0.4f), i == 0 ? 1.25f : Between(0.5f, 0.85f));
            Mesh.Paint(Tone(Colours.Glass), 0.6f, 0.2f).At(foot.X, -0.02f, foot.Y, Between(-9, 9), Between(0, 360), Between(-9, 9))
                .Lathe(5, (0.34f, 0), (0.38f, height * 0.3f), (0.22f, height * 0.75f), (0, height));
        }
        Mesh.Shade(0.6f, 1.2f, first);
        Glow(Up(at, 0.9f), 2.8f, Theme.Flame, 1.5f);
    }

    /// <summary>Floes, and the tops of waves that had no time to fall.</summary>
    protected override void SetAfloat()
    {
        foreach (var at in Around(3.4f))
        {
            var (size, y, first) = (Between(0.8f, 1.9f), Between(-4.6f, -3.4f), Mesh.Count);
            Mesh.Paint(Tone(Colours.Wax), 0.2f, 0.35f).At(at.X, y, at.Y, Between(-8, 8), Between(0, 360), Between(-8, 8))
                .Lathe(7, Between(0.8f, 1.3f), 1, (size * 0.7f, -0.7f), (size, -0.1f), (size * 0.86f, 0.12f));
            if (Chance(0.5f))
                Mesh.Paint(Tone(Colours.Glass), 0.5f, 0.4f).Lathe(5, (size * 0.4f, 0.1f), (size * 0.3f, size * 0.7f), (0, size * 1.5f));
            Mesh.Shade(0.6f, 1.1f, first);
        }
    }

    /// <summary>A wave has broken over the door, and got no farther.</summary>
    protected override void Porch()
    {
        Steps(Mix(Colours.TileDark, Colours.TileLight, 1) * 1.15f, Tone(Colours.Glass) * 0.7f);
        Arch(13, i =>
        {
            Mesh.Paint(Tone(Colours.Glass) * (0.75f + 0.05f * (i % 4)), 0.5f, 0.15f).At(0, 0, -0.05f, 10).Box(0.46f, 0.4f, 0.5f, 0.06f, 0.8f, 0.8f);
            Mesh.Paint(Tone(Colours.Wax) * 0.85f, 0.3f, 0.15f).At(0, 0.24f, 0.12f, 24, i * 20).Ball(0.27f, 0.15f, 0.3f, 6, 4);
        });
        foreach (var (x, length) in ((float, float)[])[(-1.1f, 0.5f), (-0.5f, 0.3f), (0.3f, 0.42f), (0.95f, 0.6f)])
            Mesh.Paint(Tone(Colours.Glass), 0.6f, 0.3f).At(x, 3.15f, 0.42f, 180).Lathe(5, (0.08f, 0), (0, length));
    }
}
