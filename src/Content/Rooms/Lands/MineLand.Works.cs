/*
 * Builds the rock, ore and timber of the mine from simple solids, all added to the room's one
 * mesh. Larger things are put together from smaller ones: crags make a group of spires, and the
 * wooden works are beams, laid in the coordinates of a group where the whole thing is turned.
 * Sizes and tones come from the room's seeded dice, so one draw more or less changes what is drawn
 * after it. Lights are placed after a group is closed, in the coordinates outside it.
 */
namespace Quendal.Content;

internal sealed partial class MineLand
{
    /// <summary>Layers of rock, each a little smaller than the one below. Those far away have one only.</summary>
    private void Crag(Vector2 at, float radius, float height)
    {
        const int Sides = 6;
        var (turn, tone, first) = (Between(0, 360), Mix(_colours.DarkRock, _colours.Rock, Between(0.2f, 1)), Mesh.Count);
        // Filled at once and not lazily, since all layers and faces must meet at the same random
        // corners.
        Vector2[] outline = [.. Enumerable.Range(0, Sides)
            .Select(i => Towards(turn + (i + Between(-0.28f, 0.28f)) * 360 / Sides) * radius * Between(0.85f, 1.1f))];
        // Near the floor there is a layer for each full 0.55 metres, from one to three: a height
        // of 1.1 gives two, while 0.3 gives none and is raised to one.
        var layers = ToFloor[at] > 6 ? 1 : Math.Clamp((int)(height / 0.55f), 1, 3);
        var slant = new Vector2(Between(-0.1f, 0.1f), Between(-0.04f, 0.12f));
        for (var layer = layers - 1; layer >= 0; layer--)
        {
            // Each layer begins 0.25 metres below the top of the one beneath it, or below the
            // ground, to cover the joint under slanting faces. Their sizes from below are 1, 0.89
            // and 0.78 of the outline.
            var (low, high, size) = (height * layer / layers - 0.25f, height * (layer + 1) / layers, 1 - layer * 0.11f);
            var middle = at + new Vector2(Between(-0.1f, 0.1f), Between(-0.1f, 0.1f)) * radius;
            var shade = tone * (layer % 2 == 0 ? 1 : 0.88f);
            // The point to face away from lies far down, so that the top is seen from above
            // however it slants.
            Mesh.Paint(shade * 0.92f).At().FaceFrom(Up(middle, low - 9), [.. outline.Select(corner => Corner(corner, 0.8f, high))]);
            for (var i = 0; i < Sides; i++)
            {
                var (a, b) = (outline[i], outline[(i + 1) % Sides]);
                Mesh.Paint(shade * 1.12f)
                    .FaceFrom(Up(middle, low), Corner(a, 0.8f, high), Corner(b, 0.8f, high), Corner(b, 0.95f, high - 0.13f), Corner(a, 0.95f, high - 0.13f));
                Mesh.Paint(shade).FaceFrom(Up(middle, low), Corner(a, 0.95f, high - 0.13f), Corner(b, 0.95f, high - 0.13f),
                    Corner(b, 1, low), Corner(a, 1, low));
            }

            Vector3 Corner(Vector2 corner, float share, float y) => Up(middle + corner * share * size, y + Vector2.Dot(corner * share, slant));
        }
        Mesh.Shade(0.7f, 1.05f, first);
    }

    /// <summary>
    /// The two lower crags stand nearer to the camera, where the tall one does not hide them.
    /// </summary>
    private void Spires(Vector2 at)
    {
        Crag(at + new Vector2(-0.08f, 0.05f), 0.66f, 1.1f);
        Crag(at + new Vector2(0.38f, -0.3f), 0.42f, 0.55f);
        Crag(at + new Vector2(-0.42f, -0.4f), 0.3f, 0.3f);
    }

