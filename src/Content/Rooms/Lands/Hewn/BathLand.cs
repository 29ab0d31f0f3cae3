/*
 * Builds the scenery of a room of stepped basins: tiled floor, marble edges, lamps, pools and
 * steam over the water. The class fills in overrides of HewnLand, which draw into the shared Mesh
 * or add lights and objects to the room. Dress lets the base class go first and then scatters
 * steam. A Paint without a new At goes on at the last place set, so the order of the lines matters
 * wherever several shapes share one place. Methods that are given a point draw around it; Edge,
 * Bench and Porch use local coordinates.
 */
namespace Quendal.Content;

/// <summary>Warm springs have built themselves basins, one above the other. The miners have tiled the lowest, and wash there.</summary>
internal sealed class BathLand(Plan plan, MinePalette palette, int seed) : HewnLand(plan, palette, seed)
{
    private const string Marble = "#c8ccc4", Towel = "#d8a878";

    protected override Vector3 Distance => new(0.6f, 0.66f, 0.76f);

    protected override (string Deep, string Shallow) Pool => (Colours.DarkRock, Colours.Ore);

    protected override void Dress()
    {
        base.Dress();
        foreach (var at in Scatter(4.4f, at => ToPit[at] < -0.6f && MathF.Abs(at.X) < 12))
            Steam(at);
    }

    /// <summary>Four tiles, and a small one where their corners meet.</summary>
    protected override void Tile(Vector2 at)
    {
        // The dark ground lies 0.012 deeper and shows as joints: tiles with a half width of 0.38
        // around centres 0.4 out leave 0.02 free on each side.
        Level(Tone(Colours.Shadow) * 1.4f, at, Half, -0.012f);
        // Corners with equal x and z take 0.1 to 0.3 of the light colour, the others 0.75 to 0.95,
        // which gives a chessboard.
        foreach (var (x, z) in Corners)
            Level(Mix(Colours.FloorDark, Colours.FloorLight, (x == z ? 0.1f : 0.75f) + Between(0, 0.2f)), at + new Vector2(x, z) * 0.4f, 0.38f, 0);
        // Raised by 0.005, since in the plane of the tiles it would flicker against them.
        Patch(Tone(Colours.FloorDark) * 0.8f, [.. Sides.Select(side => Up(at + new Vector2(side.X, side.Z) * 0.2f, 0.005f))]);
    }

    /// <summary>A smooth lip; where shots end, a wall with a painted band.</summary>
    protected override void Edge(bool isRailed, float height, float lift)
    {
        Bank(Tone(Marble) * 0.55f);
        if (!isRailed)
        {
            Mesh.Paint(Tone(Marble) * 0.85f, 0.3f).At(0, -0.1f + lift, 0.1f).Box(Plan.Cell, 0.34f, 0.34f, 0.08f, bottom: false);
            return;
        }

        // Reaches from -0.35 up to height - 0.05. The coping below starts at height - 0.07 when
        // lift is 0, so the two overlap and no gap shows.
        Mesh.Paint(Tone(Marble) * 0.8f, 0.2f).At(0, height / 2 - 0.2f, 0.3f).Box(Plan.Cell, height + 0.3f, 0.4f, 0, bottom: false);
        Mesh.Paint(Tone(Colours.Ore) * 0.7f, 0.4f).At(0, height * 0.6f, 0.09f).Box(Plan.Cell, 0.2f, 0.03f, 0, bottom: false);
        Mesh.Paint(Tone(Marble), 0.3f).At(0, height + lift, 0.3f).Box(Plan.Cell, 0.14f, 0.54f, 0.05f, bottom: false);
    }

