/*
 * Writes a perk rank's line and leaves icon and lock state to the base class.
 */
using Quendal.Abilities;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>What a rank of a perk gives.</summary>
internal sealed class PerkPropertyController : BonusLineController
{
    public void SetData(PerkPropertyData line) => Show(line, line.Locked || line.LockedByLevel, () => Write(_bonusHelper, line));

    /// <summary>
    /// Locked by level 9, it names level 10; locked only by rank 2, rank 3.
    /// </summary>
    public static string Write(BonusStorage bonuses, PerkPropertyData line) =>
        WithRankNote(bonuses.Describe(line.Bonus, line.Value, key: line.OverridenDescription),
            line, line.RequiredRank, line.LockedByLevel ? line.RequiredLevel : null);
}
