/*
 * Builds the scenery of a mine room on the plan it is given. Dress sets the order: door frames and
 * works at the walls, then rocks, cover, bridges and rails, and last the litter and the ground
 * with its pits. RockLand calls back into Rock and Frame for whatever a mine shapes in its own
 * way. Nearly everything is placed by distance, through ToWall, ToPit, ToWay and ToFloor, and
 * Earth colours both the floor and the flat stones strewn on it.
 */
namespace Quendal.Content;

/// <summary>Workings: beaten earth between ledges of layered rock, shored with timber, crossed by rails and split by chasms in which the ore glows.</summary>
internal sealed partial class MineLand(Plan plan, MinePalette palette, int seed) : RockLand(plan, palette, seed)
{
    private const string Timber = "#7e583c";

    /// <summary>What lies on the floor is duller, or it would be as red as a warning in the light of the lamps.</summary>
    private const string Trodden = "#685c52";

    /// <summary>The pits are full of it, and what glows in their walls glows in it.</summary>
    private const float GroundWater = -6;

    /// <summary>
    /// Metres at an Emblem of 1. Dress and HasRails both multiply it by Emblem, so that the rails
    /// end at the rim.
    /// </summary>
    private const float TurntableRadius = 3.3f;

    /// <summary>
    /// Kept under its own type, since the base class takes it as a mere Palette.
    /// </summary>
    private readonly MinePalette _colours = palette;

    protected override Vector3 Distance => new(0.24f, 0.24f, 0.36f);

    protected override void Dress()
    {
        Portals();
        // The places are chosen before the rocks, because Rocks has to keep 1.25 m away from each
        // of them.
        var frames = AtWalls(4.1f);
        foreach (var at in frames)
            Shoring(at, Yaw(ToWall.Slope(at)));
        foreach (var side in (int[])[-1, 1])
            Hoist(side);
        Rocks(frames);
        Cover();
        Bridges(Timber);
        Track();
        if (Emblem > 0)
            Turntable(TurntableRadius * Emblem);
        Litter();
        Chasm();
    }

    /// <summary>
    /// Portals and Gateway call this inside a mesh group, so it is built around the origin and they
    /// move, turn and scale it.
    /// </summary>
    protected override void Frame() => Set(1.55f, 2.65f);

    protected override void Rock(Vector2 at, float radius, float height)
    {
        Crag(at, radius, height);
        // The height keeps ore off the low row at the floor's edge, which is at most 1 high; the
        // bound on Y keeps it off the rocks between the doors, which stand 0.85 beyond
        // Plan.Length.
        if (Chance(0.22f) && height > 1 && at.Y > 1 && at.Y < Plan.Length && ToFloor[at] < 5)
            Ore(Up(at, height - 0.1f), radius * Between(0.7f, 0.85f));
    }

    private Vector3 Earth(Vector2 at)
    {
        var light = Rise(0.2f, 0.8f, Drift(at, 1.5f)) * 0.8f + 0.2f * Drift(at, 0.4f);
        // NearWorkings is static and so the same for every mine, whatever palette the room has
        // further in.
        var earth = Vector3.Lerp(
            Mix(MinePalette.NearWorkings.FloorDark, MinePalette.NearWorkings.FloorLight, light), Mix(_colours.FloorDark, _colours.FloorLight, light),
            Inland(at.Y, 3.2f));
        earth = Vector3.Lerp(earth, Tone(_colours.Ballast), 0.65f * (1 - Rise(0.5f, 1.2f, ToWay[at])));
        // Comes last, so that it darkens the ballast too. Near the ends, where Inland is low, only
        // what lies some 7 m or more from the middle line is shaded, which leaves the neck, 4 m to
        // either side, without a dark band.
        return Vector3.Lerp(earth, Tone(_colours.Shadow),
            (1 - Rise(-0.4f, 1.4f, ToWall[at])) * 0.8f * Math.Max(Inland(at.Y, 0.8f), Rise(7, 9, MathF.Abs(at.X))));
    }

    private void Cover()
    {
        var alone = 0;
        foreach (var footprint in Plan.Footprints(Signs.Cover, round: true))
        {
            var (at, isAlone) = (footprint.Middle, IsAlone(footprint));
            // Footprints yields one of no length for each cell and a longer one for each pair of
            // neighbours. Two cells side by side thus give one stack and three blocks, the third
            // closing the gap between them. Lone cells take turns: spires first, then a crib.
            if (footprint.Length > 0)
                Stack(footprint);
            else if (isAlone && ++alone % 2 == 0)
                Crib(at);
            else if (isAlone)
                Spires(at);

            Room.Block(at.X, at.Y, 0.3f, 0.3f, 0.8f);
        }
    }

