/*
 * Makes the settings for two kinds of boss change, a new object at each call, while the templates
 * of the thrown pieces are static and shared by all calls.
 */
using Quendal.Abilities;

namespace Quendal.Content;

/// <summary>How those bosses change whom no light guards meanwhile.</summary>
internal static class OpenTurns
{
    private const int Taper = 309;

    private static readonly Template
        Pan = Piece("Thrown pan", () => PropModels.Pan, size: 0.9f), Weight = Piece("Thrown weight", () => PropModels.Weight, size: 0.5f);

    public static OpenTurn WeightsOff() => new ShedWeight
    {
        Words = "combat/pans_off",
        Bare = () => CreatureModels.BareWeighbridge,
        Thrown = [Pan, Weight, Pan, Weight],
    };

    public static OpenTurn Tapers() => new PartedLight { Words = "combat/parted_light", CreatureID = Taper, Count = 3 };

    /// <summary>
    /// The figure comes as a function, so PropModels is read when a piece is built, not when this
    /// class is initialized.
    /// </summary>
    private static Template Piece(string name, Func<Figure> figure, float size) => new(name, () =>
        new SceneObject { LocalScale = new Vector3(size), Components = { new Model(figure()) } });
}
