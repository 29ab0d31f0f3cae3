/*
 * Builds the small scene objects that give a landmark light and movement: a halo, a fire with its
 * own halo, and looping particles that rise. Each call returns a new object with its position
 * already set, so a caller can use it alone or put it among another object's Children. Nothing is
 * kept between calls, and whatever the caller does not pass is fixed here.
 */
namespace Quendal.Content;

/// <summary>What moves about landmarks, seen from their foot: light, fire, smoke, and whatever rises slowly.</summary>
internal static class LandmarkAir
{
    public static SceneObject Shine(float height, Color colour, float size) => Shine(0, height, -0.8f, colour, size);

    /// <summary>
    /// The colour is faded here, so callers pass it at full strength and darken it beforehand when
    /// they want a weaker light.
    /// </summary>
    public static SceneObject Shine(float x, float y, float z, Color colour, float size) =>
        new() { Position = new Vector3(x, y, z), Components = { new Halo { Color = colour.Fade(0.45f), Size = size } } };

    public static SceneObject Flame(float x, float y, float z, float size) => new()
    {
        Position = new Vector3(x, y, z),
        Components = { new Fire { Size = size }, new Halo { Color = "#ff904090", Size = 2.6f } },
    };

    /// <summary>Sparks, spores or steam in a soft light.</summary>
    public static SceneObject Drift(Color colour, float height = 1.4f, float size = 3.6f) => new()
    {
        Position = new Vector3(0, height, -0.5f),
        Components =
        {
            new Halo { Color = colour.Fade(0.35f), Size = size },
            new Particles
            {
                Loop = true, Rate = 6, Radius = 1.7f, Color = colour.Mix(Color.White, 0.4f), EndColor = colour.Fade(0), Direction = Vector3.UnitY,
                Speed = (0.2f, 0.6f), Life = (2, 3.5f), Size = (0.08f, 0.16f), Pull = default, Drag = 0.2f,
            },
        },
    };

    /// <summary>From a chimney, or from whatever is kept warm.</summary>
    public static SceneObject Smoke(float x, float y, float z) => new()
    {
        Position = new Vector3(x, y, z),
        Components =
        {
            new Particles
            {
                // The end colour has an alpha of 00, so a puff thins out to nothing over its life
                // instead of vanishing while still visible.
                Loop = true, Rate = 5, Radius = 0.2f, Shape = EffectShape.Smoke, Color = "#e0d8d058", EndColor = "#b0a4a800", Add = 0,
                Direction = Vector3.UnitY, Speed = (0.6f, 1.1f), Life = (1.4f, 2.4f), Size = (0.35f, 0.55f), EndSize = 2.5f, Spin = 28, Pull = default,
            },
        },
    };
}
