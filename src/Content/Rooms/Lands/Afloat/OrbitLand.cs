/*
 * Draws a star chart as floor, an edge of glowing ropes, globes on feet, great rings with globes
 * and sparks about them, and a ringed porch. Tile works out the stars of neighbouring cells from
 * their positions alone, so lines meet across cells without any stored chart. World draws the
 * globes for Stand and SetAfloat, and its number picks both the colour and whether there is a
 * ring. Mesh keeps its paint, place and Roundness from one call to the next, so the order of calls
 * matters.
 */
namespace Quendal.Content;

/// <summary>A bridge that hangs in great rings, and the worlds that went round in them.</summary>
internal sealed class OrbitLand(Plan plan, LampPalette palette, int seed) : LampLand(plan, palette, seed)
{
    /// <summary>
    /// World wraps its number round this list, but Porch reads entries 0 to 2 directly, so at least
    /// three must remain.
    /// </summary>
    private static readonly string[] Worlds = ["#e8845c", "#58c8c0", "#e8c060", "#7c8cf0", "#d878b0"];

    /// <summary>A chart of the sky: from star to star lead thin lines.</summary>
    protected override void Tile(Vector2 at, bool isWhole)
    {
        Level(Mix(Colours.TileDark, Colours.TileLight, Drift(at, 1.8f) + 0.12f * Hash(at.X, at.Y)), at, Half);
        var star = Place(at);
        // These are four of the eight neighbours and none is the opposite of another, so a pair of
        // cells is looked at once and no line is drawn twice.
        foreach (var side in ((int X, int Z)[])[(1, 0), (0, 1), (1, 1), (-1, 1)])
        {
            var next = at + new Vector2(side.X, side.Z) * Plan.Cell;
            // Some lines are left out by Hash, so the chart is not a full net; others because they
            // would lead to a cell without floor or beyond the room's length.
            if (Hash(at.X + side.X, at.Y + 3 * side.Z) < 0.25f || !Plan.IsFloor(Plan.SignAt(next)) || next.Y > Plan.Length)
                continue;
            var (to, half) = (Place(next), Vector2.Normalize(Place(next) - star));
            half = new Vector2(half.Y, -half.X) * 0.018f;
            Patch(Tone(Colours.Joint), Up(star - half, 0.008f), Up(star + half, 0.008f), Up(to + half, 0.008f), Up(to - half, 0.008f));
        }
        var size = 0.1f + 0.07f * Hash(at.Y, at.X);
        for (var ray = 0; ray < 4; ray++)
            Patch(Tone(Colours.Wax) * 0.85f, Up(star, 0.012f), Up(star + Towards(ray * 90 - 45) * size * 0.3f, 0.012f),
                Up(star + Towards(ray * 90) * size, 0.012f),
                Up(star + Towards(ray * 90 + 45) * size * 0.3f, 0.012f));

        // Depends on nothing but the cell, so both ends of a line agree with the star that the
        // other cell draws for itself.
        static Vector2 Place(Vector2 cell) => cell + new Vector2(Hash(cell.X, cell.Y), Hash(cell.Y, cell.X)) * 0.5f;
    }

    /// <summary>No more than a rope of light between thin posts. Floor and sky are both blue, so gold lies between them.</summary>
    protected override void Edge(bool isRailed, float height, float lift)
    {
        Mesh.Paint(Tone(Colours.Gold), 0.7f, 0.12f);
        Bar(0.06f, 0.4f, lift - 0.08f, 0.24f);
        Mesh.Paint(Tone(Theme.Wall) * 0.7f).At(0, lift - 0.45f, 0.02f).Box(Plan.Cell, 0.4f, 0.2f, 0, bottom: false);
        if (!isRailed)
            return;
        // The empty At undoes the place set for the wall above. The rope sags by 0.13 in the
        // middle but is back at full height at both ends, where the next cell's rope meets it.
        Mesh.Paint(Tone(Colours.Glass), 0, 0.8f).At().Tube(4, (-Half, height, 0.2f, 0.04f), (0, height - 0.13f, 0.2f, 0.04f), (Half, height, 0.2f, 0.04f));
        // Has no At of its own and uses the place left by the line before.
        Mesh.Paint(Tone(Colours.Glass) * 0.7f, 0, 0.6f).Tube(4, (-Half, height * 0.55f, 0.2f, 0.03f), (Half, height * 0.55f, 0.2f, 0.03f));
        Mesh.Paint(Tone(Colours.Gold), 0.7f).At(0, 0, 0.2f).Lathe(5, (0.07f, 0), (0.05f, height - 0.1f), (0.11f, height - 0.04f), (0, height + 0.12f));
    }

