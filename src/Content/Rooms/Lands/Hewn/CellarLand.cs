/*
 * Builds a beer cellar in which large casks fill the ground beside the floor and small kegs lie
 * between. Dress lets the base class work first, then gathers places for casks in a list and draws
 * them only when the list is complete. HasRoom judges a place by the plan, the floor and the
 * ceiling, while the distance to other casks is checked in Dress itself. Keg serves both the
 * ground and the stands. Cask, Keg and Bench draw hoops on the wood just placed, so those lines
 * must stay in order.
 */
namespace Quendal.Content;

/// <summary>The cellar, where the miners' beer lies in casks that are larger than their houses.</summary>
internal sealed class CellarLand(Plan plan, MinePalette palette, int seed) : HewnLand(plan, palette, seed)
{
    private const string Oak = "#8c5c38", PaleOak = "#b88450", Hoop = "#4c4850", Brass = "#c89c48";

    /// <summary>From the middle of one cask to that of the next, and to that behind it.</summary>
    private const float Apart = 2.8f, Long = 3.6f;

    protected override Vector3 Distance => new(0.5f, 0.46f, 0.52f);

    protected override void Dress()
    {
        base.Dress();
        List<Vector2> casks = [];
        // The search goes outwards from the middle on a grid of 0.8, and the first place that fits
        // is taken. At x = 0 both sides try the same spot, but the second is turned down by the
        // distance check.
        for (var z = Min.Y + 1; z < Max.Y; z += 0.8f)
            foreach (var side in (int[])[-1, 1])
                for (var x = 0f; x < 16; x += 0.8f)
                    if (new Vector2(side * x, z) is var at && HasRoom(at)
                        && casks.TrueForAll(other => Vector2.Abs(other - at) is { X: >= Apart } or { Y: >= Long }))
                        casks.Add(at);
        casks.ForEach(at => Cask(Up(at, 1.2f)));
    }

    /// <summary>
    /// Keeps casks away from an open end of the room, where it is within 2.5 of the plan's limit,
    /// and from the strip around the far doors. What remains must also be free, off the floor at
    /// both distances, and have more than 2.8 of headroom.
    /// </summary>
    private bool HasRoom(Vector2 at)
    {
        var isOnSeam = (Plan.Near == RoomEnd.Open && at.Y < 2.5f) || (Plan.Far == RoomEnd.Open && at.Y > Plan.Length - 2.5f);
        var isAtDoors = at.Y > Plan.Length - 1 && at.Y < Plan.Length + 4.5f && MathF.Abs(at.X) < RoomBuilder.HalfWall(Plan.Far) + 2;
        return !isOnSeam && !isAtDoors && !IsTaken(at) && IsOffFloor(at, 1.5f) && IsOffFloor(at, 0.8f) && Headroom(at, 1.4f) > 2.8f;
    }

    /// <summary>Bricks on edge, round a drain in every third cell.</summary>
    protected override void Tile(Vector2 at)
    {
        Level(Tone(Colours.Shadow) * 1.4f, at, Half, -0.012f);
        for (var row = 0; row < 3; row++)
        {
            // Rows are counted on from cell to cell. With three to a cell, starting anew would put
            // two equal rows side by side: row 2 of cell 0 is even and row 0 of cell 1 is number
            // 3, so odd.
            var (near, cut) = (row * 0.533f - Half, ((int)MathF.Floor(at.Y / Plan.Cell) * 3 + row) % 2 == 0 ? -0.4f : 0);
            foreach (var (from, to) in ((float, float)[])[(-Half, cut), (cut, cut + 0.8f), (cut + 0.8f, Half)])
                if (to - from > 0.05f)
                    Slab(Mix(Colours.FloorDark, Colours.FloorLight, 0.6f * Drift(at, 1.7f) + Between(0, 0.4f)), at, (from + 0.015f, to - 0.015f),
                        (near + 0.015f, near + 0.518f));
        }
    }

