/*
 * Fills rectangles outside the room with a grid of rough shapes whose height and tone follow from
 * their distance to it. Outside walks the cells and drops those too far away, Mass picks the shape
 * by the theme, and Tree builds the one shape that has several parts. Surround makes one call for
 * each strip around a stretch.
 */
namespace Quendal.Content;

internal sealed partial class RoomBuilder
{
    private const float OutsideCell = 1.25f, Farthest = 11;

    /// <summary>
    /// Dark masses around the room, higher and darker the farther they stand from it.
    /// </summary>
    public RoomBuilder Outside(Vector2 min, Vector2 max, Vector2 roomMin, Vector2 roomMax, float lowest, float highest)
    {
        var (across, along) = ((int)MathF.Round((max.X - min.X) / OutsideCell), (int)MathF.Round((max.Y - min.Y) / OutsideCell));
        // The cells are stretched to fill the rectangle exactly: 14 m give 11 cells of 1.27 m. A
        // side under 0.625 m rounds to no cells and nothing is built; the 1 only avoids a division
        // by zero.
        var size = (max - min) / new Vector2(Math.Max(1, across), Math.Max(1, along));
        for (var i = 0; i < across; i++)
        {
            for (var j = 0; j < along; j++)
            {
                var at = min + size * new Vector2(i + 0.5f, j + 0.5f);
                // Distance to the nearest point of the room's rectangle, zero inside it: 3 m
                // beside and 4 m behind a corner give 5.
                var far = Vector2.Max(Vector2.Zero, Vector2.Max(roomMin - at, at - roomMax)).Length();
                // Drawn before the test for distance, so skipped cells use up a random number too;
                // testing first would change all that comes later. The extra height stops growing
                // at 7.5 m.
                var height = Between(lowest, highest) + Math.Min(far * 0.12f, 0.9f);
                if (far > Farthest)
                    continue;
                var tone = Vector3.Lerp(Tone(theme.OutsideDark), Tone(theme.OutsideLight), dice.Unit()) * Math.Clamp(1.12f - far * 0.1f, 0.25f, 1);
                at += new Vector2(Between(-0.2f, 0.2f), Between(-0.2f, 0.2f));
                Mass(at, size, height, tone, far, (i + j) % 2 == 0);
            }
        }
        return this;
    }

    private void Mass(Vector2 at, Vector2 size, float height, Vector3 tone, float far, bool even)
    {
        var edge = far < 2.6f ? 0.2f : 0;
        switch (theme.Outside)
        {
            case Surroundings.Forest when even:
                Tree(at, height + 1.1f, tone);
                break;
            case Surroundings.Forest:
                stones.Paint(tone * 0.7f).At(at.X, height * 0.3f - 0.5f, at.Y, 0, Between(-25, 25)).Box(size.X * 1.4f, height * 0.6f + 1, size.Y * 1.4f, edge, 0.7f, 0.7f, false);
                break;
            case Surroundings.Roofs when even:
                // The box reaches from 1 m below the floor up to height, as the other boxes here
                // do. That keeps it solid for the negative heights along the near side, which must
                // stay above -1.
                stones.Paint(tone).At(at.X, height / 2 - 0.5f, at.Y).Box(size.X * 1.1f, height + 1, size.Y * 1.1f, edge, bottom: false);
                stones.Paint(tone * 1.15f).At(at.X, height, at.Y).Lathe(4, (size.X * 0.86f, 0), (0, 0.75f));
                break;
            // The dice is thrown for each mass of this theme, whether or not a heap comes of it.
            // The heap sits on top of the usual block, hence the jump to default.
            case Surroundings.Gold when Chance(0.16f):
                stones.Paint(new Vector3(0.9f, 0.62f, 0.2f) * Math.Clamp(1.05f - far * 0.12f, 0.25f, 1), 0.6f)
                    .At(at.X, height - 0.25f, at.Y, 0, Between(0, 90)).Lathe(7, (0.8f, -0.3f), (0.5f, 0.15f), (0.12f, 0.36f));
                goto default;
            default:
                stones.Paint(tone).At(at.X, height / 2 - 0.5f, at.Y, Between(-9, 9), Between(-25, 25), Between(-9, 9))
                    .Box(size.X * Between(1.05f, 1.35f), height + 1, size.Y * Between(1.05f, 1.35f), edge, 0.82f, 0.82f, false);
                break;
        }
    }

    private void Tree(Vector2 at, float height, Vector3 tone)
    {
        stones.Paint(new Vector3(0.3f, 0.2f, 0.2f) * tone.Length()).At(at.X, -0.5f, at.Y).Lathe(5, (0.2f, 0), (0.12f, height * 0.6f));
        // Three cones overlap, each narrower and brighter than the one below. The topmost starts
        // at 0.73 of the height and ends at 1.15, so a tree is taller than its height says.
        for (var i = 0; i < 3; i++)
        {
            var radius = 1.05f - i * 0.28f;
            stones.Paint(tone * (0.85f + i * 0.16f)).At(at.X, height * (0.25f + i * 0.24f), at.Y, 0, Between(0, 60))
                .Lathe(7, (radius, 0), (radius * 0.9f, 0.1f), (0.04f, height * 0.42f));
        }
    }
}
