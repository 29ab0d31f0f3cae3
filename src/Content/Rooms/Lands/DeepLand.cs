namespace Quendal.Content;

/// <summary>
/// Bored rock around the bones of a dragon: slate between drilled cores as thick as towers, with the mouths of old bores in iron rings. Where the drill went
/// down, water stands that shines.
/// </summary>
internal partial class DeepLand(Plan plan, DeepPalette palette, int seed) : RockLand(plan, palette, seed)
{
    private const float WaterLevel = -0.85f;

    /// <summary>Of whatever lies in the floor: rust looks like a mark of danger, and would swallow real ones.</summary>
    private const string Steel = "#6a7890";

    protected DeepPalette Colours { get; } = palette;

    private Footprint[] _mains = [];

    protected override Vector3 Distance => new(0.24f, 0.28f, 0.44f);

    protected override void Dress()
    {
        _mains = [.. Mains(Colours.Stream, Colours.Iron, 0.6f, sign => sign != Signs.Wall)];
        Portals();
        var mouths = AtWalls(4.4f);
        foreach (var at in mouths)
            Mouth(at, Yaw(ToWall.Slope(at)));
        foreach (var side in (int[])[-1, 1])
            Pipe(side);
        Rocks([.. mouths, .. Ribs(mouths)]);
        Cover();
        Bridges(Colours.Iron);
        Lights();
        if (Colours.Ore is { } ore)
            Seams(Tone(ore));
        if (Colours.Growth is { } growth)
            Tufts(Tone(growth));
        if (Emblem > 0)
            DrillFace(3.4f * Emblem);
        Marks();
        Bores();
    }

    /// <summary>None stands on the mains, or hides them.</summary>
    protected override void Rock(Vector2 at, float radius, float height)
    {
        if (Footprint.Distance(_mains, at) > 0.6f * radius)
            Core(at, radius, height, Chance(0.16f) && at.Y > 1 && at.Y < Plan.Length);
    }

    /// <summary>The colour of all rock that stops feet: darker than any floor.</summary>
    private Vector3 Standing(float light) => Mix(Colours.DarkRock, Colours.Rock, light) * 0.64f;

    protected virtual Vector3 Slate(Vector2 at)
    {
        var (own, mottled) = (Inland(at.Y, 3.2f), Rise(0.25f, 0.75f, Drift(at, 1.9f)));
        var layered = Colours.Layers is { } yaw ? 0.5f + 0.5f * MathF.Sin(Vector2.Dot(at, Towards(yaw)) * 2.3f + Drift(at, 2.4f) * 4) : mottled;

        // what one walks on is light and calm: all that stops one is darker
        var light = float.Lerp(0.7f + 0.45f * mottled, Colours.Layers is null ? 0.7f + 0.45f * layered : layered, own);
        var slate = Vector3.Lerp(
            Mix(DeepPalette.DeepWorkings.FloorDark, DeepPalette.DeepWorkings.FloorLight, light), Mix(Colours.FloorDark, Colours.FloorLight, light), own);
        if (Colours.Growth is { } growth)
            slate = Vector3.Lerp(slate, Tone(growth), own * 0.75f * Rise(0.5f, 0.66f, Drift(at, 1.3f)));
        slate = Vector3.Lerp(slate, Tone(Colours.Shadow), 0.85f * (1 - Rise(0.1f, 0.55f, ToPit[at])));
        return Vector3.Lerp(slate, Tone(Colours.Shadow),
            (1 - Rise(-0.4f, 0.7f, ToWall[at])) * 0.8f * Math.Max(Inland(at.Y, 0.8f), Rise(7, 9, MathF.Abs(at.X))));
    }

    private void Cover()
    {
        var alone = 0;
        foreach (var footprint in Plan.Footprints(Signs.Cover, round: true))
        {
            var at = footprint.Middle;
            if (footprint.Length > 0)
                Rod(footprint);
            else if (IsAlone(footprint))
            {
                Room.Tower(footprint);
                if (alone++ % 2 == 0)
                    Bit(at);
                else
                    Samples(at);
            }

            Room.Block(at.X, at.Y, 0.35f, 0.35f, 0.8f);
        }
    }

