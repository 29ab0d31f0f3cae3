namespace Quendal.Content;

/// <summary>An island of clocks that have stopped, each at another hour.</summary>
internal sealed class DialLand(Plan plan, LampPalette palette, int seed) : IslandLand(plan, palette, seed)
{
    /// <summary>It is thin and breaks off unevenly: through every hole one sees the sky below.</summary>
    protected override Ledge[] Flank => field ??=
    [
        new(0.04f, -0.16f, 0.04f, Tone(Colours.TileLight) * 1.25f), new(0.02f, -0.55f, 0.1f, Tone(Theme.Wall) * 0.5f),
        new(-0.5f, -0.9f, 0.25f, Tone(Theme.Wall) * 0.3f),
    ];

    protected override Vector3 Earth(Vector2 at) => Mix(Colours.TileDark, Colours.Joint, 0.5f + 0.5f * Hash(at.X, at.Y)) * (0.85f + 0.3f * Drift(at, 1.4f));

    /// <summary>The rim of a great wheel, with its teeth outside. Where one falls, it has broken off, or it would pass for a low wall.</summary>
    protected override void Kerb(Vector2 from, Vector2 to, float height, bool isRailed)
    {
        var brass = Tone(Colours.Gold) * Between(0.92f, 1.05f);
        if (!isRailed)
        {
            // the floor is as dark as the deep beside it
            Strip(from, to, new(-0.1f, 0.01f, brass * 1.2f), new(0.08f, 0.04f, brass * 1.2f, 0.25f), new(0.1f, -0.35f, brass * 0.5f));
            return;
        }

        height *= 0.7f;
        Strip(from, to, new(-0.03f, 0, brass), new(0, height, brass * 0.7f), new(0.28f, height, brass * 1.1f), new(0.3f, -0.3f, brass * 0.6f));
        if (Vector2.Distance(from, to) < 0.3f || ((int)MathF.Floor(from.X * 1.3f) + (int)MathF.Floor(from.Y * 1.3f)) % 2 != 0)
            return;
        var at = (from + to) / 2 - Shore.Slope((from + to) / 2) * 0.55f;
        Mesh.Paint(brass * 0.85f, 0.6f).At(at.X, -0.12f, at.Y, 0, Yaw(Shore.Slope(at))).Box(0.44f, 0.36f, 0.62f, 0.03f, 0.8f, 1);
    }

    protected override void Path()
    {
        foreach (var at in Scatter(3.2f, at => Shore[at] > 0.9f && Inland(at.Y, 2.2f) > 0.9f))
            Dial(at, Between(0.55f, 0.85f));
    }

    /// <summary>
    /// Sunk into the floor, with a face hardly lighter than that. It is smaller than any mark, and has no rim: a large disc would look like a warning.
    /// </summary>
    private void Dial(Vector2 at, float radius)
    {
        const int Sides = 12;
        var (turn, dark, brass) = (Between(0, 360), Tone(Colours.Joint) * 0.8f, Vector3.Lerp(Tone(Colours.TileLight), Tone(Colours.Gold), 0.4f));
        Patch(Mix(Colours.TileDark, Colours.TileLight, 0.45f) * Between(0.9f, 1.05f),
            [.. Enumerable.Range(0, Sides).Select(i => Up(at + Towards(turn + i * 360f / Sides) * radius, 0.006f))]);
        for (var hour = 0; hour < 12; hour++)
            Bar(dark, hour * 30, hour % 3 == 0 ? 0.64f : 0.76f, 0.9f, hour % 3 == 0 ? 0.06f : 0.035f, 0.008f);
        Bar(brass, Between(0, 360), -0.12f, 0.72f, 0.04f, 0.01f);
        Bar(brass, Between(0, 360), -0.1f, 0.45f, 0.06f, 0.011f);

        void Bar(Vector3 tone, float yaw, float from, float to, float half, float y)
        {
            var (along, across) = (Towards(turn + yaw) * radius, Towards(turn + yaw + 90) * half * radius);
            Patch(tone, Up(at + along * from - across, y), Up(at + along * from + across, y), Up(at + along * to + across * 0.6f, y),
                Up(at + along * to - across * 0.6f, y));
        }
    }

