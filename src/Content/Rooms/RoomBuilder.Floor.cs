/*
 * Paves a rectangle with slabs of one, two or four cells. Floor walks the grid row by row, lets
 * Size draw a shape for each cell not yet covered, marks its cells in taken and has Slab build it;
 * some slabs also get a Crack. Sizes, tones and cracks come from chance, so another draw in
 * between can change the floor that follows.
 */
namespace Quendal.Content;

internal sealed partial class RoomBuilder
{
    private const float Cell = 0.8f, Gap = 0.045f;

    /// <summary>Slabs over a dark base; about half of them merged to larger ones. Lower in contrast than any creature.</summary>
    public RoomBuilder Floor(float minX, float minZ, float maxX, float maxZ)
    {
        // Rounds, since a quotient just under a whole number would otherwise lose a column. Sides
        // should be multiples of Cell: a width of 10 gives 12 columns, which cover 9.6.
        var (across, along) = ((int)MathF.Round((maxX - minX) / Cell), (int)MathF.Round((maxZ - minZ) / Cell));
        var taken = new bool[across, along];
        _stones.Paint(_theme.Joint).At((minX + maxX) / 2, -0.12f, (minZ + maxZ) / 2).Box(maxX - minX, 0.1f, maxZ - minZ, 0);
        for (var j = 0; j < along; j++)
        {
            for (var i = 0; i < across; i++)
            {
                if (taken[i, j])
                    continue;
                var (width, depth) = Size(i, j);
                for (var a = 0; a < width; a++)
                    for (var b = 0; b < depth; b++)
                        taken[i + a, j + b] = true;
                Slab(minX + (i + width / 2f) * Cell, minZ + (j + depth / 2f) * Cell, width * Cell - Gap, depth * Cell - Gap);
            }
        }
        return this;

        (int Width, int Depth) Size(int i, int j)
        {
            // One draw serves all the tests, so a shape that does not fit falls through to the
            // next: 0.05 in the last column becomes (1, 2), or (1, 1) in the last row.
            var draw = _dice.Unit();
            if (draw < 0.07f && IsFree(i + 1, j) && IsFree(i, j + 1) && IsFree(i + 1, j + 1))
                return (2, 2);
            if (draw < 0.33f && IsFree(i + 1, j))
                return (2, 1);
            return draw < 0.52f && IsFree(i, j + 1) ? (1, 2) : (1, 1);
        }

        bool IsFree(int i, int j) => i < across && j < along && !taken[i, j];
    }

    private void Slab(float x, float z, float width, float depth)
    {
        // Stays between 0 and 1 and changes slowly with the place, so neighbouring slabs have
        // similar tones.
        var drift = MathF.Sin(x * 0.9f - z * 0.4f) * MathF.Sin(-z * 0.7f - x * 0.3f + 1) * 0.5f + 0.5f;
        var tone = Vector3.Lerp(Tone(_theme.FloorDark), Tone(_theme.FloorLight), drift);
        if (MathF.Abs(x) > 3 && Chance(_theme.MossShare))
            tone = Vector3.Lerp(tone, Tone(_theme.Moss), 0.3f);
        var (light, warmth, height) = (Between(0.9f, 1.08f), Between(-0.02f, 0.03f), Between(-0.02f, 0.02f));
        _stones.Paint(tone * light + new Vector3(warmth, 0, -warmth)).At(x, height, z, Between(-0.5f, 0.5f), 0, Between(-0.5f, 0.5f));

        const float Edge = 0.045f;
        Vector3 inside = new(0, -0.5f, 0);
        Vector3 Top(int sx, int sz) => new(sx * (width / 2 - Edge), 0, sz * (depth / 2 - Edge));
        Vector3 Low(int sx, int sz) => new(sx * width / 2, -0.05f, sz * depth / 2);
        _stones.FaceFrom(inside, Top(-1, -1), Top(-1, 1), Top(1, 1), Top(1, -1));
        _stones.FaceFrom(inside, Top(-1, 1), Top(1, 1), Low(1, 1), Low(-1, 1));
        _stones.FaceFrom(inside, Top(-1, -1), Top(1, -1), Low(1, -1), Low(-1, -1));
        _stones.FaceFrom(inside, Top(1, -1), Top(1, 1), Low(1, 1), Low(1, -1));
        _stones.FaceFrom(inside, Top(-1, -1), Top(-1, 1), Low(-1, 1), Low(-1, -1));

        if (Chance(0.1f))
        {
            _stones.Paint(tone * 0.8f).At(x + Between(-0.2f, 0.2f), height + 0.001f, z + Between(-0.2f, 0.2f), 0, Between(0, 180));
            Crack();
        }
    }

    private void Crack()
    {
        var at = new Vector3(-0.3f, 0.006f, 0);
        for (var i = 0; i < 3; i++)
        {
            // Each step goes at least 0.12 forward, so the vector normalised below is never zero.
            var next = at + new Vector3(Between(0.12f, 0.25f), 0, Between(-0.09f, 0.09f));
            var way = Vector3.Normalize(next - at);
            var side = new Vector3(-way.Z, 0, way.X) * (i == 1 ? 0.016f : 0.008f);
            _stones.FaceFrom(-Vector3.UnitY, at - side, at + side, next + side, next - side);
            at = next;
        }
    }
}
