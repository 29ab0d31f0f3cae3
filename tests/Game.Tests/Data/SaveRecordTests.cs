/*
 * Checks the binary save record against the blocks that SaveLayout writes independently. Blocks of
 * every version up to the newest are loaded, compared field by field and written again. Other
 * tests patch single bytes to see how damaged, longer or newer saves are taken. The offsets used
 * rest on the start of the format: version at 0, creation date at 4, first count at 12.
 */
using System.Reflection;
using Quendal.Abilities;
using Quendal.Data;

namespace Game.Tests.Data;

public sealed class SaveRecordTests : IDisposable
{
    /// <summary>
    /// Serialize stamps the save with the current time, so the clock is set to the layout's date;
    /// otherwise the byte comparisons would fail.
    /// </summary>
    private readonly TestHost _host = new(utc: new DateTime(SaveLayout.Date));

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_save_is_written_as_it_was_read_byte_for_byte()
    {
        var block = SaveLayout.Block(SaveBinaryData.SERIALIZE_VERSION);
        Assert.Equal(block, Load(block).Serialize());
    }

    /// <summary>A field that the format leaves out is lost at the next start, and nothing else would tell.</summary>
    [Fact]
    public void Every_field_of_the_record_is_saved()
    {
        var (empty, full) = (new SaveBinaryData(), Load(SaveLayout.Block(SaveBinaryData.SERIALIZE_VERSION)));
        var fields = typeof(SaveBinaryData).GetFields(BindingFlags.Public | BindingFlags.Instance);
        // A new scalar or collection field fails here until Load reads it and SaveLayout.Block
        // gives it a value other than its default.
        Assert.All(fields, field => Assert.NotEqual(field.GetValue(empty), field.GetValue(full)));
    }

    /// <summary>
    /// The count is one more than the newest version because version 0 is included.
    /// </summary>
    public static TheoryData<int> Versions => [.. Enumerable.Range(0, SaveBinaryData.SERIALIZE_VERSION + 1)];

    [Theory, MemberData(nameof(Versions))]
    public void Saves_of_all_versions_load_to_their_last_byte_and_go_on_in_the_newest(int version)
    {
        var block = SaveLayout.Block(version);
        var save = Load(block);

        Assert.True(save.IsWhole);
        Assert.Equal((version, 500, 3), (save.Version, save.ProductsCount[1], save.SelectedHeroID));
        // Blocks before 37 carry no date, so it stays at 0 ticks. The checks below work alike:
        // each field is expected from the version that brought it in, and has its default before.
        Assert.Equal(version >= 37 ? SaveLayout.Date : 0, save.CloudSaveSyncTime.Ticks);
        Assert.Equal(version >= 2 ? 4321 : 0, save.Experiences);
        Assert.Equal(version >= 4, save.DailyQuestSystem is { GeneratedDate.Ticks: SaveLayout.Date + 3, ActiveQuests: [{ QuestID: 1002, Current: 4 }] });
        Assert.Equal(version >= 5, save.Adventure is { Seed: 42, RoomID: 6_000_000_000, PowerUps: [{ ID: 2003, Level: 1 }] });
        // The counters are written as 1 to 22, so the first and last being right shows that none
        // was skipped or read twice.
        Assert.Equal(version >= 9, save.Adventure?.AnalyticsCounts is { DaysPlayed: 1, HeroUpgradesBought: 22 });
        Assert.Equal(version >= 46 ? (2, 4) : (0, 0), (save.Adventure?.WaveID ?? 0, save.Adventure?.Level ?? 0));
        Assert.Equal(version >= 14, save.EquipItems.ContainsKey(EquipLayer.RingLeft));
        Assert.Equal(version >= 23, save.Tutorial is { ForestTutorialPart.Done: true, MagicChestTutorialPart.Done: true, PerksTutorialPart.Done: false });
        Assert.Equal(version >= 26 ? 5 : 0, save.ShopOfferInteractions.GetValueOrDefault("offer.Gift")?.CreatedCount ?? 0);
        Assert.Equal(version >= 32, save.Season is { AdClaimed: 1ul << 40, Purchased: ["Season_pass"] });
        Assert.Equal(version >= 37 ? ["ČAJ"] : [], save.UsedRedeemCodes);
        Assert.Equal(version >= 47, save.AdsStack is { LastClaimedRewardIndex: 4 });

        // Writing always uses the newest version, whatever was read, and a second round must not
        // change a byte.
        var newest = Load(save.Serialize());
        Assert.Equal((true, SaveBinaryData.SERIALIZE_VERSION), (newest.IsWhole, newest.Version));
        Assert.Equal(newest.Serialize(), save.Serialize());
    }

