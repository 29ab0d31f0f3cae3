using System.Globalization;
using Quendal.Content;
using Quendal.Sheets;

namespace Game.Tests.Content;

public sealed class SheetIconsTests
{
    public static TheoryData<string, string, Func<int, object>> Tables { get; } = new()
    {
        { "Products", "IconID", SheetIcons.Product },
        { "Item", "IconID", SheetIcons.Product },
        { "AltarPowerUps", "IconAssetID", SheetIcons.PowerUp },
        { "Talents", "IconID", SheetIcons.Talent },
        { "PlayerPerks", "IconID", SheetIcons.Perk },
        { "Curses", "IconID", SheetIcons.Curse },
        { "Ability", "IconID", SheetIcons.Ability },
        { "Boosters", "IconID", SheetIcons.Booster },
        { "AdventureBoosters", "IconID", SheetIcons.AdventureBooster },
    };

    [Theory]
    [MemberData(nameof(Tables))]
    public void Everything_in_the_sheets_has_a_picture(string sheet, string column, Func<int, object> find)
    {
        var numbers = SheetFile.Read(Catalogue.Find(sheet)).Select(row => int.Parse(row[column], CultureInfo.InvariantCulture)).Distinct().ToArray();

        var undrawn = numbers.Where(number => find(number) == Icons.Question).ToArray();

        Assert.NotEmpty(numbers);
        Assert.Empty(undrawn);
    }
}
