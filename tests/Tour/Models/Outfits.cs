/*
 * Dresses three heroes from racks of outfits and hands the figures to Gallery.Show, which lays
 * them out and takes the picture. Visit takes a front picture per rack and hero, then one from
 * above with the rack on all three heroes, so six racks make 24 pictures. Fit isn't asked for, so
 * figures in a picture keep their proportions to one another.
 */
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using static Quendal.Data.ItemRarity;

namespace Tour;

/// <summary>The three heroes in everything that can be worn, as one meets them and as the camera of a run sees them.</summary>
internal sealed class Outfits : Stop
{
    /// <summary>
    /// Unnamed arguments are helmet, armor, boots and amulet, in that order; null leaves a place
    /// unset. In jewels the rings go round by threes: the fourth jewel, 44, is back at rings 17 and
    /// 30.
    /// </summary>
    private static readonly (string Name, Outfit[] Outfits)[] Racks =
    [
        ("hats", [.. ((int[])[11, 12, 13, 24, 29, 35, 40, 32]).Select(hat => new Outfit(Helmet: Piece(hat)))]),
        ("coats", [.. ((int[])[8, 9, 10, 23, 28, 34, 39]).Select(coat => new Outfit(Armor: Piece(coat)))]),
        ("shoes", [.. ((int[])[14, 15, 16, 25, 41]).Select(shoes => new Outfit(Boots: Piece(shoes)))]),
        ("jewels", [.. ((int[])[20, 21, 22, 44, 26, 37, 43]).Select((jewel, i) =>
            new Outfit(Amulet: Piece(jewel), RingLeft: Piece(17 + i % 3), RingRight: Piece(new[] { 30, 33, 36 }[i % 3])))]),
        ("rarities", [.. ((ItemRarity[])[Common, Uncommon, Rare, Epic, Legendary, Mythical]).Select(rarity =>
            new Outfit(Piece(13, rarity), Piece(10, rarity), Piece(16, rarity), Piece(22, rarity)))]),
        ("sets",
        [
            new(Piece(24), Piece(23), Piece(25), Piece(26)), new(Piece(29), Piece(28), RingLeft: Piece(30)), new(Piece(35), Piece(34), null, Piece(37)),
            new(Piece(40), Piece(39), Piece(41)), new(Piece(13, Common), Piece(9, Common), Piece(16, Common)),
            new(Piece(13, Epic), Piece(9, Epic), Piece(16, Epic)), new(Piece(11, Rare), Piece(10, Legendary), Piece(15, Rare)),
            new(Piece(12, Common), Piece(8, Common), Piece(14, Common)),
        ]),
    ];

    public override void Visit(Guide guide)
    {
        HeroModel[] heroes = [HeroModels.Lamplighter, HeroModels.Delver, HeroModels.Bellringer];
        foreach (var (name, outfits) in Racks)
        {
            foreach (var hero in heroes)
                Gallery.Show(guide, $"{name}-{hero.Name.ToLowerInvariant()}", [.. outfits.Select(hero.In)], Gallery.Front);
            Gallery.Show(guide, $"{name}-above", [.. heroes.SelectMany(hero => outfits.Select(hero.In))], Gallery.Above);
        }
    }

    /// <summary>
    /// Racks that name no rarity stay at one, so their outfits differ by model alone.
    /// </summary>
    private static WornPiece Piece(int model, ItemRarity rarity = Uncommon) => new(model, rarity);
}
