namespace Quendal.Content;

/// <summary>Short showers of particles: where a shot ends, a crate breaks, somebody is healed. Each call makes new ones, for an object of its own.</summary>
internal static class Bursts
{
    /// <summary>Light that splashes off metal and magic.</summary>
    public static Particles[] Spark(Color colour) =>
    [
        new()
        {
            Burst = 10, Speed = (2.5f, 6), Life = (0.15f, 0.32f), Size = (0.025f, 0.04f), Streak = 0.05f, Color = colour, EndColor = colour.Fade(0), Drag = 4,
        },
        new()
        {
            Burst = 1, Speed = (0, 0), Life = (0.12f, 0.12f), Size = (0.55f, 0.6f), EndSize = 1.5f, Color = colour, EndColor = colour.Fade(0), Pull = default,
        },
        new()
        {
            Burst = 2, Speed = (0, 0), Life = (0.14f, 0.18f), Size = (0.34f, 0.5f), EndSize = 0.4f, Shape = EffectShape.Spark,
            Color = Color.White, EndColor = colour.Fade(0.2f), Add = 0.7f, Spin = 200, Pull = default,
        },
    ];

    /// <summary>A small shot bursts on somebody: it is all in the air, so that no mark on the floor is covered.</summary>
    public static Particles[] Smash(Color colour) =>
    [
        new()
        {
            Burst = 14, Speed = (3.5f, 8), Life = (0.16f, 0.36f), Size = (0.035f, 0.06f), Streak = 0.06f, Color = colour, EndColor = colour.Fade(0), Drag = 4,
        },
        new()
        {
            Burst = 6, Speed = (1.5f, 3.5f), Life = (0.25f, 0.45f), Size = (0.1f, 0.18f), EndSize = 0.2f, Shape = EffectShape.Crystal,
            Color = Color.White, EndColor = colour, Add = 0.5f, Spin = 500, Pull = new Vector3(0, -9, 0),
        },
        new()
        {
            Burst = 1, Speed = (0, 0), Life = (0.16f, 0.16f), Size = (0.3f, 0.3f), EndSize = 2.6f, Shape = EffectShape.Ring,
            Color = colour, EndColor = colour.Fade(0), Add = 0.7f, Pull = default,
        },
        Flash(colour, 0.6f, 0.12f),
    ];

    /// <summary>Bits that fly off wood and bone.</summary>
    public static Particles[] Splinter(Color colour) =>
    [
        new()
        {
            Burst = 12, Speed = (2, 4.5f), Direction = Vector3.UnitY, Spread = 1.1f, Life = (0.3f, 0.55f), Size = (0.05f, 0.1f), Shape = EffectShape.Crystal,
            Color = colour, EndColor = colour, Add = 0, Spin = 700, Pull = new Vector3(0, -11, 0),
        },
        ..Dust("#cdbcc9"),
    ];

    public static Particles[] Dust(Color colour) =>
    [
        new()
        {
            Burst = 6, Speed = (0.4f, 1.3f), Life = (0.35f, 0.6f), Size = (0.12f, 0.22f), EndSize = 2.2f, Shape = EffectShape.Puff,
            Color = colour.Fade(0.7f), EndColor = colour.Fade(0), Add = 0, Spin = 60, Pull = new Vector3(0, 0.8f, 0), Drag = 3,
        },
    ];

    /// <summary>A blow that opens the ground: flash, fire, smoke.</summary>
    public static Particles[] Blast(Color colour, float size = 1) =>
    [
        new()
        {
            Burst = 9, Speed = (0.6f * size, 2 * size), Life = (0.5f, 0.9f), Size = (0.35f * size, 0.6f * size), EndSize = 1.9f, Shape = EffectShape.Smoke,
            Color = "#5a4660a0", EndColor = "#5a466000", Add = 0, Spin = 50, Pull = new Vector3(0, 1.4f, 0), Drag = 2.5f,
        },
        new()
        {
            Burst = 1, Speed = (0, 0), Life = (0.3f, 0.3f), Size = (1.5f * size, 1.5f * size), EndSize = 1.3f,
            Color = "#fff0c8", EndColor = colour.Fade(0), Pull = default,
        },
        new()
        {
            Burst = 16, Speed = (1.5f * size, 4.5f * size), Life = (0.35f, 0.65f),
            Size = (0.28f * size, 0.5f * size), EndSize = 0.2f, Shape = EffectShape.Flame,
            Color = colour, EndColor = colour.Fade(0), Add = 0.75f, Spin = 90, Pull = new Vector3(0, 2, 0), Drag = 4,
        },
        new()
        {
            Burst = 16, Speed = (3 * size, 7 * size), Life = (0.2f, 0.5f), Size = (0.03f, 0.05f),
            Streak = 0.05f, Color = "#ffe08a", EndColor = colour.Fade(0), Drag = 2,
        },
    ];