    /// <summary>
    /// The rails; flat, so that they lie below every mark on the floor. They lead onto a turntable and not beneath what stands there, and end at a buffer where
    /// there is no door behind them. Every few metres they are torn up: nobody is to wait for a cart there. Those on which one runs are whole, and bright.
    /// </summary>
    private void Track()
    {
        const float apart = 5.5f, half = 0.8f;
        // With half at 0.8, about 1.6 m of rail is missing around each of these places. The
        // sleepers stay there, but lie up to 32 degrees askew instead of 4.
        var torn = AlongWay(apart).Select(static step => step.At).ToArray();
        if (Plan.Far is not (RoomEnd.Open or RoomEnd.OneDoor or RoomEnd.BossDoor))
            Buffer(Way[0]);
        foreach (var (at, yaw) in AlongWay(0.64f).Where(step => ToPit[step.At] > 0.45f && HasRails(step.At)))
            Mesh.Paint(Tone(Trodden) * Between(0.72f, 0.92f)).At(at.X, 0, at.Y, 0, yaw + Between(-4, 4) * (IsTorn(at) ? 8 : 1))
                .Box(1.4f, 0.04f, 0.26f, 0, bottom: false);
        // Every third point will do. The last is added by itself and its neighbours are left out:
        // of ten points 0, 3, 6 and 9 remain, and 9 does not come twice, which would leave Beside
        // a direction of no length to normalize.
        List<Vector2> line = [.. Way.Where((_, i) => i % 3 == 0 && i < Way.Count - 2), Way[^1]];
        foreach (var side in (float[])[-0.44f, 0.44f])
        {
            for (var i = 1; i < line.Count; i++)
            {
                if (!HasRails(line[i]) || !HasRails(line[i - 1]) || IsTorn((line[i] + line[i - 1]) / 2))
                    continue;
                // The shadow lies 5 mm below the rail and shows 6 cm beyond it, on the same side
                // of both rails.
                Ribbon(Tone(_colours.Shadow), side - 0.03f, side + 0.1f, 0.028f);
                Ribbon(Tone("#6e6c78"), side - 0.05f, side + 0.04f, 0.033f);

                void Ribbon(Vector3 tone, float left, float right, float y) =>
                    Patch(tone, Beside(i - 1, left, y), Beside(i - 1, right, y), Beside(i, right, y), Beside(i, left, y));
            }
        }

        bool IsTorn(Vector2 at) => Nearest(torn, at) < half;

        // The rails reach 0.1 m over the rim, so that no gap shows.
        bool HasRails(Vector2 at) => Emblem == 0 || Vector2.Distance(at, Middle) > TurntableRadius * Emblem - 0.1f;

        Vector3 Beside(int i, float by, float y)
        {
            // The direction is taken across both neighbours, so two pieces of rail that meet at a
            // point share the same corners. At the ends the point itself stands in for the missing
            // neighbour.
            var way = Vector2.Normalize(line[Math.Min(i + 1, line.Count - 1)] - line[Math.Max(i - 1, 0)]);
            return Up(line[i] + new Vector2(way.Y, -way.X) * by, y);
        }
    }

    /// <summary>It stands against the rock, where nobody walks.</summary>
    private void Buffer(Vector2 at) => Mesh.Group(at.X, 0, at.Y + 0.12f, 0, 0, 0, 1, _ =>
    {
        var wood = Tone(Timber);
        Beam(new Vector3(-0.85f, 0.62f, 0), new Vector3(0.85f, 0.62f, 0), 0.34f, wood);
        // The same 0.44 as the rails in Track; change them together.
        foreach (var x in (float[])[-0.44f, 0.44f])
        {
            Beam(new Vector3(x, 0, 0.1f), new Vector3(x, 0.95f, 0.1f), 0.24f, wood * 0.8f);
            Mesh.Paint(Paints.Iron, 0.5f).At(x, 0.62f, -0.17f, -90).Lathe(8, (0.07f, 0), (0.07f, 0.1f), (0.2f, 0.1f), (0.2f, 0.17f), (0, 0.17f));
        }
    });

