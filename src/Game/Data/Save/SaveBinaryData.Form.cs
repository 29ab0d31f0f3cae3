/*
 * Turns the record into bytes and back through one shared list of fields. Serialize and Load each
 * wrap their stream in a SaveForm and hand it to the same Pass, so reading follows the order of
 * writing. The version and the creation time stand before that list and are handled apart, since
 * the version decides which fields the bytes contain.
 */
namespace Quendal.Data;

internal sealed partial class SaveBinaryData
{
    public byte[] Serialize()
    {
        // The fields are written in this game's layout whatever was loaded, so the number must
        // follow: a record read as version 30 goes out as 47.
        Version = SERIALIZE_VERSION;
        SaveCreated = Clock.UtcNow;

        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(Version);
        writer.Write(SaveCreated);
        Pass(new SaveForm(writer));
        return bytes.ToArray();
    }

    /// <summary>Fills a new record. Throws when the bytes end early or hold impossible values.</summary>
    public void Load(byte[] data)
    {
        IsEmpty = false;
        using var reader = new BinaryReader(new MemoryStream(data));
        Version = reader.ReadInt32();
        // Before version 37 there is no creation time, and the short circuit leaves the position
        // untouched. Ticks outside the range of DateTime are consumed but ignored, so the
        // constructor cannot throw.
        if (Version >= 37 && reader.ReadInt64() is >= 0 and <= 3_155_378_975_999_999_999 and var created)
            SaveCreated = CloudSaveSyncTime = new DateTime(created);
        Pass(new SaveForm(reader, Version));
        // The zero check is needed because 32 zero bytes would otherwise fit version 0 exactly:
        // four for the version, 28 for its five fields.
        IsWhole = Version > SERIALIZE_VERSION || (Version >= 0 && reader.BaseStream.Position == data.Length && data.AsSpan().ContainsAnyExcept((byte)0));
    }

    /// <summary>The binary format: all fields in their order, each with the version that brought it. Fields are only ever added.</summary>
    private void Pass(SaveForm form)
    {
        // Position alone identifies a field, so moving a line makes existing saves unreadable. A
        // version 20 save goes from DungeonsProgress straight to VisitedHints, and
        // ChallengeDungeonEntries keeps its initial value.
        form.Pass(ref UnlockedProducts, from: 0);
        form.Pass(ref ProductsCount, from: 0);
        form.Pass(ref DailyLoginLastClaimDate, from: 0);
        form.Pass(ref DailyLoginClaimedDay, from: 1);
        form.Pass(ref SelectedHeroID, from: 0);
        form.Pass(ref SelectedSkins, from: 24);
        form.Pass(ref MagicChestLastClaim, from: 0);
        form.Pass(ref Experiences, from: 2);
        form.Pass(ref Level, from: 2);
        form.PassOptional(ref DailyQuestSystem, from: 4);
        // Unlike the other optional blocks, this one has had its presence flag since it was added.
        form.PassOptional(ref Adventure, from: 5, flagFrom: 5);
        form.Pass(ref PlayerPerkLevels, from: 6);
        form.Pass(ref SelectedDungeonID, from: 7);
        form.Pass(ref SelectedDungeonDifficulty, from: 30);
        form.Pass(ref SelectedDungeonIDOnDifficulties, from: 30);
        form.Pass(ref DungeonsProgress, from: 7);
        form.Pass(ref ChallengeDungeonEntries, from: 41);
        form.Pass(ref VisitedHints, from: 10);
        form.Pass(ref InventoryItems, from: 14);
        form.Pass(ref EquipItems, from: 14);
        form.Pass(ref ShopOfferInteractions, from: 15);
        form.PassOptional(ref DungeonQuestSystem, from: 16);
        form.PassOptional(ref Tutorial, from: 21);
        form.PassOptional(ref DailyQuestChests, from: 25);
        form.Pass(ref DropBoosts, from: 28);
        form.Pass(ref GuaranteedRandomCounters, from: 29);
        form.PassOptional(ref DailyShop, from: 31);
        form.PassOptional(ref Season, from: 32);
        form.Pass(ref HeroTalentLevels, from: 34);
        form.Pass(ref EquipmentSortType, from: 35);
        form.Pass(ref AddaptiveDifficultyRatio, from: 36);
        form.Pass(ref UsedRedeemCodes, from: 37);
        form.Pass(ref RateAppStatus, from: 38);
        form.Pass(ref RateAppLastOffered, from: 38);
        form.Pass(ref RateAppOffersCount, from: 38);
        form.Pass(ref RateAppStars, from: 38);
        form.Pass(ref Boosters, from: 39);
        form.Pass(ref ChallengeDungeonShops, from: 43);
        form.Pass(ref NewsLastVisited, from: 45);
        form.Pass(ref AdsStack, from: 47);
    }
}