    /// <summary>Decorative ore, never on the floor, where it would be taken for a vein.</summary>
    private void Ore(Vector3 at, float size, float tilt = 0)
    {
        var first = Mesh.Count;
        Mesh.Group(at.X, at.Y, at.Z, tilt, 0, 0, size, cluster =>
        {
            cluster.Grain = 0.3f;
            for (var i = 0; i < 3; i++)
            {
                // The first crystal is the longest and stands in the middle: off is 0, then 1,
                // then -1, which sets the shorter two on either side, leaning outwards.
                var (length, off) = (i == 0 ? 1.15f : Between(0.55f, 0.85f), (i + 1) / 2 * (i % 2 * 2 - 1));
                cluster.Paint(Tone(_colours.Ore) * 0.72f, 0.8f, 0.45f)
                    .At(off * 0.2f, 0, -0.12f * off * off, Between(10, 30), 0, -off * Between(20, 36) + Between(-14, 14))
                    .Lathe(6, (0.17f * length, 0), (0.21f * length, length * 0.8f), (0, length));
            }
            // Grain is a setting of the mesh, so it is put back before anything else is built.
            cluster.Grain = 0.035f;
        });
        // Darkens the foot and lightens the crystals up to the height of size, and a little more
        // above it, as the share is not clamped. It has to run before the rock is added, which
        // would be tinted too.
        Mesh.Recolour((point, colour) => Vector3.Lerp(colour * 0.55f, colour * 1.05f + new Vector3(0.16f), (point.Y - at.Y) / size), first);
        Mesh.Paint(Tone(_colours.DarkRock)).At(at.X, at.Y, at.Z, 0, Between(0, 360), scale: size).Lathe(6, (0.2f, -0.6f), (0.55f, -0.05f), (0.4f, 0.12f));
        Glow(at + new Vector3(0, 0.4f, -0.2f), 2.2f * size + 0.6f, _colours.Ore, 3);
        Room.Add(() => new SceneObject
        {
            Name = "Ore",
            Position = at + new Vector3(0, 0.6f, -0.3f) * size,
            Components = { new Halo { Color = ((Color)_colours.Ore).Fade(0.12f), Size = size } },
        });
    }

    /// <summary>Two posts, a cap and braces, around the origin of the present group.</summary>
    private void Set(float half, float height)
    {
        var wood = Tone(Timber);
        Beam(new Vector3(-half - 0.4f, height, 0), new Vector3(half + 0.4f, height + Between(-0.06f, 0.06f), 0), 0.36f, wood * 1.08f);
        foreach (var side in (int[])[-1, 1])
        {
            // The feet stand 0.08 metres further out than the tops, so the posts lean towards each
            // other.
            Beam(new Vector3(side * (half + 0.08f), 0, 0), new Vector3(side * half, height, 0), 0.32f, wood * Between(0.88f, 1));
            Beam(new Vector3(side * half, height - 0.7f, 0), new Vector3(side * (half - 0.6f), height, 0), 0.17f, wood * 0.8f);
            // Slightly larger than the cap, which is 0.36 thick, or the iron would vanish inside
            // the wood.
            Mesh.Paint(Paints.Iron, 0.5f).At(side * half, height, 0).Box(0.14f, 0.42f, 0.41f, 0);
        }
    }

    /// <summary>
    /// The yaw points away from the wall: boards and long beams lie behind the posts, the lantern
    /// hangs before them.
    /// </summary>
    private void Shoring(Vector2 at, float yaw)
    {
        Mesh.Group(at.X, 0, at.Y, 0, yaw, 0, 1, wall =>
        {
            Set(1, 2.3f);
            // Five boards, at heights from 0.2 to 1.64; 0.31 high and 0.36 apart, they leave
            // narrow gaps.
            for (var y = 0.2f; y < 1.9f; y += 0.36f)
                wall.Paint(Tone(Timber) * Between(0.5f, 0.68f)).At(0, y, -0.24f, 0, 0, Between(-2.5f, 2.5f)).Box(2.3f, 0.31f, 0.07f, 0);
            foreach (var x in (float[])[-1, 1])
                Beam(new Vector3(x, 2.3f, 0), new Vector3(x, 2.35f, -1.5f), 0.24f, Tone(Timber) * 0.85f);
            Beam(new Vector3(0, 2.5f, -0.2f), new Vector3(0, 2.5f, 0.55f), 0.1f, Tone(Paints.Iron));
        });
        // The group's turn no longer applies here, so the place is turned by the yaw itself, to
        // end up below the tip of the bracket.
        Lantern(Up(at + Towards(yaw) * 0.5f, 1.95f));
    }