    protected override void Edge(bool isRailed, float height, float lift)
    {
        Bank(Tone(Colours.DarkRock) * 0.7f);
        if (!isRailed)
        {
            Mesh.Paint(Tone(Colours.Rock)).At(0, -0.08f + lift, 0.1f).Box(Plan.Cell - 0.03f, 0.3f, 0.4f, 0.05f, bottom: false);
            return;
        }

        // the beams on which casks are rolled
        foreach (var y in (float[])[height * 0.3f, height * 0.85f])
            Mesh.Paint(Tone(Oak) * Between(0.85f, 1)).At(0, y + lift, 0.3f).Box(Plan.Cell, height * 0.45f, 0.36f, 0.04f, bottom: false);
    }

    /// <summary>
    /// The post is drawn in any case, and the light decides only about flame and lamp. Its top is
    /// at height + 0.1, where the flame begins.
    /// </summary>
    protected override void Post(Vector2 at, float height, bool isLit)
    {
        Mesh.Paint(Tone(Oak) * 0.8f).At(at.X, height / 2, at.Y).Box(0.4f, height + 0.2f, 0.4f, 0.04f, bottom: false);
        if (!isLit)
            return;
        Mesh.Paint(Theme.Flame.Rgb, 0, 1).At(at.X, height + 0.1f, at.Y).Lathe(6, (0.14f, 0), (0.22f, 0.2f), (0.1f, 0.44f));
        Lamp(Up(at, height + 0.5f), Theme.Flame, 6, 2.6f);
    }

    protected override void Country(Vector2 at, float room)
    {
        Level(Mix(Colours.Shadow, Colours.DarkRock, 0.35f + 0.4f * Drift(at, 1.8f)), at, Half, -0.1f);
        // Kegs are more frequent close to the floor, where they are seen best. At size 1 a keg is
        // 1 high, so Math.Min shrinks it to what the room allows, and the check on room keeps it
        // above half size.
        if (room > 0.5f && Chance(ToFloor[at] < 2.4f ? 0.5f : 0.2f))
            Keg(Up(at, -0.1f), Math.Min(1, room));
    }

    /// <summary>It leans back, so that nothing is lost when it is tapped.</summary>
    private void Cask(Vector3 at)
    {
        const float Radius = 1.34f, Front = 1.2f, Lean = 38;
        // The count is read before the group starts, so that Shade afterwards covers the whole
        // cask.
        var (oak, first) = (Mix(Oak, PaleOak, Between(0.1f, 0.6f)), Mesh.Count);
        Mesh.Group(at.X, at.Y, at.Z, Lean, 0, 0, 1, cask =>
        {
            // Turned by 90 degrees, the outline runs along z from -1.2 to 1.2, with its widest
            // part 1 behind the front. The hoop below sets no place and relies on this one.
            cask.Paint(oak * 0.85f).At(0, 0, -Front, 90).Lathe(14, (Radius * 0.9f, 0), (Radius, 1), (Radius * 0.9f, 2.4f));
            cask.Paint(Tone(Hoop), 0.4f).Lathe(14, (Radius * 0.8f, -0.02f), (Radius * 0.94f, -0.02f), (Radius * 0.96f, 0.2f));
            cask.Paint(Tone(PaleOak) * Between(0.85f, 1.05f)).At(0, 0, -Front - 0.03f, 90).Lathe(14, (0, 0), (Radius * 0.8f, 0));
            // Bars over the joints of the lid, shortened towards the sides to stay within its
            // radius of 1.07: about 2.03 long at 0.22, where the lid measures 2.1, and 1.66 at
            // 0.66, where it measures 1.69.
            foreach (var x in (float[])[-0.66f, -0.22f, 0.22f, 0.66f])
                cask.Paint(oak * 0.6f).At(x, 0, -Front - 0.04f).Box(0.06f, 1.55f * MathF.Sqrt(Radius * Radius - 1.5f * x * x), 0.03f, 0);
            // Crossbar, label and tap each lie further forward than the lid at -Front - 0.03, or
            // it would hide them.
            cask.Paint(oak * 0.75f).At(0, -0.24f, -Front - 0.08f).Box(2 * Radius * 0.74f, 0.24f, 0.12f, 0);
            cask.Paint("#e8d4a4").At(0, 0.4f, -Front - 0.06f, 0, 0, 45).Box(0.44f, 0.44f, 0.03f, 0);
            cask.Paint(Tone(Brass), 0.6f).At(0, -0.62f, -Front - 0.1f).Box(0.14f, 0.14f, 0.4f, 0).At(0, -0.5f, -Front - 0.2f).Box(0.32f, 0.07f, 0.07f, 0);
        });
        Mesh.Shade(0.7f, 1.15f, first);
        Glow(at + new Vector3(0, 1, -Front - 0.8f), 3.6f, Theme.Flame, Chance(0.5f) ? 2.2f : 0.9f);
    }

