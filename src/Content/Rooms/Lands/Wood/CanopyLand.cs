/*
 * Builds a room of wooden decks high in a forest by filling in the steps of WoodLand: edge, floor,
 * furniture, surroundings and porch. Shore tells deck from depth: Pave lays boards where it is
 * above zero, and Surround puts trunks and crowns where it is well below. Heights count from the
 * deck at 0 down to Bottom, where the ground is painted. Kerb keeps a memory between its calls,
 * the posts it has set, so that later pieces of the edge don't crowd them. Surround hands its
 * larger things to Perch, Trunk and Undergrowth.
 */
namespace Quendal.Content;

/// <summary>Decks between the crowns. Ropes keep people on them, and the wood with its lights lies far below.</summary>
internal sealed class CanopyLand(Plan plan, ForestPalette palette, int seed) : WoodLand(plan, palette, seed)
{
    private const string Bark = "#57443e", Rope = "#c9ae7c";

    /// <summary>As far as one looks down.</summary>
    private const float Bottom = -8;

    /// <summary>
    /// Where Kerb has set posts so far, as points on the edge and not as the shifted feet.
    /// </summary>
    private readonly List<Vector2> _posts = [];

    /// <summary>
    /// Made at the first reading and kept, so the tones are worked out once.
    /// </summary>
    protected override Ledge[] Flank => field ??= [new(0, -0.3f, 0, Tone(Colours.Path) * 0.45f), new(-0.5f, -0.5f, 0, Tone(Bark) * 0.3f)];

    protected override string Timber => Colours.Path;

    protected override Vector3 Earth(Vector2 at) => Tone(Bark) * 0.5f;

    /// <summary>A beam, and two ropes from post to post.</summary>
    protected override void Kerb(Vector2 from, Vector2 to, float height, bool isRailed)
    {
        Strip(from, to, new(-0.02f, 0.02f, Tone(Colours.Path)), new(0, 0.1f, Tone(Colours.Path) * 1.15f), new(0.16f, 0.1f, Tone(Colours.Path) * 1.25f),
            new(0.17f, -0.22f, Tone(Colours.Path) * 0.7f));
        // A railed edge gets ropes at 0.45 and 0.9 of its height, any other a single one at 0.75.
        // The middle point hangs 0.05 lower, which makes the rope sag.
        foreach (var share in isRailed ? (float[])[0.45f, 0.9f] : [0.75f])
            Mesh.Paint(Tone(Rope) * (0.7f + 0.3f * share)).At()
                .Tube(3, Tied(from, height * share), Tied((from + to) / 2, height * share - 0.05f), Tied(to, height * share));
        // Ropes belong to each piece of the edge, posts do not, so this test has to come after the
        // ropes. With pieces 0.5 long in a straight line, posts stand at 0 and 1.5, since 0.5 and
        // 1 are nearer than 1.2 to the first.
        if (_posts.Exists(other => Vector2.Distance(other, from) < 1.2f))
            return;
        _posts.Add(from);
        // The same step of 0.14 away from the deck as in Tied, so that the ropes run through the
        // posts.
        var foot = from - Shore.Slope(from) * 0.14f;
        // It starts 0.4 below the deck, so its tip ends 0.1 above the given height and overtops
        // the highest rope.
        Mesh.Paint(Tone(Bark) * 1.3f).At(foot.X, -0.4f, foot.Y).Lathe(5, (0.09f, 0), (0.075f, height + 0.42f), (0, height + 0.5f));

        (float, float, float, float) Tied(Vector2 at, float y)
        {
            var beyond = at - Shore.Slope(at) * 0.14f;
            return (beyond.X, y, beyond.Y, 0.032f);
        }
    }

