namespace Quendal.Data;

internal sealed class BoosterSaveData : ISaveBlock<BoosterSaveData>
{
    public int BoosterID { get; set; }
    public int BoosterLevel { get; set; }

    /// <summary>-1 for none, 0 for those of the daily quests, the booster's own identifier for potions.</summary>
    public int Group { get; set; }

    public DateTime Activated { get; set; }

    /// <summary><see cref="DateTime.MaxValue"/> for never.</summary>
    public DateTime Expire { get; set; }

    /// <summary>The player has switched it off.</summary>
    public bool IgnoreEffect { get; set; }

    public void BinaryWrite(BinaryWriter writer)
    {
        writer.Write(BoosterID);
        writer.Write(BoosterLevel);
        writer.Write(Group);
        writer.Write(Activated);
        writer.Write(Expire);
        writer.Write(IgnoreEffect);
    }

    public static BoosterSaveData BinaryRead(BinaryReader reader, int version)
    {
        var record = new BoosterSaveData { BoosterID = reader.ReadInt32(), BoosterLevel = reader.ReadInt32(), Group = reader.ReadInt32() };
        var (activated, expire) = (new DateTime(reader.ReadInt64()), new DateTime(reader.ReadInt64()));
        record.Activated = WrongClock.Correct(activated);
        record.Expire = expire == DateTime.MaxValue ? expire : expire - (activated - record.Activated);
        record.IgnoreEffect = reader.ReadBoolean();
        return record;
    }
}

/// <summary>A booster taken into a run.</summary>
internal sealed class AdventureBoosterSaveData
{
    public int BoosterID { get; set; }
    public int BoosterLevel { get; set; }
}
