/*
 * Runs the data check and the reckoning on the shipped sheets, where both must find nothing. It
 * then breaks copies of the sheets one cell at a time, to see that the check names the fault. The
 * last tests cover the generators: how their rows are merged with those written by hand, and
 * whether the shipped sheets still match them. SheetFile.Folder is static and tells all of them
 * where to read, so a test that moves it relies on Dispose to move it back.
 */
using Quendal.Sheets;

namespace Game.Tests.Content;

/// <summary>The shipped design sheets and texts, and whether the check of them notices what it should.</summary>
public sealed class SheetsTests : IDisposable
{
    private readonly string _shipped = SheetFile.Folder;

    /// <summary>
    /// Only a test that moved the folder has a copy to delete. The deletion comes first, because
    /// the path of the copy is known only from Folder.
    /// </summary>
    public void Dispose()
    {
        if (SheetFile.Folder != _shipped)
            Directory.Delete(SheetFile.Folder, true);
        SheetFile.Folder = _shipped;
    }

    [Fact]
    public void The_games_data_keeps_its_rules() => Assert.Empty(DataCheck.Run().Findings);

    [Fact]
    public void The_campaign_takes_an_average_player_the_time_it_should() => Assert.Empty(Reckoning.Play(DataCheck.ReadDatabase()).OutsideLimits);

    /// <summary>
    /// Each row gives a sheet, a piece of its text, what replaces it, and a part of the finding
    /// that must come up. Line breaks and neighbouring cells in the text pin it to one row:
    /// "\n3,2," matches only where a line begins with those cells.
    /// </summary>
    [Theory]
    [InlineData("Products", "\n101,101,InGameItem", "\n101,101,Currencies", "line 45, key 101, column ProductType")]
    [InlineData("Products", "items/coins", "items/koins", "has no text \"items/koins\"")]
    [InlineData("Products", "\n2,2,Currency,items/gems,items/gems_description,true", "\n2,2,Currency,items/gems,items/gems_description,false",
        "column Slot5ProductID: \"2\" should be a key of Products")]
    [InlineData("ProductPacks", "100,pocketers,,0,10,", "100,pocketers,,0,999,", "column ProductID: \"999\" should be a key of Products")]
    [InlineData("ProductPacks_Ores", "900101,3,8", "900101,3,4", "a step that rounding does not swallow")]
    [InlineData("CreaturePack", "Note\n", "Remark\n", "has no such member")]
    [InlineData("CreaturePack", "\n221,,0,203,2,", "\n221,,0,203,40,", "of pack 221 find no place on \"Landmark\" (Mine)")]
    [InlineData("CreaturePack", "\n301,,0,301,", "\n301,,0,209,", "creature 209 opens rooms in Stronghold and Castle")]
    [InlineData("CreaturePack", "\n132,,0,109,2,", "\n132,,0,102,2,", "pack 132 brings several of 102 to Forest")]
    [InlineData("CreaturePack", "\n343,,0,304,1,", "\n343,,0,304,2,", "two who make a demand come together to 341")]
    [InlineData("Creature", ",creatures/mirror,21,", ",creatures/mirror,,", "column BodyID: \"\" is no Int32")]
    [InlineData("Curses", "SkullCurse,Skull", "SkulCurse,Skull", "there is no row class")]
    [InlineData("DailyQuests", ",OpenChest,", ",OpenChests,", "column Condition")]
    [InlineData("Dungeon", "\n3,2,", "\n3,9,", "challenge dungeons come after the whole campaign")]
    [InlineData("AltarPowerUps", "MeteorFire,1,AttackBoostFire", "MeteorFire,1,MeteorFire", "column SecondBonusType")]
    [InlineData("AltarPowerUps", "powerups/steady_hand,1000,", "powerups/steady_hand,1999,",
        "column IconAssetID: \"1999\" should be the number of a picture in SheetIcons.PowerUps")]
    [InlineData("PlayerPerks", "DamageReflect,0.4,1,60,", "DamageReflect,0.4,1,900,", "column PriceProductCount")]
    [InlineData("Products", "\n1001,1001,RandomEquipItem", "\n1001,1001,EquipItem", "1001 has to be a RandomEquipItem")]
    [InlineData("AltarPowerUps", "DamagePercent,0.25,None", "DamagePercent,25,None", "column Value: \"25\" should be a share")]
    [InlineData("AltarPowerUps", "Common,80,Bounce", "Common,100,CriticalHitChance", "a kind that changes shots or blows")]
    [InlineData("Creature", ",creatures/mirror,21,Unknown,", ",creatures/mirror,21,7,", "column Race: \"7\" is no Race")]
    [InlineData("ProductPacks", ",1001005,", ",1001006,", "key 1001005, column ID: nothing drops or makes")]
    [InlineData("ProductPacks", "900132,1,3,Rare", "900102,1,3,Rare", "key 900132, column ID: no recipe asks for this material")]
    [InlineData("ProductPacks", ",3012,25,25,Common,Common,100,\n,,,,,,,,,,\n427", ",3012,24,24,Common,Common,100,\n,,,,,,,,,,\n427",
        "should be no more than a quest brings")]
    [InlineData("WeaponLevel", "EnemyKilled,0.2,None,0,", "EnemyKilled,0.2,MovementSpeed,0.05,", "column Bonus5: opens at Mythical")]
    public void The_check_names_the_broken_cell(string sheet, string text, string broken, string finding)
    {
        // The break is made in a temporary copy of all the sheets and texts, since the check reads
        // them together and the shipped ones must stay as they are.
        var folder = Directory.CreateTempSubdirectory().FullName;
        foreach (var file in Directory.GetFiles(_shipped))
            File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        // Moved before the path is asked for, so that the copy is written to and not the shipped
        // sheet.
        SheetFile.Folder = folder;
        var path = SheetFile.PathOf(Catalogue.Find(sheet));
        var before = File.ReadAllText(path);
        // If the sheet has changed and the text is gone, the replacement would do nothing; this
        // tells so plainly instead of leaving a missing finding to puzzle over.
        Assert.Contains(text, before);
        File.WriteAllText(path, before.Replace(text, broken));

        // Other findings may come along, as one broken cell can upset several rules.
        Assert.Contains(DataCheck.Run().Findings, line => line.Contains(finding));
    }

