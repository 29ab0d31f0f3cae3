/*
 * Lays sprites out in grids, one group per picture, at the size given as side. Visit gathers the
 * groups: All reads them from the fields of a class, Of from a sprite storage. Show then fits in
 * the columns that the width allows and takes the picture.
 */
using Quendal.Content;
using Quendal.Core;

namespace Tour;

/// <summary>The town's pictures and the sheets' icons, at the sizes that screens show them in.</summary>
internal sealed class Album : Stop
{
    public override void Visit(Guide guide)
    {
        Show(guide, "pictures", 290, All<Sprite>(typeof(Pictures)).Except([Pictures.Rays, Pictures.Roofs]));
        int[] showcased = [1001005, 1003016, 3012, 3102];
        Show(guide, "showcase", 510, [Pictures.Season, Pictures.DeepPack, Pictures.Still, Pictures.MagicChestFull, .. showcased.Select(SheetIcons.Product)]);
        var chests = All<TownChest>(typeof(TownChest)).SelectMany(chest => chest.Opening.Prepend(chest.Picture));
        Show(guide, "chests", 200, [.. chests, .. Pictures.Gems, .. Pictures.Coins]);
        // "and" binds before "or": this takes 3001 to 3999 and all above 1,000,000, while products
        // takes what is below 3000 or between 4000 and 1,000,000.
        Show(guide, "equipment", 200, Of(SheetIcons.Products, id => id is > 1_000_000 or > 3000 and < 4000));
        Show(guide, "products", 132, Of(SheetIcons.Products, id => id is < 3000 or > 4000 and < 1_000_000));
        Show(guide, "perks", 132, [.. Of(SheetIcons.Perks), .. Of(SheetIcons.Talents), .. Of(SheetIcons.Boosters), .. Of(SheetIcons.Dungeons)]);
        Show(guide, "bonuses", 60, BonusTable.Bonuses.Bonuses.Select(bonus => bonus.Icon!));
        Show(guide, "icons", 96, [.. All<Sprite>(typeof(Icons)), .. Of(SheetIcons.Products, id => id > 1_000_000)]);
    }

    /// <summary>
    /// Without a test all items pass; a sprite shared by several items is shown once.
    /// </summary>
    private static IEnumerable<Sprite> Of(SpriteStorage storage, Func<int, bool>? isShown = null) =>
        storage.GetItems<Sprite>().Where(item => isShown?.Invoke(item.ID) ?? true).Select(item => item.Asset!).Distinct();

    /// <summary>
    /// Reads public fields without an instance, so they must be static. OfType drops nulls and
    /// fields of another type, such as arrays.
    /// </summary>
    private static IEnumerable<T> All<T>(Type holder) => holder.GetFields().Select(field => field.GetValue(null)).OfType<T>();

    private static void Show(Guide guide, string name, float side, IEnumerable<Sprite> pictures)
    {
        const float Width = 2100, Gap = 8;
        guide.Open(() =>
        [
            new Node
            {
                Components = { new Canvas(), Evening() },
                Children =
                {
                    new Node
                    {
                        // Counts a gap with each column: a side of 290 gives 2100 / 298 = 7.04, so
                        // 7 columns.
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
