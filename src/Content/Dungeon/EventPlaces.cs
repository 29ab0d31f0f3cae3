using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>Where the challenge dungeons lie.</summary>
internal static class EventPlaces
{
    private const int TokenPack = 103;

    public static List<DungeonEnvironmentData> All { get; } = [Vault(), LongNight(), .. ProvingGrounds];

    private static DungeonEnvironmentData Vault() => new CommonPieces(EnvironmentType.GoblinVault, CastlePalette.Hoard, Chests.Hoard).With(
    [
        new PlannedChunk("Vault", EventPlans.Vault, CastlePalette.Hoard, 41) { Things = chunk => Waves.In(chunk, new WaveGroup("61", [61])) },
        new PlannedChunk("Hoard", EventPlans.Hoard, CastlePalette.Hoard, 42) { Things = chunk => Waves.In(chunk, new WaveGroup("62", [62])) },
        new PlannedChunk("Counting room", EventPlans.Counting, CastlePalette.Hoard, 43) { Things = chunk => Waves.In(chunk, new WaveGroup("61", [61])) },
    ]);

    /// <summary>A chest stands before the clearing, which is another one each night.</summary>
    private static DungeonEnvironmentData LongNight()
    {
        var palette = ForestPalette.LongNight;
        var place = new CommonPieces(EnvironmentType.WavesEvent, palette, Chests.Watch, wayToDoor: CommonPieces.ShortNeck).With([]);
        return place with { Chunks = place.Chunks with { MainChunks = [[.. Night.All.Select(night => (AssetRef<Template>)night.Ground(palette))]] } };
    }

    /// <summary>The guild sets its trials up wherever there is room: its map leaves the place of each to chance.</summary>
    private static IEnumerable<DungeonEnvironmentData> ProvingGrounds =>
        new Palette[] { CastlePalette.ProvingFloor, ForestPalette.OldRoad, MinePalette.NearWorkings }.Select(ProvingFloor);

    /// <summary>Its map names the four activities in turn: drawn by chance, three of them would be fights.</summary>
    private static DungeonEnvironmentData ProvingFloor(Palette palette)
    {
        var pieces = new CommonPieces(EnvironmentType.Challenges, palette, rewardPack: TokenPack);
        var lamp = pieces.Challenges[ChallengeRoomType.Fight][0].Chunk;
        var grate = pieces.Challenges[ChallengeRoomType.Traps][0].Chunk;
        return pieces.With([lamp], [lamp, grate, pieces.Activities.Blades, pieces.Activities.Finale]) with { AvailableAsRandomEnvironment = true };
    }
}
