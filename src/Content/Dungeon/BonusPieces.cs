using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>The pieces of bonus rooms; every place builds them in its own stone.</summary>
internal static class BonusPieces
{
    private static readonly Plan Shrine = new("""
        ###.....###
        ##...S...##
        ##...S...##
        ###.....###
        """);

    public static Dictionary<BonusChunkType, List<AssetRef<Template>>> In(Palette palette, TreasureChestsData? treasure = null) => new()
    {
        [BonusChunkType.Altars] = [Piece("Altar", palette, 1, () => [Shrines.Altar()])],
        [BonusChunkType.Treasure] = [Piece("Treasure", palette, 2, () => [Chests.Place(0, 3, treasure ?? Chests.Sure)])],
        [BonusChunkType.Skull] =
            [Piece("Skulls", palette, 3, () => [Breakables.SkullUrn(-1.3f, 2.8f), Breakables.SkullUrn(0, 4), Breakables.SkullUrn(1.3f, 2.8f)])],
        [BonusChunkType.Healing] = [Piece("Well", palette, 4, () => [Shrines.Well()])],
        [BonusChunkType.CleanseCurse] = [Piece("Cleansing altar", palette, 5, () => [Shrines.CleansingAltar()])],
        [BonusChunkType.Roulette] = [Piece("Roulette", palette, 6, () => [Shrines.Roulette()])],
        [BonusChunkType.Equip] = [Piece("Trainer", palette, 7, () => [Shrines.Trainer()])],
    };

    private static PlannedChunk Piece(string name, Palette palette, int seed, Func<IEnumerable<SceneObject>> things) =>
        new(name, Shrine, palette, 300 + seed) { Things = _ => things() };
}
