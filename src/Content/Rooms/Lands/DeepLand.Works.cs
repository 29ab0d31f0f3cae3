/*
 * Draws what the miners left in a deep land: cut columns, bores, pipes, drill parts and the ribs
 * along the rock. Most helpers take a place in the room and add their pieces to the shared Mesh;
 * some also add lights, and an open Core puts a scene object into the Room. Ribs has to know where
 * the bores are before it is called, and returns the places it used. Roundness is a setting of the
 * mesh that outlasts a call, so whoever raises it sets it back to 0.
 */
namespace Quendal.Content;

internal partial class DeepLand
{
    private const string Bone = "#cfbf9e";

    /// <summary>A column that the drill has cut free, stepped where it paused. In some the bore is still open, and shines.</summary>
    private void Core(Vector2 at, float radius, float height, bool isOpen)
    {
        // The count is taken here, before anything is painted, so that Shade below reaches the
        // whole column.
        var (sides, tone, first) = (radius > 1.2f ? 9 : 7, Standing(Between(0.1f, 1)), Mesh.Count);
        // The step lies at 0.4 to 0.65 of the height. The profile only keeps rising if the column
        // is higher than about 0.43; the lowest in Samples is 0.55.
        var step = height * Between(0.4f, 0.65f);
        Mesh.Roundness = 0.5f;
        Mesh.Paint(tone).At(at.X, 0, at.Y, Between(-4, 4), Between(0, 360), Between(-4, 4)).Lathe(
            sides, (radius, -0.3f), (radius, step), (radius * 0.93f, step + 0.05f), (radius * 0.93f, height - 0.1f), (radius * 0.84f, height));
        Mesh.Roundness = 0;
        // Without an At of its own, the disc takes over the place and tilt of the column. An At in
        // between would set it elsewhere.
        Mesh.Paint(tone * 0.84f).Lathe(sides, (radius * 0.34f, height), (radius * 0.34f, height + 0.01f));
        Mesh.Shade(0.62f, 1.08f, first);
        // Farther than 5 from the floor an open core looks like a closed one: it keeps the dark
        // disc, but gets no shine, Glow or Halo.
        if (!isOpen || ToFloor[at] > 5)
            return;
        // It ends 0.01 above the dark disc and so covers it. Coming after Shade, it keeps its full
        // brightness.
        Mesh.Paint(Tone(Colours.Water) * 0.8f, 0, 0.9f).Lathe(sides, (radius * 0.34f, height), (radius * 0.34f, height + 0.02f));
        Glow(Up(at, height + 0.5f), 1.6f + radius, Colours.Water, 2);
        Room.Add(() => new SceneObject
        {
            Name = "Bore",
            Position = Up(at, height + 0.15f),
            Components = { new Halo { Color = ((Color)Colours.Water).Fade(0.16f), Size = radius * 1.3f } },
        });
    }

    /// <summary>A bore into the wall, ringed with iron, with the blades of a fan in its dark.</summary>
    private void Mouth(Vector2 at, float yaw)
    {
        const float Radius = 1.15f;
        // Raised by its own radius, the bore just touches the floor, and everything inside is
        // measured from its middle.
        Mesh.Group(at.X, Radius, at.Y, 0, yaw, 0, 1, wall =>
        {
            // The depths build the hole: the dark disc ends at -0.28, the blades turn at -0.2, and
            // the ring closes the front at -0.05.
            wall.Paint(Tone(Colours.Shadow) * 0.6f).At(0, 0, -0.4f, 90).Lathe(14, (Radius, 0), (Radius, 0.12f));
            for (var blade = 0; blade < 5; blade++)
                wall.Paint(Tone(Colours.Iron) * 0.55f).At(0, 0, -0.2f, 0, 0, blade * 72 + 20).Slab(0.05f, 0, (0, 0), (0.34f, 0.5f), (0.2f, 1), (-0.12f, 1));
            wall.Paint(Colours.Iron, 0.3f).At(0, 0, -0.05f).Ring(Radius + 0.08f, Radius + 0.08f, 0.17f, 16, 5);
            for (var bolt = 0; bolt < 8; bolt++)
                wall.Group(0, 0, 0.1f, 0, 0, bolt * 45, 1, ring => ring.Paint(Paints.Iron, 0.5f).At(0, Radius + 0.08f).Box(0.2f, 0.24f, 0.14f, 0.03f));
            foreach (var side in (int[])[-1, 1])
                wall.Paint(Tone(Colours.Iron) * 0.8f).At(side * 0.95f, -0.9f, 0.05f).Box(0.5f, 0.6f, 0.5f, 0.06f, bottom: false);
        });
        // The group is closed here, so the lantern has to be placed in the room itself, 0.45 out
        // along the yaw.
        Lantern(Up(at + Towards(yaw) * 0.45f, 2.25f));
    }

