/*
 * Builds what stands about the floor: railed edges, posts, tables, columns, outer walls and the
 * far wall, with the candles, lilies and reflections on the water. Aisles walks the hall in steps
 * of Bay and calls Pier, WallBay and Remains, which subclasses may replace; EndWall uses the same
 * WallBay, turned round. WallBay is written for a bay at the origin that looks along +z, and
 * Mesh.Group moves it into place. Shapes are added to one Mesh whose paint and position carry over
 * to the next call, so the order of the calls matters.
 */
namespace Quendal.Content;

internal partial class CastleLand
{
    /// <summary>
    /// Made for one cell's edge, which runs along x with the water towards +z. The balusters come
    /// with every railed edge, the handrail with nine in ten. The height sets the railing; lift
    /// raises just the kerb stones and the foam.
    /// </summary>
    protected override void Edge(bool isRailed, float height, float lift)
    {
        var stone = Tone(Theme.Cap);
        if (isRailed && Chance(0.9f))
            Mesh.Paint(stone).At(0, height, 0.2f).Box(Plan.Cell, 0.13f, 0.3f, 0, 1, 0.8f, bottom: false);
        for (var i = 0; isRailed && i < 4; i++)
            Mesh.Paint(Tone(Theme.Pillar)).At((i - 1.5f) * 0.31f, 0, 0.2f).Lathe(4, (0.06f, 0), (0.11f, height * 0.35f), (0.05f, height - 0.05f));
        // Two stones of 0.78 with their middles 0.8 apart leave a joint of 0.02. Their tops end
        // 0.024 above lift.
        foreach (var x in (float[])[-0.4f, 0.4f])
            Mesh.Paint(stone * Between(0.84f, 0.92f)).At(x, lift - 0.226f, 0.12f).Box(0.78f, 0.5f, 0.46f, 0, bottom: false);
        // The first argument of FaceFrom is a point behind the face, which looks away from it:
        // here towards +z, over the water.
        Mesh.Paint(stone * 0.55f).At().FaceFrom(-Vector3.UnitZ, new(-Half, 0, 0), new(Half, 0, 0), new(Half, WaterLevel, 0), new(-Half, WaterLevel, 0));
        if (Colours.IsFullOfGold)
            return;
        const float Shore = 0.37f;
        // This blend of shallow and clear water is what Water gives right beside the floor at its
        // shallowest, so the foam starts from the colour it lies on.
        var foam = Vector3.Lerp(Mix(Colours.ShallowWater, ClearWater, Blue), Tone("#bce4f4"), 0.2f);
        // The outermost point slides at random along the edge, so that the foam line differs from
        // cell to cell.
        Mesh.Paint(foam, 0, 0.25f).At(0, WaterLevel + 0.008f + lift, Shore)
            .FaceFrom(-Vector3.UnitY, new(-Half, 0, -0.1f), new(Half, 0, -0.1f), new(Half, 0, 0.06f),
                new(Between(-0.4f, 0.4f), 0, 0.13f), new(-Half, 0, 0.06f));
    }

    protected override void Post(Vector2 at, float height, bool isLit)
    {
        // Reaches from -0.5 to height, and so ends below the water level of -0.42 and never hangs
        // over the surface.
        Mesh.Paint(Tone(Theme.Pillar)).At(at.X, height / 2 - 0.25f, at.Y).Box(0.4f, height + 0.5f, 0.4f, 0, bottom: false);
        Mesh.Paint(Tone(Theme.Cap) * 1.05f).At(at.X, height + 0.04f, at.Y).Box(0.54f, 0.12f, 0.54f, 0, 0.85f, 0.85f, bottom: false);
        if (!isLit)
            return;
        Mesh.Paint("#9a6c30", 0.6f).At(at.X, height, at.Y).Lathe(6, (0.2f, 0.1f), (0.05f, 0.22f), (0.05f, 0.75f));
        Mesh.At(at.X, height + 0.78f, at.Y).Ring(0.34f, 0.26f, 0.035f, 6, 4, 180, 360);
        for (var i = -1; i <= 1; i++)
            Candle(Up(at + new Vector2(i * 0.34f, 0), height + 0.75f), i == 0 ? 0.36f : 0.24f);
        Lamp(Up(at, height + 1.1f), Theme.Flame, 6, 2.6f);
    }

