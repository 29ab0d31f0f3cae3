using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>One bonus of a perk, a talent or a hero as a line of rich text with an icon; grey and with what opens it while it is locked.</summary>
internal abstract class BonusLineController : BaseController
{
    internal required BonusStorage _bonusHelper;

    public ObservableProperty<bool> IsLocked { get; } = new();
    public ObservableProperty<Sprite?> Icon { get; } = new();
    public ObservableProperty<string> Text { get; } = new() { Value = "" };

    /// <summary>Empty for 0.</summary>
    public string FormattedUpgrade(BonusType bonus, float value) => _bonusHelper.FormattedUpgrade(bonus, value);

    /// <summary>A line without a bonus keeps its last icon and text.</summary>
    /// <param name="write">Makes the text of a line that has a bonus.</param>
    protected void Show(BasePropertyData line, bool isLocked, Func<string> write)
    {
        IsLocked.Value = isLocked;
        if (line.Bonus != BonusType.None)
            (Icon.Value, Text.Value) = (_bonusHelper.GetBonusIcon(line.Bonus), write());
    }
}