    /// <summary>Bare rock shows through the earth; rubble gathers at the edges.</summary>
    private void Litter()
    {
        // Three loose boards side by side, the outer two pushed 0.25 along. Each lies 2 mm higher
        // than the last, since they are turned a little and may overlap. Keeping 2 m from the way
        // keeps them off the rails.
        foreach (var at in Scatter(5.5f, at => ToPit[at] > 1.2f && ToWall[at] is > 0.9f and < 2.5f && ToWay[at] > 2 && Inland(at.Y, 1) > 0.9f))
        {
            var yaw = Between(0, 180);
            for (var i = -1; i <= 1; i++)
                Mesh.Paint(Tone(Trodden) * Between(0.7f, 0.9f)).At(at.X, 0.002f * i, at.Y, 0, yaw + Between(-6, 6))
                    .FaceFrom(-Vector3.UnitY, [.. ((Vector2[])[new(-0.14f, -0.8f), new(0.14f, -0.8f), new(0.14f, 0.8f), new(-0.14f, 0.8f)])
                        .Select(corner => Up(corner + new Vector2(i * 0.34f, i * i * 0.25f), 0.031f))]);
        }
        // Flat stones in patches and along the rims of pits. The shift by 17 reads the drift
        // elsewhere than Earth does, so the patches do not simply follow its light and dark. Sunk
        // by 0.02, their tops reach 0.028 at most, just under the lowest board.
        foreach (var at in Scatter(0.78f, at => ToPit[at] > 0.35f && ToWall[at] > 0 && ToWay[at] > 1.2f
            && (Drift(at + new Vector2(17, 0), 1.2f) > 0.6f || ToPit[at] < 0.6f)))
        {
            var size = Between(0.26f, 0.46f);
            Mesh.Paint(Vector3.Lerp(Earth(at), Tone(_colours.Rock), 0.12f) * Between(0.92f, 1.06f)).At(at.X, -0.02f, at.Y, 0, Between(0, 360))
                .Lathe(5, 1.15f, 0.9f, (size, 0), (size - 0.05f, Between(0.036f, 0.048f)));
        }
        // Half of the spots within 0.35 m of the wall get a stone, but fewer than one in a hundred
        // further out, and those are small.
        foreach (var at in Scatter(0.5f, at => ToPit[at] > 0.1f && ToWall[at] > -0.3f && Chance(ToWall[at] < 0.35f ? 0.5f : 0.008f)))
        {
            var size = ToWall[at] < 0.2f ? Between(0.14f, 0.3f) : Between(0.06f, 0.13f);
            Mesh.Paint(Tone(_colours.Rock) * Between(0.85f, 1.15f)).At(at.X, 0, at.Y, Between(-15, 15), Between(0, 360))
                .Lathe(5, (size, -0.03f), (size * 0.6f, size * 0.9f));
        }
    }

    private void Chasm()
    {
        // Just inside the rim, and only where the slope out of the pit points away from the
        // camera: on the far wall, whose face one sees.
        foreach (var at in Scatter(1.9f, at => ToPit[at] is < -0.2f and > -0.32f && ToPit.Slope(at).Y > 0.5f && MathF.Abs(at.X) < 15 && !IsOnBridge(at)))
            Ore(Up(at, Between(-2.5f, -1.5f)), Between(0.85f, 1.3f), tilt: -22);
        var rock = Tone(_colours.Rock);
        // The walls darken step by step and go down to -7, below GroundWater, so that no gap opens
        // at the water's edge. Their last tone, a fifth of the rock's, is also the one from which
        // the water starts.
        Lay(Earth, 0.09f, new(0.07f, -0.14f, 0.02f, Tone(_colours.FloorLight) * 1.12f), new(-0.02f, -0.7f, 0.12f, rock * 0.85f), new(0.2f, -0.85f, 0.14f, rock),
            new(0.1f, -1.7f, 0.2f, rock * 0.62f), new(0.32f, -1.9f, 0.2f, rock * 0.75f), new(0.2f, -3.4f, 0.2f, rock * 0.45f), new(0.3f, -7, 0, rock * 0.2f));
        Fill(GroundWater, 0.3f, at => Vector3.Lerp(rock * 0.2f, Tone(_colours.Ore) * 0.4f, Rise(0.3f, 0.9f, Drift(at, 0.9f)) * Rise(0.5f, 1.4f, -ToPit[at])));
        Shimmer(Scatter(1.2f, at => ToPit[at] < -0.8f && MathF.Abs(at.X) < 15), GroundWater + 0.03f, ((Color)_colours.Ore).Fade(0.4f));
    }

    private void Turntable(float radius)
    {
        // Boards 0.4 wide with gaps of 0.04, each as long as the circle is there. A radius of 3.3
        // gives fifteen, from -3.08 to 3.08, the outermost about 2.37 long. As x stays below the
        // radius, the root has nothing negative to take at the far side.
        for (var x = 0.22f - radius; x < radius; x += 0.44f)
            Mesh.Paint(Tone(Timber) * Between(0.58f, 0.72f)).At(Middle.X + x, 0, Middle.Y)
                .Box(0.4f, 0.05f, 2 * MathF.Sqrt(radius * radius - x * x), 0, bottom: false);
        Mesh.Paint(Paints.Iron, 0.6f).At(Middle.X, -0.17f, Middle.Y, 90).Ring(radius, radius, 0.22f, 28, 8);
        Glow(Up(Middle, 1.5f), 7, Theme.Flame, 0.5f);
    }

    /// <summary>Worn boards, so that barrows get over the sill.</summary>
    protected override void Porch() => Boards(Tone(Trodden) * 1.1f);
}
