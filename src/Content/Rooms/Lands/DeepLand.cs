namespace Quendal.Content;

/// <summary>
/// Bored rock around the bones of a dragon: slate between drilled cores as thick as towers, with the mouths of old bores in iron rings. Where the drill went
/// down, water stands that shines.
/// </summary>
internal sealed partial class DeepLand(Plan plan, DeepPalette palette, int seed) : RockLand(plan, palette, seed)
{
    private const float WaterLevel = -0.85f;

    private readonly DeepPalette _colours = palette;

    protected override Vector3 Distance => new(0.24f, 0.28f, 0.44f);

    protected override void Dress()
    {
        Portals(Gate);
        var mouths = AtWalls(4.4f);
        foreach (var at in mouths)
            Mouth(at, Yaw(ToWall.Slope(at)));
        foreach (var side in (int[])[-1, 1])
            Pipe(side);
        Rocks([.. mouths, .. Ribs(mouths)]);
        Cover();
        Bridges(_colours.Iron);
        Plates();
        if (Emblem > 0)
            DrillFace(3.4f * Emblem);
        Marks();
        Bores();
    }

    protected override void Rock(Vector2 at, float radius, float height) => Core(at, radius, height, Chance(0.16f) && at.Y > 1 && at.Y < Plan.Length);

    private Vector3 Slate(Vector2 at)
    {
        var (own, mottled) = (Inland(at.Y, 3.2f), Rise(0.25f, 0.75f, Drift(at, 1.9f)));
        var layered = _colours.Layers is { } yaw ? 0.5f + 0.5f * MathF.Sin(Vector2.Dot(at, Towards(yaw)) * 2.3f + Drift(at, 2.4f) * 4) : mottled;
        var light = float.Lerp(mottled, layered, own) * 0.8f + 0.2f * Drift(at, 0.5f);
        var slate = Vector3.Lerp(
            Mix(DeepPalette.DeepWorkings.SlateDark, DeepPalette.DeepWorkings.SlateLight, light), Mix(_colours.SlateDark, _colours.SlateLight, light), own);
        slate = Vector3.Lerp(slate, Tone(_colours.Shadow), 0.85f * (1 - Rise(0.1f, 0.55f, ToPit[at])));
        return Vector3.Lerp(slate, Tone(_colours.Shadow),
            (1 - Rise(-0.4f, 1.2f, ToWall[at])) * 0.8f * Math.Max(Inland(at.Y, 0.8f), Rise(7, 9, MathF.Abs(at.X))));
    }

    private void Cover()
    {
        var alone = 0;
        foreach (var footprint in Plan.Footprints(Signs.Cover, round: true))
        {
            var at = footprint.Middle;
            if (footprint.Length > 0)
                Rod(footprint);
            else if (IsAlone(footprint) && alone++ % 2 == 0)
                Bit(at);
            else if (IsAlone(footprint))
                Samples(at);
            Room.Block(at.X, at.Y, 0.35f, 0.35f, 0.8f);
        }
    }

    /// <summary>
    /// The lids of small bores lead the way, every other with lights around it; flat, so that they lie below every mark on the floor. They look like no track:
    /// that is how the near workings are known.
    /// </summary>
    private void Plates()
    {
        const int Lamps = 5;
        foreach (var (i, (at, yaw)) in AlongWay(1.75f).Index())
        {
            if (ToPit[at] < 0.9f || (Emblem > 0 && Vector2.Distance(at, Middle) < 3.9f * Emblem))
                continue;
            var radius = i % 2 == 0 ? 0.78f : 0.56f;
            Lid(at, 0.016f, radius + 0.07f, Tone(_colours.Shadow));
            Lid(at, 0.02f, radius, Tone(_colours.Iron) * Between(0.56f, 0.68f));
            Lid(at, 0.024f, radius * 0.62f, Tone(_colours.Shadow));
            Lid(at, 0.028f, radius * 0.52f, Tone(_colours.Iron) * 0.5f);
            for (var lamp = 0; i % 2 == 0 && lamp < Lamps; lamp++)
            {
                var place = at + Towards(yaw + lamp * 360f / Lamps) * radius * 0.81f;
                Mesh.Paint(Tone(_colours.Water), 0, 0.9f).At().FaceFrom(-Vector3.UnitY * 50, Corner(-1, -1), Corner(1, -1), Corner(1, 1), Corner(-1, 1));

                Vector3 Corner(float x, float z) => Up(place + new Vector2(x, z) * 0.055f, 0.026f);
            }
        }
    }