    /// <summary>
    /// Stands on the given point. The flame is painted without a new At and relies on the position
    /// set for the wax, so nothing may move the Mesh between the two lines.
    /// </summary>
    protected void Candle(Vector3 at, float height)
    {
        Mesh.Paint("#d8c49c", 0, 0.2f).At(at.X, at.Y, at.Z).Lathe(5, (0.065f, 0), (0.06f, height));
        Mesh.Paint("#ffb040", 0, 1).Lathe(4, (0, height), (0.065f, height + 0.08f), (0, height + 0.26f));
    }

    private void FloatingCandles(Vector2 at)
    {
        Mesh.Paint(Tone("#6c5430"), 0.4f).At(at.X, WaterLevel, at.Y).Lathe(8, (0.24f, 0), (0.32f, 0.06f));
        Candle(Up(at + new Vector2(-0.09f, 0.04f), WaterLevel), 0.34f);
        Candle(Up(at + new Vector2(0.11f, -0.05f), WaterLevel), 0.2f);
        Reflection(at - Vector2.UnitY * 0.4f, 0.2f, 0.8f, Theme.Flame.Rgb * 0.75f);
        Glow(Up(at, WaterLevel + 0.3f), 2.1f, Theme.Flame, 1.6f);
        // A height of 0.1 puts the halo inside the flame of the taller candle, which burns from
        // -0.08 to 0.18.
        Room.Add(() => new SceneObject
        {
            Name = "Candles",
            Position = Up(at, 0.1f),
            Components = { new Halo { Color = Theme.Flame.Fade(0.22f), Size = 0.5f } }
        });
    }

    private void Lilies(Vector2 at)
    {
        // Pads shrink from 0.28 to 0.16 while they move outward, 100 degrees apart. Each lies
        // 0.004 above the last, so that overlapping pads do not flicker; the place turns the whole
        // group.
        for (var i = 0; i < 4; i++)
            Spot(at + Towards(i * 100 + at.X * 40) * (0.1f + i * 0.14f), WaterLevel + 0.012f + i * 0.004f,
                0.28f - i * 0.04f, Tone(Colours.Lily) * Between(0.85f, 1.15f), 7);
    }

    /// <summary>Slivers of a thing's colour on the water before it.</summary>
    private void Reflection(Vector2 from, float half, float length, Vector3 tone)
    {
        // One sliver for every 0.2 towards -z, each thinner and closer to the water's own colour.
        // For a length of 0.8 the share of tone falls from 0.57 through 0.46 and 0.35 to 0.23. A
        // length of zero or less draws nothing.
        for (var passed = 0f; passed < length; passed += 0.2f)
        {
            var (at, left) = (from + new Vector2(Between(-0.07f, 0.07f), -passed), 1 - passed / length);
            var (width, depth) = (half * Between(0.7f, 1.1f), 0.03f + 0.07f * left);
            Mesh.Paint(Vector3.Lerp(Water(at, 0), tone, 0.12f + 0.45f * left), 0, 0.25f).At(at.X, WaterLevel + 0.005f, at.Y)
                .FaceFrom(-Vector3.UnitY, new(-width, 0, 0), new(-width * 0.2f, 0, depth), new(width, 0, 0), new(width * 0.2f, 0, -depth));
        }
    }

