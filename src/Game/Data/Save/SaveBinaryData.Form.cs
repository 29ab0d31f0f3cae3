using Quendal.Abilities;
using Quendal.Meta;

namespace Quendal.Data;

/// <summary>
/// The binary format. Fields are only ever added, with the version that brought them; <see cref="Serialize"/> and <see cref="Load"/> go through them alike.
/// </summary>
internal sealed partial class SaveBinaryData
{
    /// <summary>From this version on, a flag precedes every record that may be missing.</summary>
    private const int PresenceFlags = 40;

    public byte[] Serialize()
    {
        Version = SERIALIZE_VERSION;
        SaveCreated = Clock.UtcNow;

        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(Version);
        writer.Write(SaveCreated);
        writer.WriteList(UnlockedProducts, writer.Write);
        writer.WriteMap(ProductsCount, writer.Write, writer.Write);
        writer.Write(DailyLoginLastClaimDate);
        writer.Write(DailyLoginClaimedDay);
        writer.Write(SelectedHeroID);
        writer.WriteMap(SelectedSkins, writer.Write, writer.Write);
        writer.Write(MagicChestLastClaim);
        writer.Write(Experiences);
        writer.Write(Level);
        WriteOptional(writer, DailyQuestSystem, record => record.BinaryWrite(writer));
        WriteOptional(writer, Adventure, record => record.BinaryWrite(writer));
        writer.WriteMap(PlayerPerkLevels, writer.Write, writer.Write);
        writer.Write(SelectedDungeonID);
        writer.Write(SelectedDungeonDifficulty);
        writer.WriteList(SelectedDungeonIDOnDifficulties, writer.Write);
        writer.WriteList(DungeonsProgress, progress => progress.BinaryWrite(writer));
        writer.WriteList(ChallengeDungeonEntries, entries => entries.BinaryWrite(writer));
        writer.WriteList(VisitedHints, writer.Write);
        writer.WriteList(InventoryItems, item => item.BinaryWrite(writer));
        writer.WriteMap(EquipItems, layer => writer.Write((int)layer), item => item.BinaryWrite(writer));
        writer.WriteList(ShopOfferInteractions?.Values, interaction => interaction.BinaryWrite(writer));
        WriteOptional(writer, DungeonQuestSystem, record => record.BinaryWrite(writer));
        WriteOptional(writer, Tutorial, record => record.BinaryWrite(writer));
        WriteOptional(writer, DailyQuestChests, record => record.BinaryWrite(writer));
        writer.WriteList(DropBoosts, boost => boost.BinaryWrite(writer));
        writer.WriteMap(GuaranteedRandomCounters, writer.Write, writer.Write);
        WriteOptional(writer, DailyShop, record => record.BinaryWrite(writer));
        WriteOptional(writer, Season, record => record.BinaryWrite(writer));
        writer.WriteMap(HeroTalentLevels, writer.Write, writer.Write);
        writer.Write(EquipmentSortType);
        writer.Write(AddaptiveDifficultyRatio);
        writer.WriteList(UsedRedeemCodes, writer.Write);
        writer.Write(RateAppStatus);
        writer.Write(RateAppLastOffered);
        writer.Write(RateAppOffersCount);
        writer.Write(RateAppStars);
        writer.WriteList(Boosters, booster => booster.BinaryWrite(writer));
        writer.WriteList(ChallengeDungeonShops, shop => shop.BinaryWrite(writer));
        writer.Write(NewsLastVisited);
        (AdsStack ?? new AdsStackServiceSaveData()).BinaryWrite(writer);
        return bytes.ToArray();
    }