    /// <summary>
    /// Rows are matched by key and index. The kept (1, 1) with 60 takes the place of the generated
    /// 6, while (1, 2) and (9, 0) are added in their order. Only the generated rows that remain, 5
    /// and 7, carry the mark.
    /// </summary>
    [Fact]
    public void Generators_keep_rows_that_were_written_by_hand()
    {
        SheetRow[] generated = [new(1, 0) { Cells = [("Value", 5)] }, new(1, 1) { Cells = [("Value", 6)] }, new(2, 0) { Cells = [("Value", 7)] }];
        SheetRow[] kept = [new(1, 1) { Cells = [("Value", 60)] }, new(1, 2) { Cells = [("Value", 61)] }, new(9, 0) { Cells = [("Value", 90)] }];

        var rows = GeneratedSheets.Merge(generated, kept);

        Assert.Equal(["5 yes", "60 ", "61 ", "7 yes", "90 "], rows.Select(row => $"{row["Value"]} {row[GeneratedSheets.Mark]}"));
    }

    /// <summary>
    /// Compares only rows that the generator makes and that are marked in the sheet. Rows written
    /// by hand may differ, and a generated row without a marked counterpart is passed over.
    /// </summary>
    [Fact]
    public void The_sheets_hold_what_the_generators_write()
    {
        foreach (var (name, generate) in GeneratedSheets.All)
        {
            // Key and index together must be unique among the marked rows, or ToDictionary throws.
            var shipped = SheetFile.Read(Catalogue.Find(name))
                .Where(row => row[GeneratedSheets.Mark] == GeneratedSheets.Yes).ToDictionary(row => (row.Key, row.Index));
            // Goes by the columns of the generated row, so a change in a generator fails here
            // until the sheet is written anew.
            foreach (var row in generate().Where(row => shipped.ContainsKey((row.Key, row.Index))))
                Assert.All(row.Columns, column => Assert.Equal(row[column], shipped[(row.Key, row.Index)][column]));
        }
    }
}