    public static Particles[] Splash() =>
    [
        new()
        {
            Burst = 26, Radius = 0.5f, Speed = (3, 6), Direction = Vector3.UnitY, Spread = 0.7f, Life = (0.4f, 0.7f), Size = (0.08f, 0.18f), EndSize = 0.5f,
            Shape = EffectShape.Blob, Color = "#d8f6ff", EndColor = "#6ab8e8a0", Add = 0.2f, Pull = new Vector3(0, -14, 0),
        },
        ..Dust("#a8dcf4"),
    ];

    /// <summary>Soft light that rises: healing, a level gained, a curse taken away.</summary>
    public static Particles[] Rising(Color colour) =>
    [
        new()
        {
            Burst = 6, Rate = 30, Duration = 0.5f, Radius = 0.45f, Speed = (0.8f, 1.8f), Direction = Vector3.UnitY, Spread = 0.1f, Life = (0.5f, 0.9f),
            Size = (0.05f, 0.11f), Color = colour, EndColor = colour.Fade(0), Pull = default, Local = true,
        },
        new()
        {
            Burst = 4, Radius = 0.5f, Speed = (0.6f, 1.1f), Direction = Vector3.UnitY, Spread = 0.05f, Life = (0.6f, 0.9f), Size = (0.1f, 0.16f),
            Shape = EffectShape.Star, Color = Color.White, EndColor = colour.Fade(0), Add = 0.5f, Spin = 160, Pull = default, Local = true,
        },
    ];

    /// <summary>A fountain of stars, which rain down around whoever stands in it.</summary>
    public static Particles Stars(Color colour, int count) => new()
    {
        Burst = count,
        Radius = 0.3f,
        Speed = (4, 8),
        Direction = Vector3.UnitY,
        Spread = 0.5f,
        Life = (0.8f, 1.3f),
        Size = (0.18f, 0.34f),
        EndSize = 0.5f,
        Shape = EffectShape.Star,
        Color = colour,
        EndColor = colour.Fade(0),
        Add = 0.6f,
        Spin = 260,
        Pull = new Vector3(0, -9, 0),
    };

    /// <summary>Bubbles and fumes that stay a moment.</summary>
    public static Particles[] Fumes(Color colour, float size = 1) =>
    [
        new()
        {
            Burst = 10, Rate = 16, Duration = 0.6f, Radius = 0.5f * size, Speed = (0.2f, 0.8f),
            Life = (0.6f, 1.1f), Size = (0.25f * size, 0.45f * size), EndSize = 1.6f,
            Shape = EffectShape.Smoke, Color = colour.Fade(0.75f), EndColor = colour.Fade(0), Add = 0.15f, Spin = 40, Pull = new Vector3(0, 0.7f, 0),
        },
        new()
        {
            Burst = 8, Rate = 10, Duration = 0.6f, Radius = 0.6f * size, Speed = (0.3f, 0.9f),
            Direction = Vector3.UnitY, Life = (0.4f, 0.9f), Size = (0.04f, 0.08f),
            Color = colour, EndColor = colour.Fade(0), Pull = default,
        },
    ];

    /// <summary>
    /// Low flames all over a spot, and sparks that rise from it. They are warm in every land, and the last ones go out as it ceases to burn whoever stands
    /// there.
    /// </summary>
    public static Particles[] BurningFloor(float seconds)
    {
        const float longest = 0.45f;
        var (fire, sparks) = (Fire(0.45f), Fire(0.4f));
        (fire.Burst, fire.Duration, fire.Loop, fire.Life) = (7, seconds - longest, false, (0.3f, longest));
        (fire.Size, fire.Speed, fire.Color, fire.EndColor, fire.Add) = ((0.2f, 0.36f), (0.2f, 0.7f), "#ffa02c", "#e0301000", 0.45f);
        (sparks.Duration, sparks.Loop, sparks.Rate, sparks.Shape) = (seconds - longest, false, 4, EffectShape.Spark);
        (sparks.Size, sparks.Color, sparks.Life) = ((0.06f, 0.12f), "#ffe08a", (0.3f, longest));
        return [fire, sparks];
    }

