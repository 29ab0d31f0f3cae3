using Quendal.Data;

namespace Quendal.Dungeon;

// unfinished
/// <summary>All dungeons, which one is chosen and how far the player got in each.</summary>
internal sealed class DungeonService(List<DungeonData> dungeons)
{
    /// <summary>Kept here to be saved.</summary>
    public float AddaptiveDifficultyRatio { get; set; }

    public DungeonData? GetDungeon(int id) => dungeons.Find(dungeon => dungeon.ID == id);
}