    private void Lid(Vector2 at, float y, float radius, Vector3 tone)
    {
        Span<Vector3> corners = stackalloc Vector3[20];
        for (var i = 0; i < corners.Length; i++)
            corners[i] = Up(at + Towards(i * 360f / corners.Length) * radius, y);
        Patch(tone, corners);
    }

    /// <summary>Rings that the drill has left in the floor, and what fell from it.</summary>
    private void Marks()
    {
        foreach (var at in Scatter(3.4f, at => ToPit[at] > 1.4f && ToWall[at] > 1 && ToWay[at] > 2 && Inland(at.Y, 1.4f) > 0.9f && Emblem == 0))
        {
            var radius = Between(0.5f, 0.85f);
            Spot(at, 0.014f, radius, Slate(at) * 1.16f, 14);
            Spot(at, 0.018f, radius - 0.09f, Slate(at) * 0.72f, 14);
            Spot(at, 0.022f, radius - 0.15f, Slate(at) * 0.96f, 14);
            Spot(at, 0.026f, 0.13f, Tone(_colours.Shadow), 8);
        }
        foreach (var at in Scatter(0.55f, at => ToPit[at] > 0.15f && ToWall[at] > -0.3f && Chance(ToWall[at] < 0.35f ? 0.4f : 0.01f)))
        {
            var size = ToWall[at] < 0.2f ? Between(0.14f, 0.26f) : Between(0.06f, 0.12f);
            Mesh.Paint(Tone(_colours.Rock) * Between(0.8f, 1.1f)).At(at.X, 0, at.Y, Between(60, 100), Between(0, 360)).Lathe(7, (size, -size), (size, size));
        }
    }

    private void Bores()
    {
        foreach (var at in Plan.Find(Signs.Pit).Where(at => Plan.Find(Signs.Pit).Count(other => Vector2.Distance(at, other) < Plan.Cell + 0.1f) == 1))
            Collar(at);
        Fill(WaterLevel, 0.6f, at => Tone(_colours.Water) * (float.Lerp(0.5f, 0.13f, Rise(0.1f, 1.2f, -ToPit[at])) + 0.07f * Drift(at, 0.8f)));
        Shimmer(Scatter(0.9f, at => ToPit[at] < -0.5f && MathF.Abs(at.X) < 15), WaterLevel + 0.02f, ((Color)_colours.Water).Mix(Color.White, 0.6f).Fade(0.75f));
        foreach (var at in Scatter(2.2f, at => ToPit[at] is < -0.3f and > -0.9f && MathF.Abs(at.X) < 13))
            Glow(Up(at, WaterLevel + 0.4f), 3.4f, _colours.Water, 1);
        // the drill's own bores are lined with its iron
        var (rock, rim) = (Tone(_colours.Rock), Plan.Find(Signs.Boss).Any() ? Tone(_colours.Iron) * 1.3f : Tone(_colours.SlateLight) * 1.2f);
        Lay(Slate, 0.02f, new(0, -0.1f, 0, rim), new(0.05f, -0.32f, 0, rock * 0.7f), new(0, -0.4f, 0, rock * 1.05f),
            new(0.05f, -0.7f, 0, rock * 0.7f), new(0.02f, -1.2f, 0, Tone(_colours.Water) * 0.5f, 0.4f));
    }

    /// <summary>The iron head of a drill, let into the floor of an arena.</summary>
    private void DrillFace(float radius)
    {
        const int Teeth = 18;
        var steel = Tone("#6a7890"); // rust would swallow the red marks of a fight
        (float From, float To, float Light)[] rings = [(0.12f, 0.42f, 0.62f), (0.46f, 0.72f, 0.5f), (0.76f, 1, 0.66f)];
        Spot(Middle, 0.016f, radius + 0.12f, Tone(_colours.Shadow), 32);
        foreach (var (from, to, light) in rings)
        {
            for (var i = 0; i < Teeth; i++)
            {
                var yaw = i * 360f / Teeth + to * 40;
                Patch(steel * light * Between(0.92f, 1.08f), Round(yaw, from), Round(yaw + 8, to), Round(yaw + 25, to), Round(yaw + 17, from));
            }
        }
        for (var i = 0; i < 6; i++)
            Mesh.Paint(Tone(_colours.Water), 0, 0.9f).At().FaceFrom(-Vector3.UnitY * 50,
                Round(i * 60 - 2, 0.44f), Round(i * 60 - 2, 0.74f), Round(i * 60 + 2, 0.74f), Round(i * 60 + 2, 0.44f));
        Glow(Up(Middle, 1.5f), 7, Theme.Flame, 0.4f);

        Vector3 Round(float yaw, float share) => Up(Middle + Towards(yaw) * radius * share, 0.024f);
    }
}
