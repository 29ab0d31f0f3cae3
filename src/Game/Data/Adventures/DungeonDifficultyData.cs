namespace Quendal.Data;

internal class DungeonDifficultyData
{
    /// <summary>Names the room graph in "MapLayouts".</summary>
    public string MapLayout { get; set; } = "";

    /// <summary>The index of the last room: a run that has reached it is finished.</summary>
    public int Rooms { get; set; }

    public int Waves { get; set; }

    /// <summary>The recommended account level.</summary>
    public int RecomendedLevel { get; set; }

    /// <summary>Creatures grow from this level in the first room to <see cref="LevelMax"/> in the last.</summary>
    public int LevelMin { get; set; }

    public int LevelMax { get; set; }

    /// <summary>A factor on whatever harms the hero there, by which each dungeon costs more than the one before it.</summary>
    public float Danger { get; set; } = 1;

    /// <summary>The same for the first fight of a run.</summary>
    public float FirstDanger { get; set; } = 1;

    public int ImageID { get; set; }
    public float CorruptedDamageReduction { get; set; }
    public float MagicFind { get; set; }

    /// <summary>In percent, like the next two.</summary>
    public float MinionSpawnChance { get; set; }

    public float EliteSpawnChance { get; set; }
    public float GoblinSpawnChance { get; set; }
    public float XPMultiplier { get; set; }
    public float InsigniaMultiplier { get; set; }
    public float SoulShardMultiplier { get; set; }
    public int BoosterID0 { get; set; }
    public int BoosterLevel0 { get; set; }
    public int BoosterID1 { get; set; }
    public int BoosterLevel1 { get; set; }
    public int BoosterID2 { get; set; }
    public int BoosterLevel2 { get; set; }
    public List<CurseListItemData>? CursesList { get; set; }
    public List<PowerupListItemData>? PowerupsList { get; set; }

    /// <summary>The boosters that a run on this difficulty starts with.</summary>
    public List<AdventureBoosterSaveData> GetBoosters()
    {
        (int ID, int Level)[] slots = [(BoosterID0, BoosterLevel0), (BoosterID1, BoosterLevel1), (BoosterID2, BoosterLevel2)];
        return [.. slots.Where(slot => slot.ID >= 0).Select(slot => new AdventureBoosterSaveData { BoosterID = slot.ID, BoosterLevel = slot.Level })];
    }

    public bool CurseListContains(CurseData? curse) => Find(curse) is not null;

    /// <summary>What the list does not mention is available; the first entry of a curse decides.</summary>
    public bool IsAvailableCurse(CurseData? curse) => Find(curse)?.Available ?? true;

    public bool IsAvailablePowerup(int powerupID, int level) => Find(powerupID, level)?.Available ?? true;

    private CurseListItemData? Find(CurseData? curse) => curse is null ? null : CursesList?.Find(entry => entry.CurseID == curse.ID);

    private PowerupListItemData? Find(int powerupID, int level) => PowerupsList?.Find(entry => entry.PowerupID == powerupID && entry.Level == level);
}

internal sealed class CurseListItemData
{
    public int CurseID { get; set; }
    public bool Available { get; set; }
}

internal sealed class PowerupListItemData
{
    public int PowerupID { get; set; }
    public int Level { get; set; }
    public bool Available { get; set; }
}