    /// <summary>The iron ring that led the drill into a narrow bore.</summary>
    private void Collar(Vector2 at)
    {
        const float Radius = 0.93f;
        // A ring stands upright by itself, as in Mouth. The 90 degrees lay it flat on the floor.
        Mesh.Paint(Tone(Steel), 0.3f).At(at.X, 0.02f, at.Y, 90).Ring(Radius, Radius, 0.15f, 18, 5);
        for (var bolt = 0; bolt < 6; bolt++)
        {
            var place = at + Towards(bolt * 60 + 15) * Radius;
            Mesh.Paint(Paints.Iron, 0.5f).At(place.X, 0.12f, place.Y, 0, bolt * 60 + 15).Box(0.24f, 0.16f, 0.26f, 0.04f, bottom: false);
        }
    }

    /// <summary>Two tusks that meet over the door, in shoes of iron, around the origin of the present group.</summary>
    protected override void Frame()
    {
        // Only the side with positive x is described, and Both makes the pair. The tusks thin out
        // to nothing 0.2 from the middle, which leaves 0.4 between the tips.
        Mesh.Both(side =>
        {
            side.Paint(Tone(Bone), 0.2f).At().Tube(8, (1.72f, -0.2f, 0, 0.34f), (1.98f, 1.1f, 0, 0.32f), (1.86f, 2.3f, 0, 0.27f), (1.2f, 3.2f, 0.02f, 0.19f),
                (0.2f, 3.6f, 0.06f, 0));
            side.Paint(Tone(Colours.Iron) * 0.8f, 0.3f).At(1.74f, 0.22f).Lathe(9, (0.56f, -0.3f), (0.5f, 0.2f), (0.4f, 0.28f));
            side.Paint(Tone(Colours.Iron), 0.3f).At(1.93f, 1.75f, 0, 0, 0, 4).Lathe(9, (0.37f, -0.1f), (0.37f, 0.1f));
        });
    }

    /// <summary>The workings lie in the chest of a dragon, whose ribs stand before the rock on both sides of every room.</summary>
    /// <returns>Where they stand.</returns>
    private List<Vector2> Ribs(List<Vector2> mouths)
    {
        const float Apart = 2.1f, Clear = 1.9f, Highest = 3.4f;
        List<Vector2> ribs = [];
        foreach (var side in (int[])[-1, 1])
        {
            // Beginning with half a step centres the row. A length of 10 gives five places on each
            // side, from 1.05 to 9.45, before any are dropped.
            for (var z = Apart / 2; z < Plan.Length; z += Apart)
            {
                var at = new Vector2(side * 3, z + Between(-0.2f, 0.2f));
                // Feels its way outwards from 3 in steps of 0.1 until the foot is 0.2 inside the
                // rock. The limit of 12 ends the search where there is no wall, and the test below
                // drops such a place.
                while (ToWall[at] > -0.2f && MathF.Abs(at.X) < 12)
                    at.X += side * 0.1f;
                var height = Math.Min(Highest, Headroom(at, 0.4f)) * Between(0.86f, 1);
                // No rib stands where the roof is too low, at the edge of a pit, on a taken place
                // or before a bore. A dropped one leaves a gap; the others do not close up.
                if (MathF.Abs(at.X) >= 12 || height < 1.2f || ToPit[at] < 0.8f || IsTaken(at) || mouths.Exists(mouth => Vector2.Distance(mouth, at) < Clear))
                    continue;
                // The side gives the bulge its sign, so both rows mirror each other. At a height
                // of 3 the rib bends 0.33 towards the rock and ends 0.86 out over the room.
                var (x, bulge) = (at.X, side * height * 0.11f);
                Mesh.Paint(Tone(Bone) * Between(0.86f, 1), 0.2f).At().Tube(5, (x, -0.3f, at.Y, 0.3f), (x + bulge, 0.4f * height, at.Y, 0.26f),
                    (x + bulge * 0.8f, 0.75f * height, at.Y, 0.2f), (x - bulge, height, at.Y, 0.12f), (x - bulge * 2.6f, 1.04f * height, at.Y, 0));
                ribs.Add(at);
            }
        }

        return ribs;
    }