    /// <summary>Boards across the deck, each cut where its edge is.</summary>
    protected override void Pave()
    {
        const float Width = 0.4f, Step = 0.08f, Longest = 3.4f;
        for (var z = Plan.Near == RoomEnd.Open ? 0 : Min.Y; z < Plan.Length - 0.1f; z += Width)
        {
            // The edge is probed along the middle of the row. NaN in left means that no board has
            // been begun.
            var (row, left) = (z + Width / 2, float.NaN);
            for (var x = Min.X; x < Max.X; x += Step)
            {
                var isWood = Shore[new(x, row)] > 0;
                if (isWood && float.IsNaN(left))
                    left = x;
                // A board goes on until the wood ends or it is long enough. Its limit hangs on the
                // row and its own left end, so it stays the same while x moves on, yet differs
                // between boards: a hash of 0.5 gives 3.4 * 0.875, about 2.98.
                if (float.IsNaN(left) || (isWood && x - left < Longest * (0.75f + 0.25f * Hash(row, left))))
                    continue;
                // Where one board follows another, 0.03 stays open as a joint. At the edge the
                // board runs to the first probe off the wood, which is at most one Step too far.
                Board(left, x - (isWood ? 0.03f : 0), z);
                // After a joint the next board begins at this very x; after an edge the search for
                // wood starts again.
                left = isWood ? x : float.NaN;
            }
        }

        void Board(float left, float right, float z)
        {
            // More than half of the tone comes from Drift, which ties it to the place; the rest is
            // drawn for each board, as is a height between 0.012 and 0.022.
            var (tone, y) = (Mix(Colours.GrassDark, Colours.GrassLight, Between(0, 0.45f) + 0.55f * Drift(new(left, z), 1.5f)), 0.012f + Between(0, 0.01f));
            // Taking 0.02 off both long sides leaves a gap of 0.04 between rows.
            Patch(tone, new(left, y, z + 0.02f), new(right, y, z + 0.02f), new(right, y, z + Width - 0.02f), new(left, y, z + Width - 0.02f));
            foreach (var x in (float[])[left + 0.12f, right - 0.12f])
                Spot(new(x, z + Width / 2), y + 0.003f, 0.034f, tone * 0.5f, 4);
        }
    }

