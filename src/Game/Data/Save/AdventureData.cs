using Quendal.Abilities;
using Quendal.Telemetry;

namespace Quendal.Data;

/// <summary>
/// The run in progress as of its last checkpoint, with the seeds of all its random choices.
/// Making one draws the seeds, even when a saved run is then read into it.
/// </summary>
internal sealed class AdventureData : SaveRecord<AdventureData>
{
    public int Seed = GenerateSeed();
    public int DungeonID;
    public long RoomID;

    /// <summary>0 for a new room; for one that is won, see <see cref="Dungeon.WonRoom"/>.</summary>
    public int WaveID;

    public int Difficulty;

    /// <summary>The hero's health; -1 for full, as in the next two.</summary>
    public float Health;

    public float Armor;
    public float HolyShield;
    public int Experiences;
    public int Level;
    public bool ReviveUsed;
    public bool ExtraReviveForSkullsUsed;
    public bool SecondLifeUsed;
    public List<PowerUpID> PowerUps = [];
    public int PowerUpsRerollUseCount;

    /// <summary>The bag of the run.</summary>
    public List<ProductStack> Inventory = [];

    public int Corruption;
    public int CleanseRerollUseCount;
    public int OpenedCurseSlots;
    public List<int> Curses = [];
    public AnalyticsCounters.Counts AnalyticsCounts = new();
    public int CurseGeneratorSeed = GenerateSeed();
    public int AltarGeneratorSeed = GenerateSeed();
    public int RoomGeneratorSeed = GenerateSeed();

    /// <summary>This and the next four are totals of the run, for quests.</summary>
    public int CountOfCleanseUsed;

    public int CountOfUpgradeAltarUsed;
    public int MaxCountOfCurses;
    public int MaxValueOfCorruption;
    public int CountOfHits;
    public List<AdventureBoosterSaveData> AdventureBoosters = [];

    public static int GenerateSeed() => Dice.Rules.Int(int.MinValue, int.MaxValue);

    /// <summary>A new random seed; both parameters are ignored.</summary>
    public static int GenerateRoomSeed(int seed, int roomIndex) => GenerateSeed();

    protected override void Pass(SaveForm form)
    {
        form.Pass(ref Seed);
        form.Pass(ref DungeonID);
        form.Pass(ref RoomID);
        form.Pass(ref WaveID, from: 46);
        form.Pass(ref Difficulty);
        form.Pass(ref Health);
        form.Pass(ref Experiences);
        form.Pass(ref Level, from: 46);
        form.Pass(ref ReviveUsed);
        form.Pass(ref ExtraReviveForSkullsUsed, from: 34);
        form.Pass(ref SecondLifeUsed);
        form.Pass(ref PowerUps);
        form.Pass(ref Inventory);
        form.Pass(ref Corruption, from: 8);
        form.Pass(ref OpenedCurseSlots, from: 8);
        form.Pass(ref Curses, from: 8);
        form.Pass(ref AnalyticsCounts, from: 9);
        form.Pass(ref CurseGeneratorSeed, from: 11);
        form.Pass(ref AltarGeneratorSeed, from: 12);
        form.Pass(ref RoomGeneratorSeed, from: 13);
        form.Pass(ref CountOfCleanseUsed, from: 17);
        form.Pass(ref CountOfUpgradeAltarUsed, from: 17);
        form.Pass(ref MaxCountOfCurses, from: 17);
        form.Pass(ref MaxValueOfCorruption, from: 17);
        form.Pass(ref CountOfHits, from: 17);
        form.Pass(ref PowerUpsRerollUseCount, from: 19);
        form.Pass(ref CleanseRerollUseCount, from: 20);
        form.Pass(ref Armor, from: 33);
        form.Pass(ref HolyShield, from: 33);
        form.Pass(ref AdventureBoosters, from: 44);
    }
}
