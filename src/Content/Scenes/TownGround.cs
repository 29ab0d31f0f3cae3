namespace Quendal.Content;

/// <summary>The ground before the gate: grass, the paths that everybody takes, the stones on them, and the light that falls there.</summary>
internal sealed class TownGround(RoomBuilder place)
{
    /// <summary>As far as its colours can be told apart. Beyond lies the plain ground.</summary>
    private static readonly Vector2 Min = new(-11.2f, -5.6f), Max = new(13.3f, 14);

    private const float Cell = 0.85f, Road = 1.3f;

    private static readonly Vector3
        DarkGrass = Color.Hex("#3d6a4c").Rgb, LightGrass = Color.Hex("#5f8f4c").Rgb, Earth = Color.Hex("#86664e").Rgb, Lamplight = new(0.5f, 0.27f, 0.1f);

    /// <summary>To the smithy and along the stalls, to the houses, and out of town.</summary>
    private static readonly (Vector2 From, Vector2 To, float Width)[] Paths =
    [
        (new(1.2f, 1.8f), new(2.5f, 5.6f), 0.5f), (new(2.2f, 4.1f), new(9, 3.9f), 0.45f), (new(-1.2f, 3), new(-4.5f, 9.6f), 0.5f),
        (new(-1, 0.2f), new(-8, -0.6f), 0.42f), (new(1.2f, -1), new(7, -2.6f), 0.4f),
    ];

    /// <summary>The hearth, the gate, and the lamp that shines on the hero.</summary>
    private static readonly (Vector2 At, float Radius)[] Lights = [(new(4.4f, 4.6f), 2.4f), (new(0, 12), 4.5f), (new(-1.9f, -1.8f), 2.6f), (new(-4.4f, 9), 2)];

    public void Build() => place.Form(Far).Form(Ground).Form(Stones).Form(Flowers);

    /// <summary>Metres to the middle of the nearest path, in widths of it: below 1 nothing grows.</summary>
    public static float FromPath(Vector2 at)
    {
        var nearest = at.Length() / 2.05f; // round the hero's pedestal
        foreach (var (from, to, width) in Paths)
        {
            var share = Math.Clamp(Vector2.Dot(at - from, to - from) / (to - from).LengthSquared(), 0, 1);
            nearest = MathF.Min(nearest, Vector2.Distance(at, Vector2.Lerp(from, to, share)) / width);
        }

        return nearest;
    }

    /// <summary>Around the painted ground, not below it: whatever lies there would be drawn for nothing.</summary>
    private static void Far(MeshBuilder mesh)
    {
        const float away = 60, low = -0.04f;
        mesh.Paint("#56704e").At();
        Lay(-away, Max.Y - Cell, away, 30);
        Lay(-away, Min.Y, Min.X + Cell, Max.Y - Cell);
        Lay(Max.X - Cell, Min.Y, away, Max.Y - Cell);

        void Lay(float left, float near, float right, float far) =>
            mesh.FaceFrom(-Vector3.UnitY, new(left, low, near), new(right, low, near), new(right, low, far), new(left, low, far));
    }