    /// <summary>
    /// The point is the middle of the keg's foot, and size scales the whole. The hoops set no
    /// place, so they take over turn and size as well.
    /// </summary>
    private void Keg(Vector3 at, float size)
    {
        Mesh.Paint(Mix(Oak, PaleOak, Between(0.1f, 0.8f))).At(at.X, at.Y, at.Z, 0, Between(0, 40), 0, size)
            .Lathe(9, (0.42f, 0), (0.54f, 0.5f), (0.42f, 1), (0, 1));
        Mesh.Paint(Tone(Hoop), 0.4f).Lathe(9, (0.51f, 0.22f), (0.54f, 0.34f)).Lathe(9, (0.54f, 0.66f), (0.51f, 0.78f));
    }

    protected override void Stand(Vector2 at, int number) => Keg(Up(at), 1.45f);

    /// <summary>A cask that was to be rolled in.</summary>
    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0.5f, bar.Middle.Y, 0, bar.Yaw, 0, 1, cask =>
    {
        var half = bar.Length / 2 + 0.5f;
        cask.Paint(Mix(Oak, PaleOak, Between(0.2f, 0.7f))).At(0, 0, -half, 90)
            .Lathe(12, (0, 0), (0.42f, 0), (0.54f, half * 0.7f), (0.54f, half * 1.3f), (0.42f, 2 * half), (0, 2 * half));
        // Here z counts from one end of the cask. Hoops within 0.3 of an end get a radius of 0.47,
        // the inner ones 0.55, because the wood narrows from 0.54 to 0.42. Taking off half and
        // 0.07 centres each on its place.
        foreach (var z in (float[])[0.16f, half * 0.62f, half * 1.38f, 2 * half - 0.16f])
            cask.Paint(Tone(Hoop), 0.4f).At(0, 0, z - half - 0.07f, 90).Lathe(12, (z < 0.3f || z > 2 * half - 0.3f ? 0.47f : 0.55f, 0),
                (z < 0.3f || z > 2 * half - 0.3f ? 0.47f : 0.55f, 0.14f));
    });

    /// <summary>The staves of a cask that was too large to be carried out.</summary>
    protected override void Porch()
    {
        Steps(Tone(Colours.FloorLight) * 0.9f);
        Posts(Tone(Oak) * 0.9f, 1.7f, 0.34f);
        // Arch hands over the number of the stave, and every second one is darker. The iron is
        // 0.01 wider and 0.02 thicker than the wood, so that it shows around it.
        Arch(9, i => Mesh.Paint(Tone(Oak) * (i % 2 == 0 ? 1 : 0.86f)).At(0, 0, -0.1f).Box(0.62f, 0.24f, 1, 0.03f)
            .Paint(Paints.Iron, 0.5f).At(0, 0.02f, 0.22f).Box(0.63f, 0.26f, 0.12f, 0));
    }
}
