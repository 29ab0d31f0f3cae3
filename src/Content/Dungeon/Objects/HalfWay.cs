/*
 * Builds small trees of lights, particles and turning models that dress a landmark. Each public
 * method makes new objects on every call and keeps nothing, so no order of calls matters. A root's
 * position counts from whatever the caller adds it to, and a child's from its parent, so heights
 * have to be summed. Light supplies the paired lamp and halo, Ring the tilted rings of Spheres.
 */
namespace Quendal.Content;

/// <summary>What moves about the landmarks half way to the bosses.</summary>
internal static class HalfWay
{
    /// <summary>
    /// The light itself is the root here, so its offset is lost if a caller sets Position on what
    /// it gets.
    /// </summary>
    public static SceneObject Lamp() => Light(new Vector3(0.4f, 2.6f, -0.8f), "#ffc46a", 1.9f);

    public static SceneObject Fireflies() => new()
    {
        Position = new Vector3(0, 1.2f, -0.6f),
        Components =
        {
            new Particles
            {
                // Alpha 00 in the end colour lets each one fade out over its life instead of
                // vanishing at once.
                Loop = true, Rate = 9, Radius = 4.2f, Color = "#ffe9a0", EndColor = "#ffb04400", Direction = Vector3.UnitY, Spread = 0.9f,
                Speed = (0.15f, 0.5f), Life = (2.5f, 4), Size = (0.09f, 0.17f), Pull = default, Drag = 0.2f,
            },
        },
        Children = { Light(new Vector3(-3.8f, 1, -0.4f), "#ffb04c", 1.8f), Light(new Vector3(3.8f, 1, -0.4f), "#ffb04c", 1.8f) },
    };

    public static SceneObject Embers() => new()
    {
        Position = new Vector3(0, 1.5f, -0.6f),
        Components =
        {
            new Particles
            {
                Loop = true, Rate = 8, Radius = 2, Shape = EffectShape.Spark, Color = "#ffc860", EndColor = "#ff7a1800", Direction = Vector3.UnitY,
                Speed = (0.4f, 1), Life = (1.5f, 2.6f), Size = (0.08f, 0.16f), Pull = default, Drag = 0.2f,
            },
        },
        Children = { Light(new Vector3(0, 0.6f, -0.8f), "#ff9c24", 3.4f) },
    };

    /// <summary>
    /// It has no light of its own, and its root lies 0.6 below the landmark's origin, so the sparks
    /// come up from under it.
    /// </summary>
    public static SceneObject Sparks() => new()
    {
        Position = new Vector3(0, -0.6f, -0.6f),
        Components =
        {
            new Particles
            {
                Loop = true, Rate = 7, Radius = 3.6f, Color = "#ffc890", EndColor = "#ff742400", Direction = Vector3.UnitY,
                Speed = (0.3f, 0.7f), Life = (2, 3.4f), Size = (0.08f, 0.18f), Pull = default, Drag = 0.2f,
            },
        },
    };

    /// <summary>Through the broken roof, in moonlight. Where the drops fall, rings spread on the water.</summary>
    public static SceneObject Rain() => new()
    {
        Position = new Vector3(0, 7, -0.2f),
        Components =
        {
            new Particles
            {
                // Speed, life and the root's height belong together: a drop falls 11 × 0.55 = 6.05
                // to 13 × 0.6 = 7.8 metres from about 7, and so ends near the water. Drag has to
                // stay 0 for that. At 150 a second at most some 90 drops live at once, just under
                // the cap of 100.
                Loop = true, Rate = 150, Most = 100, Radius = 5, Color = "#d0e8ffc0", EndColor = "#d0e8ff80", Direction = -Vector3.UnitY, Spread = 0.02f,
                Speed = (11, 13), Life = (0.55f, 0.6f), Size = (0.04f, 0.06f), EndSize = 1, Streak = 0.09f, Pull = default, Drag = 0,
            },
        },
        Children =
        {
            Light(new Vector3(0, -2.6f, -2.4f), "#bcdcff", 0),
            new SceneObject
            {
                Position = new Vector3(0, -7.38f, 0),
                Components =
                {
                    new Particles
                    {
                        // The water lies at 7 - 7.38 = -0.38. The rings come at a rate of their
                        // own, not from single drops, and speed 0 keeps each where it began.
                        Loop = true, Rate = 16, Radius = 4, Shape = EffectShape.Ring, Flat = true, Color = "#bfe0ff80", EndColor = "#bfe0ff00",
                        Speed = (0, 0), Life = (0.6f, 0.9f), Size = (0.1f, 0.16f), EndSize = 4, Pull = default,
                    },
                },
            },
        },
    };