    /// <summary>
    /// An unlit post draws nothing. On a lit one the flame starts at height + 0.4, level with the
    /// rim of the bowl, and the lamp hangs 0.2 above that, inside the flame.
    /// </summary>
    protected override void Post(Vector2 at, float height, bool isLit)
    {
        if (!isLit)
            return;
        Mesh.Paint(Tone(Marble)).At(at.X, 0, at.Y).Lathe(8, (0.24f, 0), (0.17f, 0.2f), (0.17f, height + 0.2f), (0.34f, height + 0.4f), (0.3f, height + 0.46f));
        Mesh.Paint(Theme.Flame.Rgb, 0, 1).At(at.X, height + 0.4f, at.Y).Lathe(7, (0.24f, 0), (0.2f, 0.2f), (0, 0.5f));
        Lamp(Up(at, height + 0.6f), Theme.Flame, 6, 2.4f);
    }

    /// <summary>Behind the floor the basins lead up, and before it down.</summary>
    protected override void Country(Vector2 at, float room)
    {
        const float Step = 0.34f;
        Level(Mix(Colours.Rock, Colours.Shadow, 0.4f), at, Half, -0.12f - 0.4f * ToFloor[at]);
        // Rounded column plus row, even or odd, splits the cells like a chessboard. Beyond 4 from
        // the floor the odd cells stay without a basin, which makes room for the wider ones of up
        // to 1.75.
        var (far, isLarge) = (ToFloor[at], ((int)MathF.Round(at.X / Plan.Cell) + (int)MathF.Floor(at.Y / Plan.Cell)) % 2 == 0);
        if (far > 4 && !isLarge)
            return;
        // Whole steps keep the basins on terraces. With far at 2, behind the floor 3.2 give or
        // take 0.6 rounds to 3 or 4 steps, so 1.02 or 1.36, capped by room; before the floor it is
        // 3 steps down, -1.02, without chance or cap.
        var level = ToFloor.Slope(at).Y > -0.5f ? Math.Min(room, Step * MathF.Round(1 + far * 1.1f + Between(-0.6f, 0.6f))) : -Step * MathF.Round(1 + far);
        // Grows with the distance, so that basins beside the floor stay small: far at 0.6 gives
        // 0.75, far at 2 reaches the limit of 1.4 or 0.95.
        var radius = Math.Clamp(far + 0.15f, 0.7f, far > 4 ? 1.75f : isLarge ? 1.4f : 0.95f);
        var stone = Mix(Colours.Rock, Marble, Between(0.2f, 0.8f));
        // The foot goes 1.2 below the rim to hide the drop to the next terrace. Rim and water that
        // follow set no place of their own and rely on this one.
        Mesh.Paint(stone * 0.72f).At(at.X, level, at.Y, 0, Between(0, 40)).Lathe(9, (radius * 0.8f, -1.2f), (radius * 0.96f, -0.16f));
        Mesh.Paint(stone).Lathe(9, (radius * 0.96f, -0.16f), (radius, 0));
        Mesh.Paint(Mix(Pool.Deep, Pool.Shallow, 0.7f * Drift(at, 2)) * 0.9f, 0.5f, 0.1f).Lathe(9, (radius * 0.78f, 0.02f), (0, 0.02f));
        // Chance is asked last, so it is drawn only where a flame has more than 1.6 of room above
        // the basin.
        if (room - level > 1.6f && far > 1.4f && Chance(0.07f))
        {
            Mesh.Paint(Theme.Flame.Rgb, 0, 1).At(at.X, level, at.Y).Lathe(7, (0.2f, 0), (0.3f, 0.2f), (0.16f, 0.5f));
            Glow(Up(at, level + 0.4f), 4, Theme.Flame, 2);
        }
    }