    /// <summary>Fills a new record. Throws when the bytes end early or hold impossible values.</summary>
    public void Load(byte[] data)
    {
        IsEmpty = false;
        using var reader = new BinaryReader(new MemoryStream(data));
        Version = reader.ReadInt32();

        if (Version >= 37 && reader.ReadInt64() is >= 0 and <= 3_155_378_975_999_999_999 and var created)
            SaveCreated = CloudSaveSyncTime = new DateTime(created);
        if (Version >= 0)
        {
            UnlockedProducts = reader.ReadList(reader.ReadInt32);
            ProductsCount = ReadCounts(reader);
            DailyLoginLastClaimDate = reader.ReadDate();
        }

        if (Version >= 1)
            DailyLoginClaimedDay = reader.ReadInt32();
        if (Version >= 0)
            SelectedHeroID = reader.ReadInt32();
        if (Version >= 24)
            SelectedSkins = ReadCounts(reader);
        if (Version >= 0)
            MagicChestLastClaim = reader.ReadDate();
        if (Version >= 2)
        {
            Experiences = reader.ReadInt32();
            Level = reader.ReadInt32();
        }

        DailyQuestSystem = ReadOptional(reader, 4, DailyQuestSystemSaveData.BinaryRead);
        Adventure = ReadOptional(reader, 5, AdventureData.BinaryRead, flagFrom: 5);
        if (Version >= 6)
            PlayerPerkLevels = ReadCounts(reader);
        if (Version >= 7)
            SelectedDungeonID = reader.ReadInt32();
        if (Version >= 30)
        {
            SelectedDungeonDifficulty = reader.ReadInt32();
            SelectedDungeonIDOnDifficulties = reader.ReadList(reader.ReadInt32);
        }

        if (Version >= 7)
            DungeonsProgress = reader.ReadList(() => DungeonProgressData.BinaryRead(reader, Version));
        if (Version >= 41)
            ChallengeDungeonEntries = reader.ReadList(() => ChallengeDungeonEntriesData.BinaryRead(reader));
        if (Version >= 10)
            VisitedHints = reader.ReadList(reader.ReadInt32);
        if (Version >= 14)
        {
            InventoryItems = reader.ReadList(() => ItemStack.BinaryRead(reader, Version));
            EquipItems = reader.ReadMap(() => (EquipLayer)reader.ReadInt32(), () => ItemStack.BinaryRead(reader, Version));
        }

        if (Version >= 15)
            foreach (var interaction in reader.ReadList(() => ShopOfferInteraction.BinaryRead(reader, Version)))
                ShopOfferInteractions.Add(interaction.ID, interaction);
        DungeonQuestSystem = ReadOptional(reader, 16, DungeonQuestSystemSaveData.BinaryRead);
        Tutorial = ReadOptional(reader, 21, Tutorial.BinaryRead);
        DailyQuestChests = ReadOptional(reader, 25, DailyQuestChestsSaveData.BinaryRead);
        if (Version >= 28)
            DropBoosts = reader.ReadList(() => DropBoost.BinaryRead(reader));
        if (Version >= 29)
            GuaranteedRandomCounters = reader.ReadMap(reader.ReadString, reader.ReadSingle);
        DailyShop = ReadOptional(reader, 31, DailyShopSaveData.BinaryRead);
        Season = ReadOptional(reader, 32, SeasonSaveData.BinaryRead);
        if (Version >= 34)
            HeroTalentLevels = ReadCounts(reader);
        if (Version >= 35)
            EquipmentSortType = reader.ReadInt32();
        if (Version >= 36)
            AddaptiveDifficultyRatio = reader.ReadSingle();
        if (Version >= 37)
            UsedRedeemCodes = reader.ReadList(reader.ReadString);
        if (Version >= 38)
        {
            RateAppStatus = reader.ReadInt32();
            RateAppLastOffered = reader.ReadDate();
            RateAppOffersCount = reader.ReadInt32();
            RateAppStars = reader.ReadInt32();
        }

        if (Version >= 39)
            Boosters = reader.ReadList(() => BoosterSaveData.BinaryRead(reader));
        if (Version >= 43)
            ChallengeDungeonShops = reader.ReadList(() => DungeonShopSaveData.BinaryRead(reader));
        if (Version >= 45)
            NewsLastVisited = reader.ReadDate();
        if (Version >= 47)
            AdsStack = AdsStackServiceSaveData.BinaryRead(reader);

        IsWhole = Version > SERIALIZE_VERSION || (Version >= 0 && reader.BaseStream.Position == data.Length && data.AsSpan().ContainsAnyExcept((byte)0));
    }

    private static Dictionary<int, int> ReadCounts(BinaryReader reader) => reader.ReadMap(reader.ReadInt32, reader.ReadInt32);

    private static void WriteOptional<T>(BinaryWriter writer, T? record, Action<T> write)
        where T : class
    {
        writer.Write(record is not null);
        if (record is not null)
            write(record);
    }

    private T? ReadOptional<T>(BinaryReader reader, int from, Func<BinaryReader, int, T> read, int flagFrom = PresenceFlags)
        where T : class =>
        Version >= from && (Version < flagFrom || reader.ReadBoolean()) ? read(reader, Version) : null;
}
