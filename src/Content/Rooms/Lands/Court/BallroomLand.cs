/*
 * Supplies the parts of a round hall as overrides: ground colour, stepped edge, parquet, candle
 * stands, statues, mirrored walls and a draped entrance. None of these methods calls another. They
 * meet in the Mesh that they add shapes to, and in the plan, Shore and Middle that they read their
 * places from. Kerb is laid out by distance from the shore and Carpet by turn and distance about
 * the middle, so neither follows the square cells of the plan.
 */
namespace Quendal.Content;

/// <summary>The floor turns about its middle, as those did who danced on it, and steps lead down from it on all sides.</summary>
internal sealed class BallroomLand(Plan plan, CastlePalette palette, int seed) : RoundLand(plan, palette, seed)
{
    private const string Ivory = "#a89c98", Brass = "#b08c4c";

    /// <summary>
    /// Built at the first reading and kept, so later readings get the same array and tones.
    /// </summary>
    protected override Ledge[] Flank => field ??= [new(0.02f, -0.1f, 0, Tone(Ivory) * 0.5f), new(0.1f, -1, 0, Tone(Ivory) * 0.3f)];

    /// <summary>
    /// The drift shifts the tone only a little: 0.5 gives a factor of 0.95, and 1 gives 1.
    /// </summary>
    protected override Vector3 Earth(Vector2 at) => Tone(Colours.TileDark) * (0.95f + 0.1f * (Drift(at, 1.8f) - 0.5f));

    /// <summary>Steps down into the water; where nobody shall fall, a rail on slender posts stands on the first.</summary>
    protected override void Kerb(Vector2 from, Vector2 to, float height, bool isRailed)
    {
        var stone = Tone(Ivory);
        for (var step = 0; step < 3; step++)
        {
            // Treads go 0.23 out and 0.15 down at a time: the second spans 0.2 to 0.43 at -0.138,
            // the third 0.43 to 0.66 at -0.288. The first begins at -0.1, inside the edge, so that
            // no slit opens beside the floor. Each riser drops 0.3, twice the height of a step,
            // and so ends below the next tread.
            var (near, far, y, tone) = (step == 0 ? -0.1f : 0.23f * step - 0.03f, 0.23f * step + 0.2f, 0.012f - 0.15f * step, stone * (0.9f - 0.14f * step));
            Strip(from, to, new(near, y, tone), new(far, y, tone), new(far, y - 0.3f, tone * 0.6f));
        }
        if (!isRailed)
            return;
        var (brass, cloth, top) = (Tone(Brass), Tone(Theme.Cloth), 0.85f * height);
        Strip(from, to, new(0.16f, top - 0.07f, brass), new(0.14f, top, brass), new(0.28f, top, brass * 1.25f), new(0.26f, top - 0.09f, brass * 0.7f));
        Strip(from, to, new(0.2f, 0.14f, cloth), new(0.2f, top * 0.5f, cloth * 1.1f));
        // The slope points inward, so subtracting it moves the post 0.2 out from the edge, under
        // the rail that runs from 0.14 to 0.28. Only the end at from gets a post here.
        var foot = from - Shore.Slope(from) * 0.2f;
        Mesh.Paint(brass, 0.6f).At(foot.X, 0, foot.Y).Lathe(5, (0.07f, 0), (0.035f, 0.1f), (0.035f, top));
    }

    /// <summary>Rings of parquet, each of which runs against the next.</summary>
    protected override void Carpet()
    {
        const float Ring = 0.8f, Gap = 0.02f;
        for (var ring = 0; ring < 26; ring++)
        {
            var (near, far) = (ring * Ring, (ring + 1) * Ring - Gap);
            // The count grows with the ring's middle radius, so boards stay about 0.8 wide: ring
            // 10 has a radius of 8.4 and gets 64. The innermost ring would round to none and is
            // held at 8. Multiples of 8 are even, so light and dark still alternate where a ring
            // closes.
            var boards = 8 * Math.Max(1, (int)MathF.Round((ring + 0.5f) * 0.8f));
            for (var board = 0; board < boards; board++)
            {
                // The outer end is turned by 0.4 of a board's angle, one way in even rings and the
                // other in odd ones. With 64 boards that is 2.25 of 5.625 degrees.
                var (turn, lean) = (board * 360f / boards, (ring % 2 == 0 ? 0.4f : -0.4f) * 360 / boards);
                Vector2[] corners = [On(turn, near), On(turn + lean, far), On(turn + lean + 354f / boards, far), On(turn + 354f / boards, near)];
                var (light, middle) = ((board + ring) % 2 == 0 ? 0.85f : 0.3f, (corners[0] + corners[2]) / 2);
                // A board is laid whole or left out, never cut: one corner too near the shore or
                // past the ends of the piece is enough to drop it.
                if (!corners.All(at => at.Y > 0.02f && at.Y < Plan.Length - 0.02f && MathF.Abs(at.X) < Plan.Side * Plan.Cell + 1 && Shore[at] > 0.12f))
                    continue;
                Patch(Mix(Colours.TileDark, Colours.TileLight, light + 0.1f * Hash(middle.X, middle.Y)), [.. corners.Select(at => Up(at, 0.006f))]);
            }
        }

        Vector2 On(float yaw, float radius) => Middle + Towards(yaw) * radius;
    }