    /// <summary>A world on a foot of brass.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        Mesh.Paint(Tone(Colours.Gold) * 0.8f, 0.7f).At(at.X, 0, at.Y).Lathe(8, (0.6f, 0), (0.56f, 0.1f), (0.16f, 0.24f), (0.16f, 0.36f));
        // The number is odd, so World never gives this globe a ring, while the colours still vary:
        // numbers 0 to 4 pick entries 1, 3, 0, 2 and 4. Its lowest point is at 0.28 and the foot
        // reaches 0.36, so the two join.
        World(Up(at, 0.78f), 0.5f, 2 * number + 1);
        Glow(Up(at, 1.1f), 2.8f, Theme.Flame, 1.4f);
    }

    protected override void SetAfloat()
    {
        const float Radius = 10.4f;
        for (var z = 1.6f; z < Plan.Length; z += 3.2f)
        {
            var (tilt, ends) = (Between(-14, 14), Between(4, 13));
            // Draws the lower half of an oval and 4 to 13 degrees more at each end, so its tips
            // rise 0.5 to 1.7 above its centre before the tilt. It is left out within 2.6 of a
            // landmark along z, however far to the side that stands.
            if (Plan.Landmarks.All(landmark => MathF.Abs(landmark.At.Y - z) > 2.6f))
                Mesh.Paint(Tone(Colours.Gold) * Between(0.8f, 1), 0.8f, 0.1f).At(0, 0, z, tilt).Ring(Radius, 7.5f, 0.17f, 26, 5, 180 - ends, 360 + ends);
        }

        var number = 0;
        foreach (var at in Around(4.4f))
            if (number++ % 3 == 0)
                World(Up(at, Math.Min(Between(-6, -1), Headroom(at, 1) - 2.4f)), Between(0.7f, 1.5f), number);
            else
                for (var i = 0; i < 3; i++)
                    Mesh.Paint(Tone(Colours.Wax), 0, 1).At(at.X + Between(-2, 2), Between(-7, -2), at.Y + Between(-2, 2))
                        .Lathe(4, (0, 0), (0.08f, 0.12f), (0, 0.24f));
    }

    /// <summary>Some have a ring, and all have bands.</summary>
    private void World(Vector3 at, float radius, int number)
    {
        var (first, tone) = (Mesh.Count, Tone(Worlds[number % Worlds.Length]));
        Mesh.Roundness = 1;
        Mesh.Paint(tone, 0.2f, 0.2f).At(at.X, at.Y, at.Z, 0, 0, 18).Ball(radius, radius, radius, 12, 8);
        Mesh.Roundness = 0;
        // Darkens and lightens only what was added since first; the ring comes later and stays
        // plain. Dividing by radius gives small and large globes the same count of bands, and the
        // share of x slants them. The factor is 0.75 at the centre's height and about 1.13 at the
        // top.
        Mesh.Recolour((place, colour) => colour * (0.75f + 0.4f * MathF.Abs(MathF.Sin((place.Y - at.Y + 0.3f * (place.X - at.X)) * 5 / radius))), first);
        if (number % 2 == 0)
            Mesh.Paint(Vector3.Lerp(tone, Vector3.One, 0.3f), 0.4f, 0.2f).At(at.X, at.Y, at.Z, 90, 0, 18)
                .Ring(radius * 1.6f, radius * 1.6f, radius * 0.09f, 18, 4);
    }

    /// <summary>The doors have a sky of their own, with three worlds in it.</summary>
    protected override void Porch()
    {
        RoundSteps(Mix(Colours.TileDark, Colours.TileLight, 1) * 1.25f);
        foreach (var (radius, tilt) in ((float, float)[])[(1.72f, 0), (2.05f, 9)])
            Mesh.Paint(Tone(Colours.Gold), 0.7f, 0.1f).At(0, 1.4f, 0.15f, -tilt).Ring(radius, radius * 1.1f, 0.07f, 18, 4, 0, 180);
        foreach (var (x, y, size, world) in ((float, float, float, int)[])[(-1.35f, 2.95f, 0.26f, 0), (0.2f, 3.62f, 0.36f, 1), (1.65f, 2.6f, 0.2f, 2)])
            Mesh.Paint(Tone(Worlds[world]) * 0.85f, 0.2f, 0.15f).At(x, y, 0.25f).Ball(size, size, size, 9, 6);
    }
}
