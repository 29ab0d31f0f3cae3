/*
 * Builds a camp on level ground: round striped tents beside a floor of earth and duckboards, edged
 * with sandbags. Country decides from the cell's column and row whether a tent may stand there,
 * checks the room and the distance to the floor, and otherwise may leave a crate. Tent draws in a
 * turned group of its own and adds a light when it is inhabited. Cloths is shared by tents and
 * bunks: its first entry is the pale cloth, and the colours are picked from the others.
 */
namespace Quendal.Content;

/// <summary>Where the miners live between two shifts: tents round their fires, as far as the cave is level.</summary>
internal sealed class CampLand(Plan plan, MinePalette palette, int seed) : HewnLand(plan, palette, seed)
{
    private const string Plank = "#7c6450", Pole = "#8c6444", Rope = "#c9ae7c", Light = "#ffc070";

    private static readonly string[] Cloths = ["#d8ccb0", "#b86c4c", "#4c8488", "#c09448"];

    protected override Vector3 Distance => new(0.5f, 0.48f, 0.56f);

    /// <summary>Earth, and duckboards on the ways between the tents.</summary>
    protected override void Tile(Vector2 at)
    {
        Painted(point => Mix(Colours.FloorDark, Colours.FloorLight, Drift(point, 1.3f)), at);
        var row = (int)MathF.Floor(at.Y / Plan.Cell);
        // Boards lie in rows 1, 5, 9 and so on, and in the column around x = 0. All other cells
        // end here as bare earth, now and then with a darker spot.
        if (row % 4 != 1 && MathF.Abs(at.X) > 0.5f)
        {
            if (Chance(0.4f))
                Spot(at + new Vector2(Between(-0.5f, 0.5f), Between(-0.5f, 0.5f)), 0.004f, Between(0.12f, 0.3f), Tone(Colours.FloorDark) * 0.92f);
            return;
        }

        // Where both ways cross, the row wins. Then the boards are set side by side along x and
        // reach across z; in the middle column it is the other way round.
        var isAcross = row % 4 == 1;
        for (var board = 0; board < 5; board++)
        {
            // Five boards of 0.24 at a distance of 0.32 leave gaps of 0.08 and fill 1.6 in all.
            var (from, to) = (board * 0.32f - Half + 0.03f, board * 0.32f - Half + 0.27f);
            Slab(Mix(Colours.FloorLight, Plank, Between(0.3f, 0.7f)), at,
                isAcross ? (from, to) : (-0.62f, 0.62f), isAcross ? (-0.62f, 0.62f) : (from, to), 0.008f);
        }
    }

    /// <summary>Sandbags, two high where shots end.</summary>
    protected override void Edge(bool isRailed, float height, float lift)
    {
        Bank(Tone(Colours.DarkRock) * 0.8f);
        // The second course is shifted by 0.2 against the first, so that the joints do not line
        // up. When railed, the bags are centred at 0.2 and 0.65 of height and are 0.46 of it
        // thick, which makes the courses just touch.
        for (var course = 0; course < (isRailed ? 2 : 1); course++)
            for (var bag = 0; bag < 2; bag++)
                Mesh.Paint(Tone(Rope) * Between(0.6f, 0.78f)).At((bag - 0.5f) * 0.8f + (course - 0.5f) * 0.2f,
                    (isRailed ? height * (0.2f + 0.45f * course) : -0.08f) + lift, 0.26f, 0, Between(-6, 6))
                    .Box(0.8f, isRailed ? height * 0.46f : 0.26f, 0.46f, 0.1f, bottom: false);
    }

    /// <summary>
    /// Without a light there is no pole either. The flame hangs 0.18 before the pole, so that the
    /// pole does not run through it.
    /// </summary>
    protected override void Post(Vector2 at, float height, bool isLit)
    {
        if (!isLit)
            return;
        Mesh.Paint(Tone(Pole)).At(at.X, 0, at.Y).Lathe(6, (0.1f, 0), (0.07f, height + 0.9f));
        Mesh.Paint(Theme.Flame.Rgb, 0, 1).At(at.X, height + 0.3f, at.Y - 0.18f).Lathe(6, (0.13f, 0), (0.2f, 0.18f), (0.1f, 0.38f));
        Lamp(Up(at, height + 0.5f), Theme.Flame, 6, 2.6f);
    }

