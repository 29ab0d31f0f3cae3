namespace Quendal.Content;

/// <summary>What falls or drifts over a piece of a room, beside the weather of its whole place.</summary>
internal static class Weather
{
    /// <summary>Thin and pale, and straight down: no shot comes from there.</summary>
    /// <param name="z">The middle of the piece.</param>
    public static SceneObject Rain(float z) => Falling("Rain", z, rate: 260);

    /// <summary>Water that drips from a roof of rock.</summary>
    public static SceneObject Drips(float z) => Falling("Drips", z, rate: 60);

    /// <summary>Glow-worms, sparks, bubbles: they are slow, and smaller than any shot.</summary>
    public static Func<float, SceneObject> Lights(Color colour, float rise = 1.4f) => z => new SceneObject
    {
        Name = "Lights",
        Position = new Vector3(0, 0.2f, z),
        Components = { new Motes { Size = new Vector3(24, 3.4f, 14), Count = 90, Color = colour, Grain = 0.07f, Rise = rise } },
    };

    private static SceneObject Falling(string name, float z, int rate) => new()
    {
        Name = name,
        Position = new Vector3(0, 8, z),
        Components =
        {
            new Particles
            {
                Loop = true, Rate = rate, Most = rate, Radius = 11, Color = "#b8d4f050", EndColor = "#b8d4f030", Add = 0.3f, Direction = -Vector3.UnitY,
                Spread = 0.02f, Speed = (15, 18), Life = (0.6f, 0.8f), Size = (0.02f, 0.03f), EndSize = 1, Streak = 0.05f, Pull = default, Drag = 0,
            },
        },
    };
}
