/*
 * Draws a room as a hillside orchard by overriding the hooks of WoodLand. Terrace gives the height
 * of the ground outside the floor; Surround uses it both for the land and for what stands on it,
 * so trees and hives meet the ground. Surround walks a grid and gives each free place to Tree or
 * Hive. Both remember Mesh.Count before drawing, because Shade is to cover only what came after
 * that mark, so their order of drawing matters.
 */
namespace Quendal.Content;

/// <summary>The beekeeper's orchard, on steps up the hill. He picks at night: what is ripe shines.</summary>
internal sealed class OrchardLand(Plan plan, ForestPalette palette, int seed) : WoodLand(plan, palette, seed)
{
    private const string Bark = "#5c463e", Straw = "#a08850";

    /// <summary>Metres from one row of trees to the next, and how high each step is.</summary>
    private const float Apart = 2.1f, Step = 0.42f;

    protected override Ledge[] Flank => field ??=
        [new(0.04f, -0.16f, 0.02f, Tone(Colours.GrassDark) * 0.7f), new(0.12f, -0.8f, 0.04f, Tone(Colours.Path) * 0.6f)];

    protected override Vector3 Earth(Vector2 at) => Tone(Colours.GrassDark) * (0.94f + 0.12f * Drift(at, 1.4f));

    /// <summary>Field stones, laid without mortar.</summary>
    protected override void Kerb(Vector2 from, Vector2 to, float height, bool isRailed)
    {
        // The long side of a stone is its X side, hence the quarter turn from the direction of the
        // edge.
        var yaw = Yaw(to - from) + 90;
        for (var course = 0; course < (isRailed ? 2 : 1); course++)
        {
            // The courses are centred at 0.3 and 0.75 of the edge, so their joints do not line up.
            // Moving out by 0.22, half the thickness of a stone, brings its face onto the edge of
            // the floor.
            var at = Vector2.Lerp(from, to, course == 0 ? 0.3f : 0.75f) - Shore.Slope(from) * 0.22f;
            var tall = isRailed ? height * 0.42f : 0.2f;
            Mesh.Paint(Mix(Colours.Path, Colours.Bush, Between(0, 0.35f)) * Between(0.85f, 1.15f))
                .At(at.X, tall * (course + 0.4f), at.Y, Between(-4, 4), yaw + Between(-8, 8), Between(-5, 5))
                .Box(Vector2.Distance(from, to) + 0.16f, tall, 0.44f, 0, 0.9f, 0.8f, bottom: false);
        }
    }

    /// <summary>Hay in swathes, as the scythe has left it: along the steps, and never quite straight.</summary>
    protected override void Pave()
    {
        const float Swathe = 1.35f, Piece = 0.45f;
        for (var row = Plan.Near == RoomEnd.Open ? 0.4f : -1; row < Plan.Length; row += Swathe)
            for (var x = -10f; x < 10; x += Piece)
            {
                // Neighbouring pieces take the same Bend at their common X, so a swathe has no
                // cracks. It is 0.62 m deep in rows 1.35 m apart, which leaves about 0.73 m of
                // bare earth.
                Vector2[] corners = [new(x, Bend(x)), new(x + Piece, Bend(x + Piece)), new(x + Piece, Bend(x + Piece) + 0.62f), new(x, Bend(x) + 0.62f)];
                if (!corners.All(at => Shore[at] > 0.02f && at.Y > Min.Y && at.Y < Math.Min(Max.Y, Plan.Length)))
                    continue;
                // Hay lies at 0.008 m, stalks at 0.016 and flowers at 0.02, so that flat shapes in
                // one place do not flicker through each other.
                Patch(Tone(Colours.GrassLight) * (0.94f + 0.12f * Drift(corners[0], 1.4f)), [.. corners.Select(at => Up(at, 0.008f))]);
                if (Chance(0.3f))
                    Stalk(corners[0] + new Vector2(Between(0, Piece), Between(0.05f, 0.55f)));

                // The row shifts only the long wave, by 0.81 radians per swathe, so neighbours
                // draw together by at most 0.22 m and never touch.
                float Bend(float at) => row + 0.28f * MathF.Sin(at * 0.55f + row * 0.6f) + 0.1f * MathF.Sin(at * 1.7f);
            }

        foreach (var at in Scatter(1.7f, at => Shore[at] > 0.3f && Drift(at + new Vector2(20, 0), 1.1f) > 0.5f))
            for (var i = 0; i < 3; i++)
                Spot(at + Towards(i * 120 + at.X * 50) * 0.16f, 0.02f, 0.05f, Tone(i == 0 ? "#b8bca8" : "#8c9870"), 5);
    }