    /// <summary>The wheel turns, and the cage stays where it is.</summary>
    public static SceneObject Lift() => new()
    {
        Position = HalfWayModels.LiftAxle,
        Components = { new Model(HalfWayModels.LiftWheel), new Spin { Speed = new Vector3(0, 0, 34) } },
        Children = { Light(new Vector3(0, -3.2f, -0.6f), "#ffd070", 3.4f) },
    };

    public static SceneObject Furnace() => new()
    {
        Position = new Vector3(0, 0.2f, -2.3f),
        Components = { new Fire { Size = 0.9f } },
        Children = { Light(new Vector3(0, 0.6f, -0.3f), "#ff9c40", 2.2f) },
    };

    public static SceneObject Spores() => new()
    {
        Position = new Vector3(0, 2.6f, -0.4f),
        Components =
        {
            new Particles
            {
                // Slow enough to fade in the air: a spore sinks at most 0.4 × 4 = 1.6 metres.
                Loop = true, Rate = 9, Radius = 2.6f, Color = "#a0ffe0", EndColor = "#40c0a000", Direction = -Vector3.UnitY, Spread = 0.8f,
                Speed = (0.1f, 0.4f), Life = (2.5f, 4), Size = (0.07f, 0.15f), Pull = default, Drag = 0.2f,
            },
        },
        Children = { Light(new Vector3(0, 0.6f, -0.8f), "#60f0c8", 2.4f) },
    };

    public static SceneObject Bubbles() => new()
    {
        Position = new Vector3(0, 0.4f, -0.4f),
        Components =
        {
            new Particles
            {
                Loop = true, Rate = 8, Radius = 2.6f, Shape = EffectShape.Ring, Color = "#c8f4ff", EndColor = "#7cdcff00", Direction = Vector3.UnitY,
                Speed = (0.5f, 1.1f), Life = (2, 3.4f), Size = (0.08f, 0.2f), Pull = default, Drag = 0.1f,
            },
        },
        Children = { Light(new Vector3(0, 2.8f, -0.6f), "#7cdcff", 4.4f) },
    };

    /// <summary>They turn to a tune that nobody hears.</summary>
    public static SceneObject Dancers() => new()
    {
        Children =
        {
            Light(new Vector3(0, 2.6f, -1), "#ffd8a0", 3),
            new SceneObject { Components = { new Model(HalfWayModels.Dancers), new Spin { Speed = new Vector3(0, 26, 0) } } },
        },
    };

    /// <summary>
    /// Core and shell each have an object and a Spin of their own, which lets them turn against
    /// each other, 18 one way and 9 the other, about the light in the middle.
    /// </summary>
    public static SceneObject Sun() => new()
    {
        Position = new Vector3(0, 2.7f, 0),
        Children =
        {
            Light(default, "#ffc860", 5),
            new SceneObject { Components = { new Model(HalfWayModels.Sun), new Spin { Speed = new Vector3(0, 18, 0) } } },
            new SceneObject { Components = { new Model(HalfWayModels.SunShell), new Spin { Speed = new Vector3(0, -9, 0) } } },
        },
    };

    /// <summary>Three rings about a flame, each on a way of its own.</summary>
    public static SceneObject Spheres() => new()
    {
        Position = new Vector3(0, 2.2f, 0),
        Children =
        {
            Light(default, "#ffd890", 2.6f),
            Ring(0, new Vector3(0, 16, 0), 12),
            Ring(1, new Vector3(14, -22, 0), 70),
            Ring(2, new Vector3(-26, 30, 0), 40),
        },
    };

    /// <summary>
    /// The tilt comes in degrees and is converted, as the quaternion wants radians; the yaw of 0.4
    /// is in radians already. The number must be a valid index into HalfWayModels.Spheres.
    /// </summary>
    private static SceneObject Ring(int number, Vector3 speed, float tilt) => new()
    {
        Rotation = Quaternion.CreateFromYawPitchRoll(0.4f, float.DegreesToRadians(tilt), 0),
        Components = { new Model(HalfWayModels.Spheres[number]), new Spin { Speed = speed } },
    };

    /// <summary>
    /// The size widens only the halo; intensity and range are the same for all callers. Rain passes
    /// 0 and so gets light without a halo to see.
    /// </summary>
    private static SceneObject Light(Vector3 at, Color colour, float size) => new()
    {
        Position = at,
        Components = { new Light { Color = colour, Intensity = 1.2f, Range = 6, Flicker = 0.2f }, new Halo { Color = colour.Fade(0.5f), Size = size } },
    };
}
