using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>The pieces of bonus rooms; every place builds them in its own stone.</summary>
internal static class BonusPieces
{
    private static readonly Plan
        Shrine = new("""
            ###.....###
            ##...S...##
            ##...S...##
            ###.....###
            """),
        Islet = new("""
            ###.....###
            #~~..S..~~#
            #~~..S..~~#
            ###.....###
            """);

    /// <param name="isIslet">Between two waters, for rooms whose map asks for it. Maps choose among their altars by position.</param>
    /// <param name="hasRelics">Whether one in a few altars is a forgotten one.</param>
    public static Dictionary<BonusChunkType, List<AssetRef<Template>>> In(
        Palette palette, TreasureChestsData? treasure, bool isIslet = false, bool hasRelics = false)
    {
        const int relicOneIn = 6;
        AssetRef<Template> altar = Piece("Altar", 1, () => [Shrines.Altar()]);
        return new()
        {
            [BonusChunkType.Altars] = isIslet ? [altar, Piece("Grindstone", 8, Grindstone)]
                : hasRelics ? [.. Enumerable.Repeat(altar, relicOneIn - 1), Piece("Relic altar", 9, () => [Shrines.RelicAltar()])]
                : [altar],
            [BonusChunkType.Treasure] = [Piece("Treasure", 2, () => [Chests.Place(0, 3, treasure ?? Chests.Sure)])],
            [BonusChunkType.Skull] =
                [Piece("Skulls", 3, () => [Breakables.SkullUrn(-1.3f, 2.8f), Breakables.SkullUrn(0, 4), Breakables.SkullUrn(1.3f, 2.8f)])],
            [BonusChunkType.Healing] = [Piece("Well", 4, () => [Shrines.Well()])],
            [BonusChunkType.CleanseCurse] = [Piece("Cleansing altar", 5, () => [Shrines.CleansingAltar(isSpring: isIslet)])],
            [BonusChunkType.Roulette] = [Piece("Roulette", 6, () => [Shrines.Roulette()])],
            [BonusChunkType.Equip] = [Piece("Trainer", 7, () => [Shrines.Trainer()])],
        };

        static IEnumerable<SceneObject> Grindstone() => [Shrines.WeaponAltar(), Breakables.SkullUrn(-2.2f, 2.4f), Breakables.SkullUrn(2.2f, 2.4f)];

        PlannedChunk Piece(string name, int seed, Func<IEnumerable<SceneObject>> things) =>
            new(name, isIslet ? Islet : Shrine, palette, (isIslet ? 310 : 300) + seed) { Things = _ => things() };
    }
}
