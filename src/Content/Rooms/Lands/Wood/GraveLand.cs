/*
 * Builds a graveyard on a hill by filling in the steps of WoodLand, both for the fenced ground and
 * for the slope round it. Pave lays slabs where ToWay is small, then asks Graves for free places,
 * and last strews gravel or grass between them, so the graves have to be known first. The flag
 * isWild matters in Pave alone, where it chooses sunken graves and tufts. Outside, Hill gives the
 * height of the ground as well as of the trees and stones on it, so they rise together. Flat
 * things are stacked by small steps in height, drawn through Bed, Patch and Spot.
 */
namespace Quendal.Content;

/// <summary>
/// A hill outside the wood on which those lie who went down and were brought back. The mist stays there all night. Within the fence they lie row by row.
/// </summary>
/// <param name="isWild">Nobody has raked or mown the place for long: the graves have sunk, and grass stands between them.</param>
internal sealed class GraveLand(Plan plan, ForestPalette palette, int seed, bool isWild = false) : WoodLand(plan, palette, seed)
{
    private const string Iron = "#2c3240", Bark = "#4c4850";

    /// <summary>
    /// Half the width and half the length of a grave. Graves tests with it, IsOn keeps gravel away
    /// with it, and both kinds of grave are drawn from it, so a change here moves them together.
    /// The head lies towards larger Y.
    /// </summary>
    private static readonly Vector2 HalfGrave = new(0.58f, 1.05f);

    /// <summary>
    /// Made at the first reading and kept.
    /// </summary>
    protected override Ledge[] Flank => field ??=
        [new(0.06f, -0.14f, 0.02f, Tone(Colours.GrassDark) * 0.7f), new(0.16f, -0.8f, 0.05f, Tone(Colours.Path) * 0.5f)];

    /// <summary>Where it gets lost, it is as pale as the mist.</summary>
    protected override Vector3 Distance => new(0.85f, 0.9f, 1);

    /// <summary>Gravel or long grass up to the fence, and neither beyond it.</summary>
    protected override Vector3 Earth(Vector2 at)
    {
        var ground = Tone(Colours.Path) * (0.78f + 0.3f * Drift(at, 1.2f) + 0.06f * Hash(at.X, at.Y));
        // On the way half of the colour is that of Fern. The share falls to nothing while ToWay
        // goes from 0.7 to 1.2, so slabs and gravel meet without a line.
        return Vector3.Lerp(ground, Tone(Colours.Fern) * 0.6f, 0.5f * (1 - Rise(0.7f, 1.2f, ToWay[at])));
    }

    /// <summary>A low wall with an iron fence on it.</summary>
    protected override void Kerb(Vector2 from, Vector2 to, float height, bool isRailed)
    {
        var stone = Tone(Colours.Bush) * Between(0.8f, 1);
        // With a fence the wall must be higher than 0.2, where the bars begin, so that their feet
        // are hidden in it.
        var top = isRailed ? 0.24f : 0.1f;
        Strip(from, to, new(-0.02f, 0, stone * 0.8f), new(0, top, stone), new(0.3f, top, stone * 1.15f), new(0.32f, -0.3f, stone * 0.6f));
        if (!isRailed)
            return;
        Strip(from, to, new(0.13f, height * 0.72f, Tone(Iron)), new(0.13f, height * 0.8f, Tone(Iron)), new(0.18f, height * 0.8f, Tone(Iron) * 1.6f));
        // The shares are about a third apart, also across the joint to the next piece: from 0.83
        // to 0.17 is 0.34. So the bars look evenly set along pieces of equal length.
        foreach (var share in (float[])[0.17f, 0.5f, 0.83f])
        {
            var at = Vector2.Lerp(from, to, share) - Shore.Slope(from) * 0.15f;
            Mesh.Paint(Tone(Iron) * 1.3f, 0.3f).At(at.X, 0.2f, at.Y).Lathe(3, (0.05f, 0), (0, height));
        }
    }