    private static void Ground(MeshBuilder mesh)
    {
        var first = mesh.Count;
        mesh.Paint(Vector3.One * 0.8f).At();
        var (across, along) = ((int)((Max.X - Min.X) / Cell), (int)((Max.Y - Min.Y) / Cell));
        for (var j = 0; j < along; j++)
        {
            for (var i = 0; i < across; i++)
            {
                Vector3[] quad = [Corner(i, j), Corner(i + 1, j), Corner(i + 1, j + 1), Corner(i, j + 1)];
                if (!quad.Any(IsSeen))
                    continue;
                var turn = (i + j) % 2;
                Lay(quad[turn], quad[turn + 1], quad[turn + 2]);
                Lay(quad[turn], quad[turn + 2], quad[(turn + 3) % 4]);
            }
        }

        mesh.Recolour((at, grain) => Paint(new Vector2(at.X, at.Z)) * grain.X / 0.8f, first);

        Vector3 Corner(int i, int j)
        {
            var at = Min + new Vector2(i + Stray(i, j), j + Stray(j + 5, i)) * Cell;
            return new Vector3(at.X, MathF.Abs(at.X) < 2 ? -0.035f : 0.02f * Stray(i, j + 3), at.Y);
        }

        // beside the slabs of the road, not below the market, and within the widest window
        static bool IsSeen(Vector3 at) =>
            MathF.Abs(at.X) > Road && at is not { X: > 3, Z: > 5.2f and < 8.2f } && MathF.Abs(at.X - 0.95f) < 1.5f + 0.8f * (at.Z + 9);

        void Lay(Vector3 a, Vector3 b, Vector3 c) => mesh.FaceFrom(a - Vector3.UnitY, a, b, c);
    }

    private static Vector3 Paint(Vector2 at)
    {
        var wave = 0.5f + 0.5f * MathF.Sin(at.X * 1.1f + MathF.Sin(at.Y * 0.8f) * 2) * MathF.Sin(at.Y * 0.9f - at.X * 0.3f);
        var worn = Math.Clamp(1.7f - FromPath(at), 0, 1);
        var colour = Vector3.Lerp(Vector3.Lerp(DarkGrass, LightGrass, wave), Earth * (0.92f + 0.16f * wave), worn);
        foreach (var (light, radius) in Lights)
            colour *= Vector3.One + Lamplight * MathF.Max(0, 1 - Vector2.DistanceSquared(at, light) / (radius * radius)) * 1.6f;
        return colour;
    }

    /// <summary>Flat ones, trodden into the paths.</summary>
    private static void Stones(MeshBuilder mesh)
    {
        foreach (var (from, to, width) in Paths)
        {
            var count = (int)(Vector2.Distance(from, to) * 2);
            for (var i = 0; i < count; i++)
            {
                var side = Vector2.Normalize(new Vector2(to.Y - from.Y, from.X - to.X));
                var at = Vector2.Lerp(from, to, (i + 0.5f) / count) + side * width * Stray(i, count) * 2.2f;
                if (MathF.Abs(at.X) < 1.75f || at.Length() < 1.7f)
                    continue;
                var size = 0.12f + 0.16f * MathF.Abs(Stray(count, i));
                mesh.Paint(Color.Hex("#8f7d88").Rgb * (1 + 0.3f * Stray(i, 1))).At(at.X, 0, at.Y, 0, i * 47)
                    .Lathe(6, 1, 0.8f, (size, -0.01f), (size * 0.86f, 0.03f), (0, 0.034f));
            }
        }
    }

    private static void Flowers(MeshBuilder mesh)
    {
        string[] blossoms = ["#f4e9d8", "#ffd35a", "#d9a0e8"];
        for (var i = 0; i < 40; i++)
        {
            var middle = new Vector2(2.3f + i / 5 * 1.9f % 7.3f, -3.4f + i / 5 * 2.7f % 11) * new Vector2(i / 5 % 2 * 2 - 1, 1);
            var at = middle + new Vector2(Stray(i, 2), Stray(3, i)) * 1.3f;
            if (FromPath(at) < 1.3f)
                continue;
            mesh.Paint(blossoms[i / 5 % blossoms.Length], 0, 0.12f).At(at.X, 0.1f + 0.08f * Stray(i, i), at.Y, 20)
                .Lathe(5, (0.02f, 0), (0.045f, 0.025f), (0, 0.03f));
        }
    }

    /// <summary>From -0.3 to 0.3, always the same for the same numbers.</summary>
    private static float Stray(int a, int b)
    {
        var value = MathF.Sin(a * 12.99f + b * 78.23f) * 437.58f;
        return (value - MathF.Floor(value) - 0.5f) * 0.6f;
    }
}