    /// <summary>A wheel on trestles, where a chasm leaves the floor.</summary>
    private void Hoist(int side)
    {
        if (PitBeside(side) is not { } pit)
            return;
        // The feet stand half a metre beyond both ends of the pit, and the axle lies over its
        // middle.
        var (x, near, far, wood) = (side * Beside, pit.Near - 0.5f, pit.Far + 0.5f, Tone(Timber));
        var z = (near + far) / 2;
        foreach (var off in (float[])[-0.85f, 0.85f])
        {
            Beam(new Vector3(x + off, 0.1f, near - 0.3f), new Vector3(x + off, 0.1f, far + 0.3f), 0.3f, wood * 0.85f);
            foreach (var foot in (float[])[near, far])
                Beam(new Vector3(x + off, 0.1f, foot), new Vector3(x + off * 0.7f, 2.5f, z), 0.24f, wood);
        }
        Beam(new Vector3(x - 1, 2.45f, z), new Vector3(x + 1, 2.45f, z), 0.28f, wood * 1.1f);
        Mesh.Paint(Paints.Iron, 0.6f).At(x, 2.5f, z - 0.3f).Ring(1, 1, 0.1f, 14, 4);
        // Each bar crosses the whole wheel, so four of them at 45 degrees make eight spokes.
        for (var i = 0; i < 4; i++)
            Mesh.Paint(wood * 1.1f).At(x, 2.5f, z - 0.3f, 0, 0, i * 45 + 10).Box(2, 0.11f, 0.11f, 0);
        // The rope drops from the rim on the side of the floor, one radius nearer to the middle of
        // the room than the axle.
        Mesh.Paint("#c9ae7c").At().Tube(4, (x - side * 1.3f, 0.2f, z - 0.3f, 0.035f), (x - side, 2.5f, z - 0.3f, 0.035f));
        Lantern(new Vector3(x - side * 1.3f, 0, z - 0.3f));
    }

    private void Stack(Footprint bar) => Mesh.Group(bar.Middle.X, 0, bar.Middle.Y, 0, bar.Yaw, 0, 1, _ =>
    {
        // One beam on two on three, with z along the bar. Beams 0.36 thick, 0.37 apart in height
        // and 0.4 sideways, do not cut into each other.
        foreach (var (x, y) in ((float, float)[])[(0, 0.92f), (-0.2f, 0.55f), (0.2f, 0.55f), (-0.4f, 0.18f), (0, 0.18f), (0.4f, 0.18f)])
            Beam(new Vector3(x, y, -bar.Length / 2 - Between(0.3f, 0.55f)), new Vector3(x, y, bar.Length / 2 + Between(0.3f, 0.55f)),
                0.36f, Tone(Timber) * (0.72f + y * 0.5f + Between(-0.08f, 0.08f)));
        // The bands reach up to 1.13 metres, just over the top beam, which ends at 1.1.
        foreach (var z in (float[])[-0.7f, 0.7f])
            Mesh.Paint(Paints.Iron, 0.5f).At(0, 0.56f, z).Box(1.3f, 1.14f, 0.12f, 0, 0.34f, bottom: false);
    });

    /// <summary>Timber laid crosswise, as under a roof that is no longer there.</summary>
    private void Crib(Vector2 at) => Mesh.Group(at.X, 0, at.Y, 0, Between(15, 75), 0, 1, _ =>
    {
        for (var layer = 0; layer < 4; layer++)
        {
            // Each layer lies across the one below. The step in height equals the thickness of
            // 0.26, so they rest on each other, and the fourth ends at 1.04 metres.
            var (along, across) = layer % 2 == 0 ? (Vector3.UnitX, Vector3.UnitZ) : (Vector3.UnitZ, Vector3.UnitX);
            foreach (var middle in ((float[])[-0.33f, 0.33f]).Select(off => across * off + Vector3.UnitY * (0.13f + layer * 0.26f)))
                Beam(middle - along * 0.6f, middle + along * 0.6f, 0.26f, Tone(Timber) * (0.7f + layer * 0.13f));
        }
    });
}