    /// <summary>Each tent has a plot of two cells by two.</summary>
    protected override void Country(Vector2 at, float room)
    {
        Painted(point => Mix(Colours.Shadow, Colours.FloorDark, 0.4f + 0.5f * Drift(point, 1.6f)), at, -0.06f);
        // The 60 keeps both numbers from going negative down to cell -60; below zero, division and
        // remainder would round the other way and upset the pattern.
        var (column, row) = ((int)MathF.Round(at.X / Plan.Cell) + 60, (int)MathF.Floor(at.Y / Plan.Cell) + 60);
        // From here on there is at least 0.7 of room, enough for a crate, whose top is at 0.54.
        if (room < 0.7f || ToFloor[at] < 0.5f)
            return;
        // Tents take every second row and every second column, and each new row of tents moves
        // over by one: row 60 uses even columns, row 62 odd ones. A tent cell that fails for lack
        // of room can still get a crate.
        if ((column + row / 2 % 2) % 2 == 0 && row % 2 == 0 && room > 1.6f && IsOffFloor(at, 1.6f))
            Tent(at, Math.Min(room, Between(2.1f, 2.8f)));
        else if (Chance(0.16f))
            Mesh.Paint(Tone(Pole) * Between(0.7f, 1)).At(at.X + Between(-0.3f, 0.3f), 0.24f, at.Y, 0, Between(0, 90))
                .Box(0.7f, 0.6f, 0.6f, 0.03f, bottom: false);
    }

    /// <summary>Round, of gores in two colours; from above it is a star.</summary>
    private void Tent(Vector2 at, float height) => Mesh.Group(at.X, -0.05f, at.Y, 0, Between(-16, 16), 0, 1, tent =>
    {
        const int Gores = 12;
        const float Radius = 1.45f, Eaves = 0.4f;
        // The upper limit stays just under the length, so the cast gives 1 to 3 and neither 0 nor
        // an index past the end. First marks where Shade has to begin.
        var (cloth, isLit, first) = (Tone(Cloths[(int)Between(1, Cloths.Length - 0.01f)]), Chance(0.7f), tent.Count);
        // A gore covers 30 degrees around its middle. Their number has to stay even, or two of the
        // same colour would meet where the circle closes.
        for (var gore = 0; gore < Gores; gore++)
        {
            var (from, to) = (Towards((gore - 0.5f) * 360 / Gores) * Radius, Towards((gore + 0.5f) * 360 / Gores) * Radius);
            // From eaves that stand out by 1.06 the roof runs in to 0.42 of the radius at 0.78 of
            // the height, and then to the tip. A tent 2.5 high has its eaves at 1 and the bend at
            // 1.95.
            tent.Paint(gore % 2 == 0 ? cloth : Tone(Cloths[0])).At().FaceFrom(Vector3.Zero, Up(from * 1.06f, height * Eaves), Up(to * 1.06f, height * Eaves),
                    Up(to * 0.42f, height * 0.78f), Up(from * 0.42f, height * 0.78f))
                .FaceFrom(Vector3.Zero, Up(from * 0.42f, height * 0.78f), Up(to * 0.42f, height * 0.78f), new(0, height, 0));
            // The wall takes the other colour than the roof above it, and is darker.
            tent.Paint((gore % 2 == 0 ? Tone(Cloths[0]) : cloth) * 0.75f)
                .FaceFrom(Vector3.Zero, Up(from), Up(to), Up(to, height * Eaves), Up(from, height * Eaves));
        }

        tent.Shade(0.75f, 1.1f, first);
        // Added after Shade, so that a lit door keeps its full tone. It stands 1.49 from the
        // middle; the wall there is 1.4 away and the eaves 1.48, so neither covers it.
        tent.Paint(isLit ? Tone(Light) : cloth * 0.3f, 0, isLit ? 0.9f : 0).At(0, 0, -Radius - 0.04f)
            .FaceFrom(Vector3.UnitZ * 2, new(-0.42f, 0, 0), new(0.42f, 0, 0), new(0, height * Eaves * 1.1f, 0));
        tent.Paint(Tone(Pole)).At(0, height - 0.1f).Lathe(5, (0.06f, 0), (0.05f, 0.5f));
        tent.Paint(cloth).At(0, height + 0.34f).FaceFrom(Vector3.UnitZ * 2, new(0, 0, 0), new(0.5f, -0.08f, 0), new(0, -0.2f, 0));
        if (isLit)
            Glow(Up(at - Vector2.UnitY * (Radius + 0.7f), 0.5f), 4, Light, 2.4f);
    });

