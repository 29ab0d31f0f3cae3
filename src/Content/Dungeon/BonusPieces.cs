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
        [ChallengeRoomType.Fight] = [Challenge("Hold the lamp", EventPlans.Lamp, theme, 1, chunk => Waves.In(chunk, ("near", [wavePack])))],
        [ChallengeRoomType.Traps] = [Challenge("Walk the grate", EventPlans.Grate, theme, 2, _ => [])],
        [ChallengeRoomType.CraftResources] = [Challenge("Quick hands", EventPlans.Hands, theme, 3, Crates)],
    };

    private static IEnumerable<SceneObject> Crates(PlannedChunk chunk) =>
        chunk.Places('q').Select((at, i) => Breakables.MaterialCrate(at.X, at.Y, 180 + i * 23));

    /// <summary>What the hero came for, in the middle of the piece.</summary>
    private static SceneObject Service(Figure figure, float foot) => new()
    {
        Name = figure.Name,
        Position = new Vector3(0, 0, 3.3f),
        Rotation = Turn.ByYaw(180),
        Components = { new Model(figure), new CapsuleCollider { Radius = foot, Height = 2 }, new Obstacle() },
    };

    private static PlannedChunk Piece(string name, RoomTheme theme, int seed, Func<IEnumerable<SceneObject>> things) =>
        new(name, Shrine, theme, 300 + seed) { Things = _ => things() };

    private static MapChunkData Challenge(string name, Plan plan, RoomTheme theme, int seed, Func<PlannedChunk, IEnumerable<SceneObject>> things) =>
        new(new PlannedChunk(name, plan, theme, 400 + seed) { Things = things });
}
