using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>One bonus of an item, a perk, a talent or a hero as a line of rich text with an icon; grey and with what opens it while it is locked.</summary>
internal abstract class BonusLineController : BaseController
{
    internal required BonusStorage _bonusHelper;

    public ObservableProperty<bool> IsLocked { get; } = new();
    public ObservableProperty<Sprite?> Icon { get; } = new();
    public ObservableProperty<string> Text { get; } = new() { Value = "" };

    /// <summary>Empty for 0.</summary>
    public string FormattedUpgrade(BonusType bonus, float value) => _bonusHelper.FormattedUpgrade(bonus, value);

    /// <summary>The text of a rank; that of a locked one ends in what opens it.</summary>
    /// <param name="level">The level that the rank waits for; null when it waits for none. Rank and level count from 0.</param>
    protected static string WithRankNote(string text, BasePropertyData line, int rank, int? level)
    {
        if (level is { } awaited)
            return BonusText.Locked(text, BonusText.Fill("perks/lock_info", TextFormat.Number(awaited + 1), "level"));
        return line.Locked ? BonusText.Locked(text, BonusText.Fill("ui/rank_unlock", TextFormat.Number(rank + 1))) : text;
    }

    /// <summary>A line without a bonus keeps its last icon and text.</summary>
    /// <param name="write">Makes the text of a line that has a bonus.</param>
    protected void Show(BasePropertyData line, bool isLocked, Func<string> write)
    {
        IsLocked.Value = isLocked;
        if (line.Bonus != BonusType.None)
            (Icon.Value, Text.Value) = (_bonusHelper.GetBonusIcon(line.Bonus), write());
    }
}
