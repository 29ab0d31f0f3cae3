using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>What makes a room worth its detour; every place builds them of its own stone.</summary>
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
        [BonusChunkType.Altars] = [Piece("Altar", palette, 1, () => [Altars.Place(3.3f)])],
        [BonusChunkType.Treasure] = [Piece("Treasure", palette, 2, () => [Chests.Place(0, 3, treasure ?? Chests.Sure)])],
        [BonusChunkType.Skull] =
            [Piece("Skulls", palette, 3, () => [Breakables.SkullUrn(-1.3f, 2.8f), Breakables.SkullUrn(0, 4), Breakables.SkullUrn(1.3f, 2.8f)])],
        [BonusChunkType.Healing] = [Piece("Well", palette, 4, () => [Service(PropModels.Well, 0.8f)])],
        [BonusChunkType.CleanseCurse] = [Piece("Cleansing altar", palette, 5, () => [Service(PropModels.CleansingAltar, 0.75f)])],
        [BonusChunkType.Roulette] = [Piece("Roulette", palette, 6, () => [Service(PropModels.Roulette, 0.8f)])],
        [BonusChunkType.Equip] = [Piece("Trainer", palette, 7, () => [Service(PropModels.Trainer, 0.6f)])],
    };

    /// <summary>What the hero came for, in the middle of the piece.</summary>
    private static SceneObject Service(Figure figure, float foot) => new()
    {
        Name = figure.Name,
        Position = new Vector3(0, 0, 3.3f),
        Rotation = Turn.ByYaw(180),
        Components = { new Model(figure), new CapsuleCollider { Radius = foot, Height = 2 }, new Obstacle() },
    };

    private static PlannedChunk Piece(string name, Palette palette, int seed, Func<IEnumerable<SceneObject>> things) =>
        new(name, Shrine, palette, 300 + seed) { Things = _ => things() };
}
