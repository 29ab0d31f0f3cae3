/*
 * Writes a talent rank's line; Write is static, so it needs only a BonusStorage and no controller.
 */
using Quendal.Abilities;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>What a rank of a talent gives.</summary>
internal sealed class HeroTalentPropertyController : BonusLineController
{
    public void SetData(HeroTalentPropertyData line) => Show(line, line.Locked || line.LockedByLevel, () => Write(_bonusHelper, line));

    /// <summary>
    /// The level is passed only while it locks the line, and its note then replaces the rank's.
    /// </summary>
    public static string Write(BonusStorage bonuses, HeroTalentPropertyData line) =>
        WithRankNote(bonuses.Describe(line.Bonus, line.Value), line, line.RequiredRank, line.LockedByLevel ? line.RequiredLevel : null);
}
