namespace Quendal.Content;

/// <summary>
/// Black marble hangs in a violet deep without walls, and around it float the lamps that have followed the call. Whoever looks over the edge sees more of them.
/// </summary>
internal partial class LampLand(Plan plan, LampPalette palette, int seed) : HallLand(plan, palette, seed)
{
    protected LampPalette Colours { get; } = palette;

    protected override Vector3 Distance => new(0.7f, 0.62f, 0.8f);

    /// <summary>How far below the floor the deep is seen to end.</summary>
    protected virtual float Bottom => -9;

    protected override void Dress()
    {
        if (Plan.Far != RoomEnd.Open)
            EndWall();
        foreach (var landmark in Plan.Landmarks)
            Island(landmark.At, 2.3f * landmark.Size, -landmark.Depth);
        LayGround();
        Cover();
        Path();
        if (Emblem > 0)
            Sun(3.6f * Emblem);
        SetAfloat();
        Deep();
        Clouds();
    }

    /// <summary>Builds the floor and its edges.</summary>
    protected virtual void LayGround()
    {
        Edges();
        foreach (var (column, row) in Plan.Paved)
            Tile(Plan.Middle(column, row), row % 2 == 0);
    }

    protected virtual void Tile(Vector2 at, bool isWhole)
    {
        var (beside, own) = (Colours.Beside ?? Colours, Own(at.Y));
        var (dark, light) = (Worn(beside.TileDark, Colours.TileDark), Worn(beside.TileLight, Colours.TileLight));
        var joint = Mix(beside.Joint, Colours.Joint, own);
        Level(dark, at, Half);
        switch (own < 0.5f ? beside.Floor : Colours.Floor)
        {
            case LampFloor.Stars:
                Star(at, light, joint);
                break;
            case LampFloor.Slabs:
                Slabs(at, isWhole, light, joint);
                break;
            default:
                Scales(at, isWhole, light, joint);
                break;
        }

        Vector3 Worn(string seam, string tone) => Mix(seam, tone, own) * (1 + 0.07f * Hash(at.X, at.Y) + 0.12f * (Drift(at, 1.6f) - 0.5f));
    }

    /// <summary>Marble cut like the scales of a fish, with thin dark seams between them. Every second row is shifted by half a scale.</summary>
    private void Scales(Vector2 at, bool isWhole, Vector3 light, Vector3 joint)
    {
        if (isWhole)
            Scale(0, 0, 6);
        else
        {
            Scale(-Half, 0, 3);
            Scale(Half, 3, 6);
        }

        void Scale(float x, int from, int to)
        {
            var foot = at + new Vector2(x, -Half);
            Patch(light, [Up(foot, 0.004f), .. Enumerable.Range(from, to - from + 1).Select(i => Round(i, Half, 0.004f))]);
            for (var i = from; i < to; i++)
                Patch(joint, Round(i, Half - 0.045f, 0.008f), Round(i, Half, 0.008f), Round(i + 1, Half, 0.008f), Round(i + 1, Half - 0.045f, 0.008f));

            Vector3 Round(int i, float radius, float y) => Up(foot + Towards(90 - i * 30) * radius, y);
        }
    }

    /// <summary>An eight-pointed star to a cell, with a lozenge where four of them meet.</summary>
    private void Star(Vector2 at, Vector3 light, Vector3 joint)
    {
        for (var ray = 0; ray < 8; ray++)
            Patch(light * (ray % 2 == 0 ? 1 : 0.9f), Up(at, 0.004f), Round(ray - 0.5f, 0.42f), Round(ray, ray % 2 == 0 ? 0.76f : 0.66f),
                Round(ray + 0.5f, 0.42f));
        foreach (var (x, z) in Corners)
        {
            var corner = at + new Vector2(x, z) * Half;
            Patch(joint, Up(corner, 0.006f), Up(corner - Vector2.UnitX * x * 0.22f, 0.006f), Up(corner - Vector2.UnitY * z * 0.22f, 0.006f));
        }

        Vector3 Round(float ray, float radius) => Up(at + Towards(ray * 45) * radius, 0.004f);
    }

