using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>What a rank of a perk gives.</summary>
internal sealed class PerkPropertyController : BonusLineController
{
    public void SetData(PerkPropertyData line) => Show(line, line.Locked || line.LockedByLevel, () => Write(line));

    private string Write(PerkPropertyData line)
    {
        var text = _bonusHelper.Describe(line.Bonus, line.Value, key: line.OverridenDescription);
        if (line.LockedByLevel)
            return BonusText.Locked(text, BonusText.Fill("perks/lock_info", TextFormat.Number(line.RequiredLevel + 1), "level"));
        return line.Locked ? BonusText.Locked(text, BonusText.Fill("ui/rank_unlock", TextFormat.Number(line.RequiredRank + 1))) : text;
    }
}
