using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>Where the challenge dungeons lie: each has one ground of its own, the rest is borrowed.</summary>
internal static class EventPlaces
{
    private const float Length = 12;

    public static List<DungeonEnvironmentData> All { get; } =
    [
        Make(EnvironmentType.GoblinVault, RoomThemes.Vault, new ChunkDesign
        {
            Name = "Vault",
            Theme = RoomThemes.Vault,
            Seed = 41,
            Length = Length,
            Things = () => [.. Waves.In(1, 10, ("61", [61]), ("62", [62])), Chests.Place(0, 9.4f, Chests.Anywhere)],
        }, Chests.Hoard),
        Make(EnvironmentType.WavesEvent, RoomThemes.Forest, new ChunkDesign
        {
            Name = "Long night",
            Theme = RoomThemes.Forest,
            Seed = 42,
            Length = Length + 4,
            Props = [new(PropModels.LampPost, 0, 8, 180, 1.1f, 0.4f)],
            Dress = room => room.Brazier(-4.2f, 4).Brazier(4.2f, 4).Brazier(-4.2f, 12).Brazier(4.2f, 12),
            Things = () =>
            [
                .. Waves.Long(1, 14, 40, "71", 71, 74, 72, 75, 73, 76, 71, 74, 72, 75, 73, 76),
                .. Waves.In(1, 14, ("74", [74])),
            ],
        }),
        Make(EnvironmentType.Challenges, RoomThemes.Castle, new ChunkDesign
        {
            Name = "Proving floor",
            Theme = RoomThemes.Castle,
            Seed = 43,
            Length = Length,
            Things = () => Waves.In(1, 10, ("near", [73])),
        }),
    ];

    private static DungeonEnvironmentData Make(EnvironmentType type, RoomTheme theme, ChunkDesign ground, TreasureChestsData? treasure = null) => new()
    {
        Type = type,
        Lighting = RoomLight.Of(theme),
        Frequency = 30,
        Chunks = new EnvironmentChunks
        {
            StartChunks = CommonPieces.Starts(theme),
            MainChunks = [ground],
            BonusChunks = BonusPieces.In(theme, treasure),
            ChallengeChunks = BonusPieces.Challenges(theme, 73),
            OneDoorChunks = CommonPieces.Ends(theme, RoomEnd.OneDoor),
            TwoDoorsChunks = CommonPieces.Ends(theme, RoomEnd.TwoDoors),
            BossDoorChunks = CommonPieces.Ends(theme, RoomEnd.OneDoor, boss: true),
        },
    };
}