    /// <summary>Long slabs across the hall, each row shifted against the next.</summary>
    private void Slabs(Vector2 at, bool isWhole, Vector3 light, Vector3 joint)
    {
        const float Gap = 0.03f;
        for (var course = 0; course < 2; course++)
        {
            var (near, far) = (at.Y - Half + course * Half, at.Y + course * Half);
            var cut = at.X + (isWhole == (course == 0) ? -0.5f : 0.25f);
            Slab(light * (0.94f + 0.12f * Hash(at.X, near)), 0.004f, at.X - Half, cut - Gap / 2, near, far - Gap);
            Slab(light * (0.94f + 0.12f * Hash(near, at.X)), 0.004f, cut + Gap / 2, at.X + Half, near, far - Gap);
            Slab(joint, 0.006f, at.X - Half, at.X + Half, far - Gap, far);
        }

        void Slab(Vector3 tone, float y, float left, float right, float near, float far) =>
            Patch(tone, new(left, y, near), new(right, y, near), new(right, y, far), new(left, y, far));
    }

    /// <summary>
    /// Gold stars lead down the middle, each with a spark of light. Their long rays lie across the way, and an arena has none: in a row they would
    /// hide the red line of whoever aims along it.
    /// </summary>
    protected virtual void Path()
    {
        if (Plan.Find(Signs.Boss).Any())
            return;
        foreach (var (column, row) in Plan.Aisle)
        {
            var at = Plan.Middle(column, row);
            if (Emblem > 0 && Vector2.Distance(at, Middle) < 3.9f * Emblem)
                continue;
            for (var i = 0; i < 4; i++)
                Patch(Tone(Colours.Gold) * (i % 2 == 0 ? 0.8f : 0.62f), Up(at, 0.014f), Up(at + Towards(i * 90 - 45) * 0.14f, 0.014f),
                    Up(at + Towards(i * 90) * (i % 2 == 0 ? 0.3f : 0.5f), 0.014f), Up(at + Towards(i * 90 + 45) * 0.14f, 0.014f));
            Mesh.Paint(Theme.Flame.Rgb, 0, 0.9f).At(at.X, 0.018f, at.Y)
                .FaceFrom(-Vector3.UnitY, new(0, 0, 0.09f), new(0.06f, 0, 0), new(0, 0, -0.09f), new(-0.06f, 0, 0));
        }
    }

    /// <summary>
    /// The sun that the lamp once was to the halls above: petals of marble, hardly lighter than the floor. Spikes or a ring would look like a mark of danger.
    /// </summary>
    private void Sun(float radius)
    {
        const int Petals = 12;
        var marble = Vector3.Lerp(Tone(Colours.TileLight), Tone("#a698d6"), 0.2f);
        for (var i = 0; i < Petals; i++)
        {
            var (yaw, length) = (i * 360f / Petals, i % 2 == 0 ? 0.8f : 0.62f);
            Patch(marble, Round(yaw, 0.14f), Round(yaw - 9, length * 0.55f), Round(yaw - 7, length * 0.85f), Round(yaw, length));
            Patch(marble * 0.86f, Round(yaw, 0.14f), Round(yaw, length), Round(yaw + 7, length * 0.85f), Round(yaw + 9, length * 0.55f));
        }
        Glow(Up(Middle, 1.5f), 7.5f, Theme.Flame, 0.4f);

        Vector3 Round(float yaw, float share) => Up(Middle + Towards(yaw) * radius * share, 0.018f);
    }

    /// <summary>From 0 to 1: how much of its own colours the piece shows there, where others meet it.</summary>
    private float Own(float z) => Colours.Beside is null ? 1 : Inland(z, 3.2f);

    protected override void Stand(Vector2 at, int number)
    {
        if (number % 3 == 2)
            DeadLamp(at);
        else
            GreatCandle(at);
    }

