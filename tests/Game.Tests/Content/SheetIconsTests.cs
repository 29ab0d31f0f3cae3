/*
 * Looks up a picture for each icon number in the design sheets and for each kind of bonus, and
 * then paints the icons themselves. A lookup that ends at Icons.Question counts as a missing
 * picture, so the tests search for that icon instead of waiting for an error.
 */
using System.Globalization;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Sheets;
using SkiaSharp;

namespace Game.Tests.Content;

public sealed class SheetIconsTests
{
    /// <summary>
    /// Each row names a sheet, the column that holds its icon numbers and the lookup for them.
    /// Products and Item share one lookup, so a number means the same picture in both.
    /// </summary>
    public static TheoryData<string, string, Func<int, object>> Tables { get; } = new()
    {
        { "Products", "IconID", SheetIcons.Product },
        { "Item", "IconID", SheetIcons.Product },
        { "AltarPowerUps", "IconAssetID", SheetIcons.PowerUp },
        { "Talents", "IconID", id => SheetIcons.Talents.Get(id)! },
        { "PlayerPerks", "IconID", id => SheetIcons.Perks.Get(id)! },
        { "Curses", "IconID", id => SheetIcons.Curses.Get(id)! },
        { "Ability", "IconID", id => SheetIcons.Abilities.Get(id)! },
        { "Boosters", "IconID", id => SheetIcons.Boosters.Get(id)! },
    };

    [Theory]
    [MemberData(nameof(Tables))]
    public void Everything_in_the_sheets_has_a_picture(string sheet, string column, Func<int, object> find)
    {
        // Many rows share a picture, so each number is looked up once.
        var numbers = SheetFile.Read(Catalogue.Find(sheet)).Select(row => int.Parse(row[column], CultureInfo.InvariantCulture)).Distinct().ToArray();

        var undrawn = numbers.Where(number => find(number) == Icons.Question).ToArray();

        // Without this a sheet that was read as empty would pass, having nothing undrawn.
        Assert.NotEmpty(numbers);
        Assert.Empty(undrawn);
    }

    [Fact]
    public void Every_kind_of_bonus_has_an_icon()
    {
        // None is no bonus and needs no icon.
        var kinds = Enum.GetValues<BonusType>().Except([BonusType.None]);

        // A kind fails if the table gives null or the question mark.
        Assert.DoesNotContain(kinds, kind => BonusTable.Bonuses.GetBonusIcon(kind) is not { } icon || icon == Icons.Question);
    }

    /// <summary>Icon paths are strings that are parsed only when they are painted.</summary>
    [Fact]
    public void Every_drawn_icon_can_be_painted_and_shows()
    {
        var icons = typeof(Icons).GetFields().Select(field => (Sprite)field.GetValue(null)!);

        Assert.All(icons, icon =>
        {
            using var bitmap = new SKBitmap((int)icon.Size.X, (int)icon.Size.Y);
            using var canvas = new SKCanvas(bitmap);
            canvas.Clear();
            icon.Paint(canvas);
            Assert.Contains(bitmap.Pixels, pixel => pixel.Alpha == byte.MaxValue);
        });
    }
}