    /// <summary>Broken slabs on the path, and graves beside it.</summary>
    protected override void Pave()
    {
        var slabs = Scatter(0.85f, at => Shore[at] > 0.4f && ToWay[at] < 1);
        // Share gets the whole list, with the slabs that are then left out. A missing slab thus
        // leaves a hole, and its neighbours do not grow into it.
        foreach (var at in slabs.Where(_ => Chance(0.85f)))
            Patch(Mix(Colours.Path, Colours.Fern, Between(0.15f, 0.55f)), [.. Share(at, slabs, 6, 0.06f, 0.55f).Select(corner => Up(corner, 0.014f))]);
        // Drawn once and kept, since Graves leaves some places empty by chance: a second call
        // could give another list, and the grass would not fit it.
        var graves = Graves();
        foreach (var at in graves)
            if (isWild)
                SunkenGrave(at);
            else
                Grave(at);

        // Starts a little beyond the slabs, which end where ToWay reaches 1, and spares whatever
        // IsOn counts to a grave.
        foreach (var at in Scatter(isWild ? 0.55f : 0.5f, at => Shore[at] > 0.12f && ToWay[at] > 1.05f && !graves.Exists(grave => IsOn(at, grave))))
            if (isWild)
                Tuft(at, Shore[at] < 0.8f ? 0.7f : 0.45f);
            else
                Spot(at, 0.006f, Between(0.05f, 0.11f), Earth(at) * Between(0.75f, 1.35f), 5);
    }

    /// <summary>Where a row has room for one beside the way, and nothing else stands.</summary>
    private List<Vector2> Graves()
    {
        // Graves are 1.16 wide and 2.1 long, so 0.74 stays free beside them and 0.6 between the
        // rows.
        const float Aside = 1.9f, Behind = 2.7f;
        // Nine columns stand from -7.6 to 7.6. The rounded-down count of rows keeps the last one
        // inside: with a length of 20 there are 7, and the last has its middle at 17.82 and its
        // end at 18.87. One free place in ten stays empty.
        return
        [
            .. from row in Enumerable.Range(0, (int)(Plan.Length / Behind))
               from column in Enumerable.Range(-4, 9)
               let at = new Vector2(column * Aside, (row + 0.6f) * Behind)
               where Corners.All(corner => IsFree(at + new Vector2(corner.X * HalfGrave.X, corner.Z * HalfGrave.Y))) && Chance(0.9f)
               select at,
        ];

        // Asked for the four corners of a grave, not for its middle. Cover and tables are looked
        // up in the plan itself.
        bool IsFree(Vector2 at) => Shore[at] > 0.25f && ToWay[at] > 0.9f && !IsTaken(at) && Plan.SignAt(at) is not (Signs.Cover or Signs.Table);
    }

    /// <summary>
    /// The grave with 0.1 more on each side. The pattern with var fits any value and only gives it
    /// a name.
    /// </summary>
    private static bool IsOn(Vector2 at, Vector2 grave) => Vector2.Abs(at - grave) is var off && off.X < HalfGrave.X + 0.1f && off.Y < HalfGrave.Y + 0.1f;

    /// <summary>A kerb round dark soil, with a name at its head. Some are closed by a slab, and on others somebody has planted something.</summary>
    private void Grave(Vector2 at)
    {
        var stone = Tone(Colours.Fern) * Between(0.62f, 0.74f);
        // Each layer lies a few thousandths higher than the one under it, from 0.01 to 0.024, so
        // that it shows. A new layer needs a height of its own between its neighbours.
        Bed(at, HalfGrave, stone, 0.01f);
        // Darker and 0.11 smaller all round, which leaves the first layer visible as a kerb.
        Bed(at, HalfGrave - new Vector2(0.11f), stone * 0.45f, 0.013f);
        if (Chance(0.4f))
        {
            // A slab with a cross on it, made of one long and one short bar. It ends the grave
            // here, for nothing grows on a closed one.
            Bed(at - new Vector2(0, 0.02f), HalfGrave - new Vector2(0.17f), stone * 0.85f, 0.018f);
            Bed(at, new(0.045f, 0.6f), stone * 0.55f, 0.021f);
            Bed(at + new Vector2(0, 0.2f), new(0.24f, 0.045f), stone * 0.55f, 0.021f);
            return;
        }

        // Pushed aside inside the dark bed, so that 0.14 of it shows on the left but 0.02 on the
        // right, and 0.13 at the head but 0.03 at the foot. That reads as the shadow of the kerb.
        Bed(at + new Vector2(0.06f, -0.05f), HalfGrave - new Vector2(0.19f), Mix(Colours.GrassDark, Colours.Path, 0.35f) * 0.9f, 0.016f);
        Bed(at + new Vector2(0, 0.68f), new(0.3f, 0.15f), stone * 1.15f, 0.022f);
        // Drawn before the loop, so all flowers of one grave have the same colour. They stay below
        // 0.3, clear of the name stone, which begins at 0.53.
        var petals = Tone(Chance(0.5f) ? "#a4acc4" : "#8c84b0");
        for (var i = 0; i < 4; i++)
            Spot(at + new Vector2(Between(-0.25f, 0.25f), Between(-0.7f, 0.3f)), 0.024f, Between(0.05f, 0.08f), petals, 4);
    }

