using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>Forest, mine and castle: the same four grounds to fight on and an arena, each in its own stone and with its own creatures.</summary>
internal static class CampaignPlaces
{
    private const float Length = 12;

    /// <summary>Of each ground the last digits of its packs, for the first half of a dungeon and for the second.</summary>
    private static readonly (int[] Near, int[] Deep)[] Packs = [([2, 1], [4, 3]), ([3, 8], [7, 6]), ([5, 1], [5, 4]), ([6, 2], [7, 2])];

    public static DungeonEnvironmentData Forest { get; } = Make(EnvironmentType.Forest, RoomThemes.Forest, family: 1, Veins.WoodPlace, 42);

    public static DungeonEnvironmentData Mine { get; } = Make(EnvironmentType.Mine, RoomThemes.Mine, family: 2, Veins.OrePlace, 43, 44);

    public static DungeonEnvironmentData Castle { get; } = Make(EnvironmentType.Castle, RoomThemes.Castle, family: 3, Veins.OrePlace, 45, 46);

    private static DungeonEnvironmentData Make(
        EnvironmentType type, RoomTheme theme, int family, Func<float, float, SceneObject> vein, params int[] bosses) => new()
        {
            Type = type,
            Lighting = RoomLight.Of(theme),
            Frequency = 30,
            Chunks = new EnvironmentChunks
            {
                StartChunks = CommonPieces.Starts(theme),
                MainChunks = [.. Enumerable.Range(0, Packs.Length).Select(number => Ground(theme, number, family, vein)), Arena(theme, bosses)],
                BonusChunks = BonusPieces.In(theme),
                ChallengeChunks = BonusPieces.Challenges(theme, 70 + family),
                OneDoorChunks = CommonPieces.Ends(theme, RoomEnd.OneDoor),
                TwoDoorsChunks = CommonPieces.Ends(theme, RoomEnd.TwoDoors),
                BossDoorChunks = CommonPieces.Ends(theme, RoomEnd.OneDoor, boss: true),
            },
        };

    private static ChunkDesign Ground(RoomTheme theme, int number, int family, Func<float, float, SceneObject> vein)
    {
        Vector2[] pillars = number switch
        {
            0 => [],
            1 => [new(-2.4f, 4), new(2.4f, 4), new(-2.4f, 8), new(2.4f, 8)],
            2 => [new(0, 6)],
            _ => [new(-2.8f, 6), new(2.8f, 6)],
        };
        return new ChunkDesign
        {
            Name = $"Ground {number}",
            Theme = theme,
            Seed = 20 + number,
            Length = Length,
            Fences = number == 2 ? [new Fence(9.6f, 0, 4)] : [],
            Blocks = pillars,
            Dress = room =>
            {
                foreach (var pillar in pillars)
                    room.Pillar(pillar.X, pillar.Y, 1.9f);
            },
            Things = () =>
            [
                .. Waves.In(1, 10, ("near", Ids(Packs[number].Near)), ("deep", Ids(Packs[number].Deep))),
                vein(number % 2 == 0 ? -3.9f : 3.9f, 8.4f), Chests.Place(number % 2 == 0 ? 3.7f : -3.7f, 8.6f, Chests.Anywhere),
                Breakables.Crate(4.1f, 2 + number, 165), Breakables.Crate(4.05f, 3 + number, 200, 0.9f), Breakables.Barrel(-4.2f, 5 - number),
            ],
        };

        int[] Ids(int[] packs) => [.. packs.Select(pack => 10 * family + pack)];
    }

    private static ChunkDesign Arena(RoomTheme theme, int[] bosses) => new()
    {
        Name = "Arena",
        Theme = theme,
        Seed = 29,
        Length = Length,
        Dress = room => room.Brazier(-4.2f, 3).Brazier(4.2f, 3).Brazier(-4.2f, 9).Brazier(4.2f, 9),
        Things = () => Waves.Boss(1, 10, bosses),
    };
}