    /// <summary>It burns until it is put out.</summary>
    public static Particles Fire(float radius, bool isLit = true) => new()
    {
        PlaysAtOnce = isLit,
        Loop = true,
        Rate = 15,
        Radius = radius,
        Speed = (0.3f, 1.2f),
        Direction = Vector3.UnitY,
        Spread = 0.3f,
        Life = (0.35f, 0.6f),
        Size = (0.24f, 0.42f),
        EndSize = 0.3f,
        Shape = EffectShape.Flame,
        Tilt = 20,
        Color = "#ffb04a",
        EndColor = "#e8301800",
        Add = 0.3f,
        Pull = new Vector3(0, 2, 0),
    };

    /// <summary>Flames that leap up and are gone.</summary>
    public static Particles[] Flames(Color colour, int count = 18) =>
    [
        new()
        {
            Burst = count, Radius = 0.6f, Speed = (0.6f, 2.4f), Direction = Vector3.UnitY, Spread = 0.6f,
            Life = (0.35f, 0.7f), Size = (0.2f, 0.42f), EndSize = 0.3f,
            Shape = EffectShape.Flame, Tilt = 25, Color = colour, EndColor = "#e8301800", Add = 0.3f, Pull = new Vector3(0, 2, 0),
        },
    ];

    /// <summary>Fire that stands up to the height of heads, and is gone all at once: nobody takes it for a warning, or waits for more.</summary>
    public static Particles[] Blaze() =>
    [
        new()
        {
            Burst = 22, Speed = (1.2f, 3.2f), Direction = Vector3.UnitY, Spread = 0.1f, Life = (0.45f, 0.5f), Size = (0.5f, 0.85f), EndSize = 0.25f,
            Shape = EffectShape.Flame, Tilt = 12, Color = "#ffc04a", EndColor = "#ff4a10e0", Add = 0.35f, Pull = new Vector3(0, 1, 0),
        },
        Flash("#fff0c0", 1.4f, 0.12f),
    ];

    /// <summary>Rises as long as it is shown from whatever corrupts.</summary>
    public static Particles Murk(float radius) => new()
    {
        Loop = true,
        Rate = 9,
        Color = "#b04cffa0",
        EndColor = "#5a1c8a00",
        Direction = Vector3.UnitY,
        Speed = (0.3f, 0.9f),
        Pull = default,
        Radius = radius,
    };

    /// <summary>A ring that runs over the floor to the given radius.</summary>
    public static Particles Wave(Color colour, float radius) => new()
    {
        Burst = 1,
        Speed = (0, 0),
        Life = (0.3f, 0.3f),
        Size = (radius / 4, radius / 4),
        EndSize = 4,
        Flat = true,
        Shape = EffectShape.Ring,
        Color = colour,
        EndColor = colour.Fade(0),
        Add = 0.6f,
        Pull = default,
    };

    public const float RippleTime = 0.9f;

    /// <summary>A ring that widens slowly on water.</summary>
    public static Particles Ripple(Color colour, float radius)
    {
        var ripple = Wave(colour, radius);
        ripple.Life = (RippleTime, RippleTime);
        return ripple;
    }

    /// <summary>A ring that closes from the given radius: the floor runs down to its middle.</summary>
    public static Particles Sink(Color colour, float radius) => new()
    {
        Burst = 1,
        Speed = (0, 0),
        Life = (0.9f, 0.9f),
        Size = (radius, radius),
        EndSize = 0.25f,
        Flat = true,
        Shape = EffectShape.Ring,
        Color = colour.Fade(0.25f),
        EndColor = colour,
        Add = 0.5f,
        Pull = default,
    };

    /// <summary>Leaves and dust that run over the floor to its middle, from all round: one sees which way it goes.</summary>
    public static SceneObject[] Inflow(Color colour, float radius)
    {
        const int ways = 14;
        return [.. Enumerable.Range(0, ways).Select(i => Turn.ByYaw(i * 360f / ways)).Select(turn => new SceneObject
        {
            LocalPosition = Vector3.Transform(Vector3.UnitZ, turn) * radius + Vector3.UnitY * 0.08f,
            Components =
            {
                new Particles
                {
                    Burst = 3, Radius = 1.6f, Level = true, Direction = Vector3.Transform(-Vector3.UnitZ, turn), Spread = 0.05f, Speed = (4, 6), Drag = 0,
                    Life = (0.6f, 0.9f), Size = (0.1f, 0.16f), EndSize = 0.6f, Streak = 0.3f, Color = colour, EndColor = colour.Fade(0.5f), Pull = default,
                },
            },
        })];
    }