    /// <summary>Firewood around a pole with a lamp.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        // Seven logs at 51 degrees make 357, near enough a full circle. Each leans in by 14
        // degrees, from 0.44 at the foot to about 0.13 at the top.
        for (var log = 0; log < 7; log++)
            Mesh.Group(at.X, 0, at.Y, 0, log * 51 + number * 20, 0, 1, wood =>
                wood.Paint(Tone(Pole) * Between(0.7f, 1.1f)).At(0, 0, 0.44f, -14).Lathe(6, (0.17f, 0), (0.14f, 1.3f), (0, 1.3f)));
        Mesh.Paint(Tone(Rope)).At(at.X, 0.7f, at.Y).Lathe(9, (0.47f, 0), (0.45f, 0.12f));
    }

    /// <summary>A bunk, made.</summary>
    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0, bar.Middle.Y, 0, bar.Yaw, 0, 1, bunk =>
    {
        // Half includes 0.5 beyond each end of the bar. The cast yields 1 to 3, so a blanket never
        // has the pale cloth that the pillow has.
        var (half, cloth) = (bar.Length / 2 + 0.5f, Tone(Cloths[(int)Between(1, 3.99f)]) * 0.75f);
        bunk.Paint(Tone(Pole)).At(0, 0.26f).Box(1.05f, 0.3f, 2 * half, 0.03f, bottom: false);
        foreach (var end in (int[])[-1, 1])
            bunk.Paint(Tone(Pole) * 1.1f).At(0, 0.42f, end * half).Box(1.1f, 0.84f, 0.12f, 0.03f, bottom: false);
        // Shifted by 0.2 away from the pillow. With half at 1.5 the blanket covers -1.4 to 1 and
        // the pillow 0.85 to 1.35, so they overlap by 0.15.
        bunk.Paint(cloth).At(0, 0.5f, -0.2f).Box(0.95f, 0.26f, 2 * half - 0.6f, 0.08f, bottom: false);
        bunk.Paint(Tone(Cloths[0]) * 0.85f).At(0, 0.54f, half - 0.4f).Box(0.75f, 0.24f, 0.5f, 0.09f, bottom: false);
    });

    /// <summary>An awning, striped like the tents.</summary>
    protected override void Porch()
    {
        SteppingStones(Tone(Colours.FloorLight) * 1.1f);
        Posts(Tone(Colours.Rock) * 0.8f, 2.9f, 0.13f);
        for (var stripe = 0; stripe < 8; stripe++)
        {
            var tone = Tone(stripe % 2 == 0 ? "#a89c84" : "#3c7478");
            // Eight stripes of 0.48 are centred from -1.68 to 1.68. Tilted by 34 degrees, the
            // lower edge comes to about 2.92 high and 0.53 forward, where the pennants below have
            // their tops.
            Mesh.Paint(tone).At(stripe * 0.48f - 1.68f, 3.2f, 0.12f, 34).Box(0.48f, 0.06f, 1, 0);
            Mesh.Paint(tone * 0.8f).At(stripe * 0.48f - 1.68f, 2.8f, 0.53f).Lathe(3, (0.01f, -0.22f), (0.24f, 0.12f));
        }
    }
}
