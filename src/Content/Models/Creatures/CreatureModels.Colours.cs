using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    private static readonly Dictionary<string, Figure> Colours = [];

    /// <summary>
    /// Two tall flags on a captain's back, apart like wings: from any side, and over any crowd, one sees who leads. Their poles begin behind his shoulders.
    /// </summary>
    /// <param name="cloth">That of the land.</param>
    public static Figure ColoursOf(string cloth)
    {
        if (!Colours.TryGetValue(cloth, out var flags))
            Colours[cloth] = flags = Figure.Solid($"Colours {cloth}", b => b.Both(q => q.Group(0.1f, 0, 0, -10, 0, -24, 1, side => Flag(side, cloth))));
        return flags;
    }

    private static void Flag(MeshBuilder b, string cloth)
    {
        const float top = 1.25f, width = 0.46f, length = 0.95f, border = 0.78f, lighter = 2.2f, brightest = 0.8f;
        var colour = Color.Hex(cloth).Rgb;
        colour *= Math.Min(lighter, brightest / Math.Max(colour.X, Math.Max(colour.Y, colour.Z)));
        b.Paint(Shaft).At().Tube(5, (0, -0.5f, 0, 0.035f), (0, top, 0, 0.03f));
        b.Paint(Gold, 0.9f, 0.2f).At(0, top + 0.06f).Ball(0.075f, 0.1f, 0.075f, 6, 4);
        b.Paint(colour, 0, 0.3f).At().Cloth(2, 3, (u, v) => Hang(u * border, v));
        b.Paint(Gold, 0.6f, 0.25f).Cloth(1, 3, (u, v) => Hang(border + u * (1 - border), v), thickness: 0.03f);

        // its free corner hangs lowest
        static Vector3 Hang(float u, float v) => new(u * width, top - 0.04f - v * length * (0.7f + 0.3f * u), -0.06f * MathF.Sin(3 * u + 4 * v));
    }
}
