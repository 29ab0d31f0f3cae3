namespace Quendal.Content;

/// <summary>Everything that a hero can wear, by the models' numbers in the item sheet. Each looks like its icon.</summary>
internal static partial class Garments
{
    private static readonly Dictionary<int, Garment> All = new()
    {
        [8] = WorkCoat,
        [9] = RivetedMail,
        [10] = BellPlate,
        [23] = NightCoat,
        [28] = ChoirMail,
        [34] = WatchCloak,
        [39] = QuarryApron,
        [11] = FeltCap,
        [12] = MinersLamp,
        [13] = IronVisor,
        [24] = NightHood,
        [29] = ChoirMask,
        [32] = DrakeVisor,
        [35] = WatchCap,
        [40] = QuarryHelmet,
        [14] = Clogs,
        [15] = Runners,
        [16] = IronSoles,
        [25] = NightShoes,
        [41] = QuarryBoots,
        [17] = Ring("#d98a4a", "#ffe23f"),
        [18] = Ring("#ffc43a", "#ff6a2c"),
        [19] = Ring("#c3cde3", "#9fe8ff"),
        [30] = Ring("#9fd8e8", "#c8f4ff"),
        [33] = Ring("#4a3f68", "#ff3a5c"),
        [36] = Ring("#c25a9a", "#ff9a3c"),
        [20] = Amulet("#c48a52", Drop),
        [21] = Amulet("#8a5330", Skull),
        [22] = Amulet("#4fae4a", Bell),
        [26] = Amulet("#c3cde3", Moon),
        [37] = Amulet("#c25a9a", Star),
        [43] = Amulet("#e8dcc0", Heart),
        [44] = Amulet("#c48a52", Fireflies),
    };

    /// <summary>Null for what is not worn, and for unknown numbers.</summary>
    public static Garment? Of(int model) => All.GetValueOrDefault(model);

    /// <summary>Cuts the lower edge of the last solid into points, or into soft waves.</summary>
    /// <param name="from">The builder's count before that solid.</param>
    private static void Jagged(MeshBuilder b, int from, float below, float depth, int points)
    {
        b.Warp(at => at.Y > below ? at : at with { Y = at.Y + depth * MathF.Cos(MathF.Atan2(at.X, at.Z) * points) }, from);
    }

    private static void Crescent(MeshBuilder b, float size) => b.Ring(size, size, size * 0.34f, 9, 4, 50, 310);

    private static void FivePoints(MeshBuilder b, float size, float depth)
    {
        Span<(float, float)> outline = stackalloc (float, float)[10];
        for (var i = 0; i < outline.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 5);
            outline[i] = (sin * size * (i % 2 == 0 ? 1 : 0.45f), cos * size * (i % 2 == 0 ? 1 : 0.45f));
        }
        b.Slab(depth, depth * 0.3f, outline);
    }
}