    /// <summary>
    /// Lights on both sides lead the way, each in a strip of steel; flat, so that they lie below every mark on the floor, and neither round nor red as those
    /// are. Nothing lies between them: a plate there would be taken for a vent, and a track for the near workings.
    /// </summary>
    private void Lights()
    {
        const float FromMiddle = 0.75f;
        foreach (var (at, yaw) in AlongWay(1.9f))
        {
            if (ToPit[at] < 0.9f || (Emblem > 0 && Vector2.Distance(at, Middle) < 3.9f * Emblem))
                continue;
            foreach (var side in (int[])[-1, 1])
            {
                var place = at + Towards(yaw + 90) * (side * FromMiddle);
                Plate(place, yaw, 0.016f, 0.11f, 0.36f, Tone(Colours.Shadow));
                Plate(place, yaw, 0.02f, 0.08f, 0.33f, Tone(Steel) * Between(0.52f, 0.62f));
                Mesh.Paint(Tone(Colours.Water), 0, 0.9f).At().FaceFrom(-Vector3.UnitY * 50, Rectangle(place, yaw, 0.026f, 0.04f, 0.16f));
            }
        }
    }

    private void Plate(Vector2 at, float yaw, float y, float across, float along, Vector3 tone) => Patch(tone, Rectangle(at, yaw, y, across, along));

    private static Vector3[] Rectangle(Vector2 at, float yaw, float y, float across, float along)
    {
        var (side, ahead) = (Towards(yaw + 90) * across, Towards(yaw) * along);
        return [Up(at - side - ahead, y), Up(at + side - ahead, y), Up(at + side + ahead, y), Up(at - side + ahead, y)];
    }

    /// <summary>Rows of holes where the drill has tried the floor, and what fell from it.</summary>
    private void Marks()
    {
        foreach (var at in Scatter(3.4f, at => ToPit[at] > 1.4f && ToWall[at] > 1 && ToWay[at] > 2 && Inland(at.Y, 1.4f) > 0.9f && Emblem == 0))
        {
            var row = Towards(Between(0, 360)) * 0.42f;
            for (var hole = -1; hole <= 1; hole++)
            {
                Spot(at + row * hole, 0.014f, 0.19f, Slate(at) * 1.16f, 7);
                Spot(at + row * hole, 0.018f, 0.11f, Tone(Colours.Shadow), 7);
            }
        }
        foreach (var at in Scatter(0.55f, at => ToPit[at] > 0.15f && ToWall[at] > -0.3f && Chance(ToWall[at] < 0.1f ? 0.4f : 0.006f)))
        {
            // larger ones only lie where nobody walks
            var size = ToWall[at] < 0.1f ? Between(0.14f, 0.26f) : Between(0.05f, 0.09f);
            Mesh.Paint(ToWall[at] < 0.1f ? Standing(Between(0.2f, 1)) : Tone(Colours.FloorLight) * Between(0.8f, 1))
                .At(at.X, 0, at.Y, Between(60, 100), Between(0, 360)).Lathe(7, (size, -size), (size, size));
        }
    }

    /// <summary>Ore that runs through the floor, all of it roughly the same way, and faint: what lies there shall not be taken for what stops one.</summary>
    private void Seams(Vector3 ore)
    {
        const float Bend = 42, Astray = 34;
        var grain = Between(0, 180);
        foreach (var from in Scatter(4.2f, IsBare))
        {
            var (at, yaw, half) = (from, grain + Between(-Astray, Astray), Between(0.07f, 0.17f));
            var edge = Towards(yaw + 90) * 0.01f;
            for (var left = (int)Between(4, 9); left > 0; left--)
            {
                var next = at + Towards(yaw) * Between(0.3f, 0.65f);
                if (!IsBare(next))
                    break;
                yaw = Math.Clamp(yaw + Between(-Bend, Bend), grain - Astray, grain + Astray);
                var nextEdge = Towards(yaw + 90) * (left == 1 ? 0.01f : half * Between(0.6f, 1.2f));
                Patch(Vector3.Lerp(Slate(at), ore, Between(0.25f, 0.45f)),
                    Up(at - edge, 0.012f), Up(next - nextEdge, 0.012f), Up(next + nextEdge, 0.012f), Up(at + edge, 0.012f));
                (at, edge) = (next, nextEdge);
            }
        }

        bool IsBare(Vector2 at) => ToPit[at] > 0.5f && ToWall[at] > 0.1f && Inland(at.Y, 1.4f) > 0.8f && !IsTaken(at) && Emblem == 0;
    }

