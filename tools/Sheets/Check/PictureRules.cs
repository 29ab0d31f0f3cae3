/*
 * Checks that picture numbers in the sheets, and the bonus kinds, lead to a drawn picture. Test
 * walks through Tables, looks up each row's number in the storage paired with its sheet, and then
 * asks BonusTable for the icon of each kind but None. IsDrawn decides in both cases.
 */
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Core;

namespace Quendal.Sheets;

/// <summary>Everything that screens show of the sheets has been drawn.</summary>
internal static class PictureRules
{
    /// <summary>
    /// A sheet with a picture column is checked only if it is listed here. Table is just the name
    /// for the message; Pictures is what the number is looked up in.
    /// </summary>
    private static readonly (string Sheet, string Column, string Table, SpriteStorage Pictures)[] Tables =
    [
        ("Products", "IconID", nameof(SheetIcons.Products), SheetIcons.Products),
        ("Item", "IconID", nameof(SheetIcons.Products), SheetIcons.Products),
        ("AltarPowerUps", "IconAssetID", nameof(SheetIcons.PowerUps), SheetIcons.PowerUps),
        ("Talents", "IconID", nameof(SheetIcons.Talents), SheetIcons.Talents),
        ("PlayerPerks", "IconID", nameof(SheetIcons.Perks), SheetIcons.Perks),
        ("Curses", "IconID", nameof(SheetIcons.Curses), SheetIcons.Curses),
        ("Ability", "IconID", nameof(SheetIcons.Abilities), SheetIcons.Abilities),
        ("Boosters", "IconID", nameof(SheetIcons.Boosters), SheetIcons.Boosters),
    ];

    public static void Test(DataCheck check)
    {
        foreach (var (sheet, column, table, pictures) in Tables)
        {
            foreach (var row in check.Rows(sheet))
                check.Expect(IsDrawn(pictures.Get(row.Int(column))), sheet, row, column, $"the number of a picture in SheetIcons.{table}");
        }

        foreach (var kind in Enum.GetValues<BonusType>().Where(kind => kind != BonusType.None && !IsDrawn(BonusTable.Bonuses.GetBonusIcon(kind))))
            check.Fail(nameof(BonusTable), $"{kind} has no icon");
    }

    /// <summary>
    /// The question mark counts as no picture, so a lookup that ends there fails just like null.
    /// </summary>
    private static bool IsDrawn(Sprite? picture) => picture is not null && picture != Icons.Question;
}
