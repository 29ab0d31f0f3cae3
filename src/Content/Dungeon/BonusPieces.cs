using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>What makes a room worth its detour; every place builds them of its own stone.</summary>
internal static class BonusPieces
{
    private const float Length = 5.6f, ChallengeLength = 12;

    public static Dictionary<BonusChunkType, List<AssetRef<Template>>> In(RoomTheme theme, TreasureChestsData? treasure = null) => new()
    {
        [BonusChunkType.Altars] = [Piece("Altar", theme, 1, () => [Altars.Place(3.3f)])],
        [BonusChunkType.Treasure] = [Piece("Treasure", theme, 2, () => [Chests.Place(0, 3, treasure ?? Chests.Sure)])],
        [BonusChunkType.Skull] =
            [Piece("Skulls", theme, 3, () => [Breakables.SkullUrn(-2.6f, 3.4f), Breakables.SkullUrn(2.6f, 3.4f), Breakables.SkullUrn(3.5f, 2.5f)])],
        [BonusChunkType.Healing] = [Piece("Well", theme, 4, () => [Service(PropModels.Well, 0.8f)])],
        [BonusChunkType.CleanseCurse] = [Piece("Cleansing altar", theme, 5, () => [Service(PropModels.CleansingAltar, 0.75f)])],
        [BonusChunkType.Roulette] = [Piece("Roulette", theme, 6, () => [Service(PropModels.Roulette, 0.8f)])],
        [BonusChunkType.Equip] = [Piece("Trainer", theme, 7, () => [Service(PropModels.Trainer, 0.6f)])],
    };

    public static Dictionary<ChallengeRoomType, List<MapChunkData>> Challenges(RoomTheme theme, int wavePack) => new()
    {
        [ChallengeRoomType.Fight] =
            [Challenge("Hold the lamp", theme, 1, [new(PropModels.LampPost, 0, 6, 180, 1, 0.4f)], () => Waves.In(1, 10, ("near", [wavePack])))],
        [ChallengeRoomType.Traps] = [Challenge("Walk the grate", theme, 2, [], Crates)],
        [ChallengeRoomType.CraftResources] = [Challenge("Quick hands", theme, 3, [], Crates)],
    };

    private static IEnumerable<SceneObject> Crates() =>
        Enumerable.Range(0, 10).Select(i => Breakables.MaterialCrate((i % 2 == 0 ? -1 : 1) * (1.6f + i % 3), 1.5f + i * 0.95f, 180 + i * 23));

    /// <summary>What the hero came for, in the middle of the piece.</summary>
    private static SceneObject Service(Figure figure, float foot) => new()
    {
        Name = figure.Name,
        Position = new Vector3(0, 0, 3.3f),
        Rotation = Turn.ByYaw(180),
        Components = { new Model(figure), new CapsuleCollider { Radius = foot, Height = 2 }, new Obstacle() },
    };

    private static ChunkDesign Piece(string name, RoomTheme theme, int seed, Func<IEnumerable<SceneObject>> things) => new()
    {
        Name = name,
        Theme = theme,
        Seed = 300 + seed,
        Length = Length,
        Dress = room => room.Brazier(-4.2f, 3.2f).Brazier(4.2f, 3.2f),
        Things = things,
    };

    private static MapChunkData Challenge(string name, RoomTheme theme, int seed, RoomProp[] props, Func<IEnumerable<SceneObject>> things) =>
        new(new ChunkDesign { Name = name, Theme = theme, Seed = 400 + seed, Length = ChallengeLength, Props = props, Things = things });
}
