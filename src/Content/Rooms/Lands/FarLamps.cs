using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>The lamps far below the lowest hall. They move along with the view, so that the deep looks deeper than it is.</summary>
internal static class FarLamps
{
    private const int Count = 420;

    public static AssetRef<Template> Background { get; } = new Template("Far lamps", () => new SceneObject
    {
        Components = { new Model(Figure) { CastsShadow = false }, new EnvironmentBackground() },
    });

    private static Figure Figure => field ??= Figure.Solid("Far lamps", deep =>
    {
        var dice = new Dice();
        for (var i = 0; i < Count; i++)
        {
            // the smaller, the fainter: as if they were farther away
            var near = dice.Unit() * dice.Unit();
            var (size, light) = (float.Lerp(0.05f, 0.15f, near), Color.Hex(dice.Unit() < 0.7f ? "#ffb45c" : "#b06cff").Rgb * float.Lerp(0.18f, 0.6f, near));
            deep.Paint(light, 0, 1).At(dice.Float(-26, 26), dice.Float(-8, -5), dice.Float(-8, 46)).Lathe(5, (size, 0), (0, size * 2));
        }
    }, low: 1, high: 1);
}