    /// <summary>Pieces of a body or a door.</summary>
    public static Particles Chips(int count, float size = 1) => new()
    {
        Burst = count,
        Radius = 0.25f * size,
        Speed = (4 * size, 6.5f * size),
        Direction = Vector3.UnitY,
        Spread = 1.5f,
        Life = (0.45f, 0.7f),
        Size = (0.14f * size, 0.23f * size),
        EndSize = 0.6f,
        Shape = EffectShape.Chip,
        Add = 0,
        Spin = 600,
        Pull = new Vector3(0, -16, 0),
    };

    public static Particles Flash(Color colour, float size, float seconds) => new()
    {
        Burst = 1,
        Speed = (0, 0),
        Life = (seconds, seconds),
        Size = (size, size),
        EndSize = 1.4f,
        Color = colour,
        EndColor = colour.Fade(0),
        Pull = default,
    };

    /// <summary>Thick smoke that rises and is soon gone.</summary>
    public static Particles Billow(Color colour, int count, float size) => new()
    {
        Burst = count,
        Radius = 0.3f * size,
        Direction = Vector3.UnitY, // what sank would be cut off by the floor
        Spread = 0.7f,
        Speed = (0.8f * size, 1.6f * size),
        Life = (0.45f, 0.75f),
        Size = (0.28f * size, 0.42f * size),
        EndSize = 1.7f,
        Shape = EffectShape.Puff,
        Color = colour.Fade(0.8f),
        EndColor = colour.Fade(0),
        Add = 0,
        Spin = 70,
        Pull = new Vector3(0, 3, 0),
        Drag = 3,
    };

    /// <summary>Dust that a heavy blow drives outwards along the floor.</summary>
    public static Particles DustRing() => new()
    {
        Burst = 26,
        Level = true,
        Speed = (9, 10.5f),
        Life = (0.6f, 0.9f),
        Size = (0.35f, 0.5f),
        EndSize = 1.9f,
        Shape = EffectShape.Puff,
        Color = "#d8c8d4d0",
        EndColor = "#d8c8d400",
        Add = 0,
        Spin = 90,
        Pull = new Vector3(0, 1, 0),
        Drag = 2.6f,
    };

    /// <summary>Rays that break out of a point, one after the other. Each is the long streak of a particle that hardly moves.</summary>
    public static Particles Shafts(Color colour, float seconds) => new()
    {
        Burst = 3,
        Rate = 16,
        Duration = seconds * 0.7f,
        Speed = (0.04f, 0.065f),
        Streak = 100,
        Life = (seconds * 0.4f, seconds * 0.55f),
        Size = (0.12f, 0.2f),
        EndSize = 2.2f,
        Color = colour,
        EndColor = colour,
        Pull = default,
        Drag = 0,
    };

    /// <summary>Light that falls through a cleft in the roof, and the dust in it.</summary>
    public static SceneObject FallOfLight() => new()
    {
        Position = new Vector3(0, 2.6f, 0.6f),
        Components =
        {
            new Halo { Color = "#ff983a38", Size = 7 },
            new Particles
            {
                Loop = true, Rate = 2, Direction = -Vector3.UnitY, Spread = 0.004f, Speed = (0.01f, 0.01f), Streak = 900, Radius = 1.1f,
                Life = (3, 4), Size = (0.4f, 0.9f), Color = "#ffd89a0e", EndColor = "#ffd89a00", Pull = default, Drag = 0,
            },
            new Particles
            {
                Loop = true, Rate = 9, Radius = 2.4f, Color = "#ffe0a0", EndColor = "#ff902000", Direction = -Vector3.UnitY, Spread = 0.3f,
                Speed = (0.15f, 0.4f), Life = (2.4f, 4), Size = (0.07f, 0.14f), Pull = default, Drag = 0.1f,
            },
        },
    };

    /// <summary>A pillar of light that grows thin, made of upright particle streaks.</summary>
    public static Particles[] Column(Color colour) => [Pillar(colour, 1.7f), Pillar(Color.White, 0.6f)];

    /// <summary>They move with whoever bears them.</summary>
    public static Particles[] Carried(Particles[] all)
    {
        foreach (var particles in all)
            particles.Local = true;
        return all;
    }

    private static Particles Pillar(Color colour, float width) => new()
    {
        Burst = 1,
        Direction = -Vector3.UnitY,
        Spread = 0,
        Speed = (0.01f, 0.01f),
        Streak = 900,
        SoftHead = 1.6f,
        Life = (1.1f, 1.1f),
        Size = (width, width),
        EndSize = 0.2f,
        Color = colour,
        EndColor = colour.Fade(0),
        Pull = default,
        Drag = 0,
    };
}