    /// <summary>
    /// Neither height nor isLit is read: every post here is the same burning candle stand.
    /// </summary>
    protected override void Post(Vector2 at, float height, bool isLit)
    {
        Mesh.Paint(Tone(Brass), 0.7f).At(at.X, 0, at.Y).Lathe(8, (0.26f, 0), (0.22f, 0.1f), (0.06f, 0.22f), (0.05f, 1.2f));
        Mesh.At(at.X, 1.3f, at.Y).Ring(0.36f, 0.24f, 0.04f, 8, 4, 180, 360);
        for (var i = -1; i <= 1; i++)
            Candle(Up(at + new Vector2(i * 0.36f, 0), 1.28f), i == 0 ? 0.34f : 0.24f);
        Lamp(Up(at, 1.7f), Theme.Flame, 6, 2.6f);
    }

    /// <summary>A pair who have not noticed that the music is over.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        // Remembers where the mesh stood, so that Shade at the end works on this statue and not on
        // what was built before it.
        var (stone, first) = (Tone(Ivory), Mesh.Count);
        Mesh.Paint(stone * 0.7f).At(at.X, 0, at.Y).Lathe(10, (0.62f, 0), (0.58f, 0.16f));
        Mesh.Group(at.X, 0.14f, at.Y, 0, number * 70 + 30, 0, 1.4f, pair =>
        {
            pair.Paint(stone).At(0.2f).Lathe(8, (0.34f, 0), (0.2f, 0.4f), (0.11f, 0.55f), (0.16f, 0.8f), (0.05f, 0.88f))
                .At(0.17f, 0.98f).Ball(0.12f, 0.14f, 0.12f, 7, 5);
            pair.Paint(stone * 0.85f).At(-0.2f).Lathe(7, (0.2f, 0), (0.15f, 0.5f), (0.2f, 0.86f), (0.05f, 0.95f))
                .At(-0.17f, 1.06f).Ball(0.12f, 0.14f, 0.12f, 7, 5);
            // One tube runs from shoulder to shoulder by way of a point 0.3 in front, and so makes
            // the joined arms of both dancers.
            pair.At().Tube(5, (-0.2f, 0.84f, 0, 0.06f), (0, 0.82f, 0.3f, 0.05f), (0.2f, 0.76f, 0, 0.06f));
        });
        Mesh.Shade(0.7f, 1.1f, first);
    }

    /// <summary>A mirror as high as the hall, in a frame of brass.</summary>
    protected override void WallBay()
    {
        const float Height = 7;
        Mesh.Paint(Tone(Theme.Wall) * 0.8f).At(0, Height / 2 - 0.5f, -5).Box(Bay, Height, 10, 0, bottom: false);
        // Stands at the end of the bay, where it covers the seam with the next one.
        Mesh.Paint(Tone(Theme.Cloth) * 1.3f).At(Bay / 2, Height / 2 - 0.5f, 0.1f).Lathe(6, (0.5f, -3), (0.3f, 0), (0.5f, 2));
        Mesh.Paint(Tone(Brass), 0.7f).At(0, 2.4f, 0.05f).Slab(0.1f, 0, (-1.05f, -2.3f), (1.05f, -2.3f), (1.05f, 1.3f),
            (0.6f, 2), (0, 2.3f), (-0.6f, 2), (-1.05f, 1.3f));
        // The same outline as the frame, about 0.2 smaller and set further forward, so that the
        // brass shows as a border and does not hide the glass.
        Mesh.Paint(Tone(Colours.Window) * 0.75f, 0.8f, 0.6f).At(0, 2.4f, 0.12f)
            .Slab(0.04f, 0, (-0.85f, -2.1f), (0.85f, -2.1f), (0.85f, 1.2f), (0.5f, 1.8f), (0, 2.05f), (-0.5f, 1.8f), (-0.85f, 1.2f));
    }

    /// <summary>Drapes, held back for whoever leaves the dance.</summary>
    protected override void Porch()
    {
        RoundSteps(Tone(Ivory) * 0.6f);
        // Turned by -90 degrees, the upright shape lies level: its length of 4 reaches from x = -2
        // to x = 2.
        Mesh.Paint(Tone(Brass), 0.7f).At(-2, 3.4f, 0.3f, 0, 0, -90).Lathe(7, (0.14f, 0), (0.06f, 0.1f), (0.06f, 3.9f), (0.14f, 4));
        foreach (var side in (int[])[-1, 1])
        {
            // Folds start 0.38 apart at the rod, pass at 0.2 and end 0.07 apart at height 1.5,
            // where the brass tie holds them. Below it a single shape stands for the gathered
            // cloth.
            for (var fold = 0; fold < 4; fold++)
                Mesh.Paint(Tone(Theme.Cloth) * (fold % 2 == 0 ? 1.5f : 1.15f)).At().Tube(6, (side * (0.35f + fold * 0.38f), 3.4f, 0.32f, 0.17f),
                    (side * (1.05f + fold * 0.2f), 2.5f, 0.32f, 0.17f), (side * (1.62f + fold * 0.07f), 1.5f, 0.32f, 0.11f));
            Mesh.Paint(Tone(Brass), 0.7f).At(side * 1.72f, 1.5f, 0.34f).Lathe(8, (0.22f, -0.07f), (0.22f, 0.07f));
            Mesh.Paint(Tone(Theme.Cloth) * 1.3f).At(side * 1.74f, 0.02f, 0.3f).Lathe(8, (0.34f, 0), (0.2f, 1.45f));
        }
    }
}