    /// <summary>The top of a tree that grows through the deck, with a table of its own wood round it.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        // Remembers where the stump begins in the mesh. Shade runs before leaves and glass are
        // added, so those keep their own brightness.
        var first = Mesh.Count;
        Mesh.Paint(Tone(Bark) * 1.3f).At(at.X, 0, at.Y, 0, number * 40).Lathe(8, (0.5f, -0.1f), (0.36f, 0.3f), (0.34f, 1.1f), (0.4f, 1.25f));
        Mesh.Paint(Tone(Colours.Path) * 1.3f).At(at.X, 1.26f, at.Y).Lathe(8, (0.36f, 0), (0, 0.03f));
        Mesh.Shade(0.6f, 1.1f, first);
        foreach (var yaw in (float[])[number * 50, number * 50 + 160])
            Leaves(Up(at + Towards(yaw) * 0.42f, 0.55f), 0.34f, 0.4f, Tone(Colours.Bush));
        Glass(Up(at, 1.28f));
        Glow(Up(at, 1.4f), 3, Theme.Flame, 1.4f);
    }

    /// <summary>Coiled rope on a chest.</summary>
    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0, bar.Middle.Y, 0, bar.Yaw, 0, 1, chest =>
    {
        // Half of its height is 0.36, so it stands on the deck, and the rope starts just above its
        // lid at 0.72. It reaches 0.5 beyond the bar at both ends.
        chest.Paint(Tone(Colours.Path) * 1.1f).At(0, 0.36f).Box(1, 0.72f, bar.Length + 1, 0.05f, bottom: false);
        for (var ring = 0; ring < 2; ring++)
            chest.Paint(Tone(Rope) * (1 - ring * 0.12f)).At(0, 0.74f + ring * 0.1f, 0, 90).Ring(0.34f, 0.34f, 0.07f, 9, 4);
    });

    protected override void Lantern(Vector2 at)
    {
        Mesh.Paint(Tone(Bark) * 1.3f).At().Tube(5, (at.X, -0.4f, at.Y, 0.11f), (at.X, 1.5f, at.Y, 0.09f), (at.X, 1.75f, at.Y - 0.4f, 0.05f));
        Glass(Up(at - Vector2.UnitY * 0.42f, 1.3f), 1.15f);
        Lamp(Up(at - Vector2.UnitY * 0.4f, 1.45f), Theme.Flame, 6, 2.6f);
    }

    /// <summary>Trunks come up past the decks; the crowns of smaller trees lie under them like clouds, and lanterns hang between those.</summary>
    protected override void Surround()
    {
        const float Step = 3.2f, Edge = 32;
        Painted(at => Mix("#081c28", Colours.CrownDark, 0.2f + 0.8f * Drift(Flat(at), 3.5f)), () =>
        {
            // Behind a closed far end the ground goes on for 16 more, as one looks over that end.
            for (var z = Min.Y; z < Max.Y + (Plan.Far == RoomEnd.Open ? 0 : 16); z += Step)
                for (var x = -Edge; x < Edge; x += Step)
                    Mesh.FaceFrom(
                        new(x, Bottom - 2, z), new(x, Bottom, z), new(x + Step, Bottom, z), new(x + Step, Bottom, z + Step), new(x, Bottom, z + Step));
        }, glow: 0.6f);
        foreach (var landmark in Plan.Landmarks)
            Perch(landmark.At);
        // Trunks reach up to 6, so they need more headroom than that, and they keep 1.5 from the
        // deck because their foot is 1.3 thick.
        var trunks = Scatter(5.2f, at => Shore[at] < -1.5f && Headroom(at, 0.9f) > 6 && MathF.Abs(at.X) < 15 && !IsAtDoors(at, 1.2f));
        foreach (var at in trunks)
            Trunk(at);
        Undergrowth();
        // Pits within 6 of the middle are left out here: Undergrowth fills those, deeper down.
        foreach (var at in Scatter(2.2f, at => Shore[at] < -0.9f && (MathF.Abs(at.X) > 6 || ToPit[at] > 0) && !IsAtDoors(at, 0.5f)))
        {
            var (far, size) = (Rise(1.6f, 5, -Shore[at]), Between(1.1f, 1.7f));
            // Crowns climb with their distance from the deck. Where far is 0 their tops lie
            // between -3.6 and -2, and where it is 1 between -0.1 and 1.5, unless Headroom keeps
            // them lower.
            var top = Math.Min(float.Lerp(-2.6f, 0.9f, far) + Between(-1, 0.6f), Headroom(at, size) - 0.6f);
            var tone = Mix(Colours.CrownDark, Colours.CrownLight, Between(0.1f, 0.7f) + 0.3f * far) * float.Lerp(0.75f, 1.05f, Rise(-4, 0.6f, top));
            Leaves(Up(at, top - size * 1.1f), size, size * 1.1f, tone, far > 0.2f && MathF.Abs(at.X) < 12 ? 5 : 0);
            Leaves(Up(at + Towards(Between(0, 360)) * size * 0.8f, top - size * 1.3f), size * 0.7f, size * 0.9f, tone * 0.9f);
            if (!Chance(0.4f))
                continue;
            Glass(Up(at - Vector2.UnitY * size, top - size * 0.1f), 1.2f);
            Glow(Up(at - Vector2.UnitY * size, top), 3, Theme.Flame, 2);
        }
    }

    /// <summary>What one sees through a gap in the decks lies far behind it.</summary>
    private void Undergrowth()
    {
        const float Slant = 0.7f;
        foreach (var at in Scatter(1.9f, at => ToPit[at] < -0.3f && MathF.Abs(at.X) < 8 && at.Y > 0 && at.Y < Plan.Length))
        {
            var (depth, size) = (Between(3.4f, 5.6f), Between(0.9f, 1.4f));
            // The deeper it lies, the farther it is moved back: 4 down means 2.8 along the room.
            // The lowest foot is at -7, still above the ground at Bottom.
            var foot = new Vector3(at.X, -depth - size, at.Y + Slant * depth);
            Leaves(foot, size, size * 1.2f, Mix(Colours.CrownDark, Colours.CrownLight, Between(0.1f, 0.8f)) * 1.1f, 4);
            if (!Chance(0.3f))
                continue;
            Glass(foot + new Vector3(0.2f, size, -size), 1.3f);
            Glow(foot + new Vector3(0.2f, size, -size), 3, Theme.Flame, 2);
        }
    }

    /// <summary>A small deck round a trunk that ends there.</summary>
    private void Perch(Vector2 at)
    {
        // Lathe counts from Bottom, so -0.5 - Bottom, which is 7.5, brings the trunk up to -0.5,
        // where the plate starts.
        Mesh.Paint(Tone(Bark)).At(at.X, Bottom, at.Y).Lathe(8, (1.3f, 0), (0.8f, -0.5f - Bottom));
        Mesh.Paint(Tone(Colours.Path) * 0.8f).At(at.X, -0.5f, at.Y).Lathe(12, (0.8f, 0), (2.2f, 0.2f), (2.2f, 0.36f));
        // Each board is as long as the circle is wide at its middle line. The longest reach about
        // 2.14 from the trunk's axis and so stay on the plate of 2.2, whose top is 0.02 below
        // them.
        for (var z = -2f; z < 2; z += 0.4f)
            if (MathF.Sqrt(4.6f - (z + 0.2f) * (z + 0.2f)) is var half)
                Patch(Mix(Colours.GrassDark, Colours.GrassLight, Between(0, 1)), new(at.X - half, -0.12f, at.Y + z), new(at.X + half, -0.12f, at.Y + z),
                    new(at.X + half, -0.12f, at.Y + z + 0.37f), new(at.X - half, -0.12f, at.Y + z + 0.37f));
    }

    private void Trunk(Vector2 at)
    {
        // It leans away from the middle of the room, and one at X = 0 stands straight.
        var (first, lean) = (Mesh.Count, MathF.Sign(at.X) * 0.8f);
        Mesh.Paint(Tone(Bark)).At().Tube(
            9, (at.X, Bottom, at.Y, 1.3f), (at.X, -1, at.Y, 0.95f), (at.X + lean * 0.3f, 2.6f, at.Y, 0.8f), (at.X + lean, 6, at.Y, 0.7f));
        // Comes before the shelves of fungus, which would otherwise be shaded with the trunk.
        Mesh.Shade(0.3f, 1.15f, first);
        foreach (var (y, turn) in ((float, float)[])[(0.4f, 150), (1.5f, 215)])
            Mesh.Group(at.X, y, at.Y, 0, turn, 0, 1, shelf =>
                shelf.Paint("#d8c090", 0, 0.15f).At(0, 0, 0.85f).Lathe(7, 1, 0.6f, (0.1f, 0), (0.42f, 0.1f), (0.36f, 0.18f)));
    }

    /// <summary>A roof of boards on two poles, with a bell rope.</summary>
    protected override void Porch()
    {
        Boards(Tone(Colours.Path) * 1.05f);
        Posts(Tone(Bark) * 1.4f);
        Gable(_ => Tone(Colours.Path) * Between(0.95f, 1.25f));
        foreach (var side in (int[])[-1, 1])
        {
            Mesh.Paint(Rope).At().Tube(4, (side * 1.62f, 2.7f, 0.42f, 0.04f), (side * 1.5f, 1.9f, 0.46f, 0.04f));
            // Hangs 0.35 below the end of the rope, at the same X and Z.
            Glass(new Vector3(side * 1.5f, 1.55f, 0.46f), 1.1f);
        }
    }
}
