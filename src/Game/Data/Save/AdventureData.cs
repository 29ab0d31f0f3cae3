using Quendal.Abilities;
using Quendal.Telemetry;

namespace Quendal.Data;

/// <summary>
/// The run in progress as of its last checkpoint, with the seeds of all its random choices.
/// Making one draws the seeds, even when a saved run is then read into it.
/// </summary>
internal sealed class AdventureData : ISaveBlock<AdventureData>
{
    public int Seed { get; set; } = GenerateSeed();
    public int DungeonID { get; set; }
    public long RoomID { get; set; }

    /// <summary>0 once the room is cleared.</summary>
    public int WaveID { get; set; }

    public int Difficulty { get; set; }

    /// <summary>The hero's health; -1 for full, as in the next two.</summary>
    public float Health { get; set; }

    public float Armor { get; set; }
    public float HolyShield { get; set; }
    public int Experiences { get; set; }
    public int Level { get; set; }
    public bool ReviveUsed { get; set; }
    public bool ExtraReviveForSkullsUsed { get; set; }
    public bool SecondLifeUsed { get; set; }
    public List<PowerUpID> PowerUps { get; set; } = [];
    public int PowerUpsRerollUseCount { get; set; }

    /// <summary>The bag of the run. Levels are not saved: what a run drops has none.</summary>
    public List<ProductStack> Inventory { get; set; } = [];

    public int Corruption { get; set; }
    public int CleanseRerollUseCount { get; set; }
    public int OpenedCurseSlots { get; set; }
    public List<int> Curses { get; set; } = [];
    public AnalyticsCounters.Counts AnalyticsCounts { get; set; } = new();
    public int CurseGeneratorSeed { get; set; } = GenerateSeed();
    public int AltarGeneratorSeed { get; set; } = GenerateSeed();
    public int RoomGeneratorSeed { get; set; } = GenerateSeed();

    /// <summary>This and the next four are totals of the run, for quests.</summary>
    public int CountOfCleanseUsed { get; set; }

    public int CountOfUpgradeAltarUsed { get; set; }
    public int MaxCountOfCurses { get; set; }
    public int MaxValueOfCorruption { get; set; }
    public int CountOfHits { get; set; }
    public List<AdventureBoosterSaveData> AdventureBoosters { get; set; } = [];

    public static int GenerateSeed() => Dice.Rules.Int(int.MinValue, int.MaxValue);

    /// <summary>A new random seed; both parameters are ignored.</summary>
    public static int GenerateRoomSeed(int seed, int roomIndex) => GenerateSeed();

    public void BinaryWrite(BinaryWriter writer)
    {
        writer.Write(Seed);
        writer.Write(DungeonID);
        writer.Write(RoomID);
        writer.Write(WaveID);
        writer.Write(Difficulty);
        writer.Write(Health);
        writer.Write(Experiences);
        writer.Write(Level);
        writer.Write(ReviveUsed);
        writer.Write(ExtraReviveForSkullsUsed);
        writer.Write(SecondLifeUsed);
        writer.WriteList(PowerUps, powerUp =>
        {
            writer.Write(powerUp.ID);
            writer.Write(powerUp.Level);
        });
        writer.WriteList(Inventory, stack =>
        {
            writer.Write(stack.ProductID);
            writer.Write(stack.Count);
            writer.Write((int)stack.Rarity);
        });
        writer.Write(Corruption);
        writer.Write(OpenedCurseSlots);
        writer.WriteList(Curses, writer.Write);
        AnalyticsCounts.BinaryWrite(writer);
        writer.Write(CurseGeneratorSeed);
        writer.Write(AltarGeneratorSeed);
        writer.Write(RoomGeneratorSeed);
        writer.Write(CountOfCleanseUsed);
        writer.Write(CountOfUpgradeAltarUsed);
        writer.Write(MaxCountOfCurses);
        writer.Write(MaxValueOfCorruption);
        writer.Write(CountOfHits);
        writer.Write(PowerUpsRerollUseCount);
        writer.Write(CleanseRerollUseCount);
        writer.Write(Armor);
        writer.Write(HolyShield);
        writer.WriteList(AdventureBoosters, booster =>
        {
            writer.Write(booster.BoosterID);
            writer.Write(booster.BoosterLevel);
        });
    }

    public static AdventureData BinaryRead(BinaryReader reader, int version)
    {
        var run = new AdventureData
        {
            Seed = reader.ReadInt32(),
            DungeonID = reader.ReadInt32(),
            RoomID = reader.ReadInt64(),
            WaveID = version >= 46 ? reader.ReadInt32() : 0,
            Difficulty = reader.ReadInt32(),
            Health = reader.ReadSingle(),
            Experiences = reader.ReadInt32(),
            Level = version >= 46 ? reader.ReadInt32() : 0,
            ReviveUsed = reader.ReadBoolean(),
            ExtraReviveForSkullsUsed = version >= 34 && reader.ReadBoolean(),
            SecondLifeUsed = reader.ReadBoolean(),
            PowerUps = reader.ReadList(() => new PowerUpID(reader.ReadInt32(), reader.ReadInt32())),
            Inventory = reader.ReadList(() =>
                new ProductStack(reader.ReadInt32(), reader.ReadInt32(), version >= 27 ? (ItemRarity)reader.ReadInt32() : ItemRarity.Common)),
        };
        if (version >= 8)
        {
            run.Corruption = reader.ReadInt32();
            run.OpenedCurseSlots = reader.ReadInt32();
            run.Curses = reader.ReadList(reader.ReadInt32);
        }

        if (version >= 9)
            run.AnalyticsCounts = AnalyticsCounters.Counts.BinaryRead(reader);
        if (version >= 11)
            run.CurseGeneratorSeed = reader.ReadInt32();
        if (version >= 12)
            run.AltarGeneratorSeed = reader.ReadInt32();
        if (version >= 13)
            run.RoomGeneratorSeed = reader.ReadInt32();
        if (version >= 17)
        {
            run.CountOfCleanseUsed = reader.ReadInt32();
            run.CountOfUpgradeAltarUsed = reader.ReadInt32();
            run.MaxCountOfCurses = reader.ReadInt32();
            run.MaxValueOfCorruption = reader.ReadInt32();
            run.CountOfHits = reader.ReadInt32();
        }

        if (version >= 19)
            run.PowerUpsRerollUseCount = reader.ReadInt32();
        if (version >= 20)
            run.CleanseRerollUseCount = reader.ReadInt32();
        if (version >= 33)
        {
            run.Armor = reader.ReadSingle();
            run.HolyShield = reader.ReadSingle();
        }

        if (version >= 44)
            run.AdventureBoosters = reader.ReadList(() =>
                new AdventureBoosterSaveData { BoosterID = reader.ReadInt32(), BoosterLevel = reader.ReadInt32() });
        return run;
    }
}