    [Fact]
    public void What_a_run_has_brought_keeps_its_level_when_the_game_is_closed_on_the_way()
    {
        var prize = new ProductStack(1001001, 1, ItemRarity.Set, level: 99);
        var save = Load(new SaveBinaryData { Adventure = new AdventureData { Inventory = [new(900005, 7, ItemRarity.Rare), prize] } }.Serialize());
        // The first stack was made without a level and returns with 0; the prize must come back
        // with its 99.
        Assert.Equal(
            [(900005, 7, ItemRarity.Rare, 0), (1001001, 1, ItemRarity.Set, 99)],
            save.Adventure!.Inventory.Select(stack => (stack.ProductID, stack.Count, stack.Rarity, stack.Level)));
    }

    [Fact]
    public void A_new_save_holds_counts_of_zero_and_a_ladder_without_claims()
    {
        var bytes = new SaveBinaryData().Serialize();

        Assert.Equal((SaveBinaryData.SERIALIZE_VERSION, SaveLayout.Date), (BitConverter.ToInt32(bytes), BitConverter.ToInt64(bytes, 4)));
        // After the version and the date, the only bytes that are not zero are four of 255, a
        // single 32-bit -1: the index of the last claimed reward when there is none.
        Assert.Equal([255, 255, 255, 255], bytes[12..].Where(value => value != 0));
    }

    [Fact]
    public void Old_seasons_kept_their_claims_in_half_the_bits()
    {
        // The claims are four bytes each here and get widened with their sign: four bytes of 255
        // are -1 and fill all 64 bits, while 3 stays 3.
        using var reader = new BinaryReader(new MemoryStream([2, 0, 0, 0, 8, 0, 0, 0, 1, 9, 0, 0, 0, 255, 255, 255, 255, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0]));
        var season = SeasonSaveData.BinaryRead(reader, 33);
        Assert.Equal((8, 9, ulong.MaxValue, 3ul), (season.SeasonNumber, season.Points, season.IAPClaimed, season.AdClaimed));
    }

    [Theory]
    [InlineData(SaveBinaryData.SERIALIZE_VERSION + 1, true)] // a newer game's save may hold more
    [InlineData(SaveBinaryData.SERIALIZE_VERSION, false)]
    [InlineData(-1, false)]
    public void Only_a_newer_save_may_hold_more_than_is_known(int version, bool whole)
    {
        // The version is swapped and three unknown bytes are added at the end. A known version
        // loads its content but is not whole, a newer one is accepted, and a negative one leaves
        // the record empty.
        byte[] block = [.. BitConverter.GetBytes(version), .. SaveLayout.Block(SaveBinaryData.SERIALIZE_VERSION)[4..], 1, 2, 3];
        var save = Load(block);
        Assert.Equal((whole, version), (save.IsWhole, save.Version));
        Assert.Equal(version < 0, save.ProductsCount.Count == 0);
    }

    [Fact]
    public void Impossible_dates_and_counts_fail_but_the_date_of_the_save_itself_does_not()
    {
        var block = new SaveBinaryData().Serialize();
        Patch(4, -1L);
        // -1 ticks is no valid date. For the creation date that yields the default, while the
        // daily login date below makes loading throw.
        Assert.Equal(default, Load(block).SaveCreated);

        Patch(12, -1); // unlocked products
        Assert.ThrowsAny<Exception>(() => Load(block));
        Patch(12, int.MaxValue);
        Assert.ThrowsAny<Exception>(() => Load(block));
        // The count is put back to 0 first, so that the next failure can come from the date alone.
        // Offset 20 follows two empty counts at 12 and 16.
        Patch(12, 0);
        Patch(20, -1L); // daily login
        Assert.ThrowsAny<Exception>(() => Load(block));

        // The runtime type of the value picks the GetBytes overload, so an int overwrites four
        // bytes and a long eight; the L suffix at the calls matters.
        void Patch(int at, dynamic value) => ((byte[])BitConverter.GetBytes(value)).CopyTo(block, at);
    }

    [Fact]
    public void Every_run_has_seeds_of_its_own()
    {
        var (first, second) = (new AdventureData(), new AdventureData());
        var seeds = new[] { first, second }.SelectMany(run => new[] { run.Seed, run.CurseGeneratorSeed, run.AltarGeneratorSeed, run.RoomGeneratorSeed });
        // Four seeds for each of two runs, all different, also within the same run.
        Assert.Equal(8, seeds.Distinct().Count());
    }

    private static SaveBinaryData Load(byte[] bytes)
    {
        var save = new SaveBinaryData();
        save.Load(bytes);
        return save;
    }
}