    /// <summary>The murk far below, in slow waves; it reaches farther than the floor's surroundings, since one looks down on it past them.</summary>
    private void Deep()
    {
        const float Step = 3.2f;
        var beside = Colours.Beside ?? Colours;
        Painted(at => Vector3.Lerp(Tone(Colours.DarkMurk), Mix(beside.Murk, Colours.Murk, Own(at.Z)), Drift(Flat(at), 4.5f)) * Light(at), () =>
        {
            // it ends where the next piece begins: one that lay over the other would be seen as a straight edge
            var end = Max.Y + (Plan.Far == RoomEnd.Open ? 0 : 20);
            for (var z = Min.Y; z < end - 0.01f; z += Step)
                for (var x = -32f; x < 32; x += Step)
                    Mesh.FaceFrom(Up(new(x, z), Bottom - 1), new(x, Bottom, z), new(x + Step, Bottom, z), new(x + Step, Bottom, Math.Min(z + Step, end)),
                        new(x, Bottom, Math.Min(z + Step, end)));
        }, glow: 0.7f);

        // what is seen of it through a gap in the floor is dark
        float Light(Vector3 at)
        {
            const float Shade = 0.65f, Slant = 0.7f;
            var (x, z) = (MathF.Abs(at.X), at.Z + Bottom * Slant);
            var (near, far) = (Plan.Near == RoomEnd.Open ? 1 : Rise(-4, 1, z), Plan.Far == RoomEnd.Open ? 1 : 1 - Rise(Plan.Length - 1, Plan.Length + 4, z));
            return float.Lerp(1, Shade, (1 - Rise(6.5f, 11, x)) * near * far);
        }
    }

    /// <summary>Bright ones, far below every hole in the floor, so that nobody takes it for ground. They lie where one sees them through it.</summary>
    private void Clouds()
    {
        const float Depth = 5.5f, Slant = 0.7f;
        Mesh.Roundness = 1;
        foreach (var at in Scatter(2.1f, at => ToPit[at] < -0.5f && MathF.Abs(at.X) < 8 && at.Y > 1 && at.Y < Plan.Length - 1))
        {
            var size = Between(0.7f, 1.3f);
            Mesh.Paint(Vector3.Lerp(Tone(Colours.Murk), Tone(Colours.Wax), Between(0.1f, 0.5f)), 0, 0.5f)
                .At(at.X, Between(-0.3f, 0.3f) - Depth, at.Y + Slant * Depth, 0, Between(0, 50))
                .Lathe(8, 1, Between(0.5f, 0.7f), (size, 0), (size * 0.8f, size * 0.25f), (size * 0.45f, size * 0.4f), (0, size * 0.43f));
        }

        Mesh.Roundness = 0;
    }

    /// <summary>Puts something into the deep around the floor.</summary>
    protected virtual void SetAfloat()
    {
        foreach (var at in Around(3.6f))
        {
            var size = Between(0.75f, 1.25f);
            FloatingLamp(Up(at, Math.Min(Between(-6.5f, 2), Headroom(at, 0.5f) - 1.3f * size)), size);
        }
    }

    /// <summary>Places beside the floor, so many metres apart.</summary>
    protected List<Vector2> Around(float apart) =>
        Scatter(apart, at => MathF.Abs(at.X) < 17 && IsOffFloor(at, 1.3f) && Inland(at.Y, 1) > 0.5f && at.Y < Plan.Length + 1);

    /// <summary>Half circles of marble, and a ring of gold in which a star hangs.</summary>
    protected override void Porch()
    {
        RoundSteps(Mix(Colours.TileDark, Colours.TileLight, 1) * 1.15f);
        Mesh.Paint(Tone(Colours.Gold), 0.7f, 0.1f).At(0, 1.5f, 0.2f).Ring(1.7f, 1.95f, 0.09f, 18, 5, 0, 180);
        for (var ray = 0; ray < 4; ray++)
            Mesh.Group(0, 3.62f, 0.32f, -10, 0, ray * 90, 1, star =>
                star.Paint(Colours.Wax, 0, 0.8f).At().Ridge(0.12f, (0, 0), (0, 0.4f), (0, 0), (0.09f, 0.09f), (0, 0.46f), (-0.09f, 0.09f)));
    }
}