    /// <summary>The floor has given way over it, and its stone lies in the grass.</summary>
    private void SunkenGrave(Vector2 at)
    {
        var soil = Tone(Colours.Path);
        Bed(at, HalfGrave, soil * 0.8f, 0.008f);
        Bed(at + new Vector2(0.04f, -0.04f), HalfGrave - new Vector2(0.12f), soil * 0.5f, 0.011f);
        // Each step inwards is also pushed farther to the right and to the foot. The dark layer
        // shows most at the left and the head, and the grave looks hollow.
        Bed(at + new Vector2(0.1f, -0.1f), HalfGrave - new Vector2(0.24f), soil * 0.68f, 0.014f);
        var stone = Tone(Colours.Fern) * Between(0.55f, 0.75f);
        var (head, lean) = (at + new Vector2(Between(-0.1f, 0.1f), 0.72f), Between(-20, 20));
        // Turned about its own middle, as the corners are turned before head is added.
        Patch(stone, [.. Corners.Select(corner => Up(head + Turned(new(corner.X * 0.34f, corner.Z * 0.22f), lean), 0.02f))]);
    }

    /// <summary>
    /// Takes half sizes. The Z of a corner becomes the Y of the plan, which runs along the room.
    /// </summary>
    private void Bed(Vector2 at, Vector2 half, Vector3 tone, float y) =>
        Patch(tone, [.. Corners.Select(corner => Up(at + new Vector2(corner.X, corner.Z) * half, y))]);

    private static Vector2 Turned(Vector2 at, float yaw) => Vector2.Transform(at, Matrix3x2.CreateRotation(float.DegreesToRadians(yaw)));

    /// <summary>Tall stones, each for somebody who was somebody.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        var (first, stone) = (Mesh.Count, Tone(Colours.Bush) * 1.2f);
        Mesh.Paint(stone * 0.8f).At(at.X, 0.1f, at.Y).Box(1.1f, 0.3f, 0.9f, 0.05f, bottom: false);
        // Even numbers get a pointed pillar, odd ones a cross with a ring, and the two kinds lean
        // to opposite sides.
        if (number % 2 == 0)
        {
            Mesh.Paint(stone).At(at.X, 0.85f, at.Y, 0, 4).Box(0.56f, 1.3f, 0.5f, 0.05f, 0.7f, 0.7f, bottom: false)
                .At(at.X, 1.5f, at.Y, 0, 4).Lathe(4, (0.3f, 0), (0, 0.35f));
        }
        else
        {
            Mesh.Paint(stone).At(at.X, 0.9f, at.Y, 0, -5, 2).Box(0.3f, 1.5f, 0.26f, 0.04f, bottom: false)
                .At(at.X, 1.1f, at.Y, 0, -5, 2).Box(0.95f, 0.28f, 0.24f, 0.04f).Ring(0.33f, 0.33f, 0.07f, 10, 4);
        }

