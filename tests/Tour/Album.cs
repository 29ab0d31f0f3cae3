/*
 * Lays sprites out in a grid on a plain backdrop and takes one picture per group. Large and Chests
 * gather most sprites by reflection, so a new public static field turns up without a change here.
 */
using Quendal.Content;

namespace Tour;

/// <summary>The town's pictures and the sheets' icons, at the sizes that screens show them in.</summary>
internal sealed class Album : Stop
{
    public override void Visit(Guide guide)
    {
        Show(guide, "pictures", 290, Large());
        Show(guide, "chests", 200, [.. Chests(), .. Pictures.Gems, .. Pictures.Coins]);
    }

    /// <summary>
    /// GetValue(null) works for static fields; an instance field in Pictures would make it throw.
    /// </summary>
    private static IEnumerable<Sprite> Large() =>
        typeof(Pictures).GetFields().Select(field => field.GetValue(null)).OfType<Sprite>().Except([Pictures.Rays, Pictures.Roofs]);

    private static IEnumerable<Sprite> Chests() => typeof(TownChest).GetFields().Select(field => field.GetValue(null)).OfType<TownChest>()
        .SelectMany(chest => chest.Opening.Prepend(chest.Picture));

    private static void Show(Guide guide, string name, float side, IEnumerable<Sprite> pictures)
    {
        const float Width = 2100, Gap = 8;
        guide.Open(() =>
        [
            new Node
            {
                Components = { new Canvas(), Kit.Layer(null, ("#4a3a6c", "#2c2048")) },
                Children =
                {
                    new Node
                    {
                        // As many whole columns as fit: 2100 / 298 gives 7 for the large pictures,
                        // and 2100 / 208 gives 10 for the chests.
                        Components = { new GridLayout { Columns = (int)(Width / (side + Gap)), Gap = Gap } },
                        Children = { pictures.Select(picture => Kit.Icon(picture, side)) },
                    }.Sized(Width, 1180).At(Anchor.Center),
                },
            },
        ]);
        guide.Run(0.1f);
        guide.Picture(name, 1600, 900);
    }
}