    private void Stalk(Vector2 at)
    {
        // A stalk is a thin diamond whose width is laid along Y. That works because its yaw stays
        // within 30 degrees of the X axis; along Y its four corners would fall on one line.
        var (way, tone) = (Towards(Between(60, 120)) * Between(0.14f, 0.26f), Mix(Colours.Fern, Straw, Between(0, 0.5f)) * 0.75f);
        Patch(tone, Up(at - way, 0.016f), Up(at + new Vector2(0, 0.025f), 0.016f), Up(at + way, 0.016f), Up(at - new Vector2(0, 0.025f), 0.016f));
    }

    /// <summary>A hive on its stand.</summary>
    protected override void Stand(Vector2 at, int number) => Hive(Up(at), 1.25f);

    /// <summary>A bed of lavender between boards.</summary>
    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0, bar.Middle.Y, 0, bar.Yaw, 0, 1, bed =>
    {
        var length = bar.Length + 1;
        bed.Paint(Tone(Bark) * 1.35f).At(0, 0.15f).Box(1.1f, 0.4f, length, 0.03f, bottom: false);
        bed.Paint(Tone(Colours.Bush) * 0.8f).At(0, 0.42f).Box(0.9f, 0.2f, length - 0.2f, 0, 0.7f, 0.95f, bottom: false);
        for (var z = 0.24f - length / 2; z < length / 2; z += 0.46f)
            foreach (var x in (float[])[-0.27f, 0.27f])
            {
                for (var spike = 0; spike < 4; spike++)
                    bed.Paint(Mix("#7064a4", "#9c90cc", Between(0, 1)), 0, 0.1f).At(x, 0.42f, z + x * 0.3f, 24, spike * 90 + x * 150)
                        .Lathe(4, (0.11f, 0.06f), (0, 0.52f));
            }
    });

    protected override void Lantern(Vector2 at)
    {
        Mesh.Paint(Tone(Bark) * 1.2f).At().Tube(5, (at.X, -0.1f, at.Y, 0.09f), (at.X + 0.05f, 1.5f, at.Y, 0.07f), (at.X, 1.75f, at.Y - 0.4f, 0.05f));
        Glass(Up(at - Vector2.UnitY * 0.4f, 1.32f), 1.1f);
        Lamp(Up(at - Vector2.UnitY * 0.4f, 1.45f), Theme.Flame, 6, 2.6f);
    }

    /// <summary>Trees in rows, a row to each step, and hives wherever the sun comes first.</summary>
    protected override void Surround()
    {
        Country(Terrace, at => Vector3.Lerp(Mix(Colours.GrassDark, Colours.GrassLight, Drift(at, 1.2f)), Tone(Colours.Path), IsBank(at) ? 0.9f : 0));
        Lake(WaterLevel, 0.8f, 13);
        // The cast rounds towards zero, so below zero it would start too late without the -1. With
        // Min.Y at -5 it gives -2, then -3; rows outside the range are dropped further down.
        for (var row = (int)(Min.Y / Apart) - 1; row * Apart < Max.Y; row++)
            for (var column = -10; column <= 10; column++)
            {
                // Odd rows move by half a space, so trees stand in the gaps of the row before.
                // Below zero the remainder is -1 and the shift goes the other way, with the same
                // pattern.
                var at = new Vector2((column + row % 2 * 0.5f) * Apart + Between(-0.12f, 0.12f), (row + 0.5f) * Apart);
                var room = Headroom(at, 0.8f) - Terrace(at);
                if (ToWall[at] > -0.95f || ToPit[at] < 0.9f || IsAtDoors(at, 0.9f) || IsTaken(at) || at.Y < Min.Y || at.Y > Max.Y || ToFloor[at] > 11)
                    continue;
                // A hive takes a place too low for a tree, and now and then one close to the
                // floor. Only trees within 5 m of the floor bear fruit and light.
                if (room < 1.5f || (ToFloor[at] < 3 && Chance(0.12f)))
                    Hive(Up(at, Terrace(at)), Math.Clamp(room, 0.5f, 1.1f));
                else
                    Tree(Up(at, Terrace(at)), Math.Min(room, Between(2.3f, 2.9f)), ToFloor[at] < 5);
            }
    }

    /// <summary>Behind the floor it goes up, and before it down.</summary>
    private float Terrace(Vector2 at)
    {
        // Steps begin 1.6 m from the floor: at 1.5 m the result is 0, at 2 m it is 0.42, at 6 m it
        // is 1.26.
        var steps = MathF.Floor((ToFloor[at] + 0.5f) / Apart) * Step;
        // The slope points away from the floor, so a clearly negative Y means the land before it,
        // which descends. Elsewhere it climbs, but stops a metre under the headroom and never
        // sinks below 0.
        return ToFloor.Slope(at).Y > -0.5f ? Math.Min(steps, Math.Max(0, Headroom(at, 0.6f) - 1)) : -steps;
    }

    private bool IsBank(Vector2 at) => MathF.Abs(Terrace(at + Vector2.One * 0.3f) - Terrace(at - Vector2.One * 0.3f)) > 0.1f;

    private void Tree(Vector3 at, float height, bool isNear)
    {
        // The mark is taken before the trunk and shaded before the leaves, so only the trunk
        // darkens.
        var (first, tone) = (Mesh.Count, Mix(Colours.CrownDark, Colours.CrownLight, Between(0.1f, 1)));
        Mesh.Paint(Tone(Bark)).At(at.X, at.Y - 0.1f, at.Z).Lathe(5, (0.2f, 0), (0.13f, height * 0.45f));
        Mesh.Shade(0.6f, 1, first);
        Leaves(at + Vector3.UnitY * height * 0.34f, 0.92f, height * 0.66f, tone, isNear ? 5 : 0);
        if (!isNear)
            return;
        for (var i = 0; i < 6; i++)
        {
            // The term i * 3 % 5 mixes the heights: 0, 3, 1, 4, 2, 0. Higher fruit hangs closer
            // in, from 0.84 m out at the lowest to 0.68 m at the highest, to follow the crown as
            // it narrows.
            var (way, up) = (Towards(i * 60 + at.X * 40), 0.42f + 0.34f * (i * 3 % 5 / 4f));
            var fruit = at + Up(way * 0.92f * (1.12f - 0.5f * up), height * (0.3f + 0.62f * up));
            Mesh.Paint(Theme.Flame.Rgb, 0, 0.95f).At(fruit.X, fruit.Y, fruit.Z).Lathe(4, (0, -0.13f), (0.12f, 0), (0, 0.13f));
        }

        Glow(at + Vector3.UnitY * 1.6f, 2.6f, Theme.Flame, 1);
    }

    private void Hive(Vector3 at, float size)
    {
        var first = Mesh.Count;
        Mesh.Paint(Tone(Bark) * 1.3f).At(at.X, at.Y + 0.16f * size, at.Z).Box(0.95f * size, 0.14f, 0.8f * size, 0.02f)
            .At(at.X, at.Y, at.Z).Box(0.5f * size, 0.3f * size, 0.5f * size, 0);
        Mesh.Paint(Tone(Straw)).At(at.X, at.Y + 0.24f * size, at.Z, scale: size)
            .Lathe(7, (0.42f, 0), (0.46f, 0.16f), (0.4f, 0.2f), (0.43f, 0.4f), (0.33f, 0.46f), (0.32f, 0.66f), (0, 0.92f));
        // The entrance is painted after this call so that it keeps its full brightness.
        Mesh.Shade(0.7f, 1.15f, first);
        Mesh.Paint("#ffe090", 0, 1).At(at.X, at.Y + 0.42f * size, at.Z - 0.45f * size).Ball(0.09f * size, 0.08f * size, 0.05f, 5, 3);
        Glow(at + new Vector3(0, 0.5f, -0.7f), 1.8f, Theme.Flame, 1);
    }

    /// <summary>An arbour, over which one of the trees has been trained.</summary>
    protected override void Porch()
    {
        SteppingStones(Tone(Colours.Path));
        Posts(Tone(Bark) * 1.5f, 2.8f, 0.16f);
        Arch(10, i =>
        {
            Mesh.Paint(Mix(Colours.CrownDark, Colours.CrownLight, Between(0.3f, 0.9f))).At(0, 0.08f, 0, 0, i * 50).Ball(0.42f, 0.3f, 0.36f, 7, 4);
            if (i % 3 == 1)
                Mesh.Paint("#ffc45c", 0, 0.9f).At(0, 0, 0.36f).Ball(0.13f, 0.14f, 0.13f, 6, 4);
        });
    }
}