    /// <summary>Fluted, on a square foot.</summary>
    private void Column(Vector2 at, float foot, float top, bool isBroken, float size = 1)
    {
        const int Flutes = 16;
        var (stone, first) = (Tone(Theme.Pillar) * 1.08f, Mesh.Count);
        // The ragged heights are drawn once and kept, since neighbouring faces and the top must
        // share the same points. The sine runs through one full turn, so the slant closes on
        // itself.
        Vector3[] crest = [.. Enumerable.Range(0, Flutes)
            .Select(i => Rim(i, top + (isBroken ? 0.16f * MathF.Sin(i * MathF.Tau / Flutes + at.X) + Between(-0.05f, 0.05f) : 0)))];
        for (var i = 0; i < Flutes; i++)
        {
            Mesh.Paint(stone).At().FaceFrom(Up(at, top / 2), Rim(i, foot), Rim(i + 1, foot), crest[(i + 1) % Flutes], crest[i]);
            // Eight pieces, one for every second flute, close the broken top around a point
            // slightly above it. A whole column needs none, because its capital and slab cover the
            // opening.
            if (isBroken && i % 2 == 0)
                Patch(stone * Between(0.95f, 1.1f), Up(at, top + 0.06f), crest[i], crest[i + 1], crest[(i + 2) % Flutes]);
        }
        Mesh.Paint(Tone(Theme.Cap)).At(at.X, foot + 0.26f, at.Y, scale: size).Lathe(8, (0.7f, 0), (0.72f, 0.12f), (0.58f, 0.26f));
        Mesh.Paint(Tone(Theme.Cap) * 0.88f).At(at.X, foot + 0.12f, at.Y).Box(1.5f * size, 0.3f, 1.5f * size, 0, bottom: false);
        if (!isBroken)
        {
            Mesh.Paint(Tone(Paints.Gold) * 0.8f, 0.6f).At(at.X, top - 0.55f, at.Y, scale: size).Lathe(8, (0.6f, 0), (0.6f, 0.12f));
            Mesh.Paint(stone).At(at.X, top - 0.4f, at.Y, scale: size).Lathe(8, (0.55f, 0), (0.76f, 0.4f));
            Mesh.Paint(stone * 0.8f).At(at.X, top + 0.1f, at.Y).Box(1.5f * size, 0.24f, 1.5f * size, 0.05f, bottom: false);
        }
        // Must come before Reflection: it works on everything since first, and the slivers on the
        // water are to keep their tones.
        Mesh.Shade(0.78f, 1.05f, first);
        // Only a column that stands in water has one; Stand passes a foot of 0 and gets none. The
        // length is half the height, at most 1.8, as for the whole columns of 4.4.
        if (foot < 0 && !Colours.IsFullOfGold)
            Reflection(at - Vector2.UnitY * 0.85f * size, 0.55f * size, Math.Min(top * 0.5f, 1.8f), stone * 0.62f);

        // Even points lie at 0.56 and odd ones at 0.49, which makes the flutes.
        Vector3 Rim(int i, float y) => Up(at + Towards(i * 360f / Flutes) * (i % 2 == 0 ? 0.56f : 0.49f) * size, y);
    }

    /// <summary>It stops feet, and shots fly over it.</summary>
    protected override void Bench(Footprint bar) => Mesh.Group(bar.Middle.X, 0, bar.Middle.Y, 0, bar.Yaw, 0, 1, table =>
    {
        table.Paint(Paints.DarkWood).At(0, 0.8f).Box(1.15f, 0.12f, bar.Length + 1, 0.03f);
        table.Paint(Paints.DarkWood).At(0, 0.37f).Box(0.9f, 0.74f, bar.Length + 0.6f, 0, bottom: false);
        table.Paint(Theme.Cloth).At(0, 0.8f).Box(0.55f, 0.14f, bar.Length + 1.04f, 0);
        foreach (var z in (float[])[-0.7f, 0.7f])
            table.Paint(Paints.Steel, 0.8f).At(0, 0.87f, z).Lathe(8, (0.14f, 0), (0.22f, 0.04f));
        // Candle draws on Mesh and not on table, but inside the group both are placed alike, so
        // the table's own coordinates are right here.
        Candle(new Vector3(0, 0.87f, 0), 0.22f);
    });

    /// <summary>Columns and windowed walls on both sides, bay by bay; more columns wherever the plan leaves room for them.</summary>
    private void Aisles()
    {
        for (var z = Min.Y + Bay / 2; z < Plan.Length; z += Bay)
        {
            foreach (var side in (int[])[-1, 1])
            {
                var isBroken = Chance(0.25f);
                var hasColumn = !IsTaken(new Vector2(side * Colonnade, z));
                if (hasColumn)
                    Pier(new Vector2(side * Colonnade, z), side, isBroken);
                // The quarter turn, opposite on the two sides, makes each bay look towards the
                // middle of the hall.
                Mesh.Group(side * OuterWall, 0, z, 0, -90 * side, 0, 1, _ => WallBay());
                Glow(new Vector3(side * (OuterWall - 1.2f), 0.6f, z), 3, Colours.Window, 1.2f);
                var inner = new Vector2(side * 7.2f, z);
                // Beside the floor a column needs open water around it, a free place and a wall
                // sign in the plan. Headroom less 0.4 then caps its height.
                if (IsWater(inner, 0.78f) && !IsTaken(inner) && Plan[side * 4, (int)MathF.Floor(z / Plan.Cell)] == Signs.Wall)
                    Remains(inner, Math.Min(Between(1.4f, 3), Headroom(inner, 0.5f) - 0.4f));
            }
        }
    }

