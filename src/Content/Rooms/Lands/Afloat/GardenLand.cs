/*
 * Draws an island of moss and soil with a low hedge round it, plants on the floor, potted bushes,
 * and curved ribs and glass balls beside it. IslandLand.LayGround hands Earth, Flank and Kerb to
 * LayIsland, so these three give the ground its colour, its sides and its rim. Flower is the star
 * shape that Bloom, Stand and SetAfloat share. The shapes go into one Mesh whose Roundness
 * outlasts the call that sets it, so a method that raises it puts it back to 0 before it draws
 * flat shapes.
 */
namespace Quendal.Content;

/// <summary>Somebody has sown stars here, and built a house of glass over them. Of the house only the ribs are left.</summary>
internal sealed class GardenLand(Plan plan, LampPalette palette, int seed) : IslandLand(plan, palette, seed)
{
    private const string Soil = "#4a3040", Leaf = "#3c7c50";

    /// <summary>
    /// Built on the first read and kept after that. The second number falls from -0.25 to -4.5
    /// while the soil fades from full tone to 0.7 and 0.4, so the island darkens with depth.
    /// </summary>
    protected override Ledge[] Flank => field ??=
    [
        new(0.02f, -0.25f, 0.03f, Tone(Leaf) * 0.8f), new(-0.04f, -0.9f, 0.12f, Tone(Soil)), new(0.5f, -2.2f, 0.5f, Tone(Soil) * 0.7f),
        new(1.5f, -4.5f, 0.8f, Tone(Soil) * 0.4f),
    ];

    protected override Vector3 Earth(Vector2 at)
    {
        var moss = Mix(Colours.TileDark, Colours.TileLight, 1.2f * Drift(at, 1.1f) + 0.25f * Hash(at.X, at.Y));
        // Where Rise gives 0 the joint colour takes 0.8 of the mix, and where it gives 1 the moss
        // is left as it is; the way shows as a worn track with soft borders.
        return Vector3.Lerp(moss, Tone(Colours.Joint), 0.8f * (1 - Rise(0.5f, 1, ToWay[at])));
    }

    /// <summary>Panes between the soil and a bar of brass.</summary>
    protected override void Kerb(Vector2 from, Vector2 to, float height, bool isRailed)
    {
        var (glass, brass, leaf) = (Tone(Colours.Glass), Tone(Colours.Gold), Tone(Leaf) * Between(0.8f, 1.1f));
        // The hedge is laid whether or not there is a rail. It is 0.16 high, so it hides the foot
        // of the pane, which starts at 0.14.
        Strip(from, to, new(-0.06f, 0, leaf), new(0.02f, 0.16f, leaf), new(0.2f, 0.14f, leaf * 1.1f), new(0.24f, -0.2f, leaf * 0.7f));
        if (!isRailed)
            return;
        Strip(from, to, new(0.1f, 0.14f, glass), new(0.16f, height - 0.08f, glass * Between(0.6f, 0.8f), 0.35f));
        // The bar starts at height - 0.1, a little under the pane's top at height - 0.08, so no
        // gap opens between glass and brass.
        Strip(from, to, new(0.06f, height - 0.1f, brass), new(0.08f, height, brass), new(0.26f, height, brass * 1.1f),
            new(0.28f, height - 0.12f, brass * 0.7f));
    }

    protected override void Path()
    {
        // Plants keep off the shore and off the way. Drift is read 9 to the side of where Earth
        // reads it, so the clumps do not simply follow the patches of moss.
        foreach (var at in Scatter(0.5f, at => Shore[at] > 0.3f && ToWay[at] > 1.1f && Drift(at + new Vector2(9, 0), 1.3f) > 0.52f))
            if (Chance(0.4f))
                Bloom(at, Between(0.09f, 0.15f));
            else
                Blades(at);
        foreach (var (at, yaw) in AlongWay(0.85f).Where(step => Shore[step.At] > 0.6f))
            Spot(at + Towards(yaw + 90) * Between(-0.25f, 0.25f), 0.015f, Between(0.32f, 0.4f), Tone(Colours.Joint) * Between(1.25f, 1.45f), 7);
    }