    /// <summary>An hourglass in a frame of brass.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        var brass = Tone(Colours.Gold) * 0.85f;
        Mesh.Paint(brass, 0.7f).At(at.X, 0, at.Y).Lathe(8, (0.62f, 0), (0.62f, 0.12f), (0.5f, 0.16f)).Lathe(8, (0.5f, 1.06f), (0.6f, 1.1f), (0.6f, 1.22f));
        Mesh.Paint(Tone(Colours.Glass), 0.7f, 0.5f).Lathe(8, (0.44f, 0.16f), (0.4f, 0.36f), (0.08f, 0.62f), (0.42f, 0.9f), (0.44f, 1.08f));
        for (var rod = 0; rod < 3; rod++)
        {
            var foot = at + Towards(rod * 120 + number * 35) * 0.52f;
            Mesh.Paint(brass, 0.7f).At(foot.X, 0, foot.Y).Lathe(4, (0.06f, 0.1f), (0.06f, 1.12f));
        }
        Glow(Up(at, 0.9f), 2.8f, Colours.Glass, 1.6f);
    }

    /// <summary>Wheels that have fallen out, and halves of dials. They are dull: bars and counters are read before them.</summary>
    protected override void SetAfloat()
    {
        foreach (var at in Around(4.6f))
        {
            var (size, y) = (Between(0.7f, 1.7f), Math.Min(Between(-6, -0.5f), Headroom(at, 1) - 2.2f));
            Mesh.Group(at.X, y, at.Y, Between(-30, 30), Between(0, 360), Between(-30, 30), size, Chance(0.6f) ? Wheel : Shard);
        }

        void Wheel(MeshBuilder wheel)
        {
            wheel.Paint(Tone(Colours.Gold) * Between(0.25f, 0.4f), 0.3f).At(0, 0, 0, 90).Ring(0.8f, 0.8f, 0.13f, 10, 4);
            for (var tooth = 0; tooth < 9; tooth++)
            {
                var at = Towards(tooth * 40) * 0.98f;
                wheel.At(at.X, 0, at.Y, 0, tooth * 40).Box(0.2f, 0.2f, 0.24f, 0);
            }
            for (var spoke = 0; spoke < 3; spoke++)
                wheel.At(0, 0, 0, 0, spoke * 60).Box(0.12f, 0.12f, 1.5f, 0);
        }

        void Shard(MeshBuilder dial)
        {
            dial.Paint(Tone(Colours.Wax) * 0.3f, 0.2f).At().FaceFrom(-Vector3.UnitY, [.. Enumerable.Range(0, 9).Select(i => Up(Towards(i * 24)))]);
            for (var hour = 1; hour < 7; hour++)
                dial.Paint(Tone(Colours.Joint)).At(Towards(hour * 28).X * 0.8f, 0.02f, Towards(hour * 28).Y * 0.8f, 0, hour * 28).Box(0.06f, 0.02f, 0.2f, 0);
        }
    }

    /// <summary>A clock over the door. It says that it is time.</summary>
    protected override void Porch()
    {
        RoundSteps(Tone(Colours.TileLight) * 0.95f);
        var brass = Tone(Colours.Gold);
        Posts(brass * 0.7f, 2.9f, 0.22f);
        Mesh.Paint(brass * 0.9f, 0.6f).At(0, 3.4f, 0.1f, 72).Lathe(16, (0.86f, 0), (0.86f, 0.24f), (0.74f, 0.26f));
        Mesh.Paint(Colours.Wax, 0, 0.25f).Lathe(16, (0.74f, 0.24f), (0, 0.25f));
        Mesh.Group(0, 3.4f, 0.1f, 72, 0, 0, 1, face =>
        {
            for (var hour = 0; hour < 12; hour++)
                face.Paint(Tone(Colours.Joint)).At(MathF.Sin(hour * 0.5236f) * 0.6f, 0.27f, MathF.Cos(hour * 0.5236f) * 0.6f, 0, hour * 30)
                    .Box(0.05f, 0.02f, 0.14f, 0);
            face.At(0, 0.28f, -0.2f).Box(0.06f, 0.02f, 0.5f, 0).At(0.02f, 0.28f, -0.14f, 0, 8).Box(0.09f, 0.02f, 0.34f, 0);
        });
    }
}
