using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>What makes a room worth its detour; every place builds them of its own stone.</summary>
internal static class BonusPieces
{
    private const float Length = 5.6f;

    public static Dictionary<BonusChunkType, List<AssetRef<Template>>> In(RoomTheme theme) => new()
    {
        [BonusChunkType.Altars] = [Piece("Altar", theme, 1, [new(PropModels.Altar, 0, 3.2f, 180, 1.15f, 0.75f)])],
        [BonusChunkType.Treasure] = [Piece("Treasure", theme, 2, [], () => [Chests.Place(0, 3, Chests.Sure)])],
        [BonusChunkType.Skull] =
            [Piece("Skulls", theme, 3, [], () => [Breakables.SkullUrn(-2.6f, 3.4f), Breakables.SkullUrn(2.6f, 3.4f), Breakables.SkullUrn(3.5f, 2.5f)])],
    };

    private static ChunkDesign Piece(string name, RoomTheme theme, int seed, RoomProp[] props, Func<IEnumerable<SceneObject>>? things = null) => new()
    {
        Name = name,
        Theme = theme,
        Seed = 300 + seed,
        Length = Length,
        Props = props,
        Dress = room => room.Brazier(-4.2f, 3.2f).Brazier(4.2f, 3.2f),
        Things = things ?? (() => []),
    };
}