    /// <summary>The pipe that was to empty a flooded bore.</summary>
    private void Pipe(int side)
    {
        // Without a pit on this side there is nothing to drain, and no pipe is drawn.
        if (PitBeside(side) is not { } pit)
            return;
        var (x, z, iron) = (side * Beside, (pit.Near + pit.Far) / 2, Tone(Colours.Iron));
        Mesh.Roundness = 0.5f;
        // The pipe begins 9 farther out, bends over the middle of the pit and goes down to -1.2.
        // Its points are places in the room, hence the empty At.
        Mesh.Paint(iron * 0.9f, 0.3f).At().Tube(9, (x + side * 9, 2.3f, z + 1, 0.5f), (x + side * 1.4f, 2.2f, z, 0.5f),
            (x + side * 0.3f, 1.8f, z, 0.5f), (x, 0.9f, z, 0.5f), (x, -1.2f, z, 0.5f));
        Mesh.Roundness = 0;
        foreach (var y in (float[])[0.75f, -0.35f])
            Mesh.Paint(iron * 1.15f, 0.3f).At(x, y, z).Lathe(10, (0.68f, -0.09f), (0.68f, 0.09f));
        // The wheel is set 0.62 before the middle of the pipe, whose own radius is 0.5, so it
        // stands free of it.
        Mesh.Paint(Paints.Iron, 0.5f).At(x, 0.75f, z - 0.62f).Ring(0.3f, 0.3f, 0.06f, 10, 4);
        Glow(new Vector3(x, WaterLevel + 0.5f, z - 0.6f), 3, Colours.Water, 2);
    }

    /// <summary>A drill bit that broke, left standing on its shank.</summary>
    private void Bit(Vector2 at)
    {
        var first = Mesh.Count;
        Mesh.Paint(Tone(Colours.Iron) * 0.75f).At(at.X, 0, at.Y, 0, Between(0, 360)).Lathe(8, (0.66f, -0.05f), (0.62f, 0.18f), (0.4f, 0.2f));
        // The radii go in and out to make the ridges, and the last is 0, which closes the tip. The
        // bit starts 0.02 inside its foot, so its slight tilt opens no gap.
        Mesh.Paint("#5a647a", 0.5f).At(at.X, 0.18f, at.Y, 4, Between(0, 360), 4).Lathe(9, (0.56f, 0), (0.6f, 0.16f), (0.42f, 0.32f), (0.52f, 0.5f),
            (0.55f, 0.66f), (0.36f, 0.82f), (0.44f, 1), (0.46f, 1.12f), (0.26f, 1.28f), (0.3f, 1.42f), (0, 1.75f));
        Mesh.Shade(0.65f, 1.15f, first);
    }

    /// <summary>Cores that were set aside to be looked at.</summary>
    private void Samples(Vector2 at)
    {
        (float, float, float, float)[] parts = [(-0.25f, 0.2f, 0.42f, 1.75f), (0.36f, 0.12f, 0.35f, 1.35f), (0, -0.38f, 0.3f, 0.55f)];
        foreach (var (x, z, radius, height) in parts)
            Core(at + new Vector2(x, z), radius, height, isOpen: false);
    }

    /// <summary>A length of the drill's rod, with its couplings.</summary>
    private void Rod(Footprint bar) => Mesh.Group(bar.Middle.X, 0.5f, bar.Middle.Y, 0, bar.Yaw, 0, 1, rod =>
    {
        // The rod reaches 0.55 past both ends of the bar. For a length of 3 it is 4.1 long, with
        // couplings at -1.9, 0 and 1.9.
        var half = bar.Length / 2 + 0.55f;
        rod.Roundness = 0.5f;
        // Turned by 90 degrees, a lathe grows along z, so it starts at one end and gets the whole
        // length as its height.
        rod.Paint("#66718a", 0.4f).At(0, 0, -half, 90).Lathe(10, (0.42f, 0), (0.42f, 2 * half));
        rod.Roundness = 0;
        foreach (var z in (float[])[-half + 0.15f, 0, half - 0.15f])
            rod.Paint(Colours.Iron, 0.3f).At(0, 0, z - 0.14f, 90).Lathe(10, (0.56f, 0), (0.56f, 0.28f));
        // The dark core stands 0.01 out of the end of the rod, or the rod's own face would hide
        // it.
        rod.Paint(Colours.Shadow).At(0, 0, -half - 0.01f, 90).Lathe(8, (0.26f, 0), (0.26f, 0.02f));
    });
}
