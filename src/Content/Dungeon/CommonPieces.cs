using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>Beginnings and ends that all places share, in their own stone.</summary>
internal static class CommonPieces
{
    /// <summary>Just past the start's own cells: the hero begins on the ground that he fights on.</summary>
    private const float HeroZ = 3.8f;

    private const string Neck = "###.....###\n###.....###";

    /// <summary>Makes a place from its grounds, as often as wanted: all share the other pieces.</summary>
    public static Func<List<AssetRef<Template>>, DungeonEnvironmentData> Place(
        EnvironmentType type, RoomTheme theme, int challengePack, TreasureChestsData? treasure = null)
    {
        List<AssetRef<Template>> starts = [Start(theme, 0), Start(theme, 1), Start(theme, 2, () => Altars.FirstChoice(HeroZ))];
        List<AssetRef<Template>> oneDoor = [End(theme, RoomEnd.OneDoor)], twoDoors = [End(theme, RoomEnd.TwoDoors)];
        var (bonus, challenges) = (BonusPieces.In(theme, treasure), BonusPieces.Challenges(theme, challengePack));
        return grounds => new DungeonEnvironmentData
        {
            Type = type,
            Lighting = RoomLight.Of(theme),
            Frequency = 30,
            Chunks = new EnvironmentChunks
            {
                StartChunks = starts,
                MainChunks = grounds,
                BonusChunks = bonus,
                ChallengeChunks = challenges,
                OneDoorChunks = oneDoor,
                TwoDoorsChunks = twoDoors,
                BossDoorChunks = oneDoor,
            },
        };
    }

    private static PlannedChunk Start(RoomTheme theme, int number, Func<SceneObject>? more = null) =>
        new($"Start {number}", new Plan(Neck, near: RoomEnd.Closed), theme, 100 + number)
        {
            Things = _ =>
            [
                new SceneObject { Name = "Hero's place", Tag = Tags.Spawnpoint, Position = new Vector3(0, 0, HeroZ) },
                .. more is null ? [] : new[] { more() },
            ],
        };

    private static PlannedChunk End(RoomTheme theme, RoomEnd doors) =>
        new(doors == RoomEnd.TwoDoors ? "Two doors" : "One door", new Plan(Neck, far: doors), theme, 200 + (int)doors)
        {
            Things = chunk => Doors.In(doors, chunk.Length),
        };
}