    /// <summary>Flowers that are stars, on a bush as high as a man.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        // Remembers where pot and bush begin. Shade runs before the flowers are added, so they
        // keep their full light.
        var first = Mesh.Count;
        Mesh.Paint(Tone(Colours.Gold) * 0.7f, 0.5f).At(at.X, 0, at.Y).Lathe(8, (0.5f, 0), (0.62f, 0.4f), (0.66f, 0.46f), (0.5f, 0.46f));
        Mesh.Roundness = 0.5f;
        Mesh.Paint(Tone(Leaf)).At(at.X, 0.7f, at.Y, 0, number * 50).Ball(0.62f, 0.42f, 0.6f, 8, 5);
        Mesh.Roundness = 0;
        Mesh.Shade(0.6f, 1.2f, first);
        for (var i = 0; i < 9; i++)
        {
            // Steps of 137 degrees keep the flowers from lining up while they climb a dome: out01
            // is the radius of a unit ball at height up. Flower 0 has up 0.3 and stands 0.57 out
            // and 0.87 high; flower 8 has up 0.86 and stands 0.31 out and 1.10 high.
            var (yaw, up) = (i * 137f, 0.3f + 0.07f * i);
            var out01 = MathF.Sqrt(1 - up * up);
            Flower(Up(at + Towards(yaw) * 0.6f * out01, 0.74f + 0.42f * up), 0.17f);
        }
        Glow(Up(at, 1.3f), 2.8f, Colours.Glass, 1.4f);
    }

    /// <summary>The ribs of the house, and seeds of stars in balls of glass.</summary>
    protected override void SetAfloat()
    {
        const float Aside = 10.6f;
        for (var z = 1.6f; z < Plan.Length; z += 3.2f)
        {
            // A rib is left out where it would come near the floor or within 3.4 of a landmark.
            // Its centre lies 7.2 from the middle line and its arc bulges outwards to 11.6; the
            // angles 130 to 230 mirror -50 to 50.
            foreach (var side in (int[])[-1, 1])
                if (IsOffFloor(new Vector2(side * Aside, z), 1) && Plan.Landmarks.All(landmark => Vector2.Distance(landmark.At, new(side * Aside, z)) > 3.4f))
                    Mesh.Paint(Tone(Colours.Gold), 0.6f, 0.15f).At(side * (Aside - 3.4f), 0, z)
                        .Ring(4.4f, 5, 0.13f, 12, 5, side > 0 ? -50 : 130, side > 0 ? 50 : 230);
        }

        foreach (var at in Around(3.8f))
        {
            // Headroom caps the height whatever was drawn: the largest ball, 0.95 in radius, still
            // ends 0.65 below it.
            var (size, y) = (Between(0.45f, 0.95f), Math.Min(Between(-6, 0.5f), Headroom(at, 0.5f) - 1.6f));
            Mesh.Roundness = 1;
            Mesh.Paint(Tone(Colours.Glass) * 0.5f, 0.9f, 0.35f).At(at.X, y, at.Y).Ball(size, size, size, 9, 6);
            Mesh.Roundness = 0;
            // The offset of 0.9 up and 0.5 towards -z is 1.03 sizes long, which puts the flower's
            // heart just outside the ball.
            Flower(new Vector3(at.X, y + size * 0.9f, at.Y - size * 0.5f), size * 0.75f);
        }
    }

    private void Bloom(Vector2 at, float size) => Flower(Up(at, 0.03f), size);

    /// <summary>Five rays that shine a little.</summary>
    private void Flower(Vector3 at, float size)
    {
        // A turn of 0 to 72 degrees covers every case, as five rays repeat after 72. Each ray is a
        // kite with shoulders 21.6 degrees to either side at 0.4 of its length.
        var (turn, tone) = (Between(0, 72), Tone(Chance(0.5f) ? Colours.Wax : Colours.Glass));
        for (var ray = 0; ray < 5; ray++)
            Mesh.Paint(tone, 0, 0.6f).At().FaceFrom(at - Vector3.UnitY, at, at + Ray(ray - 0.3f, 0.4f), at + Ray(ray, 1), at + Ray(ray + 0.3f, 0.4f));

        Vector3 Ray(float number, float length) => Up(Towards(turn + number * 72) * size * length, 0.004f);
    }

    private void Blades(Vector2 at)
    {
        var tone = Tone(Leaf) * Between(0.7f, 1);
        for (var i = -1; i <= 1; i++)
        {
            // Feet stand 0.09 apart and are 0.1 wide, so the three blades just overlap. The outer
            // tips lean outwards by another 0.09.
            var foot = Up(at + new Vector2(i * 0.09f, Between(-0.05f, 0.05f)));
            Patch(tone, foot - Vector3.UnitX * 0.05f, foot + Vector3.UnitX * 0.05f, foot + new Vector3(i * 0.09f, Between(0.16f, 0.26f), 0.13f));
        }
    }

    /// <summary>A rib of the glass house, and all the stars that have climbed up it.</summary>
    protected override void Porch()
    {
        SteppingStones(Tone(Colours.Joint) * 1.3f);
        Mesh.Paint(Tone(Colours.Gold), 0.6f, 0.1f).At(0, 1.5f, 0.15f).Ring(1.72f, 1.9f, 0.1f, 16, 5, 0, 180);
        // An odd i gets leaves only, because its ray loop has a bound of 0; an even one also
        // carries a star of five rays.
        Arch(10, i =>
        {
            Mesh.Paint(Tone(Leaf) * Between(0.8f, 1.1f)).At(0, 0.1f, 0.05f, 0, i * 60).Ball(0.34f, 0.2f, 0.26f, 6, 3);
            for (var ray = 0; ray < (i % 2 == 0 ? 5 : 0); ray++)
                Mesh.Group(0, 0.12f, 0.36f, 0, 0, ray * 72, 1, bloom =>
                    bloom.Paint(Colours.Wax, 0, 0.6f).At().Ridge(0.05f, (0, 0), (0, 0.2f), (0, 0), (0.06f, 0.08f), (0, 0.24f), (-0.06f, 0.08f)));
        });
    }
}