        // Before the candles, whose light must not be shaded.
        Mesh.Shade(0.65f, 1.15f, first);
        Candles(at - Vector2.UnitY * 0.5f);
    }

    /// <summary>A tomb, and whoever is its own picture on the lid.</summary>
    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0, bar.Middle.Y, 0, bar.Yaw, 0, 1, tomb =>
    {
        var (length, stone) = (bar.Length + 0.9f, Tone(Colours.Bush) * 1.15f);
        // Shorter than the lid by 0.1, so that the lid juts out at both ends.
        tomb.Paint(stone * 0.75f).At(0, 0.26f).Box(0.9f, 0.55f, length - 0.1f, 0.03f, bottom: false);
        tomb.Paint(stone).At(0, 0.6f).Box(1.08f, 0.16f, length, 0.04f);
        tomb.Paint(stone * 1.12f).At(0, 0.72f, -0.1f).Ball(0.26f, 0.14f, length * 0.32f, 7, 3).At(0, 0.76f, length * 0.3f).Ball(0.15f, 0.12f, 0.16f, 6, 3);
    });

    protected override void Lantern(Vector2 at)
    {
        Mesh.Paint(Tone(Colours.Bush)).At(at.X, 0.5f, at.Y).Box(0.46f, 1.1f, 0.46f, 0.04f, 0.9f, 0.9f, bottom: false);
        Glass(Up(at, 1.05f), 1.3f);
        Lamp(Up(at, 1.3f), Theme.Flame, 5.5f, 2.4f);
    }

    /// <summary>Row behind row, up the hill and into the mist.</summary>
    protected override void Surround()
    {
        Country(Hill, at =>
            Vector3.Lerp(Mix(Colours.GrassDark, Colours.GrassLight, Drift(at, 1.4f)), Tone(Colours.CrownLight), 0.75f * Rise(1, 8, ToFloor[at])));
        // Only what ToPit tells decides between the two blues: the farther from the bank, the
        // darker.
        Fill(WaterLevel, 0.25f, at => Mix("#506c84", "#243c58", Rise(0.15f, 0.9f, -ToPit[at])));
        var trees = Scatter(3.9f, at => ToWall[at] < -1 && ToFloor[at] < 8 && ToPit[at] > 1 && !IsAtDoors(at, 0.8f) && Headroom(at, 0.5f) > 3.2f);
        foreach (var at in trees)
            BareTree(Up(at, Hill(at)), Math.Min(Between(3, 4.4f), Headroom(at, 0.5f)));
        // Headroom counts from the floor, so the height of the hill is taken off before it limits
        // the stone. What is left may be too little, and then Headstone draws nothing. Stones also
        // keep 0.9 from the trees chosen above.
        foreach (var at in Scatter(1.5f, at => ToWall[at] < -0.85f && ToPit[at] > 0.7f && ToFloor[at] < 8 && !IsAtDoors(at, 0.3f)
            && trees.TrueForAll(tree => Vector2.Distance(tree, at) > 0.9f)))
            Headstone(Up(at, Hill(at)), Math.Min(Between(0.7f, 1.15f), Headroom(at, 0.3f) - Hill(at)), Rise(1, 8, ToFloor[at]));
        Room.Add(Mist);
    }

    /// <summary>
    /// Rises 0.16 for each unit beyond the first 0.6 from the floor, but stays 1 below Headroom to
    /// leave space for what stands on it, and never sinks below 0. At a distance of 5.6 that is
    /// 0.8, and with a headroom of 1.5 it is 0.5.
    /// </summary>
    private float Hill(Vector2 at) => Math.Min(0.16f * Math.Max(0, ToFloor[at] - 0.6f), Math.Max(0, Headroom(at, 0.5f) - 1));

    private void Headstone(Vector3 at, float height, float far)
    {
        if (height < 0.3f)
            return;
        var tone = Vector3.Lerp(Tone(Colours.Bush) * Between(0.75f, 1.1f), Tone(Colours.CrownLight), 0.6f * far);
        // Stone and cap share one group, so they tilt as one.
        Mesh.Group(at.X, at.Y, at.Z, Between(-9, 9), Between(-14, 14), Between(-8, 8), 1, stone =>
        {
            // A tenth of it is below the ground, which hides the lower edge when it tilts. The cap
            // begins at 0.89 of the height and the stone ends at 0.9, so no gap shows.
            stone.Paint(tone).At(0, height * 0.4f).Box(0.6f, height, 0.2f, 0, bottom: false);
            stone.At(0, height * 0.97f).Box(0.6f, height * 0.16f, 0.2f, 0, 0.5f, bottom: false);
        });
        if (Chance(0.13f))
            Candles(new(at.X, at.Z - 0.35f), at.Y);
    }

    private void Candles(Vector2 at, float y = 0)
    {
        foreach (var (x, height) in ((float, float)[])[(-0.13f, 0.2f), (0.06f, 0.3f)])
            Mesh.Paint("#d0d4d8", 0, 0.2f).At(at.X + x, y, at.Y).Lathe(4, (0.06f, 0), (0.055f, height))
                .Paint(Theme.Flame.Rgb, 0, 1).At(at.X + x, y + height, at.Y).Lathe(4, (0.02f, 0), (0.055f, 0.06f), (0, 0.2f));
        // One light serves both candles.
        Glow(Up(at, y + 0.4f), 2.4f, Theme.Flame, 1.5f);
    }

    private void BareTree(Vector3 at, float height)
    {
        var (first, lean) = (Mesh.Count, Between(-0.5f, 0.5f));
        // Points are relative to the foot set by At, and so are those of the boughs below, which
        // add to the mesh without setting a new place.
        Mesh.Paint(Tone(Bark)).At(at.X, at.Y, at.Z)
            .Tube(6, (0, -0.2f, 0, 0.34f), (lean * 0.4f, height * 0.3f, 0, 0.2f), (-lean * 0.3f, height * 0.65f, 0.1f, 0.14f), (lean, height, 0, 0));
        for (var bough = 0; bough < 4; bough++)
        {
            // A turn of 137 degrees from bough to bough keeps them from standing above each other.
            // They start at 0.42 to 0.72 of the height, and the higher ones are shorter, from 1.3
            // down to 0.82.
            var (way, from) = (Towards(bough * 137 + lean * 90), height * (0.42f + 0.1f * bough));
            var reach = 1.3f - 0.16f * bough;
            Mesh.Tube(
                4, (0, from, 0, 0.11f), (way.X * reach * 0.5f, from + 0.22f, way.Y * reach * 0.5f, 0.07f), (way.X * reach, from + 0.75f, way.Y * reach, 0));
        }

        Mesh.Shade(0.8f, 1.3f, first);
    }

    private void Tuft(Vector2 at, float height)
    {
        // Taken from the ground at its foot and made brighter, so grass follows the stains of the
        // soil and still stands out.
        var tone = Earth(at) * Between(1.1f, 1.45f);
        for (var i = -1; i <= 1; i++)
        {
            var foot = Up(at + new Vector2(i * 0.08f, Between(-0.05f, 0.05f)));
            Patch(tone, foot - Vector3.UnitX * 0.05f, foot + Vector3.UnitX * 0.05f, foot + new Vector3(i * 0.1f, height * Between(0.6f, 1), 0.13f));
        }
    }

    /// <summary>So thin that it hides nobody.</summary>
    private SceneObject Mist() => new()
    {
        Name = "Mist",
        Position = new Vector3(0, 0.4f, Plan.Length / 2),
        Components =
        {
            new Particles
            {
                // With 3 a second and lives of up to 8 seconds there are about 24 at once, which
                // is what Most allows. Raising one of them calls for a look at the others.
                Loop = true, Rate = 3, Most = 24, Radius = 10, Color = "#c0d4ec1c", EndColor = "#c0d4ec00", Add = 0.2f, Direction = Vector3.UnitX,
                Spread = 0.1f, Speed = (0.3f, 0.7f), Life = (5, 8), Size = (2.4f, 3.6f), EndSize = 1.3f, Pull = default, Drag = 0,
            },
        },
    };

    /// <summary>An iron arch with spikes, and candles for whoever goes on.</summary>
    protected override void Porch()
    {
        Steps(Tone(Colours.Fern) * 0.8f);
        Posts(Tone(Iron) * 1.4f, 2.9f, 0.12f);
        // The number of the piece makes the spikes long and short by turns.
        Arch(11, i => Mesh.Paint(Tone(Iron) * 1.5f, 0.4f).At(0, -0.05f).Box(0.5f, 0.09f, 0.1f, 0).At(0, 0.05f)
            .Lathe(4, (0.06f, 0), (0, i % 2 == 0 ? 0.5f : 0.3f)));
        foreach (var (x, height) in ((float, float)[])[(-1.95f, 0.34f), (-1.76f, 0.2f), (1.78f, 0.26f), (1.98f, 0.4f)])
        {
            Mesh.Paint("#b0a890").At(x, 0, 0.42f).Lathe(6, (0.08f, 0), (0.07f, height));
            // Has no At of its own: it stands where the candle was placed, and starts at that
            // candle's height.
            Mesh.Paint(Theme.Flame.Rgb, 0, 1).Lathe(4, (0, height), (0.05f, height + 0.07f), (0, height + 0.22f));
        }
    }
}
