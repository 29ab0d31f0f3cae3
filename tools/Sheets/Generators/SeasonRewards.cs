/*
 * Lays out one row for each of the 30 levels of each track; Rows walks the tracks in turn, and Row
 * picks the free, advert and paid reward by level, the track deciding only the last paid one.
 */
namespace Quendal.Sheets;

/// <summary>Three reward tracks of the season pass. They differ in the last reward: the hidden skin of one hero each.</summary>
internal static class SeasonRewards
{
    private const int Tracks = 3, Levels = 30, HeroCoupon = 8, SmallChest = 1100;

    private static readonly (int Product, int Count)[] InTurn = [(32, 120), (12, 10), (13, 8), (1000, 2)];

    public static IEnumerable<SheetRow> Rows() =>
        from track in Enumerable.Range(1, Tracks)
        from level in Enumerable.Range(1, Levels)
        select Row(track, level);

    private static SheetRow Row(int track, int level)
    {
        // The turn counts chest levels too, so their product is passed over: level 5 would bring
        // 32, and level 6 goes on with 12. Level 30 is also a multiple of five, so its case must
        // stand before the chests.
        var (product, count) = InTurn[(level - 1) % InTurn.Length];
        ((int Product, int Count) free, (int Product, int Count) advert, (int Product, int Count) paid) = level switch
        {
            Levels => ((HeroCoupon, 50), (SmallChest + 3, 1), (HiddenSkin(track), 1)),
            _ when level % 5 == 0 => ((SmallChest, 1), (SmallChest + 1, 1), (SmallChest + 2, 1)),
            _ => ((product, count), (product, 2 * count), (product, 4 * count)),
        };
        // Rows count from 0: level 30 has index 29.
        return new(track, level - 1)
        {
            Note = $"hidden skin of hero {track}",
            Cells =
            [
                ("RequiredPoints", 130),
                ("FreeProductID", free.Product), ("FreeCount", free.Count), ("FreeRarity", "Common"),
                ("AdProductID", advert.Product), ("AdCount", advert.Count), ("AdRarity", "Common"),
                ("IAPProductID", paid.Product), ("IAPCount", paid.Count), ("IAPRarity", "Common"),
                ("SkipPrice", 30),
            ],
        };
    }

    /// <summary>
    /// Hero 1 gets 3103, hero 3 gets 3303.
    /// </summary>
    private static int HiddenSkin(int hero) => 3003 + 100 * hero;
}