    /// <summary>What stands in a row along each side, as high as the picture.</summary>
    protected virtual void Pier(Vector2 at, int side, bool isBroken)
    {
        // Whole columns rise to 4.4, broken ones to between 1.2 and 2.4. Only whole ones can carry
        // a banner, hung 0.64 in front of the axis and so clear of the shaft's 0.56.
        Column(at, WaterLevel, isBroken ? Between(1.2f, 2.4f) : 4.4f, isBroken);
        if (!isBroken && Chance(0.6f))
            Room.Banner(at.X, 3.6f, at.Y - 0.64f, 180, 1.45f);
    }

    /// <summary>The same beside the floor, where it hides nobody as long as it is no higher than that.</summary>
    protected virtual void Remains(Vector2 at, float height) => Column(at, WaterLevel, height, isBroken: true);

    /// <summary>A stretch of outer wall that looks along +z, with a pointed window.</summary>
    protected virtual void WallBay()
    {
        const float Height = 7;
        var stone = Tone(Theme.Wall);
        Mesh.Paint(stone * 0.8f).At(0, Height / 2 - 0.5f, -5).Box(Bay, Height, 10, 0, bottom: false);
        // The pillar stands at the end of the bay and hides the seam with the next.
        Mesh.Paint(stone).At(Bay / 2, Height / 2 - 0.5f, 0.15f).Box(0.6f, Height, 0.5f, 0.06f, bottom: false);
        Mesh.Paint(stone * 1.1f).At(0, 0.1f, 0.1f).Box(Bay, 1.1f, 0.3f, 0.06f, bottom: false);
        Mesh.Paint(stone * 1.25f).At(0, 1.1f, 0.03f)
            .FaceFrom(-Vector3.UnitZ, new(-0.9f, 0, 0), new(0.9f, 0, 0), new(0.9f, 2.9f, 0), new(0, 4, 0), new(-0.9f, 2.9f, 0));
        foreach (var side in (int[])[-1, 1])
        {
            for (var pane = 0; pane < 4; pane++)
            {
                // Panes are 0.6 high and 0.68 apart, which leaves bars of 0.08. The topmost has
                // its inner corner raised to 1.45, so that the two halves form the point of the
                // arch.
                float inner = side * 0.05f, outer = side * 0.72f, low = 0.18f + pane * 0.68f;
                Mesh.Paint(Chance(0.2f) ? Theme.Flame.Rgb : Tone(Colours.Window), 0, 1).At(0, 1.1f, 0.06f)
                    .FaceFrom(-Vector3.UnitZ, new(inner, low, 0), new(outer, low, 0), new(outer, low + 0.6f, 0),
                        new(inner, low + (pane == 3 ? 1.45f : 0.6f), 0));
            }
        }
    }

    private void EndWall()
    {
        Room.FarWall(Plan.Length, Plan.Far);
        var (half, middle) = (RoomBuilder.HalfWall(Plan.Far) + 0.2f, RoomBuilder.DoorMiddle(Plan.Far));
        // Nine bays, turned to look back into the hall. Those near the door are lifted by 1.9 to
        // leave it free, which puts their lower edge at 1.4; the dark box behind reaches up to 1.5
        // and closes the gap.
        for (var x = -4 * Bay; x <= 4 * Bay; x += Bay)
            Mesh.Group(x, MathF.Abs(x - middle) < half ? 1.9f : 0, Plan.Length + 1.15f, 0, 180, 0, 1, _ => WallBay());
        Mesh.Paint(Tone(Theme.Wall) * 0.4f).At(middle, 0.5f, Plan.Length + 1.7f).Box(2 * half, 2, 1, 0);
    }
}
