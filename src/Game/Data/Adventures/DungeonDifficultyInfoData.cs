namespace Quendal.Data;

/// <summary>A level of difficulty as the difficulty screen lists it, whatever the dungeon.</summary>
internal sealed class DungeonDifficultyInfoData
{
    public GameDifficulty Difficulty { get; set; }
    public int RequiredLevel { get; set; }
    public bool ReadyToProduction { get; set; }

    public string Name => $"difficulty/{Difficulty.ToString().ToLowerInvariant()}_title";
    public string Description => $"difficulty/{Difficulty.ToString().ToLowerInvariant()}_description";
    public int IconID => (int)Difficulty;
    public int ThumbnailID => (int)Difficulty + 100;
}