    /// <summary>From its bowl one pours cold water over one's head.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        // Taken before anything is drawn, so that Shade below touches the bowl alone. The water
        // comes after Shade and keeps its plain tone.
        var first = Mesh.Count;
        Mesh.Paint(Tone(Marble) * 0.95f, 0.3f).At(at.X, 0, at.Y, 0, number * 20)
            .Lathe(10, (0.56f, 0), (0.5f, 0.2f), (0.24f, 0.4f), (0.22f, 0.9f), (0.62f, 1.2f), (0.64f, 1.36f), (0.52f, 1.36f));
        Mesh.Shade(0.7f, 1.08f, first);
        Mesh.Paint(Tone(Colours.Ore), 0.6f, 0.3f).Lathe(10, (0.54f, 1.31f), (0, 1.31f));
    }

    /// <summary>A slab with towels on it.</summary>
    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0, bar.Middle.Y, 0, bar.Yaw, 0, 1, bench =>
    {
        var half = bar.Length / 2;
        bench.Paint(Tone(Marble) * 0.7f).At(0, 0.2f).Box(0.7f, 0.44f, bar.Length + 0.6f, 0.04f, bottom: false);
        bench.Paint(Tone(Marble), 0.3f).At(0, 0.48f).Box(1.05f, 0.16f, bar.Length + 1, 0.05f);
        // Two piles of three. The folds are 0.1 thick and 0.11 apart, and the lowest begins at
        // 0.57, just above the slab's top at 0.56.
        foreach (var (z, tone) in ((float, string)[])[(-half, Towel), (half * 0.4f, "#7c9cb8")])
            for (var fold = 0; fold < 3; fold++)
                bench.Paint(Tone(tone) * Between(0.85f, 1.05f)).At(0, 0.62f + fold * 0.11f, z, 0, Between(-8, 8)).Box(0.6f, 0.1f, 0.5f, 0.03f, bottom: false);
    });

    private void Steam(Vector2 at) => Room.Add(() => new SceneObject
    {
        Name = "Steam",
        Position = Up(at, WaterLevel),
        Components =
        {
            new Particles
            {
                // Start and end colour differ only in their alpha, so the puffs fade to nothing
                // without changing their hue.
                Loop = true, Rate = 1.6f, Radius = 0.9f, Shape = EffectShape.Smoke, Color = "#e8f4f43c", EndColor = "#e8f4f400", Add = 0,
                Direction = Vector3.UnitY, Speed = (0.25f, 0.5f), Life = (2, 3.2f), Size = (0.5f, 0.9f), EndSize = 2, Spin = 14, Pull = default,
            },
        },
    });

    /// <summary>Water runs from two jars beside the door, and away under the steps.</summary>
    protected override void Porch()
    {
        RoundSteps(Tone(Marble) * 0.55f);
        Mesh.Paint(Tone(Marble) * 0.9f, 0.3f).At(0, 3.2f, 0.1f).Box(4.3f, 0.34f, 0.7f, 0.1f).At(0, 3.5f, 0.1f).Box(2.6f, 0.3f, 0.6f, 0.12f, 0.6f);
        foreach (var side in (int[])[-1, 1])
        {
            Mesh.Paint(Tone(Marble) * 0.8f, 0.2f).At(side * 1.72f, 0, 0.16f).Lathe(9, (0.34f, 0), (0.24f, 0.2f), (0.2f, 2.8f), (0.32f, 3.04f));
            Mesh.Paint(Tone(Towel) * 0.8f, 0.3f).At(side * 1.72f, 1.6f, 0.45f, 50).Lathe(9, (0.12f, -0.24f), (0.27f, 0.05f), (0.13f, 0.3f), (0.18f, 0.36f));
            // At without arguments clears the jar's tilt, so the points are in the porch's own
            // coordinates. The mouth of the jar, 0.36 along an axis tilted by 50 degrees, comes to
            // about 1.83 high and 0.73 forward; the water starts just within it.
            Mesh.Paint(Tone(Colours.Ore), 0.5f, 0.4f).At().Tube(5, (side * 1.72f, 1.72f, 0.7f, 0.08f), (side * 1.72f, 1.2f, 0.82f, 0.09f),
                (side * 1.72f, 0, 0.84f, 0.12f));
        }
    }
}