    /// <summary>What has grown along the edges of the floor, no higher than a boot.</summary>
    private void Tufts(Vector3 growth)
    {
        foreach (var at in Scatter(0.6f, at => ToPit[at] > 0.2f && ToWall[at] is > -0.25f and < 0.5f && Inland(at.Y, 1) > 0.8f))
            for (var blade = 0; blade < 5; blade++)
                Frond(Up(at), blade * 72 + Between(-20, 20), Between(35, 65), Between(0.2f, 0.34f), growth * Between(0.9f, 1.35f));
    }

    private void Bores()
    {
        foreach (var at in Plan.Find(Signs.Pit).Where(at => Plan.Find(Signs.Pit).Count(other => Vector2.Distance(at, other) < Plan.Cell + 0.1f) == 1))
            Collar(at);
        Fill(WaterLevel, 0.6f, at => Tone(Colours.Water) * (float.Lerp(0.5f, 0.13f, Rise(0.1f, 1.2f, -ToPit[at])) + 0.07f * Drift(at, 0.8f)));
        Shimmer(Scatter(0.9f, at => ToPit[at] < -0.5f && MathF.Abs(at.X) < 15), WaterLevel + 0.02f, ((Color)Colours.Water).Mix(Color.White, 0.6f).Fade(0.75f));
        foreach (var at in Scatter(2.2f, at => ToPit[at] is < -0.3f and > -0.9f && MathF.Abs(at.X) < 13))
            Glow(Up(at, WaterLevel + 0.4f), 3.4f, Colours.Water, 1);
        var (rock, rim) = (Tone(Colours.Rock), Tone(Colours.FloorLight) * 1.2f);
        Lay(Slate, 0.02f, new(0, -0.1f, 0, rim), new(0.05f, -0.32f, 0, rock * 0.7f), new(0, -0.4f, 0, rock * 1.05f),
            new(0.05f, -0.7f, 0, rock * 0.7f), new(0.02f, -1.2f, 0, Tone(Colours.Water) * 0.5f, 0.4f));
    }

    /// <summary>The iron head of a drill, let into the floor of an arena.</summary>
    protected void DrillFace(float radius)
    {
        // so far apart that none shows through the next from the camera's height
        const float Ground = 0.012f, Blades = 0.022f, Lights = 0.032f;
        const int Teeth = 18;
        var steel = Tone(Steel);
        (float From, float To, float Light)[] rings = [(0.12f, 0.42f, 0.62f), (0.46f, 0.72f, 0.5f), (0.76f, 1, 0.66f)];
        Patch(Tone(Colours.Shadow), [.. Enumerable.Range(0, 36).Select(i => Round(i * 10, 1.03f, Ground))]);
        foreach (var (from, to, light) in rings)
        {
            for (var i = 0; i < Teeth; i++)
            {
                var yaw = i * 360f / Teeth + to * 40;
                Patch(steel * light * Between(0.92f, 1.08f), Round(yaw, from, Blades), Round(yaw + 8, to, Blades), Round(yaw + 25, to, Blades),
                    Round(yaw + 17, from, Blades));
            }
        }
        for (var i = 0; i < 6; i++)
            Mesh.Paint(Tone(Colours.Water), 0, 0.9f).At().FaceFrom(-Vector3.UnitY * 50,
                Round(i * 60 - 2, 0.44f, Lights), Round(i * 60 - 2, 0.74f, Lights), Round(i * 60 + 2, 0.74f, Lights), Round(i * 60 + 2, 0.44f, Lights));
        Glow(Up(Middle, 1.5f), 7, Theme.Flame, 0.4f);

        Vector3 Round(float yaw, float share, float y) => Up(Middle + Towards(yaw) * radius * share, y);
    }

    /// <summary>Plates of steel, with a light in the edge of each.</summary>
    protected override void Porch() => Steps(Tone(Steel) * 0.6f, Tone(Colours.Water) * 0.7f);
}
