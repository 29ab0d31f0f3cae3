using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>The first dungeon: cellars under the town's gate, where one learns to walk, to strike and to wait for a boss's blow.</summary>
internal static class OldGate
{
    private const float Length = 12;

    public static DungeonEnvironmentData Environment { get; } = new()
    {
        Type = EnvironmentType.Tutorial,
        Lighting = RoomLight.Of(RoomThemes.Gate),
        Frequency = 30,
        Chunks = new EnvironmentChunks
        {
            StartChunks = CommonPieces.Starts(RoomThemes.Gate),
            MainChunks = [Barricade(), Store(), Cells(), Arena()],
            BonusChunks = BonusPieces.In(RoomThemes.Gate),
            ChallengeChunks = BonusPieces.Challenges(RoomThemes.Gate, 71),
            OneDoorChunks = CommonPieces.Ends(RoomThemes.Gate, RoomEnd.OneDoor),
            TwoDoorsChunks = CommonPieces.Ends(RoomThemes.Gate, RoomEnd.TwoDoors),
            BossDoorChunks = CommonPieces.Ends(RoomThemes.Gate, RoomEnd.OneDoor, boss: true),
        },
    };

    /// <summary>A crate bars the only way on: whoever comes to the first altar has broken it, and has the skulls that the altar takes.</summary>
    private static ChunkDesign Barricade() => new()
    {
        Name = "Barricade",
        Theme = RoomThemes.Gate,
        Seed = 11,
        Length = Length,
        Fences = [new Fence(10.4f, 0)],
        Things = () =>
        [
            .. Waves.In(1, 8.5f, ("near", [51, 52])),
            Breakables.TutorialCrate(0, 10.2f), Breakables.Barrel(-4.2f, 2), Breakables.Barrel(-4.1f, 2.9f, 150, 0.9f), Breakables.Crate(4.1f, 5, 165),
        ],
    };

    private static ChunkDesign Store() => new()
    {
        Name = "Store",
        Theme = RoomThemes.Gate,
        Seed = 12,
        Length = Length,
        Props = [new(PropModels.Crate, -4.1f, 8.6f, 190, 1.1f, 0.45f), new(PropModels.Crate, -4.1f, 8.6f, 150, 0.8f, 0, 0.8f)],
        Things = () =>
        [
            .. Waves.In(1, 10, ("near", [52, 53])), Altars.FirstLesson(),
            Breakables.Crate(4.1f, 3, 165), Breakables.Crate(4.05f, 4, 200, 0.9f), Breakables.Barrel(4.2f, 8), Breakables.Barrel(-4.2f, 2),
        ],
    };

    private static ChunkDesign Cells() => new()
    {
        Name = "Cells",
        Theme = RoomThemes.Gate,
        Seed = 13,
        Length = Length,
        Dress = room => room.Pillar(-2.4f, 6, 1.9f).Pillar(2.4f, 6, 1.9f).Bone(-3.4f, 3, 40),
        Blocks = [new(-2.4f, 6), new(2.4f, 6)],
        Things = () => [.. Waves.In(1, 10, ("near", [53, 53])), Breakables.Barrel(-4.1f, 9.2f), Breakables.Crate(4.1f, 2, 170)],
    };

    private static ChunkDesign Arena() => new()
    {
        Name = "Arena",
        Theme = RoomThemes.Gate,
        Seed = 14,
        Length = Length,
        Dress = room => room.Brazier(-4.2f, 3).Brazier(4.2f, 3).Brazier(-4.2f, 9).Brazier(4.2f, 9),
        Things = () => Waves.Boss(1, 10, 41),
    };
}
